/*
 * Runs 60,000 random steps against LifeSystem and against Stopwatch, a plain model of the same
 * rules, and compares lives, time left and free play after every step. The model counts seconds,
 * while the system is given the player's clock, whose calendar Wait moves both ways. The seed is
 * fixed, so the step number in a failure can be reached again.
 */
using TessaSort.Economy;
using TessaSort.Engine.Play;

namespace TessaSort.Tests.Economy;

public sealed class LifeSystemTests
{
    const int Minute = 60;
    const int Hour = 60 * Minute;

    [Fact]
    public void Lives_are_what_somebody_with_a_stopwatch_counts_whatever_happens_to_the_clock_and_the_process()
    {
        var rewards = new RewardHandler();
        LifeSystem lives = null!;
        using var player = new Player(_ => null, keepsData: false);
        Start();
        var chance = new Random(7);
        var watch = new Stopwatch();
        for (int step = 0; step < 60_000; step++)
        {
            int amount = chance.Next(1, 4);
            switch (chance.Next(12))
            {
                case 0 or 1 or 2:
                    lives.SpendLife();
                    watch.Spend();
                    break;
                case 3:
                    lives.GiveBackLife();
                    watch.GiveBack();
                    break;
                case 4:
                    Give(RewardTypes.WalletLives, amount);
                    watch.Add(amount);
                    break;
                // With another amount the draw falls through to the default and becomes a wait.
                case 5 when amount == 1:
                    Give(RewardTypes.Lives, 1);
                    watch.Debt = 0;
                    break;
                case 6 when amount == 1:
                    Give(RewardTypes.InfiniteLives, Hour);
                    watch.Debt = 0;
                    // Adds to what is left: with 20 minutes to go, 80 minutes count from now.
                    watch.Free += Hour;
                    break;
                case 7:
                    // Whatever the device had in mind is forgotten, and what it kept counts.
                    Start();
                    watch.LastSpent = ' ';
                    break;
                case 8:
                    Wait(-chance.Next(4 * Hour / Minute) * Minute);
                    break;
                default:
                    Wait(chance.Next(Hour / Minute) * Minute);
                    break;
            }
            Assert.Equal(
                (step, watch.Lives, watch.Next, watch.IsFree),
                (step, lives.GetLivesCount(), lives.GetRemainingTime(), lives.IsInfiniteLivesBoosterActive)
            );
        }

        void Start()
        {
            Statics.Begin(player.Device);
            // Give goes through this variable, so after a restart it reaches the new handler.
            rewards = new();
            lives = new(player.World.Clock, rewards);
        }

        void Give(IAPRewardType type, int amount) => rewards.GiveRewards([new(amount, type)]);

        void Wait(int seconds)
        {
            player.Time.Calendar += TimeSpan.FromSeconds(seconds);
            watch.Wait(seconds);
        }
    }

    // Knows no dates, only how long everything still takes.
    sealed class Stopwatch
    {
        const int One = LifeSystem.TimeForOneLife;

        int _wallet;

        // Until all are back.
        public int Debt { get; set; }

        // By its clock.
        int _now;
        /// <summary>
        /// Before this moment the time left stays at the full length: an hour begun at 1000 and
        /// looked at from 400 is 3600, not 4200.
        /// </summary>
        int _start;
        int _end;

        /// <summary>A clock that was put back makes nothing longer, and takes nothing.</summary>
        public int Free
        {
            get => Math.Max(0, _end - Math.Max(_now, _start));
            set => (_start, _end) = (_now, _now + value);
        }

        public char LastSpent { get; set; }

        public bool IsFree => Free > 0;

        public int Lives
        {
            get
            {
                int lives = 5 + _wallet;
                // A part of a life still missing costs a whole one: a debt of One + 1 takes two
                // from the five.
                for (int debt = Debt; debt > 0; debt -= One)
                    lives--;
                return lives;
            }
        }

        public int Next
        {
            get
            {
                if (IsFree)
                    return Free;
                int debt = Debt;
                // A debt of exactly One stays as it is, and 2 * One + 10 comes down to 10.
                while (debt > One)
                    debt -= One;
                return debt;
            }
        }

        public void Wait(int seconds)
        {
            _now += seconds;
            // Time that runs backwards pays nothing and adds nothing.
            Debt = Math.Max(0, Debt - Math.Max(0, seconds));
        }

        public void Spend()
        {
            LastSpent = ' ';
            if (IsFree || Lives == 0)
                return;
            // Chosen before the wallet changes, because its last life would otherwise be marked as
            // a timed one.
            LastSpent = _wallet > 0 ? 'w' : 'l';
            if (_wallet > 0)
                _wallet--;
            else
                Debt += One;
        }

        public void GiveBack()
        {
            if (LastSpent == 'w')
                AddToWallet();
            else if (LastSpent == 'l')
                Debt = Math.Max(0, Debt - One);
            // A second call in a row finds nothing to return.
            LastSpent = ' ';
        }

        public void Add(int count)
        {
            // Debts come first: with half of One owed, the first of two lives clears it and the
            // second goes to the wallet.
            for (; count > 0; count--)
                if (Debt > 0)
                    Debt = Math.Max(0, Debt - One);
                else
                    AddToWallet();
        }

        void AddToWallet() => _wallet = Math.Min(999, _wallet + 1);
    }
}

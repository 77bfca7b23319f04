using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;

namespace TessaSort.Collections;

/// <summary>Lets the player see what is his already: the cards in his packs, one pack after the other, and then what a full album has brought.</summary>
public sealed class AlbumShow(Node host, CollectionsSystem album, IRewardManager rewards)
{
    readonly List<OpenCardPackInfo> _packs = [];
    readonly List<SetData> _setsCompleted = [];
    IReadOnlyList<SetData> _unclaimedSets = [];
    Routine? _running;

    /// <summary>From the last card on, until he has seen all that it brings.</summary>
    public bool IsCelebrating { get; private set; }

    public void Add(OpenCardPackInfo pack) => _packs.Add(pack);

    public void Add(IReadOnlyList<SetData> completed) => _setsCompleted.AddRange(completed);

    /// <summary>The album has become full.</summary>
    /// <param name="unclaimed">What he had not taken by then.</param>
    public void Celebrate(IReadOnlyList<SetData> unclaimed) => (_unclaimedSets, IsCelebrating) = (unclaimed, true);

    /// <summary>What there is comes after what he is just looking at.</summary>
    public Routine Start() => _running is { IsOver: false } ? _running : _running = host.Run(Run());

    /// <summary>Over when there is nothing more to see.</summary>
    public IEnumerator<Wait> End()
    {
        while (_running is { IsOver: false })
            yield return Wait.Frame;
    }

    static IEnumerator<Wait> Watch(Func<UIView?> open)
    {
        var view = open();
        yield return Wait.Until(() => !view.IsThere());
    }

    IEnumerator<Wait> Run()
    {
        // The next album begins with a pack, too.
        do
        {
            while (_packs.Count > 0)
            {
                OpenCardPackInfo[] batch = [.. _packs];
                _packs.Clear();
                yield return Wait.For(Watch(() => UIView.Open(() => new CardPackViewNew(batch, CountStars(), album.ReRoll))));
            }
            var completed = _setsCompleted.Distinct().ToArray();
            _setsCompleted.Clear();
            if (IsCelebrating)
                yield return Wait.For(Celebration(completed));
        } while (_packs.Count > 0);
    }

    // Without those from packs that he has yet to see.
    int CountStars() => album.UserStarsCount - _packs.Sum(static pack => pack.StarsEarned);

    // What the screens do not pay comes in the end, all together.
    IEnumerator<Wait> Celebration(IReadOnlyList<SetData> completed)
    {
        var gift = new RewardOptions(
            Feature.Collections,
            [.. _unclaimedSets.SelectMany(set => album.GetSetGift(set).Rewards), .. album.GetCompletionGift().Rewards]
        )
        {
            AnimationType = RewardAnimationType.Collective,
        };
        try
        {
            yield return Wait.For(Watch(() => album.ViewListener?.OpenSetCompleteView(completed)));
            yield return Wait.For(Watch(() => album.ViewListener?.OpenCollectionCompleteView()));
            yield return Wait.For(rewards.PayRoutine(gift));
        }
        finally
        {
            IsCelebrating = false;
        }
        if (album.CanInviteUnasked)
            yield return Wait.For(Watch(() => album.ViewListener?.OpenCollectionStartedView()));
    }
}

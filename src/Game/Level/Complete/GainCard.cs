using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Tweens;

namespace TessaSort.Level;

/// <summary>A thing that the level has brought, and how much of it.</summary>
sealed class GainCard : Card
{
    readonly Label _amount = new()
    {
        Anchor = Anchor.Bottom,
        Offset = new(0, 14),
        Style = Palette.Current.Inlay.Text(68),
    };
    readonly Widget _icon;
    readonly ProgressBar? _room;

    public GainCard(LevelGain gain)
    {
        Gain = gain;
        Size = new(260, 284);
        Rounding = 56;
        Lip = 10;
        Shadow = 0;
        Tone = Palette.Current.Inlay;
        _icon = Add(
            new Widget
            {
                Size = new(170),
                Offset = new(0, 40),
                Picture = gain.Icon,
            }
        );
        Add(_amount);
        if (gain.Room == 0)
        {
            Show(0);
            return;
        }
        (_icon.Size, _icon.Offset) = (new(214), new(0, 52));
        _room = Add(
            new ProgressBar
            {
                Anchor = Anchor.Bottom,
                Offset = new(0, 92),
                Size = new(204, 34),
                Rounding = 17,
                Tone = Palette.Current.Yellow,
                Seconds = 0,
                Most = gain.Room,
            }
        );
        Show(0);
    }

    public LevelGain Gain { get; }

    /// <summary>Runs to a number, and is glad when it is there.</summary>
    public void CountTo(int from, int to, float delay, float seconds) =>
        this.Sequence()
            .Wait(delay)
            .Append(this.Count(from, to, seconds, Show).OnStart(Feedbacks.Instance.SingleDigitTick.Play))
            .Append(_amount.PunchScale(new(0.3f), 0.5f, 1))
            .Join(_icon.PunchScale(new(0.2f), 0.5f, 4));

    void Show(float number)
    {
        if (Gain is { Room: > 0, Amount: 0 })
            _amount.KeyWord = LocalizationKeywords.GenericFull;
        else
            // Before it runs it is no nought: who is quick would think that he has won nothing.
            _amount.Text = number < 1 && Gain.Amount > 0 ? "" : $"+{(int)number}";
        _room?.Value = Gain.Before + number;
    }
}

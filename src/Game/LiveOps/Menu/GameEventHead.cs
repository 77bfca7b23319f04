using TessaSort.Engine.Interface;
using TessaSort.Store;

namespace TessaSort.LiveOps;

/// <summary>Along the upper edge of an event's screen: its name on a ribbon, how long it goes on, and a button in each corner.</summary>
public sealed class GameEventHead : Widget
{
    /// <param name="endTime">In seconds since 1970.</param>
    /// <param name="info">What opens the rules, where there is more to say than the screen shows.</param>
    public GameEventHead(LocalizationKeywords title, int endTime, Action close, Action? info = null)
    {
        Anchor = Anchor.Fill;
        Time = Add(
            new Countdown
            {
                Anchor = Anchor.Top,
                Offset = new(0, -180),
                Size = new(290, 92),
                EndTime = endTime,
            }
        );
        Title = Add(
            new Banner
            {
                Anchor = Anchor.Top,
                Offset = new(0, -46),
                Size = new(600, 142),
                KeyWord = title,
            }
        );
        Info = Add(Corner("info", Anchor.TopLeft, 40, info));
        Close = Add(Corner("close", Anchor.TopRight, -40, close));
    }

    public Countdown Time { get; }

    public Banner Title { get; }

    public RoundButton Info { get; }

    public RoundButton Close { get; }

    static RoundButton Corner(string icon, Anchor anchor, float offset, Action? clicked) =>
        new CornerButton(icon, clicked)
        {
            Anchor = anchor,
            Offset = new(offset, -46),
            Size = new(125, 137),
            Visible = clicked is not null,
        };
}

/*
 * Builds one row of the pass: a free gift and a paid one of the same index, with a number between
 * them. The constructor places the row and leaves the number empty; Show fills it in and passes
 * the same state on to both gifts. It may be called again whenever that state changes, as it
 * replaces what it drew before.
 */
using System.Globalization;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;

namespace TessaSort.Quests;

/// <summary>A checkpoint: its number on the line, the gift for everybody to the left, and the golden one to the right.</summary>
sealed class BattlePassCard : Widget
{
    public const float Step = 216;
    public const float Side = 336;

    static readonly Color Gold = Color.Rgb(0xFFC02B);
    static readonly Color Waiting = Color.Rgb(0x7B6FD0);

    readonly int _index;
    readonly Widget _number = new() { Size = new(132, 127) };

    public BattlePassCard(BattlePassSystem system, int index, Action<BattlePassRewardCard> pressed)
    {
        _index = index;
        Anchor = Anchor.Top;
        Pivot = new(0.5f);
        Size = new(1150, Step);
        // The pivot is the centre, hence the half step: row 0 lies at -108 and row 2 at -540. As
        // the height is also Step, rows touch without gap or overlap.
        Offset = new(0, -(index + 0.5f) * Step);
        Free = Add(new BattlePassRewardCard(system, new(index, IsPaid: false), pressed) { Offset = new(-Side, 0) });
        Paid = Add(new BattlePassRewardCard(system, new(index, IsPaid: true), pressed) { Offset = new(Side, 0) });
        Add(_number);
    }

    public BattlePassRewardCard Free { get; }

    public BattlePassRewardCard Paid { get; }

    /// <param name="isNew">It is reached before the player's eyes.</param>
    public void Show(bool isReached, bool isNew = false)
    {
        // Picture and child both depend on isReached, so both are made anew. The old child has to
        // go first, or numbers would pile up; the loop ends only because Destroy takes it out of
        // Children.
        _number.Picture = new Hexagon(isReached ? Gold : Waiting) { Lip = 10 };
        while (_number.Children.Count > 0)
            _number.Children[0].Destroy();
        // The first is a welcome, and has no number.
        _number.Add(
            _index == 0
                ? new Widget
                {
                    Offset = new(0, 5),
                    Size = new(70),
                    Picture = new Art("star"),
                }
                : new Label
                {
                    Offset = new(0, 4),
                    Text = _index.ToString(CultureInfo.InvariantCulture),
                    Style = (isReached ? Palette.Current.Yellow : Palette.Current.Dark).Text(60),
                }
        );
        if (isNew)
            _number.PunchScale(new(0.4f), 0.4f);
        Free.Show(isReached, isNew);
        Paid.Show(isReached, isNew);
    }
}

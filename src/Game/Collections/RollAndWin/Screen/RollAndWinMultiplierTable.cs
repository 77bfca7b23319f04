/*
 * Lays out one field for each face in a row under a heading, and lets the field of a winning face
 * jump. The order of the faces is what ties it to the dice: a face number from a roll is used
 * directly as the index of a field.
 */
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Tweens;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Collections;

/// <summary>What three dice bring that are alike: all that is on them today.</summary>
sealed class RollAndWinMultiplierTable : Card
{
    /// <summary>
    /// In the order of the faces given; sorting or skipping one would make Celebrate move the wrong
    /// field, or run past the end.
    /// </summary>
    readonly List<Widget> _fields = [];

    public RollAndWinMultiplierTable(IReadOnlyList<RollAndWinDiceItemData> faces)
    {
        Size = new(1130, 352);
        Rounding = 64;
        Add(
            new Label
            {
                Anchor = Anchor.Top,
                Offset = new(0, -16),
                KeyWord = RollAndWinMultiplierTableTxt,
                Style = new(58, Palette.Current.Heading),
                MostWidth = 1000,
            }
        );
        var row = Add(
            new Row
            {
                Anchor = Anchor.Bottom,
                Offset = new(0, 30),
                Spacing = 14,
            }
        );
        foreach (var face in faces)
            _fields.Add(row.Add(MakeField(face)));
    }

    /// <summary>Three dice show it.</summary>
    public void Celebrate(int face) => _fields[face].PunchScale(new(0.16f), 0.5f, vibrato: 3);

    static Field MakeField(RollAndWinDiceItemData face)
    {
        // Null when the type is not found; the field is made all the same, so that later faces
        // keep their index.
        var reward = RewardTypes.Find(face.RewardItem.Type) is { } type ? new IAPReward(face.RewardItem.Amount, type) : null;
        // Empty for a card even if it has an amount, and for an unknown reward.
        string amount = face.IsCard || reward is null ? "" : RewardItem.AmountOf(reward);
        return new()
        {
            Size = new(166, 206),
            Rounding = 40,
            Children =
            [
                new Widget
                {
                    // With an amount below it the picture is 126 wide and moved up by 26; without
                    // one it grows to 146 and sits nearly in the middle.
                    Offset = new(0, amount.Length > 0 ? 26 : 4),
                    Size = new(amount.Length > 0 ? 126 : 146),
                    Picture = RollAndWinToys.IconOf(face),
                },
                new Label
                {
                    Anchor = Anchor.Bottom,
                    Offset = new(0, 8),
                    Text = amount,
                    Style = Palette.Current.Inlay.Text(46),
                },
            ],
        };
    }
}

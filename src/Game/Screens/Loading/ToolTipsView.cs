/*
 * Lays out a card with an icon, a fixed title and a text, and draws a random tip whenever it is
 * enabled. Text and icon are set together, so they belong to the same tip.
 */
using TessaSort.Engine.Interface;

namespace TessaSort.Screens;

/// <summary>A card with one tip, another each time it is shown.</summary>
public sealed class ToolTipsView : Card
{
    readonly IReadOnlyList<ToolTips> _tips;

    /// <summary>
    /// Has no picture until a tip has been chosen, which Enabled uses to tell whether there is
    /// anything to show.
    /// </summary>
    readonly Widget _tipIcon = new()
    {
        Anchor = Anchor.Left,
        Offset = new(36, 0),
        Size = new(190),
    };

    readonly Label _title = new()
    {
        Anchor = Anchor.TopLeft,
        Offset = new(262, -30),
        MostWidth = 740,
        KeyWord = LocalizationKeywords.ToolTipsTitle,
        Style = new(42, Palette.Current.Heading),
    };

    readonly Label _tipText = new()
    {
        Anchor = Anchor.TopLeft,
        Offset = new(262, -92),
        MostWidth = 740,
        MostHeight = 120,
        Style = Palette.Current.Card.Text(46) with { IsHeavy = false, Align = Engine.Pictures.Align.Left },
    };

    public ToolTipsView(ToolTipsData toolTipsData)
    {
        _tips = toolTipsData.ToolTipsList;
        Size = new(1040, 250);
        Rounding = 64;
        Add(_tipIcon);
        Add(_title);
        Add(_tipText);
    }

    protected override void Enabled()
    {
        // An empty list, or a tip whose text is empty, leaves the former tip in place; only if
        // there was none does the card become transparent. The draw remembers nothing, so a tip
        // can come twice in a row.
        if (_tips.Count > 0 && _tips[World.Random.Next(_tips.Count)] is var tip && LocalizeString.Get(tip.ToolTipsEnums).Length > 0)
            (_tipText.KeyWord, _tipIcon.Picture) = (tip.ToolTipsEnums, tip.TipIcon);
        // A card without a word is better not seen.
        Alpha = _tipIcon.Picture is null ? 0 : 1;
    }
}

using System.Numerics;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Tweens;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Events;

/// <summary>How many flips the player has.</summary>
public sealed class StickerHuntFlipsCounter : Button, IRewardTarget
{
    readonly Widget _icon = new()
    {
        Anchor = Anchor.Left,
        Offset = new(8, 16),
        Size = new(176),
        Picture = RewardTypes.CardFlips.Icon,
    };
    readonly Label _number = new() { Offset = new(76, 0), Style = Palette.Current.Dark.Text(84) };

    public StickerHuntFlipsCounter()
    {
        Size = new(400, 156);
        Rounding = 78;
        Tone = Palette.Current.Dark;
        Add(_icon);
        Add(_number);
    }

    /// <param name="isEnough">He has more than he can use.</param>
    public void Show(int count, bool isEnough)
    {
        // A word is longer than a number.
        _number.Style = Palette.Current.Dark.Text(isEnough ? 62 : 84);
        if (isEnough)
            _number.KeyWord = StickerHuntViewCardCounterMaxTxt;
        else
            _number.Text = $"{count}";
    }

    Vector2 IRewardTarget.Landing => _icon.Middle;

    bool IRewardTarget.Takes(IAPRewardType type) => type == RewardTypes.CardFlips;

    /// <summary>Something has arrived, or is missing.</summary>
    public void Jump() => _icon.PunchScale(new(0.2f), 0.35f, vibrato: 4);
}

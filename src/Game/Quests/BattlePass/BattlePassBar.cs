using System.Numerics;
using TessaSort.Engine.Interface;
using TessaSort.Toys;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Quests;

/// <summary>
/// What there is to do at the lower edge: one large thing, and next to it, where there is much to take, a quick way to all of it.
/// </summary>
sealed class BattlePassBar : Card
{
    public const float Height = 220;

    // So many are taken one by one.
    const int Few = 2;

    readonly Button _activate = new()
    {
        KeyWord = BattlePassViewTxtActivate,
        Icon = Signs.Padlock,
        Lip = 20,
        Rounding = 90,
    };
    readonly Button _claimAll = new()
    {
        KeyWord = BattlePassViewClaim,
        Lip = 20,
        Rounding = 90,
        Tone = Palette.Current.Yellow,
    };
    readonly Button _play = new()
    {
        KeyWord = GenericPlay,
        Lip = 20,
        Rounding = 90,
    };

    public BattlePassBar(Action activate, Action claimAll, Action play)
    {
        (_activate.Clicked, _claimAll.Clicked, _play.Clicked) = (activate, claimAll, play);
        Anchor = Anchor.FillBottom;
        Insets = new(-BattlePassView.Beyond, 0, -BattlePassView.Beyond, 0);
        Offset = new(0, -BattlePassView.Beyond);
        Size = new(0, Height + BattlePassView.Beyond);
        Rounding = 40;
        Tone = Palette.Current.Dark;
        Add(_claimAll);
        Add(_activate);
        Add(_play);
    }

    /// <param name="claimable">How many gifts wait.</param>
    public void Show(bool hasPass, int claimable)
    {
        bool hasMany = claimable > Few;
        (_activate.Visible, _play.Visible, _claimAll.Visible) = (!hasPass, hasPass, hasMany);
        _activate.IconSize = hasMany ? 120 : 156;
        Place(hasPass ? _play : _activate, hasMany ? 270 : 0, new(hasMany ? 590 : 700, 168), hasMany ? 66 : 88);
        Place(_claimAll, -340, new(480, 150), 54);
    }

    // On the visible part of it.
    static void Place(Button button, float x, Vector2 size, float textSize)
    {
        (button.Anchor, button.Pivot, button.Offset) = (Anchor.Top, new(0.5f), new(x, -Height / 2 + 4));
        (button.Size, button.TextSize) = (size, textSize);
    }
}

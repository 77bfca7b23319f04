/*
 * Shows the coins of the season's bank in two presses of one button. Started lets the shut chest
 * jump in and then brings up the button, whose first press runs OpenButtonPressed: the chest
 * opens, the amount counts up, and the button turns into the one that closes the view. The view
 * only displays the number it is given and grants nothing itself.
 */
using TessaSort.Analytics;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;
using TessaSort.Store;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Quests;

/// <summary>The season is over, and its bank opens. The coins are the player's already; they fly to him when he has seen them.</summary>
sealed class BattlePassBonusBankView : UIView
{
    const float JumpPower = 260;

    static readonly Picture Shut = Seen(0);
    static readonly Picture Opened = new Portrait(Hoards.InChest(ChestType.Gold), 26);

    readonly int _coins;
    readonly Widget _bank = new() { Size = new(720), Picture = Shut };
    /// <summary>
    /// The default scale is zero, so the label stays unseen, and without text, until
    /// OpenButtonPressed grows it and counts.
    /// </summary>
    readonly Label _amount = new()
    {
        Offset = new(0, -420),
        Style = Palette.Current.Yellow.Text(150),
        Scale = default,
    };
    readonly GreatButton _button = new()
    {
        Anchor = Anchor.Bottom,
        Offset = new(0, 260),
        KeyWord = BattlePassBonusBankViewTxtTapToOpen,
        Scale = default,
    };

    public BattlePassBonusBankView(int coins)
    {
        _coins = coins;
        UIName = "battle_pass_bonus_bank_view";
        ShowActionType = GlobalViewActionType.None;
        Darkness = 0.88f;
        HasRays = true;
        Add(
            new Canvas
            {
                Order = 100,
                Children =
                [
                    new Banner
                    {
                        Anchor = Anchor.Top,
                        Offset = new(0, -260),
                        KeyWord = BattlePassBonusBankViewTitle,
                    },
                    new Widget
                    {
                        Size = new(1500),
                        Picture = new Spot(0),
                        Color = Color.Rgb(0xFFB45C, 0.5f),
                    },
                    _bank,
                    _amount,
                    _button,
                ],
            }
        );
        _button.Clicked = OpenButtonPressed;
    }

    protected override void Started()
    {
        Feedbacks.Instance.Heartbeat.Play();
        _bank.Scale = new(0.3f);
        _bank.ScaleTo(1, 0.5f);
        // The way runs from 0 to 1 and draws a parabola: the chest starts 440 to the side at
        // height 0, is at 220 and the full JumpPower of 260 halfway, and lands at zero on both
        // axes. The factor 4 makes JumpPower the true peak, since way * (1 - way) is at most 0.25.
        _bank.Count(0, 1, 0.5f, way => _bank.Offset = new(440 * (1 - way), JumpPower * 4 * way * (1 - way)));
        // The delay outlasts the jump of 0.5 seconds, so the button appears only once the chest
        // has landed.
        _button.ScaleTo(1, 0.3f).Eased(Ease.OutBack).Delayed(0.6f);
        _bank.Breathe(() => _bank.PunchAngles(new(0, 0, 5), 0.5f, vibrato: 12));
    }

    static Portrait Seen(float openness) =>
        new(new Node { Angles = new(0, 22, 0), Children = [new Chest(ChestType.Gold) { Openness = openness }] }, 26);

    void OpenButtonPressed()
    {
        AnalyticsEvents.LogUIInteraction(GetUIName(), $"{UIViewAction.button_press}_open", GetUIName(), "popup");
        Feedbacks.Instance.BattlePassBonusBankClaimSound.Play();
        _bank.Picture = Opened;
        _bank.PunchScale(new(0.2f), 0.5f);
        _amount.ScaleTo(1, 0.3f).Eased(Ease.OutBack);
        // The count passes through fractions; the cast drops them, so that whole coins are shown.
        _amount.Count(0, _coins, 0.4f, value => _amount.Text = CustomUtilities.FormatNumberWithSpaces((int)value));
        _button.KeyWord = GenericClaim;
        // Taken away at once, so that this method cannot run again and repeat the report, the
        // sound and the count.
        _button.Clicked = null;
        // The second half of a double tap is not meant for it.
        this.After(0.4f, () => _button.Clicked = Close);
    }
}

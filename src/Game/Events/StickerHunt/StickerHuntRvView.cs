/*
 * Offers two ways into the next level: a plain play button, and, while the multiplier is still at
 * its first step, a film that raises it. Both end in Play, which closes the view, tells the caller
 * and starts the level. The content is chosen once in the constructor, so it does not follow later
 * changes of the run.
 */
using TessaSort.Ads;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Events;

/// <summary>Tells a player without flips where there are more. A film makes each won level bring more of them.</summary>
public sealed class StickerHuntRvView : UIView
{
    readonly StickerHuntSystem _system;
    readonly Action _left;

    /// <param name="left">The player goes into the next level.</param>
    public StickerHuntRvView(StickerHuntSystem system, Action left)
    {
        (_system, _left) = (system, left);
        UIName = "sticker_hunt_rv_view";
        this.KeyWord = StickerHuntOutOfFlipsTxt;
        HasClose = true;
        List<Widget> content =
        [
            new Showcase(Niche.Day(480), 360)
            {
                Children =
                [
                    new Widget
                    {
                        Size = new(400),
                        Offset = new(0, -20),
                        Picture = RewardTypes.CardFlips.Icon,
                    },
                ],
            },
            new Label { KeyWord = StickerHuntRvViewPlayLevelsTxt, Style = Palette.Current.Card.Text(56) },
        ];
        // The condition also covers the index below: Multipliers[1] is read only when there are at
        // least two entries. With one entry, with no run, or with a multiplier already raised, the
        // film is left out. Earned gives the multiplier, while Callback only leads on to the
        // level.
        if (IsDoubleMultiplierEnabled)
            content.Add(
                new RVButton
                {
                    Size = new(780, 176),
                    KeyWord = StickerHuntRvViewWatchRvTxt.With(system.UserData.Rules.Multipliers[1]),
                    Reward = new(Feature.StickerHunt) { Placement = "sticker_hunt_sticker_multiplier", Callback = () => Play("rv") },
                    Earned = system.GiveMultiplier,
                }
            );
        content.Add(
            new Button
            {
                Size = new(780, 196),
                KeyWord = GenericPlay,
                Clicked = () => Play("get"),
            }
        );
        Content = content;
    }

    // One step at a time, and only if there is a next one.
    bool IsDoubleMultiplierEnabled =>
        _system.UserData is { Rules: { IsRvMultiplierEnabled: true, Multipliers.Count: > 1 }, MultiplierIndex: 0, PreviousMultiplier: 0 };

    /// <summary>
    /// The word passed in, "rv" or "get", only tells the two buttons apart in the logged name.
    /// </summary>
    void Play(string how)
    {
        // A film's callback or a tap that comes when the view is no longer open ends here, and
        // starts no level.
        if (!IsOpen)
            return;
        LogUIInteraction($"sticker_hunt_out_of_tokens_{how}", UIViewAction.button_press, GetUIName(), "button");
        // The view closes and the caller's action runs before the level starts, so the caller can
        // do its part first.
        Close();
        _left();
        _system.StartGameLevel();
    }
}

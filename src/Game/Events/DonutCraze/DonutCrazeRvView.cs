/*
 * Offers a level to a player without donuts, and beside it a rewarded film when a multiplier can
 * still be had. Both buttons share the local Play, so the film leads into the level just as the
 * plain button does. Whether there is a film is decided once, in the constructor.
 */
using TessaSort.Ads;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.LiveOps;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Events;

/// <summary>The player has no donuts left. A level brings more, and a film may let it bring even more.</summary>
public sealed class DonutCrazeRvView : UIView
{
    const string Placement = "donut_craze_donuts_multiplier";

    public DonutCrazeRvView(DonutCrazeSystem system, Action played)
    {
        UIName = "donut_craze_rv_view";
        this.KeyWord = DonutCrazeRvViewOutOfDonutsSubtitleText;
        HasClose = true;
        Spacing = 44;
        // There must be more than one multiplier to offer, and none from a film may be running
        // already.
        bool hasFilm = system.Rules is { IsRvMultiplierEnabled: true, Multipliers.Count: > 1 } && !system.IsRVMultiplierActive;
        var stage = new GameEventStage(Niche.Day(620), RewardTypes.Donuts.Icon, 400, new(0, 96));
        // Spread evenly at -330, -110, 110 and 330, with 40 for the outer two and 190 for the
        // inner ones.
        foreach (var (i, type) in new[] { 2, 3, 4, 6 }.Index())
            stage.Strew(DonutColorConfig.GetColorFromType(type).Sprite, (-330 + 220 * i, i is 0 or 3 ? 40 : 190, 120, 20 - 14 * i));
        Content =
        [
            stage,
            new Label
            {
                KeyWord = hasFilm ? DonutCrazeInfoViewRVMultiplierText : DonutCrazeViewTutorialStep4Text,
                Style = new(54, Palette.Current.Card.Ink) { IsHeavy = false },
            },
            .. hasFilm
                ? new Widget[]
                {
                    new RVButton
                    {
                        KeyWord = GenericFree,
                        Reward = new(Feature.DonutCraze) { Placement = Placement, Callback = Play },
                        Earned = system.GiveMultiplier,
                    },
                }
                : [],
            new GreatButton { KeyWord = GenericPlay, Clicked = Play },
        ];

        // The view is closed first, then the caller is told through played, and only then does the
        // level start, so the caller can still act before it.
        void Play()
        {
            LogPress(GetUIName());
            Close();
            played();
            system.PlayGameLevel();
        }
    }
}

/*
 * Lays out the popup for a player without tokens and turns either button into a started level. The
 * constructor builds the stage, the words and the buttons, and film decides whether there is a
 * film button at all. Both buttons end in Play, which logs the choice under the event's name and
 * hands over to the main menu.
 */
using TessaSort.Ads;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.LiveOps;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Events;

/// <summary>The player has no tokens left. A level brings more, and a film may let it bring even more.</summary>
public sealed class TokensMissingView : UIView
{
    readonly string _event;
    readonly MainMenuFeatures _menu;

    /// <param name="film">So many a won level brings after a film; 0 when there is none.</param>
    public TokensMissingView(EventTokens tokens, Feature feature, int film, Action seen, MainMenuFeatures menu)
    {
        (_event, _menu) = (tokens.Event, menu);
        UIName = $"{tokens.Event}_rv_view";
        this.KeyWord = tokens.Missing;
        HasClose = true;
        Spacing = 44;
        var stage = new GameEventStage(Niche.Day(620), tokens.Type.Icon, 400, new(0, 96));
        // Four pieces 220 apart, at x -330, -110, 110 and 330; the outer two sit at y 40 and the
        // inner two at 190.
        for (int i = 0; i < 4; i++)
            stage.Strew(tokens.Piece(i), (-330 + 220 * i, i is 0 or 3 ? 40 : 190, 120, 20 - 14 * i));
        Content =
        [
            stage,
            new PopupWords { KeyWord = film > 0 ? tokens.Film.With(film) : tokens.Source },
            .. film > 0
                ? new Widget[]
                {
                    new RVButton
                    {
                        KeyWord = GenericFree,
                        Reward = new(feature) { Placement = tokens.FilmPlacement, Callback = () => Play("rv") },
                        Earned = seen,
                    },
                }
                : [],
            new GreatButton { KeyWord = GenericPlay, Clicked = () => Play("get") },
        ];
    }

    void Play(string how)
    {
        // Once the view is closed, a late callback neither logs nor starts a level.
        if (!IsOpen)
            return;
        LogUIInteraction($"{_event}_out_of_tokens_{how}", UIViewAction.button_press, GetUIName(), "button");
        // Without a main menu view no level starts, though the press is already logged.
        _menu.View?.PlayLevel();
    }
}

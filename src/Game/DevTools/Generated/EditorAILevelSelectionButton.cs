/*
 * Shows one generated level as a row and passes what the designer does with it to the listener.
 * The constructor lays out the parts once, and SetupLevelButtonUIForAILevels then fills them for a
 * level and can do so again for another one. The handlers read _level when they are clicked, so
 * they follow the latest setup without being wired anew, but a setup has to come before the first
 * click. Stars, ratings and deletion are handed to UpdateLevel as an action that changes the data,
 * so the row does not redraw itself after a click.
 */
using TessaSort.Engine.Input;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;

namespace TessaSort.DevTools;

/// <summary>A generated level in its list: who it is, what designers think of it, and what can be done with it.</summary>
sealed class EditorAILevelSelectionButton : Card, IHoverable
{
    public const float Height = 150;

    const float RatingWidth = 270;
    /// <summary>
    /// Room in the heading for the three buttons after the ratings: 108 + 108 + 200 and two gaps of
    /// 18 take 452 of it. A change to their sizes needs a look at this number too.
    /// </summary>
    const float ToolsWidth = 470;
    const float Gap = 18;

    /// <summary>
    /// Has to stand before Rated and Buggy: static fields are set in the order of the text, and
    /// Pale copies from Plain.
    /// </summary>
    static readonly Tone Plain = Palette.Current.Card;
    static readonly Tone Rated = Pale(Palette.Current.Green);
    static readonly Tone Buggy = Pale(Palette.Current.Red);
    static readonly Color FavDefaultColor = Color.Rgb(0xB9C4F2);
    static readonly Color FavColor = Color.Rgb(0xFFB92E);

    readonly IEditorAILevelSelection _listener;
    readonly Row _tools;
    readonly RoundButton _star;
    readonly RoundButton _delete;
    readonly Widget _toggle = new()
    {
        Size = new(70),
        Picture = new Art("check"),
        Color = Palette.Current.Green.Bottom,
    };
    readonly Field _choice;
    readonly Label _text = new()
    {
        Anchor = Anchor.FillMiddle,
        Style = new(48, Palette.Current.Card.Ink) { Align = Align.Left },
        Wraps = false,
        IsLiteral = true,
    };
    readonly Label _failRate = new() { Style = new(42, Palette.Current.Heading), Size = new(200, 60) };
    readonly EditorCustomDropdown _symmetry;
    readonly EditorCustomDropdown _mechanics;
    GeneratedLevel? _level;
    bool _isChoosing;

    public EditorAILevelSelectionButton(IEditorAILevelSelection listener)
    {
        _listener = listener;
        (Rounding, Lip, Shadow) = (46, 10, 0.15f);
        Add(new Tappable(Choose) { Anchor = Anchor.Fill });
        // Not touchable itself; a tap that chooses the level is handled by the Tappable that fills
        // the row.
        _choice = new()
        {
            Size = new(96),
            Rounding = 30,
            Children = [_toggle],
            IsTouchable = false,
        };
        // One minus the flag turns 0 into 1 and 1 into 0, which holds as long as the flag has no
        // other values.
        _star = Tool("star", level => listener.UpdateLevel(level.Data, changed => changed.IsStar = 1 - changed.IsStar));
        _symmetry = Rating((changed, rating) => changed.SymmetryScore = rating);
        _mechanics = Rating((changed, rating) => changed.MechanicsScore = rating);
        _delete = Tool("close", level => listener.UpdateLevel(level.Data, changed => changed.IsDeleted = 1 - changed.IsDeleted));
        _tools = new()
        {
            Spacing = Gap,
            Children =
            [
                _symmetry,
                _mechanics,
                Tool("list", listener.CopyTextToClipboard),
                _delete,
                new Button
                {
                    Text = "Edit",
                    Size = new(200, 116),
                    Rounding = 58,
                    Lip = 12,
                    TextSize = 50,
                    Clicked = () => listener.LoadLevel(_level!),
                },
            ],
        };
        Add(
            new Row
            {
                Anchor = Anchor.FillMiddle,
                Insets = new(26, 0, 26, 0),
                Spacing = 24,
                Children = [_choice, _star, _text, _failRate, _tools],
            }
        );
    }

    /// <summary>
    /// Is 0 as long as no level has been set up.
    /// </summary>
    public int Id => _level?.Data.Id ?? 0;

    /// <summary>What stands over the ratings of all lines.</summary>
    public static Row Heading()
    {
        return new()
        {
            Spacing = Gap,
            Children =
            [
                Over("Lost", 160),
                Over("Symmetry", RatingWidth),
                Over("Mechanics", RatingWidth),
                new Widget { Size = new(ToolsWidth, 1) },
            ],
        };

        static Widget Over(string text, float width) =>
            new() { Size = new(width, 60), Children = [new Label { Text = text, Style = new(40, Palette.Current.Heading) }] };
    }

    /// <summary>
    /// Sets each part that depends on the level or on choosing, so that nothing stays from the
    /// level shown before. While levels are being chosen, the tick box takes the place of the star
    /// and the tools.
    /// </summary>
    public void SetupLevelButtonUIForAILevels(GeneratedLevel level, bool isChoosing, bool isChosen)
    {
        (_level, _isChoosing) = (level, isChoosing);
        var data = level.Data;
        _text.Text = $"{data.Id}.  {level.Name}";
        _failRate.Text = level.FailRate;
        (_symmetry.Index, _mechanics.Index) = (data.SymmetryScore, data.MechanicsScore);
        _delete.Icon = new Art(data.IsDeleted == 1 ? "undo" : "close");
        _star.IconColor = data.IsStar == 1 ? FavColor : FavDefaultColor;
        // The order counts: a level that is both faulty and rated gets the faulty tone.
        Tone =
            level.IsFaulty ? Buggy
            : level.IsRated ? Rated
            : Plain;
        _tools.Visible = _star.Visible = !isChoosing;
        _choice.Visible = isChoosing;
        _toggle.Visible = isChosen;
    }

    /// <summary>
    /// Passes null when the mouse leaves.
    /// </summary>
    void IHoverable.Hovered(bool isOver) => _listener.Point(isOver ? _level : null);

    static Tone Pale(Tone tone) =>
        Plain with
        {
            Top = Color.Mix(Color.White, tone.Top, 0.25f),
            Bottom = Color.Mix(Color.White, tone.Top, 0.45f),
            Lip = Color.Mix(Color.White, tone.Bottom, 0.6f),
        };

    void Choose()
    {
        if (_isChoosing)
            _listener.Choose(_level!);
    }

    /// <summary>
    /// The level is looked up at the click, since there is none yet when the constructor makes the
    /// button.
    /// </summary>
    RoundButton Tool(string icon, Action<GeneratedLevel> clicked) =>
        new()
        {
            Size = new(108, 116),
            Rounding = 54,
            IconSize = 60,
            Icon = new Art(icon),
            Clicked = () => clicked(_level!),
        };

    EditorCustomDropdown Rating(Action<Services.AILevel, int> rate) =>
        new()
        {
            Size = new(RatingWidth, 108),
            Options = Ratings.Options,
            OnValueChanged = rating =>
                _listener.UpdateLevel(
                    _level!.Data,
                    changed =>
                    {
                        // Comes before the line on UpdatedBy, which looks at both scores as they
                        // are after this rating.
                        rate(changed, rating);
                        // A level without any score belongs to nobody: with scores 3 and 0,
                        // setting the first to 0 empties the name, while setting the second to 2
                        // enters the current user.
                        changed.UpdatedBy = changed is { SymmetryScore: 0, MechanicsScore: 0 } ? "" : EditorAILevelGenerationAPI.User;
                    }
                ),
        };
}

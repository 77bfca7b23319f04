using TessaSort.Board;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;

namespace TessaSort.DevTools;

/// <summary>The level on which the mouse rests: its board, and all that is known of it.</summary>
sealed class EditorAILevelsGridPreview : Card
{
    public const float Width = 860;

    const float Delay = 0.1f;
    const float SkyHeight = 1000;

    readonly BoardContent _board;
    readonly Label _title = new()
    {
        Anchor = Anchor.Top,
        Offset = new(0, -34),
        Style = new(56, Palette.Current.Heading),
        MostWidth = Width - 80,
        Wraps = false,
        IsLiteral = true,
    };
    readonly Widget _sky = new()
    {
        Anchor = Anchor.FillTop,
        Insets = new(30, 0, 30, 0),
        Size = new(0, SkyHeight),
        Offset = new(0, -120),
        Picture = Niche.Day(SkyHeight),
    };
    readonly Widget _picture = new() { Size = new(Width - 110) };
    readonly Label _stats = new()
    {
        Anchor = Anchor.TopLeft,
        Offset = new(50, -1160),
        Style = new(44, Palette.Current.Card.Ink) { Align = Align.Left, IsHeavy = false },
        MostWidth = Width - 100,
    };

    GeneratedLevel? _level;

    public EditorAILevelsGridPreview(BoardContent board)
    {
        _board = board;
        Rounding = 56;
        Add(_title);
        Add(_sky);
        _sky.Add(_picture);
        Add(_stats);
        Hide();
    }

    /// <summary>A level is shown when the mouse has rested on it for a moment, and stays until it rests on another one.</summary>
    public void ShowGridPreview(GeneratedLevel level)
    {
        StopAll();
        if (_level?.Data != level.Data)
            this.After(Delay, () => Show(level));
    }

    /// <summary>The mouse only passed.</summary>
    public void HideGridPreview() => StopAll();

    /// <summary>There is no such level any more.</summary>
    public void Hide()
    {
        _level = null;
        _picture.Picture = null;
        (_title.Text, _stats.Text) = ("", "Point at a level to see it.");
    }

    void Show(GeneratedLevel level)
    {
        _level = level;
        _title.Text = level.Name;
        _stats.Text = level.Stats;
        _picture.Picture =
            level.Config is { IsValid: true } config && LevelConfig.IsLevelCompatible(config)
                ? LevelPicture.Of(config, _board, this)
                : null;
    }
}

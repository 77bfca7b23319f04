using System.Numerics;
using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;
using static TessaSort.Meta.MetaScrollViewAnimationConfig;

namespace TessaSort.Meta;

/// <summary>
/// Clouds that rise in front of everything, and hide how one thing takes another's place. While that has to be fetched, they stay.
/// </summary>
sealed class MetaCloudAnimation : Widget
{
    // So near together that nothing looks through.
    const float CloudSize = 900;
    const float Distance = 440;

    // The lowest ones come first, and go last.
    const float Rise = 0.35f;

    readonly Widget _clouds = new() { Anchor = Anchor.Fill };
    readonly Widget _metaDownloadingContainer = new() { Anchor = Anchor.Fill, Visible = false };
    readonly Label _text = new()
    {
        Offset = new(0, -170),
        Style = Palette.Current.Card.Text(56),
        MostWidth = 1000,
    };
    readonly RoundButton _closeButton = new() { Icon = new Art("close"), Offset = new(0, -440) };
    Routine? _work;
    Activity? _opening;
    Action? _left;

    public MetaCloudAnimation()
    {
        Anchor = Anchor.Fill;
        Visible = false;
        StopsTouches = true;
        _closeButton.Clicked = () => GoBack();
        Add(_clouds);
        Add(_metaDownloadingContainer);
        _metaDownloadingContainer.Add(new WaitingRing { Offset = new(0, 150) });
        _metaDownloadingContainer.Add(_text);
        _metaDownloadingContainer.Add(_closeButton);
    }

    /// <summary>Does something behind the clouds.</summary>
    /// <param name="left">The player does not want to wait for it. Without this he has to.</param>
    public void Play(Action action, Action? left = null) => Begin(Show(action), left);

    /// <summary>Does something behind the clouds as soon as a world has come.</summary>
    /// <param name="left">It does not come, or the player does not want to wait for it.</param>
    public void DownloadMeta(Task<IslandRecipe?> world, Action action, Action left) => Begin(Download(world, action, left), left);

    /// <summary>The player wants to go back. True if there was something to leave.</summary>
    public bool GoBack()
    {
        if (_work is not { IsOver: false })
            return false;
        if (_left is not null)
        {
            _work.Stop();
            Open();
            _left();
        }
        return true;
    }

    void Begin(IEnumerator<Wait> work, Action? left)
    {
        Close();
        _left = left;
        _work?.Stop();
        _work = this.Run(work);
    }

    IEnumerator<Wait> Show(Action action)
    {
        yield return Wait.Seconds(CloudActionDelay);
        action();
        Open();
    }

    IEnumerator<Wait> Download(Task<IslandRecipe?> world, Action action, Action left)
    {
        yield return Wait.Seconds(CloudActionDelay);
        _metaDownloadingContainer.Visible = true;
        _metaDownloadingContainer.Run(ChangeTexts());
        yield return Wait.Seconds(WaitBufferDuration);
        yield return Wait.For(world);
        if (world is { IsCompletedSuccessfully: true, Result: not null })
        {
            yield return Wait.Seconds(WaitBufferDuration);
            action();
        }
        else
            left();
        Open();
    }

    IEnumerator<Wait> ChangeTexts()
    {
        var keywords = DownloadKeywords.ToList();
        keywords.Shuffle();
        _text.Alpha = 0;
        _text.FadeTo(1, DownloadTextFadeInDuration);
        for (int i = 0; ; i = (i + 1) % keywords.Count)
        {
            _text.KeyWord = keywords[i];
            yield return Wait.Seconds(DownloadTextChangeDelay);
        }
    }

    void Close()
    {
        _opening?.Stop();
        foreach (var cloud in _clouds.Children.ToArray())
            cloud.Destroy();
        Visible = true;
        var room = ActualSize + new Vector2(Distance);
        var (columns, rows) = ((int)MathF.Ceiling(room.X / Distance), (int)MathF.Ceiling(room.Y / Distance));
        for (int i = 0; i < (columns + 1) * (rows + 1); i++)
        {
            // The upper ones lie behind. These steps spread them evenly, and never in a row.
            var (column, row) = (i % (columns + 1), rows - i / (columns + 1));
            var aside = new Vector2(0.618f * i % 1 - 0.5f, 0.414f * i % 1 - 0.5f) * 0.7f;
            var cloud = _clouds.Add(
                new Widget
                {
                    Offset = ((new Vector2(column, row) + aside) / new Vector2(columns, rows) - new Vector2(0.5f)) * room,
                    Size = new(CloudSize * (0.85f + 0.4f * (0.732f * i % 1))),
                    Picture = new MetaCloud(),
                    Color = Color.Mix(Color.White, Color.Rgb(0xE3DCFF), (float)row / rows),
                    Scale = default,
                }
            );
            cloud.ScaleTo(1, CloudActionDelay - Rise - 0.05f).Eased(Ease.OutBack).Delayed(Rise * row / rows);
        }
    }

    void Open()
    {
        _metaDownloadingContainer.Visible = false;
        float highest = _clouds.Children.Max(cloud => cloud.Position.Y);
        foreach (var cloud in _clouds.Children)
            cloud.ScaleTo(0, 0.35f).Eased(Ease.InBack).Delayed(Rise * (0.5f - 0.5f * cloud.Position.Y / highest));
        _opening = this.After(0.4f + Rise, () => Visible = false);
    }
}

/*
 * Lays out one button for each name in equal shares of the width and moves a card, the thumb,
 * below the chosen one. A tap goes through Choose, which sets Chosen and then calls Changed;
 * setting Chosen from code does not call it. While the bar is active the thumb slides to its
 * place, otherwise Resized puts it there. Resized also stops a running slide and fits the text, so
 * it has to run again when the names change.
 */
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;

namespace TessaSort.Engine.Interface;

/// <summary>Names side by side, one of which is chosen; the card below them slides to it.</summary>
public sealed class TabBar : Widget
{
    const float Rim = 8;
    const float TextSize = 50;

    readonly Card _thumb = new()
    {
        Anchor = Anchor.FillLeft,
        Insets = new(Rim),
        Lip = 10,
        Shadow = 0.2f,
    };
    readonly List<Tab> _tabs = [];
    Tween? _sliding;
    int _chosen;

    public TabBar()
    {
        Size = new(960, Button.LeastReach);
        StopsTouches = true;
        Add(_thumb);
    }

    public IReadOnlyList<string> Names
    {
        get => [.. _tabs.Select(tab => tab.Text)];
        set
        {
            foreach (var tab in _tabs)
                tab.Destroy();
            _tabs.Clear();
            for (int i = 0; i < value.Count; i++)
            {
                // The loop has a single i for all its rounds, so each tap handler needs a copy of
                // its own; otherwise they would all choose the index after the last.
                int index = i;
                float share = 1f / value.Count;
                // Of three names, the second spans from 1/3 to 2/3 of the bar's width.
                var anchor = new Anchor(new(i * share, 0), new((i + 1) * share, 1));
                _tabs.Add(
                    Add(
                        new Tab
                        {
                            Anchor = anchor,
                            Text = value[i],
                            Clicked = () => Choose(index),
                        }
                    )
                );
            }
            // Fewer names may leave the old choice out of range; with no names it becomes 0. The
            // setter also marks the chosen one among the new tabs.
            Chosen = Math.Clamp(Chosen, 0, Math.Max(0, value.Count - 1));
            Resized();
        }
    }

    /// <summary>The place of the chosen name.</summary>
    public int Chosen
    {
        get => _chosen;
        set
        {
            _chosen = value;
            for (int i = 0; i < _tabs.Count; i++)
                _tabs[i].IsChosen = i == value;
            _sliding?.Stop();
            if (IsActive)
                _sliding = _thumb.MoveTo(new(PlaceOf(value), 0, 0), 0.25f).Eased(Ease.OutCubic);
            else
                Resized();
        }
    }

    /// <summary>The player chose another one.</summary>
    public Action<int>? Changed { get; set; }

    protected override void Resized()
    {
        var size = ActualSize;
        Picture = size.Y > 0 ? new Groove(size.Y, size.Y / 2, Palette.Current.DarkGroove) : null;
        _sliding?.Stop();
        // With three names on 960, a tab is 320 wide and the thumb 304; for index 1 it starts at
        // 320 + 8 = 328.
        _thumb.Size = new(Width - 2 * Rim, 0);
        _thumb.Offset = new(PlaceOf(Chosen), 0);

        // The longest name sets the size of all.
        float scale = 1;
        var room = new Room(Width - 80, size.Y) { Wraps = false };
        foreach (var tab in _tabs)
            scale = MathF.Min(scale, new Typesetter(tab.Text, Palette.Current.Dark.Text(TextSize), room).Scale);
        // The smallest scale that any name needs goes to all of them, and starting from 1 it never
        // enlarges the text.
        foreach (var tab in _tabs)
            tab.TextSize = TextSize * scale;
    }

    protected override void Disabled() => _thumb.Offset = new(PlaceOf(Chosen), 0);

    /// <summary>
    /// Counting at least one tab keeps an empty bar from dividing by zero.
    /// </summary>
    float Width => ActualSize.X / Math.Max(1, _tabs.Count);

    float PlaceOf(int index) => index * Width + Rim;

    void Choose(int index)
    {
        // A tap on the name already chosen neither restarts the slide nor reports a change.
        if (index == Chosen)
            return;
        Chosen = index;
        Changed?.Invoke(index);
    }

    /// <summary>Only the words: the surface below the chosen ones belongs to the bar.</summary>
    sealed class Tab : Button
    {
        public Tab() => Lip = 10;

        public bool IsChosen
        {
            get;
            set
            {
                // Shown depends on this, so the tab has to be drawn again to get its other tone.
                field = value;
                Redraw();
            }
        }

        protected override Tone Shown => IsChosen ? Palette.Current.Card : Palette.Current.Dark;

        protected override Picture? Shape(Surface surface) => null;
    }
}

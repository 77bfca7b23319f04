/*
 * Shows a rising "x2", "x3" label over the cell whenever stacks go on merging after one placement.
 * HexPlaced sets the count back, Merge raises it and works out when the label may start, and
 * Create takes a label from the pool and runs its animation. Both handlers are attached only while
 * the canvas is enabled.
 */
using System.Numerics;
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;

namespace TessaSort.Level;

/// <summary>Praises the player for every further stack that goes with one of his, and more each time: "x2", "x3" …</summary>
sealed class TextAffirmations : Canvas
{
    const float StartScale = 0.5f;
    const float ScaleEnterDuration = 0.3f;
    const float MoveDuration = 1;
    const float ScaleExitDuration = 0.3f;
    const float ComboWait = 0.4f;

    // From one to the next of stacks that go together.
    const float Apart = 0.06f;

    // It grows with each, up to the sixth.
    const float Growth = 1.08f;
    /// <summary>
    /// The full scale is Growth to the power of min(combo, Greatest) - 2: "x2" stands at 1, "x6"
    /// and all after it at about 1.36.
    /// </summary>
    const int Greatest = 6;

    // Canvas units, up and to either side.
    const float Rise = 190;
    const float Drift = 60;

    readonly GameplaySounds _sounds;
    readonly Camera _camera;
    readonly List<Label> _pool = [];
    int _combo;
    /// <summary>
    /// When the last label starts, on the world's clock; it may lie in the future.
    /// </summary>
    double _latest;

    public TextAffirmations(GameplaySounds sounds, Camera camera)
    {
        (_sounds, _camera) = (sounds, camera);
        Order = 48;
        IsTouchable = false;
    }

    protected override void Enabled()
    {
        base.Enabled();
        // These events are static, so without the removal in Disabled they would keep calling this
        // canvas and hold it in memory.
        Cell.HexPlaced += HexPlaced;
        Cell.Merged += Merge;
    }

    protected override void Disabled()
    {
        Cell.HexPlaced -= HexPlaced;
        Cell.Merged -= Merge;
        base.Disabled();
    }

    void HexPlaced(Cell cell) => _combo = 0;

    void Merge(Cell? cell, HexType type, int count)
    {
        // A merge without a cell is not counted. The first one after a placement is counted but
        // shows nothing.
        if (cell is null || ++_combo < 2)
            return;
        double now = World.Clock.Now;
        // Merges at 10.00 and 10.01 give starts at 10.40 and max(10.41, 10.46) = 10.46, so labels
        // never start closer together than Apart.
        _latest = Math.Max(now + ComboWait, _latest + Apart);
        Create(_combo, _camera.ToCanvas(cell.WorldPosition), BlockColorConfig.StyleOf(type).Color, (float)(_latest - now));
    }

    void Create(int combo, Vector2 place, Color color, float delay)
    {
        // Visible marks a label as taken. It is set at once, with alpha 0 during the delay, and
        // cleared when the sequence completes, so the pool grows only when all are busy.
        var label = _pool.Find(label => !label.Visible);
        if (label is null)
            _pool.Add(label = Add(new Label()));
        (label.Text, label.Style) = ($"x{combo}", new(110, Color.White) { Outline = color.Shaded() });
        (label.Offset, label.Scale, label.Alpha, label.Visible) = (place, new(StartScale), 0, true);
        // Up to 60 units to either side, and 190 up.
        var target = place + new Vector2(Drift * (2 * World.Random.NextSingle() - 1), Rise);
        label
            .Sequence()
            .Wait(delay)
            .Call(() => _sounds.PlayAffirmationSound(combo))
            .Call(HapticsSystem.PlaySelectionHaptic)
            .Append(label.ScaleTo(MathF.Pow(Growth, Math.Min(combo, Greatest) - 2), ScaleEnterDuration).Eased(Ease.OutBack))
            .Join(label.FadeTo(1, 0.05f))
            .Append(label.MoveTo(new Vector3(target, 0), MoveDuration).Eased(Ease.OutQuad))
            .Append(label.ScaleTo(0, ScaleExitDuration).Eased(Ease.InBack))
            .Join(label.FadeTo(0, ScaleExitDuration).Eased(Ease.InBack))
            .OnComplete(() => label.Visible = false);
    }
}

/*
 * Builds a small scene of three stacks and writes the motions of one booster into a sequence that
 * the caller owns. The constructor picks stacks and places by the booster's type, and Play picks
 * the matching script, which inserts its tweens at times counted from the given start. The scripts
 * use the scene up: tiles and stacks end moved or shrunk to nothing and are not put back, so an
 * instance is good for one Play.
 */
using System.Numerics;
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Tweens;

namespace TessaSort.Level;

/// <summary>Three stacks with which a booster shows what it does. Those of the shuffle wait to be placed, all others stand on cells.</summary>
sealed class BoosterDemonstration : Node
{
    const float TrayDistance = 2.4f;

    static readonly string[] Colors = ["2233", "55111", "0044"];
    static readonly string[] Fresh = ["55", "222", "11"];

    // One colour lies on top of all.
    static readonly string[] Soiled = ["2230", "4410", "3350"];

    /// <summary>
    /// Shares its index with _stacks; index 1 is the middle one.
    /// </summary>
    readonly Vector3[] _places;
    readonly Node[] _stacks;
    /// <summary>
    /// At scale zero it can't be seen until Smash or Clean gives it a mesh and grows it. Swap and
    /// Shuffle leave it so.
    /// </summary>
    readonly Model _tool = new() { Scale = default };
    readonly BoosterType _type;

    public BoosterDemonstration(BoosterType type)
    {
        _type = type;
        _stacks = [.. (type == BoosterType.Vacuum ? Soiled : Colors).Select(Pieces.Stack)];
        bool isTray = type == BoosterType.Refresh;
        // The range gives -1, 0 and 1. In the tray that is x = -2.4, 0 and 2.4, otherwise three
        // neighbouring cells of one column.
        _places =
        [
            .. Enumerable.Range(-1, 3).Select(i => isTray ? new Vector3(TrayDistance * i, 0, 0) : HexFlatTop.GetPositionForIndex((0, i))),
        ];
        for (int i = 0; i < _stacks.Length; i++)
        {
            if (!isTray)
                Add(Pieces.EmptyCell(_places[i]));
            Add(_stacks[i]).Position = _places[i];
        }
        Add(_tool);
    }

    /// <summary>Goes on in a story from a second on.</summary>
    public void Play(Sequence story, float start)
    {
        // Every type not named here falls to Clean, which takes the top tile of each stack and so
        // suits the Soiled stacks.
        Action<Sequence, float> show = _type switch
        {
            BoosterType.Hammer => Smash,
            BoosterType.Replace => Swap,
            BoosterType.Refresh => Shuffle,
            _ => Clean,
        };
        show(story, start);
    }

    void Smash(Sequence story, float start)
    {
        // Seconds from the start to the hit. The hammer drifts and draws back until 0.6, then
        // strikes within 0.15, so that sound and flying tiles at 0.75 meet its landing.
        const float blow = 0.75f;
        // The top of the middle stack: five tiles high, since Colors[1] has five signs.
        var place = _places[1] + new Vector3(0, Colors[1].Length * Pieces.TileHeight, 0);
        _tool.Mesh = Tools.Hammer();
        _tool.Position = place + new Vector3(2.6f, 3.4f, -1);
        _tool.Angles = new(-14, -78, -16);
        story.Insert(start, _tool.ScaleTo(2, 0.3f).Eased(Ease.OutBack));
        story.Insert(start, _tool.MoveTo(place + new Vector3(1.8f, 2.6f, -0.9f), blow - 0.15f).Eased(Ease.InOutSine));
        story.Insert(start + 0.25f, _tool.RotateTo(new(-14, -78, -58), blow - 0.4f).Eased(Ease.InOutSine));
        story.Insert(start + blow - 0.15f, _tool.MoveTo(place + new Vector3(0.75f, 0.75f, 0.2f), 0.15f).Eased(Ease.InCubic));
        story.Insert(start + blow - 0.15f, _tool.RotateTo(new(-14, -78, 24), 0.15f).Eased(Ease.InCubic));
        story.Call(start + blow, Feedbacks.Instance.HammerHit.Play);
        story.Insert(start + blow + 0.3f, _tool.ScaleTo(0, 0.25f).Eased(Ease.InBack));
        var tiles = _stacks[1].Children;
        for (int i = 0; i < tiles.Count; i++)
        {
            // Tiles are 2.4 radians apart, about 137 degrees, so that neighbours in the stack fly
            // to different sides, each 3.4 away. Their shrinking starts 0.2 later and lasts 0.4,
            // and so ends with the jump.
            var (sin, cos) = MathF.SinCos(2.4f * i + 0.6f);
            story.Insert(start + blow, tiles[i].JumpTo(new(3.4f * sin, 0.6f, 3.4f * cos), 2.4f, 1, 0.6f).Eased(Ease.OutQuad));
            story.Insert(start + blow, tiles[i].RotateTo(new(200 * cos, 0, -200 * sin), 0.6f));
            story.Insert(start + blow + 0.2f, tiles[i].ScaleTo(0, 0.4f).Eased(Ease.InQuad));
        }
    }

    void Swap(Sequence story, float start)
    {
        // The outer stacks trade places while the middle one stays. Different heights, 2.6 and
        // 1.2, keep them apart where their ways cross.
        Jump(story, start, _stacks[0], _places[2], 2.6f);
        Jump(story, start + 0.1f, _stacks[2], _places[0], 1.2f);
    }

    void Shuffle(Sequence story, float start)
    {
        for (int i = 0; i < _stacks.Length; i++)
        {
            float time = start + 0.12f * i;
            story.Insert(time, _stacks[i].MoveTo(_places[i] + new Vector3(0, 2.4f, 0), 0.4f).Eased(Ease.OutCubic));
            story.Insert(time, _stacks[i].RotateTo(new(0, 180, 0), 0.4f));
            story.Insert(time + 0.15f, _stacks[i].ScaleTo(0, 0.25f).Eased(Ease.InBack));
            // Added when the script is written, not when its turn comes, and therefore at scale
            // zero. It waits where the old stack vanishes, and its -180 degrees look the same way
            // as the old one's 180, so that both turns seem to be one.
            var fresh = Add(Pieces.Stack(Fresh[i]));
            (fresh.Position, fresh.Scale, fresh.Angles) = (_places[i] + new Vector3(0, 2.4f, 0), default, new(0, -180, 0));
            story.Insert(time + 0.4f, fresh.ScaleTo(1, 0.25f).Eased(Ease.OutBack));
            story.Insert(time + 0.4f, fresh.RotateTo(default, 0.4f));
            story.Insert(time + 0.5f, fresh.MoveTo(_places[i], 0.4f).Eased(Ease.OutBounce));
            // OutBounce first touches its end after about 0.36 of its time: 0.5 + 0.36 * 0.4 is
            // about 0.65, when the sound is due.
            story.Call(time + 0.65f, Feedbacks.Instance.DropTessagon.Play);
        }
    }

    void Clean(Sequence story, float start)
    {
        _tool.Mesh = Tools.Vacuum(Paints.Red);
        _tool.Position = new(0.9f, 2.4f, 1.4f);
        var mouth = _tool.Position + new Vector3(-1.6f, 2, 0);
        story.Insert(start, _tool.ScaleTo(1.2f, 0.3f).Eased(Ease.OutBack));
        for (int i = 0; i < _stacks.Length; i++)
        {
            var tile = _stacks[^(i + 1)].Children[^1];
            float time = start + 0.35f + 0.18f * i;
            // A tile's position counts from its own stack, so the stack's place is taken off the
            // mouth's. Both are indexed from the end: the first tile to go is that of stack 2.
            story.Insert(time, tile.JumpTo(mouth - _places[^(i + 1)], 1.2f, 1, 0.45f).Eased(Ease.InQuad));
            story.Call(time, Feedbacks.Instance.SpawnTessagon.Play);
            story.Insert(time, tile.RotateTo(new(0, 0, -70), 0.45f));
            story.Insert(time + 0.15f, tile.ScaleTo(0, 0.3f).Eased(Ease.InQuad));
            story.Insert(time + 0.4f, _tool.PunchScale(new(0.12f), 0.18f, 2));
        }
        // The last tile leaves at 0.35 + 2 * 0.18 = 0.71 and arrives at 1.16, and its punch is
        // over at 1.29. An earlier exit would have two tweens working on the tool's scale.
        story.Insert(start + 1.3f, _tool.ScaleTo(0, 0.25f).Eased(Ease.InBack));
    }

    static void Jump(Sequence story, float start, Node stack, Vector3 place, float height)
    {
        story.Call(start, Feedbacks.Instance.PickTessagon.Play);
        story.Insert(start, stack.JumpTo(place, height, 1, 0.6f).Eased(Ease.InOutSine));
        story.Call(start + 0.6f, Feedbacks.Instance.DropTessagon.Play);
        story.Insert(start + 0.6f, stack.PunchScale(new(0.1f, -0.2f, 0.1f), 0.3f, 3));
    }
}

/*
 * Checks what a world becomes before it is drawn: the steps, instances, flat corners and passes of
 * a DrawList, and what a Viewer takes for news. The constructor puts a camera into a new player's
 * world; a test adds nodes, calls Collect and reads the list, or adds a picture to the list
 * directly. Tests with a Viewer let frames pass and ask SeesNews instead, which compares with what
 * it saw the last time. Later tests compare portraits, which need neither the world nor the list.
 */
using System.Numerics;
using SkiaSharp;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Play;
using TessaSort.Engine.Shapes;

namespace TessaSort.Engine.Tests.Drawing;

public sealed class DrawListTests : IDisposable
{
    /// <summary>
    /// The tests recognise steps by comparing their meshes with these two, so the nodes have to
    /// share them.
    /// </summary>
    static readonly Mesh Tile = Shape.HexTile(0.86f, 0.205f, 0.17f, 0.06f);
    static readonly Mesh Ball = Shape.Ball(0.4f);

    readonly Player _player = new(_ => null);
    /// <summary>
    /// Collect starts the list afresh, so a test can call it again after a change. Add appends to
    /// what is there.
    /// </summary>
    readonly DrawList _list = new();

    public DrawListTests() => Add(new Camera { Position = new(0, 26.33f, -16.24f), Angles = new(65, 0, 0) });

    public void Dispose() => _player.Dispose();

    [Fact]
    public void Solid_things_come_first_and_nearest_first_then_shadows_then_what_shines_through_from_the_back()
    {
        var stack = Add(new Node());
        stack.Add(new Shadow());
        Add(Ghost(z: 1));
        Add(Ghost(z: 3));
        Add(Solid(Tile, z: 2));
        Add(Solid(Ball, z: 5));
        Add(Solid(Tile, z: -2));
        Add(new Sprite { Picture = Plain.White, Position = new(0, 0, 2) });
        _list.Collect(_player.World);

        // The tiles at -2 and 2 share one step, nearest first, and it precedes the ball at 5. The
        // ghosts at 3 and 1 stay apart, because the sprite at 2 has to be drawn between them.
        Assert.Equal(
            ["solid Tile -2 2", "solid Ball 5", "Spot", "ghost Ball 3", "Plain", "ghost Ball 1"],
            _list.Steps.ToArray().Select(Describe)
        );
    }

    [Fact]
    public void An_afterimage_shows_what_is_gone()
    {
        var scene = Add(new Node { Children = [Solid(Tile), Ghost(z: 3), new Canvas { Children = [new Label { Text = "Level 7" }] }] });
        _list.Collect(_player.World);
        // Copies, because the next Collect overwrites what the list holds.
        var (instances, flats) = (_list.Instances.ToArray(), _list.Flats.ToArray());
        var image = Add(new Afterimage { Order = 1 });
        image.Take();
        scene.Destroy();
        Add(Solid(Ball));
        _list.Collect(_player.World);
        // The ball that came later takes the first instance; the rest must be what the destroyed
        // scene had left.
        Assert.Equal(instances, _list.Instances[1..]);
        Assert.Equal(flats, _list.Flats);

        image.Alpha = 0.5f;
        _list.Collect(_player.World);
        // The ball goes to the window, the world and the canvas of the image are drawn apart, and
        // a last pass lays the result over the ball at half strength.
        Assert.Equal([false, true, true, false], _list.Passes.ToArray().Select(pass => pass.IsApart));
    }

    [Fact]
    public void What_lies_in_the_dark_below_a_popup_is_not_drawn()
    {
        Add(Solid(Tile));
        var popup = Add(new Popup { Darkness = 0.9f });
        Assert.Equal(1, SolidThings());
        popup.Darkness = 1;
        // As long as it fades in, there is still something to be seen.
        Assert.Equal(1, SolidThings());
        _player.Wait(0.5f);
        Assert.Equal(0, SolidThings());
        popup.Close();
        // The popup is already fading out, so the tile below has to be back before it is gone.
        _player.Wait(0.1f);
        Assert.Equal(1, SolidThings());

        int SolidThings()
        {
            _list.Collect(_player.World);
            return _list.Instances.Length;
        }
    }

    [Fact]
    public void The_top_of_a_tile_is_drawn_only_while_it_can_be_seen()
    {
        var stack = Enumerable.Range(0, 3).Select(i => Add(Solid(Tile, y: i * 0.215f))).ToArray();
        // The tiles are 0.205 high and 0.215 apart, so each of the lower two has its top hidden by
        // the next one.
        Assert.Equal(1, WholeTiles());
        stack[2].Position += new Vector3(0, 0.1f, 0);
        // The gap above the middle tile is now 0.11, wide enough to look into.
        Assert.Equal(2, WholeTiles());
        stack[2].Color = Color.White.Fade(0.5f);
        stack[1].Position += new Vector3(0.1f, 0, 0);
        // What shines through hides nothing, and the middle tile, moved aside, no longer covers
        // the lowest one.
        Assert.Equal(3, WholeTiles());

        int WholeTiles()
        {
            _list.Collect(_player.World);
            // Both meshes have the top; Lying is the one for a tile whose underside cannot be
            // seen. A covered tile is drawn with another mesh and does not count.
            return _list.Steps.ToArray().Where(step => step.Mesh == Tile || step.Mesh == Tile.Lying).Sum(step => step.Count);
        }
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(20, false)]
    [InlineData(100, true)]
    [InlineData(180, true)]
    public void A_tile_that_turns_over_shows_its_underside(float angle, bool isWhole)
    {
        Add(Solid(Tile)).Angles = new(angle, 0, 0);
        _list.Collect(_player.World);
        Assert.Equal(isWhole ? Tile : Tile.Lying, _list.Steps[0].Mesh);
    }

    [Fact]
    public void A_surface_keeps_its_corners_however_wide_it_is()
    {
        _list.Add(new Panel(), new(0, 0, 500, 40), Matrix4x4.Identity, Color.White, sharpness: 2);
        var points = _list.Flats.ToArray();
        // The bleed of 4 goes beyond both ends, and the slices of 10 keep their width: only the
        // part from 10 to 490 is stretched.
        Assert.Equal([-4, 10, 490, 504], points.Select(point => point.Point.X).Distinct().Order());
        // The texture is 40 + 2 * 4 = 48 wide, and its inner edges are at 4 + 10 and 4 + 30.
        Assert.Equal([0, 14 / 48f, 34 / 48f, 1], points.Select(point => point.Texture.X).Distinct().Order());
        Assert.Equal([-4, 44], points.Select(point => point.Point.Y).Distinct().Order());
    }

    [Fact]
    public void What_grows_and_overshoots_keeps_its_texture()
    {
        var sharpnesses = new HashSet<float>();
        for (float scale = 0.1f; scale < 1.15f; scale += 0.05f)
        {
            _list.Add(new Panel(), new(0, 0, 80, 40), Matrix4x4.CreateScale(scale), Color.White, sharpness: 0.43f);
            sharpnesses.Add(_list.Steps[^1].Sharpness);
        }
        // A sharpness that followed the scale would need another texture for nearly every frame of
        // the movement.
        Assert.Equal([0.43f], sharpnesses);
    }

    [Theory]
    [InlineData(0, 40, 0)]
    [InlineData(40, -1, 0)]
    [InlineData(40, 40, 1)]
    [InlineData(90_000, 40, 1)]
    public void A_picture_of_any_size_fits_into_a_texture(float width, float height, int steps)
    {
        var text = new Lettering(new string('m', 2000), new(50, Color.White));
        _list.Add(text, new(0, 0, width, height), Matrix4x4.Identity, Color.White, sharpness: 1);
        // Without width or height there is nothing to draw, and the loop below has nothing to
        // check.
        Assert.Equal(steps, _list.Steps.Length);
        // At 90,000 wide the sharpness asked for would be too much for a texture, so the step has
        // to carry a lower one.
        foreach (var step in _list.Steps)
            Assert.InRange(text.PixelsAt(step.Sharpness).Width, 1, 8193);
    }

    [Fact]
    public void A_quiet_frame_and_flying_particles_allocate_nothing()
    {
        for (int i = 0; i < 50; i++)
            Add(Solid(Tile, z: i % 7, y: i)).Add(new Shadow());
        var canvas = Add(new Canvas());
        canvas.Add(new Widget { Size = new(100), Picture = new Portrait(Tile, Color.White) });
        var confetti = canvas.Add(new Particles(new Spray { Life = 10 }));
        confetti.Burst(100);
        var viewer = new Viewer(_player.World);
        // The first frames may still allocate, as buffers grow to the size that they need. Only
        // what comes after them is measured.
        for (int i = 0; i < 3; i++)
            Frame();

        Assert.Equal(0, Garbage.Of(Frame));
        // The shadows are spots as well, but there are only 50 of them: a count of 100 has to be
        // the confetti, all in one step.
        Assert.Contains(viewer.Seen.Steps.ToArray(), step => step.Picture is Spot && step.Count == 100);
        _player.Wait(10);
        Assert.Equal(0, confetti.Count);

        void Frame()
        {
            _player.Frame();
            viewer.SeesNews();
        }
    }

    [Fact]
    public void Only_a_picture_that_would_look_different_is_news()
    {
        var jelly = new Morph<float>(Tile, static (point, squash) => point * (1 - squash));
        var model = Add(Solid(jelly.Mesh));
        var label = Add(new Canvas()).Add(new Label { Text = "0:59" });
        var viewer = new Viewer(_player.World);
        // The order matters: the label is hidden before the window is resized, so that the last
        // change meets a world of solid things only.
        Action[] changes =
        [
            () => label.Text = "0:58",
            () => jelly.Numbers = 0.1f,
            () => model.Glow = 0.01f,
            () => label.Visible = false,
            // Nothing but solid things, in a window of the same shape.
            () => _player.World.Screen.Resize(_player.World.Screen.Pixels * 2),
        ];
        foreach (var change in changes)
        {
            _player.Frame();
            // This takes in the change of the round before, so that the next look finds nothing
            // new and the news after it can come only from this change.
            viewer.SeesNews();
            _player.Frame();
            Assert.False(viewer.SeesNews());
            change();
            Assert.True(viewer.SeesNews());
        }
    }

    [Fact]
    public void News_reach_as_far_as_what_was_there_before_and_what_is_there_now()
    {
        var jelly = new Morph<float>(Tile, static (point, size) => point * size, 3);
        var model = Add(Solid(jelly.Mesh));
        var label = Add(new Canvas()).Add(new Label { Text = "0:59" });
        var viewer = new Viewer(_player.World);
        Look();
        Look();
        // An area without width stands for no news.
        Assert.True(viewer.News.Width <= 0);

        jelly.Numbers = 1;
        Look();
        var large = viewer.News;
        model.Position = new(0.1f, 0, 0);
        Look();
        // The move by 0.1 must bring news at least as wide as the shrinking did, and wider by no
        // more than the move.
        Assert.InRange(viewer.News.Width, large.Width, large.Width + 0.1f);
        // The window reaches from -1 to 1, so anything below 2 is only a part of it.
        Assert.InRange(large.Width, 0.1f, 1.9f);

        label.Text = "0";
        Look();
        var wide = viewer.News;
        label.Text = "1";
        Look();
        // Going from "0:59" to "0" had to clear the longer text, too; from "0" to "1" only the
        // place of one digit changes.
        Assert.InRange(viewer.News.Width, 0.001f, wide.Width - 0.001f);
        label.Visible = false;
        Look();
        // Once the label is no longer drawn at all, the whole window counts as news.
        Assert.Equal(new(-1, -1, 1, 1), viewer.News);

        void Look()
        {
            _player.Frame();
            viewer.SeesNews();
        }
    }

    [Fact]
    public void What_a_higher_camera_shows_lies_in_front_of_all_that_a_lower_one_shows()
    {
        Add(new Camera { Position = new(0, 26.33f, -16.24f), Angles = new(65, 0, 0) }).Layers = 1 << 3;
        // The cameras share no layer: the one from the constructor shows everything but layer 3,
        // the new one nothing else.
        _player.Find<Camera>().Layers = ~(1u << 3);
        Add(new Canvas { Children = [new Widget { Size = new(10), Picture = Plain.White }] });
        // The tile is 30 higher than the ball and so nearer to both cameras. By distance alone it
        // would win.
        Add(Solid(Tile, y: 15));
        Add(Solid(Ball, y: -15)).Layer = 3;
        _list.Collect(_player.World);

        var depths = new Dictionary<Mesh, float>();
        foreach (var pass in _list.Passes)
        foreach (var step in _list.Steps.Slice(pass.First, pass.Count))
            if (step.Mesh is { } mesh)
                depths.Add(mesh, Vector3.Transform(new(0, _list.Instances[step.First].Y.W, 0), pass.ToWindow).Z);
        // The depths are split: the lower camera has 0 to 1, the higher one -1 to 0, which is in
        // front. The dictionary also makes sure that no mesh is drawn twice, since Add throws on a
        // second one.
        Assert.InRange(depths[Tile.Lying!], 0, 1);
        Assert.InRange(depths[Ball], -1, 0);
    }

    [Theory]
    [InlineData(1, "window, window, window", 255)]
    [InlineData(0.5f, "window, apart, apart, window", 128)]
    [InlineData(0, "window", 0)]
    public void A_group_fades_as_one_picture(float alpha, string passes, uint seen)
    {
        Add(Solid(Tile));
        Add(new FadeGroup { Alpha = alpha, Children = [Panel(order: 1), Panel(order: 2)] });
        _list.Collect(_player.World);
        Assert.Equal(passes, string.Join(", ", _list.Passes.ToArray().Select(pass => pass.IsApart ? "apart" : "window")));
        // The highest byte of a colour is its alpha, and the last corner belongs to what is drawn
        // last. At one half this is the whole group, at 255 / 2, rounded to 128. At 0 the group
        // leaves no corners.
        Assert.Equal(seen, _list.Flats is [.., var last] ? last.Color >> 24 : 0);

        static Canvas Panel(int order) => new() { Order = order, Children = [new Widget { Size = new(10), Picture = Plain.White }] };
    }

    [Fact]
    public void What_flies_fast_draws_an_even_trail()
    {
        var sparks = Add(
            new Particles(
                new Spray
                {
                    Rate = 240,
                    Growth = _ => 1,
                    Speed = 0,
                    Gravity = default,
                }
            )
        );
        _player.Frame();
        int before = sparks.Count;
        sparks.Position = new(8, 0, 0);
        _player.Frame();
        _list.Collect(_player.World);

        // Each particle has four corners, whose average is its middle. Those from before the jump
        // are skipped.
        var places = _list.Flats.ToArray().Chunk(4).Skip(before).Select(corners => corners.Average(corner => corner.Point.X));
        // At 240 a second, a frame of a sixtieth brings four, spread evenly over the way from 0 to
        // 8 instead of heaped at its end.
        Assert.Equal([2, 4, 6, 8], places.Select(place => MathF.Round(place, 2)));
    }

    [Fact]
    public void Portraits_of_things_that_look_alike_are_one_picture()
    {
        Assert.Equal(new Portrait(Tile, Color.White), new Portrait(new Node { Children = [Solid(Tile)] }));
        Assert.NotEqual(new Portrait(Tile, Color.White), new Portrait(Tile, Color.Black));
        // A record would print its members, too; here the name has to be all.
        Assert.Equal(nameof(Portrait), $"{new Portrait(Tile, Color.White)}");
    }

    [Fact]
    public void A_portrait_shows_what_is_in_a_glass_and_nothing_that_is_hidden()
    {
        var hidden = new Node { Visible = false, Children = [Solid(Tile, y: 9)] };
        var jar = new Node { Children = [Ghost(z: 0), hidden, Solid(Tile)] };
        // The ghost comes first in the jar and last in the other node, but solid things go before
        // it either way, so the portraits are equal.
        Assert.Equal(new Portrait(new Node { Children = [Solid(Tile), Ghost(z: 0)] }), new Portrait(jar));
    }

    string Describe(Step step)
    {
        if (step.Mesh is null)
            return step.Picture!.GetType().Name;
        // The fourth number of each row of an instance is its position, here along z.
        var places = _list.Instances.Slice(step.First, step.Count).ToArray().Select(instance => instance.Z.W);
        return $"{(step.IsSolid ? "solid" : "ghost")} {(step.Mesh == Ball ? "Ball" : "Tile")} {string.Join(' ', places)}";
    }

    T Add<T>(T node)
        where T : Node => _player.World.Root.Add(node);

    static Model Solid(Mesh mesh, float z = 0, float y = 0) => new() { Mesh = mesh, Position = new(0, y, z) };

    static Model Ghost(float z) =>
        new()
        {
            Mesh = Ball,
            Position = new(0, 0, z),
            Color = Color.White.Fade(0.5f),
        };

    /// <summary>
    /// A picture with round numbers, whose edges and bleed can be found again in the corners. It
    /// draws nothing, since only its measures are looked at.
    /// </summary>
    sealed record Panel : Picture
    {
        public override Vector2 Size => new(40);

        public override Edges Slices => new(10, 0, 10, 0);

        public override float Bleed => 4;

        public override void Draw(SKCanvas canvas) { }
    }
}

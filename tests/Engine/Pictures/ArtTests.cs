/*
 * Bakes a picture under an unknown name in two variants, and checks that the player gathers one
 * error, not two, and that the pixels are transparent.
 */
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Play;

namespace TessaSort.Engine.Tests.Pictures;

public sealed class ArtTests
{
    [Fact]
    public void Missing_art_is_reported_once_and_shows_nothing()
    {
        using var player = new Player(_ => null);
        using var first = new Art("no-such-art").Bake(1);
        using var second = new Art("no-such-art") { IsGrey = true }.Bake(1);

        Assert.Single(player.Errors);
        Assert.All(second.Pixels, pixel => Assert.Equal(0, pixel.Alpha));
    }
}

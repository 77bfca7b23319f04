using TessaSort.Engine.Pictures;

namespace TessaSort.Engine.Interface;

/// <summary>A small round mark on the edge of a thing that says how it stands with it: got, to be had for a video, locked.</summary>
public sealed class Seal : Card
{
    public static Seal Got => new(Palette.Current.Green, new Art("check"), 68);

    public static Seal Video => new(Palette.Current.Yellow, new Art("video"), 84);

    /// <summary>Its video is on the way.</summary>
    public static Seal Waiting => new(Palette.Current.Yellow, new Art("clock"), 84);

    public static Seal Locked => new(Palette.Current.Dark, new Art("lock"), 62);

    Seal(Tone tone, Picture symbol, float size)
    {
        Anchor = Anchor.Bottom;
        Pivot = new(0.5f);
        Size = new(size);
        Rounding = size / 2;
        Lip = 0;
        IsTouchable = false;
        Add(
            new Widget
            {
                Anchor = Anchor.Fill,
                Insets = new(6),
                Picture = new Surface(size - 12, size / 2, tone.Top, tone.Bottom, tone.Lip) { Lip = 0, Shadow = 0 },
            }
        );
        Add(new Widget { Size = new(0.58f * size), Picture = symbol });
    }
}

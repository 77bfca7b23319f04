using TessaSort.Engine.Sound;

namespace TessaSort.App;

/// <summary>The clips that features play by their names; see <see cref="SoundReference"/>. A new one is a line here.</summary>
public static class Sounds
{
    public static readonly SoundClip GrassClear1 = Effects.Cards("G5 C6~ A5~");
    public static readonly SoundClip GrassClear2 = Effects.Cards("A5 G5~ C6~");
    public static readonly SoundClip GrassClear3 = Effects.Cards("E5 A5~ G5~");

    public static readonly SoundClip WoodBreak1 = Effects.Crack("D4 A3 G3~");
    public static readonly SoundClip WoodBreak2 = Effects.Crack("E4 C4");
    public static readonly SoundClip WoodBreak3 = Effects.Crack("G4 D4");
    public static readonly SoundClip IceBreak1 = Effects.Cups("C6 A5 E5 G5~ D5~");
    public static readonly SoundClip IceBreak2 = Effects.Cups("A5 E5~");
    public static readonly SoundClip IceBreak3 = Effects.Cups("G5 D5~");
    public static readonly SoundClip Affirmation = Effects.Chime("G5 C6 E6");

    /// <summary>The clip of a name, here or in <see cref="Music"/>.</summary>
    public static SoundClip? Find(string name) =>
        (typeof(Sounds).GetField(name) ?? typeof(Music).GetField(name))?.GetValue(null) as SoundClip;
}

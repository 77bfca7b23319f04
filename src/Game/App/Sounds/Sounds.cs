using TessaSort.Engine.Sound;

namespace TessaSort.App;

/// <summary>The clips that features play by their names; see <see cref="SoundReference"/>. A new one is a line here.</summary>
public static class Sounds
{
    public static readonly SoundClip GrassClear1 = Effects.Cards("G5 C6~ A5~");
    public static readonly SoundClip GrassClear2 = Effects.Cards("A5 G5~ C6~");
    public static readonly SoundClip GrassClear3 = Effects.Cards("E5 A5~ G5~");

    public static readonly SoundClip Affirmation = Effects.Chime("G5 C6 E6");

    /// <summary>The clip of a name, here or in <see cref="Music"/>.</summary>
    public static SoundClip? Find(string name) =>
        (typeof(Sounds).GetField(name) ?? typeof(Music).GetField(name))?.GetValue(null) as SoundClip;
}

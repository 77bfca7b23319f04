namespace TessaSort.App;

/// <summary>Names a clip of <see cref="Sounds"/> or <see cref="Music"/>: <c>new(nameof(Sounds.TileDrop))</c>.</summary>
public readonly record struct SoundReference(string AudioClip)
{
    /// <summary>The name alone, should it be written like that of a file.</summary>
    public string Clip => AudioClip.Split('.')[0];

    public static implicit operator string(SoundReference reference) => reference.Clip;
}

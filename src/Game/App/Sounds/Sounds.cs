/*
 * Keeps each clip in a public static field, whose name is also its key: Find looks the name up by
 * reflection, first here and then in Music, so a name used in both yields the one here. An unknown
 * name, or a field that is no SoundClip, gives null. Renaming a field therefore breaks whoever
 * wrote its name as plain text, while nameof follows along.
 */
using TessaSort.Engine.Sound;

namespace TessaSort.App;

/// <summary>The clips that features play by their names; see <see cref="SoundReference"/>. A new one is a line here.</summary>
public static class Sounds
{
    /// <summary>
    /// The first two have the same three notes in another order; the third takes E5 in place of C6.
    /// </summary>
    public static readonly SoundClip GrassClear1 = Effects.Cards("G5 C6~ A5~");
    public static readonly SoundClip GrassClear2 = Effects.Cards("A5 G5~ C6~");
    public static readonly SoundClip GrassClear3 = Effects.Cards("E5 A5~ G5~");

    public static readonly SoundClip ObjectSpawn = Effects.Pop("G4 D5");
    public static readonly SoundClip ObjectCompleted = Effects.Fanfare("C5 G5 . E5+C6");
    /// <summary>
    /// Climbs over four notes to two chords, where ObjectCompleted has two notes and one chord.
    /// </summary>
    public static readonly SoundClip WorldCompleted = Effects.Fanfare("G4 C5 E5 G5 . E5+C6 . G5+E6");
    public static readonly SoundClip WorldUnlock = Effects.Rise("C5 E5 G5 C6 E6");

    /// <summary>
    /// Sea and the five places after it share a form: a line of four steps, then an instrument and
    /// a longer line, sparse in all but Fair.
    /// </summary>
    public static readonly SoundClip Sea = Effects.Place(
        "C5 G4~ C5 E4~",
        Instruments.Whistle,
        ". . . . . . . . . . . . . G5 . E5~ . . . . . . . . . ."
    );
    public static readonly SoundClip Wood = Effects.Place(
        "E5~ . C5~ .",
        Instruments.Whistle,
        ". . C6 E6 C6~ . . . . . . . . . A5 . A5~ G5 . . . . . . D6 E6~"
    );
    public static readonly SoundClip Wind = Effects.Place(
        "G5~ E5 D5~ G5~",
        Instruments.Glass,
        ". . . . . . . . G5~ . . . . . . . . . . . . . E5~ . . . ."
    );
    public static readonly SoundClip Town = Effects.Place(
        "C4~ . D4~ .",
        Instruments.Knock,
        ". . . . G4~ . E4~ . . . . . . . G4~ . . . . C5~ . . . . . ."
    );
    public static readonly SoundClip Fair = Effects.Place(
        "C4~ . . .",
        Instruments.Tin,
        "C5 E5 G5 E5 C5~ . D5 G5 A5 G5 D5~ . E5 G5 C6 G5 E5~ . D5 G5 A5 G5 D5 . . . . ."
    );
    public static readonly SoundClip Magic = Effects.Place(
        "A4~ . E5~ .",
        Instruments.Glass,
        "C6~ . . . . . E6~ . . . . G5~ . . . . . . A5~ . . . D6~ . . ."
    );

    /// <summary>The clip of a name, here or in <see cref="Music"/>.</summary>
    public static SoundClip? Find(string name) =>
        (typeof(Sounds).GetField(name) ?? typeof(Music).GetField(name))?.GetValue(null) as SoundClip;
}

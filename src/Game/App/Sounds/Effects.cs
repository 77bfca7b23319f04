using TessaSort.Engine.Sound;

namespace TessaSort.App;

/// <summary>
/// The families of sounds, each made of notes: what is alike sounds alike, and what belongs to one feature differs by its notes. All keep to
/// C D E G A.
/// </summary>
static class Effects
{
    static readonly IReadOnlyList<Tone> ShortGlass = Instruments.Damped(Instruments.Glass, 0.4f);
    static readonly IReadOnlyList<Tone> ShortKalimba = Instruments.Damped(Instruments.Kalimba, 0.5f);
    static readonly Room Small = new(0.14f, 0.35f);

    public static SoundClip Wood(string notes) =>
        new(new Phrase(Instruments.Marimba, notes) { Step = 0.07f }) { Volume = 0.6f, Room = Small };

    public static SoundClip Pop(string note, string answer) =>
        new(new Phrase(Instruments.Drop, note), new Phrase(Instruments.Knock, $"{answer}~") { Start = 0.01f }) { Volume = 0.6f };

    public static SoundClip Tick(string note) => new(new Phrase(Instruments.Knock, note)) { Volume = 0.35f };

    public static SoundClip Thud(string low, string high) =>
        new(new Phrase(Instruments.Knock, $"{low} {high}~") { Step = 0.03f }, new Phrase(Instruments.Marimba, low) { Volume = 0.35f })
        {
            Volume = 0.9f,
        };

    public static SoundClip Chime(string notes) =>
        new(
            new Phrase(ShortGlass, notes) { Step = 0.065f, Sway = 0.006f },
            new Phrase(Instruments.Knock, notes) { Step = 0.065f, Volume = 0.15f }
        )
        {
            Volume = 0.6f,
            Room = new(0.2f, 0.5f),
        };

    public static SoundClip Bell(string note) =>
        new(new Phrase(ShortGlass, note), new Phrase(Instruments.Drop, note) { Volume = 0.4f }) { Volume = 0.55f, Room = Small };

    public static SoundClip Pluck(string notes) =>
        new(new Phrase(ShortKalimba, notes) { Step = 0.08f }) { Volume = 0.7f, Room = new(0.2f, 0.5f) };

    public static SoundClip Fanfare(string notes) =>
        new(
            new Phrase(Instruments.Marimba, notes) { Step = 0.1f },
            new Phrase(Instruments.Kalimba, notes) { Step = 0.1f, Volume = 0.5f },
            new Phrase(Instruments.Glass, ". . . . . C6~ . G6~") { Step = 0.1f, Volume = 0.3f }
        )
        {
            Volume = 1.05f,
            Room = new(0.25f, 0.8f),
        };

    public static SoundClip Sad(string notes) =>
        new(new Phrase(Instruments.Marimba, notes) { Step = 0.13f }, new Phrase(ShortKalimba, notes) { Step = 0.13f, Volume = 0.4f })
        {
            Volume = 0.9f,
            Room = new(0.2f, 0.6f),
        };

    public static SoundClip Swish(string note) => new(new Phrase(Instruments.BreathUp, note)) { Volume = 0.4f };

    public static SoundClip Rise(string note) =>
        new(new Phrase(Instruments.BreathUp, note), new Phrase(ShortGlass, $". . {note}") { Step = 0.09f, Volume = 0.4f })
        {
            Volume = 0.55f,
        };

    public static SoundClip Slide(string note) =>
        new(new Phrase(Instruments.BreathDown, note), new Phrase(Instruments.Marimba, $". . {note}~") { Step = 0.08f, Volume = 0.5f })
        {
            Volume = 0.5f,
        };

    public static SoundClip Burst(string note) =>
        new(
            new Phrase(Instruments.Knock, "G4"),
            new Phrase(Instruments.BreathDown, note) { Volume = 0.6f },
            new Phrase(ShortGlass, $"{note}~ . {note} . . {note}~")
            {
                Step = 0.05f,
                Volume = 0.4f,
                Sway = 0.02f,
            }
        )
        {
            Volume = 0.7f,
            Room = new(0.2f, 0.5f),
        };

    public static SoundClip Crack(string note) =>
        new(
            new Phrase(Instruments.Knock, $"{note} . {note}~ . {note}~") { Step = 0.025f, Sway = 0.01f },
            new Phrase(Instruments.Shaker, "A6 A6~") { Step = 0.05f }
        )
        {
            Volume = 0.8f,
        };

    public static SoundClip Rattle(string note) =>
        new(new Phrase(Instruments.Knock, $"{note} {note}~ {note} {note}~") { Step = 0.055f, Sway = 0.012f }) { Volume = 0.55f };

    public static SoundClip Spring(string note) =>
        new(new Phrase(Instruments.Drop, $"{note} {note}~") { Step = 0.09f }, new Phrase(ShortKalimba, $"{note}~") { Volume = 0.5f })
        {
            Volume = 0.65f,
        };

    public static SoundClip Boom(string note) =>
        new(
            new Phrase(Instruments.Knock, note),
            new Phrase(Instruments.Bass, note) { Step = 0.15f, Volume = 0.8f },
            new Phrase(Instruments.BreathDown, "C5") { Volume = 0.7f }
        )
        {
            Volume = 1,
            Room = new(0.25f, 0.7f),
        };

    public static SoundClip Chirp(string notes) =>
        new(new Phrase(Instruments.Drop, notes) { Step = 0.085f }) { Volume = 0.5f, Room = Small };

    public static SoundClip Engine(string note) =>
        new(new Phrase(Instruments.Marimba, $"{note} {note}~ {note} {note}~ {note}") { Step = 0.06f }) { Volume = 0.45f };

    public static SoundClip Buzz(string note) => new(new Phrase(Instruments.Marimba, $"{note} {note}~") { Step = 0.08f }) { Volume = 0.5f };

    public static SoundClip Zap(string note) =>
        new(
            new Phrase(Instruments.Drop, $"{note} {note}~ {note}") { Step = 0.03f },
            new Phrase(Instruments.Shaker, "A7 . A7") { Step = 0.04f }
        )
        {
            Volume = 0.55f,
        };
}

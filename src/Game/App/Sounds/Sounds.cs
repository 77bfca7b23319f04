using TessaSort.Engine.Sound;

namespace TessaSort.App;

/// <summary>
/// The sounds every part of the game shares. All keep to the notes C D E G A, which go with one another and with the music, whatever
/// sounds together.
/// </summary>
public static class Sounds
{
    static readonly IReadOnlyList<Tone> ShortGlass = Instruments.Damped(Instruments.Glass, 0.45f);

    public static readonly SoundClip ButtonDown = new(new Phrase(Instruments.Knock, "G4")) { Volume = 0.5f };

    public static readonly SoundClip ButtonUp = new(new Phrase(Instruments.Knock, "D5")) { Volume = 0.4f };

    public static readonly SoundClip Click = new(new Phrase(Instruments.Drop, "E5"), new Phrase(Instruments.Knock, "A5~"))
    {
        Volume = 0.6f,
    };

    public static readonly SoundClip TilePick = new(
        new Phrase(Instruments.Drop, "G4"),
        new Phrase(Instruments.Marimba, ". D5") { Step = 0.03f, Volume = 0.5f }
    )
    {
        Volume = 0.7f,
    };

    public static readonly SoundClip TileDrop = new(
        new Phrase(Instruments.Knock, "C4 G4~") { Step = 0.035f },
        new Phrase(Instruments.Marimba, "C4") { Volume = 0.35f }
    )
    {
        Volume = 0.9f,
    };

    /// <summary>One for each merge in a row, higher every time; the last is for all that follow.</summary>
    public static readonly IReadOnlyList<SoundClip> TileMerges =
    [
        Merge("C5", "G5"),
        Merge("D5", "A5"),
        Merge("E5", "C6"),
        Merge("G5", "D6"),
        Merge("A5", "E6"),
        Merge("C6", "G6"),
    ];

    public static readonly SoundClip Coins = new(
        new Phrase(ShortGlass, "E6 . A6~ G6 . C7~ . E6~") { Step = 0.045f, Sway = 0.012f },
        new Phrase(Instruments.Knock, "E6 . A6 G6 . C7") { Step = 0.045f, Volume = 0.25f }
    )
    {
        Volume = 0.6f,
        Room = new(0.15f, 0.4f),
    };

    public static readonly SoundClip Success = new(
        new Phrase(Instruments.Marimba, "G4 C5 E5 G5 . C6+E5+G5") { Step = 0.1f },
        new Phrase(Instruments.Kalimba, ". . . . . C4+G4+C5") { Step = 0.1f, Volume = 0.7f },
        new Phrase(Instruments.Glass, ". . . . . C6 . E6~ . G6~") { Step = 0.1f, Volume = 0.35f }
    )
    {
        Volume = 1.1f,
        Room = new(0.25f, 0.8f),
    };

    public static readonly SoundClip Failure = new(
        new Phrase(Instruments.Marimba, "E4 . D4 . A3") { Step = 0.13f },
        new Phrase(Instruments.Kalimba, ". . . . A3+E4~") { Step = 0.13f, Volume = 0.5f }
    )
    {
        Volume = 1,
        Room = new(0.2f, 0.6f),
    };

    public static readonly SoundClip PopupOpen = new(
        new Phrase(Instruments.BreathUp, "C6") { Volume = 0.5f },
        new Phrase(Instruments.Kalimba, ". G4 C5 E5~") { Step = 0.06f }
    )
    {
        Volume = 0.7f,
        Room = new(0.15f, 0.4f),
    };

    public static readonly SoundClip PopupClose = new(
        new Phrase(Instruments.BreathDown, "G5") { Volume = 0.5f },
        new Phrase(Instruments.Marimba, "C5 G4~") { Step = 0.06f, Volume = 0.7f }
    )
    {
        Volume = 0.55f,
    };

    static SoundClip Merge(string note, string answer) =>
        new(
            new Phrase(Instruments.Marimba, note),
            new Phrase(ShortGlass, $". {answer}~") { Step = 0.05f, Volume = 0.5f },
            new Phrase(Instruments.Knock, "C4") { Volume = 0.4f }
        )
        {
            Volume = 0.8f,
            Room = new(0.12f, 0.3f),
        };
}

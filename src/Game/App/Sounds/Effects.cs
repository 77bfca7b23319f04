using TessaSort.Engine.Sound;
using static TessaSort.App.Instruments;

namespace TessaSort.App;

/// <summary>
/// The families of sounds, each of one material or movement. Moments that are alike share a family, and those of one feature differ in family
/// or in their notes. All keep to C D E G A, which go with one another and with the music, whatever sounds together.
/// </summary>
static class Effects
{
    static readonly IReadOnlyList<SoundLayer> ShortGlass = Damped(Glass, 0.35f);
    static readonly IReadOnlyList<SoundLayer> ShortKalimba = Damped(Kalimba, 0.35f);
    static readonly IReadOnlyList<SoundLayer> ShortMarimba = Damped(Marimba, 0.5f);
    static readonly Echo Nook = new(0.14f, 0.25f);
    static readonly Echo Hall = new(0.25f, 0.8f);

    /// <summary>The softest of all, since it is heard a thousand times a day.</summary>
    public static SoundClip Touch(string note) => new(new Phrase(Drop, note)) { Volume = 0.36f };

    /// <summary>A cork or a bubble.</summary>
    public static SoundClip Pop(string notes) =>
        new(new Phrase(Drop, notes) { Step = 0.05f }, new Phrase(Knock, notes) { Step = 0.05f, Volume = 0.3f }) { Volume = 0.45f };

    /// <summary>Something thick that lets go or lands: honey, jelly, mud.</summary>
    public static SoundClip Goo(string notes) =>
        new(
            new Phrase(Drop, notes) { Step = 0.08f },
            new Phrase(Drum, notes) { Step = 0.08f, Volume = 0.45f },
            new Phrase(Spring, notes) { Step = 0.08f, Volume = 0.2f }
        )
        {
            Volume = 0.6f,
        };

    public static SoundClip Tick(string note) => new(new Phrase(Knock, note)) { Volume = 0.4f };

    /// <summary>One tile of many that go: each sounds while the one before still rings.</summary>
    public static SoundClip Clear(string note) =>
        new(new Phrase(ShortMarimba, note), new Phrase(ShortGlass, note) { Volume = 0.5f }, new Phrase(Drop, note) { Volume = 0.3f })
        {
            Volume = 0.36f,
            Echo = Nook,
        };

    /// <summary>Wood on wood, with a little of its tone.</summary>
    public static SoundClip Wood(string notes) =>
        new(new Phrase(ShortMarimba, notes) { Step = 0.07f }, new Phrase(Knock, notes) { Step = 0.07f, Volume = 0.5f }) { Volume = 0.55f };

    public static SoundClip Crack(string notes) =>
        new(new Phrase(Knock, notes) { Step = 0.035f, Sway = 0.012f }, new Phrase(Paper, "E6 . C6~") { Step = 0.04f, Volume = 0.5f })
        {
            Volume = 0.7f,
            Echo = Nook,
        };

    public static SoundClip Cups(string notes) =>
        new(new Phrase(China, notes) { Step = 0.045f, Sway = 0.015f }) { Volume = 0.5f, Echo = Nook };

    /// <summary>Something heavy lands softly.</summary>
    public static SoundClip Thud(string notes) =>
        new(new Phrase(Drum, notes) { Step = 0.09f }, new Phrase(Knock, "G4") { Volume = 0.2f }) { Volume = 0.9f };

    /// <summary>A thing finds its place.</summary>
    public static SoundClip Land(string note) =>
        new(new Phrase(Knock, $"{note} G4~") { Step = 0.03f }, new Phrase(ShortMarimba, note) { Volume = 0.5f }) { Volume = 0.55f };

    public static SoundClip Boom(string note) =>
        new(
            new Phrase(Drum, $"{note} {note}~") { Step = 0.06f },
            new Phrase(BreathDown, "C5") { Volume = 0.9f },
            new Phrase(Knock, ". E4~ . C4~ . A3~")
            {
                Step = 0.05f,
                Volume = 0.4f,
                Sway = 0.02f,
            }
        )
        {
            Volume = 1,
            Echo = new(0.25f, 0.45f),
        };

    public static SoundClip Bell(string note) =>
        new(new Phrase(ShortGlass, note), new Phrase(Drop, note) { Volume = 0.3f }) { Volume = 0.42f, Echo = Nook };

    public static SoundClip Chime(string notes) =>
        new(new Phrase(ShortGlass, notes) { Step = 0.06f, Sway = 0.005f }, new Phrase(ShortMarimba, notes) { Step = 0.06f, Volume = 0.4f })
        {
            Volume = 0.5f,
            Echo = Nook,
        };

    public static SoundClip Coins(string notes) =>
        new(new Phrase(Tin, notes) { Step = 0.05f, Sway = 0.008f }) { Volume = 0.42f, Echo = Nook };

    public static SoundClip Pluck(string notes) => new(new Phrase(ShortKalimba, notes) { Step = 0.07f }) { Volume = 0.55f, Echo = Nook };

    public static SoundClip Fanfare(string notes) =>
        new(
            new Phrase(Marimba, notes) { Step = 0.1f },
            new Phrase(Kalimba, notes) { Step = 0.1f, Volume = 0.5f },
            new Phrase(Glass, ". . . . . C6~ . G6~") { Step = 0.1f, Volume = 0.3f }
        )
        {
            Volume = 0.9f,
            Echo = Hall,
        };

    public static SoundClip Sad(string notes) =>
        new(new Phrase(Marimba, notes) { Step = 0.13f }, new Phrase(Kalimba, notes) { Step = 0.13f, Volume = 0.3f })
        {
            Volume = 0.75f,
            Echo = new(0.2f, 0.5f),
        };

    /// <summary>It cannot be done, and nobody is to blame.</summary>
    public static SoundClip No(string note) =>
        new(
            new Phrase(ShortMarimba, $"{note} {note}~") { Step = 0.09f },
            new Phrase(Drum, $"{note} {note}~") { Step = 0.09f, Volume = 0.5f }
        )
        {
            Volume = 0.55f,
        };

    public static SoundClip Swish(string notes) => new(new Phrase(BreathUp, notes) { Step = 0.08f }) { Volume = 0.4f };

    public static SoundClip Cards(string notes) => new(new Phrase(Paper, notes) { Step = 0.055f, Sway = 0.008f }) { Volume = 0.45f };

    /// <summary>Grows and arrives.</summary>
    public static SoundClip Rise(string notes) =>
        new(new Phrase(BreathUp, "E5") { Volume = 0.7f }, new Phrase(ShortGlass, notes) { Step = 0.055f, Volume = 0.6f })
        {
            Volume = 0.5f,
            Echo = Nook,
        };

    /// <summary>Falls and settles.</summary>
    public static SoundClip Fall(string notes) =>
        new(new Phrase(BreathDown, "G4") { Volume = 0.7f }, new Phrase(ShortMarimba, notes) { Step = 0.06f, Volume = 0.7f })
        {
            Volume = 0.5f,
        };

    public static SoundClip Boing(string notes) =>
        new(new Phrase(Spring, notes) { Step = 0.1f }, new Phrase(Knock, notes) { Step = 0.1f, Volume = 0.25f }) { Volume = 0.65f };

    public static SoundClip Chirp(string notes) => new(new Phrase(Whistle, notes) { Step = 0.075f }) { Volume = 0.4f, Echo = Nook };

    public static SoundClip Rattle(string notes) =>
        new(new Phrase(Damped(Tin, 0.3f), notes) { Step = 0.05f, Sway = 0.01f }, new Phrase(Knock, notes) { Step = 0.05f, Volume = 0.4f })
        {
            Volume = 0.5f,
        };

    /// <summary>Runs for as long as it is written, and comes to rest by itself should nobody stop it.</summary>
    public static SoundClip Purr(string notes) => new(new Phrase(Motor, notes) { Step = 0.25f }) { Volume = 0.45f };

    public static SoundClip Steam(string notes) =>
        new(new Phrase(BreathUp, notes) { Step = 0.07f }, new Phrase(Shaker, notes) { Step = 0.07f, Volume = 0.3f }) { Volume = 0.4f };

    public static SoundClip Zap(string notes) =>
        new(new Phrase(Drop, notes) { Step = 0.035f }, new Phrase(Paper, notes) { Step = 0.035f, Volume = 0.8f })
        {
            Volume = 0.45f,
            Echo = Nook,
        };

    /// <summary>A bang, and then chips of paper on their way down.</summary>
    public static SoundClip Party(string notes) =>
        new(
            new Phrase(Drum, "C4") { Volume = 0.8f },
            new Phrase(Paper, "C6 . A5~ C6~ . E6~ . A5~ . C6~")
            {
                Step = 0.045f,
                Volume = 0.5f,
                Sway = 0.02f,
            },
            new Phrase(ShortGlass, $". {notes}")
            {
                Step = 0.06f,
                Volume = 0.4f,
                Sway = 0.015f,
            }
        )
        {
            Volume = 0.65f,
            Echo = new(0.2f, 0.4f),
        };

    /// <summary>A place of its own under everything else, for a view that stays open.</summary>
    public static SoundClip Air(string notes) =>
        new(new Phrase(Pad, notes) { Step = 3 }, new Phrase(Glass, ". G5~ . E5~ . . C6~ . . D5~ . .") { Volume = 0.12f, Sway = 0.1f })
        {
            Volume = 0.3f,
            Echo = new(0.4f, 1.5f),
        };

    /// <summary>The air of a place, to be looped quietly: gusts or waves, and now and then whoever lives there.</summary>
    public static SoundClip Place(string gusts, IReadOnlyList<SoundLayer> voice, string notes) =>
        new(
            new Phrase(Gust, gusts) { Step = 2.5f },
            new Phrase(voice, notes)
            {
                Step = 0.25f,
                Volume = 0.3f,
                Sway = 0.05f,
            }
        )
        {
            Volume = 0.3f,
            Echo = new(0.3f, 1),
        };
}

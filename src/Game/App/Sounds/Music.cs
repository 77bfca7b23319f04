/*
 * Writes two clips, Garden and Pond, each from phrases for one instrument that run side by side.
 * Notes are text: tokens set apart by blanks, one to a Step, where + joins notes to a chord, a dot
 * is a rest and a dash holds the note before it. Both pieces have four sections of eight bars, 128
 * beats in all. A change of length in one voice has to be made in the others too, or they slip
 * against each other. Garden is built from the constants, while WritePond keeps its text in
 * locals.
 */
using TessaSort.Engine.Sound;

namespace TessaSort.App;

/// <summary>What plays under the game, to be looped. A line of notes is a bar of eight quavers.</summary>
public static class Music
{
    /// <summary>
    /// In beats. A quaver is a Step of 0.5, so the eight of a bar last 4; a Step of Bar gives one
    /// token the whole bar.
    /// </summary>
    const int Bar = 4;

    // Broken chords for the left hand.
    const string C = "C4 G4~ E4~ D5~ G4 E4~ B4~ G4~ ";
    /// <summary>
    /// Each of these chords is one bar of eight tokens and ends in a blank, because they are joined
    /// with a bare +. Without it the last note of a bar and the first of the next would become one
    /// token.
    /// </summary>
    const string Am = "A4 E4~ C5~ A4~ G4 E4~ C5~ A4~ ";
    const string F = "F4 C5~ A4~ G4~ E5~ C5~ G4~ A4~ ";
    const string G = "G4 D5~ B4~ A4~ E5~ D5~ B4~ D5~ ";
    const string Em = "E4 B4~ G4~ D5~ G4 B4~ D5~ B4~ ";
    const string Dm = "D4 A4~ F4~ C5~ D5 A4~ F4~ A4~ ";
    const string Gsus = "G4 D5~ C5~ A4~ F4 D5~ C5~ D5~ ";

    /// <summary>
    /// Eight bars of eight quavers make 32 beats, as long as VerseChords. The | only marks the bars
    /// and is not counted as a step.
    /// </summary>
    const string Verse = """
        E5 -  -  G5 -  -  D5 -  |
        C5 -  -  .  A4~ - C5 -  |
        E5 -  -  A5 -  -  G5 -  |
        D5 -  -  -  -  .  .  .  |
        E5 -  -  G5 -  -  A5 -  |
        G5 -  -  E5 -  -  C5~ - |
        D5 -  -  F5 -  E5~ - D5 |
        D5~ - -  -  -  .  .  .
        """;

    /// <summary>
    /// Comes in on the third quaver and closes on C5, where the verse was left hanging on D5.
    /// </summary>
    const string Answer = """
        .  .  E5 G5 -  -  D5 -  |
        C5 -  -  E5~ - -  .  .  |
        A5 -  -  G5 -  -  E5~ - |
        G5 -  -  D5~ - -  .  .  |
        .  .  G5 A5 -  -  G5~ - |
        E5 -  -  C5 -  -  A4~ - |
        D5 -  -  E5 -  -  D5~ - |
        C5 -  -  -  -  -  .  .
        """;

    /// <summary>
    /// Reaches C6, the top of the tune, and ends open on D5 over Gsus.
    /// </summary>
    const string Bridge = """
        C6 -  -  A5 -  -  G5~ - |
        B5~ - -  G5 -  -  .  .  |
        A5 -  -  F5 -  -  E5~ - |
        G5 -  -  E5~ - -  .  .  |
        A5 -  -  C6 -  -  A5~ - |
        G5 -  -  E5 -  G5~ - -  |
        F5~ - E5 -  D5 -  C5~ - |
        D5 -  -  -  -  -  .  .
        """;

    // The tune rests; only a few drops of glass until it comes back.
    const string Sparkle = """
        .  .  .  .  G6 -  -  -  |
        .  .  .  .  E6~ - -  -  |
        .  .  .  .  C6 -  E6~ - |
        .  .  .  .  D6~ - -  -  |
        .  .  .  .  B5 -  -  -  |
        .  .  .  .  C6~ - E6~ - |
        A5 -  -  -  .  .  .  .  |
        G5~ - -  -  .  .  .  .
        """;

    /// <summary>
    /// Gsus leaves the verse open and leads to the C of the answer. At the end of Garden it does
    /// the same for the loop, which starts on C again.
    /// </summary>
    const string VerseChords = C + Am + F + G + Em + Am + Dm + Gsus;
    /// <summary>
    /// Differs from the verse in its sixth bar, F for Am, and in its last, C for Gsus. AnswerBass
    /// and AnswerPad follow in the same bars.
    /// </summary>
    const string AnswerChords = C + Am + F + G + Em + F + Dm + C;
    const string BridgeChords = F + Em + Dm + C + F + Em + Dm + Gsus;

    /// <summary>
    /// One token to a beat, 32 to a section: the root for three beats, then the fifth on the
    /// fourth. The last bar just holds G2.
    /// </summary>
    const string VerseBass = "C3 - - G2~ A2 - - E2~ F2 - - C3~ G2 - - D3~ E2 - - B2~ A2 - - E2~ D3 - - A2~ G2 - - - ";
    /// <summary>
    /// In the seventh bar the bass goes on to G2 halfway while the broken chord stays on Dm, which
    /// prepares the C at the end.
    /// </summary>
    const string AnswerBass = "C3 - - G2~ A2 - - E2~ F2 - - C3~ G2 - - D3~ E2 - - B2~ F2 - - C3~ D3 - G2 - C3 - - - ";
    const string BridgeBass = "F2 - - C3~ E2 - - B2~ D3 - - A2~ C3 - - G2~ F2 - - C3~ E2 - - B2~ D3 - - A2~ G2 - - - ";

    /// <summary>
    /// One chord to a bar. Some leave out the root because the bass has it: E4+G4+B4 lies over C3,
    /// and B3+D4+G4 over E2 is heard as Em.
    /// </summary>
    const string VersePad = "E4+G4+B4 C4+E4+G4 C4+F4+A4 B3+D4+G4 B3+D4+G4 C4+E4+G4 C4+F4+A4 C4+D4+G4 ";
    const string AnswerPad = "E4+G4+B4 C4+E4+G4 C4+F4+A4 B3+D4+G4 B3+D4+G4 C4+F4+A4 C4+F4+A4 C4+E4+G4 ";
    const string BridgePad = "C4+F4+A4 B3+D4+G4 C4+F4+A4 E4+G4+B4 C4+F4+A4 B3+D4+G4 C4+F4+A4 C4+D4+G4 ";

    /// <summary>
    /// The third and seventh quavers are the second and fourth beats.
    /// </summary>
    const string Knocks = ". . A4 . . . A4 . ";
    const string Shakes = "A7~ A7 A7~ A7 A7~ A7 A7~ A7 ";

    /// <summary>
    /// The tune fills three sections, 96 beats, and Sparkle starts at 24 * Bar, which is 96. The
    /// knocks enter after 8 bars and play 16, the shaker enters after 16 and plays 8, so both stop
    /// just as the tune rests. Chords, bass and pad go on through all 32 bars.
    /// </summary>
    public static readonly SoundClip Garden = new(
        new Phrase(Instruments.Marimba, $"{Verse} {Answer} {Bridge}")
        {
            Step = 0.5f,
            Volume = 0.9f,
            Pan = 0.1f,
            Sway = 0.012f,
        },
        new Phrase(Instruments.Glass, Sparkle)
        {
            Start = 24 * Bar,
            Step = 0.5f,
            Volume = 0.4f,
            Pan = 0.35f,
            Sway = 0.02f,
        },
        new Phrase(Instruments.Kalimba, VerseChords + AnswerChords + BridgeChords + VerseChords)
        {
            Step = 0.5f,
            Volume = 0.6f,
            Pan = -0.35f,
            Sway = 0.014f,
        },
        new Phrase(Instruments.Bass, VerseBass + AnswerBass + BridgeBass + VerseBass) { Volume = 0.65f, Sway = 0.006f },
        new Phrase(Instruments.Pad, VersePad + AnswerPad + BridgePad + VersePad) { Step = Bar, Volume = 0.06f },
        new Phrase(Instruments.Knock, Eight(Knocks) + Eight(Knocks))
        {
            Start = 8 * Bar,
            Step = 0.5f,
            Volume = 0.14f,
            Pan = 0.25f,
            Sway = 0.01f,
        },
        new Phrase(Instruments.Shaker, Eight(Shakes))
        {
            Start = 16 * Bar,
            Step = 0.5f,
            Volume = 0.22f,
            Pan = -0.2f,
            Sway = 0.012f,
        }
    )
    {
        Tempo = 88,
        Echo = new(0.3f, 1.6f),
        Volume = 0.9f,
    };

    /// <summary>Under a level: slow and low, with room for a thought between its phrases.</summary>
    public static readonly SoundClip Pond = WritePond();

    /// <summary>
    /// The bar has to end in a blank, as Knocks and Shakes do, or its repeats run together.
    /// </summary>
    static string Eight(string bar) => string.Concat(Enumerable.Repeat(bar, 8));

    static SoundClip WritePond()
    {
        // Only the small letter tells this from Verse, which belongs to Garden; the same goes for
        // answer and bridge.
        const string verse = """
            A4 -  -  C5~ -  -  E5 -  | -  -  -  .  .  .  .  .  |
            G4 -  -  C5~ -  -  D5 -  | -  -  -  .  .  .  .  .  |
            A4 -  -  C5~ -  -  E5 -  | G5 -  -  -  E5~ -  -  - |
            D5 -  -  -  A4~ -  -  -  | G4 -  -  -  .  .  .  .
            """;
        const string answer = """
            .  .  A4 -  C5 -  -  -   | D5 -  -  -  -  -  G4~ - |
            .  .  G4 -  C5 -  -  -   | E5 -  -  -  -  -  .  .  |
            .  .  A4 -  C5 -  -  -   | D5 -  -  -  E5~ - D5 -  |
            C5 -  -  -  -  -  -  -   | -  -  .  .  .  .  .  .
            """;
        const string bridge = """
            A4 -  -  -  D5 -  -  -   | E5 -  -  -  G4~ -  -  - |
            C5 -  -  -  A4 -  -  -   | G4 -  -  -  -  -  .  .  |
            A4 -  -  -  D5 -  -  -   | G5 -  -  -  E5~ -  -  - |
            C5 -  -  -  D5~ - E5~ -  | D5 -  -  -  -  -  -  -
            """;
        // Nothing but the pad, and a drop now and then.
        const string breath = """
            .  .  .  .  G5~ -  -  -  | .  .  .  .  .  .  .  .  |
            .  .  .  .  A4~ -  C5~ - | .  .  .  .  .  .  .  .  |
            .  .  .  .  E5~ -  -  -  | .  .  .  .  .  .  .  .  |
            .  .  .  .  D5~ -  -  -  | .  .  .  .  .  .  .  .
            """;

        // Four tokens to a bar where the chords of Garden have eight: the marimba plays beats, not
        // quavers.
        const string am = "A3 E4~ C5~ E4~ ";
        const string f = "F3 C4~ A4~ C4~ ";
        const string c = "C4 G4~ E4~ G4~ ";
        const string g = "G3 D4~ B4~ D4~ ";
        const string dm = "D4 A4~ F4~ A4~ ";
        const string em = "E4 B4~ G4~ B4~ ";
        const string sus = "G3 D4~ C5~ D4~ ";
        // 24 chords of four beats are 96, so the marimba ends with the tune and leaves the last
        // section to breath, bass and pad.
        const string chords = am + f + c + g + am + f + dm + sus + f + g + c + am + f + g + c + c + dm + em + f + c + dm + em + f + sus;

        // One token to a bar, 32 in all. In the eleventh bar E2 lies under the chord c, and in the
        // last line each note and its dash last two bars.
        const string bass = """
            A2 F2 C3 G2 A2 F2 D3 G2 | F2 G2 E2 A2 F2 G2 C3 C3~ | D3 E2 F2 C3 D3 E2 F2 G2 | C3~ - F2~ - A2~ - G2~ -
            """;
        const string pad = """
            C4+E4+G4 C4+E4+A4 C4+E4+G4 B3+D4+G4 C4+E4+G4 C4+E4+A4 C4+F4+A4 C4+D4+G4 |
            C4+F4+A4 B3+D4+G4 C4+E4+G4 C4+E4+A4 C4+F4+A4 B3+D4+G4 C4+E4+G4 - |
            D4+F4+A4 B3+E4+G4 C4+F4+A4 C4+E4+G4 D4+F4+A4 B3+E4+G4 C4+F4+A4 C4+D4+G4 |
            C4+E4+G4 - C4+F4+A4 - C4+E4+A4 - B3+D4+G4 -
            """;
        return new(
            new Phrase(Instruments.Kalimba, $"{verse} {answer} {bridge}")
            {
                Step = 0.5f,
                Volume = 0.8f,
                Pan = 0.1f,
                Sway = 0.018f,
            },
            new Phrase(Instruments.Glass, breath)
            {
                Start = 24 * Bar,
                Step = 0.5f,
                Volume = 0.55f,
                Pan = 0.3f,
                Sway = 0.03f,
            },
            new Phrase(Instruments.Marimba, chords)
            {
                Volume = 0.4f,
                Pan = -0.3f,
                Sway = 0.016f,
            },
            new Phrase(Instruments.Bass, bass)
            {
                Step = Bar,
                Volume = 0.45f,
                Sway = 0.008f,
            },
            new Phrase(Instruments.Pad, pad) { Step = Bar, Volume = 0.08f }
        )
        {
            Tempo = 72,
            Echo = new(0.4f, 2),
            Volume = 1.1f,
        };
    }
}

namespace TessaSort.Engine.Sound;

/// <summary>
/// Notes for one instrument, one after the other: <c>"C4 E4 G4 . C4+E4+G4 - -"</c>. A dot is a rest, a dash holds the note before it,
/// a plus sounds notes together, <c>~</c> behind a note plays it softly; a bar line is only for the eye.
/// </summary>
public sealed record Phrase(IReadOnlyList<SoundLayer> Instrument, string Notes)
{
    const float Soft = 0.55f;

    /// <summary>Beats before its first note.</summary>
    public float Start { get; init; }

    /// <summary>Beats from one note to the next.</summary>
    public float Step { get; init; } = 1;

    public float Volume { get; init; } = 1;

    /// <summary>From the left, -1, to the right, 1.</summary>
    public float Pan { get; init; }

    /// <summary>How freely a hand plays it, in seconds that a note may come late; their strength varies along with it.</summary>
    public float Sway { get; init; }

    /// <summary>Reads the notes.</summary>
    internal (List<Note> Notes, float Beats) Read()
    {
        var notes = new List<Note>();
        int step = 0;
        int newest = 0;
        foreach (string word in Notes.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries))
        {
            if (word == "|")
                continue;
            if (word == "-")
                for (int i = newest; i < notes.Count; i++)
                    notes[i] = notes[i] with { Beats = notes[i].Beats + Step };
            else
                newest = notes.Count;
            if (word is not ("-" or "."))
                foreach (string name in word.Split('+'))
                    notes.Add(new(this, Start + step * Step, Step, PitchOf(name.TrimEnd('~')), name.EndsWith('~') ? Soft : 1));
            step++;
        }
        return (notes, Start + step * Step);
    }

    static float PitchOf(string name)
    {
        int half =
            name.Length != 3
                ? 0
                : name[1] switch
                {
                    '#' => 1,
                    'b' => -1,
                    _ => 0,
                };
        int key = name.Length == 2 + Math.Abs(half) ? "C D EF G A B".IndexOf(name[0]) : -1;
        if (key < 0 || name[0] == ' ' || !char.IsAsciiDigit(name[^1]))
            throw new FormatException($"\"{name}\" is no note; one looks like C4, F#4 or Bb4.");
        return 440 * MathF.Pow(2, (key + half - 9) / 12f + (name[^1] - '4'));
    }
}

/// <summary>One note of a phrase: when, how long, how high, how strong.</summary>
readonly record struct Note(Phrase Phrase, float Start, float Beats, float Pitch, float Volume);

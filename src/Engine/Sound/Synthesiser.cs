/*
 * Renders a clip in a fixed order: every note adds its layers to one buffer, the echo goes over
 * the sum, the end fades out, and Pack makes 16-bit samples and a volume of it. So the fade covers
 * the echo too, and Pack measures the finished sound. The buffer holds pairs: frame i has its left
 * at 2 * i and its right behind it.
 */
namespace TessaSort.Engine.Sound;

/// <summary>Turns the notes of a clip into samples. The same clip always gives the same samples.</summary>
static class Synthesiser
{
    // Pitch and filter follow their slides in steps of so many samples; the ear hears no stairs in that.
    const int Stride = 16;

    // All clips have this loudness, measured over their loudest tenth of a second, unless a short click would have to peak above Highest.
    const float Loudness = 0.16f;
    const float Highest = 0.7f;

    public static Rendering Render(SoundClip clip)
    {
        float[] sound = new float[2 * ((int)(clip.Length * clip.Rate) + 1)];
        // The seed comes from the clip alone. One draw more or less, or in another order, changes
        // what the later notes get.
        var random = new Random(clip.Notes.Length);
        foreach (var note in clip.Notes)
        {
            float sway = random.NextSingle();
            float start = note.Start * clip.Beat + sway * note.Phrase.Sway;
            float volume = note.Volume * note.Phrase.Volume * (note.Phrase.Sway > 0 ? 1 - 0.3f * random.NextSingle() : 1);
            foreach (var layer in note.Phrase.Instrument)
                Add(layer, note, start, note.Beats * clip.Beat, volume, clip.Rate, sound, random.Next());
        }
        if (clip.Echo is { } echo)
            Reverb.Add(echo, sound, clip.Rate);
        FadeOut(sound, clip.Rate / 50);
        return Pack(sound, clip);
    }

    static void Add(SoundLayer layer, Note note, float start, float held, float volume, int rate, Span<float> sound, int seed)
    {
        int first = (int)(start * rate);
        int length = (int)(layer.LengthOf(held) * rate);
        // What would ring past the buffer is cut off. A note that begins after it gets a negative
        // end, and the loop does not run.
        int end = Math.Min(length, sound.Length / 2 - first);
        // From -1, left only, to 1, right only. The squares of both factors add up to the same
        // everywhere; in the middle each is 0.71.
        float toLeft = volume * layer.Volume * MathF.Cos((note.Phrase.Pan + 1) * MathF.PI / 4);
        float toRight = volume * layer.Volume * MathF.Sin((note.Phrase.Pan + 1) * MathF.PI / 4);
        var envelope = new Envelope(layer, held, rate);
        var filter = new StateFilter(layer.Filter);
        var oscillator = new Oscillator(layer.Wave, seed);
        for (int i = 0; i < end; i++)
        {
            // True at i = 0 too, so both are tuned before their first sample.
            if (i % Stride == 0)
            {
                float pitch = note.Pitch * layer.Pitch * Bent(layer, (float)i / rate);
                filter.Tune(pitch, rate);
                oscillator.Tune(pitch / rate);
            }
            float value = filter.Next(oscillator.Next()) * envelope.Next();
            sound[2 * (first + i)] += value * toLeft;
            sound[2 * (first + i) + 1] += value * toRight;
        }
    }

    static float Bent(SoundLayer layer, float time)
    {
        float semitones = layer.Vibrato * MathF.Sin(time * layer.VibratoRate * MathF.Tau);
        if (time < layer.BendTime)
        {
            // Of a bend of 12 semitones, 3 are left after half of BendTime. A BendTime of 0 never
            // gets to this division.
            float left = 1 - time / layer.BendTime;
            semitones += layer.Bend * left * left;
        }
        return semitones == 0 ? 1 : MathF.Pow(2, semitones / 12);
    }

    static void FadeOut(Span<float> sound, int frames)
    {
        frames = Math.Min(frames, sound.Length / 2);
        // Runs backwards from the last sample. i / 2 counts frames, so left and right share a
        // factor, and the last frame becomes 0.
        for (int i = 0; i < 2 * frames; i++)
            sound[^(i + 1)] *= (float)(i / 2) / frames;
    }

    static Rendering Pack(ReadOnlySpan<float> sound, SoundClip clip)
    {
        float peak = 0.0001f;
        double loudest = 0;
        int window = clip.Rate / 10 * 2;
        for (int start = 0; start < sound.Length; start += window / 2)
        {
            double energy = 0;
            foreach (float value in sound[start..Math.Min(start + window, sound.Length)])
            {
                peak = MathF.Max(peak, MathF.Abs(value));
                energy += value * value;
            }
            loudest = Math.Max(loudest, energy / window);
        }
        short[] samples = new short[sound.Length];
        for (int i = 0; i < samples.Length; i++)
            samples[i] = (short)MathF.Round(sound[i] / peak * short.MaxValue);
        // The samples are stretched to the full range, and this takes it back: with a peak of 0.8
        // and a loudest window of 0.2 (the root of its mean square) it is 0.16 * 0.8 / 0.2 = 0.64.
        // The clip's own volume comes after the limit.
        float volume = MathF.Min(Loudness * peak / (float)Math.Sqrt(loudest + 1e-12), Highest) * clip.Volume;
        return new(samples, volume);
    }
}

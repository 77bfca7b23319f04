namespace TessaSort.Engine.Sound;

/// <summary>
/// The answer of a small room: eight delays that feed each other, a little duller each time round. Low tones get none, so that a
/// bass stays clear.
/// </summary>
sealed class Reverb
{
    // Lengths without a common measure, in seconds; the even lines are heard left, the odd ones right.
    static readonly float[] Delays = [0.0131f, 0.0157f, 0.0193f, 0.0229f, 0.0271f, 0.0313f, 0.0359f, 0.0397f];

    const float Dulling = 2600;
    const float Lowest = 220;

    readonly Line[] _lines = new Line[Delays.Length];
    readonly float _share;
    readonly float _keep;
    readonly float _cut;

    public Reverb(Room room, int rate)
    {
        _share = room.Share;
        _keep = MathF.Exp(-MathF.Tau * Dulling / rate);
        _cut = 1 - MathF.Exp(-MathF.Tau * Lowest / rate);
        for (int i = 0; i < Delays.Length; i++)
            _lines[i] = new(new float[(int)(Delays[i] * rate)], MathF.Pow(0.001f, Delays[i] / room.Seconds));
    }

    public void Add(Span<float> sound)
    {
        float low = 0;
        for (int i = 0; i < sound.Length; i += 2)
        {
            float input = (sound[i] + sound[i + 1]) / 2;
            low += (input - low) * _cut;
            input -= low;
            float sum = 0;
            float left = 0;
            float right = 0;
            for (int k = 0; k < _lines.Length; k++)
            {
                ref var line = ref _lines[k];
                line.Dull = line.Samples[line.At] * (1 - _keep) + line.Dull * _keep;
                sum += line.Dull;
                if (k % 2 == 0)
                    left += line.Dull;
                else
                    right += line.Dull;
            }
            for (int k = 0; k < _lines.Length; k++)
            {
                ref var line = ref _lines[k];
                line.Samples[line.At] = input + (line.Dull - sum * 2 / _lines.Length) * line.Fall;
                line.At = line.At + 1 == line.Samples.Length ? 0 : line.At + 1;
            }
            sound[i] += left * _share;
            sound[i + 1] += right * _share;
        }
    }

    struct Line(float[] samples, float fall)
    {
        public readonly float[] Samples = samples;
        public readonly float Fall = fall;
        public int At;
        public float Dull;
    }
}

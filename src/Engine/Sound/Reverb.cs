using System.Runtime.Intrinsics;

namespace TessaSort.Engine.Sound;

/// <summary>
/// The answer of a small room: eight echoes that feed each other, a little duller each time round. Low tones get none, so that a
/// bass stays clear.
/// </summary>
static class Reverb
{
    // Frames of the ring in which the echoes wait; longer than the longest of them.
    const int Ring = 2048;

    // Seconds without a common measure. Every other echo is heard on the left, the rest on the right.
    static readonly float[] Delays = [0.0131f, 0.0157f, 0.0193f, 0.0229f, 0.0271f, 0.0313f, 0.0359f, 0.0397f];
    static readonly Vector256<float> IsLeft = Vector256.Create(1f, 0, 1, 0, 1, 0, 1, 0);

    const float HighestPitch = 2600;
    const float LowestPitch = 220;

    public static void Add(Echo echo, Span<float> sound, int rate)
    {
        Span<int> delays = stackalloc int[8];
        Span<float> falls = stackalloc float[8];
        for (int i = 0; i < 8; i++)
        {
            delays[i] = (int)(Delays[i] * rate);
            falls[i] = MathF.Pow(0.001f, Delays[i] / echo.Seconds);
        }
        var fall = Vector256.Create<float>(falls);
        float dulling = 1 - MathF.Exp(-MathF.Tau * HighestPitch / rate);
        float lowering = 1 - MathF.Exp(-MathF.Tau * LowestPitch / rate);
        float[] ring = new float[8 * Ring];
        Span<float> arriving = stackalloc float[8];
        var echoes = Vector256<float>.Zero;
        float low = 0;
        for (int frame = 0; frame < sound.Length / 2; frame++)
        {
            ref float left = ref sound[2 * frame];
            ref float right = ref sound[2 * frame + 1];
            float input = (left + right) / 2;
            low += (input - low) * lowering;
            for (int i = 0; i < 8; i++)
                arriving[i] = ring[((frame - delays[i]) & (Ring - 1)) * 8 + i];
            echoes += (Vector256.Create<float>(arriving) - echoes) * dulling;
            float all = Vector256.Sum(echoes);
            float toLeft = Vector256.Dot(echoes, IsLeft);
            ((echoes - Vector256.Create(all / 4)) * fall + Vector256.Create(input - low)).CopyTo(ring, (frame & (Ring - 1)) * 8);
            left += toLeft * echo.Share;
            right += (all - toLeft) * echo.Share;
        }
    }
}

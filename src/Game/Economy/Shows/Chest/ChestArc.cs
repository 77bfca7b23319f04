using System.Numerics;

namespace TessaSort.Economy;

/// <summary>Where rewards hang over an open chest: on an arc, and when they are many on several, one below the other.</summary>
static class ChestArc
{
    const float Top = 520;
    const float Width = 1130;
    const int MostInRow = 4;

    public static IEnumerable<(Vector2 Middle, float Size)> Places(int count)
    {
        int rows = Math.Min(3, (count + MostInRow - 1) / MostInRow);
        float most = count switch
        {
            1 => 340,
            2 => 290,
            <= MostInRow => 240,
            <= 2 * MostInRow => 210,
            _ => 170,
        };
        for (int row = 0; row < rows; row++)
        {
            // The upper rows take what does not divide.
            int inRow = (count - row + rows - 1) / rows;
            float pitch = MathF.Min(1.25f * most, Width / inRow);
            float size = pitch / 1.25f;
            float height = Top - row * (most + 100) - (rows == 1 ? 30 : 0);
            for (int i = 0; i < inRow; i++)
            {
                float x = pitch * (i - (inRow - 1) / 2f);
                yield return (new(x, height - (rows == 1 ? 0.0018f : 0.0006f) * x * x), size);
            }
        }
    }
}

/*
 * Builds the logo from one child widget per letter and animates them once it starts. The
 * constructor places the letters through Show and Letter, with the O added separately because it
 * is filled and takes three colours. The order in which they are added is the order in which
 * Started brings them in, so moving a call changes the animation too.
 */
using System.Numerics;
using TessaSort.Board;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Tweens;

namespace TessaSort.Screens;

/// <summary>The game's name in toy letters, with a stack of tiles for the O.</summary>
public sealed class GameLogo : Widget
{
    const float Zoom = 1.62f;

    const string T = "M0 0H80M40 0V100";
    const string E = "M60 0H0V100H60M0 50H50";
    const string S = "M64 14C57 4 46 0 34 0C14 0 2 10 2 25C2 43 20 47 35 50C52 53 68 59 68 75C68 91 55 100 35 100C20 100 8 95 0 85";
    const string A = "M0 100L39 0L78 100M16 68H62";
    const string O = "M0 33L19 0H57L76 33L57 66H19Z";
    const string R = "M0 100V0H34C54 0 64 11 64 28C64 45 54 56 34 56H0M34 56L66 100";

    public GameLogo()
    {
        Size = new(1060, 600);
        Show(T, 80, -244, 72, 6, 0);
        Show(E, 60, -126, 88, 3, 3);
        Show(S, 68, -8, 94, 0, 1);
        Show(S, 68, 112, 88, -3, 2);
        Show(A, 78, 240, 70, -6, 4);
        Show(S, 68, -178, -84, 4, 5);
        Add(
            Letter(
                new(
                    O,
                    new(76, 66),
                    BlockColorConfig.GetStyleForIndex(3).Color,
                    BlockColorConfig.GetStyleForIndex(2).Color,
                    BlockColorConfig.GetStyleForIndex(0).Color
                )
                {
                    IsFilled = true,
                },
                -48,
                -76,
                0
            )
        );
        Show(R, 66, 80, -78, -1, 1);
        Show(T, 80, 200, -86, -5, 4);
    }

    protected override void Started()
    {
        // The pop-in is over before the bobbing begins: the first letter grows until 0.3 s and
        // bobs from 0.4 s, the ninth grows from 0.16 s to 0.46 s and bobs from 1.36 s.
        for (int i = 0; i < Children.Count; i++)
        {
            var letter = Children[i];
            // Starting from nothing keeps a letter unseen through its delay.
            letter.Scale = Vector3.Zero;
            letter.ScaleTo(1, 0.3f).Eased(Ease.OutBack).Delayed(0.02f * i);
            letter.MoveTo(letter.Position + new Vector3(0, 12, 0), 1.4f).Eased(Ease.InOutSine).Repeated(-1, true).Delayed(0.4f + 0.12f * i);
        }
    }

    void Show(string line, float width, float x, float y, float lean, int color) =>
        Add(Letter(new(line, new(width, 100), BlockColorConfig.GetStyleForIndex(color).Color), x, y, lean));

    /// <summary>
    /// Size and offset share one zoom, so the spacing keeps its proportions: the first T at (-244,
    /// 72) lands at about (-395, 117).
    /// </summary>
    static Widget Letter(LogoLetter letter, float x, float y, float lean) =>
        new()
        {
            Picture = letter,
            Size = Zoom * letter.Size,
            Offset = Zoom * new Vector2(x, y),
            Angles = new(0, 0, lean),
        };
}

/*
 * Shows one question as a button and unfolds its answer when pressed. IsOpen says where it is
 * heading, and _openness how far it has come; a tween calls Unfold to bring the second to the
 * first. The opened callback lets SupportView fold the other questions and scroll, for which it
 * reads HeightToBe before the movement has ended.
 */
using System.Numerics;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;
using TessaSort.Services;

namespace TessaSort.Messaging;

/// <summary>A question, whose answer unfolds below it.</summary>
sealed class SupportQuestion : Button
{
    const float Width = 822;
    const float Side = 40;
    const float ArrowRoom = 90;
    const float Gap = 24;

    public const float FoldTime = 0.25f;

    readonly Widget _arrow = new()
    {
        Anchor = Anchor.Right,
        Pivot = new(0.5f),
        Size = new(54),
        Offset = new(-27, 0),
        Picture = new Art("down"),
        Color = Palette.Current.Symbol,
    };
    readonly Label _answer;
    readonly Widget _fold = new() { Clips = true, Visible = false };
    /// <summary>
    /// From 0, folded, to 1, unfolded. It lags behind IsOpen while the tween runs.
    /// </summary>
    float _openness;

    public SupportQuestion(SupportAnswer entry, Action<SupportQuestion> opened)
    {
        Tone = Palette.Current.Card;
        Size = new(Width, 0);
        Rounding = 50;
        Lip = 12;
        _answer = new()
        {
            Anchor = Anchor.TopLeft,
            Offset = new(0, -Gap),
            Text = entry.Answer,
            MostWidth = Width - 2 * Side,
            Style = new(42, Palette.Current.Card.Ink)
            {
                Align = Align.Left,
                IsHeavy = false,
                LineHeight = 1.25f,
            },
        };
        _fold.Add(_answer);
        var question = new Label
        {
            Text = entry.Question,
            MostWidth = Width - 2 * Side - ArrowRoom,
            Style = new(46, Palette.Current.Heading) { Align = Align.Left },
        };
        // At least 60 high, so that the arrow of 54 fits beside a short question; a longer one
        // makes the head grow. The question may be 822 - 80 - 90 = 652 wide, which keeps it clear
        // of the arrow.
        var head = new Widget { Size = new(Width - 2 * Side, MathF.Max(60, question.Size.Y)), Children = [question, _arrow] };
        question.Anchor = Anchor.Left;
        MoveChild(Add(new Column { Anchor = Anchor.FillMiddle, Children = [head, _fold] }), 0);
        Padding = new(Side, 32, Side, 32);
        Clicked = () =>
        {
            // IsOpen changes before the callback, which counts on finding this question open
            // already. Folding tells nobody.
            IsOpen = !IsOpen;
            if (IsOpen)
                opened(this);
        };
    }

    public bool IsOpen
    {
        get;
        set
        {
            // SupportView sets this on each question whenever one opens; those that stay as they
            // are must not start a tween.
            if (field == value)
                return;
            field = value;
            // Starts from where the fold is now, so a press halfway turns it round without a jump.
            this.Count(_openness, value ? 1 : 0, FoldTime, Unfold).Eased(Ease.InOutSine);
        }
    }

    /// <summary>How high it is once it has unfolded, or folded.</summary>
    public float HeightToBe => ActualSize.Y + ((IsOpen ? 1 : 0) - _openness) * FoldHeight;

    /// <summary>
    /// The answer and the gap above it. HeightToBe adds what is still to come: if this is 200 and
    /// the openness 0.25, a question that opens will grow by 150, and one that closes will shrink
    /// by 50.
    /// </summary>
    float FoldHeight => _answer.Size.Y + Gap;

    void Unfold(float openness)
    {
        _openness = openness;
        _fold.Visible = openness > 0;
        _fold.Size = new(Width - 2 * Side, openness * FoldHeight);
        _answer.Alpha = openness;
        _arrow.Angles = new Vector3(0, 0, 180 * openness);
    }
}

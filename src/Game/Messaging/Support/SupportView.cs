/*
 * Lists the common questions with their answers, and leads on to SupportLetterView for anything
 * else. The constructor makes a SupportQuestion for each answer that HelpShift has in the current
 * language. When one of them opens it calls Opened, which folds the others and scrolls the list
 * while the folds are still moving.
 */
using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Messaging;

/// <summary>What players often ask, with its answers, and the way to a letter for all else.</summary>
public sealed class SupportView : UIView
{
    // The last lines that a list shows are pale.
    const float Fading = 90;

    readonly Widget _listener = new()
    {
        Size = new(330),
        Offset = new(0, -4),
        Picture = SupportToys.Listener,
    };
    readonly ScrollList _list = new()
    {
        Size = new(846, 900),
        Backdrop = Color.Mix(Palette.Current.Card.Top, Palette.Current.Card.Bottom, 0.5f),
        Margin = 12,
    };
    readonly Column _questions = new() { Spacing = 22 };

    public SupportView(HelpShift support)
    {
        this.KeyWord = SettingsSupportText;
        TitleTone = Palette.Current.Blue;
        HasClose = ClosesOutside = true;
        Spacing = 32;
        foreach (var entry in support.Answers)
            _questions.Add(new SupportQuestion(entry, Opened));
        _list.Content = _questions;
        Content =
        [
            new Showcase(Niche.Day(340), 260) { Children = [_listener] },
            new Label { KeyWord = SupportGreeting, Style = Palette.Current.Card.Text(50) },
            _list,
            new Button
            {
                KeyWord = SupportWrite,
                Icon = new Art("pencil"),
                Clicked = () =>
                {
                    LogPress("write");
                    Close();
                    Open(() => new SupportLetterView(support));
                },
            },
        ];
    }

    protected override void Started()
    {
        base.Started();
        _listener.Breathe(() => _listener.PunchAngles(new(0, 0, 12), 0.5f));
    }

    // One answer at a time, whose question moves up as far as it takes to read all of it.
    void Opened(SupportQuestion opened)
    {
        float top = 0;
        float height = 0;
        foreach (var question in _questions.Children.OfType<SupportQuestion>())
        {
            // Folds the others; the one just opened has set itself to true and stays so. This must
            // come before HeightToBe is read below, which depends on it.
            question.IsOpen &= question == opened;
            if (question == opened)
                top = height;
            height += question.HeightToBe + _questions.Spacing;
        }
        // The furthest the list can scroll. The loop also added a spacing after the last question,
        // which is taken off again, and the margin counts at both ends. A list shorter than its
        // window gives 0.
        float end = MathF.Max(0, height - _questions.Spacing + 2 * _list.Margin - _list.ActualSize.Y);
        // The least scroll that shows the whole answer above the pale lines. In a window of 900, a
        // question at 600 that will be 500 high gives 600 + 500 + 90 - 900 = 290: a list at 0
        // moves to 290, one at 700 goes back to 600, and one at 400 stays. If the answer is too
        // high for the window, top wins, so that reading starts at the question.
        float least = top + opened.HeightToBe + Fading - _list.ActualSize.Y;
        float place = Math.Clamp(Math.Clamp(_list.Place, MathF.Min(least, top), top), 0, end);
        // The same time and easing as the fold, so that list and answer move as one.
        _list.Count(_list.Place, place, SupportQuestion.FoldTime, now => _list.Place = now).Eased(Ease.InOutSine);
    }
}

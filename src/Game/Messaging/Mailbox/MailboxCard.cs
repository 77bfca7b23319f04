using System.Numerics;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;

namespace TessaSort.Messaging;

/// <summary>A letter with what it brings, as high as it has to be. Once it is read, it flies out of the window, and the others close up.</summary>
sealed class MailboxCard : Widget
{
    // The player first sees what has come out of it.
    const float RiseTime = 0.5f;
    const float SlideTime = 0.5f;

    // Whoever writes more has it in smaller letters.
    const float MostTextHeight = 900;

    // Three of the smaller ones stand side by side.
    const float RewardSize = 132;
    const float SmallRewardSize = 108;

    static readonly Palette Colors = Palette.Current;

    readonly Card _card = new()
    {
        Anchor = Anchor.FillMiddle,
        Rounding = 64,
        Lip = 16,
    };
    readonly Column _texts = new()
    {
        Anchor = Anchor.FillMiddle,
        Spacing = 10,
        Align = new(0, 0.5f),
    };
    readonly Row _foot = new() { Anchor = Anchor.FillMiddle, Spacing = 20 };
    readonly Grid _rewards = new()
    {
        Anchor = Anchor.FillMiddle,
        Columns = 0,
        Spacing = 20,
        Align = new(0, 0.5f),
    };
    readonly Button _take = new()
    {
        Size = new(330, 146),
        TextSize = 58,
        Visible = false,
    };

    public MailboxCard(Widget toy, Label title, Label text, params IReadOnlyList<IAPReward> rewards)
    {
        Anchor = Anchor.FillMiddle;
        title.Style = new(58, Colors.Heading) { Align = Align.Left };
        text.Style = new(44, Colors.Card.Ink)
        {
            Align = Align.Left,
            IsHeavy = false,
            LineHeight = 1.15f,
        };
        title.MostHeight = text.MostHeight = MostTextHeight;
        _texts.Add(title);
        _texts.Add(text);
        // Their numbers hang out below them.
        float size = rewards.Count > 2 ? SmallRewardSize : RewardSize;
        foreach (var reward in rewards)
            _rewards.Add(
                new Widget { Size = size * new Vector2(1.1f, 1.3f), Children = [new RewardItem(reward, size) { Anchor = Anchor.Top }] }
            );
        _foot.Add(_rewards);
        _foot.Add(_take);
        _take.Clicked = Take;
        _card.Add(
            new Row
            {
                Anchor = Anchor.FillMiddle,
                Spacing = 36,
                Children =
                [
                    toy,
                    new Column
                    {
                        Anchor = Anchor.FillMiddle,
                        Spacing = 18,
                        Children = [_texts, _foot],
                    },
                ],
            }
        );
        _card.Padding = new(36, 36, 40, 32);
        Add(_card);
    }

    /// <summary>How long it can still be taken, or when it came.</summary>
    public Widget Time
    {
        init => _texts.Add(value);
    }

    /// <summary>What its button says.</summary>
    public LocalizationKeywords Answer
    {
        init
        {
            _take.KeyWord = value;
            _take.Visible = true;
        }
    }

    /// <summary>The player presses the button. What is in it rises from the given place.</summary>
    public Action<Vector2> Taken { get; init; } = static _ => { };

    /// <summary>The others have begun to close up.</summary>
    public Action Left { get; init; } = static () => { };

    /// <summary>It has nothing more for the player. Goes once, whoever asks for it.</summary>
    public void Leave(float delay = 0)
    {
        if (!IsTouchable)
            return;
        IsTouchable = false;
        this.Run(LeaveRoutine(delay));
    }

    protected override void ChildrenChanged() => Size = new(0, _card.Size.Y);

    protected override void Created() => _foot.Visible = _rewards.Children.Count > 0 || _take.Visible;

    void Take()
    {
        if (!IsTouchable)
            return;
        var places = _rewards.Children.OfType<Widget>().Select(static reward => reward.Middle).DefaultIfEmpty(_rewards.Middle).ToArray();
        Taken(places.Aggregate(static (sum, place) => sum + place) / places.Length);
        // They are not in it any more.
        _rewards.FadeTo(0, 0.15f);
        Leave(RiseTime);
    }

    IEnumerator<Wait> LeaveRoutine(float delay)
    {
        yield return Wait.Seconds(delay);
        var slide = _card.MoveTo(_card.Position - new Vector3(1.2f * World.Screen.Canvas.X, 0, 0), SlideTime).Eased(Ease.InBack);
        // It turns its edge to the player on its way.
        _card.RotateTo(new(84, 0, 0), SlideTime / 2).Delayed(SlideTime / 2).Eased(Ease.InQuad);
        yield return Wait.For(slide);
        var column = (Column)Parent!;
        column.Collapse(this);
        Left();
    }
}

/*
 * Shows one piece of news as a column of picture, head and fold, where the fold holds the body
 * text and the link button. Openness drives the fold: its setter sizes the clipped part, fades the
 * content and turns the arrow, while MailboxNewsView animates the value from outside. That view
 * also calls See when the card comes into sight, which marks the news as seen and starts the
 * routine that loads the picture.
 */
using System.Numerics;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;

namespace TessaSort.Messaging;

/// <summary>A piece of news with its picture. A tap unfolds what more there is to say.</summary>
sealed class MailboxNewsCard : Button
{
    public const float ResizeDuration = 0.3f;

    // Whoever writes more has it in smaller letters.
    const float MostHeight = 4000;
    const float MostHeadHeight = 500;

    static readonly Palette Colors = Palette.Current;

    readonly MailboxContent _mailbox;
    readonly News _news;
    readonly NewsScene _scene;
    readonly Widget _arrow = new()
    {
        Size = new(64),
        Picture = new Art("down"),
        Color = Colors.Symbol,
    };
    readonly Column _more = new() { Anchor = Anchor.FillTop, Spacing = 30 };
    /// <summary>
    /// Its height is set by hand from Openness. It clips, so that the content can keep its full
    /// height while only a part of it shows.
    /// </summary>
    readonly Widget _fold = new() { Anchor = Anchor.FillMiddle, Clips = true };

    public MailboxNewsCard(MailboxContent mailbox, News news)
    {
        (_mailbox, _news) = (mailbox, news);
        Anchor = Anchor.FillTop;
        Rounding = 64;
        Lip = 16;
        Tone = Colors.Card;
        string body = Read(nameof(news.BodyText), news.BodyText);
        Unfolds = !string.IsNullOrWhiteSpace(body);
        _arrow.Visible = Unfolds;
        _scene = new(news.Category);
        if (Read(nameof(news.TagText), news.TagText) is { Length: > 0 } tag)
            _scene.Mark(tag, Tone.Of(news.TagColor), isLeft: true);
        // Asked once, while the card is built. See does not take the mark off again, so the player
        // can still tell what was new; a card built later for the same news goes without.
        if (!mailbox.MailboxNewsSystem.IsInSeenHistory(news.NewsId))
            _scene.Mark(LocalizeString.Get(LocalizationKeywords.MainMenuNew), Colors.Red, isLeft: false);
        if (Unfolds)
            _more.Add(
                new Label
                {
                    Anchor = Anchor.FillMiddle,
                    Text = body,
                    MostHeight = MostHeight,
                    Style = Words,
                }
            );
        // The button lies in the fold too, below the body if there is one.
        if (NewsLinkButton.Of(mailbox, news) is { } link)
            _more.Add(link);
        _fold.Add(_more);
        var content = new Column
        {
            Anchor = Anchor.FillMiddle,
            Spacing = 22,
            Children = [_scene, Head(), _fold],
        };
        MoveChild(Add(content), 0);
        Padding = new(28, 28, 28, 30);
        // Without a body there is nothing to tap open, so the fold starts open and a link button
        // in it can be reached. This comes last, because the setter looks at what has been put
        // into the fold.
        Openness = Unfolds ? 0 : 1;
    }

    static TextStyle Words =>
        new(44, Colors.Card.Ink)
        {
            Align = Align.Left,
            IsHeavy = false,
            LineHeight = 1.2f,
        };

    /// <summary>It has more to say.</summary>
    public bool Unfolds { get; }

    /// <summary>The player has had it before his eyes.</summary>
    public bool WasSeen { get; private set; }

    /// <summary>How far it is unfolded, from 0 to 1.</summary>
    public float Openness
    {
        get;
        set
        {
            field = value;
            _fold.Visible = value > 0 && _more.Children.Count > 0;
            // With content 400 high and a value of 0.5, the fold is 200 high, the content half
            // transparent and the arrow turned by 90 degrees.
            _fold.Size = new(0, value * _more.ActualSize.Y);
            _more.Alpha = value;
            _arrow.Angles = new(0, 0, 180 * value);
        }
    }

    /// <summary>
    /// The height the card will have once it is fully open or shut, even in the middle of a
    /// movement. It takes the present height and adds or removes what is still missing: at 900
    /// high, a quarter open, with 400 of content, that is 900 + 0.75 * 400 = 1200 open and 900 -
    /// 0.25 * 400 = 800 shut.
    /// </summary>
    public float FullHeight(bool isOpen) => ActualSize.Y + ((isOpen ? 1 : 0) - Openness) * _more.ActualSize.Y;

    /// <summary>It has come into the player's sight. Now its picture is worth having.</summary>
    public void See()
    {
        // The list looks at this in every frame and calls See only while it is false, so each card
        // asks for its picture once.
        WasSeen = true;
        _mailbox.MailboxNewsSystem.MarkAsSeen(_news.NewsId);
        if (_news.ImageURL.Length > 0)
            this.Run(ShowPicture());
    }

    // What has no more to say leaves the finger to its button.
    protected override bool Covers(Vector2 point) => Unfolds && base.Covers(point);

    Row Head()
    {
        var texts = new Column
        {
            Anchor = Anchor.FillMiddle,
            Spacing = 8,
            Align = new(0, 0.5f),
        };
        texts.Add(
            new Label
            {
                Text = Read(nameof(_news.Title), _news.Title),
                MostHeight = MostHeadHeight,
                Style = new(60, Colors.Heading) { Align = Align.Left },
            }
        );
        if (Read(nameof(_news.Description), _news.Description) is { Length: > 0 } description)
            texts.Add(
                new Label
                {
                    Text = description,
                    Style = Words,
                    MostHeight = MostHeadHeight,
                }
            );
        return new()
        {
            Anchor = Anchor.FillMiddle,
            Spacing = 20,
            Children = [texts, _arrow],
        };
    }

    string Read(string field, string text) => _news.Read(field, text, _mailbox.Language);

    IEnumerator<Wait> ShowPicture()
    {
        var coming = _mailbox.NewsPictures.Load(_news);
        yield return Wait.For(coming);
        // A load that failed, was cancelled or found no photo leaves the scene as it was. The
        // state of the task matters, since asking a failed one for its result would throw.
        if (coming is { IsCompletedSuccessfully: true, Result: { } photo })
            _scene.Show(photo);
    }
}

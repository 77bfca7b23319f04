/*
 * Sets up the mailbox page and switches it between letters and news. Create is the way in: it
 * clears the pictures of removed news, builds the view and calls Show for the first folder; later
 * a tap on a tab reaches Show through Choose. Show throws away the content held in _shown, sets
 * the tabs and their alerts, reorders and repaints the two folders, and builds a fresh
 * MailboxGiftView or MailboxNewsView. The widgets _letters and _news carry only the painted
 * folders, never the content.
 */
using TessaSort.App;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Toys;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Messaging;

/// <summary>The player's mail in two folders, one for letters and one for news. The one that he reads lies over the other.</summary>
public sealed class MailboxView : PageView
{
    const float Width = 1194;
    const float Head = 560;
    const float TabWidth = 620;

    /// <summary>How far the cards stay from the edge of their folder.</summary>
    internal const float Rim = 24;

    /// <summary>
    /// The upper and the lower colour of a folder, first for the one being read, then for the one
    /// behind it.
    /// </summary>
    static readonly (Color, Color) Front = (Color.Rgb(0xF4F5FF), Color.Rgb(0xD6DDFB));
    static readonly (Color, Color) Back = (Color.Rgb(0x8F9AF2), Color.Rgb(0x7079DC));

    readonly MailboxContent _mailbox;
    readonly Widget _folders;
    readonly Widget _letters = new() { Anchor = Anchor.Fill };
    readonly Widget _news = new() { Anchor = Anchor.Fill };
    readonly FolderTab _lettersTab;
    readonly FolderTab _newsTab;
    /// <summary>
    /// The content of the open folder; null only until Show has run for the first time.
    /// </summary>
    Widget? _shown;

    /// <summary>
    /// Leaves the folders unpainted and without content. Create must call Show before anybody sees
    /// the view.
    /// </summary>
    MailboxView(MailboxContent mailbox)
    {
        _mailbox = mailbox;
        ShowActionType = GlobalViewActionType.HideCoinAndLife;
        Darkness = 1;
        BackPressed = Close;
        _lettersTab = new("letter", MailBoxMessagesTxt) { Anchor = Anchor.TopLeft, Clicked = () => Choose(isNews: false) };
        _newsTab = new("newspaper", MailBoxNewsTxt) { Anchor = Anchor.TopRight, Clicked = () => Choose(isNews: true) };
        _folders = new()
        {
            Anchor = Anchor.Fill,
            Insets = new(24, Head, 24, 0),
            Children = [_letters, _news, _lettersTab, _newsTab],
        };
        // Added from back to front: the folders lie over the clouds and the mailbox, the banner
        // and the close button over the folders.
        Stage.Add(CloudAt(-430, -300, 200));
        Stage.Add(CloudAt(420, -390, 170));
        Stage.Add(
            new Widget
            {
                Anchor = Anchor.Top,
                Offset = new(0, -176),
                Size = new(520),
                Picture = Post.Mailbox,
            }
        );
        Stage.Add(_folders);
        Stage.Add(
            new Banner
            {
                Anchor = Anchor.Top,
                Offset = new(0, -46),
                Size = new(600, 142),
                Tone = Palette.Current.Blue,
                KeyWord = MailBoxTitleTxt,
            }
        );
        Stage.Add(new CornerButton("close", Close) { Offset = new(-40, -46) });
    }

    /// <summary>Opens where there is something for the player.</summary>
    public static MailboxView Create(MailboxContent mailbox)
    {
        mailbox.DeleteRemovedNewsCache();
        var view = new MailboxView(mailbox);
        // The news come first only when no reward is pending and storage is not low; either of
        // these opens the letters.
        view.Show(isNews: mailbox.PendingRewardCount == 0 && !mailbox.IsLowStorage);
        return view;
    }

    void Choose(bool isNews)
    {
        // Only a tap is logged. Create goes straight to Show, so the folder that opens by itself
        // does not count as a press.
        LogUIInteraction(GetUIName(), UIViewAction.button_press, $"{GetUIName()}_{(isNews ? "news" : "gift")}", "popup");
        Show(isNews);
    }

    // What lies in the other folder is taken out anew when he comes back to it.
    void Show(bool isNews)
    {
        _shown?.Destroy();
        (_lettersTab.IsChosen, _newsTab.IsChosen) = (!isNews, isNews);
        // The tab of the open folder shows no number, as its letters are in sight. With 3 gifts
        // the tab says 3 while the news are open, and 0 after the change.
        _lettersTab.Waiting.Count = isNews ? _mailbox.GiftCount : 0;
        _lettersTab.Waiting.IsUnread = isNews && _mailbox.PendingRewardCount > 0;
        // Counted anew at each change, so news that the player has just seen no longer light up
        // the tab when he goes back to the letters.
        _newsTab.Waiting.IsUnread = !isNews && _mailbox.MailboxNewsSystem.LatestNewsCount > 0;
        // The folders hold places 0 and 1, the tabs 2 and 3. Place 1 puts the chosen folder over
        // the other one but leaves it under the words of both tabs.
        _folders.MoveChild(isNews ? _news : _letters, 1);
        Paint(_letters, isNews: false, isFront: !isNews);
        Paint(_news, isNews: true, isFront: isNews);
        // Added last, so it lies over both folders, and inset from above so that it begins below
        // the tabs.
        _shown = _folders.Add(
            new Widget
            {
                Anchor = Anchor.Fill,
                Insets = new(0, Folder.TabHeight + Rim, 0, 0),
                Children = [isNews ? new MailboxNewsView(_mailbox) : new MailboxGiftView(_mailbox)],
            }
        );
    }

    static Widget CloudAt(float x, float y, float size) =>
        new()
        {
            Anchor = Anchor.Top,
            Offset = new(x, y),
            Size = new(size),
            Picture = new Portrait(Sights.Cloud, Color.White, 20),
        };

    static void Paint(Widget folder, bool isNews, bool isFront)
    {
        var (top, bottom) = isFront ? Front : Back;
        // Where the tab sits on the folder's upper edge. The letters have 0 to 620 and the news
        // 574 to 1194, so the two overlap by 46, and the order of the folders decides whose edge
        // is seen there.
        var (left, right) = isNews ? (Width - TabWidth, Width) : (0, TabWidth);
        folder.Picture = new Folder(Width, 1800, left, right, top, bottom);
    }

    /// <summary>The words on a folder's tab. What lies below them belongs to the folder.</summary>
    sealed class FolderTab : Button
    {
        public FolderTab(string icon, LocalizationKeywords name)
        {
            Size = new(TabWidth, Folder.TabHeight);
            Lip = 0;
            TextSize = 56;
            IconSize = 70;
            Icon = new Art(icon);
            this.KeyWord = name;
            Add(Waiting);
        }

        /// <summary>What he has in there.</summary>
        public Alert Waiting { get; } = new() { Offset = new(-70, -24) };

        public bool IsChosen
        {
            get;
            set
            {
                field = value;
                IconColor = value ? Palette.Current.Symbol : Color.White;
                // The chosen tab takes no tap; otherwise the open folder would be destroyed and
                // built again for nothing.
                IsTouchable = !value;
                // Shown depends on IsChosen, so the redraw has to come after the new value is in
                // place.
                Redraw();
            }
        }

        protected override Tone Shown => IsChosen ? Palette.Current.Card : Palette.Current.Dark;

        protected override Picture? Shape(Surface surface) => null;
    }
}

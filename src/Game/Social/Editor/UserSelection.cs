using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Routines;

namespace TessaSort.Social;

/// <summary>Things of one kind to show oneself with. What the player chooses is his at once.</summary>
public abstract class UserSelection : Widget, IUserAvatarSelectionListener
{
    const string Placement = "user_profile";
    const float Rim = 26;

    // Keeps what scrolls within the round corners.
    const float Inset = 20;
    const int Columns = 4;

    static readonly FeedbackPlayer Selected = new(() => Effects.Pluck("C5 G5"));

    readonly string _clickName;
    readonly Grid _items = new()
    {
        Columns = Columns,
        Insets = new(Rim, 0, Rim, 0),
        Spacing = 22,
        Align = new(0, 0.5f),
    };
    UserAvatarSelectionItemBase? _currentItem;

    /// <param name="clickName">In the reports.</param>
    protected UserSelection(string clickName)
    {
        _clickName = clickName;
        Anchor = Anchor.Fill;
        List.Content = _items;
        Add(List);
    }

    /// <summary>How high it is when all can be seen.</summary>
    public float FullHeight => _items.ActualSize.Y + 2 * (Rim + Inset);

    protected ScrollList List { get; } =
        new()
        {
            Anchor = Anchor.Fill,
            Insets = new(Inset),
            Backdrop = Palette.Current.Card.Bottom,
            Margin = Rim,
        };

    /// <summary>The player sees it for the first time since it was opened.</summary>
    public virtual IEnumerator<Wait> Animate()
    {
        yield break;
    }

    public void AvatarSelected(UserAvatarSelectionItemBase newItem, int itemIndex)
    {
        AnalyticsButtonClickLogger.LogButtonClickEvent(_clickName, "button_press", Placement, "button");
        _currentItem?.UpdateState(false);
        newItem.UpdateState(true);
        _currentItem = newItem;
        Selected.Play();
        Choose(itemIndex);
    }

    /// <summary>The player wears it from now on.</summary>
    protected abstract void Choose(int index);

    protected T AddItem<T>(T item, int selectedIndex)
        where T : UserAvatarSelectionItemBase
    {
        _items.Add(item);
        if (item.ItemIndex != selectedIndex)
            return item;
        item.UpdateState(true);
        _currentItem = item;
        return item;
    }
}

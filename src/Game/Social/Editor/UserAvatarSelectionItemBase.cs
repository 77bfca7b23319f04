using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;

namespace TessaSort.Social;

/// <summary>Something that the player can show himself with, on a card of its own. What he wears has a tick, and what he cannot have yet a padlock.</summary>
public abstract class UserAvatarSelectionItemBase : Button
{
    /// <summary>How wide and high one is.</summary>
    public const float Edge = 248;

    const float Rim = 15;

    static readonly Color LockedGround = Color.Rgb(0xCBD3F6);

    readonly IUserAvatarSelectionListener _listener;
    readonly Widget _ground = new() { Size = new(Edge - 2 * Rim) };
    readonly Pill _mark = new()
    {
        Anchor = Anchor.TopRight,
        Pivot = new(0.5f),
        Offset = new(-14, -14),
        Size = new(68, 72),
        Lip = 7,
        Tone = Palette.Current.Green,
        Icon = new Art("check"),
        IconSize = 40,
        IsTouchable = false,
        Visible = false,
    };
    readonly Pill _lock = new()
    {
        Anchor = Anchor.Bottom,
        Offset = new(0, -18),
        Lip = 7,
        Tone = Palette.Current.Dark,
        Icon = new Art("lock"),
        IconSize = 32,
        TextSize = 38,
        IsTouchable = false,
        Visible = false,
    };

    /// <param name="itemIndex">What it stands for in the profile.</param>
    protected UserAvatarSelectionItemBase(IUserAvatarSelectionListener listener, int itemIndex)
    {
        (_listener, ItemIndex) = (listener, itemIndex);
        Size = new(Edge);
        Rounding = 52;
        Lip = 12;
        Shadow = 0.16f;
        Tone = Palette.Current.Card;
        Add(_ground);
        Add(ProfileImage);
        Add(_lock);
        Add(_mark);
    }

    public int ItemIndex { get; }

    public bool IsSelected => _mark.Visible;

    public abstract bool IsLocked { get; }

    protected Widget ProfileImage { get; } = new() { Size = new(Edge - Rim) };

    // What is locked is pale by itself.
    protected override Tone Shown => Tone;

    /// <summary>The player wears it, or does not any more.</summary>
    public void UpdateState(bool isSelected)
    {
        _mark.Visible = isSelected && !IsLocked;
        Tone = IsSelected ? Palette.Current.Blue : Palette.Current.Card;
    }

    /// <param name="lockText">What it takes to have it, in a few digits.</param>
    protected void SetupItem(Picture? image, Color ground, string lockText)
    {
        IsEnabled = !IsLocked;
        ProfileImage.Picture = image;
        ProfileImage.Alpha = IsLocked ? 0.5f : 1;
        _ground.Picture = new Groove(_ground.Size.Y, 40, IsLocked ? LockedGround : ground);
        (_lock.Visible, _lock.Text, _lock.Size) = (IsLocked, lockText, new(lockText.Length > 0 ? 156 : 84, 56));
    }

    protected virtual void OnButtonPressed()
    {
        if (!IsSelected)
            Select();
    }

    /// <summary>The player wants to wear it.</summary>
    protected void Select() => _listener.AvatarSelected(this, ItemIndex);

    protected sealed override void Click() => OnButtonPressed();

    protected override void Refuse() => _lock.PunchPosition(new(16, 0, 0), 0.4f, 14);
}

namespace TessaSort.Social;

/// <summary>Hears which of its items the player wants to wear.</summary>
public interface IUserAvatarSelectionListener
{
    void AvatarSelected(UserAvatarSelectionItemBase newItem, int itemIndex);
}

namespace TessaSort.Social;

/// <summary>Gives, once ever, the season's frame to whoever owns the best pass.</summary>
public sealed class UserFrameValidation(UserProfileAvatars avatars)
{
    public DBBool BattlepassFrameValidation { get; } = new("BattlepassFrameValidation", DBCollection.UserState);

    /// <summary>The player owns the best pass. Handed in by the one who sells it.</summary>
    public Bool HasBattlePassUltimateGoldPass { get; set; } = new();

    public void Validate()
    {
        if (BattlepassFrameValidation)
            return;
        if (HasBattlePassUltimateGoldPass)
            avatars.UserProfile.SetFrameId(avatars.GetFrameByType(FrameType.BattlePass).Index);
        BattlepassFrameValidation.SetValue(true);
    }
}

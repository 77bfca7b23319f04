using TessaSort.Economy;

namespace TessaSort.Events;

/// <summary>The event's document: when it comes, what there is to find, and what that brings.</summary>
public sealed class StickerHuntRemoteData : TokenEventRules
{
    /// <summary>By stage.</summary>
    public List<StickerHuntRemoteStageRewards> StageRewards = [];

    /// <summary>Without any that can be played there are those of <see cref="StickerHuntStagesCollection"/>.</summary>
    public List<StickerHuntStageData> StagesData = [];

    /// <summary>Flips with which the player begins.</summary>
    public int StartingTokensCount;

    /// <summary>So many stickers of the catalogue, from its start.</summary>
    public int UsableStickersCount;

    /// <summary>A film shows where stickers are.</summary>
    public bool RvHintEnabled;

    /// <summary>After so many cards in a row with nothing below them.</summary>
    public int DeadMovesToShowHint;

    /// <summary>Cards that one film uncovers.</summary>
    public int HintPerRV;

    /// <summary>Films a day; below 0 there is no end.</summary>
    public int HintRVCap;

    /// <summary>A film brings flips.</summary>
    public bool RvCardFlipsEnabled;

    /// <inheritdoc cref="HintRVCap"/>
    public int FlipRVCap;

    public int FlipTokenPerRV;

    /// <summary>Who has a flip for every card that is left may turn all at once.</summary>
    public bool RevealAllEnabled;

    /// <summary>A hint costs an advertisement instead of a film.</summary>
    public bool ShowInterstitial;

    public override int StagesCount => StickerHuntStagesCollection.GetCurrentStages(this).Count;

    public override List<LiveOpsRewardItem>? RewardsOf(int stage) => StageRewards.ElementAtOrDefault(stage)?.RewardsForStage;
}

using TessaSort.App;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using TessaSort.LiveOps;
using TessaSort.Social;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Quests;

/// <summary>The looks of a season. Its pictures are made when somebody first sees them.</summary>
/// <param name="Theme">By which the schedule can ask for it in another month.</param>
/// <param name="CollectionTargetName">What won levels bring, as in "shells".</param>
public sealed record BattlePassTheme(GameEventTheme Theme, LocalizationKeywords Name, LocalizationKeywords CollectionTargetName)
{
    /// <summary>Behind what won levels bring.</summary>
    public required Color Ground { get; init; }

    /// <summary>That of the side for everybody, and of the season's name.</summary>
    public Tone Tone { get; init; } = Palette.Current.Blue;

    /// <summary>What won levels bring.</summary>
    public Picture CollectibleIcon => field ??= new Portrait(Key, Color.White, KeyTilt);

    /// <summary>What stands for the season where there is room for one thing.</summary>
    public Picture InviteArt => Toys[0].Picture;

    /// <summary>What goes round the face of who has a pass.</summary>
    public FrameInfo SeasonalFrame => field ??= Frames.Season(Key, Ground, Color.Mix(Ground, Color.White, 0.5f));

    /// <summary>How it is met in the menu.</summary>
    public GameEventLook Look =>
        new(Name, BattlePassInviteDescription.With(new LocalizedText(CollectionTargetName)), CollectibleIcon, Ground)
        {
            WholeToy = InviteArt,
        };

    public required SeasonScene Scene { get; init; }

    /// <summary>What stands there. The first is the largest.</summary>
    public required IReadOnlyList<SeasonToy> Toys { get; init; }

    public required Func<Mesh> MakeKey { get; init; }

    /// <summary>How steeply one looks down on it.</summary>
    public float KeyTilt { get; init; } = 70;

    Mesh Key => field ??= MakeKey();
}

/// <param name="X">From the middle of the scene, and <paramref name="Y"/> from its lower edge.</param>
public sealed record SeasonToy(Func<Mesh> Make, float X, float Y, float Size, float Turn = 20, float Foot = 0.08f)
{
    public Picture Picture => field ??= new Portrait(Make(), Color.White, 22, Turn);
}

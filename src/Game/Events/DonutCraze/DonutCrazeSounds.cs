using TessaSort.App;

namespace TessaSort.Events;

/// <summary>What is heard in the bakery. What it shares with others is in <see cref="Feedbacks"/>.</summary>
static class DonutCrazeSounds
{
    public static readonly FeedbackPlayer DonutTapSound = new(() => Effects.Pop("E5")) { Haptic = HapticsSystem.PlayLightHaptic };
    public static readonly FeedbackPlayer DonutPlaceSound = new(() => Effects.Land("G4"))
    {
        PitchController = new(0, 2, 4, 7, 9, 12, 14, 16) { TimeOut = 2 },
    };
    public static readonly FeedbackPlayer DonutSlideSound = new(() => Effects.Swish("G4 C5"));
    public static readonly FeedbackPlayer DonutContainerBoxInSound = new(() => Effects.Swish("E5 A4"));
    public static readonly FeedbackPlayer DonutBoxCloseSound = new(() => Effects.Wood("C5 G4"));
}

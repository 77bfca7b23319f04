using TessaSort.Board;
using TessaSort.Engine.Interface;

namespace TessaSort.Level;

/// <summary>Says at the foot of something that the level is hard. Who sees it takes his time, and is less sad when he loses.</summary>
sealed class HardLevelTag : Pill
{
    public HardLevelTag(BoardContent board)
    {
        this.KeyWord = LocalizationKeywords.GenericHardLevel;
        Visible = board.HardLevelTagConfig.IsHardLevel;
        Tone = Palette.Current.Red;
        Anchor = Anchor.Bottom;
        Pivot = new(0.5f, 1);
        Offset = new(0, 14);
        Size = new(450, 72);
        TextSize = 44;
    }

    /// <summary>For the title of what asks or tells the player something about his level.</summary>
    public static Tone ToneOf(BoardContent board) => board.HardLevelTagConfig.IsHardLevel ? Palette.Current.Violet : Palette.Current.Red;
}

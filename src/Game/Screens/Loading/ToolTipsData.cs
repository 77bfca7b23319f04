/*
 * Holds the list of tips, each a text key with a picture. Board and Tray build small scenes from
 * the game's own pieces and wrap them in portraits, while the tips on boosters and the like use
 * round icons. In both, a string stands for one stack.
 */
using System.Numerics;
using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Screens;

/// <summary>What the player may learn while the game loads.</summary>
public sealed class ToolTipsData
{
    /// <summary>
    /// The palette is read when this object is made.
    /// </summary>
    public IReadOnlyList<ToolTips> ToolTipsList { get; init; } =
    [
        new(MetaDownloadingTxt1, Board("000", "0")),
        new(MetaDownloadingTxt2, Board("1111111111")),
        new(MetaDownloadingTxt3, Tray("022", "33", "551")),
        new(MetaDownloadingTxt4, Board("", "22", "00", "33", "11", "44", "55")),
        new(MetaDownloadingTxt5, Board("4433311")),
        new(MetaDownloadingTxt6, Tray("11", "44", "33")),
        new(MetaDownloadingTxt7, Board("2", "22", "0", "33", "222", "44", "2")),
        new(MetaDownloadingTxt8, Board("3333333333333")),
        new(ToolTipsDragBooster, new RoundIcon(new("swap"), Palette.Current.Green)),
        new(ToolTipsHammerBooster, new RoundIcon(new("hammer"), Palette.Current.Red)),
        new(ToolTipsCreateNewObj, new RoundIcon(new("home"), Palette.Current.Yellow)),
        new(ToolTipsProgressFast, new RoundIcon(new("shuffle"), Palette.Current.Blue)),
    ];

    // The first stack is in the middle, the others go round it; cells come as far as stacks do.
    static Portrait Board(params string[] stacks)
    {
        var board = new Node();
        for (int i = 0; i < stacks.Length; i++)
        {
            // Neighbours are taken from the end, the second stack at the last one. Index ^0 would
            // lie outside the array, so the middle has a case of its own, and there can be only as
            // many further stacks as there are neighbours.
            var place = i == 0 ? Vector3.Zero : HexFlatTop.Neighbours[^i];
            // An empty string still gets its cell, which leaves a visible gap.
            board.Add(Pieces.EmptyCell(place));
            board.Add(Pieces.Stack(stacks[i])).Position = place;
        }
        return new(board);
    }

    static Portrait Tray(params string[] stacks)
    {
        var tray = new Node();
        // Three stacks form a triangle: x is 0, 1 and 2, and the middle one is moved by -1.9 along
        // z.
        for (int i = 0; i < stacks.Length; i++)
            tray.Add(Pieces.Stack(stacks[i])).Position = new(i, 0, i == 1 ? -1.9f : 0);
        return new(tray);
    }
}

/*
 * Lists the editor's versions with their notes in a popup, turning round a history that is kept
 * oldest first because its last entry counts as the current version.
 */
using TessaSort.Engine.Interface;

namespace TessaSort.DevTools;

/// <summary>What has changed in the editor, the newest first.</summary>
sealed class EditorVersionNotes : Popup
{
    public EditorVersionNotes()
    {
        (Title, HasClose, ClosesOutside, Spacing) = ("What is new", true, true, 20);
        // Two labels for each version, run together into one column: 1.1, its notes, 1.0, its
        // notes.
        Content =
        [
            .. EditorVersionHistory
                .Versions.Reverse()
                .SelectMany(static version =>
                    new[]
                    {
                        new Label { Text = version.Version, Style = new(60, Palette.Current.Heading) },
                        new Label
                        {
                            Text = version.Notes,
                            Style = new(46, Palette.Current.Card.Ink) { IsHeavy = false },
                        },
                    }
                ),
        ];
    }
}

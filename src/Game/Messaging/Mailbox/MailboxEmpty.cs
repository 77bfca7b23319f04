/*
 * Puts a letter icon above a line of words that the caller picks, for a folder with nothing in it;
 * the icon is added first, so it is the child that breathes.
 */
using TessaSort.Engine.Interface;
using TessaSort.Engine.Tweens;

namespace TessaSort.Messaging;

/// <summary>There is nothing to be read now.</summary>
sealed class MailboxEmpty : Column
{
    public MailboxEmpty(LocalizationKeywords words)
    {
        Offset = new(0, 120);
        Spacing = 30;
        Add(new Toy(Post.LetterIcon, 420, foot: 0.2f) { Alpha = 0.85f });
        Add(
            new Label
            {
                KeyWord = words,
                Style = new(56, Palette.Current.Heading),
                MostWidth = 860,
            }
        );
    }

    protected override void Created() => Children[0].Breathe(0.06f);
}

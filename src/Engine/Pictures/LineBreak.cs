using System.Globalization;
using System.Text;

namespace TessaSort.Engine.Pictures;

/// <summary>Where a text may go on in a new line: after spaces and hyphens, and in Japanese, which has none, after a phrase.</summary>
static class LineBreak
{
    // What belongs to the character before it: closing marks, small kana, the long vowel.
    const string NeverFirst = "、。，．・：；？！‥…ー〜～々ヽヾゝゞぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ％℃!?,.:;%)]}’”";

    // What belongs to the character after it.
    const string NeverLast = "([{‘“￥＄$#";

    // Kanji that go on with a verb after the kana of another one, as in 受け取る.
    const string SecondVerbs = "取切込直継続得";

    public static bool IsAllowed(Rune before, Rune after)
    {
        if (Rune.IsWhiteSpace(after))
            return false;
        if (Rune.IsWhiteSpace(before))
            return before.Value is not ('\u00A0' or '\u202F' or '\u2007');
        if (before.Value is '-' or '\u2010' or '\u2013' or '\u2014')
            return Rune.IsLetter(after);
        if (before.Value == '\u200B')
            return true;
        return (StandsAlone(before) || StandsAlone(after)) && !IsNeverFirst(after) && !IsNeverLast(before) && EndsPhrase(before, after);
    }

    // A phrase ends with hiragana or a mark, and the next one begins with anything but hiragana. Only を never stands within a word.
    static bool EndsPhrase(Rune before, Rune after) =>
        before.Value == 'を'
        || Rune.GetUnicodeCategory(before) == UnicodeCategory.OtherPunctuation
        || IsNeverLast(after)
        || !IsHiragana(after)
            && (
                IsHiragana(before) && before.Value is not ('お' or 'ご') && !Contains(SecondVerbs, after)
                || Rune.GetUnicodeCategory(before) == UnicodeCategory.ClosePunctuation
            );

    static bool IsHiragana(Rune character) => character.Value is >= 0x3041 and < 0x30A0;

    static bool IsNeverFirst(Rune character) =>
        Contains(NeverFirst, character)
        || Rune.GetUnicodeCategory(character) is UnicodeCategory.ClosePunctuation or UnicodeCategory.FinalQuotePunctuation;

    static bool IsNeverLast(Rune character) =>
        Contains(NeverLast, character)
        || Rune.GetUnicodeCategory(character) is UnicodeCategory.OpenPunctuation or UnicodeCategory.InitialQuotePunctuation;

    static bool Contains(string characters, Rune one) => one.IsBmp && characters.Contains((char)one.Value);

    static bool StandsAlone(Rune character) =>
        character.Value is >= 0x2E80 and < 0xA000 or >= 0xF900 and < 0xFB00 or >= 0xFF00 and < 0xFFA0 or >= 0x20000 and < 0x40000;
}

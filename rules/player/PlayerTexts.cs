using System.Globalization;
using System.Text;

namespace Rules.Player;

/// <summary>What players write for others to read: greetings, chat, notices. Client and server clean it alike.</summary>
public static class PlayerTexts
{
    internal const char NonJoiner = '\u200C', Joiner = '\u200D';

    /// <summary>More accents on a letter reach into the lines around.</summary>
    internal const int MostAccents = 3;

    /// <summary>More of them push away what others wrote.</summary>
    const int MostBreaks = 3;

    /// <summary>Letters and signs that show nothing, though they count as such.</summary>
    const string Blanks = "\u115F\u1160\u3164\uFFA0\u2800\u034F\u17B4\u17B5";

    /// <summary>
    /// Without what one can't see, without the brackets that screens take for colours, in few lines, and with stars in place of words that hurt. Empty
    /// when nothing can be seen.
    /// </summary>
    public static string Clean(string text)
    {
        var (plain, accents, breaks) = (new StringBuilder(text.Length), 0, 0);
        foreach (var letter in text.Trim().EnumerateRunes())
        {
            accents = Rune.GetUnicodeCategory(letter) == UnicodeCategory.NonSpacingMark ? accents + 1 : 0;
            if (letter.Value == '\n' || !IsHidden(letter) && accents <= MostAccents)
                plain.Append(letter.Value switch { '[' => "(", ']' => ")", '\n' when ++breaks > MostBreaks => " ", _ => letter.ToString() });
        }

        for (var place = plain.Length - 1; place >= 0; place--)
            if (!Joins(plain.ToString(), place))
                plain.Remove(place, 1);
        return BannedWordTable.Instance.Replace(plain.ToString().Trim(), '*');
    }

    /// <summary>Nobody sees it, or it moves what stands around.</summary>
    public static bool IsHidden(Rune letter) => letter.Value is not (NonJoiner or Joiner)
        && (Rune.GetUnicodeCategory(letter) is UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.PrivateUse or UnicodeCategory.OtherNotAssigned
            or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator || letter == Rune.ReplacementChar || Blanks.Contains(letter.ToString()));

    /// <summary>False for a joiner that joins nothing: Persian words and joined emoji need them between two signs; anywhere else they hide.</summary>
    internal static bool Joins(string text, int place) => text[place] is not (NonJoiner or Joiner)
        || place > 0 && place < text.Length - 1 && IsSign(text[place - 1]) && IsSign(text[place + 1]);

    static bool IsSign(char letter) => !char.IsWhiteSpace(letter) && letter is not (NonJoiner or Joiner) && !char.IsAsciiLetterOrDigit(letter);
}

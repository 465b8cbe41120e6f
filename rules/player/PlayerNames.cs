using System.Globalization;
using System.Text;

namespace Rules.Players;

/// <summary>What a name may be, for client and server alike.</summary>
public static class PlayerNames
{
    /// <summary>A letter with all its accents, or a joined emoji, is never longer.</summary>
    const int LongestLetter = 16, MostAccents = 3;

    const char NonJoiner = '\u200C', Joiner = '\u200D';

    /// <summary>Letters and signs that show nothing, though they count as such.</summary>
    const string Blanks = "\u115F\u1160\u3164\uFFA0\u2800\u034F\u17B4\u17B5";

    /// <summary>Letters of other scripts that look like ours, and ours that look like each other.</summary>
    static readonly Dictionary<char, char> _looks =
        "АаВЕеКМНОоРрСсТУуХхІіЈјЅѕԁһԛԝΑΒΕΖΗΙΚΜΝΟοΡρΤΥΧνιI10".Zip(
        "aabeekmhooppcctyyxxiijjssdhqwabezhikmnoopptyxvillo").ToDictionary(pair => pair.First, pair => pair.Second);

    /// <summary>As people count: a letter with its accents is one.</summary>
    public static int LengthOf(string text) => new StringInfo(text).LengthInTextElements;

    /// <summary>Neither too short nor too long, it can be read, and it shows as it is.</summary>
    public static bool IsFine(string name, int shortest, int longest) =>
        name.Length <= longest * LongestLetter && LengthOf(name) is var length && length >= shortest && length <= longest
        && name == name.Trim() && name.EnumerateRunes().Any(Rune.IsLetterOrDigit) && !name.EnumerateRunes().Any(IsOdd)
        && !HasTowers(name) && JoinersJoin(name);

    /// <summary>The same for names that one can't tell apart.</summary>
    public static string LookOf(string name) =>
        string.Concat(name.Normalize(NormalizationForm.FormKC).Select(letter => _looks.GetValueOrDefault(letter, letter))).ToLowerInvariant();

    /// <summary>Any script is fine; what one can't see or what pretends to be layout is not.</summary>
    static bool IsOdd(Rune letter) => letter.Value is not (NonJoiner or Joiner) && Rune.GetUnicodeCategory(letter) is UnicodeCategory.Control or UnicodeCategory.Format
        or UnicodeCategory.PrivateUse or UnicodeCategory.OtherNotAssigned or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator
        || letter == Rune.ReplacementChar || $"<>[]{{}}{Blanks}".Contains(letter.ToString());

    /// <summary>So many accents reach into the lines around.</summary>
    static bool HasTowers(string name)
    {
        var accents = 0;
        return name.EnumerateRunes().Any(letter => (accents = Rune.GetUnicodeCategory(letter) == UnicodeCategory.NonSpacingMark ? accents + 1 : 0) > MostAccents);
    }

    /// <summary>Persian words and joined emoji need them between two signs; anywhere else they hide.</summary>
    static bool JoinersJoin(string name) =>
        !name.Where((letter, place) => letter is NonJoiner or Joiner && !(place > 0 && place < name.Length - 1 && IsSign(name[place - 1]) && IsSign(name[place + 1]))).Any();

    static bool IsSign(char letter) => !char.IsWhiteSpace(letter) && letter is not (NonJoiner or Joiner) && !char.IsAsciiLetterOrDigit(letter);
}

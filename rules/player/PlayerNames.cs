using System.Globalization;
using System.Text;

namespace Rules.Player;

/// <summary>What players and clans may be called, for client and server alike.</summary>
public static class PlayerNames
{
    const int Shortest = 2, Longest = 16;

    /// <summary>A letter with all its accents is never longer.</summary>
    const int LongestLetter = 16;

    /// <summary>What stands in names beside letters and digits: "Jean-Luc O'Neil", "St. Clair".</summary>
    const string Signs = " -_'.\u2019\u00B7\u30FB";

    /// <summary>Letters of other scripts that look like ours, and ours that look like each other.</summary>
    static readonly Dictionary<char, char> _looks =
        "АаВЕеКМНОоРрСсТУуХхІіЈјЅѕԁһԛԝΑΒΕΖΗΙΚΜΝΟοΡρΤΥΧνιI10".Zip(
        "aabeekmhooppcctyyxxiijjssdhqwabezhikmnoopptyxvillo").ToDictionary(pair => pair.First, pair => pair.Second);

    /// <summary>As people count: a letter with its accents is one.</summary>
    static int LengthOf(string text) => new StringInfo(text).LengthInTextElements;

    /// <summary>Neither too short for a name nor too long.</summary>
    public static bool Fits(string text) => text.Length <= Longest * LongestLetter && LengthOf(text) is >= Shortest and <= Longest;

    /// <summary>It fits, it can be read, and it shows as it is.</summary>
    public static bool IsFine(string name) =>
        Fits(name) && name == name.Trim() && name.EnumerateRunes().Any(Rune.IsLetterOrDigit) && name.EnumerateRunes().All(CanHold)
        && !HasTowers(name) && Enumerable.Range(0, name.Length).All(place => PlayerTexts.Joins(name, place));

    /// <summary>Letters and digits of any script, and the signs of ordinary names.</summary>
    public static bool CanHold(Rune letter) => !PlayerTexts.IsHidden(letter) && (Rune.IsLetterOrDigit(letter) || Signs.Contains(letter.ToString())
        || letter.Value is PlayerTexts.NonJoiner or PlayerTexts.Joiner || Rune.GetUnicodeCategory(letter) is UnicodeCategory.NonSpacingMark or UnicodeCategory.SpacingCombiningMark);

    /// <summary>The same for names that one can't tell apart.</summary>
    public static string LookOf(string name) =>
        string.Concat(name.Normalize(NormalizationForm.FormKC).Select(letter => _looks.GetValueOrDefault(letter, letter))).ToLowerInvariant();

    /// <summary>Accents that reach into the lines around.</summary>
    static bool HasTowers(string name)
    {
        var accents = 0;
        return name.EnumerateRunes().Any(letter => (accents = Rune.GetUnicodeCategory(letter) == UnicodeCategory.NonSpacingMark ? accents + 1 : 0) > PlayerTexts.MostAccents);
    }
}

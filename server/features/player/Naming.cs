using System.Globalization;
using System.Text;

namespace Server;

/// <summary>What players may be called, and what they are called until they choose.</summary>
static class Naming
{
    const int ShortestName = 2;
    const int LongestName = 16;
    const int Tries = 50;

    /// <summary>Of players whose country is not known.</summary>
    const string Nowhere = "ZZ";

    static readonly string[] Titles = ["Iron", "Swift", "Stone", "Golden", "Quiet", "Wild", "Lucky", "Red", "Steel", "Thunder"];
    static readonly string[] Names = ["Fist", "Jab", "Hook", "Bear", "Wolf", "Hammer", "Falcon", "Tiger", "Corner", "Bell"];

    public static void CheckName(Request request, string name)
    {
        request.Require(IsFine(name, ShortestName, LongestName), "The name is not allowed", ExceptionCodes.INVALID_CHARACTER_NAME);
        request.Require(!BannedWordTable.Instance.ContainsBannedWord(name), "The name offends", ExceptionCodes.SPAM_CHARACTER_NAME);
        request.Require(IsFree(request, name), "The name is taken", ExceptionCodes.DUPLICATED_CHARACTER_NAME);
    }

    /// <summary>Whether a name is neither too short nor too long, and shows as it is.</summary>
    public static bool IsFine(string name, int shortest, int longest) => name.Length >= shortest && name.Length <= longest && name == name.Trim() && !name.EnumerateRunes().Any(IsOdd);

    public static string CheckCountry(Request request, string country)
    {
        request.Require(country == Nowhere || CountryTable.Instance.Get(country) != null, "There is no such country");
        return country;
    }

    /// <summary>A name that nobody has; empty when too many are taken.</summary>
    public static string Propose(Request request) =>
        Enumerable.Range(0, Tries).Select(_ => $"{Chance.Pick(Titles)}{Chance.Pick(Names)}{Chance.Next(10, 1000)}")
            .FirstOrDefault(name => IsFree(request, name), "");

    static bool IsFree(Request request, string name) => request.Accounts.Owner("name", name) is null && request.People.Named(name) is null;

    /// <summary>Any script is fine; what one cannot see or what pretends to be layout is not.</summary>
    static bool IsOdd(Rune letter) => Rune.GetUnicodeCategory(letter) is UnicodeCategory.Control or UnicodeCategory.Format
        or UnicodeCategory.PrivateUse or UnicodeCategory.OtherNotAssigned or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator
        || letter == Rune.ReplacementChar || "<>[]{}".Contains(letter.ToString());
}

using System.Text.RegularExpressions;

namespace Game.Data;

/// <summary>Which numbers a text says, in figures or in words.</summary>
public static partial class NumberWords
{
    static readonly Dictionary<string, double> _english = new(StringComparer.OrdinalIgnoreCase)
    {
        ["two"] = 2, ["three"] = 3, ["four"] = 4, ["five"] = 5, ["six"] = 6, ["seven"] = 7, ["eight"] = 8, ["nine"] = 9, ["ten"] = 10, ["eleven"] = 11, ["twelve"] = 12, ["nineteen"] = 19,
        ["twenty"] = 20, ["thirty"] = 30, ["forty"] = 40, ["fifty"] = 50, ["hundred"] = 100, ["thousand"] = 1000,
    };

    /// <summary>Where one language counts, the other may name a place or a share.</summary>
    static readonly Dictionary<string, double[]> _shares = new(StringComparer.OrdinalIgnoreCase)
        { ["second"] = [2], ["third"] = [3], ["fourth"] = [4], ["quarter"] = [4, 25], ["fifth"] = [5, 20], ["tenth"] = [10] };

    /// <summary>How Koreans count things and days, and what stands before a unit.</summary>
    static readonly Dictionary<double, (string Things, string Units)> _korean = new()
    {
        [2] = ("두|둘|한두|이틀", "이"), [3] = ("세|셋|두세|사흘", "삼"), [4] = ("네|넷|나흘", "사"), [5] = ("다섯|닷새", "오"), [6] = ("여섯|엿새", "육"), [7] = ("일곱|이레|일주일", "칠"),
        [8] = ("여덟|여드레", "팔"), [9] = ("아홉|아흐레", "구"), [10] = ("열", "십"), [11] = ("열한|열하나|열하루", "십일"), [12] = ("열두|열둘", "십이"), [20] = ("스무|스물", "이십"),
        [30] = ("서른", "삼십"), [40] = ("마흔", "사십"), [50] = ("쉰", "오십"), [100] = ("백", "백"), [1000] = ("천", "천"),
    };

    public static IEnumerable<double> InEnglish(string text) =>
        FiguresIn(text).Concat(Words().Matches(text).Where(word => _english.ContainsKey(word.Value)).Select(word => _english[word.Value])).Distinct();

    /// <summary>What one of two texts counts, and the other doesn't.</summary>
    public static IEnumerable<double> Differences(string english, string korean)
    {
        var (said, shares) = (InEnglish(english).ToList(), Words().Matches(english).SelectMany(word => _shares.GetValueOrDefault(word.Value, [])).ToList());
        return said.Where(number => !FiguresIn(korean).Contains(number) && !SaysInKorean(korean, number)).Concat(FiguresIn(korean).Except(said).Except(shares));
    }

    static bool SaysInKorean(string text, double number) => _korean.TryGetValue(number, out var words)
        && Regex.IsMatch(text, $"(?<![가-힣])({words.Things}|{words.Units} ?(년|월|주|일|분|초|층|위|번|대|인|점|라운드|회|승|차|단계|개월|호|장|쪽|등급))");

    /// <summary>One of something is no number, but a word like any other.</summary>
    static IEnumerable<double> FiguresIn(string text) => Figures().Matches(Marks().Replace(text, ""))
        .Select(number => double.Parse(number.Value.Replace(",", "", StringComparison.Ordinal), CultureInfo.InvariantCulture)).Where(number => number > 1);

    [GeneratedRegex(@"(?<![A-Za-z0-9_.])\d+(,\d{3})*(\.\d+)?")] private static partial Regex Figures();

    [GeneratedRegex(@"(?<![\w-])[A-Za-z]+(?![\w-])")] private static partial Regex Words();

    [GeneratedRegex(@"\{[^}]*\}|\[[^\]]*\]")] private static partial Regex Marks();
}

using Career;

namespace Bouts;

/// <summary>
/// Accounts with all the gear, skills and chips that they had at some time, as tools/career --meetings keeps them. They fight for the players of all
/// tables. Without any these have levels and nothing else.
/// </summary>
static class RealAccounts
{
    /// <summary>Helpers inherit it.</summary>
    const string Variable = "BOUTS_ACCOUNTS";

    const int Rico = 1001;

    /// <summary>What a new player knows.</summary>
    static readonly short[] _skills = [601, 101, 901];

    static List<Kept>? _all;

    /// <summary>With commas between them.</summary>
    public static string Folders
    {
        get => Environment.GetEnvironmentVariable(Variable) ?? "";
        set => Environment.SetEnvironmentVariable(Variable, value);
    }

    static List<Kept> All => _all ??= Folders.Length == 0 ? [] :
        [.. Arguments.Accounts(Folders).Select(static file => Kept.Of(Path.GetFileNameWithoutExtension(file), File.ReadAllText(file)))];

    /// <summary>The level of all his stats that makes somebody with nothing else as strong as that. The stronger players are, the more they have that is no level.</summary>
    public static int LevelFor(double strength)
    {
        const double Least = 1.25, Most = 1.65, OfEach = 0.006;
        const int Beginner = 26;
        return (int)Math.Max(1, Math.Round(strength * Math.Clamp(Least + OfEach * (strength - Beginner), Least, Most)));
    }

    /// <summary>Who came to such a meeting, another one each time; else who is as strong as that, or nearly so. None without accounts.</summary>
    public static MatchUserProfile? Find(string meeting, int seed, double strength) =>
        All.FindAll(one => one.Meeting == meeting) is { Count: > 0 } known ? known[seed % known.Count].As(Rico) : Find(strength);

    /// <param name="boxer">Under whose name: a player's second boxer is like his first one was before.</param>
    public static MatchUserProfile? Find(double strength, int boxer = Rico) => All.MinBy(one => Math.Abs(one.Strength - strength))?.As(boxer);

    /// <summary>Several boxers of who came to a meeting; none without accounts.</summary>
    /// <param name="worths">Of the others, in parts of the first one's strength.</param>
    public static List<MatchUserProfile> Team(string meeting, int seed, double strength, IEnumerable<double> worths) =>
        Find(meeting, seed, strength) is { } first ? [first, .. worths.Select((worth, n) => Find(worth * Kept.StrengthOf(first), Rico + 1 + n)!)] : [];

    /// <summary>Who fights for a player of such a strength: an account, or somebody with levels and nothing else.</summary>
    public static Corner PlayerOf(double strength, string meeting = "", int seed = 0) =>
        Find(meeting, seed, strength) is { } account ? Corner.Of(account, 0) : new(Rico, Level: LevelFor(strength), Skills: _skills);

    public static int Tell()
    {
        foreach (var one in All.OrderBy(one => one.Strength))
            Console.WriteLine($"{one.Meeting,-12}{one.Strength,6:0}  level {one.As(Rico).UserLevel,3}, {one.As(Rico).SCORE,5} star points");
        return 0;
    }

    sealed record Kept(string Meeting, string Json, double Strength)
    {
        public static Kept Of(string meeting, string json) => new(meeting, json, StrengthOf(JsonMapper.ToObject<MatchUserProfile>(json)!));

        public static double StrengthOf(MatchUserProfile profile) => Career.Strength.Of(new BasePlayerDataBuilder(profile).Build()!).Total;

        /// <summary>All that is his says whose it is.</summary>
        public MatchUserProfile As(int boxer) => JsonMapper.ToObject<MatchUserProfile>(Json.Replace($"haracter_id\":{Rico}", $"haracter_id\":{boxer}", StringComparison.Ordinal))!;
    }
}

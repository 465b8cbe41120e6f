namespace Server;

/// <summary>What the players of this server have won in seasons, so that they meet on the boards. The people of the gym need none: theirs follows from the date.</summary>
public sealed class SeasonPoints
{
    /// <summary>Boards show the last season at most. Whoever stays away for weeks still finds what his place in an older one has brought.</summary>
    internal const int SeasonsKept = 13;

    [JsonAttrib] public List<SeasonScore> All { get; set; } = [];

    public IEnumerable<SeasonScore> Of(Season season) => All.Where(one => one.Kind == season.Kind && one.Season == season.Number);

    public SeasonScore? Find(Season season, long member) => Of(season).FirstOrDefault(one => one.Member == member);
}

public sealed class SeasonScore
{
    [JsonAttrib] public SeasonKind Kind { get; set; }
    [JsonAttrib] public int Season { get; set; }
    [JsonAttrib] public long Member { get; set; }
    [JsonAttrib] public long Points { get; set; }
}

public static class SeasonPointsOfAccounts
{
    /// <summary>Tells all boards what the player has in a season by now.</summary>
    public static void Score(this Account account, Season season, long points)
    {
        var all = account.Home.ChangeWorld<SeasonPoints>();
        if (all.Find(season, account.MemberIdx) is { } known)
        {
            known.Points = points;
            return;
        }

        all.All.RemoveAll(old => old.Kind == season.Kind && old.Season < season.Number - SeasonPoints.SeasonsKept);
        all.All.Add(new() { Kind = season.Kind, Season = season.Number, Member = account.MemberIdx, Points = points });
    }
}

/// <summary>Who is in a group with whom. All in it see the same people.</summary>
public sealed class SeasonGroups
{
    /// <summary>Who fight each other differ by such a share of their star points at most: each hundredth is worth two victories in a hundred.</summary>
    const double Alike = 0.03;

    [JsonAttrib] public List<SeasonGroup> All { get; set; } = [];

    /// <summary>The player's group: the one where he fits best, or a new one.</summary>
    internal static SeasonGroup Join(Account account, Season season, int size, int grade, double strength, Func<IEnumerable<long>> fill)
    {
        if (account.Home.World<SeasonGroups>().All.Find(one => one.Kind == season.Kind && one.Season == season.Number && one.Players.Contains(account.MemberIdx)) is { } own)
            return own;

        var groups = account.Home.ChangeWorld<SeasonGroups>().All;
        groups.RemoveAll(old => old.Kind == season.Kind && old.Season < season.Number - SeasonPoints.SeasonsKept);
        var group = groups.Where(one => one.Kind == season.Kind && one.Season == season.Number && one.Grade == grade && one.Players.Count < size
            && Math.Abs(one.Strength - strength) <= Alike * strength).MinBy(one => Math.Abs(one.Strength - strength));
        if (group == null)
            groups.Add(group = new() { Kind = season.Kind, Season = season.Number, Grade = grade, Strength = strength, Others = [.. fill().Take(size - 1)] });
        group.Players.Add(account.MemberIdx);
        return group;
    }
}

public sealed class SeasonGroup
{
    [JsonAttrib] public SeasonKind Kind { get; set; }
    [JsonAttrib] public int Season { get; set; }
    [JsonAttrib] public int Grade { get; set; }

    /// <summary>Star points of whom its members fight, when these are the others of the group; else 0.</summary>
    [JsonAttrib] public double Strength { get; set; }

    /// <summary>Of this server.</summary>
    [JsonAttrib] public List<long> Players { get; set; } = [];

    /// <summary>Of the gym. The last of them leave when more players come.</summary>
    [JsonAttrib] public List<long> Others { get; set; } = [];
}

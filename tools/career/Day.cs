namespace Career;

/// <summary>What one day of a career brought.</summary>
sealed class Day(int number)
{
    public int Number => number;
    public int Matches => Fought.Values.Sum(kind => kind.matches);
    public int Won => Fought.Values.Sum(kind => kind.won);

    /// <summary>Matches by their kind.</summary>
    public Dictionary<string, (int matches, int won)> Fought { get; } = [];

    /// <summary>Opponents of the arcade who were beaten today.</summary>
    public int Opponents { get; set; }

    /// <summary>Bouts of the last night in which his boxer stood alone, and the gold that went with them.</summary>
    public (int Bouts, int Won, int Gold) Night { get; private set; }

    /// <summary>Minutes without energy for any match.</summary>
    public int Stopped { get; set; }

    /// <summary>A level, an opponent, a piece of gear: something rose.</summary>
    public bool HasGrown { get; private set; }

    public Money Money { get; } = new();
    public Strength Strength { get; private set; } = null!;
    public int Level { get; private set; }
    public long StarPoints { get; private set; }

    /// <summary>In the group of the week, when he goes to bed.</summary>
    public int Place { get; private set; }
    public long Gold { get; private set; }
    public int Diamonds { get; private set; }
    public int Boxers { get; private set; }

    /// <summary>Levels reached in the training pass and in the season pass that run.</summary>
    public (int training, int season) Passes { get; private set; }

    public void Note(string kind, bool isWon)
    {
        var (matches, won) = Fought.GetValueOrDefault(kind);
        Fought[kind] = (matches + 1, won + (isWon ? 1 : 0));
    }

    public void Visited(bool isWon, int gold) => Night = (Night.Bouts + 1, Night.Won + (isWon ? 1 : 0), Night.Gold - gold);

    public void Close(Account account, Strength strength, bool hasGrown)
    {
        var profile = account.Get<ProfileData>();
        Strength = strength;
        HasGrown = hasGrown;
        Level = profile.Level;
        StarPoints = profile.Score;
        Place = 1 + (account.Get<Groups>().All.Where(group => group.Kind == SeasonKind.League).MaxBy(group => group.Season)?.Members
            .Count(member => account.People.At(member).StarPoints > StarPoints) ?? 0);
        Passes = (account.Get<MissionPassRun>().Level, account.Get<SeasonPassRuns>().Runs.MaxBy(run => run.Season)?.Level ?? 0);
        (Gold, Diamonds, Boxers) = (profile.Gold, (int)(profile.Cash + profile.BonusCash), account.Get<Boxers>().Presets.Count);
    }
}

/// <summary>Gold and diamonds by the request that brought or took them.</summary>
sealed class Money
{
    public Dictionary<string, (long gold, long diamonds)> ByPath { get; } = [];

    public void Note(string path, long gold, long diamonds)
    {
        var known = ByPath.GetValueOrDefault(path);
        ByPath[path] = (known.gold + gold, known.diamonds + diamonds);
    }
}

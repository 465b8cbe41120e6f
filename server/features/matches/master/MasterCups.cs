using Server.Features.Matches;

namespace Server.Features.Matches.Master;

/// <summary>The master leagues of this server: one for each hundred who are about as good.</summary>
public sealed class MasterCups
{
    [JsonAttrib] public List<MasterCup> All { get; set; } = [];
}

/// <summary>One of them in one season.</summary>
public sealed class MasterCup
{
    public const int Size = 100;

    /// <summary>Whom everybody hunts, those with the most star points. As many reach the final.</summary>
    public const int Hunted = 5;

    /// <summary>Star points between one and the next.</summary>
    const int Width = 400;

    /// <summary>Players who stay away for so many seasons still find what their place or their vote has brought.</summary>
    const int SeasonsToCome = 26;

    /// <summary>For so long their matches can be watched.</summary>
    internal const int DaysOfBouts = 30;

    [JsonAttrib] public int Season { get; set; }
    [JsonAttrib] public int Band { get; set; }

    /// <summary>Players of this server.</summary>
    [JsonAttrib] public List<MasterPlayer> Players { get; set; } = [];

    /// <summary>Of the gym. The last of them leave when players come.</summary>
    [JsonAttrib] public List<long> Others { get; set; } = [];

    /// <summary>The best defender of the preliminary is one of them.</summary>
    [JsonAttrib] public List<long> Targets { get; set; } = [];

    /// <summary>The best attackers of the preliminary, the first place first; nobody until it is over. Only they fight on, each against the others.</summary>
    [JsonAttrib] public List<long> Finalists { get; set; } = [];

    /// <summary>What players of this server have voted.</summary>
    [JsonAttrib] public List<MasterBallot> Ballots { get; set; } = [];
    [JsonAttrib] public List<MasterBout> Bouts { get; set; } = [];

    /// <summary>How people of the gym have done against players.</summary>
    [JsonAttrib] public List<MasterDefence> Defences { get; set; } = [];

    /// <summary>When its phases are.</summary>
    public Season Days => MasterDays.Season(Season);

    public static int BandOf(long starPoints) => (int)(starPoints / Width);

    /// <summary>Makes it when nobody has asked for it before, so that there is a past from the first day on.</summary>
    public static MasterCup Of(AccountStore accounts, Season season, int band)
    {
        if (accounts.World<MasterCups>().All.Find(one => one.Season == season.Number && one.Band == band) is not { } cup)
        {
            var people = accounts.People.Rivals(Width * band + Width / 2, 0).Take(Size).ToList();
            cup = new() { Season = season.Number, Band = band, Others = people, Targets = [.. people.OrderByDescending(one => accounts.People.At(one).StarPoints).Take(Hunted)] };
            cup.Others = [.. cup.Targets, .. people.Except(cup.Targets)];
            var all = accounts.ChangeWorld<MasterCups>().All;
            all.RemoveAll(old => old.Season < season.Number - (old.Players.Count + old.Ballots.Count > 0 ? SeasonsToCome : 2));
            all.Add(cup);
        }

        if (cup.Finalists.Count == 0 && season.StateAt(accounts.Now) >= eMasterLeagueState.FINAL_READY)
        {
            accounts.ChangeWorld<MasterCups>();
            cup.Finalists = [.. cup.Standings(season.StartOf(eMasterLeagueState.FINAL_READY)).Take(Hunted).Select(one => one.Member)];

            // Points of the first round stay, but the final has victories of its own.
            cup.Players.ForEach(player => (player.Wins, player.Losses) = (0, 0));
        }
        return cup;
    }

    /// <summary>A player's score in the season that runs, or in the last one until he comes to it.</summary>
    internal static int ScoreOf(Account account) => account.Get<MasterRun>() is { IsIn: true } run
        ? Of(account.Home, MasterDays.Season(run.Season), run.Band).Players.Find(one => one.Member == account.MemberIdx)?.Score ?? 0 : account.Get<MasterRun>().LastScore;

    /// <summary>Everybody's score by a moment, the first place first.</summary>
    public List<(long Member, int Score)> Standings(DateTime now) =>
    [
        .. Players.Select(one => (one.Member, one.Score))
            .Concat(Others.Take(Size - Players.Count).Select(other => (Member: other, Score: MasterForm.AttacksOf(other, Days, eMasterLeagueState.PRELIMINARY_PLAY, now).Score
                + (Finalists.Contains(other) ? MasterForm.AttacksOf(other, Days, eMasterLeagueState.FINAL_PLAY, now).Score : 0))))
            .OrderByDescending(one => one.Score).ThenBy(one => one.Member),
    ];

    /// <summary>Whom a member can attack in a phase; nobody when he only watches it.</summary>
    public IEnumerable<long> TargetsOf(long member, eMasterLeagueState phase) => phase switch
    {
        eMasterLeagueState.PRELIMINARY_PLAY => Targets.Where(one => one != member),
        eMasterLeagueState.FINAL_PLAY when Finalists.Contains(member) => Finalists.Where(one => one != member),
        _ => [],
    };

    /// <summary>A player's attack is over: it counts for whoever was attacked, too.</summary>
    public void Attacked(long target, eMasterLeagueState phase, bool isHeld)
    {
        if (Players.Find(one => one.Member == target) is { } player)
        {
            player.Defended(isHeld);
            return;
        }

        if (Defences.Find(one => one.Member == target && one.Phase == phase) is not { } defence)
            Defences.Add(defence = new() { Member = target, Phase = phase });
        (defence.Held, defence.Fallen) = isHeld ? (defence.Held + 1, defence.Fallen) : (defence.Held, defence.Fallen + 1);
    }

    /// <summary>What somebody of the gym has held by now, against players and all others.</summary>
    internal Defence DefenceOf(long member, eMasterLeagueState phase, DateTime now)
    {
        var (others, players) = (MasterForm.DefenceOf(member, Days, phase, now), Defences.Find(one => one.Member == member && one.Phase == phase));
        return players == null ? others : others with { Count = others.Count + players.Held + players.Fallen, Wins = others.Wins + players.Held };
    }

    /// <summary>Who held best in the preliminary.</summary>
    public long BestDefender(DateTime now) => Targets.OrderByDescending(one => DefenceOf(one, eMasterLeagueState.PRELIMINARY_PLAY, now).Wins).ThenBy(one => one).FirstOrDefault();

    /// <summary>Who was the right one to vote for; 0 while it is open.</summary>
    public long WinnerOf(eMasterLeaguePredictionType type, DateTime now) => type == eMasterLeaguePredictionType.PRELIMINARY_VOTE
        ? now >= Days.StartOf(eMasterLeagueState.FINAL_READY) ? BestDefender(now) : 0
        : now >= Days.End ? Standings(Days.End)[0].Member : 0;

    /// <summary>Votes for each who can be chosen. Those of the gym come in evenly while the ballot is open, most of them for whom everybody expects to win.</summary>
    public List<(long Member, int Votes)> VotesOf(eMasterLeaguePredictionType type, DateTime now)
    {
        const int Voters = 1900;
        var season = Days;
        var isFinal = type == eMasterLeaguePredictionType.FINAL_VOTE;
        var (start, end) = isFinal ? (season.StartOf(eMasterLeagueState.FINAL_READY), season.StartOf(eMasterLeagueState.FINAL_PLAY))
            : (season.StartOf(eMasterLeagueState.PRELIMINARY_READY), season.StartOf(eMasterLeagueState.PRELIMINARY_PLAY));
        if (now < start)
            return [];

        var candidates = isFinal ? Finalists : Targets;
        var weights = candidates.Select((one, place) =>
            Math.Pow(isFinal ? 1 - 0.08 * place : MasterForm.ExpectedOf(one, season), 4) * (0.7 + 0.6 * Chance.Of("vote", one, season.Number, (int)type).NextDouble())).ToList();
        var came = Voters * Math.Min(1, (now - start) / (end - start)) / Math.Max(0.001, weights.Sum());
        return [.. candidates.Select((one, place) => (one, (int)(came * weights[place]) + Ballots.Count(ballot => ballot.Type == type && ballot.Candidate == one)))];
    }

    /// <summary>Whom a finalist has met by now, the last one first: each day two of the other four at most, and by the end all.</summary>
    public IEnumerable<long> MetBy(long finalist, DateTime now)
    {
        var rounds = Math.Min(Hunted, 2 * Days.DaysOf(eMasterLeagueState.FINAL_PLAY, now).Count());
        return from other in Finalists
               let round = (Finalists.IndexOf(finalist) + Finalists.IndexOf(other)) % Hunted
               where other != finalist && round < rounds
               orderby round descending
               select other;
    }

    /// <summary>
    /// The match that everybody remembers: the champion's victory over the best whom he has beaten. None while it is still being found out.
    /// </summary>
    public (MasterBout Bout, int Other)? FamousBout(AccountStore accounts)
    {
        var finalists = Standings(Days.End).Take(Hunted).ToList();
        var champion = finalists[0].Member;
        foreach (var (other, score) in finalists.Skip(1))
        {
            if (BoutOf(accounts, champion, other) is not { } bout)
                return null;
            if (bout.IsWonBy(champion) || other == finalists[^1].Member)
                return (bout, score);
        }
        return null;
    }

    internal MasterBout? FindBout(long one, long other) => Bouts.Find(bout => (bout.One, bout.Other) == (one, other) || (bout.One, bout.Other) == (other, one));

    /// <summary>
    /// A match of two finalists that everybody can watch. It is really fought as soon as somebody asks for it, so that it may take a while until there
    /// is something to see.
    /// </summary>
    public MasterBout? BoutOf(AccountStore accounts, long one, long other)
    {
        (one, other) = (Math.Min(one, other), Math.Max(one, other));
        if (FindBout(one, other) is { } known)
            return known;

        var name = $"master {Season} {one} {other}";
        accounts.Ring.Ask(name, () => accounts.DefendersOf(one) is [var left, ..] && accounts.DefendersOf(other) is [var right, ..]
            ? new() { Player = left, Enemy = right, Seed = Season + (int)(one % 1000) } : null);
        if (!accounts.Ring.IsDone(name))
            return null;

        // One that came to nothing is fought again on another visit.
        if (accounts.Ring.Take(name) is not { } result)
            return null;

        accounts.ChangeWorld<MasterCups>();
        var bout = new MasterBout
        {
            One = one, Other = other, IsWon = result.PlayerWins, Replay = result.Replay is { } replay ? accounts.Documents.Put(JsonMapper.ToJson(replay), DaysOfBouts) : "",
        };
        Bouts.Add(bout);
        return bout;
    }
}

/// <summary>Somebody who takes part.</summary>
public sealed class MasterPlayer
{
    [JsonAttrib] public long Member { get; set; }
    [JsonAttrib] public int Score { get; set; }

    /// <summary>Of his attacks in the round that runs.</summary>
    [JsonAttrib] public int Wins { get; set; }
    [JsonAttrib] public int Losses { get; set; }

    /// <summary>Attacks of other finalists that his defenders held off, and those that they did not.</summary>
    [JsonAttrib] public int Held { get; set; }
    [JsonAttrib] public int Fallen { get; set; }

    public void Defended(bool isHeld) => (Held, Fallen) = isHeld ? (Held + 1, Fallen) : (Held, Fallen + 1);
}

/// <summary>Attacks of players in a phase that somebody of the gym held off, and those that he did not.</summary>
public sealed class MasterDefence
{
    [JsonAttrib] public long Member { get; set; }
    [JsonAttrib] public eMasterLeagueState Phase { get; set; }
    [JsonAttrib] public int Held { get; set; }
    [JsonAttrib] public int Fallen { get; set; }
}

public sealed class MasterBallot
{
    [JsonAttrib] public long Candidate { get; set; }
    [JsonAttrib] public eMasterLeaguePredictionType Type { get; set; }
}

public sealed class MasterBout
{
    [JsonAttrib] public long One { get; set; }
    [JsonAttrib] public long Other { get; set; }

    /// <summary>By the one.</summary>
    [JsonAttrib] public bool IsWon { get; set; }

    /// <summary>Empty when it could not be fought.</summary>
    [JsonAttrib] public string Replay { get; set; } = "";

    public bool IsWonBy(long member) => IsWon == (member == One);
}

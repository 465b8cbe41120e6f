namespace Game.Features.Matches.Votes;

/// <summary>Somebody who can be voted for.</summary>
/// <param name="Votes">None before the server has told them.</param>
public sealed record Candidate(long Member, string Name, int Nick, string Picture, int Frame, int? Votes)
{
    public string Country { get; init; } = "";
}

/// <summary>A vote as the player finds it. Each league or tournament that has one fills it; the widgets only know this.</summary>
public sealed record Ballot(List<Candidate> Candidates)
{
    /// <summary>For whom the player has voted, and who has won; 0 for nobody.</summary>
    public long Pick { get; init; }
    public long Winner { get; init; }

    /// <summary>What the keys of its texts begin with.</summary>
    public string Words { get; init; } = "Vote";

    /// <summary>It runs.</summary>
    public bool IsOpen { get; init; }

    /// <summary>In gold; and what comes back for a right vote, or for a wrong one.</summary>
    public int Price { get; init; }
    public int Prize { get; init; }
    public int Consolation { get; init; }

    /// <summary>The prize waits.</summary>
    public bool CanTake { get; init; }

    public bool CanVote => IsOpen && Pick == 0 && Winner == 0;

    /// <summary>
    /// Each one's share in percent. Nobody who has a vote stands at 0, and together they make a hundred: the first with the most gives or takes what is missing.
    /// </summary>
    public List<int> Shares => SharesOf(Candidates.ConvertAll(one => one.Votes ?? 0));

    public static List<int> SharesOf(List<int> votes)
    {
        var total = votes.Sum();
        var shares = votes.ConvertAll(one => total == 0 ? 0 : Math.Max(one > 0 ? 1 : 0, (int)MathF.Round((float)one / total * 100)));
        if (total > 0)
            shares[shares.IndexOf(shares.Max())] += 100 - shares.Sum();
        return shares;
    }
}

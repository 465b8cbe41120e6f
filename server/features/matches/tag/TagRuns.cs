namespace Server.Features.Matches.Tag;

/// <summary>A player's tag matches: the seasons that he plays, his teams, and what waits for him.</summary>
public sealed class TagRuns
{
    /// <summary>One for each season that he has played and that is not settled yet.</summary>
    [JsonAttrib] public List<TagMatchPlayerInfo> Seasons { get; set; } = [];

    /// <summary>Seasons that are over, until their reward was taken or its time has passed.</summary>
    [JsonAttrib] public List<TagMatchPlayerRewardInfo> Past { get; set; } = [];

    /// <summary>Both teams, as they boxed last.</summary>
    [JsonAttrib] public List<TagMatchCharacterInfo> Team { get; set; } = [];

    /// <summary>What the last run has earned. The player takes it, or pays and tries again.</summary>
    [JsonAttrib] public TagMatchPackage? Earned { get; set; }

    // Only in accounts of older versions: see OldAdvances.
    [JsonAttrib] public List<TagMatchPackage> Left { get; set; } = [];
    [JsonAttrib] public List<TagMatchPackage> Tried { get; set; } = [];

    public TagMatchPlayerInfo Of(int season)
    {
        if (Seasons.Find(one => one.season_id == season) is { } known)
            return known;

        Seasons.Add(new() { season_id = season });
        return Seasons[^1];
    }
}

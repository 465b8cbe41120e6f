namespace Game.Features.Leagues.Rankings;

/// <summary>How often a player was the champion of a week, of a knock-out and of the master league. Whoever never was shows nothing.</summary>
public sealed class UILeagueTopInfo : SceneComponent
{
    public UILabel labelLeague = null!, labelKnockOut = null!, labelMasterLeague = null!;

    /// <summary>What stands around each number.</summary>
    public SceneObject hideThingsLeague = null!, hideThingsKnockOut = null!, hideThingsMasterLeague = null!;

    /// <summary>Units that they take beside a name.</summary>
    [Runtime] public int length => 42 * new[] { hideThingsLeague, hideThingsKnockOut, hideThingsMasterLeague }.Count(things => things.isShown);

    public void Set(long memberIdx)
    {
        var wins = DivisionLeagueManager.instance.LeagueTopInfo.GetValueOrDefault(memberIdx) ?? new();
        sceneObject.active = wins.div_win_cnt + wins.knock_win_cnt + wins.mleague_win_cnt > 0;
        foreach (var (label, things, count) in new[]
            {
                (labelLeague, hideThingsLeague, wins.div_win_cnt), (labelKnockOut, hideThingsKnockOut, wins.knock_win_cnt), (labelMasterLeague, hideThingsMasterLeague, wins.mleague_win_cnt),
            })
        {
            things.active = count > 0;
            label.text = $"{count}";
        }
    }
}

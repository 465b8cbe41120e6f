namespace Game.Features.Houses;

/// <summary>The row of a match card with a servant's bet. A touch takes part, another one steps back.</summary>
public sealed class StaffBetRow : SceneComponent
{
    public UILabel words = null!, reward = null!;
    public SceneObject on = null!;

    static SuperrichMissionManager Missions => SuperrichMissionManager.instance;

    public void Refresh()
    {
        if (isGone)
            return;
        sceneObject.active = Missions.Bet != null;
        if (Missions.Bet is { } bet)
            (words.text, reward.text, on.active) = (SuperrichMissionManager.GetMissionDesc(bet), $"+{bet.Reward}", Missions.isMissionActive);
    }

    public void OnClickBet() => Missions.Toggle(Refresh);
}

/// <summary>How the bet stands while the match of the league runs.</summary>
public sealed class UIInGameSuperrichMissionTooltip : SceneComponent
{
    /// <summary>Seconds between two looks.</summary>
    const float Patience = 0.25f;

    float _left;

    public SceneObject shown = null!;
    public UILabel labelMission = null!, labelCountNormal = null!;
    public Color open, failed;

    protected override void EachFrame()
    {
        if ((_left -= Clock.realDelta) > 0)
            return;

        _left = Patience;
        var bet = GameManager.matchType == MatchType.CHALLENGER && !GameManager.isReplayMatch && SuperrichMissionManager.instance is { isMissionActive: true, Bet: var one } ? one : null;
        shown.active = bet != null;
        if (bet == null)
            return;

        var match = new MatchAnalytics();
        MatchService.Fill(match, 0);
        labelMission.text = SuperrichMissionManager.GetMissionDesc(bet);
        labelCountNormal.text = $"{BetRules.ValueOf(bet.MissionKind, match)}/{bet.MissionValue}";
        labelCountNormal.color = BetRules.IsLost(bet, match) ? failed : open;
    }
}

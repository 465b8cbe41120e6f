namespace Game.Features.Houses;

/// <summary>How the bet stands while the match of the league runs.</summary>
public sealed class UIInGameSuperrichMissionTooltip : SceneComponent
{
    /// <summary>Seconds between two looks.</summary>
    const float Patience = 0.25f;

    float _left;

    public SceneObject shown = null!;
    public UILabel labelMission = null!, labelCountNormal = null!;
    public Color open, succeeded, failed;

    /// <summary>Empty as long as the bet is open.</summary>
    public UISprite checkbox = null!;

    protected override void EachFrame()
    {
        if ((_left -= Clock.realDelta) > 0)
            return;

        _left = Patience;
        var bet = GameManager.CheckGameMode(GameType.LeagueFight) ? SuperrichMissionManager.instance.Bet : null;
        shown.active = bet != null;
        if (bet == null)
            return;

        var match = new MatchAnalytics();
        MatchService.Fill(match, 0);
        labelMission.text = SuperrichMissionManager.GetMissionDesc(bet);
        UpdateMissionInfo(BetRules.ValueOf(bet.MissionKind, match), bet.MissionValue, BetRules.IsMet(bet, match), BetRules.IsLost(bet, match));
    }

    void UpdateMissionInfo(int currentCount, int missionValue, bool hasSucceed, bool hasFailed)
    {
        // What must never happen has nothing to count up to.
        labelCountNormal.text = missionValue == 0 ? "" : $"{currentCount}/{missionValue}";
        labelCountNormal.color = checkbox.color = hasSucceed ? succeeded : hasFailed ? failed : open;
        checkbox.sceneObject.active = hasSucceed || hasFailed;
        checkbox.spriteName = hasSucceed ? "check" : "close";
    }
}

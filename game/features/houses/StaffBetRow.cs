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

namespace Game.Features.Houses;

/// <summary>The row of a match card with a servant's bet. A touch tells what he offers; another one steps back from what was agreed.</summary>
public sealed class StaffBetRow : SceneComponent
{
    public UILabel words = null!, reward = null!;
    public SceneObject on = null!;

    static SuperrichMissionManager Missions => SuperrichMissionManager.instance;

    public void Refresh()
    {
        if (isGone)
            return;

        var shown = Missions.Bet ?? Missions.Offered.FirstOrDefault();
        sceneObject.active = shown != null;
        if (shown != null)
            (words.text, reward.text, on.active) = (SuperrichMissionManager.GetMissionDesc(shown), $"+{shown.Reward}", Missions.isMissionActive);
    }

    public void OnClickBet()
    {
        if (Missions.isMissionActive)
            Missions.ResetMission(Refresh);
        else
            UISuperRichMissionPopup.Show(Refresh);
    }
}

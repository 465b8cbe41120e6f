namespace Game.Features.Houses;

/// <summary>The row of a match card with a servant's bet. A touch tells what he offers; another one steps back from what was agreed. Without an offer it says when one comes.</summary>
public sealed class StaffBetRow : SceneComponent
{
    public UILabel words = null!, reward = null!;
    public SceneObject on = null!;

    /// <summary>What only belongs to an offer.</summary>
    public SceneObject off = null!, gold = null!;

    /// <summary>How many servants still bet on a match today, or when they do again; none without any.</summary>
    public static string? Left
    {
        get
        {
            var (all, free) = (SuperRichManager.Instance.GetTotalStaffCount(), SuperRichManager.Instance.GetAvailableStaffCount());
            return all == 0 ? null : free > 0 ? StringTable.Instance.Format("Scene_SuperRich_Bets", free, all)
                : StringTable.Instance.Format("Scene_SuperRich_NoBets", CommonUtil.GetRemainTime(SuperRichManager.GetNextStaffUpdateTime()).InTwoUnits());
        }
    }

    static SuperrichMissionManager Missions => SuperrichMissionManager.instance;

    public void Refresh()
    {
        if (isGone)
            return;

        var shown = Missions.Bet ?? Missions.Offered.FirstOrDefault();
        (off.active, gold.active, on.active) = (shown != null, shown != null, Missions.isMissionActive);
        reward.text = shown == null ? "" : $"+{shown.Reward}";
        words.text = shown == null ? Left ?? "" : SuperrichMissionManager.GetMissionDesc(shown);
        sceneObject.active = words.text.Length > 0;

        // The time until the next offer runs.
        CancelCalls();
        if (shown == null && sceneObject.isShown)
            CallLater(nameof(Refresh), 1);
    }

    public void OnClickBet()
    {
        if (Missions.isMissionActive)
            Missions.ResetMission(Refresh);
        else if (Missions.Offered.Count > 0)
            UISuperRichMissionPopup.Show(Refresh);
    }
}

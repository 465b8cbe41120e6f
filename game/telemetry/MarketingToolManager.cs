namespace Game.Telemetry;

/// <summary>Tells partners of milestones: most of them once on a device, but every purchase, every film and every friend.</summary>
public sealed class MarketingToolManager : MonoSingleton<MarketingToolManager>
{
    readonly MarketingBase[] MarketingBaseList = [new AttributionTool(), new AppAnalyticsTool(), new FacebookLogTool()];

    public override bool destroyOnLoad => false;

    public void UserAction(MarketingBase.ActionName action, params object[] args)
    {
        // A step of which nobody may hear yet is told when it comes again.
        if (!AdConsentManager.CanRequestAds || IsFunnelAction(action) && !IsCheckFirstTimeEvent(action))
            return;

        foreach (var tool in MarketingBaseList)
            if (tool.IsValidAction(action))
                tool.UserAction(action, args);
    }

    /// <summary>A higher tier than ever on this device.</summary>
    public void OnDivisionChanged(int prev, int cur)
    {
        if (cur > prev)
            Tell($"League_{cur - 1:D2}");
    }

    /// <summary>The player stands before an opponent of the arcade.</summary>
    public void OnStoryModeEntered(int stage, int index) => Tell($"Story_{stage}_{index}");

    /// <summary>And has beaten him.</summary>
    public void OnStoryClear(int stage, int index) => Tell($"Story{stage}_{index}_clear");

    /// <summary>The player looks at what friends bring.</summary>
    /// <param name="gate">Where he came from.</param>
    public void EnterInviteFriend(string gate) => Tell($"Invite_{gate}_Click");

    /// <summary>True when more friends have come than this device knows of.</summary>
    public bool Check_InviteJoinCount(int count)
    {
        const string Known = "ATTRIBUTION_INVITE_JOIN_COUNT";
        if (count < 1 || count <= CommonUtil.GetInt(Known))
            return false;

        CommonUtil.SetInt(Known, count);
        UserAction(MarketingBase.ActionName.Invite_JoinCnt);
        return true;
    }

    /// <summary>Somebody whom a friend brought along has found his feet.</summary>
    public void Check_Invite_MissionCnt()
    {
        const string Known = "ATTRIBUTION_INVITE_MISSION_COUNT";
        const int Unseen = -1, Waiting = 0, Done = 1;
        var known = CommonUtil.GetInt(Known, Unseen);
        if (FriendInviteManager.Instance.InviteFriend_Member_Index < 0 || known == Done)
            return;

        var isDone = FriendInviteManager.IsCompletedWelcomeMission();
        CommonUtil.SetInt(Known, isDone ? Done : Waiting);
        if (isDone && known == Waiting)
            UserAction(MarketingBase.ActionName.Invite_MissionCnt);
    }

    /// <summary>A step that a player takes once.</summary>
    static bool IsFunnelAction(MarketingBase.ActionName action) => action is not (MarketingBase.ActionName.Purchase or MarketingBase.ActionName.TUTORIAL_CONTROL or MarketingBase.ActionName.Adclick
        or MarketingBase.ActionName.Invite_JoinCnt or MarketingBase.ActionName.Invite_MissionCnt or >= MarketingBase.ActionName.Invite_MemuTab_Click);

    /// <summary>Names that nobody knows are no milestones.</summary>
    void Tell(string name)
    {
        if (Enum.TryParse<MarketingBase.ActionName>(name, out var action))
            UserAction(action);
    }

    static bool IsCheckFirstTimeEvent(MarketingBase.ActionName action)
    {
        var key = $"MarketingTool/{action}";
        if (LocalStore.Has(key))
            return false;

        LocalStore.SetText(key, "check");
        LocalStore.Save();
        return true;
    }
}

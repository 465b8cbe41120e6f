namespace Game.Telemetry;

/// <summary>Milestones that partners hear of. The names are those of their events.</summary>
public enum MarketingAction
{
    Login = 0, Nickname = 1, Purchase = 2, TutorialStart = 3, TutorialEnd = 4, RESOURCE_CHECK = 5, RESOURCE_DOWNLOAD = 6, TUTORIAL_CONTROL = 7, League_01 = 8,
    League_02 = 9, League_03 = 10, League_04 = 11, League_05 = 12, League_06 = 13, League_07 = 14, League_08 = 15, League_09 = 16, Story_1_1 = 17, Story_2_1 = 18,
    Adclick_First = 19, Adclick = 20, Story6_5_clear = 21, Story7_5_clear = 22, Story8_5_clear = 23, New_Reg1 = 24, New_Reg2 = 25, New_Reg3 = 26, Buy_Under9 = 27,
    Buy_Under30 = 28, Buy_Up30 = 29, Total_Buy_0_1 = 30, Total_Buy_1_0 = 31, Total_Buy_3_0 = 32, Total_Buy_10_0 = 33, Total_Buy_30_0 = 34, Total_Buy_100_0 = 35,
    Invite_JoinCnt = 37, Invite_MissionCnt = 38, LogIn_Invited = 39, League_10 = 40, League_11 = 41, League_12 = 42, League_13 = 43, Invite_MemuTab_Click = 44,
    Invite_MemuIcon_Click = 46, Invite_FriendsInvite_Click = 47,
}

/// <summary>Tells the attribution service of milestones: most of them once on a device, but every purchase, every film and every friend.</summary>
public sealed class MarketingToolManager : MonoSingleton<MarketingToolManager>
{
    public override bool destroyOnLoad => false;

    public void UserAction(MarketingAction action, params object[] args)
    {
        if (IsRepeated(action) || IsCheckFirstTimeEvent(action))
            Services.partners.Tell("attribution", $"{action}", args.Length == 0 ? null : new Dictionary<string, object> { ["args"] = args });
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
        UserAction(MarketingAction.Invite_JoinCnt);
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
            UserAction(MarketingAction.Invite_MissionCnt);
    }

    static bool IsRepeated(MarketingAction action) => action is MarketingAction.Purchase or MarketingAction.TUTORIAL_CONTROL or MarketingAction.Adclick
        or MarketingAction.Invite_JoinCnt or MarketingAction.Invite_MissionCnt or >= MarketingAction.Invite_MemuTab_Click;

    /// <summary>Names that nobody knows are no milestones.</summary>
    void Tell(string name)
    {
        if (Enum.TryParse<MarketingAction>(name, out var action))
            UserAction(action);
    }

    static bool IsCheckFirstTimeEvent(MarketingAction action)
    {
        var key = $"MarketingTool/{action}";
        if (LocalStore.Has(key))
            return false;

        LocalStore.SetText(key, "check");
        LocalStore.Save();
        return true;
    }
}

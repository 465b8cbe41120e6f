/*
 * Common ground of the partner tools: MarketingToolManager asks each one IsValidAction and calls
 * UserAction only on a yes. A tool either fills Actions or overrides the check.
 */
namespace Game.Telemetry;

/// <summary>Tells one partner of those milestones that concern him.</summary>
public abstract class MarketingBase
{
    /// <summary>The milestones. Their names are those of the partners' events.</summary>
    public enum ActionName
    {
        /// <summary>
        /// Some names are built as text and parsed, so a renamed one is silently dropped: moving
        /// from tier 1 to 2 gives League_01.
        /// </summary>
        Login = 0, Nickname = 1, Purchase = 2, TutorialStart = 3, TutorialEnd = 4, RESOURCE_CHECK = 5, RESOURCE_DOWNLOAD = 6, TUTORIAL_CONTROL = 7, League_01 = 8,
        League_02 = 9, League_03 = 10, League_04 = 11, League_05 = 12, League_06 = 13, League_07 = 14, League_08 = 15, League_09 = 16, Story_1_1 = 17, Story_2_1 = 18,
        Adclick_First = 19, Adclick = 20, Story6_5_clear = 21, Story7_5_clear = 22, Story8_5_clear = 23, New_Reg1 = 24, New_Reg2 = 25, New_Reg3 = 26, Buy_Under9 = 27,
        Buy_Under30 = 28, Buy_Up30 = 29, Total_Buy_0_1 = 30, Total_Buy_1_0 = 31, Total_Buy_3_0 = 32, Total_Buy_10_0 = 33, Total_Buy_30_0 = 34, Total_Buy_100_0 = 35,
        First_Clan_Reg = 36, Invite_JoinCnt = 37, Invite_MissionCnt = 38, LogIn_Invited = 39, League_10 = 40, League_11 = 41, League_12 = 42, League_13 = 43, Invite_MemuTab_Click = 44,
        /// <summary>
        /// MarketingToolManager repeats everything from 44 upwards, so a once-only milestone needs
        /// a lower number or a change there.
        /// </summary>
        Invite_MemuIcon_Click = 46, Invite_FriendsInvite_Click = 47,
    }

    /// <summary>Those that concern him.</summary>
    protected ActionName[] Actions { get; init; } = [];

    public virtual bool IsValidAction(ActionName action) => Actions.Contains(action);

    public abstract void UserAction(ActionName action, object[] args);
}

namespace Game.UI.Framework.Panels;

public sealed partial class UIPanelManager
{
    /// <param name="previous">The screen on which he stands, where his profile depends on that.</param>
    public static void ShowProfilePanel(long memberIdx, GameType previous = GameType.Invalid)
    {
        LogManager.UserAction(LogBase.ActionName.PROFILE_VIEW, GameManager.curSceneName, $"{MyIndex}", IsMine(memberIdx) ? "player" : "opponent");
        GameManager.ChangeGameMode(IsMine(memberIdx) ? GameType.ProfileMode_Mine : GameType.ProfileMode,
            new() { { UIProfilePanel.MEMBER_IDX, memberIdx }, { UIProfilePanel.PREV_GAME_TYPE, previous } });
    }

    /// <summary>The opponent of the run that the player is in.</summary>
    public static void ShowKnockoutProfilePanel() =>
        GameManager.ChangeGameMode(GameType.ProfileMode, new() { { UIProfilePanel.MEMBER_IDX, 0 }, { UIProfilePanel.MATCH_TYPE, MatchType.KNOCKOUT } });

    public static void ShowMyProfilePanel() => ShowProfilePanel(MyIndex);

    /// <summary>From a ranking of the knock-out, where the player sees himself as others do.</summary>
    public static void ShowKnockoutRankerPanel(long memberIdx)
    {
        if (IsMine(memberIdx))
            ShowMyKnockoutProfilePanel();
        else
            ShowProfilePanel(memberIdx);
    }

    static void ShowMyKnockoutProfilePanel() =>
        GameManager.ChangeGameMode(GameType.ProfileMode, new() { { UIProfilePanel.MEMBER_IDX, MyIndex }, { UIProfilePanel.IS_MY_KNOCKOUT_PROFILE, true } });

    public static void ShowClanBattleProfilePanel(long memberIdx) =>
        GameManager.ChangeGameMode(GameType.ProfileMode, new() { { UIProfilePanel.MEMBER_IDX, memberIdx }, { UIProfilePanel.IS_FIX_ABLE, false } });

    static long MyIndex => AccountDataManager.UserData?.MemberIDX ?? 0;

    static bool IsMine(long memberIdx) => memberIdx == MyIndex;
}

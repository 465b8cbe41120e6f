namespace Game.UI.Framework.Panels;

public sealed partial class UIPanelManager
{
    public static void ShowProfilePanel(long memberIdx)
    {
        LogManager.UserAction(LogBase.ActionName.PROFILE_VIEW, GameManager.curSceneName, $"{MyIndex}", IsMine(memberIdx) ? "player" : "opponent");
        GameManager.ChangeGameMode(IsMine(memberIdx) ? GameType.ProfileMode_Mine : GameType.ProfileMode, new() { { UIProfilePanel.MEMBER_IDX, memberIdx } });
    }

    public static void ShowMyProfilePanel() => ShowProfilePanel(MyIndex);

    public static void ShowClanBattleProfilePanel(long memberIdx) =>
        GameManager.ChangeGameMode(GameType.ProfileMode, new() { { UIProfilePanel.MEMBER_IDX, memberIdx }, { UIProfilePanel.IS_FIX_ABLE, false } });

    static long MyIndex => AccountDataManager.UserData?.MemberIDX ?? 0;

    static bool IsMine(long memberIdx) => memberIdx == MyIndex;
}

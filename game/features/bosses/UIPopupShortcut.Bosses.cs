using Game.Features.Bosses.Screens;
using static Game.Features.Bosses.BossBattleManager;

namespace Game.UI.Framework.Popups;

public static partial class UIPopupShortcut
{
    /// <summary>When the player comes back to the lobby.</summary>
    public static void ShowFindClanBossPopup(ClanBossInfo boss) => SerialTaskManager.instance.AddSerialTask(new PopupTask(
        new EndTutorialTrigger(), SerialTaskPriority.EventNotice, new(UIClanBossBattleDiscoverPopup.NAME, new() { { CLANBOSS_INFO, boss } })));

    /// <summary>What a boss pays.</summary>
    public static void ShowClanBossRewardPopup(int bossIndex) => UIPopupUtil.ShowPopup(UIClanBossBattleRewardPopup.NAME, new()
    {
        { UIClanBossBattleRewardPopup.BREAK_REWARD_LIST, BossBattleTable.Instance.GetClanBossBreakRewardList(bossIndex) },
        { UIClanBossBattleRewardPopup.PLAY_REWARD_LIST, BossBattleTable.Instance.GetClanBossPlayRewardDataList(bossIndex) },
    });

    /// <summary>The last fight once more, without fighting.</summary>
    public static void ShowClanBossBattleQuickPlayPopup(ClanBossInfo boss, ClanMemberInfoEx member, OnClickAction done) => UIPopupUtil.ShowPopup(CommonSweepPopup.POPUP_NAME, new()
    {
        { CommonSweepPopup.CLANBOSS_INFO, boss }, { CommonSweepPopup.CLANBOSS_MEMBER_INFO, member }, { UIPopupActivity.ON_OK, done },
    });

    public static void ShowClanBossEndRewardPopup(Intent it) => UIPopupUtil.ShowPopup(UIClanBossBattleEndRewardPopup.POPUP_NAME, it);
}

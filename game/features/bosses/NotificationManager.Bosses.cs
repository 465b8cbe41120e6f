namespace Game.UI.Badges;

public sealed partial class NotificationManager
{
    /// <summary>Bosses of events: one whom the player has not met yet, and tasks that can be paid.</summary>
    public static class StoryBossBattle
    {
        static readonly Badge<int> _open = new("Notification/StoryBoss/Open/{0}"), _existReward = new("Notification/StoryBoss/ExistReward/{0}");

        /// <param name="boss">Whose weeks these are.</param>
        public static void Refresh(int boss)
        {
            foreach (var id in BossBattleTable.Instance.GetBossBattleListDataDict().Keys)
            {
                var isHis = id == boss && ContentsUnlock.IsUnlock("BossBattle");
                _open.Set(id, isHis && BossBattleManager.instance.CurrentBossBattleInfoOf(id) is not { total_play_count: > 0 });
                _existReward.Set(id, isHis && EventModeManager.instance.HaveUnRewardedMission(id));
            }
        }
    }

    /// <summary>The boss of the clan, until the player has looked at him.</summary>
    public static class ClanBossBattle
    {
        static readonly Badge _discovery = new("Notification/ClanBoss/Discovery");

        public static void SetKey() => _discovery.Set();

        public static void ResetKey() => _discovery.Reset();
    }
}

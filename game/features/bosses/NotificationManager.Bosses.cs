namespace Game.UI.Badges;

public sealed partial class NotificationManager
{
    /// <summary>Bosses of events: one whom the player has not looked at yet, and tasks that can be paid.</summary>
    public static class StoryBossBattle
    {
        static readonly Badge<int> _open = new("Notification/StoryBoss/Open/{0}"), _existReward = new("Notification/StoryBoss/ExistReward/{0}"), _enterOnce = new("StoryBoss/EnterOnce/{0}");

        public static void Refresh()
        {
            // Whose weeks these are.
            var boss = BossBattleManager.instance.Season?.event_idx ?? 0;
            foreach (var id in BossBattleTable.Instance.GetBossBattleListDataDict().Keys)
            {
                var isHis = id == boss && BossBattleManager.CheckBossUnlock(id);
                if (!isHis)
                    _enterOnce.Reset(id);
                _open.Set(id, isHis && !_enterOnce.IsExist(id));
                _existReward.Set(id, isHis && EventModeManager.instance.HaveUnRewardedMission(id));
            }
        }

        public static bool IsLit(int boss) => _open.IsExist(boss) || _existReward.IsExist(boss);

        public static bool WasEntered(int boss) => _enterOnce.IsExist(boss);

        public static void Enter(int boss)
        {
            _enterOnce.Set(boss);
            _open.Reset(boss);
        }
    }

    /// <summary>The boss of the clan: found, and not looked at; or there, and not fought.</summary>
    public static class ClanBossBattle
    {
        /// <summary>When the boss appeared of whom all this is known.</summary>
        const string DiscoveryPopupIndex = "CLAN_BOSS_SEEN";

        static readonly Badge _discovery = new("Notification/ClanBoss/Discovery"), _notTryYet = new("Notification/ClanBoss/NotTryYet"), _enterOnce = new("ClanBoss/EnterOnce");

        /// <param name="member">None when only the boss was told of.</param>
        public static void Refresh(ClanBossInfo boss, ClanMemberInfoEx? member)
        {
            CheckPreviousBossInfo(boss);
            if (!BossBattleManager.instance.IsClanBossAlive)
            {
                ResetAllNotification();
                return;
            }

            if (!_discovery.IsExist() && !_enterOnce.IsExist())
            {
                _discovery.Set();
                UIPopupShortcut.ShowFindClanBossPopup(boss);
            }
            if (member != null)
                _notTryYet.Set(BossBattleManager.CheckClanBossNotTry(member));
        }

        public static void Enter()
        {
            _enterOnce.Set();
            _discovery.Reset();
        }

        /// <summary>Another boss: what was known of the last one no longer counts.</summary>
        static void CheckPreviousBossInfo(ClanBossInfo boss)
        {
            var moment = boss.BossAppearTime.Ticks.ToString(CultureInfo.InvariantCulture);
            if (CommonUtil.GetString(DiscoveryPopupIndex, "") == moment)
                return;

            ResetAllNotification();
            CommonUtil.SetString(DiscoveryPopupIndex, moment);
        }

        public static void ResetAllNotification()
        {
            _discovery.Reset();
            _notTryYet.Reset();
            _enterOnce.Reset();
        }
    }
}

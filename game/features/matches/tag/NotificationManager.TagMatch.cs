namespace Game.UI.Badges;

public sealed partial class NotificationManager
{
    /// <summary>Something waits in the laboratory.</summary>
    public static class TagMatch
    {
        public const string KEY_TAGMATCH = "TagMatch";

        static readonly Badge NEW_PERIOD = new(NotificationKeyName.KeyTagMatchNewPeriod), REMAIN_PLAY_REWARD = new(NotificationKeyName.KeyTagMatchRemainPlayReward);

        static bool IsOpen => ContentsUnlock.IsUnlock(KEY_TAGMATCH);

        /// <summary>The rank of a finished season still pays.</summary>
        public static void SetPeriod(bool isOn)
        {
            if (IsOpen)
                NEW_PERIOD.Set(isOn);
        }

        /// <summary>A season still has boxes for him, so also each new one. Whoever has to hire somebody first would be reminded for weeks.</summary>
        public static void SetRemainPlayReward(IReadOnlyDictionary<int, TagMatchPlayerInfo> playerInfos)
        {
            if (IsOpen)
                REMAIN_PLAY_REWARD.Set(TagMatchManager.instance.openSeasons.Any(season => AccountDataManager.UserData?.CharacterDataDict.Count >= TagMatchManager.SizeOf(season)
                    && (playerInfos.GetValueOrDefault(season.season_id)?.reward_count ?? 0) < season.play_reward_count));
        }
    }
}

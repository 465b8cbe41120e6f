namespace Game.Features.Missions;

/// <summary>Records of the whole world: who holds them, and for which the player took his gift.</summary>
public sealed class GlobalAchievementManager : MonoSingleton<GlobalAchievementManager>
{
    /// <summary>The records that the player has heard of, by their numbers.</summary>
    const string GLOBAL_ACHIEVEMENT_INFO_LIST = "GLOBAL_ACHIEVEMENT_INFO_LIST";

    readonly HashSet<int> _news = [];
    bool _hasAsked;

    List<GlobalAchievementInfo> globalAchievementInfos = [];
    List<GlobalAchievementRewardInfo> globalAchivementRewardInfos = [];

    /// <summary>Who was the first; none while nobody was.</summary>
    public GlobalAchievementInfo? GetTopRankerGlobalAchievementInfo(int ID) => globalAchievementInfos.Find(info => info.ID == ID);

    public bool IsRewarded(int ID) => globalAchivementRewardInfos.Exists(info => info.ID == ID);

    /// <summary>Somebody has reached it since the player heard of them last.</summary>
    public bool IsNew(int ID) => _news.Contains(ID);

    /// <summary>Once after each login: others may have reached something, and everybody celebrates.</summary>
    public void CheckForGloryReward()
    {
        if (_hasAsked || !ContentsUnlock.IsUnlock("League"))
            return;
        _hasAsked = true;
        RequestGlobalGloryInfo(static () => { });
    }

    public void RequestGlobalGloryInfo(Action callback) => GlobalAchievementService.RequestGlobalGlory(held => GlobalAchievementService.RequestRewardInfo(taken =>
    {
        (globalAchievementInfos, globalAchivementRewardInfos) = (held ?? globalAchievementInfos, taken ?? globalAchivementRewardInfos);
        var known = NotificationUtils.LoadIntListValue(GLOBAL_ACHIEVEMENT_INFO_LIST);
        _news.UnionWith(globalAchievementInfos.Select(info => info.ID).Except(known));
        NotificationUtils.SaveIntListValue(GLOBAL_ACHIEVEMENT_INFO_LIST, globalAchievementInfos.ConvertAll(info => info.ID));
        SetGloryNotificationIconVisible();
        callback();
    }));

    /// <param name="done">Whether it came.</param>
    public void RequestGlobalAchievementRewardGet(int groupID, int achievementID, Action<bool> done) => GlobalAchievementService.RequestRewardGet(groupID, achievementID, taken =>
    {
        globalAchivementRewardInfos = taken ?? globalAchivementRewardInfos;
        SetGloryNotificationIconVisible();
        done(taken != null);
    });

    public override void OnReset()
    {
        (globalAchievementInfos, globalAchivementRewardInfos, _hasAsked) = ([], [], false);
        _news.Clear();
    }

    /// <summary>A gift waits for each record that was reached.</summary>
    void SetGloryNotificationIconVisible() => NotificationManager.Gloryfigure.Set(globalAchievementInfos.Exists(info => !IsRewarded(info.ID)));
}

/// <summary>Requests about them.</summary>
public sealed class GlobalAchievementService : ServiceBase
{
    const string Taken = "USER_REWARD_INFO";

    public static void RequestGlobalGlory(Action<List<GlobalAchievementInfo>?> callback) =>
        Ask<List<GlobalAchievementInfo>>(ZRServiceAddress.Glory.url_requestGlobalGlory, null, "GLORY_LIST", (_, held) => callback(held), quiet: true);

    public static void RequestRewardInfo(Action<List<GlobalAchievementRewardInfo>?> callback) =>
        Ask<List<GlobalAchievementRewardInfo>>(ZRServiceAddress.Glory.url_requestGlobalAchievementRewardInfo, null, Taken, (_, taken) => callback(taken), quiet: true);

    public static void RequestRewardGet(int groupID, int achievementID, Action<List<GlobalAchievementRewardInfo>?> callback) => Ask<List<GlobalAchievementRewardInfo>>(
        ZRServiceAddress.Glory.url_requestGlobalAchievementRewardGet, Body(("GLORY_ID", groupID), ("ACHIEVEMENT_ID", achievementID)), Taken, (_, taken) => callback(taken));
}

namespace Game.Features.Missions;

/// <summary>Records of the whole world: who holds them, and for which the player took his gift.</summary>
public sealed class GlobalAchievementManager : MonoSingleton<GlobalAchievementManager>
{
    List<GlobalAchievementInfo> globalAchievementInfos = [];
    List<GlobalAchievementRewardInfo> globalAchivementRewardInfos = [];

    /// <summary>Who was the first; none while nobody was.</summary>
    public GlobalAchievementInfo? GetTopRankerGlobalAchievementInfo(int ID) => globalAchievementInfos.Find(info => info.ID == ID);

    public bool IsRewarded(int ID) => globalAchivementRewardInfos.Exists(info => info.ID == ID);

    public void RequestGlobalGloryInfo(Action callback) => GlobalAchievementService.RequestGlobalGlory(held => GlobalAchievementService.RequestRewardInfo(taken =>
    {
        (globalAchievementInfos, globalAchivementRewardInfos) = (held ?? globalAchievementInfos, taken ?? globalAchivementRewardInfos);
        callback();
    }));

    /// <param name="done">Whether it came.</param>
    public void RequestGlobalAchievementRewardGet(int groupID, int achievementID, Action<bool> done) => GlobalAchievementService.RequestRewardGet(groupID, achievementID, taken =>
    {
        globalAchivementRewardInfos = taken ?? globalAchivementRewardInfos;
        done(taken != null);
    });

    public override void OnReset() => (globalAchievementInfos, globalAchivementRewardInfos) = ([], []);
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

namespace Game.Features.Missions;

/// <summary>Requests about achievements. What the server counts otherwise is no matter for the player.</summary>
public sealed class AchievementService : ServiceBase
{
    /// <param name="completeIds">What was asked for, also when nothing came.</param>
    public delegate void OnAchievementCompleteList(QuorinsResult result, List<int> completeIds);

    public delegate void OnAchievementComplete(QuorinsResult result, AchievementStatus? complete, List<GameItemReward>? rewards);

    public delegate void OnLoadRepeatAchievement(QuorinsResult result, List<RepeatAchievementStatus>? list);

    public delegate void OnRepeatAchievementUpdate(QuorinsResult result, RepeatAchievementStatus? status);

    public delegate void OnRepeatAchievementComplete(QuorinsResult result, RepeatAchievementStatus? status, List<GameItemReward>? rewards);

    /// <summary>The server ends this key with a blank.</summary>
    const string Registered = "ACHIEVEMENT_LIST ";

    /// <summary>Asks for one reward.</summary>
    public static void CompleteAchievement(int achievementID, OnAchievementComplete? callback) =>
        Ask(ZRServiceAddress.url_requestAchievementComplete, Body(("ACHIEVEMENT_ID", achievementID)), (result, answer) =>
        {
            var rewards = TakeRewards(answer);
            callback?.Invoke(result, result.isSuccess ? new() { AchievementID = achievementID, isRewarded = true } : null, rewards);
        }, quiet: true);

    /// <summary>Asks for many rewards at once.</summary>
    public static void CompleteAchievementList(List<int> achievementIDs, OnAchievementCompleteList? callback) =>
        Ask(ZRServiceAddress.url_requestAchievementCompleteList, Body(("ACHIEVEMENT_LIST", ToNode(achievementIDs))), (result, answer) =>
        {
            QuorinsInventory.Instance.Take(answer.ToObject<List<InventoryItem>>("USER_INVENTORY"));
            TakeRewards(answer);
            callback?.Invoke(result, achievementIDs);
        }, quiet: true);

    public static void LoadRepeatAchievement(OnLoadRepeatAchievement? callback) =>
        Ask<List<RepeatAchievementStatus>>(ZRServiceAddress.url_requestRepeatAchievementList, null, "ACHIEVEMENT_LIST", (result, list) => callback?.Invoke(result, list), quiet: true);

    /// <summary>Tells a new count. The server counts for itself, so nothing depends on it.</summary>
    public static void UpdateRepeatAchievement(int achievementID, int achievementValue, OnRepeatAchievementUpdate? callback) => Ask<RepeatAchievementStatus>(
        ZRServiceAddress.url_requestRepeatAchievementUpdate, Body(("ACHIEVEMENT_ID", achievementID), ("ACHIEVEMENT_VALUE", achievementValue)), "ACHIEVEMENT_DATA",
        (result, status) => callback?.Invoke(result, status), quiet: true);

    /// <summary>Takes the reward, and hears where the mission goes on.</summary>
    public static void CompleteRepeatAchievement(int achievementID, OnRepeatAchievementComplete? callback) =>
        Ask(ZRServiceAddress.url_requestRepeatAchievementComplete, Body(("ACHIEVEMENT_ID", achievementID)), (result, answer) =>
        {
            var rewards = answer.ToObject<List<GameItemReward>>("REWARD_LIST");
            RewardService.ApplyReward(rewards);
            callback?.Invoke(result, answer.ToObject<RepeatAchievementStatus>("ACHIEVEMENT_DATA"), rewards);
        });

    public static void AchievementRegister(int achvID, Action<List<AchievementStatus>>? callback) =>
        Register(ZRServiceAddress.url_requestAchievementRegister, Body(("ACHIEVEMENT_ID", achvID)), callback);

    public static void AchievementListRegister(List<int> achvID, Action<List<AchievementStatus>>? callback) =>
        Register(ZRServiceAddress.url_requestAchievementRegisterList, Body(("ACHIEVEMENT_IDLIST", ToNode(achvID))), callback);

    static void Register(string path, JsonData body, Action<List<AchievementStatus>>? callback) =>
        Ask<List<AchievementStatus>>(path, body, Registered, (_, list) =>
        {
            if (list == null)
                return;

            AchievementManager.instance.AddAchievementList(list);
            callback?.Invoke(list);
        }, quiet: true);

    static List<GameItemReward>? TakeRewards(JsonData? answer)
    {
        if (answer.ToObject<StatItem>("CHANGED_STAT") is { } stat)
            AccountDataManager.UserData?.LevelStatTable.UpdateStat(stat);
        else if (answer.ToObject<StatData>("PLAYER_STAT") is { } stats)
            AccountDataManager.UserData?.LevelStatTable.UpdateStat(stats);

        var rewards = answer.ToObject<List<GameItemReward>>("REWARD_LIST");
        RewardService.ApplyReward(rewards);
        if (answer != null)
            AccountDataManager.WealthData?.RefreshShop(answer);
        return rewards;
    }
}

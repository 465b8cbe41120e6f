namespace Game.Features.Missions;

/// <summary>Requests about achievements.</summary>
public sealed class AchievementService : ServiceBase
{
    public delegate void OnAchievementComplete(QuorinsResult result, AchievementStatus? complete, List<GameItemReward>? rewards);

    public delegate void OnRepeatAchievementComplete(QuorinsResult result, RepeatAchievementStatus? status, List<GameItemReward>? rewards);

    /// <summary>The server ends this key with a blank.</summary>
    const string Registered = "ACHIEVEMENT_LIST ";

    public static void LoadAchievement(Action<QuorinsResult, List<AchievementStatus>?>? callback) =>
        Send(ZRServiceAddress.url_requestAchievementList, GetInputJsonData(), (result, answer) =>
            callback?.Invoke(result, answer.ToObject<List<AchievementStatus>>("ACHIEVEMENT_LIST")));

    /// <summary>Asks for one reward.</summary>
    public static void CompleteAchievement(int achievementID, OnAchievementComplete? callback)
    {
        var body = GetInputJsonData();
        body["ACHIEVEMENT_ID"] = achievementID;
        Send(ZRServiceAddress.url_requestAchievementComplete, body, (result, answer) =>
        {
            if (!result.isSuccess)
            {
                callback?.Invoke(result, null, null);
                return;
            }

            var rewards = answer.ToObject<List<GameItemReward>>("REWARD_LIST");
            ApplyAccount(answer);
            RewardService.ApplyReward(rewards);
            callback?.Invoke(result, new() { AchievementID = achievementID, isRewarded = true }, rewards);
        });
    }

    /// <summary>Asks for many rewards at once.</summary>
    public static void CompleteAchievementList(List<int> achievementIDs, Action<QuorinsResult, List<int>>? callback)
    {
        var body = GetInputJsonData();
        body["ACHIEVEMENT_LIST"] = ToNode(achievementIDs);
        Send(ZRServiceAddress.url_requestAchievementCompleteList, body, (result, answer) =>
        {
            if (result.isSuccess)
            {
                if (answer.ToObject<List<InventoryItem>>("USER_INVENTORY") is { } inventory)
                    QuorinsInventory.Instance.Refresh(inventory);
                ApplyAccount(answer);
            }
            callback?.Invoke(result, achievementIDs);
        });
    }

    public static void AchievementRegister(int achvID, Action<List<AchievementStatus>>? callback)
    {
        var body = GetInputJsonData();
        body["ACHIEVEMENT_ID"] = achvID;
        Register(ZRServiceAddress.url_requestAchievementRegister, body, callback);
    }

    public static void AchievementListRegister(List<int> achvID, Action<List<AchievementStatus>>? callback)
    {
        var body = GetInputJsonData();
        body["ACHIEVEMENT_IDLIST"] = ToNode(achvID);
        Register(ZRServiceAddress.url_requestAchievementRegisterList, body, callback);
    }

    public static void LoadRepeatAchievement(Action<QuorinsResult, List<RepeatAchievementStatus>?>? callback) =>
        Send(ZRServiceAddress.url_requestRepeatAchievementList, GetInputJsonData(), (result, answer) =>
            callback?.Invoke(result, answer.ToObject<List<RepeatAchievementStatus>>("ACHIEVEMENT_LIST")));

    public static void UpdateRepeatAchievement(int achievementID, int achievementValue, Action<QuorinsResult, RepeatAchievementStatus?>? callback)
    {
        var body = GetInputJsonData();
        body["ACHIEVEMENT_ID"] = achievementID;
        body["ACHIEVEMENT_VALUE"] = achievementValue;
        Send(ZRServiceAddress.url_requestRepeatAchievementUpdate, body, (result, answer) =>
            callback?.Invoke(result, answer.ToObject<RepeatAchievementStatus>("ACHIEVEMENT_DATA")));
    }

    public static void CompleteRepeatAchievement(int achievementID, OnRepeatAchievementComplete? callback)
    {
        var body = GetInputJsonData();
        body["ACHIEVEMENT_ID"] = achievementID;
        Send(ZRServiceAddress.url_requestRepeatAchievementComplete, body, (result, answer) =>
        {
            var rewards = answer.ToObject<List<GameItemReward>>("REWARD_LIST");
            if (result.isSuccess)
            {
                ApplyAccount(answer);
                RewardService.ApplyReward(rewards);
            }
            callback?.Invoke(result, answer.ToObject<RepeatAchievementStatus>("ACHIEVEMENT_DATA"), rewards);
        });
    }

    static void Register(string path, JsonData body, Action<List<AchievementStatus>>? callback) => Send(path, body, (result, answer) =>
    {
        if (!result.isSuccess || answer.ToObject<List<AchievementStatus>>(Registered) is not { } list)
            return;
        AchievementManager.instance.AddAchievementList(list);
        callback?.Invoke(list);
    });

    static void ApplyAccount(JsonData? answer)
    {
        if (answer.ToObject<StatItem>("CHANGED_STAT") is { } stat)
            AccountDataManager.UserData?.LevelStatTable.UpdateStat(stat);
        else if (answer.ToObject<StatData>("PLAYER_STAT") is { } stats)
            AccountDataManager.UserData?.LevelStatTable.UpdateStat(stats);
        AccountDataManager.instance.ResetData(answer);
        AccountDataManager.WealthData?.RefreshShop(answer);
    }

    static void Send(string path, JsonData body, Action<QuorinsResult, JsonData?> onEnd) =>
        QuorinsKitController.Instance.SendPacket(path, body, (result, _, answer) => onEnd(result, answer));
}

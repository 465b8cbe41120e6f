namespace Game.Features.Missions;

/// <summary>A goal that the player works at: how far he is, and how far he must get.</summary>
public class Achievement
{
    /// <summary>What counted before the mission began; 0 for achievements.</summary>
    protected int baseCount;

    /// <summary>Looks how far the player is; none for kinds that nothing moves.</summary>
    readonly AchievementManager.UpdateFunction? updateFunc;

    public Achievement(AchievementData achvData)
    {
        data = achvData;
        (Title, desc) = (AchievementTexts.GetTitleText(achvData), AchievementTexts.GetDescText(achvData));
        completeCount = ParseCompleteCount(achvData);
        updateFunc = AchievementManager.GetUpdateFunction(achvData.AchievementType);
    }

    public AchievementData data { get; }
    public int id => data.AchievementID;
    public AchievementType type => data.AchievementType;
    public string achievementValue => data.AchievementValue;

    public AchievementSuccessType SuccessType => data.SuccessType;
    public string Title { get; }
    public string desc { get; }
    public int currentCount { get; protected set; }
    public int completeCount { get; }
    public bool canComplete => currentCount >= completeCount;
    public float completePercent => completeCount == 0 ? 100 : currentCount * 100f / completeCount;

    /// <summary>The server says how far a mission is; achievements follow the counters alone.</summary>
    public virtual void RefreshMissionCount(int serverCount)
    {
    }

    /// <param name="count">How far the player is by now.</param>
    /// <param name="isInit">The look at everything after the login.</param>
    public virtual void Refresh(int count, bool isInit) => currentCount = count;

    /// <summary>Looks again. True only for the look that finds it complete for the first time.</summary>
    public bool Update(bool isInit)
    {
        var before = canComplete;
        if (!IsReached(isInit) || before)
            return false;

        LogManager.AchievementAction(id);
        return true;
    }

    public override string ToString() => $"{id}({type}): {(canComplete ? "COMPLETE" : $"{completePercent}% ({currentCount}/{completeCount})")}";

    /// <summary>A row that asks for something that can't be read never moves.</summary>
    bool IsReached(bool isInit)
    {
        try
        {
            return updateFunc?.Invoke(this, isInit) == true;
        }
        catch (FormatException)
        {
            return false;
        }
    }

    static int ParseCompleteCount(AchievementData row) => row.AchievementType switch
    {
        AchievementType.COLLECT_ITEMS => ParseCompleteCountList(row),
        AchievementType.GET_ITEMS or AchievementType.EMPLOY_COACH => 1,
        AchievementType.DAILY_MISSION_ALL_COMPLETED => ParseDailyMissionCount(),
        _ => Number(row.AchievementValue),
    };

    static int ParseCompleteCountList(AchievementData row) => AchievementTable.Instance.GetItemCollection(Number(row.AchievementValue))?.CollectList.Count ?? 0;

    /// <summary>All others of the day.</summary>
    static int ParseDailyMissionCount() => Math.Max(0, DailyMission.Today.Count - 1);

    static int Number(string text) => int.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : 0;
}

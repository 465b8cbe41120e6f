namespace Game.App.Contents;

/// <summary>Which parts of the game are open to the player. What was opened once stays open.</summary>
public sealed class ContentsUnlock
{
    /// <summary>What the last look found still closed.</summary>
    readonly List<ContentsUnlockData> locks = [];

    /// <summary>Called when a part opens.</summary>
    public Dictionary<string, Action> onUnlock { get; } = [];

    public static string GetKeyName(string contentsName) => $"ContentsUnlock/{contentsName}";

    /// <summary>A part that the table does not know is closed.</summary>
    public static bool IsUnlock(string contentsName) =>
        ContentsUnlockTable.Instance.GetUnlockData(contentsName) is { } row && (row.AchvId == "-1" || CommonUtil.GetBool(GetKeyName(contentsName)));

    public void SetUnlock(string contentsName)
    {
        CommonUtil.SetBool(GetKeyName(contentsName), true);
        onUnlock.GetValueOrDefault(contentsName)?.Invoke();
    }

    /// <summary>Looks at all parts afresh, when the player's data came.</summary>
    public void Init()
    {
        locks.Clear();
        locks.AddRange(ContentsUnlockTable.Items.Values.Where(row => !IsUnlock(row.Id)));
        Refresh();
    }

    /// <summary>Opens what the player has reached meanwhile. Answers whether anything opened.</summary>
    public bool Refresh() => locks.RemoveAll(row =>
    {
        if (!CheckUnlock(row))
            return false;

        SetUnlock(row.Id);
        if (row.Notify)
            NotificationManager.Contents.Set(row.Id);
        return true;
    }) > 0;

    /// <summary>All achievements that it asks for are reached.</summary>
    public bool CheckUnlock(ContentsUnlockData contents) => contents.AchvIdList.TrueForAll(AchievementManager.instance.IsFinished);
}

namespace Game.App.Contents;

/// <summary>Which parts of the game are open to the player. What was opened once stays open.</summary>
public sealed class ContentsUnlock
{
    /// <summary>What the last look found still closed.</summary>
    readonly List<ContentsUnlockData> locks = [];

    /// <summary>What has opened since the player was told last.</summary>
    readonly List<ContentsUnlockData> _untold = [];

    /// <summary>Called when a part opens.</summary>
    public Dictionary<string, Action> onUnlock { get; } = [];

    /// <summary>The lobby has something to tell.</summary>
    public bool hasNews => Untold.Any();

    /// <summary>What the player can go to, once for each place.</summary>
    IEnumerable<ContentsUnlockData> Untold => _untold.Where(row => row.Scene.Length > 0 && GameSceneManager.IsOpen(row.Scene)).DistinctBy(row => row.Scene);

    public static string GetKeyName(string contentsName) => $"ContentsUnlock/{contentsName}";

    /// <summary>The player can use it: he has come so far, and the server has not closed it for a while.</summary>
    public static bool IsUnlock(string contentsName) => IsReached(contentsName) && DisableObjectManager.IsPartActive(contentsName);

    /// <summary>The player has come so far. A part that the table does not know is closed.</summary>
    public static bool IsReached(string contentsName) =>
        ContentsUnlockTable.Instance.GetUnlockData(contentsName) is { } row && (row.AchvId == "-1" || CommonUtil.GetBool(GetKeyName(contentsName)));

    /// <summary>What would open it to the player, as the key of a text.</summary>
    public static string WhyClosed(string contentsName) =>
        !IsReached(contentsName) && ContentsUnlockTable.Instance.GetUnlockData(contentsName)?.StringID is { Length: > 0 } level ? level : "FeedbackToast_ClosedContent";

    /// <summary>It is open, or one more level opens it.</summary>
    public static bool IsNear(string contentsName) => IsReached(contentsName) || ContentsUnlockTable.Instance.GetUnlockData(contentsName)?.AchvIdList.TrueForAll(id =>
        AchievementManager.instance.IsFinished(id) || AchievementTable.Instance.Get(id) is { AchievementType: AchievementType.PLAYER_LEVEL } goal
            && int.TryParse(goal.AchievementValue, CultureInfo.InvariantCulture, out var level) && level <= (AccountDataManager.UserData?.Level ?? 1) + 1) == true;

    public void SetUnlock(string contentsName)
    {
        CommonUtil.SetBool(GetKeyName(contentsName), true);
        onUnlock.GetValueOrDefault(contentsName)?.Invoke();
    }

    /// <summary>Looks at all parts afresh, when the player's data came.</summary>
    public void Init()
    {
        var isKnownHere = ContentsUnlockTable.Items.Values.Any(row => CommonUtil.HasKey(GetKeyName(row.Id)));
        locks.Clear();
        locks.AddRange(ContentsUnlockTable.Items.Values.Where(row => !IsReached(row.Id)));
        Refresh();
        if (isKnownHere)
            return;

        // On a new machine everything opens at once, and nothing of it is new.
        foreach (var row in ContentsUnlockTable.Items.Values)
            NotificationManager.Contents.Reset(row.Id);
        NotificationManager.StarPointRoad.SetStarPointRoadOpen(false);
        _untold.Clear();
    }

    /// <summary>The player looks at it: from now on it is nothing new.</summary>
    public static void Visit(string scene)
    {
        foreach (var row in ContentsUnlockTable.Items.Values.Where(row => row.Scene == scene))
            NotificationManager.Contents.Reset(row.Id);
    }

    /// <summary>What has opened meanwhile and can be gone to. Who asks tells the player.</summary>
    public List<ContentsUnlockData> TakeUntold()
    {
        List<ContentsUnlockData> told = [.. Untold];
        _untold.Clear();
        return told;
    }

    /// <summary>Opens what the player has reached meanwhile. Answers whether anything opened.</summary>
    public bool Refresh() => locks.RemoveAll(row =>
    {
        if (!CheckUnlock(row))
            return false;

        SetUnlock(row.Id);
        if (row.Notify && (row.Scene.Length == 0 || GameSceneManager.IsOpen(row.Scene)))
        {
            NotificationManager.Contents.Set(row.Id);
            _untold.Add(row);
        }
        return true;
    }) > 0;

    /// <summary>All achievements that it asks for are reached.</summary>
    public bool CheckUnlock(ContentsUnlockData contents) => contents.AchvIdList.TrueForAll(AchievementManager.instance.IsFinished);
}

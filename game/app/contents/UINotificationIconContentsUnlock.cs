namespace Game.App.Contents;

/// <summary>A badge for several parts of the game at once. What belongs to a part that is still closed leaves it dark.</summary>
public sealed class UINotificationIconContentsUnlock : UINotificationIcon
{
    /// <summary>A key, and the part that has to be open.</summary>
    public sealed class LockCondition
    {
        public string NotificationName = "", ContentsName = "";
    }

    readonly Dictionary<string, string> conditionTable = [];

    public List<LockCondition> conditions = [];

    /// <summary>Keys without a condition never are.</summary>
    public bool IsLocked(string notificationName) => conditionTable.TryGetValue(notificationName, out var part) && !ContentsUnlock.IsUnlock(part);

    protected override bool IsLit(NotificationIcon item) => !IsLocked(item.key) && base.IsLit(item);

    protected override void Created()
    {
        base.Created();
        foreach (var condition in conditions)
            conditionTable.Add(condition.NotificationName, condition.ContentsName);
    }
}

namespace Velmora.UI;

/// <summary>When a key counts as seen.</summary>
[Flags]
public enum ResetFlag
{
    None = 0,
    Click = 1,
    Show = 2,
    Everything = 3,

    /// <summary>For the path above several keys: once the player went there it stays dark until there are more of them.</summary>
    Visit = 4,
}

/// <summary>Something that a badge may tell of.</summary>
public sealed class NotificationIcon
{
    string keyFormatName = "";

    /// <summary>The key, or a format for one.</summary>
    public string keyName = "";

    /// <summary>A sprite for a badge that is a picture, the key of a text for one that is a label.</summary>
    public string valueName = "";
    public ResetFlag resetFlag;

    /// <summary>Takes the place of the stored key.</summary>
    [Runtime] public Func<string, bool>? FUNC_MATCH;

    public string key => keyFormatName.Length > 0 ? keyFormatName : keyName;

    public bool Match() => FUNC_MATCH?.Invoke(key) ?? (NotificationManager.instance.ExistNotificationSavedData(key) && !(HasFlag(ResetFlag.Visit) && NotificationUtils.IsVisited(key)));

    public bool HasFlag(ResetFlag check) => (check & resetFlag) != 0;

    public void Format(object[] args) => keyFormatName = string.Format(CultureInfo.InvariantCulture, keyName, args);
}

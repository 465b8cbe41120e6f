namespace Game.Fight.Boxer;

/// <summary>Which clip rises from the pose in which a fall ends.</summary>
public sealed class DownAnimData
{
    /// <summary>The fall.</summary>
    public string name = "";
    public string recoverAnimName = "";

    /// <summary>Most falls end alike.</summary>
    public static string RecoverAnimOf(string fall) =>
        Array.Find(Constants.instance.downAnimData, row => row.name == fall)?.recoverAnimName ?? "Recover";
}

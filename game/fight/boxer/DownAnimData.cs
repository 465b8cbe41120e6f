namespace Game.Fight.Boxer;

/// <summary>Which clip rises from the pose in which a fall ends.</summary>
public sealed class DownAnimData
{
    const string Usual = "Recover";

    /// <summary>The fall.</summary>
    public string name = "";
    public string recoverAnimName = "";

    /// <summary>Most falls end alike.</summary>
    public static string RecoverAnimOf(string fall) =>
        Array.Find(Constants.instance.downAnimData, row => row.name == fall)?.recoverAnimName ?? Usual;

    /// <summary>In other clips a sponsor helps him up.</summary>
    public static bool IsAlone(string clip) => clip == Usual || Array.Exists(Constants.instance.downAnimData, row => row.recoverAnimName == clip);
}

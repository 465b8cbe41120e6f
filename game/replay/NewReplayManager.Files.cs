namespace Game.Replay;

/// <summary>Records in files, for the tools of developers.</summary>
public sealed partial class NewReplayManager
{
    public const string BinaryExtension = ".newreplay";

    /// <summary>Keeps the last match in a folder. Answers "success", or what went wrong.</summary>
    public string SaveReplay(string folder) =>
        replayData is { records.Count: > 0 } record ? NewReplayData.SaveReplayFile(Path.Combine(folder, GetFileName(record)), record) : "No match was recorded.";

    public void LoadReplayFromLocalFile(NewReplayData data)
    {
        _currentLogItem = null;
        SetReplayData(data);
        OpenWaitingRoom();
    }

    public static string GetFileName(NewReplayData? replay) => GetFileName(replay?.playerProfile, replay?.enemyProfile, BinaryExtension);

    /// <summary>When, and who.</summary>
    internal static string GetFileName(MatchUserProfile? player, MatchUserProfile? enemy, string extension)
    {
        return $"{Clock.utcNow.ToLocalTime().ToString("yyyy-MM-dd HH-mm-ss", CultureInfo.InvariantCulture)} {Name(player)} vs {Name(enemy)}{extension}";

        static string Name(MatchUserProfile? profile) => profile == null ? "unknown" : profile.UserName is { Length: > 0 } name ? name : $"{profile.MemberIdx}";
    }
}

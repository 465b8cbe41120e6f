namespace Game.Replay;

/// <summary>Tapes in files, for the tools of developers.</summary>
public sealed partial class ReplayManager
{
    public const string BinaryExtension = ".replay", TextExtension = ".replayjson";

    /// <summary>Keeps the last match in a folder. Answers "success", or what went wrong.</summary>
    public string SaveReplay(string folder) =>
        currentRecord.IsPlayed ? ReplayVideo.SaveReplayFile(Path.Combine(folder, GetFileName(currentRecord)), currentRecord) : "No match was recorded.";

    public void LoadReplay(ReplayVideo tape)
    {
        SetReplay(tape);
        NewReplayManager.instance.OpenWaitingRoom();
    }

    public static string GetFileName(ReplayVideo? tape) => NewReplayManager.GetFileName(tape?.Player1, tape?.Player2, BinaryExtension);
}

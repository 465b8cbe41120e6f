namespace QuorinsKit;

/// <summary>How far a check or sync is. The loading screen looks at it in every frame.</summary>
public sealed class ResourceDownloadProgress
{
    public enum State
    {
        Standby = 0, MakeQuorinsDir = 1, CheckWorkFile = 2, MakeWorkFile = 3, ReadLocalListFile = 4, CheckLocalDataFiles = 5,
        ReadServerListFile = 6, DecompressFiles = 7, ListupDiffDataFiles = 8, DeleteOldDataFiles = 9, DownloadDiffDataFiles = 10,
        SaveServerListFile = 11, DeleteWorkFile = 12, Complete = 13, Failure = 14,
    }

    public enum SubState
    {
        NetworkDownload = 0, SaveFile = 1, Decompress = 2,
    }

    public State curState { get; set; }

    /// <summary>Units of the step: files to unpack, bundles to download.</summary>
    public long stateProgressValue { get; set; }
    public long stateProgressMax { get; set; }

    /// <summary>What happens to the present unit.</summary>
    public SubState substate { get; set; }

    /// <summary>Bytes within the unit.</summary>
    public long substateProgressValue { get; set; }
    public long substateProgressMax { get; set; }

    public void ResetProgress()
    {
        (curState, stateProgressValue, stateProgressMax) = (State.Standby, 0, 0);
        (substate, substateProgressValue, substateProgressMax) = (SubState.NetworkDownload, 0, 0);
    }

    internal void BeginUnit(SubState what, long size) => (substate, substateProgressValue, substateProgressMax) = (what, 0, size);
}

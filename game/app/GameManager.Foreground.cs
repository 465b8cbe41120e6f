namespace Game.App;

/// <summary>A minimised game pauses its match. When it comes back, it asks whether the service still runs.</summary>
public sealed partial class GameManager
{
    /// <summary>Seconds between two tries while nobody answers.</summary>
    const float ShortestStatusDelay = 1, LongestStatusDelay = 60;

    bool _requestGameStatus;
    float _statusDelay = ShortestStatusDelay;

    public void CheckGameStatus()
    {
        if (!Configuration.Instance.usePKQ || _requestGameStatus)
            return;

        _requestGameStatus = true;
        ZyvKitClient.instance.RequestGameStatus(OnRequestGameStatusSuccess, OnRequestGameStatusFail);
    }

    protected override void PauseChanged(bool isPaused)
    {
        if (!isPaused)
        {
            CheckGameStatus();
            CheckAbuse();
            return;
        }

        CancelCalls(nameof(CheckGameStatus));

        // He may have opened his laptop a moment before the bell.
        StartRoutine(PauseForWhoeverLooksAway(ResumeSeconds));
        MemoryManager.UnloadAll(false);
    }

    void OnRequestGameStatusSuccess(GetGameStatusResult result)
    {
        (_requestGameStatus, _statusDelay) = (false, ShortestStatusDelay);
        switch (result.Code)
        {
            case "0":
                break;
            case "1":
                UIPopupUtil.ShowSystemError(StringTable.Instance.GetItem("MAINTENANCE_TITLE"), result.GetMessage(), restart: true);
                break;
            case "2":
                UIPopupUtil.ShowSystemError(
                    StringTable.Instance.GetItem("QUORINS_ACCOUNT_VERSION_CHECKER_NEED_PATCH_TITLE"), result.GetMessage(), restart: true);
                break;
            default:
                UIPopupUtil.ShowSystemError(
                    StringTable.Instance.GetItem("NETWORK_ERROR_TITLE"),
                    StringTable.Instance.GetItem(Device.isOnline ? "ZR_LOADING_SERVICESTATUS_RETRY" : "NETWORK_ERROR_NOT_REACHABLE"), restart: true);
                break;
        }
    }

    /// <summary>Asks again, but ever more rarely.</summary>
    void OnRequestGameStatusFail(string error)
    {
        _requestGameStatus = false;
        CallLater(nameof(CheckGameStatus), _statusDelay);
        _statusDelay = Math.Min(_statusDelay * 2, LongestStatusDelay);
    }
}

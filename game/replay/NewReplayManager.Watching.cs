namespace Game.Replay;

/// <summary>While a record plays: its speed, a picture without the panel, and reports of cheaters.</summary>
public sealed partial class NewReplayManager
{
    public enum ePopupType
    {
        SERVER_LOAD_FAILED, SERVER_REPORT_SUCCESS, SERVER_REPORT_FAILED, CLIENT_REPORT_ERROR, CLIENT_REPORT_GUIDE,
    }

    static readonly string[] _popupTexts = ["NoneReplayInfo", "ReplayNotifyReceipt", "ReplayNotifyImpossible", "ReplayNotifyChanceZero", "ReplayNotifyGuide"];

    /// <summary>Only the ring shows: nothing flies over it either.</summary>
    public static bool isCaptureMode
    {
        get => UIPanelManager.HidesEffects;
        set => UIPanelManager.HidesEffects = value;
    }

    /// <summary>The speed among those that there are.</summary>
    [Runtime] public int currentAccessTime { get; private set; }

    static NewReplayMode? Mode => GameManager.GetGameMode<NewReplayMode>();

    public float GetGameSpeed() => Constants.instance.replayGameSpeed.ElementAtOrDefault(currentAccessTime) is > 0 and var speed ? speed : 1;

    /// <summary>What the panel says of it.</summary>
    public float GetShowSpeed() => Constants.instance.replayShowSpeed.ElementAtOrDefault(currentAccessTime) is > 0 and var speed ? speed : 1;

    /// <summary>After the last comes the first.</summary>
    public void NextSpeed() => currentAccessTime = currentAccessTime < Constants.instance.replayGameSpeed.Length - 1 ? currentAccessTime + 1 : 0;

    public void OnEndReplay() => (currentAccessTime, isCaptureMode) = (0, false);

    public void CheckShowPopup(ePopupType popupType)
    {
        var (title, message) = ($"Popup_{_popupTexts[(int)popupType]}_Title", $"Popup_{_popupTexts[(int)popupType]}_Desc");
        if (popupType == ePopupType.CLIENT_REPORT_GUIDE)
            ShowReportPopup(title, message);
        else
            ShowCommonPopup(title, message);
    }

    /// <summary>The record goes on when it is closed.</summary>
    public static void ShowCommonPopup(string title, string message) =>
        UIPopupUtil.ShowCommonPopup(StringTable.Instance.GetItem(title), StringTable.Instance.GetItem(message), eCommonPopupType.OK, GoOn);

    public void ShowReportPopup(string title, string message) =>
        UIPopupUtil.ShowCrackerReportPopup(StringTable.Instance.GetItem(title), StringTable.Instance.GetItem(message), CrackUserReport, GoOn);

    /// <summary>A tape is a match, and pauses like one. Behind its last bell the picture stays.</summary>
    static void GoOn()
    {
        if (Mode is { } record)
            record.Resume();
        else if (!ReplayManager.instance.isEndGame)
            GameManager.Resume(false);
    }

    /// <summary>Once for each match, and only of one that a log names.</summary>
    public void CheckCrackUserReport() => CheckShowPopup(_currentLogItem switch
    {
        null or { IS_REPORTED: true } => ePopupType.SERVER_REPORT_FAILED,
        _ when AccountDataManager.ConfigData is { CrackerReportCount: 0 } => ePopupType.CLIENT_REPORT_ERROR,
        _ => ePopupType.CLIENT_REPORT_GUIDE,
    });

    public void CrackUserReport()
    {
        if (_currentLogItem is not { } match)
            return;

        ReplayService.ReportCrackUser(match.TARGET_MEMBER_IDX, match.MATCH_SN, match.MODE_TYPE, (result, left) =>
        {
            if (!result.isSuccess)
            {
                UIPopupShortcut.CreateServerRequestFailed(result, GoOn);
                return;
            }

            if (left is { } count)
                AccountDataManager.ConfigData?.CrackerReportCount = count;
            match.IS_REPORTED = true;
            CheckShowPopup(ePopupType.SERVER_REPORT_SUCCESS);
        });
    }
}

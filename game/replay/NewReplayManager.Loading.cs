namespace Game.Replay;

/// <summary>Fetches a record, turns it to the viewer's side, and leads to the ring and back.</summary>
public sealed partial class NewReplayManager : IResponse
{
    /// <summary>A record is a good hundred thousand bytes.</summary>
    const int TimeoutSeconds = 30;

    /// <summary>What arrived is no record.</summary>
    const int UnreadableRecord = 10000;

    string _openedIn = "";

    /// <summary>Where the viewer was when he asked for a record.</summary>
    [Runtime] public GameType PreGameType { get; private set; }

    /// <summary>The match that is shown, if a log names it.</summary>
    [Runtime] public MatchLogItem? _currentLogItem { get; private set; }

    /// <summary>A record is on its way.</summary>
    public bool isLoading { get; private set; }

    /// <summary>Shows a match of the log.</summary>
    public void LoadReplayData(MatchLogItem? logItem, ReplayService.OnRequestNewReplay? resultCallback = null)
    {
        if (logItem == null || isLoading)
            return;
        LoadReplay(logItem.Replay_Url, resultCallback, null);
        _currentLogItem = logItem;
    }

    /// <summary>Shows any record, and any tape of the older kind, by its address.</summary>
    public void LoadReplay(string request_s3_url, ReplayService.OnRequestNewReplay? resultCallback = null, Intent? it = null)
    {
        if (isLoading)
            return;

        // Whoever is reported must be the one who is shown.
        _currentLogItem = null;
        isLoading = true;
        UIWaitResponse.instance?.Add(this, hideUI: false);
        StartRoutine(Download(request_s3_url, (result, text) =>
        {
            isLoading = false;
            UIWaitResponse.instance?.Remove(this);
            NewReplayData? data = null;
            if (result.isSuccess && ReplayManager.IsTape(text) ? ReplayManager.instance.Take(text) : result.isSuccess && (data = Read(text)) != null)
            {
                if (data != null)
                    SetReplayData(data);
                LogManager.UserAction(LogBase.ActionName.REPLAY_VIEW_SUCCESS);
                OpenWaitingRoom(it);
            }
            else
            {
                result = result.isSuccess ? QuorinsResult.CreateError(QuorinsResult.ErrorLevel.ERROR, QuorinsResult.ErrorTag.CLIENT, UnreadableRecord, null) : result;
                LogManager.UserAction(LogBase.ActionName.REPLAY_VIEW_FAIL);
                CheckShowPopup(ePopupType.SERVER_LOAD_FAILED);
            }
            resultCallback?.Invoke(result, data);
        }));
    }

    /// <summary>Both stand in the ring until the viewer begins.</summary>
    public void OpenWaitingRoom(Intent? it = null)
    {
        (PreGameType, _openedIn) = (GameManager.curGameMode?.ModeId ?? GameType.Invalid, GameManager.curSceneName);
        GameManager.ChangeGameMode(GameType.ReplayWaitMode, it);
    }

    public void SetReplayData(NewReplayData data)
    {
        replayData = data;
        SetUserData();
    }

    /// <summary>The viewer is always at the left.</summary>
    public void SetUserData()
    {
        if (replayData is not { } data)
            return;

        if (data.enemyProfile is { } enemy && AccountDataManager.UserData?.IsMyself(enemy.MemberIdx) == true)
            replayData = data = SwapPlayers(data);
        (playerProfile, enemyProfile) = (data.playerProfile, data.enemyProfile);
    }

    /// <summary>A tape of the older kind has the two, and nothing else for this manager.</summary>
    public void SetTape(MatchUserProfile? player, MatchUserProfile? enemy) => (playerProfile, enemyProfile, replayData) = (player, enemy, null);

    /// <summary>The same match from the other corner.</summary>
    public static NewReplayData SwapPlayers(NewReplayData data) => new(data.enemyProfile, data.playerProfile, data.backgroundName ?? "")
    {
        stageIntroSequenceName = data.stageIntroSequenceName, introRinggirlName = data.introRinggirlName,
        introPlayerName = SwapCorner(data.introNpcName), introNpcName = SwapCorner(data.introPlayerName),
        records = [.. (data.records ?? []).Select(NewReplayEvent.Parse).OfType<NewReplayEvent>().Select(e =>
        {
            e.SwapPlayer();
            return e.ToRecord();
        })],
    };

    /// <summary>Over the waiting room back to where the viewer came from.</summary>
    public bool Leave()
    {
        var it = new Intent { { UIPanelActivity.INTENT_IS_BACK, true } };
        return GameManager.Back(_openedIn, it) || GameManager.ForceBack(it);
    }

    /// <summary>No boxers could be made of the record, so nobody may try again.</summary>
    public void LeaveEmptyRing()
    {
        SetTape(null, null);
        StartRoutine(LeaveAndTell());

        IEnumerator LeaveAndTell()
        {
            yield return StartRoutine(Arrive());
            Leave();
            yield return StartRoutine(Arrive());
            CheckShowPopup(ePopupType.SERVER_LOAD_FAILED);
        }

        static IEnumerator Arrive()
        {
            while (GameManager.sceneManager is { isDone: false })
                yield return null;
        }
    }

    /// <summary>Whoever goes on from here comes back to where he was before.</summary>
    public void ForgetWay() => GameManager.sceneManager?.RemoveLastSceneHistory(GameManager.sceneManager.FindSceneIndexSceneHistory(_openedIn));

    /// <summary>Calls back in every case.</summary>
    static IEnumerator Download(string address, Action<QuorinsResult, string> onEnd)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out _))
        {
            onEnd(QuorinsResult.CreateError(QuorinsResult.ErrorLevel.ERROR, QuorinsResult.ErrorTag.CLIENT, 0, null), "");
            yield break;
        }

        using var call = WebCall.Get(address, TimeoutSeconds);
        while (!call.isDone)
            yield return null;
        if (call.failure is { } fault)
        {
            CrashReporter.Report($"Load Replay Data (AWS) {fault}");
            onEnd(QuorinsResult.CreateError(QuorinsResult.ErrorLevel.ERROR, QuorinsResult.ErrorTag.CLIENT, 0, null), "");
        }
        else
            onEnd(QuorinsResult.CreateSuccess(), call.text);
    }

    /// <summary>None for what is no record, or lacks what a boxer is made of.</summary>
    static NewReplayData? Read(string text)
    {
        try
        {
            if (NewReplayData.LoadReplayJson(text) is not { } data || !data.Validate())
                return null;

            // What an event can't read is found here, and not in an empty ring.
            data.records!.ForEach(static e => NewReplayEvent.Parse(e));
            return data;
        }
        catch (Exception e)
        {
            CrashReporter.Report($"Load Replay Data {e.Message}");
            return null;
        }
    }

    static string? SwapCorner(string? sequenceName) => sequenceName == null ? null : NewReplaySequenceEvent.SwapCorner(sequenceName);
}

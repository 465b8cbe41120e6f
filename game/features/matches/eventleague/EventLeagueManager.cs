namespace Game.Features.Matches.Eventleague;

/// <summary>The ladder of the week, whom the player has beaten on it, and what he has chosen.</summary>
public sealed class EventLeagueManager : MonoSingleton<EventLeagueManager>
{
    /// <summary>None before the server has told of it.</summary>
    public EventLeague? LeagueData { get; private set; }

    public EventLeagueInfo? selectedEventLeagueInfo => LeagueData?.EventLeagueData;

    public List<EventLeagueProgress> EventProgress { get; private set; } = [];

    public EventLeagueDifficultyInfo? _selectedDiffculty { get; private set; }

    public int selectedNpcId { get; private set; }

    /// <summary>Whom the player has just beaten for the first time, and who steps up for it; 0 once the ladder has shown them.</summary>
    public int seqFirstClearNpcId { get; private set; }
    public int seqUnlockNpcId { get; private set; }

    public List<EventLeagueNpc> selectedDiffcultyNpcs => _selectedDiffculty?.EventLeagueNpc ?? [];

    public int currRequireAP => selectedDiffcultyNpcs.Find(npc => npc.EventNpcID == selectedNpcId)?.RequireAP ?? 0;

    /// <summary>0 when there is none.</summary>
    public int selectedEventLeagueIdx => selectedEventLeagueInfo?.EventID ?? 0;

    public byte selectedEventDifficultyIdx => _selectedDiffculty?.EventDifficulty ?? 0;

    public string difficultyName => StringTable.Instance.GetItem(_selectedDiffculty?.DifficultyName ?? "");

    public string eventLeagueName => StringTable.Instance.GetItem(selectedEventLeagueInfo?.EventTItle ?? "");

    static DateTime Now => CommonUtil.UTCNow;

    public override void Init(Intent it) => RequestEventLeagueInfo(() => AlarmSequenceManager.instance.RefreshUI(false));

    public void RequestEventLeagueInfo(Action onCallback) => EventLeagueService.GetEventLeague((league, progress) =>
    {
        var (week, difficulty, chosen) = (selectedEventLeagueIdx, _selectedDiffculty?.EventDifficulty, selectedNpcId);
        (LeagueData, EventProgress, _selectedDiffculty) = (league, progress, null);
        SelectDifficulty(difficulty ?? FindDifficulty());

        // Until the week ends it stays the one whom the player has chosen, also when he has beaten him.
        if (week == selectedEventLeagueIdx && selectedDiffcultyNpcs.Exists(npc => npc.EventNpcID == chosen))
            SelectNpcId(chosen);
        onCallback();
    });

    /// <summary>The hardest one that begins with somebody whom the player can beat.</summary>
    byte FindDifficulty() => selectedEventLeagueInfo?.DifficultyInfo.Values
        .LastOrDefault(one => one.EventLeagueNpc.FirstOrDefault()?.EventNpcData?.Level <= AccountDataManager.UserData?.Level)?.EventDifficulty ?? 1;

    /// <summary>With the first opponent who is not beaten; the last one when all are.</summary>
    public void SelectDifficulty(byte difficulty)
    {
        _selectedDiffculty = selectedEventLeagueInfo?.DifficultyInfo.GetValueOrDefault(difficulty);
        SelectNpcId((selectedDiffcultyNpcs.Find(npc => !IsClearNpc(npc.EventNpcID)) ?? selectedDiffcultyNpcs.LastOrDefault())?.EventNpcID ?? 0);
    }

    public void SelectNpcId(int npcId) => selectedNpcId = npcId;

    /// <summary>0 after the last.</summary>
    public int GetNextNpcId() => selectedDiffcultyNpcs.SkipWhile(npc => npc.EventNpcID != selectedNpcId).Skip(1).FirstOrDefault()?.EventNpcID ?? 0;

    public bool IsClearNpc(int npcId) => EventProgress.Exists(beaten => beaten.EventDifficulty == _selectedDiffculty?.EventDifficulty && beaten.EventNpcID == npcId);

    /// <summary>He was beaten, or whoever stands below him.</summary>
    public bool isUnlockNpc(int npcId) =>
        IsClearNpc(npcId) || selectedDiffcultyNpcs.FindIndex(npc => npc.EventNpcID == npcId) is var place && (place <= 0 || IsClearNpc(selectedDiffcultyNpcs[place - 1].EventNpcID));

    /// <summary>Tells a player whose ladder is over, and shows him the new one.</summary>
    public bool CheckSelectedEventLeague(Action onNew)
    {
        if (selectedEventLeagueInfo is { } league && league.EventStartDate <= Now && Now <= league.EventEndDate)
            return true;

        UIPopupUtil.ShowCommonPopupByStringID("Popup_OutOfDate_EventLeague_Title", "Popup_OutOfDate_EventLeague_Desc", eCommonPopupType.OK, () => GotoSelectMatchMode(onNew));
        return false;
    }

    void GotoSelectMatchMode(Action onNew) => RequestEventLeagueInfo(onNew);

    public void StartGame(Action<QuorinsResult> onResult) =>
        EventLeagueService.StartGame(selectedEventLeagueIdx, selectedEventDifficultyIdx, selectedNpcId, onResult);

    /// <summary>After a first victory the next one steps up.</summary>
    public void GameResult(Action<QuorinsResult, MatchResult?> onResult) =>
        EventLeagueService.GameResult(selectedEventLeagueIdx, selectedEventDifficultyIdx, selectedNpcId, (result, match, progress) =>
        {
            if (progress != null)
            {
                var isFirstClear = progress.Count > EventProgress.Count;
                EventProgress = progress;
                if (isFirstClear)
                    (seqFirstClearNpcId, seqUnlockNpcId) = (selectedNpcId, GetNextNpcId());
                if (isFirstClear && seqUnlockNpcId > 0)
                    selectedNpcId = seqUnlockNpcId;
            }
            onResult(result, match);
        });

    /// <summary>The player has seen who was beaten and who comes next.</summary>
    public void OnFinishedAllSequences() => (seqFirstClearNpcId, seqUnlockNpcId) = (0, 0);

    public override void OnReset() => (LeagueData, _selectedDiffculty, selectedNpcId, EventProgress) = (null, null, 0, []);
}

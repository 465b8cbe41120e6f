namespace Game.Features.Story.Map;

// UIArcadeWorldMap.Sequence.cs   what has happened since the last visit

/// <summary>
/// The opponents of the arcade, on a map: three wait in each hall, and after the last hall the tour begins again, harder. Here the player
/// chooses whom he meets next.
/// </summary>
public sealed partial class UIArcadeWorldMap : UIPanelActivity
{
    /// <summary>Whose hall shows first, where nothing has happened since the last visit.</summary>
    public static readonly IntentKey<int> OPPONENT = new();

    List<FriendClearProgress> _friends = [];
    int _asked;

    /// <summary>Whoever is chosen once his hall shows.</summary>
    int targetOpponent;

    public HallPlate[] halls = [];
    public UINPCList _npcList = null!;
    public UIMissionSelector levels = null!;
    public UICustomButton _prevBtn = null!, _nextBtn = null!;
    public MapWalk walk = null!;

    /// <summary>Lies over everything while it is locked.</summary>
    public SceneObject _blockInput = null!;

    static ArcadeProgressManager Progress => ArcadeProgressManager.instance;

    static ArcadeNpcTable Table => ArcadeNpcTable.Instance;

    /// <summary>Something is being shown that the player must not interrupt.</summary>
    [Runtime] public bool locked { get; private set; }

    [Runtime] public NpcGroupData? currentGroup { get; private set; }

    /// <summary>Whoever has come farther knows the map: his victories have led him over it.</summary>
    static bool IsInFirstHall => Progress.currentGroup == Table.GetGroupDataByIndex(Table.difficultyMin, 0);

    /// <summary>Before the first hall of all lies the corner in which one only trains.</summary>
    NpcGroupData? Before => currentGroup is not { isTraining: false } ? null
        : Table.GetPrevGroup(currentDifficulty, currentGroupId) ?? (currentDifficulty == Table.difficultyMin ? Table.trainingGroup : null);

    NpcGroupData? After => currentGroup is { isTraining: true } ? Table.GetGroupDataByIndex(Table.difficultyMin, 0) : Table.GetNextGroup(currentDifficulty, currentGroupId);

    public int currentDifficulty => currentGroup?.Difficult ?? Table.difficultyMin;

    public int currentGroupId => currentGroup?.GroupID ?? 0;

    /// <summary>Whoever comes from a bout with a training partner may want another.</summary>
    public override void HandleContext(Intent it) => _asked = it.Contains(OPPONENT) ? it.Get(OPPONENT)
        : it.Get(INTENT_IS_BACK_FROM_MATCH) && Npc.arcadeNpcData is { isTutorial: true } partner ? partner.NpcID : 0;

    public override void OnEnter()
    {
        base.OnEnter();
        GameManager.SetMatchType(MatchType.ARCADE);
        _npcList.Init(this);
        levels.onSelectMission = OnSelectGroupLevel;
        foreach (var hall in halls)
            hall.onSelect = OnSelectHall;
        var hasNews = Progress.clearOpponent != null || Progress.unlockOpponent != null;
        SelectOpponent(_asked > 0 && !hasNews ? _asked : Progress.FindLastNpcData()?.NpcID ?? Table.GetOpponent(0)?.NpcID ?? 0, immediately: true);
        InitArcadeSequence();
        if (!locked && !(IsInFirstHall && TutorialManager.instance.ShowOnce("ArcadeNpcSelect")))
            PractisedFlow.ShowIfDue();
        ArcadeService.GetFriendArcadeProgress((_, friends) =>
        {
            _friends = friends ?? [];
            if (this.OrNull() is { sceneObject.isShown: true })
                ShowHalls();
        });
    }

    public override void OnExit()
    {
        EndArcadeSequence();
        _asked = 0;

        // The map began with whoever was beaten. The next one waits all the same if the player left before he was shown.
        if (Progress.unlockOpponent is { } open)
            Progress.SetNextOpponent(open.NpcID);
        base.OnExit();
    }

    public override IBackup Backup() => new Chosen(_npcList.chosenNpc);

    /// <summary>Whoever looked elsewhere, or fought somebody once more, finds the same one chosen. What has happened since comes first.</summary>
    public override void Restore(IBackup? backup)
    {
        base.Restore(backup);
        if (backup is Chosen { Opponent: > 0 and var before } && _asked == 0 && !locked)
            SelectOpponent(before, immediately: true);
    }

    public void LockInputs(bool isLocked) => _blockInput.active = locked = isLocked;

    public void Navigate(int difficulty, int groupId, Action? onDone, bool immediately)
    {
        if ((groupId == NpcGroupData.TraningGroupId ? Table.trainingGroup : Table.GetGroupData(difficulty, groupId)) is not { } group)
            return;

        currentGroup = group;
        (_prevBtn.sceneObject.active, _nextBtn.sceneObject.active) = (Before != null, After != null);
        levels.Init(difficulty);
        walk.GoTo(groupId);
        ShowHalls();
        _npcList.Navigate(group, onDone, immediately);
    }

    /// <summary>Goes to his hall, and chooses him there.</summary>
    public void SelectOpponent(int npcId, bool immediately = false)
    {
        if (Table.GetGroup(npcId) is not { } group)
            return;

        targetOpponent = npcId;
        Navigate(group.Difficult, group.GroupID, SelectTargetOpponent, immediately);
    }

    public void NextGroup() => GoTo(After);

    public void PrevGroup() => GoTo(Before);

    public void OnSelectHall(int hall) => GoTo(Table.GetGroupData(currentDifficulty, hall));

    /// <summary>Another tour through the same halls: of a finished one the last opponent, else whoever waits now.</summary>
    public void OnSelectGroupLevel(int difficulty)
    {
        if (difficulty == currentDifficulty || locked)
            return;
        if (Progress.IsDifficultyClear(difficulty))
            GoTo(Table.GetGroupDataByIndex(difficulty, Table.GetGroupCount(difficulty) - 1));
        else
            SelectOpponent(Progress.currentOpponent?.NpcID ?? 0);
    }

    /// <summary>What they said before and after is told again.</summary>
    public void OnClickReplayButton()
    {
        if (!locked)
            UIPopupUtil.ShowPopup(UIStoryModeReplayPopup.NAME, new() { { UIStoryModeReplayPopup.REPLAY_GROUP_ID, currentDifficulty } });
    }

    void SelectTargetOpponent() => _npcList.SelectNpc(targetOpponent);

    void GoTo(NpcGroupData? group)
    {
        if (group != null && !locked)
            SelectOpponent(Progress.FindOpponent(group) is > 0 and var last ? last : group.NpcIdxList[0]);
    }

    void ShowHalls()
    {
        foreach (var hall in halls)
            hall.Show(Table.GetGroupData(currentDifficulty, hall.number), hall.number == currentGroupId, _friends);
    }

    sealed record Chosen(int Opponent) : IBackup;
}

namespace Game.Features.Story.Map;

// ArcadeWorldMapPanel.Sequence.cs   what has happened since the last visit

/// <summary>
/// The opponents of the arcade, on a map: three wait in each hall, and after the last hall the tour begins again, harder. Here the player
/// chooses whom he meets next.
/// </summary>
public sealed partial class ArcadeWorldMapPanel : UIPanelActivity
{
    int _difficulty, _chosen;
    List<FriendClearProgress> _friends = [];

    public HallPlate[] halls = [];
    public OpponentRow[] opponents = [];
    public TourButton[] tours = [];
    public UILabel title = null!, mission = null!, costLabel = null!;
    public UICommonRewardIcon[] rewards = [];
    public UICustomButton fight = null!, stories = null!;
    public MapWalk walk = null!;

    static ArcadeProgressManager Progress => ArcadeProgressManager.instance;

    static ArcadeNpcTable Table => ArcadeNpcTable.Instance;

    NpcGroupData? Group => Table.GetOpponentGroup(_chosen);

    public override void OnEnter()
    {
        base.OnEnter();
        GameManager.SetMatchType(MatchType.ARCADE);
        Choose((Progress.clearOpponent ?? Progress.unlockOpponent ?? Progress.nextOpponent ?? Table.GetOpponent(0))?.NpcID ?? 0);
        BeginSequence();
        ArcadeService.GetFriendArcadeProgress((_, friends) =>
        {
            _friends = friends ?? [];
            if (this.OrNull() is { sceneObject.isShown: true })
                Choose(_chosen);
        });
    }

    public override void OnExit()
    {
        EndSequence();
        base.OnExit();
    }

    /// <summary>Another tour through the same halls.</summary>
    public void OnSelectGroupLevel(int difficulty)
    {
        if (difficulty == _difficulty || _isLocked)
            return;
        if (!IsDifficultyUnlock(difficulty))
            Toast.Create(StringTable.Instance.GetItem("Arcade_TourClosed"), "lock", Toast.eBgColorType.Gray).Show();
        else
            ChooseLast(Table.GetGroups(difficulty));
    }

    public void OnSelectHall(int hall)
    {
        if (!_isLocked && Table.GetGroupData(_difficulty, hall) is { } group)
            ChooseLast([group]);
    }

    public void OnSelectOpponent(int npcId)
    {
        if (!_isLocked)
            Choose(npcId);
    }

    /// <summary>To the weigh-in.</summary>
    public void OnMissionStart()
    {
        if (_isLocked || !Progress.IsOpponentUnlock(_chosen))
            return;

        Progress.SetNextOpponent(_chosen);
        Npc.selectArcadeNpcID = _chosen;
        GameManager.ChangeGameMode(GameType.ArcadeExhibitionMode);
    }

    /// <summary>What they said before and after is told again.</summary>
    public void OnClickReplayButton()
    {
        if (!_isLocked && Stories() is { Count: > 0 } told)
            UIStorytelling.Play(told);
    }

    static bool IsDifficultyUnlock(int difficulty) => Table.GetGroups(difficulty) is [{ NpcIdxList: [var first, ..] }, ..] && Progress.IsOpponentUnlock(first);

    /// <summary>The farthest one who can be fought there, or the first one.</summary>
    void ChooseLast(IReadOnlyList<NpcGroupData> groups)
    {
        var all = groups.SelectMany(group => group.NpcIdxList).ToList();
        if (all.Count > 0)
            Choose(all.FindLast(Progress.IsOpponentUnlock) is > 0 and var last ? last : all[0]);
    }

    void Choose(int npcId)
    {
        _chosen = npcId;
        if (Group is not { } group || Table.GetNpcData(npcId) is not { } row)
            return;

        _difficulty = group.Difficult;
        title.SetTextWithId(group.GroupNameID);
        walk.GoTo(group.GroupID);
        foreach (var hall in halls)
            hall.Show(Table.GetGroupData(_difficulty, hall.number), hall.number == group.GroupID, _friends);
        foreach (var tour in tours)
            tour.Show(tour.number == _difficulty, IsDifficultyUnlock(tour.number));
        for (var i = 0; i < opponents.Length; i++)
            opponents[i].Show(group.NpcIdxList.ElementAtOrDefault(i), npcId);

        var isOpen = Progress.IsOpponentUnlock(npcId);
        fight.isEnabled = isOpen;
        costLabel.text = $"{row.RequireAP}";
        stories.isEnabled = Stories().Count > 0;
        ShowRewards(row);
    }

    /// <summary>What his first defeat pays, then what he pays for his wish.</summary>
    void ShowRewards(ArcadeNpcData row)
    {
        var isFirst = !Progress.IsOpponentClear(row.NpcID);
        var wish = NpcMissionTable.Instance.GetMissionData(row.NpcMissionID);
        mission.text = isFirst ? StringTable.Instance.GetItem("Arcade_FirstWin") : StringTable.Instance.GetItem("Arcade_BeatenBefore");
        List<RewardItem> won = isFirst
            ? [.. AchievementTable.Items.Values.Where(one => one.AchievementType == AchievementType.ARCADE_WINNING && one.SubCondition == $"{row.NpcID}").SelectMany(one => one.Rewards ?? [])]
            : [];
        if (wish != null && isFirst)
            won.Add(wish.MissionReward);
        for (var i = 0; i < rewards.Length; i++)
        {
            rewards[i].sceneObject.active = i < won.Count;
            if (i < won.Count)
                rewards[i].Set(won[i], isBackgroundOn: true, isDependancyIconVisible: false, boxCount: 1);
        }
    }

    /// <summary>The stories of the chosen one that the player knows.</summary>
    List<int> Stories() => Table.GetNpcData(_chosen) is not { } row ? [] :
        [.. new[] { Progress.IsOpponentUnlock(_chosen) ? row.StorytellingEnterID : 0, Progress.IsOpponentClear(_chosen) ? row.StorytellingClearID : 0 }.Where(story => story != 0)];
}

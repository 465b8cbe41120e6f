namespace Game.Features.Story.Map;

/// <summary>One hall on the sheet of the map: who waits there, and what the chosen one asks for and pays.</summary>
public sealed class UINPCList : SceneComponent
{
    const string GroupTemplate = "prefabs/ui/uiitems/NpcGroup";

    /// <summary>Seconds in which a hall goes, and the next one comes.</summary>
    const float FadeTime = 0.15f;

    UIArcadeWorldMap _worldMap = null!;
    NpcGroupData? selectedGroup, targetGroup;
    UINpcGroup? curGroupInstance;
    CharacterListItem? selectedNpc;
    Action? onNavigateDone;

    /// <summary>The map is locked because halls change, and for no other reason.</summary>
    bool needUnlockInput;
    List<Prize> _prizes = [];

    public RenderPanel _groupPanel = null!;
    public UILabel _groupTitle = null!, _groupNumber = null!, _missionDesc = null!;
    public UIPriceItem _btnStart = null!;
    public UIRecyclingScrollView _scrollView = null!;
    public string _FadeOutSfxName = "", _FadeInSfxName = "";

    /// <summary>Something that can be won from him, and what for.</summary>
    readonly record struct Prize(RewardItem Reward, string For, bool IsTaken);

    /// <summary>0 for nobody.</summary>
    public int chosenNpc => selectedNpc?.npcData.Npc_ID ?? 0;

    static ArcadeProgressManager Progress => ArcadeProgressManager.instance;

    static ArcadeNpcTable Table => ArcadeNpcTable.Instance;

    public void Init(UIArcadeWorldMap worldMap)
    {
        Tweens.KillAll(_groupPanel);
        _worldMap = worldMap;
        selectedNpc = null;
        targetGroup = null;
        onNavigateDone = null;
        needUnlockInput = false;
        _groupPanel.alpha = 1;
    }

    /// <param name="group">The hall to show.</param>
    /// <param name="onDone">It shows now.</param>
    /// <param name="immediately">Without the way there.</param>
    public void Navigate(NpcGroupData group, Action? onDone, bool immediately)
    {
        (onNavigateDone, targetGroup) = (onDone, group);
        if (group == selectedGroup)
            curGroupInstance?.RefreshGroup(group);
        else if (immediately)
            CreateGroup(group);
        else
        {
            if (!_worldMap.locked)
            {
                needUnlockInput = true;
                _worldMap.LockInputs(true);
            }
            Sounds.Play(_FadeOutSfxName);
            Fade(0, ChangeGroup);
            return;
        }
        OnNavigateDone();
    }

    /// <summary>Whoever stands in another hall can't be chosen here.</summary>
    public void SelectNpc(int npcId)
    {
        if (IsExistInGroup(npcId))
            curGroupInstance?.Select(npcId);
        else
            Deselect();
    }

    public void Deselect() => curGroupInstance?.Deselect();

    public void PlayNpcClear()
    {
        if (curGroupInstance is { } group && Progress.clearOpponent is { } beaten)
            group.PlayClear(beaten.NpcID);
        else
            _worldMap.OnNpcClearEnd();
    }

    public void PlayNpcUnlock()
    {
        if (curGroupInstance is { } group && Progress.unlockOpponent is { } open)
            group.PlayUnlock(open.NpcID);
        else
            _worldMap.OnNpcUnlockEnd();
    }

    /// <summary>To the weigh-in.</summary>
    public void OnMissionStart()
    {
        if (_worldMap.locked || selectedNpc is not { isUnlocked: true, npcData.Npc_ID: var chosen })
            return;

        Npc.selectArcadeNpcID = chosen;
        GameManager.ChangeGameMode(GameType.ArcadeExhibitionMode);
    }

    public void OnClickRewardPopUp() =>
        UIPopupUtil.ShowPopup("CommonImageListPopup", new() { { UIPopupActivity.CONTENTS, StringTable.Instance.GetItem("Popup_Arcade_AboutReward_Desc") } });

    bool IsExistInGroup(int npcId) => selectedGroup != null && Table.GetGroup(npcId) == selectedGroup;

    void Fade(float to, Action onDone)
    {
        Tweens.KillAll(_groupPanel);
        var way = Tweens.Fade(_groupPanel, to, FadeTime);
        (way.realTime, way.onComplete) = (true, onDone);
    }

    void ChangeGroup()
    {
        if (targetGroup == null)
            return;

        CreateGroup(targetGroup);
        targetGroup = null;
        _btnStart.IsEnabled = false;
        Sounds.Play(_FadeInSfxName);
        Fade(1, OnNavigateDone);
    }

    void OnNavigateDone()
    {
        var done = onNavigateDone;
        onNavigateDone = null;
        done?.Invoke();
        if (!needUnlockInput)
            return;
        needUnlockInput = false;
        _worldMap.LockInputs(false);
    }

    void CreateGroup(NpcGroupData group)
    {
        DeleteCurrentGroup();
        selectedGroup = group;
        _groupTitle.SetTextWithId(group.GroupNameID);
        if (group.isTraining)
            _groupNumber.text = "";
        else
            _groupNumber.SetTextWithId("Scene_WorldMap_SpotNumberName_Color", group.GroupID, Table.GetGroupCount(group.Difficult));
        curGroupInstance = _groupPanel.transform.AttatchObject<UINpcGroup>(GroupTemplate);
        curGroupInstance?.onSelectNpc = OnSelectNpc;
        curGroupInstance?.Init(group);
    }

    void DeleteCurrentGroup()
    {
        curGroupInstance?.sceneObject.Destroy();
        (curGroupInstance, selectedNpc) = (null, null);
    }

    void OnSelectNpc(CharacterListItem? item)
    {
        selectedNpc = item;
        if (item != null && Table.GetNpcData(item.npcData.Npc_ID) is { } row)
            SetOpponentInfo(item, row);
    }

    void SetOpponentInfo(CharacterListItem item, ArcadeNpcData row)
    {
        _btnStart.IsEnabled = item.isUnlocked;
        _btnStart.SetPrice(AssetType.EnergyDrink, row.RequireAP);
        SetMission(row, item.isUnlocked);
        SetpackageRewardItem(row);
    }

    void SetMission(ArcadeNpcData row, bool isUnlocked)
    {
        if (!isUnlocked && Table.GetPrevOpponent(row.NpcID) is { } before)
            _missionDesc.SetTextWithId("Scene_ArcadeNpcSelect_NotUnlock_Desc", StringTable.Instance.GetItem(before.Name));
        else if (NpcMissionTable.Instance.GetMissionData(row.NpcMissionID) is { } mission)
            _missionDesc.SetTextWithId("Scene_ArcadeNpcSelect_MissionConditionDescColor", StringTable.Instance.Format(mission.DescStringID, mission.MissionValue));
        else
            _missionDesc.text = "";
    }

    /// <summary>What can still be won stands first.</summary>
    void SetpackageRewardItem(ArcadeNpcData row)
    {
        var (npcId, grade) = (row.NpcID, ArcadeRewardData.GetMatchResultGrade(row.NpcID));
        List<Prize> all = [.. ArcadeRewardData.GetRewardPackageData(npcId, row.isTutorial ? AchievementType.TUTORIAL_COMPLETE_STATE : AchievementType.ARCADE_WINNING)
            .Select(reward => new Prize(reward, "First", row.isTutorial ? Progress.HasPractisedWith(npcId) : Progress.IsOpponentClear(npcId)))];
        if (NpcMissionTable.Instance.GetMissionData(row.NpcMissionID) is { } mission)
            all.Add(new(mission.MissionReward, "Task", Progress.GetClearData(npcId) is { isMissionDone: true }));
        foreach (var needed in new[] { MatchResultGrade.B, MatchResultGrade.A, MatchResultGrade.S })
            all.AddRange(ArcadeRewardData.GetRewardPackageData(npcId, ArcadeRewardData.GetAchievementTypeFromResultGrade(needed)).Select(reward => new Prize(reward, $"{needed}", grade >= needed)));

        _prizes = [.. all.OrderBy(prize => prize.IsTaken)];
        _scrollView.Initialization(_prizes.Count, (item, index) =>
        {
            if (index < _prizes.Count)
                item.GetComponent<PackageRewardItem>()?.Set(_prizes[index].Reward, _prizes[index].For, _prizes[index].IsTaken);
        });
        _scrollView.ResetPosition();
    }
}

namespace Game.Features.Story.Map;

/// <summary>One hall on the sheet of the map: who waits there, and what the chosen one asks for and pays.</summary>
public sealed class UINPCList : SceneComponent
{
    UIArcadeWorldMap _worldMap = null!;
    List<Prize> _prizes = [];

    public UINpcGroup _groupPanel = null!;
    public UILabel _groupTitle = null!, _groupNumber = null!, _missionDesc = null!, costLabel = null!;
    public UICustomButton _btnStart = null!;
    public UIRecyclingScrollView _scrollView = null!;

    /// <summary>Something that can be won from him, and what for.</summary>
    readonly record struct Prize(RewardItem Reward, string For, bool IsTaken);

    static ArcadeProgressManager Progress => ArcadeProgressManager.instance;

    static ArcadeNpcTable Table => ArcadeNpcTable.Instance;

    public void Init(UIArcadeWorldMap worldMap)
    {
        _worldMap = worldMap;
        _groupPanel.onSelectNpc = SetOpponentInfo;
    }

    public void Navigate(NpcGroupData group)
    {
        _groupTitle.SetTextWithId(group.GroupNameID);
        _groupNumber.SetTextWithId("Scene_WorldMap_SpotNumberName_Color", group.GroupID, Table.GetGroupCount(group.Difficult));
        _groupPanel.RefreshGroup(group);
    }

    public void SelectNpc(int npcId) => _groupPanel.Select(_groupPanel.GetNpcItem(npcId));

    public void PlayNpcClear() => _groupPanel.GetNpcItem(Progress.clearOpponent?.NpcID ?? 0)?.PlayClear();

    public void PlayNpcUnlock()
    {
        if (_groupPanel.GetNpcItem(Progress.unlockOpponent?.NpcID ?? 0) is not { } item)
            return;
        item.PlayUnlock();
        SetOpponentInfo(item);
    }

    /// <summary>To the weigh-in.</summary>
    public void OnMissionStart()
    {
        if (_worldMap.locked || _groupPanel.selectedNpc is not { isUnlocked: true, npcId: var chosen })
            return;

        Npc.selectArcadeNpcID = chosen;
        GameManager.ChangeGameMode(GameType.ArcadeExhibitionMode);
    }

    public void OnClickRewardPopUp() =>
        UIPopupUtil.ShowPopup("CommonImageListPopup", new() { { UIPopupActivity.CONTENTS, StringTable.Instance.GetItem("Popup_Arcade_AboutReward_Desc") } });

    void SetOpponentInfo(CharacterListItem item)
    {
        if (Table.GetNpcData(item.npcId) is not { } row)
            return;

        _btnStart.isEnabled = item.isUnlocked;
        _btnStart.SetDisableToastStringID("FeedbackToast_BeatTheOneBelow");
        costLabel.text = $"{row.RequireAP}";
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
        List<Prize> all = [.. ArcadeRewardData.GetRewardPackageData(npcId, AchievementType.ARCADE_WINNING).Select(reward => new Prize(reward, "First", Progress.IsOpponentClear(npcId)))];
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

/// <summary>Something that an opponent pays: for the first victory, for his task, or for a victory that is good enough.</summary>
public sealed class PackageRewardItem : SceneComponent
{
    public UICommonRewardIcon_RecyclingScrollListItem rewardIcon = null!;
    public UILabel clearLevel = null!;
    public SceneObject spriteClear = null!;

    public void Set(RewardItem reward, string forWhat, bool isCleared)
    {
        rewardIcon.Set(reward);
        clearLevel.SetTextWithId($"Arcade_Reward_{forWhat}");
        spriteClear.active = isCleared;
    }
}

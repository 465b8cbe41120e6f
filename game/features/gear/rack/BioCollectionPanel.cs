namespace Game.Features.Gear.Rack;

/// <summary>The archive of chips: each level of any chip counts, and at some of them all chips get stronger. Each kind of help unfolds its steps.</summary>
public sealed class BioCollectionPanel : UIPanelActivity
{
    /// <summary>Until the screen has come to rest.</summary>
    const float BeforeNews = 0.5f;

    /// <summary>The coach explains the board first.</summary>
    const int Lesson = 68;

    int _curBioLevel, _maxBioLevel;
    List<BioGearCollectionAbilityData> _abilityListByLevel = [];
    bool _isTutoralComplete;

    public UILabelHelper _labelChipBoardLevel = null!, _labelMaxChipBoardLevel = null!, _labelNextChipBoardLevel = null!;
    public UILabel _labelNextOptionTitle = null!;
    public ProgressBar _slider = null!;

    /// <summary>What the next step of the board brings.</summary>
    public BioOptionDescListItem[] _nextOptionTable = [];

    /// <summary>One for each kind of help, from the top down.</summary>
    public BioOptionDesc[] _bioCollectionDescGroups = [];

    public override void OnEnter()
    {
        base.OnEnter();
        var groups = BioGearCollectionTable.Instance.GetAbilityDictionaryByGroup().Keys.ToList();
        for (var i = 0; i < _bioCollectionDescGroups.Length; i++)
        {
            _bioCollectionDescGroups[i].sceneObject.active = i < groups.Count;
            if (i < groups.Count)
                _bioCollectionDescGroups[i].Init(groups[i], OnToggle);
        }

        Reposition();
        ShowLevel(BioGearCollectionManager.instance);
        _isTutoralComplete = OutGameTutorialManager.instance.IsOutGameCompleteTutorial(Lesson);
        if (_isTutoralComplete)
            _ = StartRoutine(ShowNews());
        else
            OutGameTutorialManager.instance.TutorialEnd += TutorialEnd;
    }

    public override void OnExit()
    {
        if (!_isTutoralComplete)
            OutGameTutorialManager.instance.TutorialEnd -= TutorialEnd;
        base.OnExit();
    }

    void ShowLevel(BioGearCollectionManager manager)
    {
        (_curBioLevel, _maxBioLevel) = (manager.BioChipTotalLevel, manager.BioChipMaxLevel);
        _abilityListByLevel = manager.GetAbilityListByCurrentLevel(_curBioLevel);
        var (next, previous) = (manager.GetNextOptionLevel(_curBioLevel), manager.GetPreviousOptionLevel(_curBioLevel));
        _labelChipBoardLevel.SetTextWithId("Scene_BioCollectionPanel_ChipBoradCurrentLevel", [Math.Min(_curBioLevel, _maxBioLevel)]);
        _labelMaxChipBoardLevel.SetTextWithId("Scene_BioCollectionPanel_ChipBoradMaxLevel", [_maxBioLevel]);
        _slider.value = next <= 0 ? 1 : (_curBioLevel - previous) / (float)(next - previous);
        if (next > 0)
            _labelNextChipBoardLevel.SetTextWithId("Scene_BioCollectionPanel_NextAbilityAcqLevel", [next]);
        else
            _labelNextChipBoardLevel.Text = "MAX";
        _labelNextOptionTitle.SetTextWithId(next <= 0 ? "Scene_BioCollectionPanel_Guide_NowMaxLevel" : "Scene_BioCollectionPanel_Button_NextAbilityTooltip_On");

        for (var i = 0; i < _nextOptionTable.Length; i++)
        {
            var ability = _abilityListByLevel.ElementAtOrDefault(i);
            _nextOptionTable[i].sceneObject.active = ability != null;
            _nextOptionTable[i].Set(StringTable.Instance.Format("Tootip_NextChipBoardAbility_AcqList_AbilityGroupName_Color", BioOptionDesc.GroupName(ability)) ?? "",
                StringTable.Instance.Format("Tootip_NextChipBoardAbility_AcqList_AcqMainAbilityValue_Color", BioOptionDesc.MainValue(ability)) ?? "");
        }
    }

    /// <summary>One is open at a time.</summary>
    void OnToggle(BioOptionDesc group)
    {
        foreach (var other in _bioCollectionDescGroups)
            if (other != group)
                other.SetToggle(false);
        Reposition();
    }

    void Reposition()
    {
        var y = 0f;
        foreach (var group in _bioCollectionDescGroups)
        {
            group.transform.localPosition = group.transform.localPosition with { Y = y };
            y -= group.Height;
        }
    }

    void TutorialEnd(int tutoID) => StartRoutine(ShowNews());

    IEnumerator ShowNews()
    {
        yield return new WaitFor.RealSeconds(BeforeNews);
        if (BioGearCollectionManager.instance.HasNewAbility)
            UIPopupUtil.ShowPopup(BioCollectionRewardPopup.NAME, []);
    }
}

/// <summary>A kind of help that the archive gives: how much it is together, and unfolded what each step brings.</summary>
public sealed class BioOptionDesc : SceneComponent
{
    const float Header = 76, Gap = 8, _benefitDescGroupItemHeight = 26;

    Action<BioOptionDesc>? _onToggle;
    int _steps;

    public UILabel _titleLabel = null!, _levelLabel = null!, _optionLabel = null!;
    public Widget _tableBackground = null!;
    public SceneObject _toggle = null!, _table = null!;

    /// <summary>A line for each step.</summary>
    public BioOptionDescListItem[] _listItem = [];

    [Runtime] public bool onActive { get; private set; }

    public float Height => Header + Gap + (onActive ? (_steps * _benefitDescGroupItemHeight) + Gap : 0);

    public void Init(int groupID, Action<BioOptionDesc> onToggle)
    {
        _onToggle = onToggle;
        sceneObject.name = $"Group{groupID}";
        var (manager, row) = (BioGearCollectionManager.instance, BioGearCollectionTable.Instance.GetBioGearCollectionAbilityGroupData(groupID)!);
        var (total, first) = (manager.GetActiveGroupAbliltyMainValue(groupID), BioGearCollectionTable.Instance.GetAbilityListByGroup(groupID)![0]);
        _titleLabel.SetTextWithId("Scene_BioCollectionPanel_AbilityList_AbilityGroupName_Color", StringTable.Instance.GetItem(row.GroupName));
        if (total > 0)
            _levelLabel.SetTextWithId("Scene_BioCollectionPanel_AbilityList_TotalMainAbilityValue_ActiveColor", StringTable.Instance.Format(first.StringDisplayValueMain, total));
        else
            _levelLabel.SetTextWithId("Scene_BioCollectionPanel_AbilityList_TotalMainAbilityValue_InActiveColor");
        _optionLabel.text = manager.GetActiveGroupAbliltyDetailValueList(groupID) is { Count: > 0 } values
            ? BioGearCollectionManager.GetDetailValueString(StringTable.Instance.GetItem(row.ActiveGroupDesc), values) : StringTable.Instance.GetItem(row.InActiveGroupDesc);

        var steps = BioGearCollectionManager.GetAbilityListByGroup(groupID).ToList();
        _steps = Math.Min(steps.Count, _listItem.Length);
        for (var i = 0; i < _listItem.Length; i++)
        {
            _listItem[i].sceneObject.active = i < steps.Count;
            if (i >= steps.Count)
                continue;

            var (level, ability) = (steps[i].Key, BioGearCollectionTable.Instance.GetBioGearCollectionAbilityData(steps[i].Value)!);
            var isActive = level <= manager.BioChipTotalLevel;
            var value = StringTable.Instance.Format(isActive ? ability.StringDisplayValueMain : ability.StringDisplayValueMainInActive, ability.DisplayValueMain);
            _listItem[i].Set(StringTable.Instance.Format(isActive ? "Scene_BioCollectionPanel_AbilityList_DetailList_MainAbilityValue_ActiveColor"
                : "Scene_BioCollectionPanel_AbilityList_DetailList_MainAbilityValue_InActiveColor", level, value) ?? "",
                BioGearCollectionManager.GetAbilityDetailString(ability, isActive));
        }

        SetToggle(false);
    }

    /// <summary>Bound to the whole row.</summary>
    public void OnToggle()
    {
        SetToggle(!onActive);
        _onToggle?.Invoke(this);
    }

    public void SetToggle(bool toggle)
    {
        (onActive, _table.active) = (toggle, toggle);
        _toggle.transform.localRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, toggle ? MathF.PI : 0);
        _tableBackground.height = (int)(Height - Gap);
    }

    public static string GroupName(BioGearCollectionAbilityData? ability) =>
        StringTable.Instance.GetItem(BioGearCollectionTable.Instance.GetBioGearCollectionAbilityGroupData(ability?.AbilityGroupID ?? 0)?.GroupName ?? "");

    public static string MainValue(BioGearCollectionAbilityData? ability) => ability == null ? "" : StringTable.Instance.Format(ability.StringDisplayValueMain, ability.DisplayValueMain) ?? "";
}

/// <summary>Two texts side by side.</summary>
public sealed class BioOptionDescListItem : SceneComponent
{
    public UILabel _label = null!, _label2 = null!;

    public void Set(string text, string text2) => (_label.text, _label2.text) = (text, text2);
}

/// <summary>What the archive has given since the player last looked, each with the level that brought it.</summary>
public sealed class BioCollectionRewardPopup : UIPopupActivity
{
    public const string NAME = "BioCollectionRewardPopup";

    /// <summary>So many lines fill the list.</summary>
    const int LinesOfList = 5;

    public UIRecyclingScrollView _scrollView = null!;

    public override void OnCreate(Intent it) => ShowNewAbility();

    /// <summary>Now he has seen them.</summary>
    public override void OnClose() => BioGearCollectionManager.instance.AcknowledgeAbilities();

    void ShowNewAbility()
    {
        var news = BioGearCollectionManager.instance.NewActiveAbilList.SelectMany(step => step.Value.Select(ability => (ability, step.Key))).ToList();
        _scrollView.Initialization(news.Count, (entry, index) => entry.GetComponent<BioCollectionRewardListItem>()?.Set(news[index].ability, news[index].Key));
        RePosition(news.Count);
    }

    /// <summary>A few lines stand in the middle.</summary>
    void RePosition(int optionCount)
    {
        var free = Math.Max(0, LinesOfList - optionCount) * _scrollView.cellHeight;
        _scrollView.transform.localPosition -= Vector3.UnitY * free / 2;
    }
}

public sealed class BioCollectionRewardListItem : SceneComponent
{
    public UILabelHelper _labelChipBoardLevel = null!;
    public UILabel _labelGroupName = null!, _labelGroupValue = null!;

    public void Set(BioGearCollectionAbilityData abil, int chipBoardLevel)
    {
        _labelChipBoardLevel.SetTextWithId("Popup_NewChipBoradAbility_AcqList_AcqLevel", [chipBoardLevel]);
        _labelGroupName.text = BioOptionDesc.GroupName(abil);
        _labelGroupValue.SetTextWithId("Popup_NewChipBoradAbility_AcqList_AcqMainAbilityValue_Color", BioOptionDesc.MainValue(abil));
    }
}

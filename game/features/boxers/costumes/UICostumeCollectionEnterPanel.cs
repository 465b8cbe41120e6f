namespace Game.Features.Boxers.Costumes;

/// <summary>All lists of clothes, what they make of the boxer who leads, and what the whole wardrobe brings next.</summary>
public sealed class UICostumeCollectionEnterPanel : UIPanelActivity
{
    List<CollectionListData> _lists = [];

    public UIRecyclingScrollView _scrollView = null!;
    public UILabel _count = null!, _next = null!;
    public ProgressBar _gauge = null!;
    public UIArcadeRewardContainer _gifts = null!;
    public UICustomButton _receive = null!;
    public SceneObject _complete = null!;
    public UICollectionStats _stats = null!;

    static CostumeCollectionManager Manager => CostumeCollectionManager.instance;

    public override void OnEnter()
    {
        base.OnEnter();
        _lists = [.. CostumeCollectionTable.Instance.CollectionListData.Values.OrderBy(list => list.ListOrder)];
        Refresh();
        _scrollView.ResetPosition();
        Manager.RequestCostumeCollectionInfo(RefreshCostumeCollectionInfo);
    }

    public override void Refresh()
    {
        base.Refresh();
        _scrollView.Initialization(_lists.Count, OnScroll);
        _scrollView.RefreshAll();
        _stats.Show(AccountDataManager.UserData?.MainCharacterID ?? 0);

        var (gift, before) = (Manager.NextGift, CostumeCollectionTable.Instance.GetCollectionCntDataByLevel(Manager.costumeCollectionInfo.COLLECTION_LEVEL)?.RequiredCnt ?? 0);
        (_complete.active, _receive.sceneObject.active, _gifts.sceneObject.active) = (gift == null, gift != null, gift != null);
        _count.text = Line("CurrentCollectionCostumeCnt", Manager.costumeCollectionCount) + (gift == null ? "" : Line("NextLvCollectionCostumeCnt", gift.RequiredCnt));
        _next.text = gift == null ? "" : Line("CollectionCostumeRwdGuideTitle", gift.RequiredCnt);
        _gauge.value = gift == null ? 1 : Math.Clamp((Manager.costumeCollectionCount - before) / (float)Math.Max(1, gift.RequiredCnt - before), 0, 1);
        if (gift == null)
            return;

        _gifts.Set([.. gift.Rewards ?? []]);
        _receive.isEnabled = Manager.costumeCollectionCount >= gift.RequiredCnt;
        _receive.SetDisableToastStringID("FeedbackToast_NotEnoughClothes");
    }

    public void OnClickReceiveButton() => Manager.RequestCostumeCollectionLvUpdate(() =>
    {
        Toast.Create(StringTable.Instance.GetItem("FeedbackToast_SubStoryMode_TotalStageMission_Reward_Get"), "mail", Toast.eBgColorType.Blue).Show();
        Manager.RequestCostumeCollectionInfo(RefreshCostumeCollectionInfo);
    });

    static string Line(string key, int count) => StringTable.Instance.Format($"Scene_CostumeCollection_{key}", count) ?? "";

    void RefreshCostumeCollectionInfo()
    {
        if (!isGone && sceneObject.isShown)
            Refresh();
    }

    void OnScroll(UIRecyclingListItem entry, int index) => entry.GetComponent<UICostumeCharacterListItem>()?.Init(_lists[index], Manager.Find(_lists[index].collectionListID));
}

/// <summary>One list, and how near its next level is.</summary>
public sealed class UICostumeCharacterListItem : SceneComponent
{
    CollectionListData? _list;

    public UISprite _image = null!;
    public UILabel _title = null!, _subDesc = null!, _grade = null!, _points = null!;
    public ProgressBar _gauge = null!;
    public SceneObject _lock = null!, _ready = null!;

    /// <summary>Points on the way from one level to the next. As long as the boxer of the list is missing, all of them fill the bar.</summary>
    public static (int has, int needs, float gauge) ProgressOf(CollectionListData list, CostumeCollectionListInfo? info)
    {
        var (level, points, table) = (info?.LIST_LEVEL ?? 0, info?.CP ?? 0, CostumeCollectionTable.Instance);
        var before = CostumeCollectionManager.IsLocked(list) ? 0 : table.GetCpGroupData(list.CpGroupID, level)?.RequiredCP ?? 0;
        return table.GetCpGroupData(list.CpGroupID, level + 1) is { } next
            ? (points, next.RequiredCP, Math.Clamp((points - before) / (float)Math.Max(1, next.RequiredCP - before), 0, 1))
            : (points, before, 1);
    }

    public void Init(CollectionListData list, CostumeCollectionListInfo? info)
    {
        _list = list;
        var ((has, needs, gauge), isLocked) = (ProgressOf(list, info), CostumeCollectionManager.IsLocked(list));
        sceneObject.name = $"List{list.collectionListID}";
        _image.SetSprite(list.ListImg);
        _image.alpha = isLocked ? 0.5f : 1;
        _title.text = Line("Name", StringTable.Instance.GetItem(list.ListName));
        _subDesc.text = Line("NameSubDesc", StringTable.Instance.GetItem(isLocked ? "FeedbackToast_PlzHireCharacterFirst" : list.ListSubDesc));
        _grade.text = Line("Label_GradeValue", info?.LIST_LEVEL ?? 0);
        _points.text = Line(isLocked ? "GuideLabel_CPValueForInActive" : "GuideLabel_CPValue", has, needs);
        _gauge.value = gauge;
        (_lock.active, _ready.active) = (isLocked, info != null && CostumeCollectionManager.CanLevelUp(list, info));
    }

    public void OnItemClick() => GameManager.Goto("CostumeCollectionListDetailMode", new() { { UICostumeCollectionListDetailPanel.COLLECTION_LIST_DATA, _list! } });

    static string Line(string key, params object?[] values) => StringTable.Instance.Format($"Scene_CostumeCollection_CollectionList_{key}", values) ?? "";
}

/// <summary>What collected clothes add to the stats of boxers.</summary>
public sealed class UICollectionStats : SceneComponent
{
    /// <summary>One for each kind of reward.</summary>
    public UIChangeRow[] _rows = [];

    static CostumeCollectionTable Table => CostumeCollectionTable.Instance;

    /// <summary>All that a boxer has of all lists.</summary>
    public void Show(int boxer)
    {
        var kinds = Table.CpRewardInfoOrder.Keys.ToList();
        for (var i = 0; i < _rows.Length; i++)
        {
            var gain = Table.CollectionListData.Values.Where(list => list.RewardTargetID.Contains(boxer)).Sum(list => Gain(list, LevelOf(list), kinds[i]));
            _rows[i].Show(StringTable.Instance.GetItem(kinds[i]), $"+{gain}");
        }
    }

    /// <summary>What one list brings: first what it does already, then what comes, and last what it never will.</summary>
    public void Show(CollectionListData list)
    {
        var (level, steps) = (LevelOf(list), Table.GetCpGroupDataList(list.CpGroupID));
        var kinds = Table.CpRewardInfoOrder.Keys
            .Select(kind => (kind, gain: Gain(list, level, kind), comes: steps.Find(step => step.ReceiveStatsGuide == kind && step.CpGroupLevel > level)?.CpGroupLevel ?? 0))
            .OrderByDescending(one => one.gain > 0).ThenBy(one => one.gain > 0 ? 0 : one.comes > 0 ? one.comes : int.MaxValue).ToList();
        for (var i = 0; i < _rows.Length; i++)
        {
            var (name, value, amount) = kinds[i] switch
            {
                { gain: > 0 and var gain } => ("Active", "Value_Lv", gain),
                { comes: > 0 and var comes } => ("InActive", "Value_ActiveGrade", comes),
                _ => ("ActiveImpossible", "Value_Hyphen", 0),
            };
            _rows[i].Show(Line(name, StringTable.Instance.GetItem(kinds[i].kind)), Line(value, amount));
        }
    }

    static string Line(string style, object what) => StringTable.Instance.Format($"Scene_CostumeCollectionList_StatsGuideGroup_{style}", what) ?? "";

    static int LevelOf(CollectionListData list) => CostumeCollectionManager.instance.Find(list.collectionListID)?.LIST_LEVEL ?? 0;

    static int Gain(CollectionListData list, int level, string kind) =>
        Table.GetCpGroupDataList(list.CpGroupID).Where(step => step.ReceiveStatsGuide == kind && step.CpGroupLevel <= level).Sum(step => step.RewardIDLevel);
}

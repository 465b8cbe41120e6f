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

        // The badge that led here is in view.
        _scrollView.MoveTo(_lists.FindIndex(list => Manager.Find(list.collectionListID) is { } info && CostumeCollectionManager.CanLevelUp(list, info)));
        Manager.RequestCostumeCollectionInfo(RefreshCostumeCollectionInfo);
    }

    public override IBackup? Backup() => new Place(_scrollView.stand);

    /// <summary>From one list back to where it stands.</summary>
    public override void Restore(IBackup? backup)
    {
        if (backup is Place saved)
            _scrollView.stand = saved.Stand;
    }

    public override void Refresh()
    {
        base.Refresh();
        _scrollView.Initialization(_lists.Count, OnScroll);
        _scrollView.RefreshAll();
        _stats.Show(AccountDataManager.UserData?.MainCharacterID ?? 0);

        var gift = Manager.NextGift;
        (_complete.active, _receive.sceneObject.active, _gifts.sceneObject.active) = (gift == null, gift != null, gift != null);
        _count.text = Line("CurrentCollectionCostumeCnt", Manager.costumeCollectionCount) + (gift == null ? "" : Line("NextLvCollectionCostumeCnt", gift.RequiredCnt));
        _next.text = gift == null ? "" : Line("CollectionCostumeRwdGuideTitle", gift.RequiredCnt, Math.Max(0, gift.RequiredCnt - Manager.costumeCollectionCount));
        _gauge.value = gift == null ? 1 : Math.Clamp(Manager.costumeCollectionCount / (float)gift.RequiredCnt, 0, 1);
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

    public void OnClickInfoButton() => UIPopupUtil.ShowCommonPopupByStringID("Popup_CostumeCollectionGuide_Title", "Popup_CostumeCollectionGuide_Desc", eCommonPopupType.OK);

    sealed record Place(Vector3 Stand) : IBackup;

    static string Line(string key, params object?[] values) => StringTable.Instance.Format($"Scene_CostumeCollection_{key}", values) ?? "";

    void RefreshCostumeCollectionInfo()
    {
        if (!isGone && sceneObject.isShown)
            Refresh();
    }

    void OnScroll(UIRecyclingListItem entry, int index) => entry.GetComponent<UICostumeCharacterListItem>()?.Init(Manager.Find(_lists[index].collectionListID), _lists[index]);
}

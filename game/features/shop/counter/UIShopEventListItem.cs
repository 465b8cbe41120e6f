namespace Game.Features.Shop.Counter;

/// <summary>One event: what it is called, how long it runs, and the way to its offers.</summary>
public sealed class UIShopEventListItem : SceneComponent
{
    ShopEventData _data = new();

    public UISprite _maskTexture = null!;
    public UILabelHelper _labelName = null!, _labelDate = null!;
    public UILabel _labelDesc = null!;

    /// <summary>Pieces of all its offers.</summary>
    public UIArcadeRewardContainer rewards = null!;

    [Runtime] public Action? OnEvent_ClickItem { get; set; }

    public GroupCRM? Group => CRMProductTable.Instance.GetCRMData(_data.ID) is { } row ? ShopManager.GroupOf(row) : null;

    /// <summary>All that it brings.</summary>
    public IEnumerable<RewardItem> Contents => Group?.GroupProductIDs.SelectMany(OfferContents.Of) ?? PaidPackages.SelectMany(package => RewardTable.Instance.GetPackageItem(package) ?? []);

    bool IsStepPass => _data.EventType == nameof(ShopCategory.STEPSEASONPASS);

    /// <summary>What the ticket of a pass opens.</summary>
    IEnumerable<int> PaidPackages => IsStepPass
        ? StepSeasonPassTable.Instance.GetStepSeasonPass(_data.ID)?.StepGroupList.Values.SelectMany(step => step.Rewards).Select(level => level.PaidRewardPackageID) ?? []
        : (SeasonPassTable.Instance.GetSeasonPassDataList(_data.ID) ?? []).Select(level => level.PaidRewardPackageID);

    public void SetShopEventData(ShopEventData data)
    {
        _data = data;
        _maskTexture.SetSprite(data.EventImage);
        sceneObject.Get<UIWebPicture>()!.Show(AccountDataManager.WealthData?.GetCrmImageUrl(data.ID, data.EventType));
        _labelName.SetTextWithId(data.EventName);
        _labelDesc.text = StringTable.Instance.GetItem(data.EventDesc);
        var (start, end) = (CommonUtil.GetLocalTimeFromUtc(data.StartTime), CommonUtil.GetLocalTimeFromUtc(data.EndTime.AddTicks(-1)));

        // The tickets of a step pass are sold for good.
        _labelDate.sceneObject.active = !IsStepPass;
        _labelDate.DoRefresh([$"{start.Year}", start.Month, start.Day, $"{end.Year}", end.Month, end.Day]);
        rewards.Set(RewardItem.SumUp(Contents).Take(5));
        sceneObject.GetOrAddComponent<ShopTraceLogComponent>().Set(ShopTraceLogManager.GetEventItemTypeToTraceID(data.EventType) + data.EventID, "B");
    }

    public void OnClickBuyItem()
    {
        ShopTraceLogManager.instance.AddTraceLog(sceneObject.Get<ShopTraceLogComponent>());
        (OnEvent_ClickItem ?? OnEvent_defaultClickItem)();
    }

    void OnEvent_defaultClickItem()
    {
        if (Group is { } group)
            UICRMGroupPopup.Show(group);
        else if (IsStepPass)
            StepSeasonPassManager.Instance.OnClickedShopItem(_data.ID);
        else if (_data.ID == MissionPassManager.instance.SeasonPassID)
            GameManager.Goto(UIPassProductPanel.SCENE_NAME);
        else
            UISeasonPassPopup.Show(_data.ID);
    }
}

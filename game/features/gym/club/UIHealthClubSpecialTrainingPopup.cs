namespace Game.Features.Gym.Club;

/// <summary>Many trainings at once for diamonds, also with another of the player's boxers, who learns along.</summary>
public sealed class UIHealthClubSpecialTrainingPopup : UIPopupActivity
{
    public static readonly IntentKey<GymSet> SET = new();
    public static readonly IntentKey<Action<GymResult>> ON_DONE = new();

    GymSet _set = [];
    Action<GymResult>? _done;
    int _currentStep = 1, _partner;
    ConsumeItemData? _selectedMemberShipData;

    public UILabelHelper _steps = null!, _points = null!;
    public UILabel _partnerName = null!, _pass = null!;
    public SaleEventObjectController _goldBarSaleEvent = null!;
    public UIPriceItem _train = null!;

    static int Whole(ConstantsType type) => (int)ConstantTable.Instance.Get(type);

    int Price => _currentStep * (Whole(ConstantsType.IntensiveTrainingPrice) + (_partner > 0
        ? (int)(Whole(ConstantsType.IntensiveTrainingPrice) * ConstantTable.Instance.Get(ConstantsType.PartnerTrainingPriceHandler)) : 0));

    /// <summary>In the sale it costs less.</summary>
    int PriceNow => ShopManager.SalePrice(SaleEvent_Type.IntensiveTraining_Gold, Price);

    int Points => _currentStep * Whole(ConstantsType.IntensiveTrainingVlaue) * GymTable.Instance.GetRequiredGymPointForTraining(_set.Count);

    public override void OnCreate(Intent it)
    {
        (_set, _done) = (it.Get(SET) ?? [], it.Get(ON_DONE));
        RefreshProgressBar(1);
    }

    public override void OnClose()
    {
    }

    public void OnClickPlusButton() => RefreshProgressBar(_currentStep + 1);

    public void OnClickMinusButton() => RefreshProgressBar(_currentStep - 1);

    /// <summary>Nobody, then one boxer after the other.</summary>
    public void OnClickPartner()
    {
        var others = AccountDataManager.UserData?.CharacterDataDict.Keys.Where(id => id != HealthClubManager.instance.SelectedCharacterId).Order().ToList() ?? [];
        _partner = others.Find(id => id > _partner);
        RefreshProgressBar(_currentStep);
    }

    /// <summary>With a pass each training is a great one.</summary>
    public void OnClickSelectMemberShip() => UIPopupUtil.ShowPopup(UIHealthClubMemberShipSelectPopup.NAME, new()
    {
        { UIHealthClubMemberShipSelectPopup.INTENT_CALLBACK, (Action<ConsumeItemData?>)OnSelectMemberShip },
    });

    public void OnClickProcTraining()
    {
        if (_selectedMemberShipData is { } pass && QuorinsInventory.GetItemCount(pass.itemID) < Points)
        {
            "Popup_Hard_FewPasses".ShowToast(Points);
            return;
        }

        if (AccountDataManager.WealthData?.GetWealthAmount(AssetType.GymPoint) < Points)
        {
            UIGymPointPopup.Offer(() => RefreshProgressBar(_currentStep));
            return;
        }

        ResourceShortage.CheckHardCurrency(PriceNow, () => HealthClubManager.instance.OnRequestIntensiveTraining(_set, _partner, _selectedMemberShipData?.itemID ?? 0, _currentStep, (result, _) =>
        {
            UIPopupManager.instance.ClosePopup();
            _done?.Invoke(result);
        }));
    }

    void OnSelectMemberShip(ConsumeItemData? pass)
    {
        _selectedMemberShipData = pass;
        if (!isGone)
            RefreshProgressBar(_currentStep);
    }

    void RefreshProgressBar(int step)
    {
        _currentStep = Math.Clamp(step, 1, Whole(ConstantsType.IntensiveTrainingMaxCount));
        _steps.DoRefresh([_currentStep * Whole(ConstantsType.IntensiveTrainingVlaue)]);
        _points.DoRefresh([Points]);
        _partnerName.text = _partner > 0 ? StringTable.Instance.GetItem($"Common_FACE_Name_{_partner}") : StringTable.Instance.GetItem("Popup_Hard_Alone");
        _pass.SetTextWithId("Popup_Hard_NoPass");
        if (_selectedMemberShipData is { } pass)
            _pass.SetTextWithId("Popup_Hard_Pass", StringTable.Instance.GetItem(pass.nameID), QuorinsInventory.GetItemCount(pass.itemID), Points);
        _train.SetPrice(RewardTypes.REWARD_CASH, PriceNow);
        _goldBarSaleEvent.SetCost(Price);
    }
}

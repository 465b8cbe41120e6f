namespace Game.Features.Gym.Club;

/// <summary>Many trainings at once for diamonds, also with another of the player's boxers, who learns along.</summary>
public sealed class UIHealthClubSpecialTrainingPopup : UIPopupActivity
{
    public const string NAME = "HealthClubSpecialTrainingPopup";

    public static readonly IntentKey<GymSet> SET = new();
    public static readonly IntentKey<int> INTENT_PARTNER_INDEX = new();

    GymSet _set = [];
    int _currentStep = 1, _partner;
    ConsumeItemData? _selectedMemberShipData;
    List<HealthClubPartnerListItemViewModel> _partnerVMList = [];

    public UILabel _characterNameLabel = null!, _partnerCharNameLabel = null!, _trainingEfficiencyLabel = null!, _pass = null!;

    /// <summary>What kind of boxer each of them is.</summary>
    public UILabel _characterTypeLabel = null!, _partnerCharTypeLabel = null!;
    public UISprite _characterIcon = null!, _partnerCharIcon = null!;

    /// <summary>What both would gain.</summary>
    public UIHealthClubStatItem[] _previewStatsItem = [], _partnerCharStatsItem = [];
    public UIRecyclingScrollView _partnerScrollView = null!;
    public UILabelHelper _trainingProgressLabel = null!;
    public UIStatsSlider _trainingProgress = null!;
    public SaleEventObjectController _goldBarSaleEvent = null!;
    public UIPriceItem _confirmButton = null!, _gymPointPrice = null!;
    public SceneObject _partnerCharacterNone = null!;

    static HealthClubManager Manager => HealthClubManager.instance;

    static int Most => Whole(ConstantsType.IntensiveTrainingMaxCount);

    /// <summary>Trainings in a step.</summary>
    static int Each => Whole(ConstantsType.IntensiveTrainingVlaue);

    int Price => _currentStep * (Whole(ConstantsType.IntensiveTrainingPrice) + (_partner > 0
        ? (int)(Whole(ConstantsType.IntensiveTrainingPrice) * ConstantTable.Instance.Get(ConstantsType.PartnerTrainingPriceHandler)) : 0));

    /// <summary>In the sale it costs less.</summary>
    int PriceNow => ShopManager.SalePrice(SaleEvent_Type.IntensiveTraining_Gold, Price);

    int Points => _currentStep * Each * GymTable.Instance.GetRequiredGymPointForTraining(_set.Count);

    public override void OnCreate(Intent it)
    {
        _set = it.Get(SET) ?? [];

        // Whoever went to hire somebody comes back with him, or alone.
        _partner = AccountDataManager.UserData?.GetCharacterData(it.Get(INTENT_PARTNER_INDEX)) != null ? it.Get(INTENT_PARTNER_INDEX) : 0;
        _partnerVMList = [new(0), .. HealthClubManager.Boxers.Where(row => row.TrainingCharacterID != Manager.SelectedCharacterId)
            .Select(row => new HealthClubPartnerListItemViewModel(row.TrainingCharacterID)).OrderBy(partner => partner.IsLocked).ThenByDescending(partner => partner.IsPartner)];
        _partnerScrollView.Initialization(_partnerVMList.Count, (entry, index) =>
            entry.GetComponent<UIHealthClubPartnerListItem>()?.Set(_partnerVMList[index], _partner, OnClickPartnerCharacterSelectButton));
        _characterIcon.SetSprite(CharacterTable.Instance.GetSelectableCommonData(Manager.SelectedCharacterId)?.IconName ?? "");
        _characterNameLabel.SetTextWithId($"Common_FACE_Name_{Manager.SelectedCharacterId}");
        _characterTypeLabel.SetTextWithId($"Common_FACE_Name_{Manager.SelectedCharacterId}_TypeGuide");
        _trainingProgress.onSliderChange = RefreshProgressBar;
        RefreshProgressBar(1);
    }

    public override void OnClose()
    {
    }

    public override Intent Backup() => new() { { SET, _set }, { INTENT_PARTNER_INDEX, _partner } };

    public void OnClickPlusButton() => RefreshProgressBar(_currentStep + 1);

    public void OnClickMinusButton() => RefreshProgressBar(_currentStep - 1);

    public void OnClickMaxButton() => RefreshProgressBar(Most);

    /// <summary>With a pass each training is a great one.</summary>
    public void OnClickSelectMemberShip() => UIPopupUtil.ShowPopup(UIHealthClubMemberShipSelectPopup.NAME, new()
    {
        { UIHealthClubMemberShipSelectPopup.INTENT_CALLBACK, (Action<ConsumeItemData?>)OnSelectMemberShip },
    });

    public void OnClickPurchaseGymPointButton() => UIPopupShortcut.ShowGymPointPopup(() => RefreshProgressBar(_currentStep));

    public void OnClickProcTraining()
    {
        if (_set.Select(place => place.Goods).Distinct().Select(Manager.GetGoods).OfType<SportingGoods>().Where(HealthClubManager.IsNeedFix).ToList() is { Count: > 0 } broken)
            UIPopupUtil.ShowPopup(UIHealthClubRepairPopup.NAME, new()
            {
                { UIHealthClubRepairPopup.INTENT_REPAIR_LIST, broken }, { UIHealthClubRepairPopup.ON_REPAIRED, () => RefreshProgressBar(_currentStep) },
            });
        else if (_selectedMemberShipData is { } pass && QuorinsInventory.GetItemCount(pass.itemID) < Points)
            "Popup_Hard_FewPasses".ShowToast(Points);
        else
            HealthClubManager.CheckGymPointHaveEnough(Points, () => ResourceShortage.CheckHardCurrency(PriceNow, () =>
                Manager.OnRequestIntensiveTraining(_set, _partner, _selectedMemberShipData?.itemID ?? 0, _currentStep, After)));
    }

    static int Whole(ConstantsType type) => (int)ConstantTable.Instance.Get(type);

    static void After(GymResult result, GymResult? partner)
    {
        UIPopupManager.instance.ClosePopup();
        if (partner != null)
            GameManager.Goto("HealthClubResult3", new() { { UIHealthClubResult3Panel.RESULT, result }, { UIHealthClubResult3Panel.PARTNER_RESULT, partner } });
        else
            GameManager.Goto("HealthClubResult2", new() { { UIHealthClubResult2Panel.RESULT, result } });
    }

    void OnSelectMemberShip(ConsumeItemData? pass)
    {
        _selectedMemberShipData = pass;
        if (!isGone)
            RefreshProgressBar(_currentStep);
    }

    /// <summary>Who isn't the player's yet can be hired; the popup opens again on the way back.</summary>
    void OnClickPartnerCharacterSelectButton(HealthClubPartnerListItemViewModel chosen)
    {
        _partner = chosen.CharIndex;
        if (chosen.IsLocked)
        {
            UIPopupManager.instance.ForceBackUp(this);
            GameManager.Goto("CharacterSelect", new() { { UICharacterSelectPanel.InitCharacterId, _partner } });
            return;
        }

        _partnerScrollView.RefreshAll();
        RefreshProgressBar(_currentStep);
    }

    void RefreshProgressBar(int step)
    {
        _currentStep = Math.Clamp(step, 1, Most);
        _trainingProgress.InitSliderValue(_currentStep, Most);
        _trainingProgressLabel.DoRefresh([_currentStep * Each, Most * Each]);
        _pass.SetTextWithId("Popup_Hard_NoPass");
        if (_selectedMemberShipData is { } pass)
            _pass.SetTextWithId("Popup_Hard_Pass", StringTable.Instance.GetItem(pass.nameID), QuorinsInventory.GetItemCount(pass.itemID), Points);
        _gymPointPrice.SetPrice(RewardTypes.REWARD_GYM_POINT, Points);
        _confirmButton.SetPrice(RewardTypes.REWARD_CASH, PriceNow);
        _goldBarSaleEvent.SetCost(Price);

        UIHealthClubStatItem.Show(_previewStatsItem, Manager.SelectedCharacterId, Gains(1));
        (_partnerCharacterNone.active, _partnerCharIcon.sceneObject.active) = (_partner == 0, _partner > 0);
        UIHealthClubStatItem.Show(_partnerCharStatsItem, _partner, _partner > 0 ? Gains(HealthClubManager.GetTrainingEfficiency(_partner)) : []);
        (_partnerCharNameLabel.text, _partnerCharTypeLabel.text, _trainingEfficiencyLabel.text) = ("", "", "");
        if (_partner == 0)
            return;

        _partnerCharIcon.SetSprite(CharacterTable.Instance.GetSelectableCommonData(_partner)?.IconName ?? "");
        _partnerCharNameLabel.SetTextWithId($"Common_FACE_Name_{_partner}");
        _partnerCharTypeLabel.SetTextWithId($"Common_FACE_Name_{_partner}_TypeGuide");
        _trainingEfficiencyLabel.SetTextWithId(HealthClubManager.ISPartnerCharDayOfWeek(CommonUtil.UTCNow.DayOfWeek, _partner)
            ? "Popup_IntensiveTraining_PartnerList_TodayPartnerEffeciency" : "Popup_IntensiveTraining_PartnerList_PartnerEffeciency", HealthClubManager.GetTrainingEfficiencyPercent(_partner));
    }

    /// <summary>What all trainings bring for each stat, when none goes better than usual.</summary>
    Dictionary<StatType, int> Gains(double efficiency)
    {
        var (kinds, percent, gains) = (_set.ConvertAll(place => place.Goods), new Dictionary<int, double>(), new Dictionary<StatType, int>());
        foreach (var (place, machine) in _set.Index())
            if (machine.Trains is { } stat && Manager.GetGoods(machine.Goods) is { } goods)
                gains[stat] = gains.GetValueOrDefault(stat)
                    + _currentStep * Each * GymTable.Instance.GetExpAfterTraining(percent, kinds, place, goods.goods_level, goods.durability, efficiency, 1);
        return gains;
    }
}

/// <summary>Somebody who could train along.</summary>
/// <param name="charIndex">0 for nobody.</param>
public sealed class HealthClubPartnerListItemViewModel(int charIndex)
{
    public int CharIndex => charIndex;
    public string SpriteName { get; } = CharacterTable.Instance.GetSelectableCommonData(charIndex)?.IconName ?? "";

    /// <summary>Today he learns more.</summary>
    public bool IsPartner { get; } = HealthClubManager.ISPartnerCharDayOfWeek(CommonUtil.UTCNow.DayOfWeek, charIndex);

    public int PartnerTrainingEfficiency { get; } = HealthClubManager.GetTrainingEfficiencyPercent(charIndex);

    /// <summary>The player hasn't hired him.</summary>
    public bool IsLocked { get; } = charIndex > 0 && AccountDataManager.UserData?.GetCharacterData(charIndex) == null;
}

public sealed class UIHealthClubPartnerListItem : SceneComponent
{
    Action? _onClickSelect;

    public SceneObject _selectObj = null!, _partnerObj = null!, _lockedObject = null!;
    public UISprite _charIcon = null!;
    public UILabel _name = null!, _trainingEfficiency = null!;

    public void Set(HealthClubPartnerListItemViewModel vm, int chosen, Action<HealthClubPartnerListItemViewModel> onClickSelect)
    {
        _onClickSelect = () => onClickSelect(vm);
        (_selectObj.active, _partnerObj.active, _lockedObject.active, _charIcon.sceneObject.active) = (vm.CharIndex == chosen, vm.IsPartner, vm.IsLocked, vm.CharIndex > 0);
        _charIcon.SetSprite(vm.SpriteName);
        _name.SetTextWithId(vm.CharIndex > 0 ? $"Common_FACE_Name_{vm.CharIndex}" : "Popup_Hard_Alone");
        _trainingEfficiency.text = "";
        if (vm.CharIndex > 0)
            _trainingEfficiency.SetTextWithId($"Popup_IntensiveTraining_PartnerList_{(vm.IsPartner ? "Today" : "")}PartnerEffeciency", vm.PartnerTrainingEfficiency);
    }

    public void OnClickSelectPartner() => _onClickSelect?.Invoke();
}

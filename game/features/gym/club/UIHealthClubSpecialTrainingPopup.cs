namespace Game.Features.Gym.Club;

/// <summary>Many trainings at once for diamonds, also with another of the player's boxers, who learns along.</summary>
public sealed class UIHealthClubSpecialTrainingPopup : UIPopupActivity
{
    public const string NAME = "HealthClubSpecialTrainingPopup";

    const string STRINGID_ITEM_VALUE_ENOUGH = "Popup_IntensiveTraining_TrainingItem_Value", STRINGID_ITEM_VALUE_NOT_ENOUGH = "Popup_IntensiveTraining_TrainingItem_Value2";

    public static readonly IntentKey<GymSet> SET = new();
    public static readonly IntentKey<int> INTENT_PARTNER_INDEX = new();

    /// <summary>What the player had chosen when he went to hire somebody.</summary>
    static readonly IntentKey<int> STEPS = new();
    static readonly IntentKey<ConsumeItemData> PASS = new();

    GymSet _set = [];
    int _currentStep = 1;
    ConsumeItemData? _selectedMemberShipData;
    List<HealthClubPartnerListItemViewModel> _partnerVMList = [];

    public UILabel _characterNameLabel = null!, _partnerCharNameLabel = null!, _trainingEfficiencyLabel = null!;

    /// <summary>The pass that makes each training a great one: how many the player has, and how many it takes.</summary>
    public UILabel _memberShipAmount = null!;
    public UISprite _memberSprite = null!;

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

    /// <summary>Who trains along; 0 for nobody.</summary>
    int SelectedPartnerCharacterId { get; set; }

    /// <summary>More steps would be paid for nothing: by then the row has taught both boxers all that it can.</summary>
    int Most => Enumerable.Range(1, Whole(ConstantsType.IntensiveTrainingMaxCount)).FirstOrDefault(
        steps => HasLearnedAll(Manager.SelectedCharacterId, Gains(1, steps))
            && (SelectedPartnerCharacterId == 0 || HasLearnedAll(SelectedPartnerCharacterId, Gains(HealthClubManager.GetTrainingEfficiency(SelectedPartnerCharacterId), steps))),
        Whole(ConstantsType.IntensiveTrainingMaxCount));

    /// <summary>Trainings in a step.</summary>
    static int Each => Whole(ConstantsType.IntensiveTrainingVlaue);

    int Price => GymTable.GetIntensiveTrainingPrice(_currentStep, SelectedPartnerCharacterId > 0);

    /// <summary>In the sale it costs less.</summary>
    int PriceNow => ShopManager.SalePrice(SaleEvent_Type.IntensiveTraining_Gold, Price);

    int Points => _currentStep * Each * GymTable.Instance.GetRequiredGymPointForTraining(_set.Count);

    public override void OnCreate(Intent it)
    {
        _set = it.Get(SET) ?? [];

        // Whoever went to hire somebody comes back with him, or alone. By now he may be the one who trains.
        var hired = it.Get(INTENT_PARTNER_INDEX);
        SelectedPartnerCharacterId = hired != Manager.SelectedCharacterId && AccountDataManager.UserData?.GetCharacterData(hired) != null ? hired : 0;
        _partnerVMList = [new(0), .. HealthClubManager.Boxers.Where(row => row.TrainingCharacterID != Manager.SelectedCharacterId)
            .Select(row => new HealthClubPartnerListItemViewModel(row.TrainingCharacterID)).OrderBy(partner => partner.IsLocked).ThenByDescending(partner => partner.IsPartner)];
        _partnerScrollView.Initialization(_partnerVMList.Count, (entry, index) =>
            entry.GetComponent<UIHealthClubPartnerListItem>()?.Set(_partnerVMList[index], SelectedPartnerCharacterId, OnClickPartnerCharacterSelectButton, OnClickPartnerCharacterBuyButton));
        _partnerScrollView.MoveTo(_partnerVMList.FindIndex(partner => partner.CharIndex == SelectedPartnerCharacterId));
        _characterIcon.SetSprite(CharacterTable.Instance.GetSelectableCommonData(Manager.SelectedCharacterId)?.IconName ?? "");
        _characterNameLabel.SetTextWithId($"Common_FACE_Name_{Manager.SelectedCharacterId}");
        _characterTypeLabel.SetTextWithId($"Common_FACE_Name_{Manager.SelectedCharacterId}_TypeGuide");
        _trainingProgress.onSliderChange = RefreshProgressBar;
        _selectedMemberShipData = it.Get(PASS);
        RefreshProgressBar(it.Get(STEPS));
    }

    protected override void Created()
    {
        base.Created();
        _goldBarSaleEvent.Finished += () => RefreshProgressBar(_currentStep);
    }

    public override Intent Backup() =>
        new() { { SET, _set }, { INTENT_PARTNER_INDEX, SelectedPartnerCharacterId }, { STEPS, _currentStep }, { PASS, _selectedMemberShipData } };

    public void OnClickPlusButton() => RefreshProgressBar(_currentStep + 1);

    public void OnClickMinusButton() => RefreshProgressBar(_currentStep - 1);

    public void OnClickMaxButton() => RefreshProgressBar(Most);

    /// <summary>With a pass each training is a great one.</summary>
    public void OnClickSelectMemberShip() => UIPopupUtil.ShowPopup(UIHealthClubMemberShipSelectPopup.NAME, new()
    {
        { UIHealthClubMemberShipSelectPopup.INTENT_CALLBACK, (Action<ConsumeItemData?>)OnSelectMemberShip },

        // Whoever only bought some there has more of them now.
        { ON_CANCEL, () => OnSelectMemberShip(_selectedMemberShipData) },
    });

    /// <summary>The pages of the screen below.</summary>
    public void OnClickHelp()
    {
        if (HelpTable.Instance.GetHelpPrefabData("HealthClubPanel") is { } help)
            UIGearManagementHelpPopup.Show(help);
    }

    public void OnClickPurchaseGymPointButton() => UIPopupShortcut.ShowGymPointPopup(() => RefreshProgressBar(_currentStep));

    public void OnClickProcTraining()
    {
        // The partner's training is paid for as well.
        if (CheckNeedFixPopup() || !Manager.CanTeach(_set, Manager.SelectedCharacterId) || SelectedPartnerCharacterId > 0 && !Manager.CanTeach(_set, SelectedPartnerCharacterId))
            return;

        if (_selectedMemberShipData is { } pass && QuorinsInventory.GetItemCount(pass.itemID) < Points)
            "Popup_Hard_FewPasses".ShowToast(Points);
        else
            HealthClubManager.CheckGymPointHaveEnough(Points, () => ResourceShortage.CheckHardCurrency(PriceNow, () =>
                Manager.OnRequestIntensiveTraining(_set, SelectedPartnerCharacterId, _selectedMemberShipData?.itemID ?? 0, _currentStep, After)));
    }

    /// <summary>With a broken machine in the row it goes nowhere: offers to have it whole.</summary>
    bool CheckNeedFixPopup()
    {
        var broken = _set.Select(place => place.Goods).Distinct().Select(Manager.GetGoods).OfType<SportingGoods>().Where(HealthClubManager.IsNeedFix).ToList();
        if (broken.Count > 0)
            UIPopupUtil.ShowPopup(UIHealthClubRepairPopup.NAME, new()
            {
                { UIHealthClubRepairPopup.INTENT_REPAIR_LIST, broken }, { UIHealthClubRepairPopup.ON_REPAIRED, () => RefreshProgressBar(_currentStep) },
            });
        return broken.Count > 0;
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

    void OnClickPartnerCharacterSelectButton(int charID)
    {
        SelectedPartnerCharacterId = charID;
        _partnerScrollView.RefreshAll();
        RefreshProgressBar(_currentStep);
    }

    /// <summary>Who isn't the player's yet can be hired; the popup opens again on the way back.</summary>
    void OnClickPartnerCharacterBuyButton(int charID)
    {
        SelectedPartnerCharacterId = charID;
        UIPopupManager.instance.ForceBackUp(this);
        GameManager.Goto("CharacterSelect", new() { { UICharacterSelectPanel.InitCharacterId, charID } });
    }

    void RefreshProgressBar(int step)
    {
        var most = Most;
        _currentStep = Math.Clamp(step, 1, most);
        _trainingProgress.InitSliderValue(_currentStep, most);
        _trainingProgressLabel.DoRefresh([_currentStep * Each, most * Each]);
        RefreshItemInfoUI();
        RefreshExpectedTrainingExp();
        RefreshExpectedPartnerTrainingExp();
    }

    /// <summary>What it costs, and the pass that is used.</summary>
    void RefreshItemInfoUI()
    {
        _memberSprite.sceneObject.active = _selectedMemberShipData != null;
        _memberShipAmount.SetTextWithId("Popup_Hard_NoPass");
        if (_selectedMemberShipData is { } pass)
        {
            _memberSprite.SetSprite(pass.iconName);
            _memberShipAmount.SetTextWithId(QuorinsInventory.GetItemCount(pass.itemID) < Points ? STRINGID_ITEM_VALUE_NOT_ENOUGH : STRINGID_ITEM_VALUE_ENOUGH,
                StringTable.Instance.GetItem(pass.nameID), QuorinsInventory.GetItemCount(pass.itemID), Points);
        }

        _gymPointPrice.SetPrice(RewardTypes.REWARD_GYM_POINT, Points);
        _confirmButton.SetPrice(RewardTypes.REWARD_CASH, PriceNow);
        _goldBarSaleEvent.SetCost(Price);
    }

    void RefreshExpectedTrainingExp() => UIHealthClubStatItem.Show(_previewStatsItem, Manager.SelectedCharacterId, Gains(1, _currentStep));

    void RefreshExpectedPartnerTrainingExp()
    {
        (_partnerCharacterNone.active, _partnerCharIcon.sceneObject.active) = (SelectedPartnerCharacterId == 0, SelectedPartnerCharacterId > 0);
        UIHealthClubStatItem.Show(_partnerCharStatsItem, SelectedPartnerCharacterId,
            SelectedPartnerCharacterId > 0 ? Gains(HealthClubManager.GetTrainingEfficiency(SelectedPartnerCharacterId), _currentStep) : []);
        (_partnerCharNameLabel.text, _partnerCharTypeLabel.text, _trainingEfficiencyLabel.text) = ("", "", "");
        if (SelectedPartnerCharacterId == 0)
            return;

        _partnerCharIcon.SetSprite(CharacterTable.Instance.GetSelectableCommonData(SelectedPartnerCharacterId)?.IconName ?? "");
        _partnerCharNameLabel.SetTextWithId($"Common_FACE_Name_{SelectedPartnerCharacterId}");
        _partnerCharTypeLabel.SetTextWithId($"Common_FACE_Name_{SelectedPartnerCharacterId}_TypeGuide");
        _trainingEfficiencyLabel.SetTextWithId(
            HealthClubManager.EfficiencyTextOf(HealthClubManager.ISPartnerCharDayOfWeek(CommonUtil.UTCNow.DayOfWeek, SelectedPartnerCharacterId)),
            HealthClubManager.GetTrainingEfficiencyPercent(SelectedPartnerCharacterId));
    }

    /// <summary>Neither the boxer nor a machine of the row has anything left for him after that.</summary>
    static bool HasLearnedAll(int boxer, Dictionary<StatType, int> gains) => gains.All(gain =>
    {
        var (stat, goodsLevel) = (HealthClubManager.GetStatData(boxer).GetStat(gain.Key), Manager.GetGoodsLevel(gain.Key));
        var (level, _) = GymTable.Instance.Grow(boxer, gain.Key, stat.STAT_LEVEL, stat.STAT_EXP + gain.Value, goodsLevel);
        return GymTable.Instance.IsStatMaxLevel(boxer, gain.Key, level, goodsLevel) != GymError.Success;
    });

    /// <summary>What so many steps bring for each stat, when none goes better than it must: with a pass each is a great one.</summary>
    Dictionary<StatType, int> Gains(double efficiency, int steps)
    {
        var (kinds, percent, gains) = (_set.ConvertAll(place => place.Goods), new Dictionary<int, double>(), new Dictionary<StatType, int>());
        var luck = GymTable.Instance.GreatSuccess.Where(row => row.GreatSuccess || _selectedMemberShipData == null).Min(row => row.GreatSuccessPoint);
        foreach (var (place, machine) in _set.Index())
            if (machine.Trains is { } stat && Manager.GetGoods(machine.Goods) is { } goods)
                gains[stat] = gains.GetValueOrDefault(stat)
                    + steps * Each * GymTable.Instance.GetExpAfterTraining(percent, kinds, place, goods.goods_level, goods.durability, efficiency, luck);
        return gains;
    }
}

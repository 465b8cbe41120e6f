namespace Game.Features.Gym.Club;

/// <summary>Many trainings at once for diamonds, also with another of the player's boxers, who learns along.</summary>
public sealed class UIHealthClubSpecialTrainingPopup : UIPopupActivity
{
    public static readonly IntentKey<GymSet> SET = new();
    public static readonly IntentKey<Action<GymResult>> ON_DONE = new();

    GymSet _set = [];
    Action<GymResult>? _done;
    int _currentStep = 1, _partner;

    public UILabelHelper _steps = null!, _points = null!;
    public UILabel _partnerName = null!;
    public UIPriceItem _train = null!;

    static int Whole(ConstantsType type) => (int)ConstantTable.Instance.Get(type);

    int Price => _currentStep * (Whole(ConstantsType.IntensiveTrainingPrice) + (_partner > 0
        ? (int)(Whole(ConstantsType.IntensiveTrainingPrice) * ConstantTable.Instance.Get(ConstantsType.PartnerTrainingPriceHandler)) : 0));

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

    public void OnClickProcTraining()
    {
        if (AccountDataManager.WealthData?.GetWealthAmount(AssetType.GymPoint) < Points)
        {
            UIGymPointPopup.Offer(() => RefreshProgressBar(_currentStep));
            return;
        }

        ResourceShortage.CheckHardCurrency(Price, () => HealthClubManager.instance.OnRequestIntensiveTraining(_set, _partner, 0, _currentStep, (result, _) =>
        {
            UIPopupManager.instance.ClosePopup();
            _done?.Invoke(result);
        }));
    }

    void RefreshProgressBar(int step)
    {
        _currentStep = Math.Clamp(step, 1, Whole(ConstantsType.IntensiveTrainingMaxCount));
        _steps.DoRefresh([_currentStep * Whole(ConstantsType.IntensiveTrainingVlaue)]);
        _points.DoRefresh([Points]);
        _partnerName.text = _partner > 0 ? StringTable.Instance.GetItem($"Common_FACE_Name_{_partner}") : StringTable.Instance.GetItem("Popup_Hard_Alone");
        _train.SetPrice(RewardTypes.REWARD_CASH, Price);
    }
}

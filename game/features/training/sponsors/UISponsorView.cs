namespace Game.Features.Training.Sponsors;

/// <summary>One of the sponsors in short.</summary>
public sealed class UISponsorView : SceneComponent
{
    const string GEAR_LEVEL_UP_KEY = "SponsorManage_SponsorInfo_GearLevelUp", GEAR_OPTION_CHANCE_KEY = "SponsorManage_SponsorInfo_OptionChance";
    const string BENEFIT1_DESC_KEY = "SponsorManage_SponsorInfo_GearGrowthUp", BENEFIT2_DESC_KEY = "SponsorManage_SponsorInfo_SellPriceUp",
        BENEFIT3_DESC_KEY = "SponsorManage_SponsorInfo_DismantleUp", BENEFIT4_DESC_KEY = "SponsorManage_SponsorInfo_ClanDonationUp";

    const string MAX_KEY = "SponsorManage_SponsorInfo_MaxLevel";

    UserSponsorOption? _userSponsorOption;

    public UISponsorInfo _info = null!;

    /// <summary>Over his picture, after the last level.</summary>
    public UILabel _maxLevelLabel = null!;

    /// <summary>What he does while his badge is worn.</summary>
    public UILabel _equippedOptionLabel = null!;

    /// <summary>What he always does.</summary>
    public UISponsorBenefitRow[] _optionEffects = [];

    /// <summary>Up to the next level or, after the last, to the next gift.</summary>
    public ProgressBar _levelExpSlider = null!, _maxLevelPhaseExpSlider = null!;

    public SceneObject _worn = null!, _notificationIcon = null!, _indicator = null!;

    /// <summary>The way to him: of all four, the one whose badge is worn has the main button.</summary>
    public SceneObject _detail = null!, _main = null!;

    public void Init(UserSponsorOption option)
    {
        _userSponsorOption = option;
        _info.Set(option);
        (_levelExpSlider.sceneObject.active, _maxLevelPhaseExpSlider.sceneObject.active) = (!option.IsMaxLevel, option.IsMaxLevel);
        _maxLevelLabel.text = option.IsMaxLevel ? StringTable.Instance.GetItem(MAX_KEY) : "";
        _levelExpSlider.value = _maxLevelPhaseExpSlider.value = Math.Min(1, option.ExpFactor);

        // Who doesn't know the player yet shows what he would begin with.
        ShowBenefits(option.IsEquippable ? option : option.Group.MakeSponsorOption(1));
        (_worn.active, _notificationIcon.active) = (GearBoxer.Data?.IsEqupppedVip(option.VipId) == true, option.ExpFactor >= 1);
        (_detail.active, _main.active) = (!_worn.active, _worn.active);
        _indicator.active = SponsorManager.IsIndicatorTarget(option.VipId);
    }

    void ShowBenefits(UserSponsorOption option)
    {
        var name = StringTable.Instance.GetItem(option.Name);
        _equippedOptionLabel.text = StringTable.Instance.Format(GEAR_OPTION_CHANCE_KEY, option.OptionData.optionChance)
            + (option.OptionData.gearLvUP > 0 ? $"\n{StringTable.Instance.Format(GEAR_LEVEL_UP_KEY, option.OptionData.gearLvUP, name)}" : "");
        foreach (var row in _optionEffects)
        {
            row.Set(option, name, row.type switch
            {
                eBenefitType.GearGrowthUp => BENEFIT1_DESC_KEY,
                eBenefitType.SellPriceUp => BENEFIT2_DESC_KEY,
                eBenefitType.DismantleUp => BENEFIT3_DESC_KEY,
                _ => BENEFIT4_DESC_KEY,
            });
        }
    }

    public void OnClickDetail() => SponsorManager.GotoSponsorDetailView(_userSponsorOption!);
}

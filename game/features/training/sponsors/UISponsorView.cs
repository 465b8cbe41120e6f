namespace Game.Features.Training.Sponsors;

/// <summary>One of the sponsors in short.</summary>
public sealed class UISponsorView : SceneComponent
{
    const string GEAR_LEVEL_UP_KEY = "SponsorManage_SponsorInfo_GearLevelUp", GEAR_OPTION_CHANCE_KEY = "SponsorManage_SponsorInfo_OptionChance";
    const string BENEFIT1_DESC_KEY = "SponsorManage_SponsorInfo_GearGrowthUp", BENEFIT2_DESC_KEY = "SponsorManage_SponsorInfo_SellPriceUp",
        BENEFIT3_DESC_KEY = "SponsorManage_SponsorInfo_DismantleUp", BENEFIT4_DESC_KEY = "SponsorManage_SponsorInfo_ClanDonationUp";

    const string MAX_KEY = "SponsorManage_SponsorInfo_MaxLevel";

    UserSponsorOption? _userSponsorOption;

    Action<UserSponsorOption>? _onChoose;

    public UISponsorInfo _info = null!;

    /// <summary>Over his picture, after the last level.</summary>
    public UILabel _maxLevelLabel = null!;

    /// <summary>What he does while his badge is worn.</summary>
    public UILabel _equippedOptionLabel = null!;

    /// <summary>Up to the next level or, after the last, to the next gift.</summary>
    public ProgressBar _levelExpSlider = null!, _maxLevelPhaseExpSlider = null!;

    public SceneObject _worn = null!, _chosen = null!, _notificationIcon = null!, _indicator = null!;

    /// <summary>Who doesn't know the player yet shows what he would begin with.</summary>
    UserSponsorOption Benefits => _userSponsorOption!.IsEquippable ? _userSponsorOption : _userSponsorOption.Group.MakeSponsorOption(1);

    public void Init(UserSponsorOption option, bool isChosen, Action<UserSponsorOption> onChoose)
    {
        (_userSponsorOption, _onChoose) = (option, onChoose);
        _info.Set(option);
        (_levelExpSlider.sceneObject.active, _maxLevelPhaseExpSlider.sceneObject.active) = (!option.IsMaxLevel, option.IsMaxLevel);
        _maxLevelLabel.text = option.IsMaxLevel ? StringTable.Instance.GetItem(MAX_KEY) : "";
        _levelExpSlider.value = _maxLevelPhaseExpSlider.value = Math.Min(1, option.ExpFactor);
        _equippedOptionLabel.text = StringTable.Instance.Format(GEAR_OPTION_CHANCE_KEY, Benefits.OptionData.optionChance)
            + (Benefits.OptionData.gearLvUP > 0 ? $"\n{StringTable.Instance.Format(GEAR_LEVEL_UP_KEY, Benefits.OptionData.gearLvUP, StringTable.Instance.GetItem(option.Name))}" : "");
        (_worn.active, _notificationIcon.active, _chosen.active) = (GearBoxer.Data?.IsEqupppedVip(option.VipId) == true, option.ExpFactor >= 1 || VipManager.IsWaiting(option.VipId), isChosen);
        _indicator.active = SponsorManager.IsIndicatorTarget(option.VipId);
    }

    /// <summary>What he always does.</summary>
    public void ShowBenefits(UISponsorBenefitRow[] optionEffects)
    {
        foreach (var row in optionEffects)
        {
            row.Set(Benefits, StringTable.Instance.GetItem(Benefits.Name), row.type switch
            {
                eBenefitType.GearGrowthUp => BENEFIT1_DESC_KEY,
                eBenefitType.SellPriceUp => BENEFIT2_DESC_KEY,
                eBenefitType.DismantleUp => BENEFIT3_DESC_KEY,
                _ => BENEFIT4_DESC_KEY,
            });
        }
    }

    public void OnClickRow() => _onChoose?.Invoke(_userSponsorOption!);

    public void OnClickDetail() => SponsorManager.GotoSponsorDetailView(_userSponsorOption!);
}

namespace Game.Features.Training.Sponsors;

/// <summary>A sponsor does more for the player from now on.</summary>
public sealed class UISponsorUpgradePopup : UIPopupActivity
{
    public static readonly IntentKey<UserSponsorOption> PREV_SPONSOR_OPTION_KEY = new(), CURRENT_SPONSOR_OPTION_KEY = new();

    const string LEVELUP_KEY = "Popup_SponsorLevelUp_UpLevel";
    const string SPONSOR_EQUIPPED_BENEFIT_GEARLVUP = "Popup_SponsorLevelUp_Benefit_GearLvUp", SPONSOR_EQUIPPED_BENEFIT_OPTIONCHANCE = "Popup_sponsorLevelUp_Benefit_OptionChance";
    const string SPONSOR_NORMAL_BENEFIT1_DESC = "Popup_SponsorLevelUp_Benefit_GearGrowthUp", SPONSOR_NORMAL_BENEFIT2_DESC = "Popup_SponsorLevelUp_Benefit_SellPriceUp",
        SPONSOR_NORMAL_BENEFIT3_DESC = "Popup_SponsorLevelUp_Benefit_DismantleUp", SPONSOR_NORMAL_BENEFIT4_DESC = "Popup_SponsorLevelUp_Benefit_ClanDotationUp";

    /// <summary>The first two come with his badge.</summary>
    static readonly (eBenefitType type, string name)[] _shown =
    [
        (eBenefitType.GearLvUP, SPONSOR_EQUIPPED_BENEFIT_GEARLVUP), (eBenefitType.OptionChance, SPONSOR_EQUIPPED_BENEFIT_OPTIONCHANCE),
        (eBenefitType.GearGrowthUp, SPONSOR_NORMAL_BENEFIT1_DESC), (eBenefitType.SellPriceUp, SPONSOR_NORMAL_BENEFIT2_DESC), (eBenefitType.DismantleUp, SPONSOR_NORMAL_BENEFIT3_DESC),
        (eBenefitType.ClanDonationUp, SPONSOR_NORMAL_BENEFIT4_DESC),
    ];

    UserSponsorOption _prevUserSponsorOption = null!, _userSponsorOption = null!;

    public UISprite _sponsorIcon = null!;
    public UILabel _sponsorNameLabel = null!, _levelUpLabel = null!;

    /// <summary>Before and after.</summary>
    public UIChangeRow[] _benefits = [];
    public UIArcadeRewardContainer _rewards = null!;

    public override void OnCreate(Intent it)
    {
        (_prevUserSponsorOption, _userSponsorOption) = (it.Get(PREV_SPONSOR_OPTION_KEY)!, it.Get(CURRENT_SPONSOR_OPTION_KEY)!);
        _sponsorIcon.SetSprite(_userSponsorOption.Icon);
        _sponsorNameLabel.SetTextWithId(_userSponsorOption.Name);
        _levelUpLabel.SetTextWithId(LEVELUP_KEY, _userSponsorOption.Level);
        foreach (var (row, (type, name)) in _benefits.Zip(_shown))
            ShowBenefit(row, type, name);
        _rewards.Set(RewardTable.Instance.GetPackageItem(_prevUserSponsorOption.NextRewardPackateId));
        _rewards.Play();
    }

    /// <summary>Nobody gives anything to a clan before there are any.</summary>
    void ShowBenefit(UIChangeRow row, eBenefitType type, string name)
    {
        if (type == eBenefitType.ClanDonationUp && !GameSceneManager.IsOpen("ClanDonationMode"))
            row.Hide();
        else
            row.Show(StringTable.Instance.GetItem(name), ValueOf(_prevUserSponsorOption, type), ValueOf(_userSponsorOption, type));
    }

    static string ValueOf(UserSponsorOption option, eBenefitType type) => StringTable.Instance.Format($"Common_VIPBenefitDetail_Value_{(int)type + 1}", option.OptionData[type]) ?? "";
}

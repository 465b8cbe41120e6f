namespace Game.Features.Training.Sponsors;

/// <summary>A sponsor does more for the player from now on.</summary>
public sealed class UISponsorUpgradePopup : UIPopupActivity
{
    public static readonly IntentKey<UserSponsorOption> PREV_SPONSOR_OPTION_KEY = new(), CURRENT_SPONSOR_OPTION_KEY = new();

    /// <summary>The first two come with his badge.</summary>
    static readonly (eBenefitType type, string name)[] _shown =
    [
        (eBenefitType.GearLvUP, "Popup_SponsorLevelUp_Benefit_GearLvUp"), (eBenefitType.OptionChance, "Popup_sponsorLevelUp_Benefit_OptionChance"),
        (eBenefitType.GearGrowthUp, "Popup_SponsorLevelUp_Benefit_GearGrowthUp"), (eBenefitType.SellPriceUp, "Popup_SponsorLevelUp_Benefit_SellPriceUp"),
        (eBenefitType.DismantleUp, "Popup_SponsorLevelUp_Benefit_DismantleUp"),
    ];

    public UISprite _sponsorIcon = null!;
    public UILabel _sponsorNameLabel = null!, _levelUpLabel = null!;

    /// <summary>Before and after.</summary>
    public UIChangeRow[] _benefits = [];
    public UIArcadeRewardContainer _rewards = null!;

    public override void OnCreate(Intent it)
    {
        var (before, now) = (it.Get(PREV_SPONSOR_OPTION_KEY)!, it.Get(CURRENT_SPONSOR_OPTION_KEY)!);
        _sponsorIcon.SetSprite(now.Icon);
        _sponsorNameLabel.SetTextWithId(now.Name);
        _levelUpLabel.SetTextWithId("Popup_SponsorLevelUp_UpLevel", now.Level);
        foreach (var (row, (type, name)) in _benefits.Zip(_shown))
            row.Show(StringTable.Instance.GetItem(name), ValueOf(before, type), ValueOf(now, type));
        _rewards.Set(RewardTable.Instance.GetPackageItem(before.NextRewardPackateId));
        _rewards.Play();
    }

    public override void OnClose()
    {
    }

    static string ValueOf(UserSponsorOption option, eBenefitType type) => StringTable.Instance.Format($"Common_VIPBenefitDetail_Value_{(int)type + 1}", option.OptionData[type]) ?? "";
}

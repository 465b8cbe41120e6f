namespace Game.Features.Training.Sponsors;

/// <summary>What each sponsor adds to one thing. There is one at a time.</summary>
public sealed class UISponsorBenefitTooltip : SceneComponent
{
    const string TITLE = "SponsorBenefit_TooltipGuide_Title", OPTION_HEADER = "SponsorBenefit_TooltipGuide_SponsorLevel";
    const string BENEFIT_GEARGROUWTHUP = "SponsorBenefit_TooltipGuide_GearGrowthUp", BENEFIT_SELLPRICEUP = "SponsorBenefit_TooltipGuide_SellPriceUp",
        BENEFIT_DISMANTLEUP = "SponsorBenefit_TooltipGuide_DismantleUp", BENEFIT_CLANDONATIONUP = "SponsorBenefit_TooltipGuide_ClanDonationUp";

    static readonly SingleTooltip<UISponsorBenefitTooltip> _one = new("Prefabs/UI/UIItems/UISponsorBenefitTooltip");

    public UILabel _titleLabel = null!;
    public UILabel _jabBrandLabel = null!, _hookBrandLabel = null!, _uppercutBrandLabel = null!, _megaPunchBrandLabel = null!;
    public TooltipBox box = null!;

    public static void Show(Vector3 pos, eBenefitType type, UserSponsorOptionGroup group) => _one.Open()?.Set(pos, type, group);

    public static void Hide() => _one.Close();

    void Set(Vector3 pos, eBenefitType type, UserSponsorOptionGroup group)
    {
        _titleLabel.SetTextWithId(TITLE);
        _jabBrandLabel.text = GetText(GearBrandType.JabBrand, type, group);
        _hookBrandLabel.text = GetText(GearBrandType.HookBrand, type, group);
        _uppercutBrandLabel.text = GetText(GearBrandType.UppercutBrand, type, group);
        _megaPunchBrandLabel.text = GetText(GearBrandType.MegapunchBrand, type, group);
        box.Place(pos, above: 40);
    }

    /// <summary>Who he is, and how much he adds.</summary>
    static string GetText(GearBrandType brand, eBenefitType type, UserSponsorOptionGroup group)
    {
        if (group.GetUserSponsrOption(VipTable.Instance.GetVipId(brand)) is not { } option)
            return "";

        var (name, key) = (StringTable.Instance.GetItem(option.Name), type switch
        {
            eBenefitType.GearGrowthUp => BENEFIT_GEARGROUWTHUP,
            eBenefitType.SellPriceUp => BENEFIT_SELLPRICEUP,
            eBenefitType.DismantleUp => BENEFIT_DISMANTLEUP,
            _ => BENEFIT_CLANDONATIONUP,
        });
        return $"{StringTable.Instance.Format(OPTION_HEADER, name, option.Level)}\n{StringTable.Instance.Format(key, name, option.OptionData[type])}";
    }
}

namespace Game.Features.Training.Sponsors;

/// <summary>One of the things that a sponsor does even without his badge. Whoever points at it reads more.</summary>
public sealed class UISponsorBenefitRow : SceneComponent
{
    /// <summary>By kind: what it does, and a title and a text that tell more.</summary>
    static readonly Dictionary<eBenefitType, (string Desc, string TooltipTitle, string TooltipDesc)> _texts = new()
    {
        [eBenefitType.GearGrowthUp] = ("Common_VIPBenefit_Desc_1", "Common_VIPBenefit_Tooltip_Title_1", "Common_VIPBenefit_Tooltip_Desc_1"),
        [eBenefitType.SellPriceUp] = ("Common_VIPBenefit_Desc_2", "Common_VIPBenefit_Tooltip_Title_2", "Common_VIPBenefit_Tooltip_Desc_2"),
        [eBenefitType.DismantleUp] = ("Common_VIPBenefit_Desc_3", "Common_VIPBenefit_Tooltip_Title_3", "Common_VIPBenefit_Tooltip_Desc_3"),
        [eBenefitType.ClanDonationUp] = ("Common_VIPBenefit_Desc_4", "Common_VIPBenefit_Tooltip_Title_4", "Common_VIPBenefit_Tooltip_Desc_4"),
    };

    public eBenefitType type;
    public UILabel _desc = null!;
    public UICommonToolTipHelper more = null!;

    /// <param name="desc">Says it in other words.</param>
    public void Set(UserSponsorOption option, string? name, string? desc = null)
    {
        var (value, texts) = (option.OptionData[type], _texts[type]);

        // Nobody gives anything to a clan before there are any.
        sceneObject.active = value > 0 && (type != eBenefitType.ClanDonationUp || GameSceneManager.IsOpen("ClanDonationMode"));
        _desc.SetTextWithId(desc ?? texts.Desc, value);
        (more._titieKey, more._descriptionKey) = (texts.TooltipTitle, texts.TooltipDesc);
        more.CONVERT_DESC = key => StringTable.Instance.Format(key, value, name) ?? "";
    }
}

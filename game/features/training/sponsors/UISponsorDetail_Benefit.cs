namespace Game.Features.Training.Sponsors;

/// <summary>What a sponsor does for the player: first while his badge is worn, then always.</summary>
public sealed class UISponsorDetail_Benefit : SceneComponent
{
    const string SPONSOR_EQUIPPED_BENEFIT_GEARLVUP = "Scene_SponsorDetail_Benefit_GearLvUp", SPONSOR_EQUIPPED_BENEFIT_OPTIONCHANCE = "Scene_SponsorDetail_Benefit_OptionChance";

    public UILabel _equippedBenefitEffect = null!;

    /// <summary>How he helps in a fight, where nothing else tells.</summary>
    public UILabel? _equippedBenefitDesc;
    public UISponsorBenefitRow[] _normalBenefits = [];

    public void Active(UserSponsorOption option)
    {
        var name = StringTable.Instance.GetItem(option.Name);
        _equippedBenefitDesc?.text = UISponsorInfo.DescOf(option, isPlayer: true);
        _equippedBenefitEffect.text = StringTable.Instance.Format(SPONSOR_EQUIPPED_BENEFIT_OPTIONCHANCE, option.OptionData.optionChance)
            + (option.OptionData.gearLvUP > 0 ? $"\n{StringTable.Instance.Format(SPONSOR_EQUIPPED_BENEFIT_GEARLVUP, option.OptionData.gearLvUP, name)}" : "");
        foreach (var row in _normalBenefits)
            row.Set(option, name);
    }
}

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

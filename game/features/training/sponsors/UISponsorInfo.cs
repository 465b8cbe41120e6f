namespace Game.Features.Training.Sponsors;

/// <summary>Who a sponsor is, how well he knows somebody, and how he helps in a fight.</summary>
public sealed class UISponsorInfo : SceneComponent
{
    public UISprite sponsorIcon = null!;
    public UILabel labelName = null!, labelDesc = null!;

    /// <summary>His own words, where there is room.</summary>
    public UILabel? labelSays;
    public UISponsorGrade sponsorGrade = null!;

    /// <summary>With what the player's staff makes of it: they work for him alone.</summary>
    public bool _isPlayer = true;

    /// <summary>How a sponsor helps in a fight, and when.</summary>
    public static string DescOf(UserSponsorOption option, bool isPlayer) =>
        $"{StringTable.Instance.GetItem(option.Group.VipData.GradeOptionDesc)} {StringTable.Instance.Format(
            isPlayer && StaffManager.instance.IsPlayerStaffOfTypeActive(StaffOptionType.SponsorActiveEasy) ? "VIPTriggerCondition_Activated_Value" : "VIPTriggerCondition_Disabled_Value",
            VIPOptionSystem.MostHealth(isPlayer))}";

    public void Set(UserSponsorOption option)
    {
        sponsorIcon.SetSprite(option.Icon);
        labelName.SetTextWithId(option.Name);
        labelSays?.SetTextWithId(option.Group.VipData.ItemDesc);
        sponsorGrade.Set(option.Level, option.IsMaxLevel);
        labelDesc.text = DescOf(option, _isPlayer);
    }
}

/// <summary>How well a sponsor knows somebody, in short.</summary>
public sealed class UISponsorGrade : SceneComponent
{
    const string LEVEL_KEY = "SponsorManage_SponsorInfo_CurrentLevel", MAXLEVEL_KEY = "SponsorManage_SponsorInfo_CurrentLevel_MAX", UNKNOWN_KEY = "SponsorManage_SponsorInfo_Unknown";

    public UILabel LabelGrade = null!;

    public void Set(int level, bool isHighest = false) => LabelGrade.SetTextWithId(level < 1 ? UNKNOWN_KEY : isHighest ? MAXLEVEL_KEY : LEVEL_KEY, level);
}

/// <summary>What a sponsor does for the player: first while his badge is worn, then always.</summary>
public sealed class UISponsorDetail_Benefit : SceneComponent
{
    public UILabel _equippedBenefitEffect = null!;
    public UISponsorBenefitRow[] _normalBenefits = [];

    public void Active(UserSponsorOption option)
    {
        var name = StringTable.Instance.GetItem(option.Name);
        _equippedBenefitEffect.text = StringTable.Instance.Format("Scene_SponsorDetail_Benefit_OptionChance", option.OptionData.optionChance)
            + (option.OptionData.gearLvUP > 0 ? $"\n{StringTable.Instance.Format("Scene_SponsorDetail_Benefit_GearLvUp", option.OptionData.gearLvUP, name)}" : "");
        foreach (var row in _normalBenefits)
            row.Set(option, name);
    }
}

/// <summary>One of the things that a sponsor does even without his badge. Whoever points at it reads more.</summary>
public sealed class UISponsorBenefitRow : SceneComponent
{
    public eBenefitType type;
    public UILabel _desc = null!;
    public UICommonToolTipHelper more = null!;

    int Key => type - eBenefitType.OptionChance;

    public void Set(UserSponsorOption option, string? name)
    {
        var value = option.OptionData[type];

        // Nobody gives anything to a clan before there are any.
        sceneObject.active = value > 0 && (type != eBenefitType.ClanDonationUp || GameSceneManager.IsOpen("ClanDonationMode"));
        _desc.SetTextWithId($"Common_VIPBenefit_Desc_{Key}", value);
        (more.onOpen, more.onClose) = (
            () => UICommonToolTip.OnTooltipStart(sceneObject, StringTable.Instance.GetItem($"Common_VIPBenefit_Tooltip_Title_{Key}"),
                StringTable.Instance.Format($"Common_VIPBenefit_Tooltip_Desc_{Key}", value, name), 0.1f),
            UICommonToolTip.OnToolTipEnd);
    }
}

namespace Rules.Training.Sponsors;

/// <summary>How well one sponsor knows a player, as it was when somebody asked.</summary>
public sealed record UserSponsorOption(SponsorDataGroup Group, int Level, int Exp, int RotationPhase)
{
    public int VipId => Group.VipId;
    public string Name => Group.VipData.Name;
    public string Icon => Group.VipData.Icon;

    /// <summary>He gives his badge to whom he knows.</summary>
    public bool IsEquippable => Level > 0;

    public OptionData OptionData => Group.GetBenefitValue(Level);

    /// <summary>What he does in a fight, and how much of it.</summary>
    public eVipOptionType OptionType => Group.VipData.VipOption;
    public int OptionValue => Group.VipData.VipValue;

    /// <summary>Percent of the times in which he helps in a fight.</summary>
    public int ExecutionValue => OptionData.optionChance;

    public int MaxLevel => Group.LevelDatas.MaxLevel;
    public bool IsMaxLevel => Level >= MaxLevel;

    /// <summary>What the next level asks or, after the last, the next gift.</summary>
    public int NextRequiredExp => (IsMaxLevel ? Phase?.RequiredEXP : Next?.RequiredEXP) ?? 0;

    /// <summary>The package that comes with it.</summary>
    public int NextRewardPackateId => (IsMaxLevel ? Phase?.MaxRewardPackageID : Next?.VipRewardPackageID) ?? 0;

    /// <summary>From 1 on he is ready to do more.</summary>
    public float ExpFactor => NextRequiredExp > 0 ? Exp / (float)NextRequiredExp : 0;

    VipLevelData? Next => Group.LevelDatas.GetLevelData(Level + 1);

    VipMaxLevelData? Phase => Group.LevelDatas.GetMaxLevelPhaseData(RotationPhase);
}

/// <summary>All sponsors of one player.</summary>
public readonly record struct UserSponsorOptionGroup(PlayerVip? _playerVip)
{
    public IEnumerable<UserSponsorOption> All
    {
        get
        {
            var group = this;
            return VipTable.Instance.Groups.Keys.Select(group.GetUserSponsrOption).OfType<UserSponsorOption>();
        }
    }

    /// <summary>None for an id that names no sponsor.</summary>
    public UserSponsorOption? GetUserSponsrOption(int vipId) =>
        _playerVip != null && VipTable.Instance.GetSponsorDataGroup(vipId) is { } group ? new(group, _playerVip.GetLevel(vipId), _playerVip.GetExp(vipId), _playerVip.GetRotationPhase(vipId)) : null;

    /// <summary>What the sponsor of a brand does for its gear; nothing while he doesn't know the player.</summary>
    public OptionData OptionDataOf(GearBrandType brand) => GetUserSponsrOption(VipTable.Instance.GetVipId(brand))?.OptionData ?? default;
}

namespace Rules.Training.Sponsors;

/// <summary>All that the tables say of one sponsor.</summary>
public sealed class SponsorDataGroup(VipData vipData)
{
    public VipData VipData { get; } = vipData;
    public SponsorLevelDatas LevelDatas { get; } = new(vipData.VIPID);
    public SponsorBenefitDatas BenefitDatas { get; } = new(vipData.VIPID);
    public SponsorExperienceDatas ExperienceDatas { get; } = new(vipData);

    public int VipId => VipData.VIPID;
    public GearBrandType BrandType => VipData.GearBrand;

    public OptionData GetBenefitValue(int level) => BenefitDatas.GetOption(level);

    /// <summary>What a player with that level has of him.</summary>
    public UserSponsorOption MakeSponsorOption(int level) => new(this, level, 0, 0);
}

/// <summary>What each level with a sponsor asks and brings, and what comes after the last, again and again.</summary>
public sealed class SponsorLevelDatas(int vipId)
{
    readonly List<VipLevelData> _levelDatas = [.. (VipTable.Instance.GetVipLevelData(vipId) ?? []).OrderBy(row => row.VipLv)];
    readonly List<VipMaxLevelData> _maxLevelDatas = [.. VipTable.Instance.GetVipMaxLevelData(vipId).OrderBy(row => row.RotationPhase)];

    public int MaxLevel => _levelDatas.LastOrDefault()?.VipLv ?? 0;
    public IReadOnlyList<VipLevelData> Levels => _levelDatas;
    public IReadOnlyList<VipMaxLevelData> Phases => _maxLevelDatas;

    public VipLevelData? GetLevelData(int level) => _levelDatas.Find(row => row.VipLv == level);

    /// <summary>Who has just reached the last level is in none yet: his is the first.</summary>
    public VipMaxLevelData? GetMaxLevelPhaseData(int rotationPhase) => _maxLevelDatas.Find(row => row.RotationPhase == rotationPhase) ?? _maxLevelDatas.FirstOrDefault();

    /// <summary>After the last phase the first comes again.</summary>
    public int GetNextRotationPhase(int phase) =>
        _maxLevelDatas.Count == 0 ? 0 : _maxLevelDatas[(_maxLevelDatas.IndexOf(GetMaxLevelPhaseData(phase)!) + 1) % _maxLevelDatas.Count].RotationPhase;
}

/// <summary>What the levels with a sponsor are good for.</summary>
public sealed class SponsorBenefitDatas
{
    readonly List<OptionData> _optionDatas;

    public SponsorBenefitDatas(int vipId) => _optionDatas = [.. (VipTable.Instance.GetVipLevelData(vipId) ?? []).OrderBy(row => row.VipLv)
        .Select(row => new OptionData(row.VipLv, row.SetBenefitID.Select(VipTable.Instance.GetVipBeneiftData).OfType<VipBenefitData>()))];

    /// <summary>A row for each level, upwards.</summary>
    public IReadOnlyList<OptionData> OptionCollections => _optionDatas;

    /// <summary>A level without a row of its own has what the one below it has.</summary>
    public OptionData GetOption(int level) => _optionDatas.FindLast(row => row.level <= level);
}

/// <summary>What one level gives: levels for gear, and percents of everything else. Nothing without a level.</summary>
public readonly struct OptionData(int level, IEnumerable<VipBenefitData> benefits)
{
    readonly Dictionary<eBenefitType, int>? _values = benefits.GroupBy(row => row.BenefitType).ToDictionary(group => group.Key, group => group.Last().BenefitValue);

    public int level { get; } = level;
    public int gearLvUP => this[eBenefitType.GearLvUP];
    public int optionChance => this[eBenefitType.OptionChance];
    public int gearGrowthUp => this[eBenefitType.GearGrowthUp];
    public int sellPriceUp => this[eBenefitType.SellPriceUp];
    public int dismantleUp => this[eBenefitType.DismantleUp];

    /// <summary>The same for the points that a clan counts for it.</summary>
    public int clanDonationUp => this[eBenefitType.ClanDonationUp];

    public int this[eBenefitType type] => _values?.GetValueOrDefault(type) ?? 0;
}

/// <summary>Everything that earns experience with a sponsor, as it is explained.</summary>
public sealed class SponsorExperienceDatas(VipData row)
{
    public IReadOnlyList<ExpTypeGroup> CaseGroupCollections { get; } =
        [.. row.SetEXPGroupID.Select(id => VipTable.Instance.VipExpGroupDatas.GetValueOrDefault(id)).OfType<VipExpGroupData>().Select(group => new ExpTypeGroup(group))];

    /// <summary>Ways that belong together.</summary>
    public sealed class ExpTypeGroup(VipExpGroupData row)
    {
        public string Name => row.GroupName;
        public string Desc => row.GroupDesc;
        public IReadOnlyList<VipExpTypeData> Types { get; } = [.. row.ExpTypeID.Select(id => VipTable.Instance.VipExpTypeDatas.GetValueOrDefault(id)).OfType<VipExpTypeData>()];
    }
}

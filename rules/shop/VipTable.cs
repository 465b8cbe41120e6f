namespace Rules.Shop;

/// <summary>A sponsor, who stands for one brand of gear.</summary>
public sealed class VipData
{
    public int VIPID;
    public int BuffID;
    public string ItemDesc = "";
    public string Name = "";
    public GearBrandType GearBrand;

    // What the sponsor does in a match.
    public eVipOptionType VipOption;
    public int VipValue;
    public int VipTime;
    public int SetLevelGroupID;
    public int SetMaxLevelGroupID;

    /// <summary>The ways of earning experience that screens show.</summary>
    public List<int> SetEXPGroupID = [];

    /// <summary>What the sponsor's own cases bring.</summary>
    public int SetCaseID;
    public string GradeOptionDesc = "";
    public string Icon = "";
    public string Image = "";
    public BuffTarget BuffTarget;
    public string Buff_Icon = "";
    public string EnterAnim = "";
    public string EnterEffect = "";
    public string BuffEffect = "";
    public string ListItemBackground = "";
}

/// <summary>One level with a sponsor.</summary>
public sealed class VipLevelData
{
    public int VIPID;
    public int VipLv;
    public int RequiredEXP;
    public int VipRewardPackageID;
    public List<int> SetBenefitID = [];
}

/// <summary>What comes after the highest level, again and again.</summary>
public sealed class VipMaxLevelData
{
    public int VIPID;
    public int RotationPhase;
    public int RequiredEXP;
    public int MaxRewardPackageID;
}

public sealed class VipBenefitData
{
    public int BenefitID;
    public eBenefitType BenefitType;
    public int BenefitValue;
}

/// <summary>Ways of earning experience that are shown together.</summary>
public sealed class VipExpGroupData
{
    public int ExpGroupID;
    public List<int> ExpTypeID = [];
    public string GroupName = "";
    public string GroupDesc = "";
}

/// <summary>One way of earning experience, with up to three guides.</summary>
public sealed class VipExpTypeData
{
    public int ExpTypeID;
    public string TypeName = "";
    public string TypeDesc = "";
    public string TypeIcon = "";
    public int SetDestinationTractionID;
    public string TypeGuide_Name1 = "";
    public List<string>? TypeGuide_Desc1;
    public List<int>? TypeGuide_Value1;
    public string TypeGuide_Name2 = "";
    public List<string>? TypeGuide_Desc2;
    public List<int>? TypeGuide_Value2;
    public string TypeGuide_Name3 = "";
    public List<string>? TypeGuide_Desc3;
    public List<int>? TypeGuide_Value3;

    // A guide is a title, and lines with the experience of each.
    public bool ExistGuide1 => IsComplete(TypeGuide_Name1, TypeGuide_Desc1, TypeGuide_Value1);
    public bool ExistGuide2 => IsComplete(TypeGuide_Name2, TypeGuide_Desc2, TypeGuide_Value2);
    public bool ExistGuide3 => IsComplete(TypeGuide_Name3, TypeGuide_Desc3, TypeGuide_Value3);

    static bool IsComplete(string name, List<string>? descs, List<int>? values) => name.Length > 0 && descs is { Count: > 0 } && values is { Count: > 0 };
}

/// <summary>The experience that something brings. Rows with one id belong together.</summary>
public sealed class VipExpCaseData
{
    public int CaseID;
    public eCaseType CaseType;
    public int ExpValue;
}

/// <summary>Gear of a sponsor that belongs together. Its achievement says which, and what it pays.</summary>
public sealed class SponsorSetData
{
    [Column("Sponsor")] public int SponsorId;
    public VipGradeType Grade;
    [Column("Achv")] public int AchievementId;
    [Column("Icon")] public string IconName = "";
    [Column("Title")] public string TitleId = "";
    [Column("Desc")] public string DescId = "";
    public int Order;

    public static int SortByOrder(SponsorSetData? a, SponsorSetData? b) => a == null || b == null ? 0 : a.Order.CompareTo(b.Order);
}

[Root("VIPTable")]
public sealed class VipContainer : TableContainer
{
    [Rows("VIP")] public List<VipData> VipDatas = [];
    [Rows("VipLevelData")] public List<VipLevelData> VipLevelDatas = [];
    [Rows("VipMaxLevelData")] public List<VipMaxLevelData> VipMaxLevelDatas = [];
    [Rows("VipBenefitData")] public List<VipBenefitData> VipBenefitDatas = [];
    [Rows("VipExpGroupData")] public List<VipExpGroupData> VipExpGroupDatas = [];
    [Rows("VipExpTypeData")] public List<VipExpTypeData> VipExpTypeDatas = [];
    [Rows("VipExpCaseData")] public List<VipExpCaseData> VipExpCaseDatas = [];
    [Rows("SponsorSetData")] public List<SponsorSetData> SponsorSetDatas = [];
}

/// <summary>The sponsors, their levels, and what brings experience with them.</summary>
public sealed class VipTable : BaseTable<int, VipData, VipContainer, VipTable>
{
    OrderedDictionary<int, SponsorDataGroup>? _groups;

    public Dictionary<int, List<VipLevelData>> VipLevelDatas { get; } = [];
    public List<VipMaxLevelData> VipMaxLevelDatas { get; private set; } = [];
    public OrderedDictionary<int, VipBenefitData> VipBenefitDatas { get; } = [];
    public OrderedDictionary<int, VipExpGroupData> VipExpGroupDatas { get; } = [];
    public OrderedDictionary<int, VipExpTypeData> VipExpTypeDatas { get; } = [];
    public OrderedDictionary<int, List<VipExpCaseData>> VipExpCaseDatas { get; } = [];

    public List<SponsorSetData> SponsorSetDatas { get; private set; } = [];

    /// <summary>The sets of a sponsor, the easiest first.</summary>
    public List<SponsorSetData> GetSets(int sponsorId)
    {
        var sets = SponsorSetDatas.FindAll(set => set.SponsorId == sponsorId);
        sets.Sort(SponsorSetData.SortByOrder);
        return sets;
    }

    /// <summary>All that the tables say of each sponsor, by his id.</summary>
    public OrderedDictionary<int, SponsorDataGroup> Groups => _groups ??= new(Items.Values.Select(row => KeyValuePair.Create(row.VIPID, new SponsorDataGroup(row))));

    public SponsorDataGroup? GetSponsorDataGroup(int vipId) => Groups.GetValueOrDefault(vipId);

    public VipData? GetVipData(int vipid) => Get(vipid);

    /// <summary>0 for a brand without a sponsor.</summary>
    public int GetVipId(GearBrandType brandType) => GetVipDataByGearBrandType(brandType)?.VIPID ?? 0;

    public VipData? GetVipDataByGearBrandType(GearBrandType type) => Items.Values.FirstOrDefault(row => row.GearBrand == type);

    public List<VipLevelData>? GetVipLevelData(int vipId) => VipLevelDatas.GetValueOrDefault(vipId);

    /// <summary>The highest row that a level reaches; the first row when it reaches none.</summary>
    public VipLevelData? GetVipLevelData(int vipId, int level)
    {
        var rows = GetVipLevelData(vipId) ?? [];
        var first = rows.FirstOrDefault();
        return rows.Where(row => row.VipLv <= level && row.VipLv > first!.VipLv).MaxBy(row => row.VipLv) ?? first;
    }

    public List<VipMaxLevelData> GetVipMaxLevelData(int vipid) => VipMaxLevelDatas.FindAll(row => row.VIPID == vipid);

    public VipBenefitData? GetVipBeneiftData(int benefitId) => VipBenefitDatas.GetValueOrDefault(benefitId);

    public List<VipBenefitData> GetVipBenefitDatas(ICollection<int> ids) =>
        [.. VipBenefitDatas.Values.Where(row => ids.Contains(row.BenefitID))];

    /// <summary>What a level gives of a kind, 0 for none. Only a level with a row of its own gives anything.</summary>
    public int GetVipBenefitValue(int vip_id, int vip_level, eBenefitType type) =>
        GetVipLevelData(vip_id)?.Find(row => row.VipLv == vip_level) is { } level
            ? GetVipBenefitDatas(level.SetBenefitID).Find(row => row.BenefitType == type)?.BenefitValue ?? 0
            : 0;

    public int GetExpCaseValue(int case_id, eCaseType type) =>
        VipExpCaseDatas.GetValueOrDefault(case_id)?.Find(row => row.CaseType == type)?.ExpValue ?? 0;

    public override void Release()
    {
        base.Release();
        _groups = null;
        VipLevelDatas.Clear();
        VipMaxLevelDatas = [];
        SponsorSetDatas = [];
        VipBenefitDatas.Clear();
        VipExpGroupDatas.Clear();
        VipExpTypeDatas.Clear();
        VipExpCaseDatas.Clear();
    }

    protected override bool Build(StringBuilder message, VipContainer container, bool checkValidity)
    {
        _groups = null;
        foreach (var group in container.VipLevelDatas.GroupBy(row => row.VIPID))
            VipLevelDatas[group.Key] = [.. group];
        foreach (var group in container.VipExpCaseDatas.GroupBy(row => row.CaseID))
            VipExpCaseDatas[group.Key] = [.. group];
        foreach (var row in container.VipBenefitDatas)
            VipBenefitDatas[row.BenefitID] = row;

        VipMaxLevelDatas = container.VipMaxLevelDatas;
        SponsorSetDatas = container.SponsorSetDatas;
        foreach (var row in container.VipExpGroupDatas)
            if (!VipExpGroupDatas.TryAdd(row.ExpGroupID, row))
                return Fail(message, $"ExpGroupID:{row.ExpGroupID} is Duplicate!");
        foreach (var row in container.VipExpTypeDatas)
            if (!VipExpTypeDatas.TryAdd(row.ExpTypeID, row))
                return Fail(message, $"ExpTypeID:{row.ExpTypeID} is Duplicate!");

        return AddRows(message, container.VipDatas, row => row.VIPID);
    }
}

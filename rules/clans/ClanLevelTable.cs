namespace Rules.Clans;

/// <summary>Where a sponsor's experience ends.</summary>
public sealed class ClanMaxLevel
{
    [Column("MaxRequirementPoint")] public int MaxLevel_RequireExp;
    public int ClanSponsor;
}

/// <summary>A level that a clan reaches with one of its sponsors.</summary>
public sealed class ClanLevel
{
    [Column("ClanSponsor")] public int clan_sponsor;

    // The gift to the members that comes with it, 0 for none.
    public int Option;
    public string Image = "";
    [Column("Desc")] public string desc = "";

    /// <summary>Empty for a level that brings nothing of its own.</summary>
    [Column("Name")] public string name = "";

    /// <summary>All experience with which the level is passed.</summary>
    [Column("RequirementPoint")] public int require_point;
    [Column("Lv")] public int level;
    [Column("MaxMemberCnt")] public int max;
}

public sealed class ClanLevelContainer : TableContainer
{
    [Rows("ClanMaxLevel")] public List<ClanMaxLevel> clan_max_level_data = [];
    [Rows("ClanLevel")] public List<ClanLevel> clan_level_data = [];
}

/// <summary>The ladders of a clan's sponsors, by <see cref="ClanSponsorType"/>. A sponsor without rows has no levels.</summary>
public sealed class ClanLevelTable : BaseTable<int, ClanMaxLevel, ClanLevelContainer, ClanLevelTable>
{
    readonly Dictionary<int, List<ClanLevel>> _levels = [];

    /// <summary>Ascending from level 1.</summary>
    public List<ClanLevel> GetClanLevelDataList(int sponsor_Type) => _levels.GetValueOrDefault(sponsor_Type, []);

    public int GetClanSponsorLevel_ByExp(int exp, int type) => GetRow(exp, type)?.level ?? 0;

    /// <summary>How many members a clan may have.</summary>
    public int GetClanSponsorMax_ByExp(int exp, int type) => GetRow(exp, type)?.max ?? 0;

    public ClanLevel? GetClanLevelMaxData(int sponsor_Type, int level) => GetClanLevelDataList(sponsor_Type).Find(row => row.level == level);

    public bool IsClanSponsorLevelMaxComparedToLevel(int sponsor_Type, int currentLevel) =>
        Exists(sponsor_Type) && GetClanLevelDataList(sponsor_Type) is [.., var last] && last.level == currentLevel;

    /// <summary>Both together, each sponsor up to the end of his ladder.</summary>
    public ClanGrowth calexp(ClanGrowth current, ClanGrowth increased)
    {
        var sum = current + increased;
        foreach (var sponsor in ClanGrowth.Sponsors)
            sum[sponsor] = Math.Min(sum[sponsor], Get((int)sponsor)?.MaxLevel_RequireExp ?? sum[sponsor]);
        return sum;
    }

    public override void Release()
    {
        base.Release();
        _levels.Clear();
    }

    protected override bool Build(StringBuilder message, ClanLevelContainer container, bool checkValidity)
    {
        foreach (var row in container.clan_max_level_data)
        {
            if (!Items.TryAdd(row.ClanSponsor, row))
                return Fail(message, $"ID : {row.ClanSponsor} is Conflicts!");
        }

        foreach (var sponsor in container.clan_level_data.GroupBy(row => row.clan_sponsor))
            _levels[sponsor.Key] = [.. sponsor.OrderBy(row => row.level)];
        return Succeed(message, Items.Count + container.clan_level_data.Count);
    }

    /// <summary>The first level that is not passed, or the last one.</summary>
    ClanLevel? GetRow(int exp, int type) => GetClanLevelDataList(type) is { Count: > 0 } rows ? rows.Find(row => row.require_point > exp) ?? rows[^1] : null;
}

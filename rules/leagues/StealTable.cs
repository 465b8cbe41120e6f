namespace Rules.Leagues;

/// <summary>The gold that a victory can take at a level.</summary>
public sealed class StealData
{
    [Column("LEVEL")] public int Level;
    [Column("PC_STEALABLE_GOLD")] public int PcStealableGold;
    [Column("NPC_STEALABLE_GOLD")] public int NpcStealableGold;
    [Column("MIN_STEALABLE_GOLD")] public int MinStealableGold;
}

public sealed class StealContainer : TableContainer
{
    [Rows("StealData")] public List<StealData> items = [];
}

/// <summary>How much gold a defeat costs. A level without a row uses the one below it.</summary>
public sealed class StealTable : BaseTable<int, StealData, StealContainer, StealTable>
{
    static readonly List<int> keyList = [];

    public int GetStealableGoldPC(int level) => Find(level)?.PcStealableGold ?? 0;

    public int GetStealableGoldNPC(int level) => Find(level)?.NpcStealableGold ?? 0;

    public int GetStealableGoldMIN(int level) => Find(level)?.MinStealableGold ?? 0;

    /// <summary>The level that stands in for one without a row.</summary>
    public int GetFindKey(int level) => keyList.FindLast(key => key < level) is not 0 and var below ? below : keyList.FirstOrDefault();

    public override void Release()
    {
        base.Release();
        keyList.Clear();
    }

    protected override bool Build(StringBuilder message, StealContainer container, bool checkValidity)
    {
        var fits = AddRows(message, container.items, row => row.Level);
        keyList.AddRange(Items.Keys.Order());
        return fits;
    }

    StealData? Find(int level) => Get(level) ?? Get(GetFindKey(level));
}

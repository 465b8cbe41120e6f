/*
 * Keeps the knockout's opponent groups as a plain list and finds them by battle points: Build
 * fills the list, the lookup scans it, and Release empties it.
 */
namespace Rules.Matches.Knockout;

/// <summary>How strong the players of a group are.</summary>
public sealed class KnockOutUserSelectData
{
    public int group;
    public int match;
    [Column("statmin")] public int min_stat;
    [Column("statmax")] public int max_stat;
    /// <summary>
    /// Both ends belong to the range.
    /// </summary>
    public int bpmin;
    public int bpmax;
}

/// <summary>Whom a player meets in the knockout mode.</summary>
public sealed class KnockOutUserSelectContainer : TableContainer
{
    [Rows("KnockOutUserSelect")] public List<KnockOutUserSelectData> KnockoutUserSelectDataList = [];
}

/// <summary>The groups of the knock-out, by power.</summary>
public sealed class KnockOutUserSelectTable : BaseTable<int, KnockOutUserSelectData, KnockOutUserSelectContainer, KnockOutUserSelectTable>
{
    List<KnockOutUserSelectData> select_data = [];

    /// <summary>
    /// Returns each row whose range holds the number, in table order, or an empty list. With ranges
    /// 0 to 100 and 100 to 200, 100 gives both rows.
    /// </summary>
    public List<KnockOutUserSelectData> GetKnockOutUserSelectDataListByBattlePoint(int battlePoint) =>
        select_data.FindAll(row => row.bpmin <= battlePoint && battlePoint <= row.bpmax);

    public override void Release()
    {
        base.Release();
        select_data = [];
    }

    protected override bool Build(StringBuilder message, KnockOutUserSelectContainer container, bool checkValidity)
    {
        // A new list, so later additions to the container's list don't show here.
        select_data = [.. container.KnockoutUserSelectDataList];
        return Succeed(message, select_data.Count);
    }
}

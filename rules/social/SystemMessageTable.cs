namespace Rules.Social;

/// <summary>What the server tells everybody about.</summary>
public enum eSystemMessageType
{
    NONE, TIMEBOX_GET_ITEM, VICTORYPACKAGE_GET_ITEM, ROTATIONSHOP_GET_ITEM, BOXSHOP_GET_ITEM, CRMSHOP_GET_ITEM, LEAHUEREWARD_GET_ITEM,
    GRADEUP_GET_ITEM, SPONSOR_GET_ITEM, SPONSORUPGRADE_GET_ITEM, CLAN_DAILY_REWARD, CLAN_HAPPYREWARD, GEAROPTION_CHANGE, RANKER_BOXREWARD,
    GEAROPTION_CHANGE_MEGAPUNCH, STRING_TABLE,
}

/// <summary>
/// What is worth telling of one type. The three lists belong together by position: gear of a rarity in <see cref="Values"/> is told
/// of when it has as many sub options as <see cref="Values3"/> asks for, each at least as rare as <see cref="Values2"/> says.
/// </summary>
public sealed class SystemMessageData
{
    public eSystemMessageType Type;
    public string StringID = "";
    [Column("Value")] public string _Values = "";
    [Column("Value2")] public string _Values2 = "";
    [Column("Value3")] public string _Values3 = "";

    public List<int> Values => field ??= Parse(_Values);
    public List<int> Values2 => field ??= Parse(_Values2);
    public List<int> Values3 => field ??= Parse(_Values3);

    static List<int> Parse(string text)
    {
        try
        {
            return XmlUtil.Numbers(text).FindAll(number => number > 0);
        }
        catch (Exception e) when (e is FormatException or OverflowException)
        {
            throw new TableException("[SystemMessageData] Parsing Error: value\n", e);
        }
    }
}

public sealed class SystemMessageContainer : TableContainer
{
    [Rows("SystemMessage")] public List<SystemMessageData> items = [];
}

/// <summary>Which luck of one player all others hear of.</summary>
public sealed partial class SystemMessageTable
    : BaseTable<eSystemMessageType, SystemMessageData, SystemMessageContainer, SystemMessageTable>
{
    public bool CheckSystemMsg(eSystemMessageType type, int value) => value != 0 && Get(type)?.Values.Contains(value) == true;

    protected override bool Build(StringBuilder message, SystemMessageContainer container, bool checkValidity)
    {
        // Reading the lists now shows a fault in them before a player meets it.
        foreach (var row in container.items)
            _ = (row.Values, row.Values2, row.Values3);
        return AddRows(message, container.items, row => row.Type);
    }
}

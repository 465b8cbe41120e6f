using System.Globalization;

namespace Server.Tests;

/// <summary>
/// What the answers of a test tell, short enough to be read: nothing that is 0 or empty, and dates as the time since it began. told.txt has what
/// each test was told when somebody last read it and found it true. Where a change is meant, CHOICES=learn ./test --filter Server.Tests writes it anew.
/// </summary>
sealed class Told(DateTime since)
{
    static readonly string _file = Path.Combine(PriceTests.Checkout(), "tests", "server", "told.txt");

    /// <summary>What comes with anything that a player does, and what all boxers have.</summary>
    static readonly HashSet<string> _usual =
    [
        "RESULT", "SEQ", "SERVER_TIME", "USER_DATA", "WEALTH_DATA", "WEALTH_GYM_POINT", "BIO_INFO_LIST", "BAG_ITEMS", "BAG_GEAR", "PLAY_LOG_LIST",
        "CHANGE_STEP_SEASONPASS_LIST", "SEASONPASS_STATUS_LIST", "CRM_LIST", "MATCH_YIELD",
        "Skills", "SkillSlots", "GearSlotsData", "GearItemsData", "Costumes", "COSTUME_STAT", "SUPERRICH_SLOT", "PRESET_DATA", "TRAINING_DATA", "EQUIP_DATA",
        "StatData",
    ];

    readonly List<string> _lines = [];

    /// <param name="keys">What of it is worth reading; none: all.</param>
    public void Hear(string path, JsonData answer, params string[] keys)
    {
        Assert.That((int)answer["RESULT"], Is.Zero, () => $"{path}: {answer["EXCEPT_MSG"]}");
        _lines.Add($"> {path}");
        foreach (var key in keys.Length > 0 ? keys : [.. answer.Keys.Except(_usual)])
            _lines.AddRange($"{key}: {Short(answer[key])}".Split('\n'));
    }

    /// <summary>What the server has written down.</summary>
    public void Read(string what, object record) => _lines.AddRange($"{what}: {Short(JsonMapper.ToObject(JsonMapper.ToJson(record)))}".Split('\n'));

    public void IsTrue()
    {
        var name = $"= {TestContext.CurrentContext.Test.MethodName}";
        var all = File.ReadAllLines(_file).ToList();
        var (begin, kept) = (all.IndexOf(name), all.SkipWhile(line => line != name).Skip(1).TakeWhile(line => line is not ['=', ..]).ToList());
        if (Environment.GetEnvironmentVariable("CHOICES") == "learn")
        {
            if (begin >= 0)
                all.RemoveRange(begin, kept.Count + 1);
            all.InsertRange(begin >= 0 ? begin : all.Count, [name, .. kept = _lines]);
            File.WriteAllLines(_file, all);
        }
        Assert.That(_lines, Is.EqualTo(kept));
    }

    string? Short(JsonData? node) => node switch
    {
        null => null,
        { Type: JsonType.Array } => string.Concat(node.Select(one => $"\n  {Short(one)}")),
        { Type: JsonType.Object } => string.Join(", ", node.Keys.Except(_usual).Select(key => (key, told: Short(node[key]))).Where(one => !string.IsNullOrEmpty(one.told))
            .Select(one => $"{one.key} {one.told}")),
        { Type: JsonType.Boolean } => (bool)node ? "yes" : null,
        { Type: JsonType.Int or JsonType.Long } when (long)node > TimeSpan.TicksPerDay * 365 => (new DateTime((long)node) - since).ToString("c", CultureInfo.InvariantCulture),
        { Type: JsonType.Int or JsonType.Long } => (long)node == 0 ? null : $"{node}",
        _ when $"{node}" is ['{' or '[', ..] text => Short(JsonMapper.ToObject(text)),
        _ => $"{node}",
    };
}

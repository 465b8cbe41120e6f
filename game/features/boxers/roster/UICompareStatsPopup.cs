namespace Game.Features.Boxers.Roster;

/// <summary>Two boxers side by side, stat by stat: blue the player's as a rule, red the other.</summary>
public sealed class UICompareStatsPopup : UIPopupActivity
{
    public static readonly IntentKey<UserStatSystemBase> BlueSideInfo = new(), RedSideInfo = new();
    public static readonly IntentKey<int> BlueSideCharID = new(), RedSideCharID = new();
    public static readonly IntentKey<string> BlueSideName = new(), RedSideName = new();

    /// <summary>As the ring shows it: some opponents have a health of their own. 0 for what the stats say.</summary>
    public static readonly IntentKey<long> BlueSideHealth = new(), RedSideHealth = new();

    /// <summary>In the order of the entries.</summary>
    static readonly StatusData[] _nodeDatas =
    [
        new("Common_StatsName_POWER_GROUP", [StatType.POWER_JAB, StatType.POWER_HOOK, StatType.POWER_UPPERCUT]),
        new("Common_StatsName_HEALTH_GROUP", [StatType.HEALTH, StatType.RECOVERY]),
        new("Common_StatsName_RESIST_GROUP", [StatType.RESIST_JAB, StatType.RESIST_HOOK, StatType.RESIST_UPPERCUT]),
        new("Common_StatsName_SPEED_GROUP", [StatType.SPEED_JAB, StatType.SPEED_HOOK, StatType.SPEED_UPPERCUT]),
        new("Common_StatsName_COMBINATION_GROUP", [StatType.COMBINATION_JAB, StatType.COMBINATION_HOOK, StatType.COMBINATION_UPPERCUT]),
        new("Common_StatsName_SPEED_DOWN_GROUP", [StatType.SPEED_DOWN_JAB, StatType.SPEED_DOWN_HOOK, StatType.SPEED_DOWN_UPPERCUT]),
        new("Common_StatsName_COMBINATION_DOWN_GROUP", [StatType.COMBINATION_DOWN_JAB, StatType.COMBINATION_DOWN_HOOK, StatType.COMBINATION_DOWN_UPPERCUT]),
    ];

    public UILabel _blueName = null!, _redName = null!, _blueTotal = null!, _redTotal = null!;
    public UICompareStatsListItem[] _entries = [];

    /// <summary>Two who stand before each other.</summary>
    public static void Show(Character? blueSide, Character? redSide, string blueName, string redName) => Show(
        blueSide?.statSystem, redSide?.statSystem, blueSide?.CharId ?? 0, redSide?.CharId ?? 0, blueName, redName,
        UIStatsPopup.GetStatOf(blueSide, StatType.HEALTH), UIStatsPopup.GetStatOf(redSide, StatType.HEALTH));

    public static void Show(
        UserStatSystemBase? blueSide, UserStatSystemBase? redSide, int blueID, int redID, string blueName, string redName, long blueHealth = 0, long redHealth = 0)
    {
        if (blueSide == null || redSide == null)
            return;

        UIPopupUtil.ShowPopup("CompareStatsPopup", new()
        {
            { BlueSideInfo, blueSide }, { RedSideInfo, redSide }, { BlueSideCharID, blueID }, { RedSideCharID, redID },
            { BlueSideName, blueName }, { RedSideName, redName }, { BlueSideHealth, blueHealth }, { RedSideHealth, redHealth },
        });
    }

    public override void OnCreate(Intent it)
    {
        var (blue, red, blueID, redID) = (it.Get(BlueSideInfo)!, it.Get(RedSideInfo)!, it.Get(BlueSideCharID), it.Get(RedSideCharID));
        (_blueName.text, _redName.text) = (it.Get(BlueSideName) ?? "", it.Get(RedSideName) ?? "");
        var pairs = _nodeDatas.Select(group => group.datas.Select(type =>
            new StatusNodeData(type, ValueOf(blue, blueID, it.Get(BlueSideHealth), type), ValueOf(red, redID, it.Get(RedSideHealth), type))).ToList()).ToList();
        _blueTotal.text = StringTable.Instance.Format("Common_Number", pairs.Sum(group => group.Sum(pair => pair.BlueSideValue))) ?? "";
        _redTotal.text = StringTable.Instance.Format("Common_Number", pairs.Sum(group => group.Sum(pair => pair.RedSideValue))) ?? "";
        var valueHandler = ScaleFor(pairs.SelectMany(group => group).Max(pair => pair.Share));
        for (var i = 0; i < _entries.Length; i++)
            _entries[i].Show(_nodeDatas[i].StatusNameKey, pairs[i], valueHandler);
    }

    static long ValueOf(UserStatSystemBase side, int boxer, long health, StatType type) =>
        type == StatType.HEALTH && health > 0 ? health : UIStatsPopup.GetUIStatValue(side, boxer, type);

    /// <summary>All bars share one scale: the first of ten steps on which the greatest value fits.</summary>
    internal static float ScaleFor(float share) => Enumerable.Range(0, 10)
        .Select(step => (float)ConstantTable.Instance.Get(ConstantsType.CompareStatsPopupMaxStatsHandlerForGraph1 + step)).FirstOrDefault(step => step >= share, 1);
}

/// <summary>A group of stats.</summary>
public sealed record StatusData(string StatusNameKey, StatType[] datas);

/// <summary>What both have of one stat.</summary>
public sealed record StatusNodeData(StatType Type, long BlueSideValue, long RedSideValue)
{
    /// <summary>Of what a boxer can reach at all.</summary>
    public float _maxValue { get; } = Enum.TryParse<ConstantsType>($"TotalMax{Camel(Type)}", out var most) ? Math.Max(1, (float)ConstantTable.Instance.Get(most)) : 1;

    public float Share => Math.Max(BlueSideValue, RedSideValue) / _maxValue;

    /// <summary>SPEED_DOWN_JAB is called SpeedDownJab there.</summary>
    static string Camel(StatType type) => string.Concat($"{type}".Split('_').Select(word => word[0] + word[1..].ToLowerInvariant()));
}

namespace Game.UI.Framework.Display;

public static partial class TessalyExtension
{
    static readonly string[] _sortOrders =
    [
        "AllType", "MagaPunchType", "JabType", "HookType", "UppercutType", "AllType", "HPType", "DefType",
    ];

    public static bool IsMaxLevel(this StatItem stat) => stat.STAT_LEVEL >= CommonLogicFunc.GetMaxStatLevel(stat.STAT_ID);

    public static bool IsStatLimitBreak(this StatItem? stat) => CommonLogicFunc.IsStatLimitBreak(stat, AccountDataManager.UserData?.Level ?? 1);

    /// <summary>How well a match went: the letter on its seal.</summary>
    public static void SetMatchResultGrade(this UISprite? seal, MatchResultGrade grade) => seal?.sceneObject.AllBelow<UILabel>(true).FirstOrDefault()?.text = $"{grade}";

    public static string GetCategoryName(this eSortOrder order)
    {
        var key = order == eSortOrder.GRADE_ASC ? "Scene_GlovesSupervise_DropDownMenu_Grade_Low" : $"Scene_EquipManage_{_sortOrders.ElementAtOrDefault((int)order)}_Dropdownmenu";
        return StringTable.Instance.TryGetItem(key, out var text) ? text : $"{order}";
    }

    /// <summary>Who took the initiative, seen from one boxer.</summary>
    public static GainInitiative CalcGainInitiative(this Character boxer, Character? firstAttack, Character? firstHit) =>
        (ReferenceEquals(boxer, firstAttack), ReferenceEquals(boxer, firstHit)) switch
        {
            (true, true) => GainInitiative.BothSuccess,
            (true, false) => GainInitiative.FirstAttackAttempt,
            (false, true) => GainInitiative.FirstAttackSuccess,
            _ => GainInitiative.BothFail,
        };

    public static float Get(this GameAvgEvadeData data, AttackType type) => type switch
    {
        AttackType.Jab => data.JabAvgEvade,
        AttackType.Hook => data.HookAvgEvade,
        AttackType.Uppercut => data.UppercutAvgEvade,
        _ => throw new ArgumentException("invalid attack type"),
    };

    /// <summary>The option for one punch, or the one for all.</summary>
    public static float GetGearOptionValueByAttackType(this UserStatSystem? statSystem, int charID, GearOptionType type, AttackType attackType)
    {
        foreach (var key in statSystem?.GetParams(charID, type) ?? [])
            if (key == (int)attackType || key == (int)SkillAttackType.All)
                return statSystem!.GetValue(charID, type, key);
        return 0;
    }
}

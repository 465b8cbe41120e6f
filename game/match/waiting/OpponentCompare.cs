using static Rules.Boxers.StatType;

namespace Game.Match.Waiting;

/// <summary>What the stats of both boxers are added up to, so that they can be compared at a glance.</summary>
public enum StatCategory
{
    Total, Jab, Hook, Uppercut, Defense, JabResist, HookResist, UppercutResist,
}

/// <summary>How a value stands against the other side's: far above, above, equal, below, far below.</summary>
public enum eAdvanceRatio
{
    Soar, Climb, Equal, Sink, Slump,
}

/// <summary>Both boxers' strength side by side, in the numbers of the profile; health is what the ring shows.</summary>
public sealed class OpponentCompare : SceneComponent
{
    /// <summary>One value of one side.</summary>
    /// <param name="trainingLevel">What he has learned.</param>
    /// <param name="extraLevel">What his gear adds.</param>
    public readonly record struct CompareStatData(long trainingLevel, long extraLevel)
    {
        public long total => trainingLevel + extraLevel;
    }

    static readonly Dictionary<StatCategory, StatType[]> _stats = new()
    {
        [StatCategory.Jab] = [COMBINATION_JAB, POWER_JAB, SPEED_JAB],
        [StatCategory.Hook] = [COMBINATION_HOOK, POWER_HOOK, SPEED_HOOK],
        [StatCategory.Uppercut] = [COMBINATION_UPPERCUT, POWER_UPPERCUT, SPEED_UPPERCUT],
        [StatCategory.Defense] = [HEALTH],
        [StatCategory.JabResist] = [RESIST_JAB],
        [StatCategory.HookResist] = [RESIST_HOOK],
        [StatCategory.UppercutResist] = [RESIST_UPPERCUT],
    };

    Dictionary<StatCategory, CompareStatData> _playerDatas = [], _targetDatas = [];

    public UIOpponentStatListItem[] _normalStatItems = [];

    /// <summary>What the question mark explains.</summary>
    public HelpPopupType help = HelpPopupType.Opponent;

    public void Init()
    {
        _playerDatas = ValuesOf(GameManager.player);
        UpdateUI();
    }

    /// <summary>Another opponent is here.</summary>
    public void UpdateUI()
    {
        _targetDatas = ValuesOf(GameManager.enemy);
        foreach (var row in _normalStatItems)
            row.Init(_playerDatas.GetValueOrDefault(row.category), _targetDatas.GetValueOrDefault(row.category));
    }

    public void OnHelpBtnClick() => UIPopupUtil.ShowHelpPopup(help);

    /// <summary>All that both can do, stat by stat.</summary>
    public void OnCompareBtnClick() => UICompareStatsPopup.Show(GameManager.player, GameManager.enemy, NameOf(isPlayer: true), NameOf(isPlayer: false));

    /// <summary>How quick the hooks or uppercuts of one boxer are against the other, in multiples of the usual speed, cut to one digit. Others have none.</summary>
    public static float? SpeedOf(Character? own, Character? other, StatCategory blow)
    {
        if (blow is not (StatCategory.Hook or StatCategory.Uppercut))
            return null;

        var (speed, slowing) = blow == StatCategory.Hook ? (SPEED_HOOK, SPEED_DOWN_HOOK) : (SPEED_UPPERCUT, SPEED_DOWN_UPPERCUT);
        var value = ValueOf(ConstantsType.ExpressCalculationHD_Speed) * (UIStatsPopup.GetStatOf(own, speed) - UIStatsPopup.GetStatOf(other, slowing)) + 1;
        return MathF.Floor(Math.Clamp(value, ValueOf(ConstantsType.AttackAniSpeed_Min), ValueOf(ConstantsType.AttackAniSpeed_Max)) * 10) / 10;

        static float ValueOf(ConstantsType constant) => (float)ConstantTable.Instance[constant];
    }

    public static string GetCategoryText(StatCategory category) => StringTable.Instance.GetItem($"Scene_MatchReady_Title_{category}");

    static string NameOf(bool isPlayer) => GameManager.match?.GetCorner(isPlayer).owner?.Name ?? "";

    static Dictionary<StatCategory, CompareStatData> ValuesOf(Character? boxer)
    {
        if (boxer?.statSystem is not { } system)
            return [];

        var values = _stats.ToDictionary(category => category.Key, category => Split(
            category.Value.Sum(type => UIStatsPopup.GetStatOf(boxer, type)), category.Value.Sum(type => UIStatsPopup.GetUIStatShares(system, boxer.CharId, type).gear)));
        values[StatCategory.Total] = Split(
            UIStatsPopup.GetPowerOf(boxer), UIStatsPopup.GetUISourceValue(system, boxer.CharId, eClientStatTableType.Gear, eClientStatTableType.BioGear));
        return values;
    }

    static CompareStatData Split(long total, long gear) => new(total - gear, gear);
}

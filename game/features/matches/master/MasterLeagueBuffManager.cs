using static Rules.Matches.Master.MLBuffType;

namespace Game.Features.Matches.Master;

/// <summary>The conditions of a season: what attackers get or may not do, and what helps defenders. The first round has others than the final.</summary>
public static class MasterLeagueBuffManager
{
    static readonly Dictionary<ProhibitedAction, CommandID> _commands = new()
    {
        [ProhibitedAction.LEFT_JAB] = CommandID.Jab_L, [ProhibitedAction.LEFT_HOOK] = CommandID.Hook_L, [ProhibitedAction.LEFT_UPPERCUT] = CommandID.Uppercut_L,
        [ProhibitedAction.LEFT_EVADE] = CommandID.Evade_L, [ProhibitedAction.RIGHT_JAB] = CommandID.Jab_R, [ProhibitedAction.RIGHT_HOOK] = CommandID.Hook_R,
        [ProhibitedAction.RIGHT_UPPERCUT] = CommandID.Uppercut_R, [ProhibitedAction.RIGHT_EVADE] = CommandID.Evade_R, [ProhibitedAction.GUARD] = CommandID.Block,
        [ProhibitedAction.MEGA_PUNCH] = CommandID.MegaPunch, [ProhibitedAction.CLINCH] = CommandID.Clinch,
    };

    /// <summary>Of the season, for attackers and for defenders.</summary>
    public static List<MLBuffConfigList> PreliminaryAtkBuffList { get; private set; } = [];
    public static List<MLBuffConfigList> PreliminaryDefBuffList { get; private set; } = [];
    public static List<MLBuffConfigList> FinalAtkBuffList { get; private set; } = [];
    public static List<MLBuffConfigList> FinalDefBuffList { get; private set; } = [];

    static MasterLeagueBuffTable Table => MasterLeagueBuffTable.Instance;

    public static void SetLeagueBuff(MasterLeagueScheduleInfo? schedule)
    {
        if (schedule == null)
            return;

        (PreliminaryAtkBuffList, PreliminaryDefBuffList) = (Rows(schedule.PreliminaryAtkBuffList), Rows(schedule.PreliminaryDefBuffList));
        (FinalAtkBuffList, FinalDefBuffList) = (Rows(schedule.FinalAtkBuffList), Rows(schedule.FinalDefBuffList));

        static List<MLBuffConfigList> Rows(List<int> ids) => [.. ids.Select(Table.GetMLBuffConfigListData).OfType<MLBuffConfigList>()];
    }

    /// <summary>Of the round that runs, or comes next.</summary>
    public static List<MLBuffConfigList> GetBuffs(bool isAttacker) => GetBuffs(isAttacker, MasterLeagueManager.instance.IsFinal);

    public static List<MLBuffConfigList> GetBuffs(bool isAttacker, bool isFinal) =>
        isFinal ? isAttacker ? FinalAtkBuffList : FinalDefBuffList : isAttacker ? PreliminaryAtkBuffList : PreliminaryDefBuffList;

    public static int GetBuffCount() => GetBuffCount(MasterLeagueManager.instance.IsFinal);

    public static int GetBuffCount(bool isFinal) => GetBuffs(true, isFinal).Count + GetBuffs(false, isFinal).Count;

    /// <summary>What counts for the boxer who fights on a side. Some are only for certain boxers, or for who wears certain gear.</summary>
    static IEnumerable<MLBuffConfigList> BuffsInRing(bool isAttacker) =>
        GetBuffs(isAttacker).Where(buff => (isAttacker ? GameManager.player : GameManager.enemy).OrNull() is not { } boxer || Suits(buff, boxer));

    /// <summary>None when the side has no such help.</summary>
    public static MLBuffConfigList? GetConfingData(MLBuffType type, bool isAttacker) => BuffsInRing(isAttacker).FirstOrDefault(buff => buff.MLBuffType == type);

    public static bool HasBuff(MLBuffType type, bool isAttacker) => GetConfingData(type, isAttacker) != null;

    /// <summary>The first number of such a help; 0 without it.</summary>
    public static float GetValue(MLBuffType type, bool isAttacker) => GetConfingData(type, isAttacker)?.MLBuffParamList.FirstOrDefault() ?? 0;

    /// <summary>Adds what lifts or lowers stats. The player attacks.</summary>
    public static void ApplyMasterLeagueBuff(Character boxer)
    {
        if (boxer.statSystem?.GetTable<InGameBuffStatTable>() is not { } table)
            return;

        var isAttacker = GameManager.IsPlayer(boxer);
        table.Reset();
        table.AddValue(GearOptionType.STAT_PCT, (int)StatType.HEALTH, (InGameBuffManager.GetHPRate(isAttacker) - 1) * 100);

        // Parts of levels count together.
        var levels = new Dictionary<StatType, float>();
        foreach (var buff in BuffsInRing(isAttacker))
        {
            var (value, stats) = (buff.MLBuffParamList.FirstOrDefault(), NumbersOf(buff, MLBFInfoType.MLBF_InfoType_Stat));
            foreach (StatType stat in stats.Distinct().Select(number => (StatType)number))
            {
                if (buff.MLBuffType == MLBF_StatLevel_UpDown)
                    levels[stat] = levels.GetValueOrDefault(stat) + value;
                else if (buff.MLBuffType == MLBF_StatPct_UpDown && stat == StatType.HEALTH)
                    table.AddValue(GearOptionType.STAT_PCT, (int)stat, value * 0.1f);
                else if (buff.MLBuffType == MLBF_StatPct_UpDown)
                    levels[stat] = levels.GetValueOrDefault(stat) + value * 0.001f * boxer.statSystem.GetValue(boxer.CharId, GearOptionType.STAT_LEVEL, (int)stat);
            }
        }
        foreach (var (stat, level) in levels)
            table.AddValue(GearOptionType.STAT_LEVEL, (int)stat, level);
        boxer.statSystem.RefreshMaxHP();
    }

    /// <summary>Skills that the season lends, from the start of a match on.</summary>
    public static IEnumerable<BuffItemData> ApplyMasterLeagueInGameBuff(bool isAttacker) => BuffsInRing(isAttacker).Where(buff => buff.MLBuffType == MLBF_TargetSkillTableBuff)
        .SelectMany(buff => buff.MLBuffParamList).Select(id => SkillTable.Instance.GetBuffItemData((int)id)).OfType<BuffItemData>();

    /// <summary>What a side may not do in a round, and the condition that says so.</summary>
    public static List<(ProhibitedAction action, MLBuffConfigList buff)> GetRoundProhibitedAction(int round, bool isAttacker) =>
    [
        .. from buff in BuffsInRing(isAttacker)
           where buff.MLBuffType == MLBF_NotAllowActionList && NumbersOf(buff, MLBFInfoType.MLBF_InfoType_Round).Contains(round)
           from action in NumbersOf(buff, MLBFInfoType.MLBF_InfoType_ActionList)
           select ((ProhibitedAction)action, buff),
    ];

    public static CommandID ConvertCommandID(ProhibitedAction action) => _commands.GetValueOrDefault(action);

    /// <summary>A text whose places other texts fill.</summary>
    public static string ConvertDescFctString(string valueMsg, List<string> listFctString) =>
        listFctString.Count == 0 ? valueMsg : string.Format(CultureInfo.CurrentCulture, valueMsg, [.. listFctString.Select(StringTable.Instance.GetItem)]);

    static bool Suits(MLBuffConfigList buff, Character boxer)
    {
        var (gear, rule) = (NumbersOf(buff, MLBFInfoType.MLBF_InfoType_ItemID).ToList(), (int)buff.MLBuffParamList.ElementAtOrDefault(1));
        return (buff.TargetCharacterList.Contains(0) || buff.TargetCharacterList.Contains(boxer.CharId))
            && (rule == 0 || (rule == 1 ? gear.Exists(Wears) : gear.TrueForAll(Wears)));

        bool Wears(int item) => boxer.EquippedGears?.Any(worn => worn?.id == item) == true;
    }

    static IEnumerable<int> NumbersOf(MLBuffConfigList buff, MLBFInfoType type) =>
        buff.SetParamInfoIDList.Select(Table.GetMLBuffTypeParamInfoListData).OfType<MLBuffTypeParamInfoList>().Where(info => info.InfoType == type).SelectMany(info => info.DataListList);
}

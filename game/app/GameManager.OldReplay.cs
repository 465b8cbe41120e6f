namespace Game.App;

/// <summary>What the older replays record. Their entries are texts with commas, so numbers are written alike in every country.</summary>
public sealed partial class GameManager
{
    public static void OnReplayListener(Character target, ACTION_TYPE action, string param)
    {
        if (ReplayManager.available)
            ReplayManager.instance.AddEventListener(target, action, param);
    }

    /// <param name="stats">Health, defence points and rage.</param>
    public static void OnStatListener(Character target, float[] stats) =>
        OnReplayListener(target, ACTION_TYPE.SYNC_STAT, Entry(stats[0], stats[1], stats[2]));

    public static void OnStatListener(Character target) => OnStatListener(target, [target.curHP, target.curDP, target.rageGauge]);

    /// <param name="skill_ID">The mega punch that did it; -1 for any other.</param>
    public static void OnDownListener(Character target, int skill_ID)
    {
        if (downPlayer is { } fallen)
            OnReplayListener(fallen, ACTION_TYPE.DOWN, Entry(skill_ID));
    }

    public static void OnResultListener(Character hitter, Character target, AttackResult result)
    {
        if (result.type != AttackResultType.MegaPunch)
            OnReplayListener(
                hitter, ACTION_TYPE.ATTACK_RESULT, Entry(result.type, result.damageHP, result.damageDP, target.rageGauge, result.damageSP));
    }

    public static void OnMegaPunchListener(Character target, AttackResult result) =>
        OnReplayListener(
            target, ACTION_TYPE.ATTACK_RESULT, Entry(AttackResultType.MegaPunch, result.damageHP, result.damageDP, target.rageGauge));

    public static void OnSkillListener(Character target, SideType sideType, int skill_ID) =>
        OnReplayListener(target, ACTION_TYPE.SKILL, Entry(skill_ID, sideType));

    public static void OnWakeUpListener(Character target, bool immediately, bool vipExecute) =>
        OnReplayListener(target, ACTION_TYPE.WAKE_UP, Entry(
            target.curHP, target.curDP, target.rageGauge, immediately ? "immediately" : "", vipExecute ? "vipExecute" : ""));

    public static void OnAttackListener(Character target, string param) =>
        OnReplayListener(target, ACTION_TYPE.ATTACK, Entry(param, target.curHP, target.curDP, target.rageGauge));

    static string Entry(params object[] values) => string.Join(',', values.Select(value => Convert.ToString(value, CultureInfo.InvariantCulture)));
}

namespace Game.Fight.Skills;

/// <summary>
/// Asks a boxer for what his gear and stats hold. Many gear options name buffs: their keys are buff ids, and their values levels or
/// amounts.
/// </summary>
public static class BoxerOptions
{
    /// <summary>All keys of an option with their values. What the caller does about them changes nothing here.</summary>
    public static (int key, float value)[] Options(this Character boxer, GearOptionType option) =>
        boxer.statSystem is { } stats ? [.. stats.GetParams(boxer.CharId, option).Select(key => (key, boxer.Option(option, key)))] : [];

    /// <summary>The sum over those buffs of the option that run on somebody.</summary>
    public static float OptionByBuffs(this Character boxer, GearOptionType option, Character holder) =>
        boxer.Options(option).Where(entry => holder.skillSystem?.CheckBuffActivated(entry.key) ?? false).Sum(entry => entry.value);

    public static float Mastery(this Character boxer, eMasteryAbilityType ability) => boxer.MasterySystem?.GetMasteryAbilityValue(ability) ?? 0;

    public static int Level(this Character boxer, StatType stat) => boxer.statSystem?.GetLevel(boxer.CharId, stat) ?? 0;

    public static BuffStatTable? BuffStats(this Character boxer) => boxer.statSystem?.GetTable_BuffStatTable();

    public static GearStatTable? Gear(this Character boxer) => boxer.statSystem?.GetTable_GearStatTable();

    /// <summary>The kind of his punch under way.</summary>
    public static AttackType Punch(this Character boxer) => boxer.curAttack?.type ?? AttackType.Invalid;
}

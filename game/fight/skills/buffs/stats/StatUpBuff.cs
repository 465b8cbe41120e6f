using static Rules.Fight.Skills.SkillAbilityType;

namespace Game.Fight.Skills.Buffs.Stats;

/// <summary>Raises a stat, more with each stack.</summary>
public sealed class StatUpBuff(BuffArgs args) : StatBuff(args)
{
    public override void OnChangeStack()
    {
        TakeBack();
        AddLevel((StatType)GetInt(BUFFSUB_STAT_UP_TYPE), GetInt(BUFFSUB_STAT_UP_LEVEL) * Stack);
    }

    protected override void Enter() => OnChangeStack();
}

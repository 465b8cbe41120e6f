using static Rules.Fight.Skills.SkillAbilityType;

namespace Game.Fight.Skills.Buffs.Shields;

/// <summary>Lowers a stat, more with each stack that the opponent has created, and ends with them.</summary>
public sealed class StatDownByCreateStackDebuff(BuffArgs args) : StatBuff(args)
{
    protected override void Enter()
    {
        Lower((Opponent?.GetActivatedBuffList() ?? []).OfType<CreateStackBuff>().Aggregate(1, (product, buff) => product * buff.CREATESTACK_COUNT));
        Listen<eInGameEvent.ChangeCreateStackCount>(e =>
        {
            if (e.Boxer != Opponent)
                return;

            if (e.Count < 0)
                OnExit();
            else
                Lower(e.Count);
        });
    }

    void Lower(int stacks)
    {
        TakeBack();
        AddLevel((StatType)GetInt(BUFFSUB_STAT_DOWN_TYPE), -GetInt(BUFFSUB_STAT_DOWN_LEVEL) * stacks);
    }
}

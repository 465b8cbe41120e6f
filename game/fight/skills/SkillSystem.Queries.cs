using static Rules.Fight.Skills.SkillAbilityType;

namespace Game.Fight.Skills;

public sealed partial class SkillSystem              // SkillSystem.Queries.cs: what others ask about his buffs
{
    /// <summary>In the order in which they began. Replaced at every change, so whoever walks it may start and end buffs.</summary>
    List<BaseBuff> buffList = [];

    public List<BaseBuff> GetActivatedBuffList() => buffList;

    public List<BaseBuff> GetActivatedBuffList(SkillAbilityType type) => buffList.FindAll(buff => buff.MainAbilityType == type);

    public bool CheckBuffActivated(int buffID) => buffList.Exists(buff => buff.BuffId == buffID);

    /// <summary>From the frame after it began.</summary>
    public bool CheckBuffActivated(SkillAbilityType type)
    {
        foreach (var buff in buffList)
        {
            if (buff.MainAbilityType == type && buff.IsStarted)
                return true;
        }

        return false;
    }

    public bool HasBenefitBuff() => buffList.Exists(buff => buff.buffItemData.BuffType == BuffType.Buff);

    /// <summary>Being groggy counts as one.</summary>
    public bool HasDebuff() => _target.isGroggyWarning || _target.isGroggy || buffList.Exists(buff => buff.buffItemData.BuffType == BuffType.Debuff);

    public int GetActivatedBuffStackCount(SkillAbilityType type) => GetActivatedBuff(type, out var buff) ? buff.Stack : 0;

    /// <summary>The sum over all running buffs of a kind.</summary>
    public float GetBuffAbilityValue(SkillAbilityType mainAbilityType, SkillAbilityType checkAbilityType)
    {
        var sum = 0f;
        foreach (var buff in buffList)
        {
            if (buff.MainAbilityType == mainAbilityType)
                sum += buff.GetAbilityValue(checkAbilityType);
        }

        return sum;
    }

    /// <summary>That of the first buff of a kind that names the punch.</summary>
    public float GetBuffAbilityValue(SkillAbilityType mainAbilityType, AttackType attackType, SkillAbilityType checkAbilityType) =>
        GetActivatedBuff(mainAbilityType, attackType, out var buff) ? buff.GetAbilityValue(checkAbilityType) : 0;

    public bool GetActivatedBuff(SkillAbilityType type, [NotNullWhen(true)] out BaseBuff? buff) => Find(type, _ => true, out buff);

    public bool GetActivatedBuff(SkillAbilityType type, AttackType atkType, [NotNullWhen(true)] out BaseBuff? buff) =>
        Find(type, found => (int)found.GetAbilityValue(BUFFSUB_ATTACK_TYPE) == (int)atkType, out buff);

    public bool GetActivatedBuff(SkillAbilityType type, SideType sideType, [NotNullWhen(true)] out BaseBuff? buff, bool isBuffPossessed) =>
        Find(type, found => found.IsEqualAttackSideType(sideType, isBuffPossessed), out buff);

    public bool GetActivatedBuff(
        SkillAbilityType type, SideType sideType, AttackType attackType, [NotNullWhen(true)] out BaseBuff? buff, bool isBuffPossessed) =>
        Find(type, found => found.IsEqualAttackSideType(sideType, isBuffPossessed) && found.IsEqualAttackType(attackType), out buff);

    /// <summary>Calls for each running buff of a kind. True when there was one.</summary>
    public bool GetActivatedBuff(SkillAbilityType type, Action<BaseBuff>? action)
    {
        var found = GetActivatedBuffList(type);
        found.ForEach(buff => action?.Invoke(buff));
        return found.Count > 0;
    }

    /// <summary>A debuff makes the boxer weak on that side.</summary>
    public bool IsDirectionDebuffSide(SideType attackSideType, bool isBuffPossessed) =>
        buffList.Exists(buff => buff is DirectionWeakDebuffBase && buff.IsEqualAttackSideType(attackSideType, isBuffPossessed));

    bool Find(SkillAbilityType type, Predicate<BaseBuff> isMeant, [NotNullWhen(true)] out BaseBuff? buff) =>
        (buff = buffList.Find(found => found.MainAbilityType == type && isMeant(found))) != null;
}

/*
 * Decides how a punch meets its target and packs type, damage and flags into an AttackResult.
 * CalcAttackResult asks for evasion first, then takes the mega punch path or Meet; ApplyArmour may
 * turn the type into a milder one and sets flags, and Complete works out the damage. The flags
 * travel by ref, so later steps can clear what earlier ones set. On the way dice are rolled, a
 * count goes up, an event is fired and buffs are handed out, so a second call for the same punch
 * can end differently and repeats these effects. CalcClinchResult stands apart and builds a result
 * without damage.
 */
using Ability = Rules.Fight.Skills.SkillAbilityType;
using Gear = Rules.Gear.GearOptionType;

namespace Game.Fight.Rules;

public static partial class GameLogicFunc
{
    /// <summary>What happens to the target when a punch arrives, with the damage. Nothing is taken from the target yet.</summary>
    public static AttackResult CalcAttackResult(Character hitter, Character target)
    {
        var isMegaPunch = CheckMegaPunch(hitter, target);
        var flags = isMegaPunch ? AttackFlag.MegaPunch : AttackFlag.None;

        // Evasion is asked before the mega punch, so a mega punch can be dodged too. One that
        // arrives skips ApplyArmour, and with it the super armour and the counter and critical
        // checks made there.
        AttackResultType type;
        if (CheckEvade(hitter, target))
            type = ApplyArmour(hitter, target, AttackResultType.Miss, ref flags);
        else if (isMegaPunch)
            type = MeetMegaPunch(hitter, target);
        else
            type = ApplyArmour(hitter, target, Meet(hitter, target), ref flags);

        return Complete(hitter, target, type, flags);
    }

    /// <summary>A side evades the punches of the other hand; a step back evades all.</summary>
    public static bool CheckEvadeSide(SideType attack, SideType evade) => attack != evade || evade == SideType.Back;

    public static bool CheckEvade(Character hitter, Character target)
    {
        if (hitter.attackAttribute?.CanNotAvoid == true || PercentOrEqual(hitter.Passive(Ability.PASSIVE_GUARANTEED_ATTACK)))
            return false;

        // Being in the evading state is not enough: a lock, a debuff or a hitter without a current
        // attack rules evasion out.
        if (target.IsLockedEvade || target.CheckBuffActivated(Ability.DEBUFF_DENY_WEAVING_CONTROL)
            || !target.CheckState(BoxerState.Evade) || hitter.curAttack is not { } attack)
            return false;

        var comesFromRight = attack.side == SideType.Right;
        // A debuff with isLeft set spoils the evading of punches from the right; one without it
        // spoils that of all others. Only then does the side the target moved to count.
        return !target.Buffs<DenyRandomDirectionWeavingDebuff>(Ability.DEBUFF_DENY_RANDOM_DIRECTION_WEAVING)
                .Any(debuff => debuff.isLeft == comesFromRight)
            && CheckEvadeSide(attack.side, target.curSide);
    }

    public static bool CheckMegaPunch(Character hitter, Character target) => hitter.IsAttackingMegaPunch;

    public static bool CheckMegaArmor(Character hitter, Character target)
    {
        if (target.isGroggy)
            return false;

        var strikesToo = target.IsPlayingMegaPunch || target.IsAttackingMegaPunch;
        // && binds before ||, so the gear helps only while the target throws a mega punch himself,
        // whereas the passive gets its roll at any time.
        return strikesToo && target.Option(Gear.MEGAPUNCH_INVINCIBILITY_ON_MEGAPUNCH_ACTIVE) > 0 || RandomExtensions.RandomPercent(target.Passive(Ability.MEGAPUNCH_IGNORE));
    }

    /// <summary>
    /// A grab beats a punch only in its first phase; later the target is hit like anybody.
    /// </summary>
    public static bool CheckClinchTry(Character hitter, Character target) =>
        target.CheckState(BoxerState.ClinchTry) && target.attackState == AttackState.Begin;

    /// <summary>Whether a hit is only felt: it hurts, but what the target was doing goes on.</summary>
    public static bool CheckDamaged(Character hitter, Character target) =>
        target.isSuperArmor
        || target is { curState: BoxerState.Attack, attackAttribute._isUnstoppable: true }
        || CheckCounter(hitter, target) && hitter.Punch() == AttackType.Jab && !target.ShouldGroggyOnDamage(AttackType.Jab);

    /// <summary>Whoever winds up for what nothing stops is braced for a blow. Once his fist has gone past he stands open like anybody.</summary>
    public static bool CheckCounter(Character hitter, Character target) =>
        target.CheckState(BoxerState.BlockBroken) || target.CheckState(BoxerState.Attack) && !(target is { attackState: AttackState.Begin, attackAttribute._isUnstoppable: true });

    public static bool CheckAttackCritical(Character hitter, Character target, AttackResultType type)
    {
        if (type is not (AttackResultType.Hit or AttackResultType.Damaged))
            return false;

        // Stored before the roll, so the chance can be read even when no critical comes of it. For
        // other result types the former value stays.
        hitter.lastAttackCritChance = CalcCriticalChance(hitter, target, type);
        return RandomExtensions.Random01(hitter.lastAttackCritChance);
    }

    /// <summary>
    /// Looks for the buff made for this punch first, then for the one against all types. saType
    /// tells which was found, and is NONE whenever the answer is false. Punches other than these
    /// three are not covered, even by the buff against all types.
    /// </summary>
    public static bool CheckSuperArmorBuff(Character hitter, Character target, out Ability saType)
    {
        saType = hitter.Punch() switch
        {
            AttackType.Jab => Ability.BUFF_JAB_SUPERARMOR,
            AttackType.Hook => Ability.BUFF_HOOK_SUPERARMOR,
            AttackType.Uppercut => Ability.BUFF_UPPER_SUPERARMOR,
            _ => Ability.NONE,
        };
        if (saType == Ability.NONE || target.skillSystem is not { } skills)
        {
            saType = Ability.NONE;
            return false;
        }

        if (skills.GetActivatedBuffStackCount(saType) < 1)
            saType = skills.GetActivatedBuffStackCount(Ability.BUFF_ALLTYPE_SUPERARMOR) < 1 ? Ability.NONE : Ability.BUFF_ALLTYPE_SUPERARMOR;

        return saType != Ability.NONE;
    }

    /// <summary>
    /// A target that has super armour by itself keeps it while groggy; the passives that ignore a
    /// punch do not work then.
    /// </summary>
    public static bool CheckSuperArmor(Character hitter, Character target, bool isGroggy)
    {
        if (target.isSuperArmor)
            return true;

        var chance = isGroggy ? 0 : hitter.Punch() switch
        {
            AttackType.Jab => target.Passive(Ability.IGNORE_JAB_ATTACK),
            AttackType.Hook => target.Passive(Ability.IGNORE_HOOK_ATTACK),
            AttackType.Uppercut => target.Passive(Ability.IGNORE_UPPERCUT_ATTACK),
            _ => 0,
        };
        return chance > 0 && RandomExtensions.RandomPercent(chance);
    }

    /// <summary>Whether a boxer who is grabbed breaks free at once.</summary>
    public static bool CheckClinchBlock(Character target) => target.Passive(Ability.CLINCH_BLOCK) is > 0 and var chance && RandomExtensions.RandomPercent(chance);

    /// <summary>
    /// Any evading target escapes the grab, whichever side he moves to.
    /// </summary>
    public static AttackResult CalcClinchResult(Character hitter, Character target) => new(
        hitter, target, target.CheckState(BoxerState.Evade) ? AttackResultType.Miss : AttackResultType.Clinch,
        0, 0, 0, AttackFlag.Clinch, Ability.NONE);

    static AttackResultType MeetMegaPunch(Character hitter, Character target)
    {
        if (CheckMegaArmor(hitter, target))
            return AttackResultType.MegaArmor;

        // Counts only mega punches that got through, not those stopped by mega armour.
        hitter.GetEnemyMegapunchHitCount++;
        return AttackResultType.MegaPunch;
    }

    /// <summary>
    /// The order decides when several hold: a grab in its first phase goes before the guard, and
    /// the guard before a hit that is only felt.
    /// </summary>
    static AttackResultType Meet(Character hitter, Character target) =>
        CheckClinchTry(hitter, target) ? AttackResultType.Clinch
        : CheckBlock(hitter, target) ? MeetGuard(hitter, target)
        : CheckDamaged(hitter, target) ? AttackResultType.Damaged
        : AttackResultType.Hit;

    /// <summary>What the target shrugs off, and what made the punch special.</summary>
    static AttackResultType ApplyArmour(Character hitter, Character target, AttackResultType type, ref AttackFlag flags)
    {
        // A miss must not get here, or the event would report a buff used against a punch that
        // never arrived. Leaving at once also means that no counter, critical or combo flag is
        // added.
        if (type != AttackResultType.Miss && CheckSuperArmorBuff(hitter, target, out var armour))
        {
            InGameEventBusManager.Instance.FireEvent(new eInGameEvent.UseSuperArmorBuff(target, armour));
            return AttackResultType.SuperArmor;
        }

        if (CheckCounter(hitter, target))
            flags |= AttackFlag.Counter;

        // Has to come before IgnorePain, which may clear this flag and the one for a counter.
        if (CheckAttackCritical(hitter, target, type))
            flags |= AttackFlag.Critical;

        // The pattern ends before &&, so the super combo is required for all three types.
        if (type is AttackResultType.Hit or AttackResultType.PerfectBlock or AttackResultType.Damaged && hitter.IsSuperComboSkillAttackPlaying)
            flags |= AttackFlag.SuperCombo;

        // A groggy target feels the hit in full, whatever buffs he has against pain.
        if (type == AttackResultType.Hit && !target.isGroggy && !target.isBossGroggy)
            type = IgnorePain(target, ref flags);

        if (type == AttackResultType.Miss || !CheckSuperArmor(hitter, target, target.isGroggy))
            return type;

        // Only the critical is lost; flags for a counter or a super combo stay with the armoured
        // result.
        flags &= ~AttackFlag.Critical;
        return AttackResultType.SuperArmor;
    }

    /// <summary>
    /// Turns a full hit into one that is only felt. Anger takes away the counter but leaves a
    /// critical; the other two buffs take both, also when they run together with anger.
    /// </summary>
    static AttackResultType IgnorePain(Character target, ref AttackFlag flags)
    {
        var type = AttackResultType.Hit;
        if (target.CheckBuffActivated(Ability.ANGER_IGNORE_PAIN))
        {
            flags &= ~AttackFlag.Counter;
            type = AttackResultType.Damaged;
        }

        if (target.CheckBuffActivated(Ability.IGNORE_PAIN_WITH_STAT_CHANGE) || target.CheckBuffActivated(Ability.BUFF_IGNORE_PAIN))
        {
            flags &= ~(AttackFlag.Critical | AttackFlag.Counter);
            type = AttackResultType.Damaged;
        }

        return type;
    }

    static AttackResult Complete(Character hitter, Character target, AttackResultType type, AttackFlag flags)
    {
        var damage = Damage.CalcDamage(hitter, target, type, ref flags);
        // Kept aside now, because multiplying a DamageData by a rate makes a new one whose ability
        // is NONE.
        var ability = damage.ability;
        var reaches = type is AttackResultType.Hit or AttackResultType.PerfectBlock or AttackResultType.Damaged
            or AttackResultType.MegaPunch or AttackResultType.MegaArmor;

        if (reaches && hitter.attackAttribute?.IsSkillAttack == true)
        {
            // The option counts in thousandths: 150 gives 0.15, so 100 damage becomes 85.
            var resisted = target.Option(Gear.DECREASE_SKILL_DAMAGE, hitter.Punch()) * 0.001f;
            damage *= 1 - resisted;
            if (resisted > 0)
                flags |= AttackFlag.DecreaseSkillDamage;
        }

        // Works on what the skill resistance left over: with 200 thousandths, those 85 become 68.
        if (reaches && FinalReduction(hitter, target) is > 0 and var reduced)
            damage *= 1 - reduced;

        // The shield counts as further defence points: with 30 points and a shield of 20, the
        // target goes down from 50 damage on.
        if (damage.dp >= target.curDP + target.curShield)
            flags |= AttackFlag.Down;

        // More than all can't be taken off, so a scratch remains.
        var result = new AttackResult(hitter, target, type, Scratch(damage.hp), Scratch(damage.dp), Scratch(damage.sp), flags, ability);
        // Both come after the damage is fixed, so the buffs they add do not change this punch.
        TireTarget(hitter, target, result);
        HandOverMegaPunchBuff(hitter, target, type);
        return result;
    }

    /// <summary>
    /// Only a negative value becomes 1, as when a reduction of 1.2 turns 50 into -10. A plain 0
    /// stays 0.
    /// </summary>
    static float Scratch(float damage) => damage < 0 ? 1 : damage;

    /// <summary>
    /// Gear entries for this punch or for all are added to the running buffs, in thousandths: 100
    /// and 50 give 0.15.
    /// </summary>
    static float FinalReduction(Character hitter, Character target) => 0.001f * (
        target.OptionSum(Gear.FINAL_DAMAGE_REDUCE, hitter.Punch())
        + target.Buffs<FinalDamageReduceBuff>(Ability.BUFF_FINAL_DMG_REDUCE).Sum(buff => buff.GetTotalReduceValue(hitter.Punch())));

    /// <summary>Some gear tires whom it hits. How much its options say does not matter: the debuff has its own numbers.</summary>
    static void TireTarget(Character hitter, Character target, AttackResult result)
    {
        var punch = hitter.Punch();
        var tires = hitter.Option(Gear.NPC_STAMINA_DOWN_ON_ATTACK, punch);
        // A counter hit is also given for a broken guard, so that case is shut out here: this gear
        // wants a target caught at the start of his own attack.
        if (target.attackState == AttackState.Begin && result.isCounterHit && !target.CheckState(BoxerState.BlockBroken))
            tires += hitter.Option(Gear.NPC_STAMINA_DOWN_ON_ENEMYATTACK, punch);

        if (result.targetState == BoxerState.Block)
            tires += hitter.Option(Gear.NPC_STAMINA_DOWN_ON_ENEMYGUARD, punch);

        if (result.targetState == BoxerState.Evade && result.isHitOrMegaPunch)
            tires += hitter.Option(Gear.NPC_STAMINA_DOWN_ON_ENEMYWEAVING, punch);

        if (tires == 0 || target.isSuperArmor || hitter.isGroggyWarning || hitter.IsPlayingMegaPunch)
            return;

        // The constant names a skill, whose parameter must be the number of a buff; the first
        // ability of its list goes with it. If a link of this chain is missing, nobody is tired
        // and nothing is reported.
        if (SkillTable.Instance.Get((int)Constant(ConstantsType.STAMINA_Block_SkillID)) is { } skill
            && int.TryParse(skill.Skill_Param, out var buffId) && SkillTable.Instance.GetBuffItemData(buffId) is { } buff
            && skill.listAbilityId_1 is [var ability, ..] && SkillTable.Instance.GetAbilityList(ability) is { } abilities)
            target.skillSystem?.AddBuffDirectly(buff, abilities);
    }

    /// <summary>The buff of a mega punch reaches its target with the punch. A harmful one has to land.</summary>
    static void HandOverMegaPunchBuff(Character hitter, Character target, AttackResultType type)
    {
        if (!hitter.IsPlayingMegaPunch || hitter.LastUseSkill is not { } skill
            || skill.data is not { } row || !SkillExtension.TryGetBuffItemData(out var buff, skill, row) || buff.BuffTarget != BuffTarget.OPPONENT)
            return;

        // A buff of the type Buff goes over even when the punch misses; any other is held off by
        // mega armour, super armour or a dodge.
        if (buff.BuffType == BuffType.Buff || type is AttackResultType.Hit or AttackResultType.MegaPunch)
            target.skillSystem?.AddBuff(skill);
    }
}

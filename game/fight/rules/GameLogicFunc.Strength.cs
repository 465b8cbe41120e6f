using Ability = Rules.Fight.Skills.SkillAbilityType;
using Gear = Rules.Gear.GearOptionType;

namespace Game.Fight.Rules;

public static partial class GameLogicFunc
{
    public static partial class Damage
    {
        static readonly (Gear Option, ConstantsType Hits)[] _sideCombos =
        [
            (Gear.COMBO_DAMAGE_JAB, ConstantsType.ComboCount_Damage_Jab), (Gear.COMBO_DAMAGE_HOOK, ConstantsType.ComboCount_Damage_Hook),
            (Gear.COMBO_DAMAGE_UPPERCUT, ConstantsType.ComboCount_Damage_Uppercut),
        ];

        static readonly (Gear Up, Gear Down)[] _powerOptions =
        [
            (Gear.JAB_DMG_UP_BY_ENEMY_BUFF, Gear.NPC_JAB_DAMAGE_DOWN_ON_DIRECTION_DEBUFF),
            (Gear.HOOK_DMG_UP_BY_ENEMY_BUFF, Gear.NPC_HOOK_DAMAGE_DOWN_ON_DIRECTION_DEBUFF),
            (Gear.UPPER_DMG_UP_BY_ENEMY_BUFF, Gear.NPC_UPPER_DAMAGE_DOWN_ON_DIRECTION_DEBUFF),
        ];

        static readonly (StatType Stat, ConstantsType Factor)[] _gymSkills =
        [
            (StatType.SKILLDAMAGE_JAB, ConstantsType.ExpressCalculationHD_SkillDamageLv_Jab),
            (StatType.SKILLDAMAGE_HOOK, ConstantsType.ExpressCalculationHD_SkillDamageLv_Hook),
            (StatType.SKILLDAMAGE_UPPERCUT, ConstantsType.ExpressCalculationHD_SkillDamageLv_Uppercut),
        ];

        /// <summary>What the trained punch does. Gear and buffs add whole levels.</summary>
        static float CalcBaseDamage(Character hitter, Character target)
        {
            if (hitter.statSystem is not { } stats)
                return 0;

            var punch = hitter.Punch();
            var power = UserStatUtility.GetPowerStatTypeWithAttackType(punch);
            var level = hitter.FixedLevel(power);
            return level > 0
                ? stats.GetAttackDamageByLevel(hitter.CharId, punch, level)
                : stats.GetAttackDamage(hitter.CharId, punch, AddedPowerLevels(hitter, target, punch, power));
        }

        static int AddedPowerLevels(Character hitter, Character target, AttackType punch, StatType power)
        {
            var options = Of(_powerOptions, punch);
            var levels = (int)hitter.OptionByBuffs(Gear.ATTACK_DMG_ADD_UP_BY_ENEMY_BUFF, target)
                + (int)hitter.OptionByBuffs(options.Up, target)
                + (int)hitter.OptionFor(Gear.DAMAGE_UP_BY_BUFF_COUNT, punch) * BuffCount(hitter)
                + SuperComboPower(hitter, punch)
                + (int)GetStatUpLevelByNoBuffGearOption(hitter, power)
                - (int)GetStatDownLevelByDebuff(hitter, target, power);
            if (hitter.skillSystem?.IsDirectionDebuffSide(hitter.curSide, true) == true)
                levels -= (int)target.Option(options.Down);

            return levels + LevelsByCriticalRate(hitter, StatUpByCritrateBuff.StatUpApplyType.BaseDamage, punch);
        }

        static float CalcComboDamage(Character hitter, Character target)
        {
            var punch = hitter.Punch();
            var (sideCombo, hits) = Of(_sideCombos, punch);
            var damage = 0f;

            // One, two: the same punch from the other hand.
            if (hitter.comboCount > 0 && hitter.prevAttack is { } before && before.type == punch && before.side != hitter.curAttack!.side)
                damage += hitter.Option(sideCombo);

            if (hitter.comboCount >= (int)Constant(hits))
                damage += Math.Max(0, hitter.Option(Gear.COMBO_DAMAGE, punch));

            if (hitter.skillSystem?.activeAdvantage == true)
                damage += GetDamageRateByHook(punch) * hitter.Passive(Ability.PASSIVE_POWER_R_STANCEADVANTAGE);

            if (target.isGroggy)
                damage += hitter.Option(Gear.DAMAGE_ADD_BY_ENEMY_GROGGY, punch);

            damage += GetDirectionDebuffActionValue(target, hitter.curSide, punch, Ability.DEBUFF_DIRECTIONWEAK_DAMAGE);

            var cornered = (int)hitter.Option(Gear.INCREASE_DMG_RANDOM_WEAVING_RESTRICT, punch);
            return cornered >= 1 && IsCornered(target, hitter.curAttack!.side) ? damage + cornered : damage;
        }

        /// <summary>Whether the target may not evade to the side that would save it.</summary>
        static bool IsCornered(Character target, SideType from) => target
            .Buffs<DenyRandomDirectionWeavingDebuff>(Ability.DEBUFF_DENY_RANDOM_DIRECTION_WEAVING)
            .Any(debuff => from == (debuff.isLeft ? SideType.Right : SideType.Left));

        /// <summary>What the skill of this punch adds, and which special ability had a part in it.</summary>
        static float CalcSkillDamage(Character hitter, Character target, out Ability ability)
        {
            ability = Ability.NONE;
            if (hitter.SkillExecuteItem is not { } skill)
                return 0;

            var punch = hitter.Punch();
            var isFixed = hitter.HasFixedStats();
            var level = hitter.FixedLevel(UserStatUtility.GetPowerStatTypeWithAttackType(punch));
            return GetAtttackSkillDamageUpValue(hitter, punch, isFixed, level)
                + (isFixed ? 0 : hitter.Option(Gear.SKILL_DAMAGE, skill.Skill_ID))
                + (isFixed ? level : hitter.GetSkillExecuteAbility(Ability.ACTIVE_POWER_V))
                + GetSkillSpecialCharacterDamage(hitter, target, level, out ability)
                + GetSkillSynergyDamage(hitter, target, punch, level)
                + GetDamageSkillSynergy(hitter, punch, isFixed, level)
                + GetHealthClubSkillDamage(hitter, punch, isFixed, level)
                - GetSkillSpecialCharacterDamageDown(hitter, target, punch);
        }

        /// <summary>Each condition that holds adds its part; the last one names the hit. A fixed level counts once more at the end.</summary>
        static float GetSkillSpecialCharacterDamage(Character hitter, Character target, int level, out Ability ability)
        {
            var sum = 0f;
            var named = Ability.NONE;
            Add(CheckCounter(hitter, target), Ability.ACTIVE_POWER_V_COUNTERMASTER);
            Add(CheckStaminaBurning(hitter, target), Ability.ACTIVE_POWER_V_STAMINABURNING);
            Add(target.isGroggy, Ability.ACTIVE_POWER_V_GROGGYHUNT);

            if (level != 0)
                sum += level;
            else if (hitter.GetSkillExecuteAbility(Ability.ACTIVE_POWER_V_LUCKYPUNCH) is > 0 and var most
                && RandomSource.main.Range(0f, most) is > 0 and var luck)
                (sum, named) = (sum + luck, Ability.ACTIVE_POWER_V_LUCKYPUNCH);

            ability = named;
            return sum;

            void Add(bool holds, Ability part)
            {
                var value = !holds ? 0 : level != 0 ? level : hitter.GetSkillExecuteAbility(part);
                sum += value;
                if (value > 0)
                    named = part;
            }
        }

        static float GetSkillSynergyDamage(Character hitter, Character target, AttackType punch, int level) =>
            target.isBossGroggy || hitter.skillSystem?.activeSynergy != true ? 0
            : GetDamageRateByHook(punch) * (level > 0 ? level : hitter.Passive(Ability.PASSIVE_POWER_R_STANCESYNERGY));

        /// <summary>Gear that likes a stance strengthens the skills of that stance.</summary>
        static float GetDamageSkillSynergy(Character hitter, AttackType punch, bool isFixed, int level)
        {
            if (hitter.skillSystem?.stanceSkill?.data is not { Skill_SpecialCharacter: var stance }
                || hitter.attackAttribute?.skillData?.Skill_SpecialCharacter != stance)
                return 0;

            if (isFixed)
                return level;

            return Math.Max(0, hitter.Gear()?.GetStanceSkillSynergy(hitter.CharId, 1, stance, (int)punch) ?? 0);
        }

        static float GetHealthClubSkillDamage(Character hitter, AttackType punch, bool isFixed, int level)
        {
            if (hitter.SkillExecuteItemData?.Skill_Type != 0)
                return 0;

            var (stat, factor) = Of(_gymSkills, punch);
            return isFixed ? level : (int)((hitter.characterData?.GymStatData?.GetStatLevel(stat) ?? 0) * Constant(factor));
        }

        static float GetAtttackSkillDamageUpValue(Character hitter, AttackType punch, bool isFixed, int level)
        {
            var value = hitter.GetBuffAbilityValue(Ability.BUFF_SKILLDMG_UP, Ability.BUFFSUB_SKILLDMG_UP_VALUE);
            if (value == 0 || !hitter.CheckBuffTargetAttackType(Ability.BUFF_SKILLDMG_UP, punch))
                return 0;

            return isFixed ? level
                : hitter.Buffs<BaseBuff>(Ability.BUFF_SKILLDMG_UP).Aggregate(value, (sum, buff) => sum * Math.Max(1, buff.Stack));
        }

        /// <summary>Gear can protect from the skills of a kind of boxer.</summary>
        static float GetSkillSpecialCharacterDamageDown(Character hitter, Character target, AttackType punch)
        {
            var option = hitter.SkillExecuteItemData?.Skill_SpecialCharacter.ToUpperInvariant() switch
            {
                "COUNTERMASTER" => Gear.NPC_COUNTERMATER_STANCE_SKILL_DAMAGE_DOWN,
                "STAMANABURNING" => Gear.NPC_STAMANABURNING_STANCE_SKILL_DAMAGE_DOWN,
                "GROGGYHUNT" => Gear.NPC_GROGGYHUNT_STANCE_SKILL_DAMAGE_DOWN,
                "LUCKYPUNCH" => Gear.NPC_LUCKYPUNCH_STANCE_SKILL_DAMAGE_DOWN,
                _ => default(Gear?),
            };
            return option is { } known ? Math.Max(0, target.OptionFor(known, punch)) : 0;
        }

        static void ApplyGearOptionSkillDamage(Character hitter, Character target, ref float damage, ref AttackFlag flag)
        {
            if (hitter.SkillExecuteItem is null)
                return;

            var chance = target.Gear(Gear.DAMAGE_DOWNPERCENT_SKILL, (int)hitter.Punch()) * 0.001f;
            if (chance <= 0 || !RandomExtensions.Random01(chance))
                return;

            flag |= AttackFlag.SkillInvalidation;
            damage *= Math.Clamp(1 - Constants.damageDownPercentSkillHandler, 0, 1);
        }

        /// <summary>Buffs that turn the chance of a critical into levels.</summary>
        static int LevelsByCriticalRate(Character hitter, StatUpByCritrateBuff.StatUpApplyType part, AttackType punch) =>
            Math.Max(0, hitter.Buffs<StatUpByCritrateBuff>(Ability.BUFF_STATUP_BY_CRITRATE)
                .Where(buff => buff.CheckApplyType((int)part))
                .Sum(buff => (int)MathF.Floor(buff.GetAddLevel(hitter.lastAttackCritChance, (int)punch))));

        /// <summary>All running buffs with their stacks. Those that only charge don't run yet.</summary>
        static int BuffCount(Character boxer) =>
            boxer.skillSystem?.GetActivatedBuffList().Where(buff => !buff.IsChargeBuff).Sum(buff => buff.Stack) ?? 0;
    }
}

/*
 * Measures what a gear option changes in a fight, by playing one small scene without the option
 * and once more with it. Options and OptionsOfSkills build their cases through Case, each with two
 * expected figures and a delegate that plays the scene and returns a number. ItCounts runs that
 * delegate in two fresh rings and compares. The Player wears the tested option, so for options
 * that weaken the opponent the Enemy often strikes and the Player's loss is read. The helpers
 * further down put a boxer into a state, or play a punch until its result is known.
 */
using static Rules.Gear.GearOptionType;

namespace Game.Tests.Fight.Rules;

/// <summary>Options of gear that count in one situation only, each in its own. The key and the value are those of the best piece in the table.</summary>
public sealed class GearOptionTests
{
    /// <summary>
    /// Serves as the key of an option and as the last argument of the row that Burden gives. Both
    /// have to name the same debuff for the option to count.
    /// </summary>
    const int Debuff = 7001;

    /// <summary>A dodge comes a frame sooner or later.</summary>
    const float Frames = 0.004f;

    /// <summary>Higher figures are damage. Of that the factor counts: one number of its formula changes all blows.</summary>
    const float LeastDamage = 10;

    /// <summary>What is measured without the option, and with it.</summary>
    static IEnumerable<TestCaseData> Options()
    {
        // On a stunned boxer, and as one.
        yield return Case(DAMAGE_GROGGY, 0, 10, 54.98f, 60.47f, ring => Hit(ring, Stun(ring.Enemy), CommandID.Hook_L));
        // 21.08 / 17.28 is 1.22 and not 1.33, so the 33 is no plain percentage of the whole blow.
        yield return Case(GROGGY_ATTACKER_DAMAGE_RATIO_UP, 1, 33, 17.28f, 21.08f, ring => Hit(ring, Stun(ring.Enemy), CommandID.Jab_L));
        yield return Case(DAMAGE_ADD_BY_ENEMY_GROGGY, 2, 18, 54.98f, 61.57f, ring => Hit(ring, Stun(ring.Enemy), CommandID.Hook_L));
        // Here the stunned boxer wears the option, and 18 takes 18 percent off: 54.98 * 0.82 =
        // 45.08.
        yield return Case(GROGGY_DAMAGE_REDUCE, 4, 18, 54.98f, 45.08f, ring => Hit(ring, Stun(ring.Player), CommandID.Hook_L));
        yield return Case(GROGGYWARNING_RESIST, 0, 26, 0.18f, 0.1332f, ring => Meter(ring, ring.Player, CommandID.Hook_L));
        // Warn runs first, as an argument, so the hook meets a boxer who is already in the warning
        // state. The meter then reads 0.4 where the same hook gave 0.18 before.
        yield return Case(GROGGY_RESIST, 0, 10, 0.4f, 0.36f, ring => Meter(ring, Warn(ring.Player), CommandID.Hook_L));
        // The scale of a value differs between options. The 200 here counts in thousandths, 0.28 *
        // 1.2 = 0.336, while the 10 of the case before is a percentage, 0.4 * 0.9 = 0.36.
        yield return Case(GROGGY_INCREASE_RATE_ON_GUARDBRAKE, 0, 200, 0.28f, 0.336f, ring =>
        {
            BreakGuards(ring.Player);
            ring.Enemy.Command(CommandID.Block);
            return Meter(ring, ring.Enemy, CommandID.Uppercut_L);
        });
        yield return Case(GROGGYWARNING_TIME_DOWN_ON_EVADE, 0, 33, 4.7969f, 4.4688f, ring =>
        {
            Warn(ring.Player);
            Dodge(ring, ring.Player, CommandID.Jab_L);
            // What Until returns is the measure: the time from the dodge until the warning is
            // over. The 33 shortens it by about 0.33, from 4.7969 to 4.4688.
            return ring.Until(() => !ring.Player.isGroggyWarning);
        });

        // Combinations, pierced defence, and a target that does something.
        yield return Case(COMBO_DAMAGE, 4, 7, 28.8f, 34.9f, FourthJab);
        // Three jabs land before the measured one, and each adds the value: 1 + 3 * 0.08 = 1.24,
        // near enough to 35.78 / 28.8. The 7 of the case before gives 1.21 in the same way.
        yield return Case(COMBO_DAMAGE_JAB, 0, 8, 28.8f, 35.78f, FourthJab);
        yield return Case(PIERCING_DAMAGE_ALL, 0, 8, 91.63f, 92.7f, ring => Hit(ring, ring.Enemy, CommandID.Hook_L));
        yield return Case(PIERCING_DAMAGE_JAB, 0, 18, 28.8f, 29.55f, ring => Hit(ring, ring.Enemy, CommandID.Jab_L));
        yield return Case(PIERCING_DAMAGE_HOOK, 0, 18, 91.63f, 94.03f, ring => Hit(ring, ring.Enemy, CommandID.Hook_L));
        yield return Case(PIERCING_DAMAGE_UPPER, 0, 18, 134.99f, 138.54f, ring => Hit(ring, ring.Enemy, CommandID.Uppercut_L));
        yield return Case(WEAVING_INTERRUPT_DAMAGE, 4, 200, 91.63f, 109.95f, ring => HitEvading(ring, CommandID.Hook_L));
        yield return Case(INCREASE_DMG_RANDOM_WEAVING_RESTRICT, 2, 26, 91.63f, 107.51f, Cornered);
        // This 26 is in thousandths: 91.63 * 0.974 = 89.24.
        yield return Case(FINAL_DAMAGE_REDUCE, 4, 26, 91.63f, 89.24f, ring => Hit(ring, ring.Player, CommandID.Hook_L));
        // The speed cases add hundredths to the speed of the punch, 1.1 + 0.08 = 1.18. They differ
        // in what the Enemy is doing when the Player strikes.
        yield return Case(STAT_SPEED_ON_ENEMYATTACK, 1, 8, 1.1f, 1.18f, ring => Speed(ring, CommandID.Uppercut_L, CommandID.Jab_L));
        yield return Case(STAT_SPEED_ON_ENEMYGUARD, 2, 8, 1.1f, 1.18f, ring => Speed(ring, CommandID.Block, CommandID.Hook_L));
        yield return Case(STAT_SPEED_ON_ENEMYWEAVING, 1, 8, 1.1f, 1.18f, ring => Speed(ring, CommandID.Evade_L, CommandID.Jab_L));
        yield return Case(STAT_COMBINATION_ON_ENEMYATTACK, 1, 8, 0.1f, 0.0789f, Delay);
        yield return Case(SPEED_UP_ON_EVADE_JAB, 0, 14, 1.1f, 1.24f, ring => Answer(ring, CommandID.Jab_L));
        yield return Case(SPEED_UP_ON_EVADE_HOOK, 0, 19, 1.1f, 1.29f, ring => Answer(ring, CommandID.Hook_L));
        yield return Case(SPEED_UP_ON_EVADE_UPPERCUT, 0, 21, 1.1f, 1.31f, ring => Answer(ring, CommandID.Uppercut_L));
        yield return Case(GUARDBRAKE_RESIST_JAB, 0, 13, 0.2f, 0.07f, ring => Breaks(ring, CommandID.Jab_L));
        // 0.05 - 0.13 would fall below zero, so the chance ends at 0. The jab and the uppercut
        // start high enough to show the full step, as in 0.2 - 0.13 = 0.07.
        yield return Case(GUARDBRAKE_RESIST_HOOK, 0, 13, 0.05f, 0, ring => Breaks(ring, CommandID.Hook_L));
        yield return Case(GUARDBRAKE_RESIST_UPPER, 0, 13, 0.35f, 0.22f, ring => Breaks(ring, CommandID.Uppercut_L));

        // Rage.
        yield return Case(RAGE_INCREASE_ON_EVADE_ATTACK, 0, 3, 0, 0.03f, RageAfter(ring => Dodge(ring, ring.Player, CommandID.Jab_L)));
        // Rage leaves the gauge at 0.6, and a little runs out during the dodge, which makes
        // 0.5594. The option puts 0.06 on top.
        yield return Case(EVADE_RAGE_TIME_UP, 0, 6, 0.5594f, 0.6194f, RageAfter(ring =>
        {
            Rage(ring.Player);
            Dodge(ring, ring.Player, CommandID.Jab_L);
        }));
        yield return Case(ATTACK_RAGE_TIME_UP, 0, 3, 0.5625f, 0.5925f, RageAfter(ring =>
        {
            Rage(ring.Player);
            Hit(ring, ring.Enemy, CommandID.Jab_L);
        }));
        yield return Case(RAGE_UP_ON_GUARD, 4, 30, 0.0204f, 0.0504f, RageAfter(ring => Guard(ring, CommandID.Hook_L)));
        // No punch is thrown. Raising the guard is enough to earn the 0.033, unlike the case
        // before, where a guarded hook brings 0.0204 even without the option.
        yield return Case(RAGE_INCREASE_ON_GUARD, 0, 33, 0, 0.033f, RageAfter(ring =>
        {
            ring.Player.Command(CommandID.Block);
            ring.Run(1);
        }));
        // Calls the end of a break directly instead of boxing through a round.
        yield return Case(RAGE_INCREASE_ON_BREAKTIME, 0, 20, 0, 0.2f, RageAfter(ring => ring.Player.RageSystem!.AddRageGuageOnBreakTimeEnd()));
        yield return Case(RAGE_ON_GAME_START, 0, 10, 0, 0.1f, RageAfter(ring => ring.Player.RageSystem!.OnStartGame(MatchType.ARCADE)));
        yield return Case(NPC_RAGE_GAIN_DOWN, 0, 13, 0.0204f, 0.0177f, EnemyRageAfter(ring => Hit(ring, ring.Player, CommandID.Hook_L)));
        yield return Case(NPC_RAGE_GAIN_DOWN_ON_RAGE, 0, 45, 0.0204f, 0.0112f, EnemyRageAfter(ring =>
        {
            Rage(ring.Player);
            Hit(ring, ring.Player, CommandID.Hook_L);
        }));
        yield return Case(NPC_RAGE_TIME_DOWN_ON_EVADE, 0, 8, 0.5594f, 0.4794f, EnemyRageAfter(ring =>
        {
            Rage(ring.Enemy);
            Dodge(ring, ring.Player, CommandID.Jab_L);
        }));
        yield return Case(NPC_RAGE_TIME_DOWN_ON_GUARD, 0, 6, 0.5062f, 0.4462f, EnemyRageAfter(ring =>
        {
            Rage(ring.Enemy);
            Guard(ring, CommandID.Hook_L);
        }));

        // Breath and health.
        yield return Case(STAMINA_CONSUME_DOWN, 0, 10, 0.85f, 0.865f, ring =>
        {
            ring.Player.Command(CommandID.Hook_L);
            // The hook is paid for as soon as it is ordered, so the ring need not run. It costs
            // 0.15, and ten percent less is 0.135, which leaves 0.865.
            return ring.Player.staminaGauge;
        });
        yield return Case(STAMINA_RECOVERY_ON_ATTACK, 0, 3, 0.39f, 0.42f, ring =>
        {
            // Half a gauge leaves room for a gain, which a full one could hide. The hook brings it
            // down to 0.39 and the option gives 0.03 back.
            ring.Player.staminaSystem!.staminaGauge = 0.5f;
            Hit(ring, ring.Enemy, CommandID.Hook_L);
            return ring.Player.staminaGauge;
        });
        yield return Case(STAMINA_RECOVERY_ON_GUARD, 0, 8, 0.6172f, 0.6972f, ring =>
        {
            ring.Player.staminaSystem!.staminaGauge = 0.5f;
            Guard(ring, CommandID.Hook_L);
            return ring.Player.staminaGauge;
        });
        yield return Case(DOWN_HP_LOSS, 0, 10, 200, 180, ring => GameLogicFunc.CalcHealthDeducationAmount(ring.Player, 1000, 20));
        yield return Case(DAMAGE_RECOVERY_ON_CLINCH, 0, 65, 0, 146.25f, ring => GameLogicFunc.Option.CalcDamageRecoveryOnClinch(ring.Player));
        yield return Case(APPLY_CLINCH_ON_HIT, 0, 100, 0, 1, ring =>
        {
            Hit(ring, ring.Player, CommandID.Jab_L);
            // A measure has to be a float, so yes and no become 1 and 0.
            return ring.Player.isClinchEnabled ? 1 : 0;
        });

        // Luck.
        yield return Case(NPC_CRITICAL_CHANCE_DOWN, 4, 26, 0.1f, 0.074f, ring =>
        {
            // Replaces the rate of 0 that Measure has set. 100 thousandths are a chance of 0.1,
            // and 26 thousandths less leave 0.074.
            Lucky(100);
            Hit(ring, ring.Player, CommandID.Hook_L);
            return ring.Enemy.lastAttackCritChance;
        });
        // A rate of 2000 thousandths makes the critical hit certain. It is worth 1.55 ordinary
        // hooks, 91.63 * 1.55 = 142.02. With the option it is worth 1.5, so 0.05 goes and not the
        // 0.12 that the value suggests.
        yield return Case(NPC_CRITICAL_DAMAGE_DOWN, 4, 120, 142.02f, 137.44f, ring =>
        {
            Lucky(2000);
            return Hit(ring, ring.Player, CommandID.Hook_L);
        });
        // Here the 120 thousandths count in full: 1.55 + 0.12 = 1.67, and 91.63 * 1.67 = 153.02.
        yield return Case(CRITICAL_DAMAGE_PCT, 4, 120, 142.02f, 153.01f, ring => { Lucky(2000); return Hit(ring, ring.Enemy, CommandID.Hook_L); });

        // What goes with buffs: his own, none, or one on the other.
        yield return Case(DAMAGE_UP_BY_BUFF_COUNT, 4, 3, 91.63f, 100.79f, ring =>
        {
            ring.Player.Give(SkillAbilityType.BUFF_ABILITY);
            return Hit(ring, ring.Enemy, CommandID.Hook_L);
        });
        yield return Case(CRITICAL_UP_BY_BUFF_COUNT, 4, 13, 142.02f, 147.97f, ring =>
        {
            Lucky(2000);
            ring.Player.Give(SkillAbilityType.BUFF_ABILITY);
            return Hit(ring, ring.Enemy, CommandID.Hook_L);
        });
        // No buff is given, since this option counts while the wearer has none. With key 1 the
        // blow grows, with key 14 in the next case the speed.
        yield return Case(STAT_UP_BY_NOBUFF, 1, 7, 91.63f, 113, ring => Hit(ring, ring.Enemy, CommandID.Hook_L));
        yield return Case(STAT_UP_BY_NOBUFF, 14, 8, 1.1f, 1.18f, ring =>
        {
            ring.Player.Command(CommandID.Uppercut_L);
            return ring.Player.attackSpeed;
        });
        yield return Case(ATTACK_DMG_PCT_UP_BY_ENEMY_BUFF, Debuff, 13, 91.63f, 103.54f, ring => Hit(ring, Burden(ring.Enemy), CommandID.Hook_L));
        yield return Case(JAB_DMG_UP_BY_ENEMY_BUFF, Debuff, 13, 28.8f, 41.01f, ring => Hit(ring, Burden(ring.Enemy), CommandID.Jab_L));
        yield return Case(HOOK_DMG_UP_BY_ENEMY_BUFF, Debuff, 12, 91.63f, 128.28f, ring => Hit(ring, Burden(ring.Enemy), CommandID.Hook_L));
        yield return Case(UPPER_DMG_UP_BY_ENEMY_BUFF, Debuff, 13, 134.99f, 193.63f, ring => Hit(ring, Burden(ring.Enemy), CommandID.Uppercut_L));
        // The 26 lifts the critical factor by 0.13, from 1.55 to 1.68: 28.8 * 1.68 = 48.38. The
        // hook and the uppercut below follow the same sum.
        yield return Case(JAB_CRITICAL_UP_BY_ENEMY_BUFF, Debuff, 26, 44.63f, 48.38f, ring =>
        {
            Lucky(2000);
            return Hit(ring, Burden(ring.Enemy), CommandID.Jab_L);
        });
        yield return Case(HOOK_CRITICAL_UP_BY_ENEMY_BUFF, Debuff, 26, 142.02f, 153.93f, ring =>
        {
            Lucky(2000);
            return Hit(ring, Burden(ring.Enemy), CommandID.Hook_L);
        });
        yield return Case(UPPER_CRITICAL_UP_BY_ENEMY_BUFF, Debuff, 26, 209.24f, 226.79f, ring =>
        {
            Lucky(2000);
            return Hit(ring, Burden(ring.Enemy), CommandID.Uppercut_L);
        });
        yield return Case(ATTACK_DMG_ADD_UP_BY_ENEMY_BUFF, Debuff, 7, 91.63f, 113, ring => Hit(ring, Burden(ring.Enemy), CommandID.Hook_L));
        yield return Case(NPC_DAMAGE_DOWN_ON_DEBUFF, Debuff, 7, 91.63f, 69.64f, ring =>
        {
            // This time the boxer with the debuff is the one who strikes, and the wearer's loss is
            // read.
            Burden(ring.Enemy);
            return Hit(ring, ring.Player, CommandID.Hook_L);
        });
        yield return Case(NPC_WEAVING_SPEED_DOWN_ON_DEBUFF, Debuff, 20, 1.5f, 1.2f,
            ring => GameLogicFunc.CalcWeavingSpeed(Burden(ring.Enemy), ring.Player, 1));
        // Adds 12 to the 10 that the bleeding carries. Since 10 is not above LeastDamage, ItCounts
        // compares the figures themselves here and not their ratio.
        yield return Case(INCREASE_DEBUFF_DMG, Debuff, 12, 10, 22,
            ring => ring.Enemy.Give(BuffGiving.Row(SkillAbilityType.DEBUFF_BLEEDING, BuffType.Debuff, BuffTarget.OPPONENT, Debuff),
                (SkillAbilityType.BUFFSUB_DEBUFF_DMG, 10))!.GetAbilityValue(SkillAbilityType.BUFFSUB_DEBUFF_DMG));
        // The 330 counts in thousandths of the duration: 1 * 1.33.
        yield return Case(WEAVINGSTUCK_INCARESE_DURATION, 0, 330, 1, 1.33f,
            ring => ring.Enemy.Give(SkillAbilityType.BUFF_WEAVINGSTUCK, (SkillAbilityType.BUFFSUB_TIME_WEAVINGSTUCK, 1))!.Duration);
        yield return Case(COMBINATION_INCREASE_ON_ENEMYSHOKED, 4, 330, 0.1f, 0.0752f, ring =>
        {
            ring.Enemy.Give(SkillAbilityType.BUFF_SHOCK, (SkillAbilityType.BUFFSUB_DURATION, 2));
            return Delay(ring);
        });
    }

    /// <summary>The same for special punches and mega punches.</summary>
    static IEnumerable<TestCaseData> OptionsOfSkills()
    {
        const string Stance = "COUNTERMASTER";
        yield return Case(ACTIVE_SKILL_CHANCE, 4, 200, 0, 0.2f,
            ring => GameLogicFunc.Option.CalcIncSkillAppearChance(ring.Player, SkillAttackType.Hook));
        yield return Case(DECREASE_ACTIVE_SKILL, 4, 200, 0, 0.2f,
            ring => GameLogicFunc.Option.CalcDecSkillAppearChance(ring.Enemy, ring.Player, SkillAttackType.Hook));
        yield return Case(DECREASE_SKILL_DAMAGE, 4, 140, 98.61f, 84.8f, ring => SpecialJab(ring, ring.Player));
        yield return Case(DAMAGE_DOWNPERCENT_SKILL, 4, 1000, 98.61f, 63.7f, ring => SpecialJab(ring, ring.Player));
        // The stance name makes SpecialJab teach the hitter a stance of that kind along with the
        // punch. Without the name, as in the two cases before, he learns the punch alone.
        yield return Case(COUNTERMATER_STANCE_SKILL_DAMAGE, 4, 26, 98.61f, 121.29f, ring => SpecialJab(ring, ring.Enemy, Stance));
        yield return Case(NPC_COUNTERMATER_STANCE_SKILL_DAMAGE_DOWN, 4, 13, 98.61f, 87.26f, ring => SpecialJab(ring, ring.Player, Stance));
        yield return Case(NPC_COUNTERMATER_STANCE_SKILL_SPEED_DOWN, 4, 8, 1.1f, 1.02f, ring =>
        {
            ring.Enemy.LearnASpecialPunch(SkillControlType.JAB, Stance);
            ring.Enemy.Command(CommandID.Jab_L);
            return ring.Enemy.attackSpeed;
        });
        // Makes six cases, two for each punch. The delegates run long after the loop has ended,
        // but each pass of a foreach has its own variables, so each delegate keeps its own punch.
        foreach (var (punch, shock, stuck) in new[]
            { (CommandID.Jab_L, SHOCK_RESIST_JAB, WEAVINGSTUCK_RESIST_JAB), (CommandID.Hook_L, SHOCK_RESIST_HOOK, WEAVINGSTUCK_RESIST_HOOK),
                (CommandID.Uppercut_L, SHOCK_RESIST_UPPER, WEAVINGSTUCK_RESIST_UPPER) })
        {
            yield return Case(shock, 0, 13, 50, 37, ring =>
            {
                ring.Enemy.Command(punch);
                return GameLogicFunc.CalcShockChance(ring.Enemy, ring.Player, 50);
            });
            yield return Case(stuck, 0, 13, 50, 37, ring =>
            {
                ring.Enemy.Command(punch);
                ring.Player.Command(CommandID.Evade_L);
                // Tells the Player of the hit directly, without running the ring until the punch
                // lands. The chance asked for next starts from 50 points, and the option takes 13
                // off.
                ring.Player.GetHit(ring.Enemy, true);
                return GameLogicFunc.CalcWeavingStuckChance(ring.Enemy, ring.Player, 50);
            });
        }

        yield return Case(MEGAPUNCH_CRITICAL_CHANCE_UP, 0, 65, 0, 0.065f, ring =>
        {
            MegaPunch(ring, ring.Enemy);
            return ring.Player.lastAttackCritChance;
        });
        yield return Case(NPC_MEGAPUNCH_CRITICAL_CHANCE_DOWN, 0, 33, 0.065f, 0.032f, ring =>
        {
            // The Enemy needs a chance of his own before the wearer can lower it: 0.065 - 0.033 =
            // 0.032.
            ring.Enemy.Wear(MEGAPUNCH_CRITICAL_CHANCE_UP, 0, 65);
            MegaPunch(ring, ring.Player);
            return ring.Enemy.lastAttackCritChance;
        });
        yield return Case(MEGAPUNCH_CRITICAL_DAMAGE_UP, 0, 330, 750, 915, ring =>
        {
            // Makes the critical hit certain for this punch. It is worth 1.5 times 500, and 330
            // thousandths more give 1.83 * 500 = 915.
            ring.Player.Wear(FIXED_MEGAPUNCH_CRIT_RATE, 0, 1000);
            return MegaPunch(ring, ring.Enemy);
        });
        yield return Case(NPC_MEGAPUNCH_CRITICAL_DAMAGE_DOWN, 0, 13, 750, 685, ring =>
        {
            ring.Enemy.Wear(FIXED_MEGAPUNCH_CRIT_RATE, 0, 1000);
            return MegaPunch(ring, ring.Player);
        });
        // The gain is 99, three times 33. In the next case the Enemy's gear lowers the Player's
        // three punch speeds by 2, 3 and 5, ten in all, and the gain shrinks to twice 33.
        yield return Case(MEGAPUNCH_DAMAGE_UP_BY_SPEED_STAT, 0, 33, 500, 599, ring => MegaPunch(ring, ring.Enemy));
        yield return Case(MEGAPUNCH_DAMAGE_UP_BY_SPEED_STAT, 0, 33, 500, 566, ring =>
        {
            // The other's gear slows him down, and what his own is worth.
            foreach (var (punch, levels) in new[] { (StatType.SPEED_JAB, 2), (StatType.SPEED_HOOK, 3), (StatType.SPEED_UPPERCUT, 5) })
                ring.Enemy.Wear(NPC_STAT_DOWN, (int)punch, levels);
            return MegaPunch(ring, ring.Enemy);
        });
        yield return Case(MEGAPUNCH_STEAL_RAGE, 0, 20, 0.5f, 0.3f, EnemyRageAfter(ring =>
        {
            // Gives the Enemy something to lose: 0.5 - 0.2 = 0.3.
            ring.Enemy.AddRageGuage(0.5f);
            MegaPunch(ring, ring.Enemy);
        }));
        yield return Case(MEGAPUNCH_DMG_ADD_BY_CC, 1, 20, 500, 600, ring =>
        {
            Burden(ring.Enemy);
            // Announces the start of the mega punch, for which the MegaPunch helper has no call.
            // The debuff is already on the Enemy by then.
            ring.Player.OnMegaPunchStart(ring.Player);
            return MegaPunch(ring, ring.Enemy);
        });
        yield return Case(MEGAPUNCH_DMG_UP_BY_MEGAPUNCH_COUNTER, 1, 26, 500, 630, ring =>
        {
            ring.Player.IsCounterMegapunch = true;
            return MegaPunch(ring, ring.Enemy);
        });
        yield return Case(RAGE_INCREASE_ON_MEGAPUNCH, 0, 13, 0, 0.13f, RageAfter(ring => MegaPunch(ring, ring.Enemy)));
        yield return Case(RAGE_INCREASE_ON_EVADE_MEGAPUNCH, 0, 200, 0, 0.2f, RageAfter(ring =>
            ring.Player.OnAttackResult(new(ring.Enemy, ring.Player, AttackResultType.Miss, 0, 0, 0, AttackFlag.MegaPunch, SkillAbilityType.NONE))));
        // The same hand-made miss as in the case before. There 200 gives 0.2 and here 20 does, so
        // one option counts in thousandths and the other in hundredths.
        yield return Case(RAGE_INCREASE_ON_MEGAPUNCH_MISS, 0, 20, 0, 0.2f, RageAfter(ring =>
            ring.Player.OnAttackResult(new(ring.Enemy, ring.Player, AttackResultType.Miss, 0, 0, 0, AttackFlag.MegaPunch, SkillAbilityType.NONE))));
        yield return Case(CHARGE_HYPERGUAGE_BY_ENEMY_RAGE, 0, 200, 0, 0.2f, RageAfter(ring => ring.Enemy.AddRageGuage(1)));
        yield return Case(MEGAPUNCH_DMG_PCT_UP_BY_BUFF, Debuff, 20, 500, 600, ring =>
        {
            // The debuff lies on the wearer himself here, not on his opponent.
            Burden(ring.Player);
            return MegaPunch(ring, ring.Enemy);
        });
        yield return Case(RAGE_INCREASE_ON_ENEMY_MEGAPUNCH_CAST, 0, 20, 0, 0.2f, RageAfter(ring =>
        {
            ring.Enemy.LearnAMegaPunch();
            // The Enemy needs both a mega punch and a full gauge before the command. The cast
            // alone pays the Player, so no blow has to land.
            ring.Enemy.AddRageGuage(1);
            ring.Enemy.Command(CommandID.MegaPunch);
        }));
        yield return Case(REFLECT_DAMAGE_ON_BUFF_MEGAPUNCH_END, 0, 33, 0, 30.24f, ring =>
        {
            Harden(ring.Player);
            Throw(ring, ring.Enemy, CommandID.Hook_L);
            // Read after the hook has landed on the Player, so the difference holds just what
            // comes back when his mega punch ends. That is 33 percent of the hook: 91.63 * 0.33 =
            // 30.24.
            var before = ring.Enemy.curDP;
            ring.Until(() => !ring.Player.IsPlayingMegaPunch);
            return before - ring.Enemy.curDP;
        });
    }

    /// <summary>
    /// Plays the scene twice and checks both results at once, so a drift in the plain figure shows
    /// up too where figures are compared directly.
    /// </summary>
    [TestCaseSource(nameof(OptionsOfSkills))]
    [TestCaseSource(nameof(Options))]
    public void ItCounts(GearOptionType option, int key, int value, float without, float with, Func<TestRing, float> measure)
    {
        var (plain, changed) = (Measure(false), Measure(true));
        // Above LeastDamage the ratio has to match within 0.008, so 54.98 and 60.47 stand for a
        // factor of 1.1. Smaller figures, zero among them, cannot be divided sensibly and are
        // compared directly, within 0.004 or that share of the figure if it is above 1.
        if (without > LeastDamage)
            Assert.That(changed / plain, Is.EqualTo(with / without).Within(2 * Frames));
        else
            Assert.That((plain, changed), Is.EqualTo((without, with)).Using<float>((x, y) => MathF.Abs(x - y) <= Frames * MathF.Max(1, MathF.Abs(y))));

        float Measure(bool wears)
        {
            using var ring = new TestRing();
            // Chance would make the figures waver, so both rates start at 0. The scene runs last
            // and may set them anew, as those with Lucky(2000) do.
            Lucky(0);
            ConstantTable.Items[ConstantsType.DefaultRateOfJabBlockbreak] = 0;
            // The option goes into the Player's gear table before the scene begins, so whatever
            // the scene works out already sees it.
            if (wears)
                GearOptionEffects.Apply(ring.Player.CharId, ring.Player.statSystem!.GetTable_GearStatTable()!,
                    new() { Type = option, Param = $"{key}", valueLevels = $"{value}" }, 1);
            return measure(ring);
        }
    }

    static void Lucky(int thousandths) => ConstantTable.Items[ConstantsType.DefaultRateOfCritical] = thousandths;

    /// <summary>
    /// Turns a deed into a measure: the deed runs when the measure is called, and the Player's
    /// gauge is read right after it.
    /// </summary>
    static Func<TestRing, float> RageAfter(Action<TestRing> deed) => ring =>
    {
        deed(ring);
        return ring.Player.rageGauge;
    };

    static Func<TestRing, float> EnemyRageAfter(Action<TestRing> deed) => ring =>
    {
        deed(ring);
        return ring.Enemy.rageGauge;
    };

    /// <summary>What a punch takes from a boxer.</summary>
    static float Hit(TestRing ring, Character target, CommandID punch)
    {
        // Arguments are worked out before this line, so what Stun or Burden does to the target
        // beforehand is not counted as loss.
        var before = target.curDP;
        Throw(ring, target.opponent!, punch);
        return before - target.curDP;
    }

    static AttackResult Throw(TestRing ring, Character hitter, CommandID punch)
    {
        // Listening has to begin before the command, or a result could pass unheard. The list is
        // new for each throw, so its first entry belongs to this punch.
        var heard = ring.Listen<eInGameEvent.OnAttackResult>();
        hitter.Command(punch);
        ring.Until(() => heard.Count > 0);
        return heard[0].Result;
    }

    /// <summary>
    /// Hands the boxer back so that the call can stand as an argument of Hit. Warn and Burden do
    /// the same.
    /// </summary>
    static Character Stun(Character boxer)
    {
        boxer.GroggyForce();
        return boxer;
    }

    static Character Warn(Character boxer)
    {
        boxer.groggySystem!.ChangeState(GroggyState.Warning);
        return boxer;
    }

    static Character Burden(Character boxer)
    {
        // An ability row marked as a debuff, with no effect of its own listed. What counts is that
        // it is there and carries the Debuff number.
        boxer.Give(BuffGiving.Row(SkillAbilityType.BUFF_ABILITY, BuffType.Debuff, BuffTarget.OPPONENT, Debuff));
        return boxer;
    }

    static void Rage(Character boxer)
    {
        // Fills the gauge to set off the rage, then takes 0.4 away. At 0.6 the options can move it
        // up or down without meeting an end.
        boxer.AddRageGuage(1);
        boxer.RageSystem!.ReduceRageGauge(0.4f);
    }

    /// <summary>
    /// Takes the boxer whose punches shall break guards, not the one who blocks. The single caller
    /// passes the Player while the Enemy holds his guard up.
    /// </summary>
    static void BreakGuards(Character boxer) => boxer.blockBreakState = ForceState.Active;

    /// <summary>How near a punch brings a boxer to swaying, or to a stun.</summary>
    static float Meter(TestRing ring, Character boxer, CommandID punch)
    {
        Throw(ring, boxer.opponent!, punch);
        return boxer.groggySystem!.Meter;
    }

    static void Dodge(TestRing ring, Character boxer, CommandID punch)
    {
        var hitter = boxer.opponent!;
        hitter.Command(punch);
        // Waits until 0.1 seconds before the punch can land, as a dodge begun too early would be
        // over by then. Max keeps the wait from going negative for a punch that is closer already.
        ring.Run(Math.Max(0, hitter.hitBeginTime - Clock.time - 0.1f));
        boxer.Command(CommandID.Evade_R);
        ring.Until(() => boxer.isSuccessEvade);
        // One more frame lets the effects of the dodge arrive before a gauge or a speed is read.
        ring.Run(TestRing.Frame);
    }

    static void Guard(TestRing ring, CommandID punch)
    {
        ring.Player.Command(CommandID.Block);
        Throw(ring, ring.Enemy, punch);
    }

    static float HitEvading(TestRing ring, CommandID punch)
    {
        // The same timing as in Dodge, but here the dodge must fail, and the Enemy is hit in the
        // middle of it.
        ring.Player.Command(punch);
        ring.Run(Math.Max(0, ring.Player.hitBeginTime - Clock.time - 0.1f));
        ring.Enemy.Command(CommandID.Evade_L);
        // Needs an Enemy at full health. After an earlier loss the wait would end at once and the
        // old loss would be counted.
        ring.Until(() => ring.Enemy.curDP < TestRing.MaxHP);
        return TestRing.MaxHP - ring.Enemy.curDP;
    }

    static float Cornered(TestRing ring)
    {
        var corner = (DenyRandomDirectionWeavingDebuff)ring.Enemy.Give(SkillAbilityType.DEBUFF_DENY_RANDOM_DIRECTION_WEAVING)!;
        // The debuff picks a side by itself, so the hook has to follow it: the right hand if
        // isLeft is set, else the left.
        return Hit(ring, ring.Enemy, corner.isLeft ? CommandID.Hook_R : CommandID.Hook_L);
    }

    static float FourthJab(TestRing ring)
    {
        foreach (var punch in new[] { CommandID.Jab_L, CommandID.Jab_R, CommandID.Jab_L })
        {
            Hit(ring, ring.Enemy, punch);
            // Without this wait the next jab would be ordered while the last one still binds the
            // Player, and the row could break.
            ring.Until(() => ring.Player.canAttack);
        }

        return Hit(ring, ring.Enemy, CommandID.Jab_R);
    }

    /// <summary>Of a punch while the other does something.</summary>
    static float Speed(TestRing ring, CommandID enemy, CommandID punch)
    {
        ring.Enemy.Command(enemy);
        // Gives the Enemy's move time to begin, so that he is in the middle of it when the Player
        // strikes. The speed is settled with the command and read at once.
        ring.Run(0.1f);
        ring.Player.Command(punch);
        return ring.Player.attackSpeed;
    }

    /// <summary>How long a jab binds him while the other strikes.</summary>
    static float Delay(TestRing ring)
    {
        ring.Enemy.Command(CommandID.Uppercut_L);
        ring.Run(0.1f);
        // Asks the formula about a left jab. The Player throws none, but the Enemy's uppercut has
        // to be under way.
        return GameLogicFunc.CalcHitDelayTime(AttackAttributeTable.GetAttack("Jab_L")!, ring.Player, false, ring.Enemy);
    }

    /// <summary>The speed of the jab after a dodge.</summary>
    static float Answer(TestRing ring, CommandID punch)
    {
        Dodge(ring, ring.Player, punch);
        // Comes straight after the dodge, while its bonus still holds.
        ring.Player.Command(CommandID.Jab_L);
        return ring.Player.attackSpeed;
    }

    /// <summary>The chance that a punch breaks his guard.</summary>
    static float Breaks(TestRing ring, CommandID punch)
    {
        // Measure has set this rate to 0, which would leave the jab no chance to lower. The guard
        // and the punch must both be under way before the chance is asked for.
        ConstantTable.Items[ConstantsType.DefaultRateOfJabBlockbreak] = 0.2;
        ring.Player.Command(CommandID.Block);
        ring.Enemy.Command(punch);
        ring.Run(0.1f);
        return GameLogicFunc.CalcBlockBreakChance(ring.Enemy, ring.Player);
    }

    /// <summary>What one takes from a boxer.</summary>
    static float SpecialJab(TestRing ring, Character target, string kind = "")
    {
        var hitter = target.opponent!;
        hitter.LearnASpecialPunch(SkillControlType.JAB, kind);
        // An empty kind means a special punch without a stance. Otherwise the stance gets the same
        // name as the punch, and both are learned before the jab is thrown.
        if (kind.Length > 0)
            hitter.Learn(eSkillGroup.Default, new() { Skill_ID = 12, Skill_Type = SkillType.STANCE, Skill_SpecialCharacter = kind },
                (SkillAbilityType.BUFFSUB_DURATION, 1));
        return Hit(ring, target, CommandID.Jab_L);
    }

    /// <summary>What one takes from a boxer.</summary>
    static float MegaPunch(TestRing ring, Character target)
    {
        var hitter = target.opponent!;
        hitter.LearnAMegaPunch();
        // Marks the mega punch as under way and then deals its damage directly. No gauge is needed
        // and no time passes, so an ordinary one takes an even 500.
        hitter.skillSystem!.SetExecutingSkill(hitter.skillSystem.megapunchSkill, hitter.skillSystem.megapunchSkill!.data);
        var before = target.curDP;
        Punches.ProcMegaPunchDamage(hitter, 1, false, 0);
        return before - target.curDP;
    }

    /// <summary>His mega punch makes him hard to stop for a while.</summary>
    static void Harden(Character boxer)
    {
        // The order matters: he must know the punch and have a full gauge before the command can
        // start it.
        boxer.LearnAMegaPunch(MegaPunchType.Buff);
        boxer.AddRageGuage(1);
        boxer.Command(CommandID.MegaPunch);
    }

    /// <summary>
    /// Names the test by option and key, as the delegate would say nothing in a list of results.
    /// </summary>
    static TestCaseData Case(GearOptionType option, int key, int value, float without, float with, Func<TestRing, float> measure) =>
        new TestCaseData(option, key, value, without, with, measure).SetArgDisplayNames($"{option} {key}");
}

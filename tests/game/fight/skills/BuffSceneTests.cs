/*
 * Plays one short fight for each buff and compares a single number from it with the expected one.
 * Scenes pairs each script with its result, and ItAnswers runs the script on a fresh TestRing with
 * critical hits turned off. The scripts give buffs through BuffGiving, move the boxers by
 * commands, let ring time pass and answer a loss, a level, a count or a time; a yes or no becomes
 * 1 or 0. ConstantTable is static, so a script that needs another constant sets it itself, after
 * ItAnswers has set its own.
 */
using static Rules.Fight.Skills.SkillAbilityType;

namespace Game.Tests.Fight.Skills;

/// <summary>Buffs that answer what happens to their boxer, each in a scene of its own.</summary>
public sealed class BuffSceneTests
{
    /// <summary>
    /// Only the expected values are worked out while the cases are listed. The scripts run later,
    /// inside ItAnswers, so no ring may be needed here.
    /// </summary>
    static IEnumerable<TestCaseData> Scenes()
    {
        // The 20 is two bleeds of 10 out of three commands, which matches the number of evades.
        yield return Scene(DEBUFF_BLEEDING, 20, ring =>
        {
            ring.Player.Give(DEBUFF_BLEEDING, (BUFFSUB_DEBUFF_DMG, 10));
            Act(ring, CommandID.Evade_L, CommandID.Jab_L, CommandID.Evade_R);
            return Lost(ring.Player);
        });

        // Also what a shield takes of it counts.
        yield return Scene(DEBUFF_DMG_ON_END, 30, ring =>
        {
            // The handler is a share of the full health, so 10 / MaxHP makes a shield of 10
            // points.
            ring.Player.Give(BUFF_CREATE_SHIELD, (BUFFSUB_SHIELD_STAT_TYPE, 1), (BUFFSUB_CALCULATE_HANDLER, 10 / TestRing.MaxHP));
            ring.Player.AddRageGuage(1);
            ring.Player.Give(DEBUFF_DMG_ON_END, (BUFFSUB_DEBUFF_DMG, 30), (BUFFSUB_RAGE_DURATION, 1));
            ring.Run(1);
            Assert.That(Lost(ring.Player), Is.Zero, "not before the rage is over");
            ring.Until(() => !ring.Player.isRage);
            ring.Run(0.1f);
            // Of the 30 the shield takes 10 and health 20, yet the enemy is credited with all 30.
            Assert.That(Lost(ring.Player), Is.EqualTo(20));
            return ring.Enemy.gameResultAttribute.extraAttackDamage;
        });

        yield return Scene(DEBUFF_DENY_GURARD_CONTROL, 0, ring =>
        {
            // The guard is up before the debuff comes, so the scene shows that a standing block is
            // dropped, not merely that a new one is refused.
            ring.Player.Command(CommandID.Block);
            ring.Run(0.1f);
            ring.Player.Give(DEBUFF_DENY_GURARD_CONTROL);
            ring.Run(0.1f);
            return ring.Player.curState == BoxerState.Block ? 1 : 0;
        });

        // A fist under way slows down with it.
        yield return Scene(BUFF_SPEED_UP, 0, ring =>
        {
            var buff = ring.Player.Give(BUFF_SPEED_UP, (BUFFSUB_SPEEDUP_LEVEL, 50))!;
            ring.Player.Command(CommandID.Hook_L);
            ring.Enemy.Command(CommandID.Hook_R);
            // Both throw a hook, so the difference in speed comes from the buff alone.
            Assert.That(ring.Player.attackSpeed - ring.Enemy.attackSpeed, Is.GreaterThan(0.2f));
            // No ring time passes after this, so the exit itself must set the speed of the running
            // punch back.
            buff.OnExit();
            return ring.Player.attackSpeed - ring.Enemy.attackSpeed;
        });

        yield return Scene(BUFF_CREATE_SHIELD, 40, ring =>
        {
            // A shield of 100 takes the whole 60, which leaves 40 and the health untouched.
            ring.Player.Give(BUFF_CREATE_SHIELD, (BUFFSUB_SHIELD_STAT_TYPE, 1), (BUFFSUB_CALCULATE_HANDLER, 100 / TestRing.MaxHP));
            ring.Player.Give(DEBUFF_APPLY_DMG, (BUFFSUB_APPLY_DMG_VALUE, 60));
            Assert.That(Lost(ring.Player), Is.Zero);
            return ring.Player.curShield;
        });

        // A critical jab is not what it waits for.
        yield return Scene(BUFF_CRITIICAL_CHANCE_UP_ALLTYPE, 1, ring =>
        {
            var buff = ring.Player.Give(BUFF_CRITIICAL_CHANCE_UP_ALLTYPE, (BUFFSUB_CRITICALHIT_ATTACKED_DURATION, (int)AttackType.Hook))!;
            HitCritically(ring, CommandID.Jab_L);
            // Noted between the two punches: the answer is 1 only if the buff outlives the jab and
            // ends with the hook.
            var isLeft = !buff.HasLeft;
            HitCritically(ring, CommandID.Hook_L);
            return isLeft && buff.HasLeft ? 1 : 0;
        });

        // What the other's guard holds takes a part of it off.
        yield return Scene(BUFF_DMGDEF_UP, 14, ring =>
        {
            // Both rounds use the same id, so the buff stacks. From a level of 10, two stacks of 4
            // make 18, and the 14 means that one is gone.
            for (var time = 0; time < 2; time++)
                ring.Player.Give(BUFF_DMGDEF_UP, (BUFFSUB_STACKCOUNT, 2), (BUFFSUB_ATTACK_TYPE, 1), (BUFFSUB_DMGUP_LEVEL, 4));
            ring.Enemy.Command(CommandID.Block);
            Act(ring, CommandID.Jab_L);
            return ring.Player.Level(StatType.POWER_JAB);
        });

        yield return Scene(BUFF_WEAVINGSUCCEES_ENEMY_DAMAGE, TestRing.MaxHP * 0.02f, ring =>
        {
            // The rate is in percent of full health: 2 costs the player MaxHP * 0.02 when his jab
            // is evaded. The enemy never strikes, so nothing else can hurt him.
            ring.Player.Give(BUFF_WEAVINGSUCCEES_ENEMY_DAMAGE, (BUFFSUB_ENEMY_ATTACK_TYPE, 1), (BUFF_WEAVINGSUCCEES_DAMAGE_RATE, 2));
            ring.Player.Command(CommandID.Jab_L);
            ring.Enemy.Command(CommandID.Evade_R);
            ring.Run(1);
            return Lost(ring.Player);
        });

        // What gear can't remove stays.
        yield return Scene(BUFF_REMOVE_DEBUFF, 1, ring =>
        {
            ring.Player.Give(BUFF_REMOVE_DEBUFF);
            foreach (var (debuff, isRemovable) in new[] { (DEBUFF_CONFUSION, true), (DEBUFF_DENY_MEGAPUNCH, false) })
            {
                var row = BuffGiving.Row(debuff, BuffType.Debuff);
                row.Target_Weapons_Buff = isRemovable;
                ring.Player.Give(row);
            }
            ring.Run(0.1f);
            // Counts debuffs only, so the remover, a plain buff, doesn't add to the 1.
            return ring.Player.GetActivatedBuffList().Count(buff => buff.buffItemData!.BuffType == BuffType.Debuff);
        });

        yield return Scene(BUFF_TARGET_END_ACTIVE_BUFF, 15, ring =>
        {
            // The next buff is named only by its id, so it must stand in the table before the
            // first one ends. It brings its own duration because AddToTable adds none.
            var next = BuffGiving.AddToTable(BuffGiving.Row(BUFF_STAT_UP), (BUFFSUB_STAT_UP_TYPE, 1), (BUFFSUB_STAT_UP_LEVEL, 5), (BUFFSUB_DURATION, 9));
            var first = ring.Player.Give(BUFF_ABILITY)!;
            ring.Player.Give(BUFF_TARGET_END_ACTIVE_BUFF, (BUFFSUB_TARGET_BUFF_SET, first.BuffId), (BUFFSUB_ACTIVE_BUFF_SET, next.BuffID));
            Assert.That(ring.Player.Level(StatType.POWER_HOOK), Is.EqualTo(10));
            first.OnExit();
            return ring.Player.Level(StatType.POWER_HOOK);
        });

        yield return Scene(BUFF_CREATE_STACK_BY_SUBABILITY, 2, ring =>
        {
            var buff = (CreateStackBuff)ring.Player.Give(
                BUFF_CREATE_STACK_BY_SUBABILITY, (BUFFSUB_HOOK_CRIT_HIT_CREATE_STACK, 2), (BUFFSUB_STACK_MAX_HOLDING_VALUE, 5))!;
            // The critical hook brings 2 stacks. Had the jab counted too, 4 would still fit under
            // the limit of 5 and fail the test.
            HitCritically(ring, CommandID.Hook_L, CommandID.Jab_L);
            return buff.CREATESTACK_COUNT;
        });

        yield return Scene(DEBUFF_STAT_DOWN_BY_CREATE_STACK, 4, ring =>
        {
            ring.Player.Give(BUFF_CREATE_STACK_BY_SUBABILITY, (BUFFSUB_HOOK_CRIT_HIT_CREATE_STACK, 2));
            // Each of the player's stacks takes 3 levels off the enemy: none leaves 10, two leave
            // 10 - 2 * 3 = 4.
            ring.Enemy.Give(DEBUFF_STAT_DOWN_BY_CREATE_STACK, (BUFFSUB_STAT_DOWN_TYPE, 1), (BUFFSUB_STAT_DOWN_LEVEL, 3));
            Assert.That(ring.Enemy.Level(StatType.POWER_HOOK), Is.EqualTo(10));
            HitCritically(ring, CommandID.Hook_L);
            return ring.Enemy.Level(StatType.POWER_HOOK);
        });

        yield return Scene(BUFF_POSTURE_DOWN_AT_ONCE_PCT_VALUE, 0.7f, ring =>
        {
            ring.Player.SetBossBattleBossCharacter();
            // Filled up first, so that taking 0.3 off leaves 0.7.
            ring.Player.postureSystem!.Refill();
            ring.Player.Give(BUFF_POSTURE_DOWN_AT_ONCE_PCT_VALUE, (BUFFSUB_REDUCE_POSTURE_PCT_VALUE, 0.3f));
            return ring.Player.postureSystem.postureGagePercent;
        });

        yield return Scene(DEBUFF_EXHAUSTED, 3, ring =>
        {
            ring.Player.SetBossBattleBossCharacter();
            // Goes round Give, so that 3 is the only duration in the list.
            ring.Player.skillSystem!.AddBuffDirectly(BuffGiving.Row(DEBUFF_EXHAUSTED), BuffGiving.Abilities((BUFFSUB_DURATION, 3)));
            ring.Until(() => ring.Player.isBossGroggy);
            // Until answers the time it waited, here from the start of the groggy state to its
            // end.
            return ring.Until(() => !ring.Player.isBossGroggy);
        });

        yield return Scene(BUFF_GUARDBREAK_PROTECT, 1, ring =>
        {
            ConstantTable.Items[ConstantsType.DefaultRateOfHookBlockbreak] = 1;
            ring.Enemy.Give(BUFF_GUARDBREAK_PROTECT);
            // The guard is raised anew before each hook. The first is withstood, the second breaks
            // it, so 1 goes by.
            return Hooks(ring, () => ring.Enemy.Command(CommandID.Block), () => ring.Enemy.curState == BoxerState.BlockBroken);
        });

        // Six hooks in a row make him sway.
        yield return Scene(BUFF_GROGGYWARNING_PROTECT, 11, ring =>
        {
            // Each hook is followed by a second of waiting, so Give's ten seconds would run out
            // before the twelfth.
            ring.Enemy.Give(BUFF_GROGGYWARNING_PROTECT, (BUFFSUB_DURATION, 60));
            // Without the buff 5 hooks would go by and the sixth would do it. The protection uses
            // up that sixth, and six more are needed: 11 go by.
            return Hooks(ring, () => { }, () => ring.Enemy.isGroggyWarning);
        });

        yield return Scene(BUFF_GROGGYWARNING_IMMUNE, 0, ring =>
        {
            ring.Enemy.Give(BUFF_GROGGYWARNING_IMMUNE);
            Act(ring, CommandID.Hook_L);
            return ring.Enemy.groggySystem!.Meter;
        });

        yield return Scene(BUFF_WEAVINGSTUCK_PROTECT, 1, ring =>
        {
            ring.Player.Give(BUFF_WEAVINGSTUCK_PROTECT);
            // Give answers null while the stuck buff is kept off. A result of 1 means the first
            // try was stopped and the second got through; three tries are the limit.
            return Enumerable.Range(0, 3).TakeWhile(_ => ring.Player.Give(BUFF_WEAVINGSTUCK, (BUFFSUB_TIME_WEAVINGSTUCK, 1)) == null).Count();
        });
    }

    [TestCaseSource(nameof(Scenes))]
    public void ItAnswers(Func<TestRing, float> scene, float expected)
    {
        using var ring = new TestRing();
        ConstantTable.Items[ConstantsType.DefaultRateOfCritical] = 0;
        Assert.That(scene(ring), Is.EqualTo(expected).Within(0.05f));
    }

    static float Lost(Character boxer) => TestRing.MaxHP - boxer.curDP;

    static void Act(TestRing ring, params CommandID[] commands)
    {
        // Commands go to the player only, and each has 1.5 seconds to play out before the next.
        foreach (var command in commands)
        {
            ring.Player.Command(command);
            ring.Run(1.5f);
        }
    }

    static void HitCritically(TestRing ring, params CommandID[] punches)
    {
        // Stays in force for the rest of the scene; ItAnswers sets it to 0 again for the next.
        ConstantTable.Items[ConstantsType.DefaultRateOfCritical] = 1000;
        Act(ring, punches);
    }

    /// <summary>Hooks that go by before it is so.</summary>
    static float Hooks(TestRing ring, Action prepare, Func<bool> isSo)
    {
        for (var hooks = 0; ; hooks++)
        {
            prepare();
            ring.Player.Command(CommandID.Hook_L);
            // Also stops as soon as the condition holds, since it may come before the punch ends.
            // That hook is not counted, so a first hook that does it gives 0.
            ring.Until(() => ring.Player.attackState == AttackState.End || isSo());
            if (isSo())
                return hooks;
            ring.Run(1);
        }
    }

    static TestCaseData Scene(SkillAbilityType type, float expected, Func<TestRing, float> scene) =>
        new TestCaseData(scene, expected).SetArgDisplayNames($"{type}");
}

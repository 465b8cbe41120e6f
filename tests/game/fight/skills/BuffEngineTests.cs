/*
 * Tests the rules that hold for buffs of any kind: stacking, duration, rests, charges, shields,
 * and what falls and round ends do to them. Each test opens its own ring, offers buffs through
 * Give or AddBuffDirectly and lets time pass with Run. The clock of the round is faster than that
 * of the ring, 2 seconds being 2.4 of the round, and some of the waits are measured against it.
 * Gear is put on before the buff is offered wherever it should have a say in it.
 */
using static Rules.Fight.Skills.SkillAbilityType;

namespace Game.Tests.Fight.Skills;

/// <summary>How buffs come, stack, wait and go.</summary>
public sealed class BuffEngineTests
{
    /// <summary>Stacks after each time that the buff is offered.</summary>
    [TestCase(new[] { 1, 2, 3, 3 }, 3, 0, false)]
    [TestCase(new[] { 1, 4, 7, 10, 10 }, 10, 3, false)]
    [TestCase(new[] { 1, 2, 1, 2 }, 2, 0, true)]            // one too many ends it, and a fresh one takes its place
    public void TheSameBuffStacks(int[] stacks, int most, int add, bool endsWhenFull)
    {
        // With 3 for each further offer the stack goes 1, 4, 7, 10: the first offer always counts
        // as one, and the limit holds it at 10 after that.
        using var ring = new TestRing();
        var row = BuffGiving.Row(BUFF_ABILITY);
        List<(SkillAbilityType, float)> abilities = [(BUFFSUB_STACKCOUNT, most)];
        if (add > 0)
            abilities.Add((BUFFSUB_BUFF_ACTIVE_ADD_STACK, add));
        if (endsWhenFull)
            abilities.Add((BUFFSUB_OFF_CONDITION_STACKCOUNT_MAX_OVER, 1));

        // A refused offer returns null and is counted as 0, so it would show up in the row.
        Assert.That(stacks.Select(_ => ring.Player.Give(row, [.. abilities])?.Stack ?? 0), Is.EqualTo(stacks));
    }

    [TestCase(BUFF_STAT_UP, BUFFSUB_STAT_UP_TYPE, (int)StatType.POWER_JAB, BUFFSUB_STAT_UP_LEVEL)]
    [TestCase(BUFF_DMG_UP, BUFFSUB_ATTACK_TYPE, (int)AttackType.Jab, BUFFSUB_DMGUP_LEVEL)]
    [TestCase(BUFF_DMGDEF_UP, BUFFSUB_ATTACK_TYPE, (int)AttackType.Jab, BUFFSUB_DMGUP_LEVEL)]
    public void LevelsGrowWithTheStack(SkillAbilityType buff, SkillAbilityType kind, int what, SkillAbilityType level)
    {
        using var ring = new TestRing();
        for (var i = 0; i < 3; i++)
            ring.Player.Give(buff, (BUFFSUB_STACKCOUNT, 3), (kind, what), (level, 4));
        // The base level of 10 and three stacks of 4 make 22. Each kind must come to the same
        // number, whatever it calls its values.
        Assert.That(ring.Player.Level(StatType.POWER_JAB), Is.EqualTo(22));

        ring.Player.skillSystem!.RemoveBuffAll();
        Assert.That(ring.Player.Level(StatType.POWER_JAB), Is.EqualTo(10));
    }

    [TestCase(12, new[] { 3, 0, 7 }, 7)]
    [TestCase(5, new[] { -1, 0, 0 }, 5)]
    [TestCase(BaseBuff.ENDLESS_DURATION, new[] { 8, 0, 0 }, BaseBuff.ENDLESS_DURATION)]
    public void GearSetsHowLongItLasts(int seconds, int[] options, int expected)
    {
        using var ring = new TestRing();
        var row = BuffGiving.Row(BUFF_ABILITY);
        // The durations are matched to these by their place in the list. Of 3, 0 and 7 the last
        // one above zero counts, and they aren't added up; −1 changes nothing, and a buff without
        // an end stays without one.
        GearOptionType[] types = [GearOptionType.BUFF_ABILITY_SET_TIME, GearOptionType.BUFF_ABILITY_SET_TIME_2, GearOptionType.BUFF_ABILITY_SET_TIME_3];
        foreach (var (type, value) in types.Zip(options))
            ring.Player.Wear(type, row.BuffID, value);

        ring.Player.skillSystem!.AddBuffDirectly(row, BuffGiving.Abilities((BUFFSUB_DURATION, seconds)));
        // The player has brought this debuff upon the enemy, so it is the player's gear that sets
        // its duration, though the enemy wears none.
        ring.Enemy.skillSystem!.AddBuffDirectly(
            BuffGiving.Row(BUFF_ABILITY, BuffType.Debuff, BuffTarget.OPPONENT), BuffGiving.Abilities((BUFFSUB_DURATION, seconds)));

        Assert.That(new[] { ring.Player, ring.Enemy }.Select(boxer => boxer.GetActivatedBuffList()[0].Duration), Is.All.EqualTo(expected));
    }

    /// <param name="gear">What the boxer wears spares him so much of some rests.</param>
    [TestCase(BUFF_ABILITY, 6, 0)]
    [TestCase(BUFF_STAT_UP_COOLDOWN_ADD, 20, 14)]
    public void ItRestsAfterItEnded(SkillAbilityType type, int rest, int gear)
    {
        using var ring = new TestRing();
        var row = BuffGiving.Row(type);
        // Takes 14 of the 20 seconds off, so both cases rest for 6.
        ring.Player.Wear(GearOptionType.BUFF_COOLDOWN_DURATION_DOWN, row.BuffID, gear);
        var buff = ring.Player.Give(row, (BUFFSUB_SET_COOLDOWN, rest))!;
        ring.Run(2);                                        // 2.4 seconds of the round
        buff.OnExit();

        // The rest is counted from when the buff came, in seconds of the round. After 2 + 2.9 =
        // 4.9 seconds 5.88 have passed, which is too early; another 0.2 make it 6.12, and the 6
        // are over.
        ring.Run(2.9f);
        Assert.That(ring.Player.Give(row), Is.Null);
        ring.Run(0.2f);
        Assert.That(ring.Player.Give(row), Is.Not.Null);
    }

    /// <summary>Offered again after half of the rest between two stacks, and a bit.</summary>
    [Test]
    public void SomeStacksComeOnlyAfterARest()
    {
        using var ring = new TestRing();
        Assert.That(Enumerable.Range(0, 5).Select(_ =>
        {
            // One wait is 2.52 seconds of the round, less than the rest of 4, and two are 5.04. So
            // each second offer adds a stack, and one that came too early doesn't start the rest
            // anew.
            ring.Run(2.1f);
            return ring.Player.Give(BUFF_ONE_OFF_CRIT_CHANCE,
                (BUFFSUB_DURATION, 60), (BUFFSUB_STACKCOUNT, 3), (BUFFSUB_BUFF_ACTIVE_ADD_STACK, 1), (BUFFSUB_STACKBUFF_SET_COOLDOWN, 4))!.Stack;
        }), Is.EqualTo(new[] { 1, 1, 2, 2, 3 }));
    }

    [TestCase(BUFF_FIXED_CRIT_RATE, BUFF_FIXED_CRIT_RATE_ADD_DURATION)]
    [TestCase(BUFF_FIXED_CRIT_RATE_ADD_DURATION, BUFF_FIXED_CRIT_RATE)]
    public void OfTwoFixedChancesTheLaterOneCounts(SkillAbilityType first, SkillAbilityType second)
    {
        using var ring = new TestRing();
        // Both orders are tried, so it can't be the type that decides. 300 and 600 stand for 0.3
        // and 0.6.
        foreach (var (type, thousandths) in new[] { (first, 300), (second, 600) })
            ring.Player.Give(type, (BUFFSUB_FIXED_CRIT_RATE_VALUE, thousandths), (BUFFSUB_ATTACK_TYPE, 4));
        // The chance is worked out for a punch, so one has to be thrown before it can be read.
        ring.Player.Command(CommandID.Jab_L);
        ring.Until(() => ring.Enemy.curState == BoxerState.Hit);

        Assert.That(ring.Player.lastAttackCritChance, Is.EqualTo(0.6f).Within(0.001f));
    }

    [Test]
    public void ADownedBoxerGetsItWhenHeStandsAgain()
    {
        using var ring = new TestRing();
        // An empty bar makes him count as down, and from here on buffs are not given at once.
        ring.Player.curDP = 0;
        Assert.That(ring.Player.Give(BUFF_ABILITY), Is.Null);
        Assert.That(ring.Player.Give(BuffGiving.Row(DEBUFF_POISON, BuffType.Debuff)), Is.Null);

        // He needs points again before the round resumes. The buff that was put off comes now, and
        // the debuff offered along with it is dropped.
        ring.Player.curDP = 100;
        ring.Player.OnRoundResumeAfterDown();

        Assert.That(ring.Player.GetActivatedBuffList().Select(buff => buff.MainAbilityType), Is.EqualTo(new[] { BUFF_ABILITY }), "no debuff for the downed");
    }

    [TestCase(0f, false, false)]
    [TestCase((float)BUFFSUB_IGNORE_ROUND, true, false)]
    [TestCase((float)BUFFSUB_IGNORE_END, true, true)]
    [TestCase((float)BUFFSUB_RAGE_DURATION, true, true)]
    [TestCase(0f, true, true, MEGAPUNCH_RAGEPOWER)]
    public void RoundsAndKnockDownsEndIt(float keeper, bool afterDown, bool afterRound, SkillAbilityType type = BUFF_ABILITY)
    {
        using var ring = new TestRing();
        // Set before the buff comes, as the count is held by the class and not by this ring.
        GameManager.currentRoundCount = 1;
        var buff = ring.Player.Give(type, ((SkillAbilityType)keeper, 1))!;
        // The same buff goes through the fall and then the end of the round, so one that the fall
        // has ended is still gone in the second check.
        ring.Player.skillSystem!.OnHitDown(ring.Player);
        Assert.That(!buff.HasLeft, Is.EqualTo(afterDown));

        ring.Player.skillSystem.OnRoundEnd();
        Assert.That((!buff.HasLeft, buff.Paused), Is.EqualTo((afterRound, afterRound)), "what stays waits for the next round");
    }

    /// <summary>A buff of his own, and a debuff that he has brought upon the other.</summary>
    /// <param name="stays">After a fall, after getting up, and after the round.</param>
    [TestCase(new[] { GearOptionType.BUFF_ABILITY_IGNORE_END }, new[] { true, true, true })]
    [TestCase(new[] { GearOptionType.BUFF_ABILITY_IGNORE_END_ONNYDOWN }, new[] { true, true, false })]
    [TestCase(new[] { GearOptionType.BUFF_ABILITY_IGNORE_END, GearOptionType.BUFF_ABILITY_OFF_DOWNRECOVERY }, new[] { true, false, false })]
    public void GearSaysWhatEndsIt(GearOptionType[] options, bool[] stays)
    {
        using var ring = new TestRing();
        GameManager.currentRoundCount = 1;
        // The player wears the options, and they also rule the debuff on the enemy, because he is
        // the one who brought it.
        foreach (var option in options)
            ring.Player.Wear(option, BuffGiving.Row(BUFF_ABILITY).BuffID, 1);
        foreach (var buff in new[]
        {
            ring.Player.Give(BUFF_ABILITY)!, ring.Enemy.Give(BuffGiving.Row(BUFF_ABILITY, BuffType.Debuff, BuffTarget.OPPONENT))!,
        })
        {
            var skills = buff.target.skillSystem!;
            // They run in this order on one buff, so once it has left, the later answers are false
            // too. In the third case getting up ends what the other option had kept through the
            // fall.
            Action[] moments = [() => skills.OnHitDown(buff.target), () => skills.OnDownRecovery(buff.target), skills.OnRoundEnd];
            Assert.That(moments.Select(moment =>
            {
                moment();
                return !buff.HasLeft;
            }), Is.EqualTo(stays), $"{buff.buffItemData.BuffType}");
        }
    }

    [Test]
    public void AProtectionTakesTheBlow()
    {
        using var ring = new TestRing();
        // It starts with two stacks, and each shock that it takes costs one. The third shock finds
        // nothing left to stop it.
        ring.Player.Give(BUFF_SHOCK_PROTECT, (BUFFSUB_STACKCOUNT, 2), (BUFFSUB_START_STACK, 2));

        Assert.That(Enumerable.Range(0, 3).Select(_ => ring.Player.Give(BUFF_SHOCK) != null), Is.EqualTo(new[] { false, false, true }));
    }

    [Test]
    public void SomeServeOnlySoManyPunches()
    {
        using var ring = new TestRing();
        var buff = ring.Player.Give(BUFF_ABILITY, (BUFFSUB_COUNT, 2))!;

        Assert.That(new[] { ring.Player, ring.Enemy, ring.Player }.Select(hitter =>
        {
            // A new listener for each punch, so that Count begins at zero and the wait can't end
            // on the result of an earlier one.
            var heard = ring.Listen<eInGameEvent.OnAttackResult>();
            hitter.Command(CommandID.Jab_L);
            // Both must be idle again, or the next command could fall into the punch or the hit
            // reaction.
            ring.Until(() => heard.Count > 0 && hitter.curState == BoxerState.Idle && hitter.opponent!.curState == BoxerState.Idle);
            return buff.HasLeft;
        }), Is.EqualTo(new[] { false, false, true }), "those of the other don't count");
    }

    /// <summary>Both stand in the armour of a mega punch.</summary>
    [Test]
    public void ABlowWearsOnlyTheArmourThatItHits()
    {
        using var ring = new TestRing();
        foreach (var boxer in new[] { ring.Player, ring.Enemy })
        {
            boxer.LearnAMegaPunch(MegaPunchType.Buff);
            boxer.AddRageGuage(1);
            boxer.Command(CommandID.MegaPunch);
            ring.Run(0.5f);
        }
        // Taken just before the blow, so that whatever the armour lost earlier doesn't count. own
        // > 0 below proves that he had armour that could have been worn down.
        var (own, other) = (ring.Player.shieldLeftValue, ring.Enemy.shieldLeftValue);
        var heard = ring.Listen<eInGameEvent.OnAttackResult>();
        ring.Player.Command(CommandID.Hook_L);
        ring.Until(() => heard.Count > 0);

        Assert.That((own > 0, ring.Player.shieldLeftValue == own, ring.Enemy.shieldLeftValue < other), Is.EqualTo((true, true, true)));
    }

    [Test]
    public void OfTwoConfusionsTheLongerOneStays()
    {
        using var ring = new TestRing();
        // The IDs differ, so these are three buffs and not stacks of one.
        var first = Confuse(1, 3);
        var second = Confuse(2, 5);
        ring.Run(0.1f);
        var third = Confuse(3, 2);
        ring.Run(0.1f);

        // The 5 seconds drive out the 3 that came before them, and the later 2 seconds can't
        // replace them. The time left decides, not the order.
        Assert.That((first.HasLeft, second.HasLeft, third.HasLeft), Is.EqualTo((true, false, true)));

        BaseBuff Confuse(int id, float seconds)
        {
            ring.Player.skillSystem!.AddBuffDirectly(BuffGiving.Row(DEBUFF_CONFUSION, id: id), BuffGiving.Abilities((BUFFSUB_DURATION, seconds)));
            // A new buff stands at the end of the list, so this is the one just added.
            return ring.Player.GetActivatedBuffList()[^1];
        }
    }

    [Test]
    public void AFullChargeBecomesTheBuff()
    {
        using var ring = new TestRing();
        var row = BuffGiving.AddToTable(BuffGiving.Row(BUFF_STAT_UP), (BUFFSUB_CHARGE_VALUE, 30), (BUFFSUB_DURATION, 10));
        ring.Player.Wear(GearOptionType.APPLY_BUFF_ON_CRIITICAL, row.BuffID, 1);
        ring.Player.Wear(GearOptionType.BUFF_CHARGE_UP_RATE_HOOK, row.BuffID, 25);

        // Nothing is charged yet: the query runs when the first check below reads it, and by then
        // the gear must be on.
        var gauges = Enumerable.Range(0, 3).Select(_ =>
        {
            ring.Player.skillSystem!.ExecuteChargeBuff(GearOptionType.APPLY_BUFF_ON_CRIITICAL, AttackType.Hook);
            return ring.Player.GetActivatedBuffList()[0].ChargeGage;
        });

        // 30 and a quarter more are 37.5, cut to 37, and twice that is 74. The third charge passes
        // 100, and the buff that takes the place of the charge has no gauge.
        Assert.That(gauges, Is.EqualTo(new int?[] { 37, 74, null }));
        Assert.That(ring.Player.GetActivatedBuffList()[0], Is.InstanceOf<StatUpBuff>());
    }

    [Test]
    public void ShieldsWearDownOneAfterTheOther()
    {
        using var ring = new TestRing();
        foreach (var (id, points) in new[] { (1, 40), (2, 70) })
        {
            // The share is worked out backwards from the points wanted, as the shield is a part of
            // the health: 40 / MaxHP of MaxHP is 40.
            ring.Enemy.skillSystem!.AddBuffDirectly(BuffGiving.Row(BUFF_CREATE_SHIELD, id: id), BuffGiving.Abilities(
                (BUFFSUB_SHIELD_STAT_TYPE, 1), (BUFFSUB_CALCULATE_HANDLER, points / TestRing.MaxHP), (BUFFSUB_DURATION, 10)));
        }

        var punch = new AttackResult(ring.Player, ring.Enemy, AttackResultType.Hit, 27, 90, 90, AttackFlag.None, NONE);
        // Passed by reference, because the shields lower the damage in the result itself.
        ring.Enemy.skillSystem!.OnCalcAttackResult(ref punch);

        Assert.That((punch.damageDP, punch.damageHP, punch.damageSP), Is.EqualTo((0f, 0f, 0f)));
        // The blow of 90 uses up the first shield with 40 and takes 50 of the other 70, which
        // leaves 20.
        Assert.That(ring.Enemy.curShield, Is.EqualTo(20).Within(0.01f));
    }

    /// <summary>A tick after each second, and one as it ends. The frames of the round are half a second long.</summary>
    [Test]
    public void PoisonHurtsMoreAndMore()
    {
        using var ring = new TestRing();
        ring.Player.skillSystem!.AddBuffDirectly(BuffGiving.Row(DEBUFF_POISON), BuffGiving.Abilities(
            (BUFFSUB_DEBUFF_DMG, 10), (BUFFSUB_POISON_INCREASEDMG, 2), (BUFFSUB_DURATION, 3)));
        var poison = ring.Player.GetActivatedBuffList()[0];
        List<float> ticks = [];
        while (!poison.HasLeft)
        {
            var before = ring.Player.curDP;
            // Update takes unscaled time, so half a second of the round is divided by its scale.
            GameTime.Update(0.5f / GameTime.RoundTimeScale);
            // Called by hand and not through the ring, so that the steps are exactly as long as
            // the test wants them.
            poison.OnUpdate();
            if (before > ring.Player.curDP)
                ticks.Add(before - ring.Player.curDP);
        }

        // The damage grows by 2 for each second that has passed: 10 + 2 × 1.5 = 13, 10 + 2 × 2.5 =
        // 15, and 10 + 2 × 3 = 16 at the end. With half-second frames the ticks come half a second
        // after the full one.
        Assert.That(ticks, Is.EqualTo(new[] { 13f, 15, 16 }).Within(0.01f));
    }

    [Test]
    public void ABuffThatEndsAsItBeginsIsNotHeld()
    {
        using var ring = new TestRing();
        var changes = ring.Listen<eInGameEvent.OnBuffChange>();
        ring.Player.Give(DEBUFF_APPLY_DMG, (BUFFSUB_APPLY_DMG_VALUE, 10));

        Assert.That(ring.Player.GetActivatedBuffList(), Is.Empty);
        Assert.That(changes.Select(change => change.IsAdded), Is.EqualTo([false]));
        // Null doesn't mean that it had no effect: the 10 points are taken both times, but the
        // buff has left before it could be returned.
        Assert.That(ring.Player.Give(DEBUFF_APPLY_DMG, (BUFFSUB_APPLY_DMG_VALUE, 10)), Is.Null);
        Assert.That(ring.Player.curDP, Is.EqualTo(TestRing.MaxHP - 20), "its group is free again");
    }

    [Test]
    public void ARestGoesOnAfterAKnockDown()
    {
        using var ring = new TestRing();
        ConstantTable.Items[ConstantsType.BuffCooltime] = 3;
        var skills = ring.Player.skillSystem!;
        skills.ApplySkillCooltime(SkillPrioritiesType.Shock);
        ring.Run(1);
        skills.OnHitDown(ring.Enemy);
        // These 4 seconds lie between the fall and the resume and must not count; otherwise the
        // rest of 3 would be over already.
        ring.Run(4);
        skills.OnRoundResumeAfterDown();

        // 1 second before the fall and 1.9 after it make 2.9 of 3, and 0.2 more complete it. This
        // rest runs in the ring's seconds, not in the faster ones of the round.
        ring.Run(1.9f);
        Assert.That(skills.CheckCompletedSkillCooltime(SkillPrioritiesType.Shock), Is.False);
        ring.Run(0.2f);
        Assert.That(skills.CheckCompletedSkillCooltime(SkillPrioritiesType.Shock), Is.True);
    }

    [Test]
    public void FallingHealthCountsInSteps()
    {
        using var ring = new TestRing();
        ConstantTable.Items[ConstantsType.GearOption_Target_HP_Decrease_640_1] = 25;
        // So short that the buff is gone after the 0.1 seconds below, and each check sees just
        // what its own change of health brought.
        var row = BuffGiving.AddToTable(BuffGiving.Row(BUFF_ABILITY), (BUFFSUB_DURATION, 0.01f));
        ring.Player.Wear(GearOptionType.TARGET_HP_DECREASE_APPLY_BUFF_640_1, row.BuffID, 1);
        ring.Player.Reset();

        var came = new[] { 0.9f, 0.75f, 0.4f, 0.3f, 0.1f }.Where(health =>
        {
            ring.Player.curHP = health * TestRing.MaxHP;
            var isThere = ring.Player.skillSystem!.CheckBuffActivated(row.BuffID);
            ring.Run(0.1f);
            return isThere;
        });

        // A step is 25 % of the health. 0.75 reaches the first, 0.4 is past the second at 0.5, and
        // 0.1 is past the third at 0.25; 0.9 and 0.3 cross none.
        Assert.That(came, Is.EqualTo(new[] { 0.75f, 0.4f, 0.1f }));
    }
}

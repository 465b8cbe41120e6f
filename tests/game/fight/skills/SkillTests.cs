using static Rules.Fight.Skills.SkillAbilityType;

namespace Game.Tests.Fight.Skills;

public sealed class SkillTests
{
    const int First = 11, Second = 12;

    static SkillItemData Jab(int id) => new() { Skill_ID = id, Skill_Type = SkillType.ACTIVE, Control = SkillControlType.JAB, Skill_Param = "Jab" };

    /// <summary>Shares of plain jabs and of both skills.</summary>
    [TestCase(eSkillGroup.Default, 50, eSkillGroup.Default, 50, new[] { 25f, 37.5f, 37.5f })]
    [TestCase(eSkillGroup.Default, 20, eSkillGroup.GearOption, 50, new[] { 40f, 20f, 40f })]
    [TestCase(eSkillGroup.Default, 30, eSkillGroup.Gear, 100, new[] { 70f, 30f, 0f })]
    public void SpecialPunchesComeByChance(eSkillGroup firstGroup, int firstChance, eSkillGroup secondGroup, int secondChance, float[] shares)
    {
        using var ring = new TestRing();
        ring.Player.Learn(firstGroup, Jab(First), (ACTIVE_CHANCE, firstChance));
        ring.Player.Learn(secondGroup, Jab(Second), (ACTIVE_CHANCE, secondChance));

        var punches = Enumerable.Range(0, 20000).Select(_ => ring.Player.skillSystem!.CheckSkillAppearRateUp(SkillControlType.JAB)?.Skill_ID ?? 0)
            .CountBy(id => id).ToDictionary();

        Assert.That(new[] { 0, First, Second }.Select(id => punches.GetValueOrDefault(id) / 200f), Is.EqualTo(shares).Within(1.5f));
    }

    /// <summary>Shares of hits that bring nothing, and of the buffs of a seldom and of a likely skill: one hit never brings both.</summary>
    [Test]
    public void TheLikelierBuffComesMoreOften()
    {
        using var ring = new TestRing();
        foreach (var (id, chance) in new[] { (First, 25), (Second, 75) })
            ring.Player.Learn(eSkillGroup.Default, new() { Skill_ID = id, Skill_Type = SkillType.BUFF, Skill_Param = $"{BuffGiving.AddToTable(BuffGiving.Row(BUFF_STAT_UP, id: 1000 + id)).BuffID}" },
                (BUFFSUB_CHANCE_RATE, chance), (BUFFSUB_DURATION, 1));
        var comes = ring.Listen<eInGameEvent.OnSkillBuff>();
        for (var hit = 0; hit < 10000; hit++)
        {
            ring.Player.skillSystem!.OnAttackResult(new(ring.Player, ring.Enemy, AttackResultType.Hit, 0, 0, 0, AttackFlag.None, NONE));
            ring.Player.skillSystem.RemoveBuffAll();
        }

        var shares = new[] { First, Second }.Select(id => comes.Count(buff => buff.SkillId == id) / 100f).ToArray();
        Assert.That(shares.Prepend(100 - shares.Sum()), Is.EqualTo(new[] { 25, 6.25f, 68.75f }).Within(2));
    }

    [Test]
    public void ASpecialPunchHitsHarderAndBringsItsBuff()
    {
        using var ring = new TestRing();
        ConstantTable.Items[ConstantsType.DefaultRateOfCritical] = 0;
        var weakness = BuffGiving.AddToTable(BuffGiving.Row(DEBUFF_STAT_DOWN, BuffType.Debuff, BuffTarget.OPPONENT),
            (BUFFSUB_CHANCE_RATE, 100), (BUFFSUB_DURATION, 5), (BUFFSUB_STAT_DOWN_TYPE, 0), (BUFFSUB_STAT_DOWN_LEVEL, 3));
        ring.Player.Learn(eSkillGroup.Default, Jab(First), (ACTIVE_CHANCE, 100), (ACTIVE_POWER_V, 80), (BUFF_ABILITY, weakness.BuffID));

        ring.Player.Command(CommandID.Jab_L);
        ring.Until(() => ring.Enemy.curDP < TestRing.MaxHP);

        Assert.That(TestRing.MaxHP - ring.Enemy.curDP, Is.GreaterThan(90));
        Assert.That(ring.Enemy.Level(StatType.POWER_JAB), Is.EqualTo(7));
        Assert.That(ring.Player.LastUseSkill?.Skill_ID, Is.EqualTo(First));
    }

    /// <summary>What a special punch leaves never comes with a plain one, also not right after it.</summary>
    [Test]
    public void APlainPunchLeavesNothing()
    {
        using var ring = new TestRing();
        var weakness = BuffGiving.AddToTable(BuffGiving.Row(DEBUFF_STAT_DOWN, BuffType.Debuff, BuffTarget.OPPONENT),
            (BUFFSUB_CHANCE_RATE, 100), (BUFFSUB_DURATION, 0.5f), (BUFFSUB_STAT_DOWN_TYPE, 0), (BUFFSUB_STAT_DOWN_LEVEL, 3));
        ring.Player.Learn(eSkillGroup.Default, Jab(First), (ACTIVE_CHANCE, 0), (BUFF_ABILITY, weakness.BuffID));
        ring.Player.skillSystem!.SkillExecute(ring.Player.skillSystem.GetSkillItem(First));

        var comes = ring.Listen<eInGameEvent.OnBuffChange>();
        for (var i = 0; i < 3; i++)
        {
            var before = ring.Enemy.curDP;
            ring.Player.Command(CommandID.Jab_L);
            ring.Until(() => ring.Enemy.curDP < before);
            ring.Until(() => ring.Player.curState == BoxerState.Idle);
        }

        Assert.That(comes, Is.Empty);
    }

    /// <summary>Those that hit whoever has it, of one kind.</summary>
    [TestCase("Enemy", 1, 0.7f)]
    [TestCase("Enemy", 2, 1f)]
    [TestCase("Player", 1, 1f)]
    public void ABuffSoftensSpecialPunches(string owner, int punch, float rate)
    {
        Assert.That(DamageOfASpecialJab(ring => (owner == "Enemy" ? ring.Enemy : ring.Player).Give(BUFF_SKILL_DAMAGE_REDUCE, (BUFFSUB_ATTACK_TYPE, punch), (BUFFSUB_DAMAGE_VALUE, 30)))
            / DamageOfASpecialJab(_ => { }), Is.EqualTo(rate).Within(0.01f));

        static float DamageOfASpecialJab(Action<TestRing> prepare)
        {
            using var ring = new TestRing();
            ConstantTable.Items[ConstantsType.DefaultRateOfCritical] = 0;
            prepare(ring);
            ring.Player.Learn(eSkillGroup.Default, Jab(First), (ACTIVE_CHANCE, 100), (ACTIVE_POWER_V, 80));
            ring.Player.Command(CommandID.Jab_L);
            ring.Until(() => ring.Enemy.curDP < TestRing.MaxHP);
            return TestRing.MaxHP - ring.Enemy.curDP;
        }
    }

    /// <summary>The machines of the gym help special punches, each one kind.</summary>
    [TestCase(StatType.SKILLDAMAGE_JAB, 87)]
    [TestCase(StatType.SKILLDAMAGE_HOOK, 0)]
    public void TrainingStrengthensSpecialPunches(StatType trained, float more)
    {
        Assert.That(DamageOfAJab(level: 10) - DamageOfAJab(level: 0), Is.EqualTo(more).Within(1));

        float DamageOfAJab(int level)
        {
            using var ring = new TestRing();
            ConstantTable.Items[ConstantsType.DefaultRateOfCritical] = 0;
            ring.Player.characterData!.GymStatData = new();
            ring.Player.characterData.GymStatData.UpdateStat(trained, level, 0);
            ring.Player.LearnASpecialPunch(SkillControlType.JAB);
            ring.Player.Command(CommandID.Jab_L);
            ring.Until(() => ring.Enemy.curDP < TestRing.MaxHP);
            return TestRing.MaxHP - ring.Enemy.curDP;
        }
    }

    [TestCase(First, true)]
    [TestCase(Second, false)]
    public void ACertainMegaPunchTurnsTheDummyIntoABuff(int hits, bool comes)
    {
        using var ring = new TestRing();
        var real = BuffGiving.AddToTable(BuffGiving.Row(BUFF_ABILITY), (BUFFSUB_DURATION, 10));
        var dummy = BuffGiving.AddToTable(
            BuffGiving.Row(BUFF_CHANGE_TARGET_BUFF), (BUFFSUB_BUFFTRIGGER_TARGETSKILL, First), (BUFFSUB_CHANGE_TARGET_BUFF, real.BuffID));
        ring.Player.Wear(GearOptionType.APPLY_DUMMYBUFF_ON_TARGET_SKILL_HIT, dummy.BuffID, 1);

        ring.Player.skillSystem!.ExecuteTargetBuff(GearOptionType.APPLY_DUMMYBUFF_ON_TARGET_SKILL_HIT, hits);

        Assert.That(ring.Player.skillSystem.CheckBuffActivated(real.BuffID), Is.EqualTo(comes));
    }

    [TestCase(ACTIVATE_PER_ROUND, 1, new[] { true, false, true })]
    [TestCase(ACTIVATE_PER_GAME, 2, new[] { true, true, false })]
    [TestCase(NONE, 0, new[] { true, true, true })]
    public void SomeSkillsHelpOnlySoOften(SkillAbilityType limit, int times, bool[] expected)
    {
        using var ring = new TestRing();
        ring.Player.Learn(eSkillGroup.Default, new() { Skill_ID = First, Skill_Type = SkillType.PASSIVE }, (limit, times));
        var skills = ring.Player.skillSystem!;

        List<bool> may = [skills.CheckActiveChance(First), skills.CheckActiveChance(First)];
        skills.OnRoundEnd();
        may.Add(skills.CheckActiveChance(First));

        Assert.That(may, Is.EqualTo(expected));
    }

    [Test]
    public void ASkillThatIsGoneLeavesNothing()
    {
        using var ring = new TestRing();
        var row = new SkillItemData { Skill_ID = First, Skill_Type = SkillType.PASSIVE };
        ring.Player.Learn(eSkillGroup.Default, row, (POWER_HOOK_STAT_VARIATION, 5), (PASSIVE_GUARD_COUNTER, 20));
        ring.Player.skillSystem!.AddSkill(eSkillGroup.Gear, new SkillItem { Skill_ID = First });
        Assert.That((ring.Player.Level(StatType.POWER_HOOK), ring.Player.GetPassiveSkillExecuteAbility(PASSIVE_GUARD_COUNTER)), Is.EqualTo((15, 20f)));

        ring.Player.skillSystem.RemoveSkill(First);
        Assert.That((ring.Player.Level(StatType.POWER_HOOK), ring.Player.GetPassiveSkillExecuteAbility(PASSIVE_GUARD_COUNTER)), Is.EqualTo((10, 0f)));
        Assert.That(ring.Player.skillSystem.GetSkillList(eSkillGroup.Default), Is.Empty);
    }

    /// <summary>What sets off the buff of a skill that is a buff itself.</summary>
    [TestCase(ANGER_IGNORE_PAIN, 1f, "rage")]
    [TestCase(PASSIVE_ACCUMULATE_RAGE_GAUGE, 1f, "unused rage")]
    [TestCase(PASSIVE_CLINCH_ENABLED_BY_RAGE, 0.5f, "half the rage")]
    [TestCase(PASSIVE_CLINCH_ENABLED_BY_DP, 0.3f, "few defence points")]
    [TestCase(BUFFSUB_SHIELD_TRIGGER_ROUND_START, 2f, "a round")]
    public void BuffSkillsWaitForTheirMoment(SkillAbilityType trigger, float value, string moment)
    {
        using var ring = new TestRing();
        var buff = BuffGiving.AddToTable(BuffGiving.Row(BUFF_ABILITY));
        ring.Player.Learn(eSkillGroup.Default, new() { Skill_ID = First, Skill_Type = SkillType.BUFF, Skill_Param = $"{buff.BuffID}" },
            (trigger, value), (BUFFSUB_DURATION, 20));
        ring.Run(0.1f);
        Assert.That(ring.Player.skillSystem!.CheckBuffActivated(buff.BuffID), Is.False);

        switch (moment)
        {
            case "rage": ring.Player.AddRageGuage(1); break;
            case "unused rage": ring.Player.AddRageGuage(1); ring.Player.ProcForceGauge(0); break;
            case "half the rage": ring.Player.AddRageGuage(0.5f); break;
            case "few defence points": ring.Player.curDP = 0.25f * TestRing.MaxHP; break;
            default: GameManager.currentRoundCount = 2; ring.Player.OnRoundStart(); break;
        }

        Assert.That(ring.Player.skillSystem.CheckBuffActivated(buff.BuffID));
    }
}

using System.Reflection;
using Game.Tests.UI.Answers;
using static Rules.Gear.GearOptionType;

namespace Game.Tests.Fight.Skills;

/// <summary>Gear brings buffs when something happens in a match. Each option hears of the real thing.</summary>
public sealed class GearBuffTests
{
    const int Buff = 7001;

    static readonly Dictionary<string, Action<TestRing>> Scenes = new()
    {
        ["a jab lands"] = ring => Land(ring, CommandID.Jab_L),
        ["a hook lands"] = ring => Land(ring, CommandID.Hook_L),
        ["an uppercut lands"] = ring => Land(ring, CommandID.Uppercut_R),
        ["a critical jab lands"] = ring => LandCritically(ring, CommandID.Jab_L),
        ["a critical hook lands"] = ring => LandCritically(ring, CommandID.Hook_L),
        ["a critical uppercut lands"] = ring => LandCritically(ring, CommandID.Uppercut_L),
        ["a jab lands in a rage"] = ring => LandInARage(ring, CommandID.Jab_L),
        ["a hook lands in a rage"] = ring => LandInARage(ring, CommandID.Hook_L),
        ["an uppercut lands in a rage"] = ring => LandInARage(ring, CommandID.Uppercut_L),
        ["he dodges a jab"] = ring => Dodge(ring.Player, ring.Enemy, CommandID.Jab_L, ring),
        ["he dodges a hook"] = ring => Dodge(ring.Player, ring.Enemy, CommandID.Hook_L, ring),
        ["he dodges an uppercut"] = ring => Dodge(ring.Player, ring.Enemy, CommandID.Uppercut_L, ring),
        ["the other dodges"] = ring => Dodge(ring.Enemy, ring.Player, CommandID.Jab_L, ring),
        ["he dodges a jab while he bleeds"] = ring => { Bleed(ring); Dodge(ring.Player, ring.Enemy, CommandID.Jab_L, ring); },
        ["he guards a hook while he bleeds"] = ring => { Bleed(ring); Guard(ring, CommandID.Hook_L); },
        ["he dodges a hook while he bleeds"] = ring => { Bleed(ring); Dodge(ring.Player, ring.Enemy, CommandID.Hook_L, ring); },
        ["he guards an uppercut while he bleeds"] = ring => { Bleed(ring); Guard(ring, CommandID.Uppercut_L); },
        ["he gets a debuff"] = Bleed,
        ["he rages"] = ring => ring.Player.AddRageGuage(1),
        ["the other rages"] = ring => ring.Enemy.AddRageGuage(1),
        ["his rage ends"] = ring => { ring.Player.AddRageGuage(1); ring.Player.ProcForceGauge(0); },
        ["the match begins"] = ring => StartRound(ring, 1),
        ["he relieves another"] = ring => ring.Player.TagCharacter(),
        ["round 2 begins"] = ring => StartRound(ring, 2),
        ["round 3 begins"] = ring => StartRound(ring, 3),
        ["he is stunned"] = ring => ring.Player.GroggyForce(),
        ["his stun ends"] = ring => { ring.Player.GroggyForce(); ring.Run(4); },
        ["his shield comes"] = ring => ring.Player.curShield = 50,
        ["he loses a tenth of his health"] = ring => ring.Player.ProcDamage(TestRing.MaxHP * 0.15f, 10),
        ["he gets up"] = GetUp,
        ["he has clinched"] = Clinch,
        ["he recovers from swaying"] = ring => { ring.Player.groggySystem!.ChangeState(GroggyState.Warning); ring.Run(10); },
        ["he has worked hard"] = ring => ring.Player.staminaSystem!.StaminaConsume(2, false),
        ["he guards a jab while he bleeds"] = ring => { Bleed(ring); Guard(ring, CommandID.Jab_L); },
        ["he guards a hook"] = ring => Guard(ring, CommandID.Hook_L),
        ["he hides behind his guard"] = ring => { ring.Player.Command(CommandID.Block); ring.Run(2); },
        ["he lands a special jab"] = ring => LandASpecialPunch(ring, SkillControlType.JAB, CommandID.Jab_L),
        ["he lands a special hook"] = ring => LandASpecialPunch(ring, SkillControlType.HOOK, CommandID.Hook_L),
        ["he lands a special uppercut"] = ring => LandASpecialPunch(ring, SkillControlType.UPPERCUT, CommandID.Uppercut_L),
        ["his mega punch lands"] = ring => LandAMegaPunch(ring, 0),
        ["his mega punch lands critically"] = ring => LandAMegaPunch(ring, 1000),
        ["his armour is over"] = ring =>
        {
            ring.Player.LearnAMegaPunch(MegaPunchType.Buff);
            ring.Player.AddRageGuage(1);
            ring.Player.Command(CommandID.MegaPunch);
            ring.Run(3);
        },
        ["his shield breaks"] = ring =>
        {
            ring.Player.Give(SkillAbilityType.BUFF_CREATE_SHIELD, (SkillAbilityType.BUFFSUB_SHIELD_STAT_TYPE, 1), (SkillAbilityType.BUFFSUB_CALCULATE_HANDLER, 0.001f));
            ring.Enemy.Command(CommandID.Hook_L);
            ring.Run(1);
        },
        ["the other is weak"] = ring => ring.Enemy.ProcDamage(TestRing.MaxHP * 0.6f, 10),
    };

    [TestCase(APPLY_BUFF_ON_JAB, "a jab lands")]
    [TestCase(APPLY_BUFF_ON_HOOK, "a hook lands")]
    [TestCase(APPLY_BUFF_ON_UPPER, "an uppercut lands")]
    [TestCase(JAB_NORMAL_HIT_APPLY_BUFF, "a jab lands")]
    [TestCase(HOOK_NORMAL_HIT_APPLY_BUFF, "a hook lands")]
    [TestCase(UPPER_NORMAL_HIT_APPLY_BUFF, "an uppercut lands")]
    [TestCase(ALL_CTR_NORMAL_HIT_APPLY_BUFF, "an uppercut lands")]
    [TestCase(APPLY_BUFF_ON_JUSTHIT_START, "a jab lands")]
    [TestCase(APPLY_BUFF_ON_CRIITICAL, "a critical jab lands")]
    [TestCase(JAB_CRIT_HIT_APPLY_BUFF, "a critical jab lands")]
    [TestCase(HOOK_CRIT_HIT_APPLY_BUFF, "a critical hook lands")]
    [TestCase(UPPER_CRIT_HIT_APPLY_BUFF, "a critical uppercut lands")]
    [TestCase(APPLY_BUFF_ON_ATTACK_IN_RAGE, "a jab lands in a rage")]
    [TestCase(APPLY_BUFF_ON_JAB_IN_RAGE, "a jab lands in a rage")]
    [TestCase(APPLY_BUFF_ON_HOOK_IN_RAGE, "a hook lands in a rage")]
    [TestCase(APPLY_BUFF_ON_UPPER_IN_RAGE, "an uppercut lands in a rage")]
    [TestCase(APPLY_BUFF_ON_EVADE, "he dodges a jab")]
    [TestCase(APPLY_BUFF_ON_JAB_EVEDE, "he dodges a jab")]
    [TestCase(APPLY_BUFF_ON_HOOK_EVEDE, "he dodges a hook")]
    [TestCase(APPLY_BUFF_ON_UPPER_EVEDE, "he dodges an uppercut")]
    [TestCase(APPLY_BUFF_ON_ENEMY_EVADE, "the other dodges")]
    [TestCase(JAB_EVADE_SUCCESS_APPLY_BUFF, "he dodges a jab while he bleeds")]
    [TestCase(HOOK_GUARD_SUCCESS_APPLY_BUFF, "he guards a hook while he bleeds")]
    [TestCase(HOOK_EVADE_SUCCESS_APPLY_BUFF, "he dodges a hook while he bleeds")]
    [TestCase(UPPER_GUARD_SUCCESS_APPLY_BUFF, "he guards an uppercut while he bleeds")]
    [TestCase(TARGET_DEBUFF_GET_APPLY_BUFF, "he gets a debuff")]
    [TestCase(APPLY_BUFF_ON_RAGE, "he rages")]
    [TestCase(APPLY_BUFF_ON_RAGE_START, "he rages")]
    [TestCase(APPLY_BUFF_ON_ENEMY_RAGE, "the other rages")]
    [TestCase(RAGE_END_APPLY_BUFF_ON, "his rage ends")]
    [TestCase(APPLY_BUFF_ON_GAME_START, "the match begins")]
    [TestCase(APPLY_BUFF_ON_GAME_START, "he relieves another")]
    [TestCase(EACH_ROUND_START_ACTIVE_BUFF, "he relieves another")]
    [TestCase(APPLY_BUFF_ON_ROUND_2_START, "round 2 begins")]
    [TestCase(APPLY_BUFF_ON_ROUND_3_START, "round 3 begins")]
    [TestCase(EACH_ROUND_START_ACTIVE_BUFF, "round 2 begins")]
    [TestCase(GROGGY_CONDITION_START_APPLY_BUFF, "he is stunned")]
    [TestCase(APPLY_BUFF_ON_GROGGY_END, "his stun ends")]
    [TestCase(APPLY_TARGET_BUFF_WHILE_SHIELD_ACTIVE, "his shield comes")]
    [TestCase(TARGET_HP_DECREASE_APPLY_BUFF_640_1, "he loses a tenth of his health")]
    [TestCase(APPLY_BUFF_ON_ENEMYHP, "the other is weak")]
    [TestCase(APPLY_BUFF_ON_DOWNRECOVER, "he gets up")]
    [TestCase(APPLY_BUFF_ON_CLINCH, "he has clinched")]
    [TestCase(APPLY_BUFF_ON_GROGGYWARNING_TIME_OUT, "he recovers from swaying")]
    [TestCase(USE_STAMINA_TARGET_VALUE_ACTIVE_BUFF_620_2, "he has worked hard")]
    [TestCase(JAB_GUARD_SUCCESS_APPLY_BUFF, "he guards a jab while he bleeds")]
    [TestCase(APPLY_BUFF_ON_GUARD, "he hides behind his guard")]
    [TestCase(APPLY_BUFF_ON_GUARD_SUCCESS_CHARGE, "he guards a hook")]
    [TestCase(APPLY_BUFF_ON_EVADE_CHARGE, "he dodges a jab")]
    [TestCase(APPLY_BUFF_ON_JAB_CHARGE, "a jab lands")]
    [TestCase(APPLY_BUFF_ON_MEGAPUNCH_CAST, "his mega punch lands")]
    [TestCase(MEGAPUNCH_APPLY_BUFF, "his mega punch lands")]
    [TestCase(MEGA_CRIT_HIT_APPLY_BUFF, "his mega punch lands critically")]
    [TestCase(APPLY_BUFF_ON_MEGAPUNCH_CRITICAL, "his mega punch lands critically")]
    [TestCase(APPLY_BUFF_ON_BUFF_MEGAPUNCH_END, "his armour is over")]
    [TestCase(EACH_BARRIER_END_APPLY_BUFF, "his shield breaks")]
    [TestCase(SKILL_APPLY_BUFF, "he lands a special jab")]
    [TestCase(SKILL_HIT_APPLY_BUFF, "he lands a special jab")]
    [TestCase(JAB_ACTIVE_SKILL_HIT_APPLY_BUFF, "he lands a special jab")]
    [TestCase(HOOK_ACTIVE_SKILL_HIT_APPLY_BUFF, "he lands a special hook")]
    [TestCase(UPPER_ACTIVE_SKILL_HIT_APPLY_BUFF, "he lands a special uppercut")]
    public void ItComesWhen(GearOptionType option, string scene)
    {
        using var ring = new TestRing();
        BuffGiving.AddToTable(BuffGiving.Row(SkillAbilityType.BUFF_ABILITY, id: Buff),
            (SkillAbilityType.BUFFSUB_DURATION, 10), (SkillAbilityType.BUFFSUB_ENEMYHP_CONDITION_LESS, 50), (SkillAbilityType.BUFFSUB_CHARGE_VALUE, 100), (SkillAbilityType.BUFFSUB_LEVEL_VALUE, 0));
        foreach (var ability in SkillTable.Instance.SkillAbilities.Where(ability => ability.AbilityType == SkillAbilityType.BUFFSUB_LEVEL_VALUE))
            ability.AbilityValue = ability.Level;
        ring.Player.Wear(option, Buff, 2);
        ring.Player.skillSystem!.ResetHPDecreaseOptions();
        ring.Run(0.1f);
        Assert.That(ring.Player.skillSystem.CheckBuffActivated(Buff), Is.False, "before");

        Scenes[scene](ring);

        Assert.That(ring.Player.GetActivatedBuffList().Find(buff => buff.BuffId == Buff)?.GetAbilityValue(SkillAbilityType.BUFFSUB_LEVEL_VALUE), Is.EqualTo(2), "after, at the level of the gear");
    }

    /// <summary>Whoever wears all of these options at once gets from each what it says, only then, and as long as it says.</summary>
    [Test]
    public void EachComesOnlyInItsMoments()
    {
        GearOptionType[] options = [.. typeof(GearBuffTests).GetMethod(nameof(ItComesWhen))!.GetCustomAttributes<TestCaseAttribute>().Select(one => (GearOptionType)one.Arguments[0]!).Distinct()];
        Told.Compare("../../fight/skills/gearbuffs.txt", Scenes.Select(scene =>
        {
            using var ring = new TestRing();
            BuffGiving.AddToTable([.. options.Select((_, place) => BuffGiving.Row(SkillAbilityType.BUFF_ABILITY, id: Buff + place))],
                (SkillAbilityType.BUFFSUB_DURATION, 60), (SkillAbilityType.BUFFSUB_ENEMYHP_CONDITION_LESS, 50), (SkillAbilityType.BUFFSUB_CHARGE_VALUE, 100));
            foreach (var (place, option) in options.Index())
                ring.Player.Wear(option, Buff + place, 1);
            ring.Player.skillSystem!.ResetHPDecreaseOptions();
            List<string> came = [];
            InGameEventBusManager.Instance.AddEventSubscribe<eInGameEvent.OnBuffChange>(e =>
            {
                if (e.Buff.BuffID - Buff is >= 0 and var place && place < options.Length)
                    came.Add($"{options[place]}{(e.Boxer == ring.Player ? "" : " (the other)")}{(e.IsAdded ? "" : " goes")}");
            });
            ring.Run(0.1f);
            scene.Value(ring);
            ring.Run(0.1f);
            return $"{scene.Key}: {string.Join(", ", came.Distinct().Order(StringComparer.Ordinal))}";
        }));
    }

    /// <param name="seconds">What a jab, a hook and an uppercut add, each to his own buff and to that of the other.</param>
    [TestCase(INCREASE_TIME_BUFF, new[] { 5f, 0, 10, 0, 15, 0 })]
    [TestCase(INCREASE_TIME_DEBUFF, new[] { 0, 5f, 0, 10, 0, 15 })]
    [TestCase(INCREASE_TIME_BUFF_ON_JAB, new[] { 0, 1f, 0, 0, 0, 0 })]
    [TestCase(INCREASE_TIME_BUFF_ON_HOOK, new[] { 0, 0, 0, 1f, 0, 0 })]
    [TestCase(INCREASE_TIME_BUFF_ON_UPPER, new[] { 0, 0, 0, 0, 0, 1f })]
    public void BlowsMakeABuffLast(GearOptionType option, float[] seconds)
    {
        using var ring = new TestRing();
        ring.Player.Wear(option, Buff, 100);
        BaseBuff[] buffs = [.. new[] { ring.Player, ring.Enemy }.Select(boxer =>
            boxer.Give(BuffGiving.Row(SkillAbilityType.BUFF_ABILITY, id: Buff), (SkillAbilityType.BUFFSUB_DURATION, 60))!)];

        Assert.That(new[] { CommandID.Jab_L, CommandID.Hook_L, CommandID.Uppercut_L }.SelectMany(punch =>
        {
            float[] before = [.. buffs.Select(buff => buff.Duration)];
            Land(ring, punch);
            ring.Run(2);
            return buffs.Zip(before, (buff, time) => buff.Duration - time);
        }), Is.EqualTo(seconds).Within(0.01f));
    }

    /// <summary>However short its own time is.</summary>
    [Test]
    public void WhatComesWithTheOthersRageGoesWithIt()
    {
        using var ring = new TestRing();
        BuffGiving.AddToTable(BuffGiving.Row(SkillAbilityType.BUFF_ABILITY, id: Buff), (SkillAbilityType.BUFFSUB_DURATION, 1));
        ring.Player.Wear(APPLY_BUFF_ON_ENEMY_RAGE, Buff, 1);
        ring.Enemy.AddRageGuage(1);
        ring.Run(0.1f);
        var buff = ring.Player.GetActivatedBuffList()[0];
        ring.Until(() => ring.Enemy.rageGauge <= 0.5f);
        Assert.That(buff.RemainTimeNorm, Is.EqualTo(0.5f).Within(0.02f));

        ring.Until(() => !ring.Enemy.isRage);
        ring.Run(0.1f);
        Assert.That(buff.HasLeft);
    }

    /// <summary>Health of the boxer and of his opponent, as shares.</summary>
    [TestCase(SkillAbilityType.BUFFSUB_HP_COMPARE_LOWER_THEN_NPC, 0.5f, 0.8f, true)]
    [TestCase(SkillAbilityType.BUFFSUB_HP_COMPARE_LOWER_THEN_NPC, 0.8f, 0.5f, false)]
    [TestCase(SkillAbilityType.BUFFSUB_HP_COMPARE_LOWER_THEN_NPC, 0.5f, 0.5f, false)]
    [TestCase(SkillAbilityType.BUFFSUB_HP_COMPARE_UPPER_THEN_NPC, 0.8f, 0.5f, true)]
    [TestCase(SkillAbilityType.BUFFSUB_HP_COMPARE_UPPER_THEN_NPC, 0.5f, 0.5f, false)]
    [TestCase(SkillAbilityType.BUFFSUB_ENEMYHP_CONDITION_MORE, 0.5f, 0.8f, true)]
    [TestCase(SkillAbilityType.BUFFSUB_ENEMYHP_CONDITION_MORE, 0.5f, 0.7f, false)]
    public void SomeHoldAsHealthStands(SkillAbilityType condition, float own, float other, bool holds)
    {
        using var ring = new TestRing();
        BuffGiving.AddToTable(BuffGiving.Row(SkillAbilityType.BUFF_ABILITY, id: Buff), (condition, 75), (SkillAbilityType.BUFFSUB_DURATION, 999999));
        ring.Player.Wear(APPLY_BUFF_ON_ENEMYHP, Buff, 1);

        (ring.Player.curHP, ring.Enemy.curHP) = (own * TestRing.MaxHP, other * TestRing.MaxHP);
        ring.Run(0.1f);

        Assert.That(ring.Player.skillSystem!.CheckBuffActivated(Buff), Is.EqualTo(holds));
    }

    /// <summary>What else came with it stays, though it is of the same kind.</summary>
    [Test]
    public void OnlyTheBuffThatTheGearNamesEndsWithAStun()
    {
        using var ring = new TestRing();
        BuffItemData[] rows = [.. new[] { Buff, Buff + 1 }.Select(id => BuffGiving.Row(SkillAbilityType.BUFF_ABILITY, id: id))];
        BuffGiving.AddToTable(rows, (SkillAbilityType.BUFFSUB_DURATION, 60));
        foreach (var row in rows)
            ring.Player.Wear(GROGGY_CONDITION_START_APPLY_BUFF, row.BuffID, 1);
        ring.Player.Wear(GROGGY_CONDITION_END_DELETE_BUFF, Buff, 1);

        Scenes["his stun ends"](ring);

        Assert.That(rows.Select(row => ring.Player.skillSystem!.CheckBuffActivated(row.BuffID)), Is.EqualTo(new[] { false, true }));
    }

    /// <summary>The debuff fells him in the middle of the blow, which would fell him again at its end, or would have left him standing.</summary>
    [TestCase(ALL_CTR_NORMAL_HIT_APPLY_BUFF, CommandID.Jab_L, 2f)]
    [TestCase(HOOK_ACTIVE_SKILL_HIT_APPLY_BUFF, CommandID.Hook_L, 1f)]
    public void WhoeverFallsByADebuffOfABlowFallsOnce(GearOptionType option, CommandID punch, float share)
    {
        using var ring = new TestRing();
        var falls = ring.Listen<eInGameEvent.OnDown>();
        BuffGiving.AddToTable(BuffGiving.Row(SkillAbilityType.DEBUFF_APPLY_DMG, BuffType.Debuff, BuffTarget.OPPONENT, Buff),
            (SkillAbilityType.BUFFSUB_APPLY_DMG_VALUE, share * TestRing.MaxHP));
        ring.Player.Wear(option, Buff, 1);
        ring.Player.LearnASpecialPunch(SkillControlType.HOOK);

        ring.Player.Command(punch);
        ring.Until(() => ring.Enemy.isDown);
        ring.Run(0.1f);

        Assert.That((falls.Count, ring.Enemy.GetDownCount(), ring.Enemy.curState), Is.EqualTo((1, 1, BoxerState.Down)));
    }

    static void Land(TestRing ring, CommandID punch)
    {
        ring.Player.Command(punch);
        ring.Until(() => ring.Enemy.curState == BoxerState.Hit);
    }

    static void LandCritically(TestRing ring, CommandID punch)
    {
        ring.Player.Give(SkillAbilityType.BUFF_FIXED_CRIT_RATE,
            (SkillAbilityType.BUFFSUB_FIXED_CRIT_RATE_VALUE, 1000), (SkillAbilityType.BUFFSUB_ATTACK_TYPE, 4));
        Land(ring, punch);
    }

    static void LandInARage(TestRing ring, CommandID punch)
    {
        ring.Player.AddRageGuage(1);
        Land(ring, punch);
    }

    static void LandASpecialPunch(TestRing ring, SkillControlType kind, CommandID punch)
    {
        ring.Player.LearnASpecialPunch(kind);
        Land(ring, punch);
    }

    static void LandAMegaPunch(TestRing ring, int critical)
    {
        ring.Player.LearnAMegaPunch();
        ring.Player.Wear(FIXED_MEGAPUNCH_CRIT_RATE, 0, critical);
        ring.Player.AddRageGuage(1);
        ring.Player.Command(CommandID.MegaPunch);
        ring.Until(() => ring.Enemy.curDP < TestRing.MaxHP);
        ring.Run(1);
    }

    static void Clinch(TestRing ring)
    {
        AttackAttributeTable.instance!.clinchAttribute = new() { _AnimName = "Clinch", _HitBeginTime = 0.35f, _HitEndTime = 0.55f, _Duration = 1 };
        ring.Player.ClinchEnable();
        ring.Player.Command(CommandID.Clinch);
        ring.Until(() => ring.Player.isClinching);
        ring.Until(() => !ring.Player.isClinching);
    }

    static void GetUp(TestRing ring)
    {
        ring.Player.curDP = 1;
        ring.Enemy.Command(CommandID.Jab_L);
        ring.Until(() => ring.Player.curState == BoxerState.Recovery);
        while (ring.Player.curState == BoxerState.Recovery)
        {
            GameManager.recoveryTouchCount++;
            ring.Run(0.203125f);
        }

        ring.Player.skillSystem!.OnRoundResumeAfterDown();
    }

    static void Dodge(Character boxer, Character hitter, CommandID punch, TestRing ring)
    {
        hitter.Command(punch);
        ring.Run(Math.Max(0, hitter.hitBeginTime - Clock.time - 0.1f));
        boxer.Command(CommandID.Evade_R);
        ring.Until(() => boxer.isSuccessEvade);
    }

    static void Guard(TestRing ring, CommandID punch)
    {
        ring.Player.Command(CommandID.Block);
        ring.Enemy.Command(punch);
        ring.Run(0.8f);
    }

    static void Bleed(TestRing ring)
    {
        var row = BuffGiving.Row(SkillAbilityType.DEBUFF_BLEEDING, BuffType.Debuff, BuffTarget.OPPONENT);
        row.Target_Weapons_Buff = true;
        ring.Player.Give(row);
    }

    static void StartRound(TestRing ring, int number)
    {
        GameManager.currentRoundCount = number;
        ring.Player.OnRoundStart();
    }
}

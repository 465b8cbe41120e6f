/*
 * Tests mega punches between the two boxers of a TestRing, from the damage formula up to whole
 * punches played out in time. Open fills the tables with skill 901, gives it to the player and
 * marks it as executing; tests then add rows or replace the attribute table. Some call the formula
 * or a handler directly, others fill the rage, command the punch and let the ring run until the
 * boxers are idle. The tables are reached through static members, so each test sets up what it
 * needs before it looks anything up.
 */
namespace Game.Tests.Fight.Rules;

/// <summary>A mega punch has a damage of its own, and only its last blow knocks down.</summary>
public sealed class MegaPunchTests
{
    TestRing _ring = null!;

    [SetUp]
    public void Open()
    {
        _ring = new();
        // Weighs the defence points in the damage formula: 20 points come to 20 × 0.01, a fifth of
        // the damage.
        ConstantTable.Items[ConstantsType.MegaPunchResistHandler] = 0.01;
        // Ability 90201 belongs to no skill yet. It comes into play when a test adds skill 902
        // that names it.
        SkillTable.Instance.Fill(new()
        {
            skillPresetDataList = [new() { PresetType = SkillPresetType.ABSENCE }],
            Skills = [new() { Skill_ID = 901, Skill_Type = SkillType.MEGAPUNCH, strAbilityId_01 = "90101" }],
            SkillAbilities =
            [
                new() { Ability_ID = 90101, AbilityType = SkillAbilityType.MEGAPUNCH_POWER_V, AbilityValue = 500 },
                new() { Ability_ID = 90201, AbilityType = SkillAbilityType.MEGAPUNCH_POWER_V, AbilityValue = 300 },
            ],
        });

        var item = new MegaPunchSkillItem();
        item.Set(901, 0, 0);
        _ring.Player.skillSystem!.AddSkill(eSkillGroup.Gear, item);
        _ring.Player.skillSystem.SetExecutingSkill(item, item.data);
        AttackAttributeTable.instance!._megaPunchTable = [new() { _ID = "Test", _SkillID = 901, _DamageHpRate = 0.5f }];
        // Follows the replacement of the table, here and in OneGoesOnAfterAMiss, before an
        // attribute is looked up by its skill.
        AttackAttributeTable.instance.UpdateSortedID();
    }

    [TearDown]
    public void Close() => _ring.Dispose();

    [Test]
    public void ItsDamageAddsUp()
    {
        Gear(_ring.Player).AddValue(_ring.Player.CharId, GearOptionType.MEGAPUNCH_DMG_INCREASE_ADD, 0, 100);
        Gear(_ring.Player).AddValue(_ring.Player.CharId, GearOptionType.MEGAPUNCH_DAMAGE_PCT, 0, 20);
        Gear(_ring.Player).AddValue(_ring.Player.CharId, GearOptionType.MEGAPUNCH_DEFENSE_RESIST, 0, 10);
        Gear(_ring.Enemy).AddValue(_ring.Enemy.CharId, GearOptionType.MEGAPUNCH_DEFENSE, 0, 30);

        GameLogicFunc.CalcAttackDamageMegaPunch(
            _ring.Player, _ring.Enemy, 0.5f, 40, AttackAttributeTable.GetMegaPunchAttribute(901), out var hp, out var dp, out var isCritical);

        // The numbers work out as (500 + 100) × 0.5 = 300, plus 20 % = 360, plus the 40 passed in
        // = 400, less (30 − 10) × 0.01 = 20 %, which is 320. The resistance of the attacker is
        // taken off the defence first. The health loses half of that.
        Assert.That((dp, hp, isCritical), Is.EqualTo((320f, 160f, false)));
    }

    /// <summary>
    /// Without the flag the punch has its own 500. With it the 300 of skill 902 are added, although
    /// 901 is the one that is thrown.
    /// </summary>
    [TestCase("false", ExpectedResult = 500)]
    [TestCase("true", ExpectedResult = 800)]
    public float SomeSetsAddUpTheMegaPunchesOfTheirGloves(string condition)
    {
        SkillTable.Items[902] = new() { Skill_ID = 902, Skill_Type = SkillType.MEGAPUNCH, strAbilityId_01 = "90201" };
        GearItemTable.Instance.Fill(new() { items = [new() { itemID = 1 }, new() { itemID = 2 }, new() { itemID = 3 }] });
        GearSetTable.Instance.Fill(new()
        {
            Sets = [new() { ID = 5, Target_Jab = "1", Target_Hook = "2", Target_Uppercut = "3", damageSumText = condition }],
        });
        // The three items are the jab, hook and uppercut targets of set 5, so the set is complete.
        _ring.Player.ApplyGearOptions(_ring.Player.CharId, [new() { id = 1 }, new() { id = 2 }, new() { id = 3 }], null, null);
        foreach (var punch in new[] { 901, 902 })
            Gear(_ring.Player).AddValue(_ring.Player.CharId, GearOptionType.MEGAPUNCH_SKILL, punch, 0);

        GameLogicFunc.CalcAttackDamageMegaPunch(_ring.Player, _ring.Enemy, 1, 0, AttackAttributeTable.GetMegaPunchAttribute(901), out _, out var dp, out _);
        return dp;
    }

    /// <summary>Each pair brings one, and the last decides, though the first brings the same.</summary>
    [Test]
    public void HeComesWithThatOfTheLastPair()
    {
        SkillTable.Items[902] = new() { Skill_ID = 902, Skill_Type = SkillType.MEGAPUNCH };
        GearOptionTable.Instance.Fill(new()
        {
            items = [.. new[] { 901, 902 }.Select(punch => new GearOption
                { OptionGroupID = 1, ID = punch, GroupType = GearOptionGroupType.FIXED, Type = GearOptionType.MEGAPUNCH_SKILL, Param = $"{punch}", valueLevels = "1" })],
        });

        // The third pair repeats the first on purpose. If a skill that is already known were
        // passed over, 902 would be left as the last one and the test would fail.
        _ring.Player.ApplyGearOptions(_ring.Player.CharId,
            [.. new[] { 901, 902, 901 }.Select(punch => new GearItem { level = 1, MainOption_ID = GearOption.MakeOptionId(1, punch) })], null, null);

        Assert.That(_ring.Player.skillSystem!.megapunchSkill?.Skill_ID, Is.EqualTo(901));
    }

    /// <summary>Some leave the boxer the rest of his rage.</summary>
    [Test]
    public void EachRageBringsOne()
    {
        // A full gauge starts the rage, and that is what makes the mega punch usable.
        _ring.Player.ProcForceGauge(1);
        Assert.That(_ring.Player.CanUseMegaPunch);

        _ring.Player.RageSystem!.OnMegaPunchStart(_ring.Player);
        // The start uses up the right to the punch while the rage itself goes on, so the two flags
        // have to be kept apart.
        Assert.That((_ring.Player.isRage, _ring.Player.CanUseMegaPunch), Is.EqualTo((true, false)));
    }

    /// <summary>The bell may ring in the middle of one. What lands in the next round is a punch like any other.</summary>
    [TestCase(false)]
    [TestCase(true)]
    public void TheBellEndsItForGood(bool isChain)
    {
        MegaPunchHandler handler = isChain ? new MegaPunchNonControlCombo(_ring.Player) : new MegaPunchNonControl(_ring.Player);
        handler.Init(AttackAttributeTable.GetMegaPunchAttribute(901));
        handler.ForceStopMegaPunch();
        // An ordinary hook is under way when the result arrives, so the stopped handler gets a hit
        // that isn't its own.
        _ring.Player.Command(CommandID.Hook_L);

        handler.OnAttackResult(new(_ring.Player, _ring.Enemy, AttackResultType.Hit, 10, 10, 10, AttackFlag.None, SkillAbilityType.NONE));

        // The late hit must not count as a success of the handler. isProcessingHit belongs to the
        // class and not to one handler, so a value left at true would be seen by the next one as
        // well.
        Assert.That((handler.isSuccess, MegaPunchHandler.isProcessingHit), Is.EqualTo((false, false)));
    }

    /// <summary>A gambler's mega punch: whoever slips its first blow meets another one, and whoever slips both is free.</summary>
    [TestCase(false, 1)]
    [TestCase(true, 2)]
    public void OneGoesOnAfterAMiss(bool slipsTheFirst, int blows)
    {
        static MegaPunchProductionInfo Step(MegaPunchProductionType type, string name) => new() { type = type, productionName = name };
        AttackAttributeTable.instance!._megaPunchTable =
        [
            new()
            {
                // The steps form two groups of miss rule, blow and hit rule, with the damage at
                // the end. A hit with the uppercut skips the hook and goes to the damage; a miss
                // goes on to the hook, and that one leads to the damage when it hits.
                _ID = "Test", _SkillID = 901, _DamageHpRate = 0.5f, _MegaPunchType = MegaPunchType.NonControl,
                _ProductionInfos =
                [
                    Step(MegaPunchProductionType.SkipWhenMiss, "true"), Step(MegaPunchProductionType.Action, "Uppercut_R"), Step(MegaPunchProductionType.IfHitSuccess, "Skip"),
                    Step(MegaPunchProductionType.SkipWhenMiss, "false"), Step(MegaPunchProductionType.Action, "Hook_L"), Step(MegaPunchProductionType.IfHitSuccess, "ForceNext"),
                    Step(MegaPunchProductionType.Damage, "1"),
                ],
            },
        ];
        AttackAttributeTable.instance.UpdateSortedID();
        var thrown = _ring.Listen<eInGameEvent.OnAttackBegin>();
        _ring.Player.ProcForceGauge(1);
        _ring.Player.Command(CommandID.MegaPunch);
        // Gives the uppercut time to get going, so that the evade meets the first blow and is over
        // before the second.
        _ring.Run(0.4f);
        if (slipsTheFirst)
            _ring.Enemy.Command(CommandID.Evade_L);

        // In both cases one blow lands in the end, so the wait ends. Waiting for the damage before
        // the idle state makes sure that the count is taken after the whole punch.
        _ring.Until(() => _ring.Enemy.curDP < TestRing.MaxHP);
        _ring.Until(() => _ring.Player.curState == BoxerState.Idle);
        Assert.That((thrown.Count, _ring.Player.IsPlayingMegaPunch), Is.EqualTo((blows, false)));
    }

    [TestCase(AttackResultType.MegaPunch, false)]
    [TestCase(AttackResultType.SuperArmor, true)]
    public void OnlyAnotherOneEndsArmour(AttackResultType blow, bool isLeft)
    {
        _ring.Enemy.LearnAMegaPunch(MegaPunchType.Buff);
        _ring.Enemy.ProcForceGauge(1);
        _ring.Enemy.Command(CommandID.MegaPunch);
        // The result is handed over directly, without a real punch, so the type of the blow is the
        // one thing that differs between the cases.
        _ring.Enemy.OnAttackResult(new(_ring.Player, _ring.Enemy, blow, 10, 10, 10, AttackFlag.None, SkillAbilityType.NONE));
        Assert.That(_ring.Enemy.IsPlayingMegaPunch, Is.EqualTo(isLeft));
    }

    /// <summary>Against armour, too, which strikes nobody.</summary>
    [Test]
    public void ItCountersOnlyAnother([Values] bool isOthersOn)
    {
        _ring.Enemy.LearnAMegaPunch(MegaPunchType.Buff);
        _ring.Enemy.ProcForceGauge(1);
        if (isOthersOn)
            _ring.Enemy.Command(CommandID.MegaPunch);
        // Started by hand, so nothing has to land: whether it is a counter depends on the other's
        // mega punch running at this moment.
        _ring.Player.OnMegaPunchStart(_ring.Player);
        Assert.That(_ring.Player.IsCounterMegapunch, Is.EqualTo(isOthersOn));
    }

    /// <summary>Gear adds to some blows of a chain. What the bell cut off isn't made up for by the next one.</summary>
    [Test]
    public void AChainHasItsBonusOnce([Values] bool isCutOff)
    {
        const int Blows = 2, Bonus = 30;
        _ring.Player.LearnAMegaPunch(MegaPunchType.NonControlCombo);
        var chain = AttackAttributeTable.GetMegaPunchAttribute(901);
        // Repeats the steps of the learned punch, which makes a chain of two blows. A bonus given
        // per blow would show as 60 instead of 30.
        chain!._ProductionInfos = [.. Enumerable.Repeat(chain._ProductionInfos, Blows).SelectMany(blow => blow!)];
        // Measured before the gear is put on, as the base for the comparison below.
        var plain = Strike();
        _ring.Player.Wear(GearOptionType.MEGAPUNCH_NCC_DMGUP, 1, Bonus);
        if (isCutOff)
        {
            Begin();
            // Stops the chain right after the command, before its bonus could be used up. A bonus
            // carried over would make the next chain stronger by more than 30.
            _ring.Player.ForceStopMegaPunch();
            _ring.Player.Reset();
        }

        Assert.That(Strike() - plain, Is.EqualTo(Bonus).Within(1));

        void Begin()
        {
            _ring.Player.ProcForceGauge(1);
            _ring.Player.Command(CommandID.MegaPunch);
        }

        float Strike()
        {
            // Fills the enemy's bar again, so that what is missing from MaxHP afterwards is the
            // damage of this one chain.
            _ring.Enemy.Reset();
            Begin();
            _ring.Until(() => !_ring.Player.IsPlayingMegaPunch);
            _ring.Until(() => _ring.Player.curState == BoxerState.Idle);
            return TestRing.MaxHP - _ring.Enemy.curDP;
        }
    }

    /// <summary>In a run each match begins with what the last one left; any other match begins calm.</summary>
    [Test]
    public void TheRageThatHeBringsAlongIsForOneMatch()
    {
        var rage = _ring.Player.RageSystem!;
        rage.SetRageInitGauge(0.4f);
        rage.OnStartGame(MatchType.KNOCKOUT);
        // A knockout match starts with the gauge that was set before.
        Assert.That(rage.NormalizedGauge, Is.EqualTo(0.4f));

        rage.OnStartGame(MatchType.RANKER);
        // The second start finds nothing left of the 0.4, as a ranker match begins at zero.
        Assert.That(rage.NormalizedGauge, Is.Zero);
    }

    /// <summary>The punch ends the rage, but not what gear made of it.</summary>
    [Test]
    public void WhatItBringsIsThereAfterTheRage()
    {
        _ring.Player.ProcForceGauge(1);
        _ring.Player.RageSystem!.OnMegaPunchStart(_ring.Player);
        // Added between start and end, while the rage still runs. The end must clear the rage
        // without taking these 0.2 with it.
        _ring.Player.RageSystem.AddRageGauge(0.2f, true);
        _ring.Player.RageSystem.OnMegaPunchEnd(_ring.Player);

        Assert.That((_ring.Player.isRage, _ring.Player.rageGauge), Is.EqualTo((false, 0.2f)));
    }

    [Test]
    public void OnlyTheLastBlowKnocksDown()
    {
        _ring.Enemy.curDP = 100;
        // A tenth of the power of 500 takes 50 of the 100. The call returns whether the blow
        // knocks down, and this one isn't marked as the last.
        Assert.That(Punches.ProcMegaPunchDamage(_ring.Player, 0.1f, false, 0), Is.False);
        Assert.That(_ring.Enemy.curDP, Is.EqualTo(50));

        var falls = _ring.Listen<eInGameEvent.OnStateChange>();
        // The full 500 are far more than the 50 that are left, so the bar stops at zero and the
        // call reports the knockdown.
        Assert.That(Punches.ProcMegaPunchDamage(_ring.Player, 1, true, 0));
        Assert.That((_ring.Enemy.curDP, falls.Count), Is.EqualTo((0f, 0)), "the fall waits for the next frame");
        _ring.Run(2 * TestRing.Frame);
        Assert.That(_ring.Enemy.curState, Is.EqualTo(BoxerState.Down));
        // The record holds what was really taken, 50 + 50, and not the 550 that the two blows
        // could have dealt.
        Assert.That(_ring.Player.gameResultAttribute.megapunchAttackDamage, Is.EqualTo(100));
    }

    [TestCase(true, ExpectedResult = "struck back")]
    [TestCase(false, ExpectedResult = "gave up")]
    public string ACounterStanceWaitsForAPunch(bool isStruck)
    {
        // Works on a copy, because the duration is changed and the attack in the table is shared.
        var wait = AttackAttributeTable.GetAttack("Hook_R")!.Copy();
        wait._Duration = 2;
        var answer = "";
        // The first callback runs when a punch meets the stance, the second when its time is over.
        // The one that runs sets the answer and so ends the wait below.
        _ring.Player.CounterAttack(wait, false, _ => answer = "struck back", () => answer = "gave up", eFsmEvent.counter);
        if (isStruck)
            _ring.Enemy.Attack(AttackAttributeTable.GetAttack("Jab_L"), true, null);

        var seconds = _ring.Until(() => answer.Length > 0);

        // A punch ends the stance early, in less than a second; without one it lasts its whole
        // duration of two seconds.
        Assert.That(seconds, isStruck ? Is.LessThan(1) : Is.EqualTo(2).Within(0.05f));
        Assert.That(_ring.Player.curDP, Is.EqualTo(_ring.Player.curHP), "the stance takes no damage");
        return answer;
    }

    static GearStatTable Gear(Character boxer) => boxer.statSystem!.GetTable_GearStatTable()!;
}

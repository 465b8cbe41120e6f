using static Rules.Fight.Skills.eSuperComboSkillAbilityTarget;
using static Rules.Fight.Skills.eSuperComboSkillAbilityType;
using static Rules.Fight.Skills.SkillAbilityType;

namespace Game.Tests.Fight.Special;

public sealed class SuperComboTests
{
    static readonly SuperComboSkillData _row = new()
    {
        SuperComboSkillCommandList = [eSuperComboSkillCommandType.LJ, eSuperComboSkillCommandType.RJ, eSuperComboSkillCommandType.LH],
        AttackAttributesIDKey_List = ["Uppercut_L", "Uppercut_R"], SuperComboSkillCooldownTimeList = [8],
    };

    [Test]
    public void TheLastCommandBecomesAChainOfAttacks()
    {
        using var ring = new TestRing();
        var combo = Equip(ring);

        Enter(ring, CommandID.Jab_L, CommandID.Jab_R, CommandID.Hook_L);

        Assert.That(ring.Player.curAttack?._ID, Is.EqualTo("Uppercut_L"));
        ring.Until(() => ring.Player.curAttack?._ID == "Uppercut_R");
        ring.Until(() => combo.HIT_SUPER_COMBO_COUNT == 2);
        Assert.That(combo.coolDown, Is.InRange(4, 7));

        ring.Until(() => ring.Player.curState == BoxerState.Idle);
        ring.Player.Command(CommandID.Jab_L);
        Assert.That(combo.entered, Is.Zero, "It rests");

        combo.OnRoundEnd();
        Assert.That(combo.coolDown, Is.Zero, "A new round, a new combo");
    }

    [TestCase(CommandID.Uppercut_L, 0.1f)]      // a wrong command
    [TestCase(CommandID.Hook_L, 1.5f)]          // the right one too late
    public void TheSequenceBeginsAnew(CommandID last, float pause)
    {
        using var ring = new TestRing();
        var combo = Equip(ring);
        Enter(ring, CommandID.Jab_L, CommandID.Jab_R);
        Assert.That(combo.entered, Is.EqualTo(2));

        ring.Run(pause);
        ring.Until(() => ring.Player.curState == BoxerState.Idle);
        ring.Player.Command(last);

        Assert.That((combo.entered, ring.Player.curAttack?._ID), Is.EqualTo((0, $"{last}")));
    }

    /// <summary>A jab doesn't stop him, and nothing that his guard takes.</summary>
    [TestCase(CommandID.Hook_R, CommandID.Evade_L, 0)]
    [TestCase(CommandID.Jab_R, CommandID.Evade_L, 1)]
    [TestCase(CommandID.Hook_R, CommandID.Block, 1)]
    public void AHeavyBlowBreaksTheSequence(CommandID blow, CommandID first, int entered)
    {
        using var ring = new TestRing();
        ConstantTable.Items[ConstantsType.DefaultRateOfHookBlockbreak] = 0;
        SuperComboManager.instance._inputWaitTime = 5;
        var (combo, heard) = (Equip(ring, new()
        {
            SuperComboSkillCommandList = [first == CommandID.Block ? eSuperComboSkillCommandType.HG : eSuperComboSkillCommandType.LW, eSuperComboSkillCommandType.LH],
            AttackAttributesIDKey_List = _row.AttackAttributesIDKey_List, SuperComboSkillCooldownTimeList = [8],
        }), ring.Listen<eInGameEvent.OnAttackResult>());
        ring.Player.Command(first);
        ring.Until(() => combo.entered == 1 && ring.Player.curState != BoxerState.Evade);

        ring.Enemy.Command(blow);
        ring.Until(() => heard.Count > 0);

        Assert.That((heard[0].Result.isBlock, combo.entered), Is.EqualTo((first == CommandID.Block, entered)));
    }

    /// <summary>The same combo with and without what it takes or brings besides.</summary>
    [TestCase(SUPER_COMBO_SKILL_DRAIN_DP, MySelf, SUPER_COMBO_SKILL_DRAIN_DP_PCT_VALUE, "own defence", 1)]
    [TestCase(SUPER_COMBO_SKILL_CHARGE_HP, MySelf, SUPER_COMBO_SKILL_CHARGE_HP_PCT_VALUE, "own health", 1)]
    [TestCase(SUPER_COMBO_SKILL_LOSE_HYPER, Opponent, SUPER_COMBO_SKILL_LOSE_HYPER_PCT_VALUE, "other rage", -1)]
    [TestCase(SUPER_COMBO_SKILL_LOSE_STAMINA, Opponent, SUPER_COMBO_SKILL_LOSE_STAMINA_PCT_VALUE, "other breath", -1)]
    public void ItsBlowsTakeOrBringMore(eSuperComboSkillAbilityType kind, eSuperComboSkillAbilityTarget target, SkillAbilityType amount, string gauge, int way)
    {
        Assert.That(Math.Sign(Fight(0.2f) - Fight(0)), Is.EqualTo(way));

        float Fight(float value)
        {
            using var ring = new TestRing();
            BuffGiving.Build(new()
            {
                skillPresetDataList = [new() { PresetType = SkillPresetType.ABSENCE }],
                SkillAbilities = [new() { Ability_ID = 1, Level = 1, AbilityType = amount, AbilityValue = value }],
            });
            (ring.Player.curHP, ring.Player.curDP) = (TestRing.MaxHP / 2, TestRing.MaxHP / 4);
            ring.Enemy.ProcForceGauge(0.6f);
            var combo = Equip(ring, new()
            {
                SuperComboSkillCommandList = _row.SuperComboSkillCommandList, AttackAttributesIDKey_List = _row.AttackAttributesIDKey_List, SuperComboSkillCooldownTimeList = [8],
                SkillAbilityType = kind, SkillAbilityTarget = target, SuperComboSkillAbilityIDList = [1], BuffTriggerType = eBuffTriggerType.None,
            });
            Enter(ring, CommandID.Jab_L, CommandID.Jab_R, CommandID.Hook_L);
            ring.Until(() => combo.HIT_SUPER_COMBO_COUNT == 2);
            return gauge switch
            {
                "own defence" => ring.Player.curDP,
                "own health" => ring.Player.curHP,
                "other rage" => ring.Enemy.rageGauge,
                _ => ring.Enemy.staminaGauge,
            };
        }
    }

    /// <summary>By thousandths of a second.</summary>
    [Test]
    public void GearShortensItsRest()
    {
        Assert.That(RestAfterIt(-500), Is.EqualTo(RestAfterIt(0) - 0.5f).Within(0.001f));

        static float RestAfterIt(int gear)
        {
            const int Rest = 6;
            using var ring = new TestRing();
            ring.Player.Wear(GearOptionType.INCREASE_SUPERCOMBOSKILL_ABILITY_VALUE, Rest, gear);
            var combo = Equip(ring);
            Enter(ring, CommandID.Jab_L, CommandID.Jab_R, CommandID.Hook_L);
            return combo.coolDown;
        }
    }

    /// <summary>By a chance of its own, to which gear adds hundred-thousandths.</summary>
    [TestCase(0, 0, false)]
    [TestCase(0, 20, false)]
    [TestCase(0, 100000, true)]
    [TestCase(1, 0, true)]
    public void ItsBlowsMayBringABuff(float chance, int gear, bool comes)
    {
        const int LikelierBuff = 7;
        using var ring = new TestRing();
        var buff = BuffGiving.AddToTable(BuffGiving.Row(BUFF_STAT_UP), (BUFFSUB_DURATION, 10));
        ring.Player.Wear(GearOptionType.INCREASE_SUPERCOMBOSKILL_ABILITY_VALUE, LikelierBuff, gear);
        var combo = Equip(ring, new()
        {
            SuperComboSkillCommandList = _row.SuperComboSkillCommandList, AttackAttributesIDKey_List = _row.AttackAttributesIDKey_List, SuperComboSkillCooldownTimeList = [8],
            BuffTriggerType = eBuffTriggerType.OnHit, BuffID = buff.BuffID, ActiveBuffChanceRateList = [chance],
        });
        Enter(ring, CommandID.Jab_L, CommandID.Jab_R, CommandID.Hook_L);
        ring.Until(() => combo.HIT_SUPER_COMBO_COUNT == 2);

        Assert.That(ring.Player.CheckBuffActivated(BUFF_STAT_UP), Is.EqualTo(comes));
    }

    static SuperComboSystem Equip(TestRing ring, SuperComboSkillData? row = null)
    {
        ring.Player.SuperComboSystem!.SetSuperComboSkillData(row ?? _row, 1);
        return ring.Player.SuperComboSystem;
    }

    /// <summary>One after the other, as soon as he can.</summary>
    static void Enter(TestRing ring, params CommandID[] commands)
    {
        foreach (var command in commands)
        {
            ring.Until(() => ring.Player.CheckExecutable(command));
            ring.Player.Command(command);
        }
    }
}

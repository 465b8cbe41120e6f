using static Rules.Boxers.eMasteryAbilityType;
using static Rules.Fight.Skills.eSkillTriggerType;

namespace Game.Tests.Fight.Skills;

public sealed class MasteryTests
{
    const int EachRound = 11, AgainstLight = 12, InRage = 13, AfterRage = 14;

    /// <summary>The player masters one that always acts, one against light boxers, and one that ends with his rage.</summary>
    static TestRing Ring(int opponentsBody)
    {
        var ring = new TestRing();
        PublicSkillTriggerTable.Instance.Fill(new()
        {
            Public_Skill_Trigger_Data =
            [
                new() { SkillTriggerID = EachRound, SkillTriggerType = ROUND_START, SkillTriggerParam = 4 },
                new() { SkillTriggerID = AgainstLight, SkillTriggerType = TARGET_BODY_TYPE, SkillTriggerTarget = eSkillTriggerTarget.Opponent, SkillTriggerParam = 1 },
                new() { SkillTriggerID = InRage, SkillTriggerType = ON_RAGE },
                new() { SkillTriggerID = AfterRage, SkillTriggerType = OFF_RAGE },
            ],
        });
        CharacterMasteryTable.Instance.Fill(new()
        {
            CharacterMasteryDataList =
            [
                new() { CharacterMasteryId = 1, PublicSkillTriggerIdList = [EachRound], MasteryAblityIdList = [1] },
                new() { CharacterMasteryId = 2, PublicSkillTriggerIdList = [EachRound, AgainstLight], MasteryAblityIdList = [2] },
                new() { CharacterMasteryId = 3, PublicSkillTriggerIdList = [InRage], PublicSkillOffTriggerIdList = [AfterRage], MasteryAblityIdList = [3] },
            ],
            CharacterMasteryAbilityDataList = [.. new[] { MASTERY_POWER_UP_PCT_VALUE, MASTERY_RAGE_TIME_UP_VALUE, MASTERY_SHOCK_CHANCE_UP_PCT_VALUE }
                .Select((type, n) => new CharacterMasteryAbilityData { CharacterMasteryAbilityID = n + 1, MasteryAbilityType = type, SkillAbilityList = [n + 1] })],
        });
        BuffGiving.Build(new()
        {
            SkillAbilities = [.. new[] { 1, 2, 3 }.Select(id => new SkillAbilityItemData { Ability_ID = id, AbilityValue = id })],
            skillPresetDataList = [new() { PresetType = SkillPresetType.ABSENCE }],
        });
        CharacterTable.Instance.Fill(new() { BodyDatas = [new() { CharacterID = 1001, BodyType = 2 }, new() { CharacterID = 1006, BodyType = opponentsBody }] });

        PublicSkillTriggerManager.Instance.Init(new());
        PublicSkillTriggerManager.Instance.AttachIngameEvents();
        ring.Player.MasterySystem!.OnAttachEvent();
        ring.Player.MasterySystem.ApplyMasteryData([1, 2, 3]);
        return ring;
    }

    [TestCase(1, 2f)]
    [TestCase(3, 0f)]
    public void SomeActOnlyAgainstABodyOfOneKind(int body, float expected)
    {
        using var ring = Ring(body);
        var masteries = ring.Player.MasterySystem!;
        Assert.That(masteries.GetMasteryAbilityValue(MASTERY_POWER_UP_PCT_VALUE), Is.Zero, "no round has begun");

        for (var round = 1; round <= 2; round++)
            InGameEventBusManager.Instance.FireEvent(new eInGameEvent.OnLateRoundStart(round));

        Assert.That(masteries.GetMasteryAbilityValue(MASTERY_POWER_UP_PCT_VALUE), Is.EqualTo(1), "a second round adds nothing");
        Assert.That(masteries.GetMasteryAbilityValue(MASTERY_RAGE_TIME_UP_VALUE), Is.EqualTo(expected));
    }

    [Test]
    public void SomeGiveBreathOrRageAtOnce()
    {
        using var ring = Ring(2);
        SkillTable.Instance.GetSkillAbilityItemData(1, 0)!.AbilityValue = 0.25f;
        CharacterMasteryTable.Instance.AbilitiesOf(CharacterMasteryTable.Items[1]).First().MasteryAbilityType = MASTERY_CHARGE_DP_PCT_VALUE;
        (ring.Player.curHP, ring.Player.curDP) = (1500, 500);
        InGameEventBusManager.Instance.FireEvent(new eInGameEvent.OnLateRoundStart(1));
        Assert.That(ring.Player.curDP, Is.EqualTo(500 + TestRing.MaxHP / 4).Within(1));
    }

    /// <summary>One by 2 percent, the other by 3.</summary>
    [Test]
    public void TwoThatMakeHisUppercutHarderAddUp()
    {
        using var ring = Ring(1);
        ConstantTable.Items[ConstantsType.DefaultRateOfCritical] = 0;
        foreach (var mastery in new[] { 1, 2 })
        {
            var ability = CharacterMasteryTable.Instance.AbilitiesOf(CharacterMasteryTable.Items[mastery]).First();
            (ability.MasteryAbilityType, ability.SkillAbilityList) = (MASTERY_POWER_UP_PCT_VALUE, [(int)AttackType.Uppercut, mastery + 1]);
        }
        InGameEventBusManager.Instance.FireEvent(new eInGameEvent.OnLateRoundStart(1));
        ring.Player.Command(CommandID.Uppercut_L);
        ring.Until(() => ring.Enemy.curState == BoxerState.Hit);
        Assert.That(TestRing.MaxHP - ring.Enemy.curDP, Is.EqualTo(135 * 1.05f).Within(1));
    }

    [Test]
    public void WhoeverRelievesAnotherHasHisOwn()
    {
        using var ring = Ring(1);
        ring.Player.TagCharacter();
        Assert.That(ring.Player.MasterySystem!.GetMasteryAbilityValue(MASTERY_POWER_UP_PCT_VALUE), Is.EqualTo(1));

        // Now the opponent's turn: after a light boxer comes one who is not.
        Assert.That(ring.Player.MasterySystem.GetMasteryAbilityValue(MASTERY_RAGE_TIME_UP_VALUE), Is.EqualTo(2));
        CharacterTable.Instance.Fill(new() { BodyDatas = [new() { CharacterID = 1001, BodyType = 2 }, new() { CharacterID = 1006, BodyType = 3 }] });
        ring.Enemy.TagCharacter();
        Assert.That(ring.Player.MasterySystem.GetMasteryAbilityValue(MASTERY_RAGE_TIME_UP_VALUE), Is.Zero);
    }

    [Test]
    public void SomeEndWithWhatBeganThem()
    {
        using var ring = Ring(2);
        ring.Player.RageSystem!.ForceRageGauge(1);
        InGameEventBusManager.Instance.FireEvent(new eInGameEvent.OnSkillTriggerRage(ring.Player));
        Assert.That(ring.Player.MasterySystem!.GetMasteryAbilityValue(MASTERY_SHOCK_CHANCE_UP_PCT_VALUE), Is.EqualTo(3));
        Assert.That(GameLogicFunc.CalcShockChance(ring.Player, ring.Enemy, 50), Is.EqualTo(53));

        ring.Player.RageSystem.ForceRageGauge(0);
        ring.Until(() => ring.Player.MasterySystem.GetMasteryAbilityValue(MASTERY_SHOCK_CHANCE_UP_PCT_VALUE) == 0);
    }
}

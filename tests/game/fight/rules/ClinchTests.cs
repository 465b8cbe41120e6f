using static Rules.Fight.Skills.SkillAbilityType;

namespace Game.Tests.Fight.Rules;

/// <summary>A grab holds the other boxer, unless he dodges it.</summary>
public sealed class ClinchTests
{
    TestRing _ring = null!;

    [SetUp]
    public void Open()
    {
        _ring = new();
        AttackAttributeTable.instance!.clinchAttribute = new() { _AnimName = "Clinch", _HitBeginTime = 0.35f, _HitEndTime = 0.55f, _Duration = 1 };
        _ring.Player.ClinchEnable();
    }

    [TearDown]
    public void Close() => _ring.Dispose();

    [Test]
    public void AGrabHoldsAndStopsAPunch()
    {
        var ended = _ring.Listen<eInGameEvent.OnClinchEnd>();
        _ring.Player.Command(CommandID.Clinch, "");
        _ring.Run(0.1f);
        _ring.Enemy.Command(CommandID.Uppercut_L, "");
        _ring.Until(() => _ring.Enemy.isClinching);

        Assert.That(_ring.Player.gameResultAttribute.ClinchCount, Is.EqualTo(2), "the try and the success");
        Assert.That((_ring.Enemy.gameResultAttribute.uppercutFailuresCount, _ring.Enemy.gameResultAttribute.clinchEvade.evade_fail), Is.EqualTo((1, 1)));

        _ring.Until(() => !_ring.Player.isClinching);
        Assert.That((ended.Count, ended[0].IsComplete, _ring.Enemy.CheckState(BoxerState.Idle)), Is.EqualTo((1, true, true)));
    }

    [Test]
    public void WhoDodgesAGrabMayStrikeBack()
    {
        _ring.Player.Command(CommandID.Clinch, "");
        _ring.Run(0.2f);
        _ring.Enemy.Command(CommandID.Evade_L, "");
        _ring.Until(() => _ring.Enemy.isSuccessEvade);

        Assert.That((_ring.Player.isClinching, _ring.Enemy.gameResultAttribute.clinchEvade.evade_success), Is.EqualTo((false, 1)));
    }

    [Test]
    public void GearCanCalmWhoeverIsHeld()
    {
        _ring.Player.Wear(GearOptionType.NPC_RAGE_DOWN_ON_CLINCH, 0, 20);
        _ring.Enemy.ProcForceGauge(0.5f);
        _ring.Player.Command(CommandID.Clinch, "");
        _ring.Until(() => _ring.Enemy.isClinching);

        Assert.That(_ring.Enemy.rageGauge, Is.EqualTo(0.3f).Within(0.001f));
    }

    /// <summary>Only as long as the hold lasts: whoever gets loose breathes as freely as the one who held him.</summary>
    [Test]
    public void ASkillTakesTheBreathOfWhoeverIsHeld()
    {
        _ring.Player.Learn(eSkillGroup.Default, new() { Skill_ID = 11, Skill_Type = SkillType.PASSIVE }, (PASSIVE_DECREASE_STAMINA_ON_CLINCH, 40));
        _ring.Player.Command(CommandID.Clinch, "");
        _ring.Until(() => _ring.Enemy.isClinching);
        _ring.Until(() => !_ring.Enemy.isClinching);
        Assert.That((_ring.Player.staminaGauge, _ring.Enemy.staminaGauge), Is.EqualTo((1f, 0.6f)));

        _ring.Run(3);
        Assert.That(_ring.Enemy.staminaGauge, Is.EqualTo(1));
    }

    /// <summary>It comes once in a match, and would be spent for nothing right after another clinch.</summary>
    [Test]
    public void ASkillKeepsItsClinchUntilOneIsAllowed()
    {
        var buff = BuffGiving.AddToTable(BuffGiving.Row(BUFF_ENABLE_CLINCH));
        _ring.Player.Learn(eSkillGroup.Default, new() { Skill_ID = 11, Skill_Type = SkillType.BUFF, Skill_Param = $"{buff.BuffID}" },
            (PASSIVE_CLINCH_ENABLED_BY_DP, 0.5f), (BUFFSUB_DURATION, 6));
        _ring.Player.groggySystem!.ChangeState(GroggyState.Warning);
        _ring.Player.curDP = 0.3f * TestRing.MaxHP;
        Assert.That(_ring.Player.clinchSystem!.isEnableBySkill, Is.False, "he reels");
        _ring.Player.curDP = TestRing.MaxHP;
        _ring.Player.groggySystem.Reset();

        _ring.Player.Command(CommandID.Clinch, "");
        _ring.Until(() => _ring.Player.isClinching);
        _ring.Player.curDP = 0.3f * TestRing.MaxHP;
        _ring.Until(() => !_ring.Player.isClinching);
        _ring.Player.curDP = 0.2f * TestRing.MaxHP;
        Assert.That(_ring.Player.clinchSystem.isEnableBySkill, Is.False);

        _ring.Run((float)ConstantTable.Instance[ConstantsType.ApplyClinchCooltime]);
        _ring.Player.curDP = 0.1f * TestRing.MaxHP;
        Assert.That(_ring.Player.isClinchEnabled);
    }

    [Test]
    public void AClinchForRageCostsIt()
    {
        var buff = BuffGiving.AddToTable(BuffGiving.Row(BUFF_ENABLE_CLINCH));
        _ring.Player.Learn(eSkillGroup.Default, new() { Skill_ID = 11, Skill_Type = SkillType.BUFF, Skill_Param = $"{buff.BuffID}" },
            (PASSIVE_CLINCH_ENABLED_BY_RAGE, 0.5f), (BUFFSUB_DURATION, 6));
        _ring.Player.clinchSystem!.SetEnable(false);
        _ring.Player.AddRageGuage(0.3f);
        Assert.That(_ring.Player.isClinchEnabled, Is.False, "he can't pay for it yet");
        _ring.Player.AddRageGuage(0.3f);
        Assert.That(_ring.Player.isClinchEnabled);

        _ring.Player.Command(CommandID.Clinch, "");
        _ring.Until(() => _ring.Player.isClinching);

        Assert.That(_ring.Player.rageGauge, Is.EqualTo(0.1f).Within(0.001f));
        Assert.That((_ring.Player.isClinchEnabled, _ring.Player.CheckBuffActivated(BUFF_ENABLE_CLINCH)), Is.EqualTo((false, false)), "it is spent");
    }

    /// <summary>Whoever lets that clinch go, or may have one for nothing anyway, keeps his rage.</summary>
    [TestCase(true)]
    [TestCase(false)]
    public void OnlyTheClinchThatRageBroughtCostsIt(bool comesLater)
    {
        var buff = BuffGiving.AddToTable(BuffGiving.Row(BUFF_ENABLE_CLINCH));
        var (forRage, forNothing) = (new SkillItemData { Skill_ID = 11, Skill_Type = SkillType.BUFF, Skill_Param = $"{buff.BuffID}" },
            new SkillItemData { Skill_ID = 12, Skill_Type = SkillType.BUFF, Skill_Param = $"{buff.BuffID}" });
        _ring.Player.Learn(eSkillGroup.Default, forRage, (PASSIVE_CLINCH_ENABLED_BY_RAGE, 0.5f), (BUFFSUB_DURATION, 6));
        _ring.Player.Learn(eSkillGroup.Default, forNothing, (PASSIVE_CLINCH_ENABLED_BY_DP, 0.5f), (BUFFSUB_DURATION, 6));
        _ring.Player.clinchSystem!.SetEnable(false);
        _ring.Player.AddRageGuage(0.6f);
        Assert.That(_ring.Player.isClinchEnabled, "for rage");

        if (comesLater)
        {
            _ring.Until(() => !_ring.Player.isClinchEnabled);
            _ring.Player.curDP = 0.3f * TestRing.MaxHP;
        }
        else
        {
            _ring.Player.ClinchEnable();
        }
        _ring.Player.Command(CommandID.Clinch, "");
        _ring.Until(() => _ring.Player.isClinching);

        Assert.That(_ring.Player.rageGauge, Is.EqualTo(0.6f).Within(0.001f));
    }

    [Test]
    public void AGrabRestsABoxerButDoesNotHealHim()
    {
        _ring.Player.curDP = 1000;
        _ring.Player.Command(CommandID.Clinch, "");
        _ring.Until(() => _ring.Player.isClinching);
        _ring.Until(() => !_ring.Player.isClinching);

        Assert.That(_ring.Player.curDP - 1000, Is.EqualTo(0.12f * TestRing.MaxHP).Within(5));
    }

    /// <summary>By touches of whoever is held.</summary>
    [TestCase(0, 3)]
    [TestCase(5, 2)]
    public void WhoeverStrugglesIsFreeSooner(int touches, float seconds)
    {
        _ring.Enemy.ClinchEnable();
        _ring.Enemy.Command(CommandID.Clinch);
        _ring.Until(() => _ring.Player.isClinching);
        for (var touch = 0; touch < touches; touch++)
            _ring.Player.Command(CommandID.Jab_L);

        Assert.That(_ring.Until(() => !_ring.Player.isClinching && !_ring.Enemy.isClinching), Is.EqualTo(seconds).Within(0.05f));
    }
}

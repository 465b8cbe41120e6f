using static Rules.Shop.eVipOptionType;

namespace Game.Tests.Fight.Skills;

public sealed class SponsorHelpTests
{
    const int StingBee = 50001, Power = 130;

    /// <summary>Both wear the badge of somebody who helps whenever he may.</summary>
    internal static TestRing Ring(eVipOptionType kind, float roundSeconds = 60)
    {
        var ring = new TestRing(roundSeconds);
        VipTable.Instance.Fill(new()
        {
            VipDatas = [new() { VIPID = StingBee, VipOption = kind, VipValue = Power, EnterEffect = "Recovery_Sponsor" }],
            VipLevelDatas = [new() { VIPID = StingBee, VipLv = 1, SetBenefitID = [1] }],
            VipBenefitDatas = [new() { BenefitID = 1, BenefitType = eBenefitType.OptionChance, BenefitValue = 100 }],
        });
        foreach (var boxer in new[] { ring.Player, ring.Enemy })
            boxer.InitSkillAbility(new(VipTable.Instance.Groups[StingBee].MakeSponsorOption(1)));
        return ring;
    }

    [TestCase(0.62f, false)]
    [TestCase(0.59f, true)]
    public void HelpsWhoGetsUpHurtAndOnlyOnce(float health, bool helps)
    {
        using var ring = Ring(Power_Up);
        var help = ring.Player.skillSystem!.vipOptionSystem;
        ring.Player.curHP = ring.Player.maxHP * health;

        Assert.That(help.ExecuteCondition(), Is.EqualTo(helps));
        if (!helps)
            return;

        help.OnDownRecoveryComplete();
        Assert.That(help.CalcAbilityValue(VIPOptionSystem.abilityType.powerUp), Is.EqualTo(1.3f).Within(0.001f));
        Assert.That(help.CalcAbilityValue(VIPOptionSystem.abilityType.megaPunch), Is.EqualTo(1), "he helps with plain punches");
        Assert.That(ring.Player.downRecoverySystem!.recoveryEffect, Is.EqualTo("Recovery_Sponsor"));

        help.Finish(VIPOptionSystem.roundEndType);
        Assert.That(help.CalcAbilityValue(VIPOptionSystem.abilityType.powerUp), Is.EqualTo(1), "the round is over");
        Assert.That(help.ExecuteCondition(), Is.False, "once in a match");
        Assert.That(ring.Player.downRecoverySystem.recoveryEffect, Is.Empty, "next time he gets up by himself");
    }

    /// <summary>With the bell nothing would be left of it. The player's comes all the same.</summary>
    [Test]
    public void NoneComesToTheOtherInTheLastSecond()
    {
        using var ring = Ring(Power_Up, roundSeconds: 0.5f);
        Assert.That(new[] { ring.Player, ring.Enemy }.Select(boxer =>
        {
            boxer.curHP = boxer.maxHP / 2;
            return boxer.skillSystem!.vipOptionSystem.ExecuteCondition();
        }), Is.EqualTo(new[] { true, false }));
    }

    [Test]
    public void AStrongerMegaPunchLastsBeyondTheBell()
    {
        using var ring = Ring(Mega_Punch);
        var help = ring.Player.skillSystem!.vipOptionSystem;
        help.OnDownRecoveryComplete();

        help.Finish(VIPOptionSystem.roundEndType);
        Assert.That(help.CalcAbilityValue(VIPOptionSystem.abilityType.megaPunch), Is.EqualTo(1.3f).Within(0.001f));
        help.Finish(VIPOptionSystem.abilityType.megaPunch);
        Assert.That(help.active, Is.False);
    }
}

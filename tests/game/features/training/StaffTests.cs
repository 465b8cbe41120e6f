using System.Text;
using Engine;
using Game.Tests.Fight;
using Game.Tests.Fight.Skills;

namespace Game.Tests.Features;

public sealed class StaffTests
{
    /// <summary>Each of an opponent's people helps him once in a match, also when his time ends before it; whoever does not work for him any more never.</summary>
    [Test]
    public void EachHelpsOnce()
    {
        using var ring = new TestRing();
        StaffProductTable.Instance.Build(new StringBuilder(), new StaffProductContainer
        {
            sitems = [new() { StaffID = 1, StaffOptionType = StaffOptionType.EnergyBarFree }, new() { StaffID = 2, StaffOptionType = StaffOptionType.HyperBoostFree }],
        }, UsingFlags.All, true);
        (ConstantTable.Items[ConstantsType.StaffEnergyBarFreeValue], ConstantTable.Items[ConstantsType.StaffHyperBoostFreeValue]) = (100, 100);
        var staff = StaffManager.instance;
        staff.SetEnemyStaffInfo([Hired(1, 1), Hired(2, 1)]);
        Clock.SkipTime(TimeSpan.FromHours(2));
        Assert.That(new[] { staff.SelectBreakTimeSelection(), staff.SelectBreakTimeSelection(), staff.SelectBreakTimeSelection() },
            Is.EqualTo(new[] { BreakTimeSelectionEnum.KoHealthRecovery, BreakTimeSelectionEnum.RageGauseRise, BreakTimeSelectionEnum.None }));

        staff.ResetBreakTimeSelectionData();
        staff.SetEnemyStaffInfo([Hired(1, -1)]);
        Assert.That(staff.SelectBreakTimeSelection(), Is.EqualTo(BreakTimeSelectionEnum.None));
    }

    /// <summary>An agent brings a sponsor sooner, and a partner has taught the computer's boxer to dodge: each for the side that has hired him.</summary>
    [Test]
    public void EachWorksForHisOwnSide([Values] bool isPlayers)
    {
        using var ring = SponsorHelpTests.Ring(eVipOptionType.Power_Up);
        StaffProductTable.Instance.Fill(new()
        {
            sitems =
            [
                new() { StaffID = 1, StaffOptionType = StaffOptionType.SponsorActiveEasy },
                new() { StaffID = 2, StaffOptionType = StaffOptionType.IncreaseDefenceEvasion },
            ],
        });
        List<StaffInfo> hired = [Hired(1, 1), Hired(2, 1)];
        if (isPlayers)
            StaffManager.instance.RefreshStaffInfo(JsonData.Parse($$"""{ "STAFF_INFO": {{JsonMapper.ToJson(hired)}} }"""));
        else
            StaffManager.instance.SetEnemyStaffInfo(hired);

        foreach (var boxer in new[] { ring.Player, ring.Enemy })
        {
            boxer.curHP = boxer.maxHP * 0.62f;
            Assert.That(boxer.skillSystem!.vipOptionSystem.ExecuteCondition(), Is.EqualTo(isPlayers == (boxer == ring.Player)), boxer.sceneObject.tag);
        }
        var dodges = new AiEvadeChance();
        dodges.Set(new GamePlayData { evade_jab = 50 });
        Assert.That(dodges.Get(AttackAttributeTable.instance!.table[0]), Is.EqualTo(isPlayers ? 0.5f : 0.55f).Within(0.001f));
    }

    static StaffInfo Hired(int id, int hours) => new() { id = id, expired_datetime = CommonUtil.UTCNow.AddHours(hours) };
}

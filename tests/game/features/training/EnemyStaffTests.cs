using System.Text;
using Engine;
using Game.Tests.Fight;

namespace Game.Tests.Features;

public sealed class EnemyStaffTests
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
        StaffInfo Hired(int id, int hours) => new() { id = id, expired_datetime = CommonUtil.UTCNow.AddHours(hours) };

        staff.SetEnemyStaffInfo([Hired(1, 1), Hired(2, 1)]);
        Clock.SkipTime(TimeSpan.FromHours(2));
        Assert.That(new[] { staff.SelectBreakTimeSelection(), staff.SelectBreakTimeSelection(), staff.SelectBreakTimeSelection() },
            Is.EqualTo(new[] { BreakTimeSelectionEnum.KoHealthRecovery, BreakTimeSelectionEnum.RageGauseRise, BreakTimeSelectionEnum.None }));

        staff.ResetBreakTimeSelectionData();
        staff.SetEnemyStaffInfo([Hired(1, -1)]);
        Assert.That(staff.SelectBreakTimeSelection(), Is.EqualTo(BreakTimeSelectionEnum.None));
    }
}

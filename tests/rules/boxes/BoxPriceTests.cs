namespace Rules.Tests.Boxes;

public sealed class BoxPriceTests
{
    const int First = 1, TwoHours = 2;
    static readonly DateTime _now = new(2026, 5, 4, 12, 0, 0, DateTimeKind.Utc);

    /// <summary>A diamond for every ten minutes, and only for those that are left.</summary>
    [TestCase(TwoHours, TimeBoxSlotState.Idle, 0, 12)]
    [TestCase(TwoHours, TimeBoxSlotState.Reserve, 0, 12)]
    [TestCase(TwoHours, TimeBoxSlotState.Progress, 30, 3)]
    [TestCase(First, TimeBoxSlotState.Idle, 0, 0)]
    public void WhoeverCannotWaitPaysForTheTimeThatIsLeft(int box, TimeBoxSlotState state, int minutesLeft, int price)
    {
        using var tables = new TestTables((ConstantsType.TutorialBoxID, First));
        tables.Build(BoxTable.Instance, new BoxContainer { boxs = [new() { BoxID = First, OpenTime = 7200 }, new() { BoxID = TwoHours, OpenTime = 7200 }] });

        Assert.That(new TimeBoxData(1, box, state, _now.AddMinutes(minutesLeft)).GetOpenPrice(_now), Is.EqualTo(price));
    }
}

namespace Rules.Tests.Formulas;

[NonParallelizable]
public sealed class PriceTests
{
    [TestCase(0, 0)]
    [TestCase(600, 1)]
    [TestCase(601, 2)]
    [TestCase(6600, 11)]
    [TestCase(6601, 12)]
    [TestCase(14400, 24)]
    public void WaitingCanBePaidFor(double seconds, int price) => Assert.That(CommonLogicFunc.GetImmediatlyPrice(seconds), Is.EqualTo(price));

    [TestCase(3600, 10)]
    [TestCase(7200, 15)]
    [TestCase(43200, 65)]
    [TestCase(90000, 98)]
    [TestCase(259200, 215)]
    [TestCase(432000, 275)]
    [TestCase(432001, 291)]
    [TestCase(500000, 302)]
    public void ASkillGetsCheaperByTheHour(double seconds, int price) => Assert.That(CommonLogicFunc.GetSkillImmediatlyPrice(seconds), Is.EqualTo(price));

    [TestCase(0.3, 15, 1, 4, 104, 105)]
    [TestCase(0.15, 10, 0, 4, 48, 49)]
    [TestCase(0.15, 10, 0, 0, 0, 0)]
    public void EachPurchaseIsDearer(double growth, int price, int bought, int more, int shop, int gym)
    {
        using var tables = new TestTables((ConstantsType.RotationProductPriceUpHandler, growth), (ConstantsType.GymPointProductPriceUpHandler, growth));

        Assert.That(CommonLogicFunc.GetRotationPrice(price, bought, more), Is.EqualTo(shop));
        Assert.That(CommonLogicFunc.GetGymPointPrice(price, bought, more), Is.EqualTo(gym));
    }

    [TestCase(1000, 30, 700)]
    [TestCase(1000, 70, 299)]
    [TestCase(1, 50, 1)]
    [TestCase(1000, 100, 1)]
    [TestCase(1000, -50, 1000)]
    public void AReducedPriceIsNeverNothing(int price, int percent, int expected) =>
        Assert.That(CommonLogicFunc.CalcRePurchasePrice(price, percent), Is.EqualTo(expected));
}

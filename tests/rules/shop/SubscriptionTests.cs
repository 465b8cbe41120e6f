namespace Rules.Tests;

[NonParallelizable]
public sealed class SubscriptionTests
{
    const int Club = 1;

    [OneTimeSetUp]
    public void Fill() => SubscriptionProductTable.Instance.Fill(new()
    {
        items = [new() { ProductID = Club, CumulativeStep = 1, BenefitID = 1 }, new() { ProductID = Club, CumulativeStep = 3, BenefitID = 3 }],
        benefitItem = [.. new[] { 1, 3 }.Select(step => new SubscriptionBenefitData { BenefitID = step, BenefitType = eSubscriptionBenefitType.GROUPMATCH_EXTRA_RECHARGE, BenefitValue = 10 * step })],
    });

    [OneTimeTearDown]
    public void Empty() => SubscriptionProductTable.Instance.Release();

    [TestCase(0, 0)]
    [TestCase(1, 10)]
    [TestCase(2, 10)]
    [TestCase(3, 30)]
    [TestCase(40, 30)]
    public void WhatMonthsHaveBroughtStays(int months, int value) =>
        Assert.That(SubscriptionProductTable.Instance.GetSubscriptionBenefitValue(Club, months, eSubscriptionBenefitType.GROUPMATCH_EXTRA_RECHARGE), Is.EqualTo(value));
}

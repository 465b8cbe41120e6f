using Server.Features.Clans;

namespace Server.Tests;

/// <summary>People stop just below a box, so that a player's gift opens it. Without one they do so late in the evening.</summary>
public sealed class GivingDayTests
{
    const int Box = 3000;

    static readonly DateTime _day = new(2027, 2, 10, 0, 0, 0, DateTimeKind.Utc);

    [OneTimeSetUp]
    public void FillTables() => ClanRewardTable.Instance.Fill(new()
    {
        donationLevel = [new() { DonationLV = 1, RequirementPoint = 1000 }, new() { DonationLV = 2, RequirementPoint = Box - 1000 }, new() { DonationLV = 3, RequirementPoint = 9000 }],
    });

    [OneTimeTearDown]
    public void EmptyTables() => ClanRewardTable.Instance.Release();

    /// <summary>Twenty members; the last one came in the evening.</summary>
    [TestCase(0, 21.9, false)]
    [TestCase(0, 22, true)]
    [TestCase(10, 21.9, false, Description = "too little")]
    [TestCase(300, 20.9, false)]
    [TestCase(300, 21, true)]
    public void ABoxOpens(int gift, double hour, bool isOpen)
    {
        var people = Enumerable.Range(900, 20).Select(index => new ClanMember { Number = People.NumberOf(index), Joined = index == 919 ? _day.AddHours(23) : default }).ToList();
        ClanGift[] gifts = gift > 0 ? [new() { Member = 1, Points = gift, When = _day.AddHours(21) }] : [];
        var given = new GivingDay(people, _day, gifts).Until(_day.AddHours(hour));

        Assert.That(given.Sum(one => one.Points), isOpen ? Is.GreaterThanOrEqualTo(Box) : Is.InRange(Box * 0.8, Box - 1));
        Assert.That(given.ConvertAll(one => one.When), Is.Ordered.And.All.LessThanOrEqualTo(_day.AddHours(hour)));
        Assert.That(given.ConvertAll(one => one.Member), Is.Unique.And.No.Member(People.NumberOf(919)));

        // What was written down when somebody left is no longer planned.
        var written = new GivingDay(people, _day, given).Until(_day.AddHours(hour));
        Assert.That(written.ConvertAll(one => (one.Member, one.Points)), Is.EquivalentTo(given.ConvertAll(one => (one.Member, one.Points))));
    }
}

using System.Globalization;

namespace Rules.Tests.Clans;

[NonParallelizable]
public sealed class ClanInfoTests
{
    /// <summary>A term of giving is a day.</summary>
    [TestCase("2027-02-09T23:59:59", 0)]
    [TestCase("2027-02-10T00:00:00", 90)]
    [TestCase("2027-02-10T11:00:00", 90)]
    public void GiftsOfYesterdayCountNoMore(string lastGift, int points)
    {
        using var tables = new TestTables();
        tables.Build(ScheduleTable.Instance, new ScheduleContainer { items = [new() { Type = eScheduleType.ClanDonation, StartTime = new(2020, 1, 1), Term = 24 * 60 * 60 }] });
        var (now, when) = (new DateTime(2027, 2, 10, 12, 0, 0), DateTime.Parse(lastGift, CultureInfo.InvariantCulture));
        var (clan, member) = (new ClanInfo { DonationPoint = 90, LastDonationTime = when }, new ClanMemberInfo { DONATION_POINT = 90, LastDonationTime = when });

        clan.RefreshDonationPoint(now);
        member.RefreshDonationPoint(now);

        Assert.That((clan.DonationPoint, member.DONATION_POINT), Is.EqualTo((points, points)));
    }
}

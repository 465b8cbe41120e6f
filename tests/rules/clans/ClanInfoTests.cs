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

    /// <summary>A level is passed with its last point.</summary>
    [TestCase(99, 1, 10)]
    [TestCase(100, 2, 15)]
    [TestCase(299, 2, 15)]
    [TestCase(300, 3, 20)]
    [TestCase(999, 3, 20, Description = "there is no further one")]
    public void AClanGrowsLevelByLevel(int points, int level, int places)
    {
        using var tables = new TestTables();
        tables.Build(ClanLevelTable.Instance, new ClanLevelContainer
        {
            clan_level_data = [new() { level = 1, require_point = 100, max = 10 }, new() { level = 2, require_point = 300, max = 15 }, new() { level = 3, require_point = 600, max = 20 }],
        });

        Assert.That((ClanLevelTable.Instance.GetClanSponsorLevel_ByExp(points, 0), ClanLevelTable.Instance.GetClanSponsorMax_ByExp(points, 0)), Is.EqualTo((level, places)));
    }
}

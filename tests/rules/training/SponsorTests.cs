using Rules.Training.Sponsors;

namespace Rules.Tests.Training;

/// <summary>What a sponsor asks and brings, level by level.</summary>
[NonParallelizable]
public sealed class SponsorTests
{
    const int Sponsor = 50001, Gloves = 9;

    TestTables _tables = null!;

    [SetUp]
    public void Fill()
    {
        _tables = new();
        _tables.Build(GearItemTable.Instance, new GearItemContainer { items = [new() { itemID = Gloves, brandtype = GearBrandType.JabBrand, SellPrice = 150, HappyPointValue = 70 }] });
        _tables.Build(VipTable.Instance, new VipContainer
        {
            VipDatas = [new() { VIPID = Sponsor, GearBrand = GearBrandType.JabBrand, VipValue = 31, VipTime = 32 }],
            VipLevelDatas = [Level(1, 100, 11, 1, 3, 5), Level(2, 200, 12, 2, 4, 5, 6)],
            VipMaxLevelDatas =
            [
                new() { VIPID = Sponsor, RotationPhase = 1, RequiredEXP = 300, MaxRewardPackageID = 13 },
                new() { VIPID = Sponsor, RotationPhase = 2, RequiredEXP = 400, MaxRewardPackageID = 14 },
            ],
            VipBenefitDatas =
            [
                Benefit(1, eBenefitType.OptionChance, 10), Benefit(2, eBenefitType.OptionChance, 20), Benefit(3, eBenefitType.SellPriceUp, 5), Benefit(4, eBenefitType.SellPriceUp, 9),
                Benefit(5, eBenefitType.GearLvUP, 2), Benefit(6, eBenefitType.ClanDonationUp, 7),
            ],
        });

        static VipLevelData Level(int level, int exp, int gift, params int[] benefits) =>
            new() { VIPID = Sponsor, VipLv = level, RequiredEXP = exp, VipRewardPackageID = gift, SetBenefitID = [.. benefits] };
        static VipBenefitData Benefit(int id, eBenefitType type, int value) => new() { BenefitID = id, BenefitType = type, BenefitValue = value };
    }

    [TearDown]
    public void Forget() => _tables.Dispose();

    /// <summary>Experience that the next step wants, its gift, how near the player is, and in percent how often the sponsor helps in a fight. Each share of a sale is rounded up.</summary>
    [TestCase(0, 0, 100, 11, 0.5f, 0, 150, 70)]
    [TestCase(1, 0, 200, 12, 0.25f, 10, 158, 70)]
    [TestCase(2, 0, 300, 13, 0.167f, 20, 164, 75)]
    [TestCase(2, 2, 400, 14, 0.125f, 20, 164, 75)]
    public void EachLevelAsksAndBringsMore(int level, int round, int asked, int gift, float near, int chance, int price, int points)
    {
        var vip = new PlayerVip();
        vip.Set(Sponsor, level, 50, round);
        var (known, gear) = (new UserSponsorOptionGroup(vip).GetUserSponsrOption(Sponsor)!, new GearItem { id = Gloves });

        Assert.That((known.NextRequiredExp, known.NextRewardPackateId, known.ExecutionValue, known.OptionValue, known.IsEquippable), Is.EqualTo((asked, gift, chance, 31, level > 0)));
        Assert.That(known.ExpFactor, Is.EqualTo(near).Within(0.001));
        Assert.That((SponsorBenefits.SellPrice(gear, vip), SponsorBenefits.HappyPoints(gear, vip)), Is.EqualTo(((long)price, points)));
    }
}

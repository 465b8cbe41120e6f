namespace Rules.Tests.Clans;

/// <summary>What a clan brings its members: how much, from when on, and to whom.</summary>
[NonParallelizable]
public sealed class ClanPayTests
{
    TestTables _tables = null!;

    [SetUp]
    public void Begin() => _tables = new((ConstantsType.divisionResetCycle, 4));

    [TearDown]
    public void End() => _tables.Dispose();

    /// <summary>Each division begins with its score, and those below all are in the lowest one.</summary>
    [Test]
    public void AClanStandsWhereItsScoreBelongs()
    {
        _tables.Build(ClanLeagueTable.Instance, new ClanLeagueContainer { DivisionGrade = [new() { DivisionGrade = 2, StartScore = 200 }, new() { DivisionGrade = 1, StartScore = 100 }] });
        Assert.That(new[] { 0, 199, 200 }.Select(score => ClanLeagueTable.Instance.GetDivisionGrade(score)?.DivisionGrade), Is.EqualTo(new[] { 1, 1, 2 }));
    }

    [Test]
    public void GiftsOfADayAndOfASeasonFollowTheTable()
    {
        _tables.Build(ClanRewardTable.Instance, new ClanRewardContainer
        {
            dailyClanReward = [new() { League = 5, PackageID = 105 }, new() { League = 2, PackageID = 102 }],
            donationLevel = [new() { DonationLV = 1, RequirementPoint = 100 }, new() { DonationLV = 2, RequirementPoint = 200 }],
            donationLevelReward =
                [.. from level in new[] { 1, 2 } from league in new[] { 1, 2 } select new DonationLevelRewardData { DonationLV = level, League = league, PackageID = 10 * level + league }],
            seasonCycleReward =
                [.. from cycle in new[] { 1, 2 } from rank in new[] { 1, 10 } select new SeasonCycleRewardData { SeasonCycle = cycle, SeasonRank = rank, PackageID = 100 * cycle + rank }],
        });
        var table = ClanRewardTable.Instance;
        Assert.That(new[] { 1, 2, 4, 5, 9 }.Select(table.GetDailyClanReward), Is.EqualTo(new[] { 102, 102, 102, 105, 105 }), "of the best league that he has reached");
        Assert.That(new[] { 99L, 100, 299, 300, 999 }.Select(points => (table.GetDonationLevel(points), table.GetDonationNextLevelRemainPoint(points))),
            Is.EqualTo(new[] { (0, 1L), (1, 200), (1, 1), (2, 0), (2, 0) }));
        Assert.That((table.GetMinimumDonationPoint(), table.GetMaxDonationTotalPoint()), Is.EqualTo((100, 300)));
        Assert.That((table.GetDonationLevelReward(2, 1), table.GetDonationLevelReward(1, 2), table.GetDonationLevelReward(3, 1)), Is.EqualTo((21, 12, 0)));
        Assert.That(new[] { (1, 1), (1, 2), (1, 10), (1, 11), (2, 1), (3, 1) }.Select(one => table.GetSeasonReward(one.Item1, one.Item2)!.PackageID),
            Is.EqualTo(new[] { 101, 110, 110, 110, 201, 101 }));
    }

    /// <summary>First by the place of the clan, then by the member's in it.</summary>
    [Test]
    public void AWeekOfDuelsPaysByBothPlaces()
    {
        _tables.Build(ClanLeagueTable.Instance, new ClanLeagueContainer
        {
            DivisionGrade = [new() { DivisionGrade = 2, StartScore = 60 }, new() { DivisionGrade = 1, StartScore = 10 }],
            DivisionReward =
            [
                .. from cycle in new[] { 1, 2 } from division in new[] { 1, 2 } from rank in new[] { 10, 3 } from inner in new[] { 5, 1 }
                   select new ClanLeagueReward
                   {
                       RewardCycle = cycle, DivisionGrade = division, RewardRange = rank, InnerRange = inner, RewardType_1 = "G", RewardValue_1 = 1000 * cycle + 100 * division + 10 * rank + inner,
                       RewardType_2 = "N", RewardType_3 = "I", RewardID_3 = 7, RewardValue_3 = 1,
                   },
            ],
        });
        var table = ClanLeagueTable.Instance;
        Assert.That(new[] { 0, 59, 60 }.Select(score => table.GetDivisionGrade(score)!.DivisionGrade), Is.EqualTo(new[] { 1, 1, 2 }));
        Assert.That(new[] { 1, 2, 4, 5 }.Select(table.isRankingReset), Is.EqualTo(new[] { true, false, false, true }));
        Assert.That(new[] { (1, 1, 1, 1), (2, 1, 3, 1), (3, 2, 4, 2), (4, 2, 10, 5) }.Select(one => table.GetRewardItem(one.Item1, one.Item2, one.Item3, one.Item4)[0].VALUE),
            Is.EqualTo(new[] { 1131, 2131, 1305, 2305 }));
        Assert.That((table.GetRewardItem(1, 1, 11, 1).Count, table.GetRewardItem(1, 1, 1, 6).Count), Is.EqualTo((0, 0)), "behind the last row");
        Assert.That(table.GetRewardItem(1, 1, 1, 1).ConvertAll(gift => (gift.TYPE, gift.ID, gift.VALUE)), Is.EqualTo(new[] { ("G", 0, 1131), ("I", 7, 1) }));
    }

    [Test]
    public void ASeasonOfBattlesPaysAllWhoFought()
    {
        _tables.Build(ClanBattleSeasonRewardTable.Instance, new ClanBattleSeasonRewardContainer
        {
            Rewards =
            [
                .. from cycle in new[] { 1, 2 } from rank in new[] { 10, 3 }
                   select new ClanBattleSeasonRewardData { ClanBattleRewardCycle = cycle, Ranking_Range = rank, Reward_Package_ID = 100 * cycle + rank },
            ],
        });
        Assert.That(new[] { (1, 1), (1, 3), (2, 4), (2, 99), (3, 1) }.Select(one => ClanBattleSeasonRewardTable.Instance.GetClanBattleSeasonRewardData(one.Item1, one.Item2)),
            Is.EqualTo(new[] { 103, 103, 210, 210, 0 }));
    }

    [Test]
    public void TheMoreComeTheBetterIsTheGift()
    {
        _tables.Build(ClanAttendRewardTable.Instance, new ClanAttendRewardContainer
        {
            RewardList =
            [
                .. from level in new[] { 3, 1 } from persons in new[] { 10, 5 }
                   select new ClanAttendReward { ClanLevel = level, Person = persons, RewardType = "I", RewardID = level, RewardValue = persons },
            ],
        });
        var table = ClanAttendRewardTable.Instance;
        Assert.That(new[] { (1, 4), (1, 5), (2, 9), (3, 10), (9, 99) }.Select(one =>
                (table.GetReward(one.Item1, one.Item2) is { } gift ? (gift.ID, gift.VALUE) : default, table.GetNextPerson(one.Item1, one.Item2))),
            Is.EqualTo(new[] { ((0, 0), 5), ((1, 5), 10), ((1, 5), 10), ((3, 10), 0), ((3, 10), 0) }));
    }

    /// <summary>Each sponsor has a ladder of his own, and what he makes helps him most.</summary>
    [Test]
    public void GearLetsAClanRiseAndBringsItVehicles()
    {
        _tables.Build(ClanLevelTable.Instance, new ClanLevelContainer
        {
            clan_max_level_data = [.. ClanGrowth.Sponsors.Select(sponsor => new ClanMaxLevel { ClanSponsor = (int)sponsor, MaxLevel_RequireExp = 300 })],
            clan_level_data =
            [
                .. from sponsor in ClanGrowth.Sponsors from level in new[] { 2, 1 }
                   select new ClanLevel { clan_sponsor = (int)sponsor, level = level, require_point = 100 * level, Option = (int)sponsor * 10 + level },
            ],
        });
        _tables.Build(ClanVehicleTable.Instance, new ClanVehicleContainer
        {
            ClanVehicles =
            [
                new() { ID = 1, option = 1, sponsor_type = ClanSponsorType.SharkJaw, achvValue = 2 },
                .. new[] { ClanPerks.Count, ClanPerks.Win, ClanPerks.OffenseCount, "" }.Select((detail, place) => new ClanVehicle
                    { ID = 2 + place, option = 2, Achv_Type = eClanVehicleAchvType.ClanWar, Achv_Detail = detail, achvValue = 3 - place }),
            ],
        });
        var clan = new ClanInfo { clanmatch_total_count = 3, clanmatch_total_win_count = 1, clanmatch_member_attack_count = 1 };

        var gear = ClanGrowth.Of([new() { clan_exp_valuie = 50, clan_sponsor_value = 70, DonationBrandType = (int)ClanSponsorType.SharkJaw }, new() { clan_exp_valuie = 30, clan_sponsor_value = 9 }]);
        Assert.That(ClanGrowth.Sponsors.Select(sponsor => gear[sponsor]), Is.EqualTo(new[] { 80, 0, 0, 70, 0, 0 }));
        var growth = ClanLevelTable.Instance.calexp(ClanLevelTable.Instance.calexp(gear, gear), new() { Omega_exp = 999 });
        var sponsors = ClanSponsorInfo.Of(growth);
        Assert.That(ClanGrowth.Sponsors.Select(sponsor => sponsors[sponsor]), Is.EqualTo(new[] { (2, 160), (1, 0), (1, 0), (2, 140), (1, 0), (2, 300) }));
        Assert.That(ClanPerks.VehiclesOf(sponsors, clan).ConvertAll(vehicle => vehicle.ID), Is.EqualTo(new[] { 1, 2, 4, 5 }));
        Assert.That(ClanPerks.OptionsOf(sponsors, clan), Is.EqualTo(new[] { 1, 2, 1011, 1012, 1021, 1031, 1041, 1042, 1051, 1061, 1062 }));
    }

    /// <summary>By their mean tier, and by how many fight.</summary>
    [Test]
    public void ClansWaitForTheirLikes()
    {
        _tables.Build(ClanBattleMatchingTable.Instance, new ClanBattleMatchingContainer
        {
            MatchingData = [.. new[] { (5, 4, 9, true), (5, 1, 3, true), (10, 1, 9, true), (5, 1, 9, false) }.Select((pool, place) => new ClanBattleMatchingData
                { matchPoolIndex = place + 1, ClanBattleModeNumber = pool.Item1, minMatch_pool_grade = pool.Item2, maxMatch_pool_grade = pool.Item3, onoff_switch = pool.Item4 })],
        });
        _tables.Build(ClanBattleRewardTable.Instance, new ClanBattleRewardContainer
        {
            Rewards = [.. new[] { 1, 2, 2 }.Select(pool => new ClanBattleRewardData { matchPool_Index = pool, ClanBattle_Result = 7 })],
        });
        Assert.That(new[] { (1, 5), (3, 5), (4, 5), (9, 5), (10, 5), (9, 10) }.Select(one => ClanBattleMatchingTable.Instance.GetMin_poolGrade(one.Item1, one.Item2)?.matchPoolIndex ?? 0),
            Is.EqualTo(new[] { 2, 2, 1, 1, 0, 3 }));
        Assert.That(new[] { 1, 2, 7 }.Select(pool => ClanBattleRewardTable.Instance.GetRewardData_ByMatchPool_Index(pool)?.Count), Is.EqualTo(new int?[] { 1, 2, null }));
    }

    [Test]
    public void TheHallGrowsWithTheClan()
    {
        _tables.Build(ClanProductionTable.Instance, new ClanProductionContainer
        {
            clan_production_count = [new() { ClanSponsor_level = 1, count = 1 }, new() { ClanSponsor_level = 2, count = 2 }],
            clan_production = [new() { ID = 11, order = 3, clan_level = 1 }, new() { ID = 12, order = 2, clan_level = 2 }, new() { ID = 13, order = 1, clan_level = 1 }],
        });
        Assert.That(new[] { 0, 1, 2 }.Select(level => string.Join(' ', ClanProductionTable.Instance.PiecesAt(level).Select(piece => piece.ID))), Is.EqualTo(new[] { "", "13", "13 12" }));
    }

    /// <summary>Nobody fights with a boxer missing, nor with skills for which the clan has no place.</summary>
    [Test]
    public void OnlyWhatIsWholeAndOpenFights()
    {
        Assert.That(Enumerable.Range(0, 5).Select(missing => new ClanMatchPresetInfo
        {
            vehicle_id = missing == 0 ? 0 : 1, match_character01_id = missing == 1 ? 0 : 1, match_character02_id = missing == 2 ? 0 : 1, match_character03_id = missing == 3 ? 0 : 1,
        }.IsWhole), Is.EqualTo(new[] { false, false, false, false, true }));
        Assert.That(new byte[] { 0, 1, 2, 3 }.Select(open => string.Join(' ', SlotsWith(open))),
            Is.EqualTo(new[] { "5", "5", "5 6", "5 6 7" }));

        static List<int> SlotsWith(byte open) => new ClanSkillSlotItem { ClanSkillSlot_1 = 5, ClanSkillSlot_2 = 6, ClanSkillSlot_3 = 7, OpenSlotCount = open }.GetClanSkillSlotList();
    }
}

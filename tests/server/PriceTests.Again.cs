/*
 * Checks limits and gifts that come round again: daily tries, rows of attendance days, records,
 * invited friends, costume sets and gear seasons. Each test prepares the account with
 * _server.Change, moves _server.Now and logs in again where time matters, then sends requests and
 * looks at the RESULT, the possessions or the account. Several ask for the same gift again at
 * once, so that one paid twice shows as well as one not paid. Within a test the order of the calls
 * matters, as they all work on the one _server.
 */
namespace Server.Tests;

/// <summary>What comes again: tomorrow, next week, with the next friend or the next record.</summary>
public sealed partial class PriceTests
{
    /// <summary>So many times a day, and tomorrow as often.</summary>
    [TestCase("Shop/RequestPurchaseShopProduct", "PRODUCT_ID", 30011, TestName = "Tickets to the boss come again tomorrow")]
    [TestCase("Shop/RequestPurchaseShopProduct", "PRODUCT_ID", 53001, TestName = "Points for the health club come again tomorrow")]
    [TestCase("Shop/RequestRefreshRotationShopProductList", "", 0, TestName = "Other goods come again tomorrow")]
    [TestCase("Gachapon/BuyGachaItem", "GACHA_SALE_IDX", 303, TestName = "The cheap draw comes again tomorrow")]
    [TestCase("Gameitem/ConsumeGameitem", "", 0, TestName = "Challenges of rankers come again tomorrow")]
    [TestCase("TimeBox/RequestTimeBoxBuff", "TIMEBOX_INDEX", 1, TestName = "The car fetches a box again tomorrow")]
    public void TomorrowThereIsAsMuchAgain(string path, string key, int value)
    {
        const int Tries = 30;
        // CONSUME_COUNT is 1, so three days of 30 tries use at most 90 pieces, and no refusal
        // comes from an empty bag.
        Have(90009, 3 * Tries);
        _server.Change(account =>
        {
            account.Change<PlayerTimeBox>().Put(1, 102, TimeBoxSlotState.Progress, account.Now.AddDays(30));
            account.Change<Riches>().Add(SuperRichTable.Items.Values.First(row => row is { RewardType: eRewardType.Wheel, IsActive: true }).Id, account.Now);
        });
        (string, object)[] body = [("ITEM_SN", _server.Account.Get<Bag>().Find(90009)!.sn), ("CONSUME_COUNT", 1), ("GACHAITEM_IDX", 3), (key, value)];

        var days = Enumerable.Range(0, 3).Select(_ =>
        {
            _server.Now += TimeSpan.FromDays(1);
            _server.Login();
            Use("Game/requestGameData");
            Use("Shop/RequestShopProductList");
            return Enumerable.Range(0, Tries).Count(_ => (int)_server.Send(path, body)["RESULT"] == 0);
        }).ToList();
        // Equal counts show that the limit starts anew each day. The range from 1 to 29 shows that
        // there is a limit at all: with 30 out of 30, or with none, equal counts would prove
        // nothing.
        Assert.That(days, Is.All.EqualTo(days[0]).And.All.InRange(1, Tries - 1));
    }

    /// <summary>What has begun goes on for its seven days, and the next ones are for the level that he has by then.</summary>
    [Test]
    public void EachRowOfDaysHasTheGiftsOfItsLevel()
    {
        _server.Change(account => (account.Change<ProfileData>().Level, account.Change<Visits>().Days) = (1, 0));
        Assert.That(Enumerable.Range(0, 22).Select(day =>
        {
            // The level rises at index 11, in the middle of a row, yet id 1 is expected up to
            // index 14. From index 15 on comes id 2, for the level of 20.
            _server.Change(account => account.Change<ProfileData>().Level = (short)(day < 11 ? 1 : 20));
            _server.Now += TimeSpan.FromDays(1);
            _server.Login();
            return Use("Game/requestGameData").ToObject<AttendInfo>("ATTEND_INFO")!.id;
        }), Is.EqualTo(Enumerable.Range(0, 22).Select(day => day < 15 ? 1 : 2)));
    }

    /// <summary>He was champion of the league and of the knock-out for ten weeks.</summary>
    [Test]
    public void EachRecordIsCelebratedOnce()
    {
        _server.Change(account => (account.Home.ChangeWorld<GloryBook>().Champions, account.Home.ChangeWorld<GloryBook>().KnockoutChampions) =
            ([.. Enumerable.Repeat(account.MemberIdx, 10)], [.. Enumerable.Repeat(account.MemberIdx, 10)]));
        var records = GlobalAchievementTable.Instance.GlobalAchievement.SelectMany(kind => GlobalAchievementTable.Instance.GetBoxItems(kind.GroupID)!).ToList();
        // The whole list goes round twice. The first round must bring something for every record,
        // the second for none; a '+' among the changed possessions decides, not the RESULT.
        Assert.That(records.Concat(records).Select(record =>
        {
            var before = Owned();
            _server.Send("GlobalAchievement/RequestGlobalAchievementRewardGet", ("GLORY_ID", record.GroupID), ("ACHIEVEMENT_ID", record.ID));
            return Possessions.Changes(before, Owned()).Contains('+');
        }), Is.EqualTo(records.ConvertAll(_ => true).Concat(records.ConvertAll(_ => false))));
    }

    /// <summary>However many of them are good boxers by now.</summary>
    [Test]
    public void EachStepOfTheFriendsWhomHeBroughtPaysOnce()
    {
        _server.Change(account => account.Change<Invited>().Friends = [.. account.People.Near(9000, 5).Select(friend => friend.Number)]);
        // The expected number is that of all package items over all steps, so the first request
        // must pay everything and the two after it must leave the number as it was.
        Assert.That(Enumerable.Range(0, 3).Select(_ =>
        {
            Use("SocialSystem/RequestFriendInviteInfo");
            return _server.GiftsOf("Mail_FriendInvite_Mission").Length;
        }), Is.All.EqualTo(FriendInviteTable.Instance.GetFriendInviteDataList().Sum(step => RewardTable.Instance.GetPackageItem(step.Set_PackageID)!.Count)));
    }

    /// <summary>He wears pieces of two sets, and one of them is at its top.</summary>
    [Test]
    public void EachSetThatHeWearsHelpsAndRises([Values(0, 1)] int best)
    {
        var sets = new[] { 1, 7 };
        foreach (var (place, piece) in sets.SelectMany(set => CostumeSetTable.Instance.Get(set)!.CostumeIdList).Index())
        {
            Have(piece, 1);
            // The index runs on over both sets, so each piece gets a place of its own from 100
            // upwards.
            _server.Change(account => account.Change<Boxers>().Costumes.Add(
                new() { Character_id = Boxer, costumetype = (byte)(100 + place), itemSn = account.Get<Bag>().Find(piece)!.sn }));
        }
        // The list is replaced, so the other set has no entry until the fight. The Exp of 1 at the
        // end thus also shows that the entry was made: without it, ?. gives null and the test
        // fails.
        _server.Change(account => account.Change<CostumeSetLevels>().Sets =
            [new() { SetId = sets[best], Level = (byte)CostumeSetTable.Instance.Get(sets[best])!.CostumeSetMaxLevel }]);
        Assert.That(CostumeSets.BoostOf(_server.Account, GearOptionType.GOLD_BOOST), Is.EqualTo(10 + 2), "both bring gold");
        LeagueTests.Fight(_server, eWinnerType.ENEMY);
        Assert.That(_server.Account.Get<CostumeSetLevels>().Sets.Find(set => set.SetId == sets[1 - best])?.Exp, Is.EqualTo(1));
    }

    /// <summary>Two sets of gear have their turn, and then the same ones again.</summary>
    [Test]
    public void EachGiftOfAGearSeasonComesOnceInEachSeason()
    {
        var table = GearPotentialPowerSeasonTable.Instance;
        // Seasons 5 to 8 hold both sets of gear and then both again, so a claim from season 5 that
        // still counted in season 7 would be noticed.
        Assert.That(Enumerable.Range(5, 4).Select(season =>
        {
            _server.Now = new(Calendar.Of(SeasonKind.Gear, season).Start.AddHours(1), TimeSpan.Zero);
            _server.Login();
            Use("Game/requestGameData");
            _server.Change(account => account.Change<SeasonRun>().Missions.ForEach(mission => mission.progress = 99));
            var missions = _server.Account.Get<SeasonRun>().Missions.ConvertAll(mission => (Path: "Mission", Group: mission.id, Order: mission.value));
            var steps = missions.Select(mission => mission.Group).Distinct().SelectMany(group => table.GetGearSeasonArchivementMissionDataList(group)!)
                .Select(step => (Path: "Achievement", Group: step.GearSeasonMissionGroupID, step.Order));
            List<(string Path, int Group, int Order)> gifts = [.. missions, .. steps];
            // The left side runs first and must get every gift; the right side asks for the same
            // ones again and must get 0.
            return (gifts.Count(Take) == gifts.Count, gifts.Count(Take));
        }), Is.All.EqualTo((true, 0)));

        bool Take((string Path, int Group, int Order) gift) =>
            (int)_server.Send($"GameItem/RequestGearPotentialSeason{gift.Path}Reward", ("GROUP_ID", gift.Group), ("ORDER", gift.Order))["RESULT"] == 0;
    }
}

/*
 * Checks that the server refuses a wish with the right words and leaves the player's possessions
 * as they were. A table maps each expected refusal to a function that brings the account, the
 * clock or the clan into the fitting state and hands back one request without sending it. The
 * single test runs once for each key: it prepares the player, calls the function, counts what he
 * owns, sends the request and compares. The helpers at the end build states that several entries
 * share, and some of them send requests of their own on the way.
 */
using Server.Features.Matches.Knockout;
using Server.Features.Matches.Master;
using Server.Features.Matches.Rival;
using Server.Features.Matches.Sidestories;
using Server.Features.Matches.Tag;

namespace Server.Tests;

/// <summary>Wishes that come too early, too late, or once too often. Each is refused for its own reason, and neither costs nor brings anything.</summary>
public sealed partial class PriceTests
{
    /// <summary>How he stands, and what he asks for all the same.</summary>
    static readonly Dictionary<string, Func<PriceTests, (string Path, (string, object)[] Body)>> _wrong = new()
    {
        ["The chapter does not pay that yet"] = test =>
        {
            // Two stars are earned, and the wish below is for the gift at three points.
            test._server.Change(account => account.Change<StoryStars>().Earned =
                [.. Enumerable.Range(1, 2).Select(star => new SubStoryMissionProgressInfo { stage_group_id = 1, Stage_id = 1, stage_mission_id = star })]);
            return ("SubStoryMatch/RequestSubStoryReward", [("STAGE_MISSION_POINT_ID", SubStoryModeTable.Instance.StageGroupDatas[1].TotalStageMissionPointID), ("REWARD_POINT_COUNT", 3)]);
        },
        ["No box is left to be won"] = test => ("TagMatch/RequestGameRetry", [("RETRY", true), ("SEASON_ID", test.RunTags(5))]),
        ["Win a box first, and not all of them"] = test => ("TagMatch/RequestGameSweep", [("SEASON_ID", test.RunTags(5))]),
        ["No further challenges are sold today"] = test =>
        {
            test.Have(90009, 1);
            // The item is in his bag and only the day's count stands at its limit, so a missing
            // item can't be the reason for the refusal.
            test._server.Change(account => account.Change<ProfileData>().RankerMatchUseCount = (byte)GameCustomTable.Instance.GetRankerMatchPointUseMax());
            return ("Gameitem/ConsumeGameitem", [("ITEM_SN", test._server.Account.Get<Bag>().Find(90009)!.sn), ("CONSUME_COUNT", 1)]);
        },
        ["The cycle has its boxers already"] = test => test.MeetRivals("RivalMatch/RequestCharactersSave"),
        ["No more matches can be added"] = test =>
        {
            var wish = test.MeetRivals(ZRServiceAddress.RivalMatch.url_requestChargeCountData);
            // He has added as many matches as there are prices, so no price is left for another.
            // The prices are those of grade 1, and the run has to stand in that grade for the
            // count to fit.
            test._server.Change(account => account.Change<RivalRun>().Added = RivalLeagueTable.Instance.GetSettingsOfGrade(1)!.AddChanceToPlayMatchInOneCycle_Prices.Count);
            return wish;
        },
        ["A new cycle waits already"] = test =>
        {
            var wish = test.MeetRivals(ZRServiceAddress.RivalMatch.url_requestPlayerDataRetry);
            // The first wish is granted here; the same one sent again is what must be refused.
            test.Use(wish.Path, wish.Body);
            return wish;
        },
        ["The player is in the master league"] = test =>
        {
            var wish = test.MeetRivals("RivalMatch/RequestCharactersSave");
            // The grade is raised only after his boxers were saved. The same request is refused
            // above because the cycle has its boxers; here that is true as well, yet the answer
            // must name the league.
            test._server.Change(account => account.Change<RivalRun>().Grade = RivalLeagueTable.Instance.MasterGrade);
            return wish;
        },
        ["Everybody rests today"] = test =>
        {
            // The clock stays where it is, since the day on which the test begins is a day of
            // rest. Entries that need an open day move on by one day first.
            test.Use("KnockOut/RequestKnockoutPlayerInfo");
            return ("KnockOut/RequestKnockoutMatchStart", []);
        },
        ["The run has not begun"] = test =>
        {
            // A day later the rest is over, so the refusal must come from the run itself, which
            // nobody has started. The login follows the change of the clock.
            test._server.Now += TimeSpan.FromDays(1);
            test._server.Login();
            test.Use("KnockOut/RequestKnockoutPlayerInfo");
            return ("KnockOut/RequestKnockoutRetry", []);
        },
        ["This event is over"] = test => ("EventMode/RequestEventModeMatchStart", [("EVENT_MODE_INDEX", 10000 + test._server.Account.Get<EventModeRun>().Season - 1), ("NPC_ID", 1)]),
        ["Nobody votes now"] = test =>
        {
            test._server.Change(account =>
            {
                // Grade and star points are given so that the refusal is about the time and not
                // about his standing.
                account.Change<RivalRun>().Grade = RivalLeagueTable.Instance.MasterGrade;
                account.Did(Deed.ReachStarPoints, 5000);
            });
            // One hour after the start puts the clock inside the preliminary matches, clear of the
            // boundary. The season is looked up from the present time, before the clock is set.
            test._server.Now = new(Calendar.At(SeasonKind.Master, test._server.Now.UtcDateTime).StartOf(eMasterLeagueState.PRELIMINARY_PLAY).AddHours(1), TimeSpan.Zero);
            test._server.Login();
            return ("MasterLeague/requestBetting", [("TARGET", People.NumberOf(5))]);
        },
        ["The player has fewer passes"] = test =>
        {
            test.Use("Gym/RequestGymInfo");
            // One pass is asked for, and nothing in this setup has given him any.
            return ("Gym/RequestIntensiveTraining",
                [("CHARACTER_ID", test.Boxer), ("GOODS_SLOT", new[] { 1 }), ("GOODS_STAT", new[] { 0 }), ("TRAINING_CNT", 1), ("MEMBER_SHIP_ID", ConsumeItemTable.Instance.GetGymTrainingItemID)]);
        },
        ["No box waits in this slot"] = _ => ("TimeBox/RequestTimeBoxStart", [("STARTBOX_INDEX", 4)]),
        ["Nothing is on its way, so this box can start"] = test =>
        {
            // The box lies idle in its slot and no other is being opened, so there is nothing that
            // it could wait behind.
            test._server.Change(account => account.Change<PlayerTimeBox>().Put(1, 102, TimeBoxSlotState.Idle, default));
            return ("TimeBox/requestReserveTimeBox", [("BOX_INDEX", 1)]);
        },
        ["This pass does not run"] = test => ("SeasonPass/RequestSeasonPassLevelup", [("PASS_ID", test._server.Account.Get<SeasonPassRuns>().Runs[^1].PassId + 1), ("CURRENT_PASS_LEVEL", 1)]),
        ["This picture is not for sale"] = _ => ("Shop/RequestPurchaseProfile", [("PROFILE_ID", ProfileItemTable.Items.Values.First(row => row.GiveDefault).itemID)]),
        ["Today there is no such mission"] = test => ("DailyMission/RequestCompletedDailyMission", [("MISSION_ID", DailyMissionTable.Items.Values.SelectMany(day => day.Places)
            .First(mission => mission != DailyMissionTable.NoMission && DailyMissionTable.Instance.GetMissionIdx(mission, test._server.Now.UtcDateTime) < 1))]),
        ["The event has no such thing"] = _ => ("Event/RequestChangeTicket", [("REWARD_IDX", 1)]),
        ["The player has this ticket"] = test =>
        {
            var ticket = StepSeasonPassProductTable.Items.Values.First().productID;
            // The ticket is really paid for first; the question whether it can be bought then has
            // to be answered with no.
            test.Pay(ticket);
            return ("Bill/RequestPurchasable", [("PRODUCT_NO", ticket), ("PRODUCT_ID", InAppPurchaseTable.Instance.Get(ticket)!.GooglePlay_InAppID)]);
        },

        // Once more what was paid, or what one press has done.
        ["These stars were paid already: the second time"] = test => test.TakeStars(1),
        ["These stars were paid already: the third time"] = test => test.TakeStars(2),
        ["Abilities grow by one level"] = test =>
        {
            ClanTests.Found(test._server, "Two Corners");
            var skill = SkillTable.Instance.GetUnlockClanSkillList(1)[0];
            test.Use("Clan/RequestPurchaseClanSkill", ("CLAN_SKILL_ID", skill.Skill_ID));
            // The level is read before the first upgrade, and the wish names the next one. If it
            // reads 1, the wish is for 2: the first sending grants that, and the second asks for 2
            // again where only 3 could follow.
            var level = test._server.Account.Home.Clans.Of(test._server.Member)!.Skills[0].GetAbilityLevel(skill.Abilities[0]);
            (string, object)[] wish = [("CLAN_SKILL_ID", skill.Skill_ID), ("CLAN_ABILITY_ID", skill.Abilities[0]), ("CLAN_ABILITY_LEVEL", level + 1)];
            test.Use(ZRServiceAddress.url_requestUpgradeClanSkill, wish);
            return (ZRServiceAddress.url_requestUpgradeClanSkill, wish);
        },
        ["He is nobody of this clan"] = test =>
        {
            ClanTests.Found(test._server, "Two Corners");
            // He names himself as the one to receive the gold. Although he belongs to the clan,
            // the answer is the one for a stranger.
            return (ZRServiceAddress.url_sendSpiritGold, [("TARGET_MEMBER_IDX", test._server.Member)]);
        },
        ["The player is in a clan"] = test =>
        {
            ClanTests.Found(test._server, "Two Corners");
            var home = test._server.Account.Home;
            // The chosen clan takes anybody and has room, so the only thing in his way is the clan
            // he has founded. First throws if the server has no such clan.
            return ("Clan/JoinClanMember", [("CLAN_IDX", home.Clans.All.First(clan => clan.Find(test._server.Member) == null && clan.AutoJoin && !home.IsFull(clan)).Number)]);
        },
        ["This gear stays with the player"] = test => (ZRServiceAddress.url_requestGearSell, [("GEAR_SN_LIST", new[] { test.Top(GearRequests.DefaultGlove) })]),
        ["Nothing would change"] = test =>
        {
            var gloves = test.Top(30706);
            // Takes the id of one sub option that the gloves really have. The wish then names it
            // twice, so its two entries stand for a single option.
            var option = test._server.Account.Get<Bag>().Gear.Find(gear => gear.sn == gloves)!.Options.First(option => option is { GroupType: GearOptionGroupType.SUB })!.ID;
            return ("GameItem/requestChangeGearOption", [("CHANGE_GEAR_SN", gloves), ("FIX_OPTION_SLOT", new[] { option, option })]);
        },

        // Something cheaper or nearer in place of what it takes.
        ["This product changes no name"] = _ => ("Character/requestChangeUserProfile", [("PRODUCT_ID", ProductThat(ConsumeType.CHANGE_NATIONALITY)), ("CHANGE_NAME", "Bertha")]),
        ["This product changes no country"] = _ => ("Character/requestChangeUserProfile", [("PRODUCT_ID", ProductThat(ConsumeType.CHANGE_NAME)), ("CHANGE_COUNTRY", "KR")]),
        ["The road has no such gift"] = _ =>
        {
            // Sorted by points, so that the wish can name the nearest spot together with a gift of
            // the farthest. Spots without gifts are left out, as both ends are read by index.
            var spots = StarpointRoadTable.Items.Values.Where(spot => spot.RewardInfoIDList.Count > 0).OrderBy(spot => spot.SpotStarpoint).ToList();
            return (ZRServiceAddress.StarPointRoad.url_requestStarPointRoadGetReard, [("SPOT_ID", spots[0].SpotID), ("REWARD_INFO_ID", spots[^1].RewardInfoIDList[0])]);
        },
        ["This boxer can't fight any more in this cycle"] = test =>
        {
            var stranger = test.Partner();
            // Called for its effect only: it enters Boxer alone for the cycle, which leaves the
            // partner chosen above outside. The path it returns is not used.
            test.MeetRivals("");
            var rivals = test._server.Send(ZRServiceAddress.RivalMatch.url_requestRivalMatchBotData).ToObject<List<RivalLeagueBotInfo>>("RIVAL_BOT_DATA_LIST")!;
            return (ZRServiceAddress.RivalMatch.url_requestRivalMatchStart, [("TARGET_ID", rivals[0].target_id), ("USE_CHARACTER_ID", stranger)]);
        },
        ["Nobody stands ready"] = test =>
        {
            test._server.Now += TimeSpan.FromDays(1);
            test._server.Login();
            test.Use("KnockOut/RequestKnockoutPlayerInfo");
            // A boxer is chosen, so the run is further on than in the entry about a run that has
            // not begun, but no opponent has been made ready before the start is asked for.
            test.Use(ZRServiceAddress.KnockOut.url_requestKnockSelectCharacter, ("CHARACTER_ID", test.Boxer));
            return ("KnockOut/RequestKnockoutMatchStart", []);
        },
        ["Nobody is left to fight it"] = test =>
        {
            var wish = test.MeetRivals(ZRServiceAddress.RivalMatch.url_requestChargeCountData);
            var most = RivalLeagueTable.Instance.GetSettingsOfGrade(1)!.ChanceToPlaySameUnitInOneCycle;
            // Boxer is the only one entered, and he gets as many matches as one boxer may fight in
            // a cycle. With a limit of 3 these would be against targets 1, 2 and 3. The list is
            // written after MeetRivals, whose requests set the cycle up.
            test._server.Change(account => account.Change<RivalRun>().Matches =
                [.. Enumerable.Range(1, most).Select(target => new RivalLeagueBattleInfo { target_id = target, character_id = test.Boxer })]);
            return wish;
        },
        ["The player has no room for more gear"] = test =>
        {
            test._server.Change(account =>
            {
                account.Change<ChoiceTickets>().Add(1, 1);
                // The limit is set to the number of pieces he has now, so not one place is free.
                // The choice ticket is added as well, so that its absence can't be the reason.
                account.Change<ProfileData>().InventoryMaxCount = account.Get<Bag>().Gear.Count;
            });
            return ("GameItem/RequestUseGearSelect", [("CATALOG_ID", 1), ("ITEM_ID", 30703), ("COUNT", 1)]);
        },
        ["Nothing waits here"] = test =>
        {
            // Takes back the level 60 that the test gives everyone beforehand, and empties the
            // record of what he has played.
            test._server.Change(account => (account.Change<ProfileData>().Level, account.Change<PlayRecord>().Logs) = (1, []));
            return (ZRServiceAddress.Social.url_requestWelcomeAchievReward, []);
        },
    };

    /// <summary>
    /// NUnit needs a static source here, and each key becomes a test of its own. Keys have to
    /// differ: the initializer writes by index, so a repeated key would silently replace the
    /// earlier entry. That is why two entries with the same refusal carry an addition after a
    /// colon.
    /// </summary>
    static IEnumerable<string> Reasons => _wrong.Keys;

    [Test]
    public void NobodyMayDoThat([ValueSource(nameof(Reasons))] string reason)
    {
        // Comes before the entry's function, so that an entry can override it. The high level and
        // score keep a wish from being refused merely because the player is a beginner.
        _server.Change(account => (account.Change<ProfileData>().Level, account.Change<ProfileData>().Score) = (60, 5000));
        Use("Game/requestGameData");
        var (path, body) = _wrong[reason](this);
        // Counted after the preparation, so that whatever the setup itself paid or won does not
        // matter.
        var before = Owned();
        // The request is sent first and the possessions are counted second, as the parts of the
        // tuple are evaluated from left to right. Only the text before a colon is expected: "These
        // stars were paid already: the second time" stands for "These stars were paid already". A
        // wish that is granted gives no such message and fails.
        Assert.That(($"{_server.Send(path, body)["EXCEPT_MSG"]}", Possessions.Changes(before, Owned())), Is.EqualTo((reason.Split(':')[0], "")));
    }

    /// <summary>All stars of a chapter are his, and its gifts up to this one were taken.</summary>
    (string Path, (string, object)[] Body) TakeStars(int place)
    {
        var track = SubStoryModeTable.Instance.StageGroupDatas[1].TotalStageMissionPointID;
        var steps = SubStoryModeTable.Instance.GetTotalStageMissionPointDataList(track).ConvertAll(step => step.MissionPointCount);
        // The last step's count is taken as the number of stars, so this relies on the steps being
        // listed in rising order.
        _server.Change(account => account.Change<StoryStars>().Earned =
            [.. Enumerable.Range(1, steps[^1]).Select(star => new SubStoryMissionProgressInfo { stage_group_id = 1, Stage_id = 1, stage_mission_id = star })]);
        (string, object)[][] wishes = [.. steps.Select(count => new (string, object)[] { ("STAGE_MISSION_POINT_ID", track), ("REWARD_POINT_COUNT", count) })];
        // Takes one gift more than the index says: place 1 claims the first two, and the second of
        // them is returned to be claimed again. The chapter needs at least place + 1 steps.
        foreach (var wish in wishes.Take(place + 1))
            Use("SubStoryMatch/RequestSubStoryReward", wish);
        return ("SubStoryMatch/RequestSubStoryReward", wishes[place]);
    }

    /// <summary>
    /// Finds the first product in use whose item makes the given kind of change, and throws if
    /// there is none.
    /// </summary>
    static int ProductThat(ConsumeType change) =>
        ShopTable.Items.Values.First(row => row.used && GameItemTable.Instance.FindItemByProductId(row.productID) is ConsumeItemData item && item.consumeType == change).productID;

    /// <summary>He has had so many boxes this season, and earned another one.</summary>
    int RunTags(int boxes)
    {
        var season = new TagMatches().SeasonsOf(_server.Account).First().season_id;
        _server.Change(account =>
        {
            var run = account.Change<TagRuns>();
            run.Earned = new() { package_id = 1, season_id = season };
            // The count must fit into a byte. Both the waiting box and the count belong to the
            // season whose id is returned, since the callers send that id with their wish.
            run.Of(season).reward_count = (byte)boxes;
        });
        return season;
    }

    (string Path, (string, object)[] Body) MeetRivals(string path)
    {
        (string, object)[] body = [("SET_CHARACTER_ID_LIST", new[] { Boxer })];
        Use("RivalMatch/RequestPlayerData");
        Use("RivalMatch/RequestCharactersSave", body);
        // The path is only handed back, together with the body that was just saved. With the path
        // of the save itself, the caller's request is therefore the second save of the same
        // boxers.
        return (path, body);
    }
}

namespace Server.Tests;

/// <summary>Four players whose numbers are 1 to 4, and all their pages: what stands there is true, and in its place. No two things of a player are alike.</summary>
public sealed class PageTests : ClanFixture
{
    TestPlayer[] _players = null!;
    AnswerNotes _told = null!;

    AccountStore Home => _server.Account.Home;

    [SetUp]
    public void Arrive()
    {
        _players = [_server, new Guest(_server), new Guest(_server), new Guest(_server)];
        _told = new(_server, _ => false);
        foreach (var (place, name) in new[] { "Anna", "Berta", "Carla", "Dora" }.Index())
        {
            if (place > 0)
                _players[place].Begin(name);
            _server.Change(_ =>
            {
                var profile = Home.Find(place + 1)!.Change<ProfileData>();
                (profile.FrameID, profile.NickID, profile.Level, profile.Score) = (11 + 10 * place, 12 + 10 * place, (short)(15 + place), 400 - 100 * place);
                (profile.Country, profile.ProfileImageUrl, profile.IntroMessage) = ($"C{place + 1}", $"{name}.png", $"I am {name}");
            });
        }
    }

    /// <summary>Anna and Berta, and Carla and Dora.</summary>
    (long Own, long Other) FoundClans()
    {
        return (Found(0, "Two Corners", "Clanmark3"), Found(2, "Three Corners", "Clanmark4"));

        long Found(int master, string name, string mark)
        {
            var number = ClanTests.Found(_players[master], name).ClanIdx;
            Assert.That((int)_players[master + 1].Send("Clan/JoinClanMember", ("CLAN_IDX", number))["RESULT"], Is.Zero);
            _server.Change(_ =>
            {
                var clan = Home.Clans.Change(Home.Clans.Find(number)!);
                (clan.Mark, clan.Notice, clan.NextGuest) = (mark, $"We are {name}", DateTime.MaxValue);
            });
            return number;
        }
    }

    void Hear(string path, params string[] keys) => Hear(path, [], keys);

    void Hear(string path, (string, object)[] body, params string[] keys) => _told.Hear(path, Answer(_server, path, body), keys);

    static JsonData Answer(TestPlayer player, string path, params (string, object)[] body)
    {
        var answer = player.Send(path, body);
        Assert.That((int)answer["RESULT"], Is.Zero, () => $"{path}: {answer["EXCEPT_MSG"]}");
        return answer;
    }

    [Test]
    public void ABattle()
    {
        var ((own, other), now) = (FoundClans(), _server.Account.Now);
        _server.Change(account =>
        {
            var campaign = Home.ChangeCampaign(own);
            (campaign.Fought, campaign.Won, campaign.Attacks, campaign.Penalty) = (30, 20, 100, now.AddMinutes(9));
            account.Change<ClanFighter>().Preset = new() { vehicle_id = Vehicle, match_character01_id = 5, match_character02_id = 6, match_character03_id = 7 };
        });
        _server.Change(_ => Home.ChangeCampaign(own).Battle = new()
        {
            Number = 7, Clan = own, Enemy = other, Size = 2, Meets = now, Begins = now, Ends = now.AddHours(2), HasBegun = true,
            Fighters =
            [
                new()
                {
                    ClanIdx = own, MemberIdx = 1, name = "Anna", Battle_Number = 1, attack_character_id_1 = 5, attack_count = 1, won_1r__count = 101, won_2r__count = 102, won_3r__count = 103,
                    def_count = 104, allkill_count = 105, get_point = 1106,
                },
                new() { ClanIdx = own, MemberIdx = 2, name = "Berta", Battle_Number = 2, get_point = 7 },
                new()
                {
                    ClanIdx = other, MemberIdx = 3, name = "Carla", Battle_Number = 1, attack_character_id_1 = 5, attack_character_id_2 = 6, attack_count = 2, won_1r__count = 201,
                    won_2r__count = 202, won_3r__count = 203, def_count = 204, allkill_count = 205, get_point = 106,
                },
                new() { ClanIdx = other, MemberIdx = 4, name = "Dora", Battle_Number = 2, attack_character_id_1 = 5, attack_count = 1 },
            ],
            Attacks =
            [
                new() { By = 1, Boxer = 5, At = 3, IsWon = true, IsKo = true, Round = 1, Seconds = 31, When = now.AddMinutes(1), Replay = "record" },
                new() { By = 3, Boxer = 5, At = 2, Slot = 1, Round = 3, Seconds = 180, When = now.AddMinutes(2) },
                new() { By = 4, Boxer = 5, At = 2, Slot = 1, IsWon = true, Round = 2, Seconds = 99, When = now.AddMinutes(3) },
            ],
        });
        Hear("ClanMatch/RequestClanMatchVersusInfo");
        Hear("ClanMatch/RequestClanMatchQueueMemberList");
        Hear("Clan/GetMyClanMatchState");

        _server.Now += TimeSpan.FromHours(3);
        Hear("ClanMatch/RequestClanMatchResultSimple");
        Hear("ClanMatch/RequestClanMatchReplayInfo", [("RECENT", true)]);
        Hear("ClanMatch/RequestClanHistory");
        Hear("ClanMatch/RequestClanMatchBattleLog");
        Hear("ClanMatch/RequestClanMatchTopRanking", "MY_CLAN_RANK_INFO", "TOP_CLAN_MASTER_INDEX");
        Hear("Clan/GetMyClanInfo", "CLAN_INFO", "CLAN_MEMBER_LIST");
        Hear("Clan/RequestGetClanChatList");

        _server.Now += TimeSpan.FromDays(21);
        Hear("ClanMatch/RequestClanHub");
        _told.Compare($"answers/clans/{TestContext.CurrentContext.Test.MethodName}");
    }

    [Test]
    public void ADuel()
    {
        var (_, other) = FoundClans();
        Hear("Clan/RequestMatchingClanByName", [("TARGET_CLAN_NAME", "Three Corners")]);
        _server.Now += TimeSpan.FromMinutes(5.1);
        foreach (var (by, at, winner) in new[] { (1, 3L, eWinnerType.PLAYER), (3, 2L, eWinnerType.ENEMY), (2, 4L, eWinnerType.PLAYER) })
        {
            _players[by - 1].Send("Clan/RequestGameStart", ("TARGET_MEMBER_IDX", at));
            _server.Now += TimeSpan.FromSeconds(40);
            _told.Hear($"{by} at {at}", _players[by - 1].Send("Clan/RequestGameResult", ("TARGET_MEMBER_IDX", at), ("MATCH_ANALYTICS", LeagueTests.Record(at, winner))), "ACQUIRE_WIN_POINT");
        }
        Hear("Clan/GetClanWarInfo");
        Hear("Clan/GetStageBattleList", [("TARGET_MEMBER_IDX", 3L)]);

        _server.Now += TimeSpan.FromHours(25);
        Hear("Clan/GetClanLeagueRanking", [("DIVISION", 1)],
            "LEAGUE_RANKING", "WINPOINT_RANKING", "WAR_LOG_LIST", "MAX_TOP_CLAN_RANK_COUNT", "MAX_CLAN_DIVISION", "CLAN_RANKING_DATA_1", "MY_CLAN_DATA");
        _players[1].Send("Clan/LeaveClanMember");
        _players[1].Send("Clan/JoinClanMember", ("CLAN_IDX", other));
        _told.Hear("The other side, where Berta is now", _players[2].Send("Clan/GetClanLeagueRanking", ("DIVISION", 1)), "LEAGUE_RANKING", "WINPOINT_RANKING", "WAR_LOG_LIST");
        Hear("Clan/RequestGetClanChatList");
        _server.Now += TimeSpan.FromDays(7);
        Hear("Clan/RequestClanPrevReward", "IS_RECV_REWARD", "DIVISION_INFO", "PREV_DIVISION_INFO", "PREV_RANKING", "PREV_POINT_RANKING", "AWARDS_USER_LIST", "PREV_REWARD");
        _told.Hear("Berta was with the winners", _players[1].Send("Clan/RequestClanPrevReward"), "PREV_DIVISION_INFO", "PREV_REWARD");
        Hear("Clan/GetClanLeagueRanking", [("DIVISION", 1)], "LEAGUE_RANKING", "WINPOINT_RANKING");
        _told.Hear("The other side begins anew, too", _players[2].Send("Clan/GetClanLeagueRanking", ("DIVISION", 1)), "WINPOINT_RANKING");
        _told.Read("Coins by letter", string.Join(' ', _players.Select(player => $"{_server.GiftsOf("Mail_Clan_Duel", player).Sum()},")));
        _told.Compare($"answers/clans/{TestContext.CurrentContext.Test.MethodName}");
    }

    [Test]
    public void AClan()
    {
        var (own, _) = FoundClans();
        _server.Change(account =>
        {
            var clan = Home.Clans.Change(Home.Clans.Find(own)!);
            clan.Skills.Add(new() { Skill_ID = TestTables.ClanSkill, AbilityLevel_1 = 1, AbilityLevel_2 = 2, AbilityLevel_3 = 3 });
            clan.SkillSlots.ClanSkillSlot_1 = TestTables.ClanSkill;
            account.Change<Bag>().Gear.Add(new() { sn = 4711, id = SharkGloves });
        });
        Hear("Clan/ChangeClanOption",
            [("IS_AUTO_JOIN", false), ("JOIN_CONDITION", 50), ("LANGUAGE_CONDITION", "ko_KR"), ("IS_SHOW_CLAN_RECOMMEND", false), ("IS_SHOW_CLAN_SEARCH", true)]);
        Hear("Clan/UpdateClanMessage", [("MESSAGE", "Be there")]);
        var guest = new Guest(_server);
        guest.Begin("Emma");
        _server.Change(_ => Home.Find(guest.Member)!.Change<ProfileData>().Score = 60);
        _server.Now += TimeSpan.FromMinutes(10);
        _told.Hear("Emma asks", guest.Send("Clan/JoinClanMember", ("CLAN_IDX", own)));
        _told.Hear("Emma waits", guest.Send("Clan/GetClanJoinReqList"));
        Hear("Clan/DonateItem", [("GEAR_SN_LIST", new[] { 4711L })]);
        Hear("Clan/AttendClanStamp");
        Hear("Clan/RecvRewardClanStamp");
        Hear("Clan/SendSpiritGold", [("TARGET_MEMBER_IDX", 2L)]);
        _players[1].Send("Clan/RequestSendClanChat", ("MESSAGE", "Hi"));
        Hear("Clan/ChangeClanMemberPosition", [("TARGET_MEMBER_IDX", 2L), ("POSITION", 2)]);

        _server.Now += TimeSpan.FromMinutes(10);
        Hear("Clan/GetMyClanInfo");
        Hear("Clan/RequestGetClanChatList");
        Hear("Clan/RequestRefreshClanInfo", "ATTEND_MEMBER_COUNT", "CLAN_INFO", "CLAN_SKILL_INFO_LIST", "CLAN_SKILL_SLOT_INFO", "MATCHING_STATE_INFO");
        Hear("Clan/GetClanProfileInfo", [("CLAN_IDX", own)]);
        Hear("Clan/SearchClan", [("CLAN_NAME", "three corners")]);
        Hear("Clan/GetClanLeaderBoardSeason", [("PAGE_NUMBER", 1), ("ROWS_PER_PAGE", 1)]);
        Hear("ClanMatch/RequestClanHub");
        Hear("Clan/ExpelClanMember", [("TARGET_MEMBER_IDX", 2L)], "CLAN_MEMBER_LIST", "EXPEL_MEMBER_IDX");
        Hear("Clan/AcceptClanMember", [("TARGET_MEMBER_IDX", guest.Member)], "CLAN_MEMBER_LIST");
        _told.Hear("Emma leaves", guest.Send("Clan/LeaveClanMember"));
        _told.Hear("and founds her own", guest.Send("Clan/CreateClan", ("CLAN_NAME", "Five Corners"), ("SYMBOL_MARK_ID", "Clanmark5"), ("NOTICE", "Hi"), ("LANGUAGE", "ko_KR"), ("JOIN_CONDITION", 7)));

        _server.Now += TimeSpan.FromDays(1);
        _told.Hear("Others see what was given yesterday", _players[2].Send("Clan/GetClanProfileInfo", ("CLAN_IDX", own)), "CLAN_PROFILE_INFO");
        Hear("Clan/GetMyClanInfo", "CLAN_REWARD", "CLAN_SPONSOR_INFO");
        Hear("Clan/RequestClanSponsorInfo", [("CLAN_IDX", own)]);
        Hear("Clan/RequestDonationReward");
        Hear("Clan/RequestClanDailyReward");
        Hear("Clan/GetMyClanInfo", "CLAN_REWARD");
        _server.Now += TimeSpan.FromDays(28);
        Hear("Clan/GetMyClanInfo", "CLAN_REWARD", "CLAN_SEASON_RANK");
        Hear("Game/requestGameData", "CLANMATCH_SEASON_END_DATE", "CLANMATCH_MATCH_END_DATE", "CLANMATCH_SEASON_NUMBER", "CLANMATCH_SEASON_REWARD_NUMBER",
            "CLAN_SHOP_EXPIRED_DATE", "CLAN_LEVEL_TABLE");
        _told.Compare($"answers/clans/{TestContext.CurrentContext.Test.MethodName}");
    }

    /// <summary>The clans of the gym among them.</summary>
    [Test]
    public void ListsHoldWhatWasAskedFor()
    {
        var all = Home.Clans.All.ToList();
        _server.Change(_ => Home.Clans.Change(all.First(clan => clan is { JoinCondition: >= 50 and <= 500, Language: "ko_KR", AutoJoin: true })).IsListed = false);
        var found = Clans("Clan/RequestDetailSearchClanList", ("MINIMUM_SCORE", 50), ("MAXIMUM_SCORE", 500), ("USE_LANGUAGE_CONDITION", true), ("LANGUAGE", "ko_KR"), ("JOIN_TYPE", true));
        Assert.That(found.ConvertAll(clan => clan.ClanIdx),
            Is.EquivalentTo(all.Where(clan => clan is { JoinCondition: >= 50 and <= 500, Language: "ko_KR", AutoJoin: true, IsListed: true }).Select(clan => clan.Number)));
        Assert.That(found.ConvertAll(clan => clan.MemberCount), Is.Ordered.Descending);

        // Of those that speak his language and take him at once the three whose members are most like him.
        _server.Change(account =>
        {
            account.Change<LoginKeys>().Language = "ko_KR";
            Home.Clans.Change(Proposed()[0]).IsProposed = false;
            for (var clan = Home.Clans.Change(Proposed()[0]); !Home.IsFull(clan);)
                Home.Clans.Enter(clan, Home.People.Near(400, 400).First(person => person.Clan == 0).Number);
        });
        Assert.That(Clans("Clan/GetClanRecommendList").ConvertAll(clan => clan.ClanIdx), Is.EqualTo(Proposed().Take(3).Select(clan => clan.Number)));

        var (board, page) = (Clans("Clan/GetClanLeaderBoard", ("PAGE_NUMBER", 1), ("ROWS_PER_PAGE", 200)), Clans("Clan/GetClanLeaderBoard", ("PAGE_NUMBER", 3), ("ROWS_PER_PAGE", 2)));
        Assert.That(board.ConvertAll(clan => clan.ClanPoint), Is.Ordered.Descending);
        Assert.That((board.Count, board.TrueForAll(clan => clan.ClanRank == 1 + board.Count(other => other.ClanPoint > clan.ClanPoint))), Is.EqualTo((all.Count, true)));
        Assert.That(page.ConvertAll(clan => clan.ClanIdx), Is.EqualTo(board.Skip(4).Take(2).Select(clan => clan.ClanIdx)));

        List<ClanInfo> Clans(string path, params (string, object)[] body) => Answer(_server, path, body).ToObject<List<ClanInfo>>("CLAN_LIST")!;

        List<Clan> Proposed() => [.. Home.Clans.All.Where(clan => clan is { Language: "ko_KR", AutoJoin: true, IsProposed: true, JoinCondition: <= 400 } && !Home.IsFull(clan))
            .OrderBy(clan => Math.Abs(clan.Members.Average(member => Home.People.Find(member.Number)!.StarPoints) - 400))];
    }

    [Test]
    public void Friends()
    {
        _server.Change(account => account.Change<FriendBook>().Asking.Clear());
        _server.Befriend(_players[1]);
        _players[2].Send("SocialSystem/RequestInviteFriend", ("INVITE_MEMBERIDX", 1L));
        Home.Find(2)!.Change<Bag>().Gear[0].id = TestTables.RareGear;
        _players[1].Send("Game/requestGameData");
        Hear("SocialSystem/RequestSearchByNickname", [("SEARCH_MEMBER_NAME", "dora")]);
        Hear("SocialSystem/RequestSendPoint", [("FRIEND_MEMBERIDX", 2L)]);
        Hear("SocialSystem/EnterFriend");
        Hear("SocialSystem/RequestGetInviteFriendList");
        Hear("GloveRental/RequestRentableGloveList");
        Hear("GloveRental/RequestGloveRental", [("LENDER_IDX", 2L)]);
        Hear("SocialSystem/RequestFriendInviteInfo");
        Hear("Game/requestGameData", "FRIENDS_LIST", "FI_EVENT_END_TIME", "NOTIFICATION_GROUP_LIST");
        _told.Hear("Berta reads", _players[1].Send("Mail/DownloadMailList"));
        Hear("SocialSystem/RequestAcceptInvite", [("INVITE_MANIDX", Home.Find(1)!.Get<FriendBook>().Asking.Find(one => one.MemberIdx == 3)!.Id)]);
        Hear("SocialSystem/RequestReleaseFriend", [("FRIEND_MANIDX", Home.Find(1)!.Get<FriendBook>().With(2)!.Id)]);
        _told.Compare($"answers/clans/{TestContext.CurrentContext.Test.MethodName}");
    }
}

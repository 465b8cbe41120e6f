namespace Server.Tests;

/// <summary>
/// What players do to each other: the files in answers/company say after each request what it changes, for whoever asked, for the others and for their clan. See
/// <see cref="AnswerNotes"/>.
/// </summary>
public sealed class CompanyTests : AnswerTests
{
    static readonly HashSet<string> _kept =
    [
        nameof(Possessions), nameof(ClanWishes), nameof(ClanFighter), nameof(ClanClaims), nameof(FriendBook), nameof(Invited), nameof(MissedNews), nameof(Borrowed), nameof(KeptClans),
        nameof(ClanCampaigns), nameof(ClanDuelBook), nameof(ClanBossBook), nameof(LentGloves), nameof(FriendlyMatchLog), nameof(PushChoices),
    ];

    /// <summary>What of an answer says how it went.</summary>
    static readonly string[] _told = ["EXP_INFO", "RESULT_CODE", "IS_WAR_END", "ACQUIRE_WIN_POINT", "CLAN_LEAVE_RESULT", "BREAK_PERCENT", "ADD_CLAN_BATTLE_POINT", "ADD_CLAN_COIN", "PREV_REWARD",
        "IS_RECV_REWARD", "PREV_DIVISION_INFO", "PREV_POINT_RANKING"];

    readonly Dictionary<string, TestPlayer> _players = [];

    AccountStore Home => _server.Account.Home;

    long Clan => Home.Clans.Named("Two Corners")?.Number ?? 0;

    public override void ReadTables() => TestTables.ReadTheGames();

    /// <summary>Four of them have come far. The first one is the server's own.</summary>
    [SetUp]
    public void Arrive()
    {
        _players.Clear();
        foreach (var name in new[] { "Anna", "Berta", "Carla", "Dora" })
        {
            _players[name] = name == "Anna" ? _server : new Guest(_server);
            if (name != "Anna")
                _players[name].Begin(name);
            _server.Change(_ =>
            {
                var account = Home.Find(_players[name].Member)!;
                (account.Change<ProfileData>().Level, account.Change<ProfileData>().Score, account.Change<ProfileData>().Gold, account.Change<ProfileData>().Cash) = (31, 1200, 1_000_000, 10_000);
                account.Change<Achieved>().Rewarded = [.. ContentsUnlockTable.Items.Values.SelectMany(part => part.AchvIdList).Where(id => id > 0).Distinct()];
                account.Change<LetterBox>().Letters.Clear();
                account.Change<FriendBook>().Asking.Clear();
                foreach (var boxer in new[] { 1001, 1002, 1003 }.Where(boxer => account.Get<Boxers>().Find(boxer) == null))
                    account.AddBoxer(boxer, account.Now);
            });
            _players[name].Send("Game/requestGameData");
        }
    }

    void Play(string name, Action scenario)
    {
        _notes = new(_server, _kept.Contains, onlyNews: true) { Others = new(_players.Skip(1).Select(one => KeyValuePair.Create(one.Key, one.Value.Member)).Append(new("all", 0))) };
        _notes.Begin();
        scenario();
        _notes.Note("Whose letters they have", _players.Select(one => (one.Key, string.Join(", ", Home.Find(one.Value.Member)!.Get<LetterBox>().Letters
            .Where(letter => letter.SenderName.Length > 0).Select(letter => $"{letter.MailContent} from {letter.SenderName}").Distinct()))).Where(one => one.Item2.Length > 0));
        _notes.Compare($"answers/company/{name}");
    }

    /// <summary>Somebody asks for something, perhaps of somebody else.</summary>
    void Do(string who, string path, string whom = "", params (string, object)[] body)
    {
        var target = _players.GetValueOrDefault(whom)?.Member ?? 0;
        (string Key, object Value)[] usual =
            [("CLAN_IDX", Home.Clans.Of(_players[who].Member)?.Number ?? Clan), ("TARGET_MEMBER_IDX", target), ("INVITE_MEMBERIDX", target), ("FRIEND_MEMBERIDX", target)];
        var answer = _players[who].Send(path, [.. usual.ExceptBy(body.Select(one => one.Item1), one => one.Key), .. body]);
        _notes.Hear($"{who} {path.Split('/')[1]}{(whom.Length > 0 ? $" {whom}" : "")}: {((int)answer["RESULT"] == 0 ? "done" : (ExceptionCodes)(int)answer["RESULT"])}", answer,
            [.. _told.Where(answer.ContainsKey).DefaultIfEmpty("RESULT")]);
        if (answer.ToObject<MatchUserProfileHub>("PICKED_MY_DATA") is { } boxer)
            _notes.Read("  his clan gives him", string.Join(' ', boxer.Option_List?.Select(option => option.option_id) ?? []));
    }

    /// <summary>What somebody reads of the week of his clan: its place, its duels, and which players have won points in them.</summary>
    void ReadLeague(string who)
    {
        var (told, clan) = (_players[who].Send(ZRServiceAddress.url_getClanLeagueRanking, ("DIVISION", 1)), Home.Clans.Of(_players[who].Member)!.Number);
        var (row, place) = (told.ToObject<List<ClanRankingItem>>("LEAGUE_RANKING")!.Find(row => row.ClanIdx == clan)!, told.ToObject<ClanTopRankingItem>("MY_CLAN_DATA")!);
        _notes.Note($"{who} reads how {row.Name} stands",
        [
            ("week", $"{row.Score} points, {row.WinCount} won, {row.LoseCount} lost, {row.DrawCount} drawn; place {place.TodayRank}, yesterday {place.YesterdayRank}"),
            .. told.ToObject<List<ClanWarLogInfo>>("WAR_LOG_LIST")!.Select(duel => ("duel", $"{duel.MyScore} : {duel.EnemyScore} against {duel.Name}, {duel.SymbolMarkId}, result {duel.Result}")),
            .. told.ToObject<List<ClanWinPointRankingItem>>("WINPOINT_RANKING")!.Where(one => !People.IsOne(one.MemberIdx)).Select(one => (one.Name, $"{one.Score}")),
        ]);
    }

    /// <summary>Who is named comes back then.</summary>
    void Wait(TimeSpan time, string what, params string[] who)
    {
        _server.Now += time;
        foreach (var player in _players.Where(one => who.Contains(one.Key)).Select(one => one.Value))
        {
            player.Login();
            player.Send("Game/requestGameData");
        }
        _notes.Note(what);
    }

    void Found(params string[] members)
    {
        Do("Anna", "Clan/CreateClan", "", ("CLAN_NAME", "Two Corners"), ("SYMBOL_MARK_ID", "Clanmark3"), ("NOTICE", "Hi"), ("IS_AUTO_JOIN", true), ("LANGUAGE", "en_US"), ("JOIN_CONDITION", 0));
        foreach (var name in members)
            Do(name, "Clan/JoinClanMember");
        _server.Change(_ =>
        {
            var clan = Home.Clans.Change(Home.Clans.Find(Clan)!);
            clan.NextGuest = DateTime.MaxValue;
            Home.ChangeBook(clan).Growth.QVRA_exp = 50_000;
            foreach (var person in Home.People.Near(1200, 200).Where(person => person.Clan == 0).Take(5 - members.Length))
                Home.Clans.Enter(clan, person.Number);
        });
        _notes.Note("with some of the gym");
    }

    [Test]
    public void WhoLeadsAClan() => Play("clan", () =>
    {
        Do("Anna", "Clan/CreateClan", "", ("CLAN_NAME", "Two Corners"), ("SYMBOL_MARK_ID", "Clanmark3"), ("NOTICE", "Hi"), ("IS_AUTO_JOIN", false), ("LANGUAGE", "en_US"), ("JOIN_CONDITION", 0));
        _server.Change(_ =>
        {
            var clan = Home.Clans.Change(Home.Clans.Find(Clan)!);
            clan.NextGuest = DateTime.MaxValue;
            Home.Clans.Enter(clan, Home.People.Near(1200, 200).First(person => person.Clan == 0).Number);
            var book = Home.ChangeBook(clan);
            while (ClanSponsorInfo.Of(Home.GrowthOf(clan)).QVRA_Level == ClanSponsorInfo.Of(new()).QVRA_Level)
                book.Growth.QVRA_exp += 10;
            book.Growth.QVRA_exp -= 10;
        });
        Do("Anna", "Clan/AttendClanStamp");
        foreach (var name in new[] { "Berta", "Carla", "Dora" })
            Do(name, "Clan/JoinClanMember");
        Do("Dora", "Clan/JoinCancelClanMember");
        Do("Anna", "Clan/AcceptClanMember", "Berta");
        Do("Berta", "Clan/GetMyClanInfo");
        Do("Anna", "Clan/RejectClanMember", "Carla");
        Do("Anna", "Clan/ChangeClanMemberPosition", "Berta", ("POSITION", 2));
        Do("Carla", "Clan/JoinClanMember");
        Do("Berta", "Clan/AcceptClanMember", "Carla");
        Do("Carla", "Clan/SendSpiritGold", "Berta");
        Do("Carla", "Clan/AttendClanStamp");
        Do("Berta", "Clan/RequestAllSendSpiritGold");
        Do("Berta", "Clan/RequestSendClanChat", "", ("MESSAGE", "Hello"));
        Do("Berta", "Clan/RequestSendClanChat", "", ("MESSAGE", "Hello"));
        _server.Now += TimeSpan.FromHours(1);
        Do("Berta", "Clan/RequestSendClanChat", "", ("MESSAGE", "Hello"));
        _server.Change(account => Home.ChangeBook(Home.Clans.Find(Clan)!).Growth.QVRA_exp = 50_000);
        foreach (var skill in SkillTable.Instance.GetUnlockClanSkillList(Home.Describe(Home.Clans.Find(Clan)!).Level).Take(2))
            Do("Berta", "Clan/RequestPurchaseClanSkill", "", ("CLAN_SKILL_ID", skill.Skill_ID));
        Do("Dora", "Clan/JoinClanMember");
        Do("Berta", "Clan/DeleteClanJoinRecvHistory", "", ("MEMBER_IDX_LIST", new[] { _players["Dora"].Member }));
        Do("Berta", "Clan/ExpelClanMember", "Carla");
        Do("Carla", "Clan/JoinClanMember");
        Do("Anna", "Clan/DelegateClanMaster", "Berta");
        Do("Anna", "Clan/LeaveClanMember");
        Do("Anna", "Clan/JoinClanMember");
        Wait(TimeSpan.FromDays(1), "the next day", "Anna", "Berta", "Carla", "Dora");
        Do("Berta", "Clan/AcceptClanMember", "Carla");
        Do("Berta", "Clan/AcceptClanMember", "Anna");

        // Without Berta the others look for somebody who leads.
        foreach (var days in new[] { 13, 2, 7, 1 })
            Wait(TimeSpan.FromDays(days), $"{days} days without Berta", "Anna", "Carla");
        _server.Change(_ => Home.Find(Home.Clans.Find(Clan)!.Master.Number)!.Change<LoginKeys>().WithdrawnUntil = _server.Now.UtcDateTime);
        _players.Values.First(player => player.Member == Home.Clans.Find(Clan)!.Master.Number).Login();
        _notes.Note("whoever led it has closed his account");
    });

    /// <summary>For a battle of five.</summary>
    [Test]
    public void ABattle() => Play("battle", () =>
    {
        Found("Berta", "Carla");
        var vehicle = ClanPerks.VehiclesOf(ClanSponsorInfo.Of(Home.GrowthOf(Home.Clans.Find(Clan)!)), Home.Describe(Home.Clans.Find(Clan)!)).First().ID;
        foreach (var name in new[] { "Anna", "Berta", "Carla" })
            Do(name, "ClanMatch/RequestClanSetPreset", "", [("VEHICLEID", vehicle), .. Enumerable.Range(1, 3).Select(slot => ($"CHARACTER_ID_{slot}PRESET", (object)(1000 + slot)))]);
        Do("Carla", "ClanMatch/RequestClanSetPreset", "", ("CHARACTER_ID_1PRESET", 1002), ("CHARACTER_ID_2PRESET", 1001));
        var line = Home.Clans.Find(Clan)!.Members.Select(member => member.Number).Take(5).ToArray();
        Do("Anna", "ClanMatch/RequestClanMatch", "", ("CLAN_MATCH_MEMBER_ID_LIST", line));
        Do("Carla", "Clan/LeaveClanMember");
        Do("Carla", "Clan/JoinClanMember");
        line = [.. Home.Clans.Find(Clan)!.Members.Select(member => member.Number).Take(5)];
        Do("Anna", "ClanMatch/RequestClanMatch", "", ("CLAN_MATCH_MEMBER_ID_LIST", line));
        Wait(TimeSpan.FromMinutes(10), "the clans have met", "Anna", "Berta");
        Wait(TimeSpan.FromMinutes(10), "it has begun", "Anna", "Berta");
        var enemies = Home.Campaign(Clan)!.Battle!.Fighters.FindAll(fighter => fighter.ClanIdx != Clan);
        Attack("Anna", 1001, enemies[0], 0, isWon: true);
        Attack("Berta", 1001, enemies[0], 1, isWon: false);
        Attack("Anna", 1002, enemies[0], 2, isWon: true);
        _notes.Hear("Berta reads of the attacks", _players["Berta"].Send("ClanMatch/RequestClanMatchReplayInfo", ("RECENT", false)), "CLAN_BATTLE_REPLAY_INFO");
        Do("Berta", "ClanMatch/RequestClanMatchStart", "", ("USE_CHRACTER_ID", 1002), ("TARGET_MEMBER_IDX", enemies[1].MemberIdx), ("TARGET_CHRACTER_ID", enemies[1].Defender(0).Boxer));
        Wait(TimeSpan.FromMinutes(20), "Berta has left her match", "Berta");
        Do("Berta", "Clan/LeaveClanMember");
        Do("Anna", "ClanMatch/RequestClanMatchStart", "", ("USE_CHRACTER_ID", 1003), ("TARGET_MEMBER_IDX", enemies[1].MemberIdx), ("TARGET_CHRACTER_ID", enemies[1].Defender(1).Boxer));
        Wait(TimeSpan.FromDays(1), "it is over", "Anna", "Berta");
        Do("Anna", "Clan/RequestClanMatchResultSimple");
        Do("Anna", "ClanMatch/RequestClanMatchResultSimple");
        Do("Berta", "ClanMatch/RequestClanMatchResultSimple");
        _server.Change(_ => Home.ChangeCampaign(Clan).Seasons[Calendar.At(SeasonKind.Clan, _server.Now.UtcDateTime).Number] = 1_000_000);
        Wait(TimeSpan.FromDays(28), "the best clan of the season", "Anna", "Berta");
        Do("Anna", "ClanMatch/RequestClanHub");
        Do("Anna", "ClanMatch/RequestClanHub", "", ("IS_READ", true));
    });

    void Attack(string who, int boxer, ClanMatchVersusMember target, int slot, bool isWon)
    {
        var at = target.Defender(slot).Boxer;
        Do(who, "ClanMatch/RequestClanMatchStart", "", ("USE_CHRACTER_ID", boxer), ("TARGET_MEMBER_IDX", target.MemberIdx), ("TARGET_CHRACTER_ID", at));
        _server.Now += TimeSpan.FromMinutes(2);
        Do(who, "ClanMatch/RequestClanMatchResult", "", ("CLANMATCH_RESULT", ReplayTests.Filmed(new ClanMatchResultAnalytics
        {
            Winner = isWon ? eWinnerType.PLAYER : eWinnerType.ENEMY, my_character_id = boxer, enemy_member_idx = target.MemberIdx, enemy_character_id = at,
            enemy_current_hp = isWon ? 0 : 40, play_round = 2, play_second = 100, ko = isWon,
        })));
    }

    /// <summary>Against a clan of players.</summary>
    [Test]
    public void ADuel() => Play("duel", () =>
    {
        Found("Berta");
        Do("Carla", "Clan/CreateClan", "", ("CLAN_NAME", "Night Shift"), ("SYMBOL_MARK_ID", "Clanmark4"), ("NOTICE", ""), ("IS_AUTO_JOIN", true), ("LANGUAGE", "en_US"), ("JOIN_CONDITION", 0));
        Do("Dora", "Clan/JoinClanMember", "", ("CLAN_IDX", Home.Clans.Named("Night Shift")!.Number));
        Do("Anna", "Clan/RequestMatchingClanByName", "", ("TARGET_CLAN_NAME", "Night Shift"));
        Do("Anna", "Clan/GetClanWarInfo");
        Do("Berta", "Clan/UpdateDefenceItemSlot", "Berta", ("SLOT_NO", 1), ("GOODS_TYPE", (int)eIAPGoodsType.CLAN_DEFENCE_CHOCO_BAR));
        Do("Berta", "Clan/UpdateDefenceItemSlot", "Anna", ("SLOT_NO", 1), ("GOODS_TYPE", (int)eIAPGoodsType.CLAN_DEFENCE_RAGE));
        Do("Berta", "Clan/CancelMatching");
        Do("Carla", "Clan/CancelMatching");
        Do("Carla", "Clan/RequestMatchingClanByName", "", ("TARGET_CLAN_NAME", "Two Corners"));
        Do("Dora", "Clan/RequestGameStart", "Berta");
        _server.Now += TimeSpan.FromMinutes(5);
        foreach (var (who, whom, isWon) in new[] { ("Dora", "Berta", false), ("Dora", "Anna", true), ("Anna", "Dora", true), ("Carla", "Anna", true), ("Carla", "Berta", true) })
        {
            Do(who, "Clan/RequestGameStart", whom);
            _server.Now += TimeSpan.FromSeconds(40);
            Do(who, "Clan/RequestGameResult", whom, ("MATCH_ANALYTICS", ReplayTests.Filmed(LeagueTests.Record(_players[whom].Member, isWon ? eWinnerType.PLAYER : eWinnerType.ENEMY))));
        }
        _notes.Hear("Carla reads who attacked Anna", _players["Carla"].Send("Clan/GetStageBattleList", ("TARGET_MEMBER_IDX", _server.Member)), "WAR_LOG_LIST");
        Do("Berta", "Clan/RequestGameStart", "Carla");
        Wait(TimeSpan.FromHours(1), "Berta has left her match", "Berta");
        Do("Dora", "Clan/LeaveClanMember");
        Wait(TimeSpan.FromDays(1), "it is over", "Anna", "Berta", "Carla", "Dora");
        ReadLeague("Anna");
        ReadLeague("Carla");
        Wait(TimeSpan.FromDays(7), "a week later", "Anna", "Berta", "Carla", "Dora");
        ReadLeague("Anna");
        Do("Dora", "Clan/JoinClanMember");
        foreach (var (name, isRead) in new[] { ("Dora", false), ("Dora", true), ("Dora", true), ("Berta", false), ("Berta", true) })
            Do(name, "Clan/RequestClanPrevReward", "", ("IS_READ", isRead));
        Do("Anna", "Clan/DelegateClanMaster", "Berta");
        Do("Anna", "Clan/LeaveClanMember");
        Wait(TimeSpan.FromDays(7), "who did not ask has it by letter", "Anna", "Berta", "Carla", "Dora");
    });

    /// <summary>Both attack once, and lose.</summary>
    [Test]
    public void ADraw() => Play("draw", () =>
    {
        foreach (var (who, name) in new[] { ("Anna", "Two Corners"), ("Carla", "Night Shift") })
            Do(who, "Clan/CreateClan", "", ("CLAN_NAME", name), ("SYMBOL_MARK_ID", "Clanmark3"), ("NOTICE", ""), ("IS_AUTO_JOIN", false), ("LANGUAGE", "en_US"), ("JOIN_CONDITION", 0));
        Do("Anna", "Clan/RequestMatchingClanByName", "", ("TARGET_CLAN_NAME", "Night Shift"));
        _server.Now += TimeSpan.FromMinutes(5);
        foreach (var (who, whom) in new[] { ("Anna", "Carla"), ("Carla", "Anna") })
        {
            Do(who, "Clan/RequestGameStart", whom);
            _server.Now += TimeSpan.FromSeconds(40);
            Do(who, "Clan/RequestGameResult", whom, ("MATCH_ANALYTICS", LeagueTests.Record(_players[whom].Member, eWinnerType.ENEMY)));
        }
        Wait(TimeSpan.FromDays(1), "it is over", "Anna", "Carla");
        ReadLeague("Carla");
    });

    /// <summary>Its master teaches something now and then, and people come and go.</summary>
    [Test]
    public void AClanOfTheGym() => Play("gym", () =>
    {
        var clan = Home.Clans.All.First(clan => clan.AutoJoin && !Home.IsFull(clan) && clan.JoinCondition <= 1200).Number;
        Do("Anna", "Clan/JoinClanMember", "", ("CLAN_IDX", clan));
        Wait(TimeSpan.FromDays(20), "20 days", "Anna");
        Wait(TimeSpan.FromDays(20), "20 days more", "Anna");
        var skills = Home.Clans.Find(clan)!.Skills.Select(skill => skill.Skill_ID).Append(0).Append(0).ToArray();
        Do("Anna", "Clan/UpdateDefenceSkillInfo", "", ("CLAN_IDX", clan), ("DEFENCE_INFO", new ClanWarDefenceInfo { DefenseClanSkillSlot_1 = skills[0] }));
        Do("Anna", "Clan/UpdateDefenceSkillInfo", "", ("CLAN_IDX", clan), ("DEFENCE_INFO", new ClanWarDefenceInfo { DefenseClanSkillSlot_1 = skills[0], DefenseClanSkillSlot_2 = skills[1] }));
    });

    [Test]
    public void ABoss() => Play("boss", () =>
    {
        Found("Berta", "Carla");
        for (var match = 0; match < 40 && Home.World<ClanBossBook>().All.Count == 0; match++)
            _server.Change(_ => Home.Find(_players["Berta"].Member)!.Did(Deed.PlayMatch, 1, (int)MatchType.CHALLENGER));
        _notes.Note("Berta has found him");
        foreach (var (who, damage) in new[] { ("Anna", 3000), ("Berta", 0), ("Anna", 5000), ("Anna", 1) })
        {
            Do(who, ZRServiceAddress.url_requestClanBossStart, "", ("CHARACTER_ID", 1001));
            _server.Now += TimeSpan.FromSeconds(damage == 0 ? 2 : 60);
            Do(who, ZRServiceAddress.url_requestClanBossResult, "", ("CLAN_BOSS_RESULT", new ClanBossBattleResultAnalytics
            {
                BOSS_IDX = Home.World<ClanBossBook>().All[0].Boss, Winner = damage == 0 ? eWinnerType.FORGIVE : eWinnerType.ENEMY, PLAY_TIME = damage == 0 ? 0 : 60, DP_DAMAGE = damage,
                BOSS_DOWN_COUNT = damage == 0 ? 0 : 1, DOWN_CHARACTER_COUNT = damage == 0 ? 0 : 1,
            }));
        }
        Do("Berta", ZRServiceAddress.url_requestClanBossQuickResult);
        Do("Anna", ZRServiceAddress.url_requestClanBossReward);
        Wait(TimeSpan.FromDays(1), "he has left", "Anna", "Berta");
        Do("Anna", ZRServiceAddress.url_requestClanBossReward);
        Do("Carla", ZRServiceAddress.url_requestClanBossReward);
    });

    /// <summary>One of her boxers leads, and another one defends her. Others meet that one, with all that is his, and nothing of the first.</summary>
    [Test]
    public void WhoDefends() => Play("defender", () =>
    {
        _server.Befriend(_players["Berta"]);
        _server.Change(account =>
        {
            foreach (var (boxer, place) in new[] { (1001, 1), (1002, 2) })
            {
                var (gear, boxers) = (account.Change<Bag>().Add(NewGear.Make(30700 + place)), account.Change<Boxers>());
                boxers.GearSlots.RemoveAll(slot => slot.Character_id == boxer);
                boxers.GearSlots.Add(new() { Character_id = boxer, SlotIdx = (byte)GearSlotType.GLOVE_SLOT1, GloveSn = gear.sn, MainSlot = true });
                boxers.Motions.Add(new() { Character_id = boxer, motiontype = (byte)MotionType.VICTORY, itemId = 81000 + place });
                account.Change<Mastered>().Masteries.Add(new() { character_id = boxer, mastery_id = 100 * boxer + 61, equip = true });
                account.Change<BioGears>().Owned.Add(new() { item_id = 8000 + place, item_level = place, equip_character_id = boxer });
            }
        });
        Do("Anna", ZRServiceAddress.url_requestSelectDefenseCharacter, "", ("CHARACTER_ID", 1002));
        foreach (var (path, who, key) in new[]
        {
            ("FriendlyMatch/requestMatchPlayer", "SEARCH_MEMBER_IDX", "PICKED_DATA"), (ZRServiceAddress.url_requestSocialMatchPickPlayer, "NPC_MEMBER_IDX", "PICKED_NPC_DATA"),
        })
        {
            var met = _players["Berta"].Send(path, (who, _server.Member))[key]!;
            _notes.Hear($"Berta meets her: {path}", met, [.. met.Keys.Order(StringComparer.Ordinal)]);
        }
    });

    [Test]
    public void AmongFriends() => Play("friends", () =>
    {
        Do("Anna", "SocialSystem/RequestInviteFriend", "Berta");
        Do("Anna", "SocialSystem/RequestInviteFriend", "Berta");
        Do("Berta", "SocialSystem/RequestInviteFriend", "Anna");
        Do("Carla", "SocialSystem/RequestInviteFriend", "Anna");
        Do("Dora", "SocialSystem/RequestInviteFriend", "Anna");
        Do("Anna", "SocialSystem/RequestAcceptInvite", "", ("INVITE_MANIDX", Asking("Carla")));
        Do("Anna", "SocialSystem/RequestRejectInviteFriend", "", ("REJECT_MANIDX", Asking("Dora")));
        Do("Anna", "SocialSystem/RequestSendPoint", "Berta");
        Do("Anna", "SocialSystem/RequestSendPoint", "Dora");
        _server.Change(account => account.Change<Bag>().Gear[0].id = GearItemTable.Items.Values.First(row => row is { gearItemType: GearItemType.GLOVE, rarity: 4 }).itemID);
        Do("Berta", "GloveRental/RequestGloveRental", "", ("LENDER_IDX", _server.Member));
        Do("Berta", "FriendlyMatch/requestGameStart", "", ("SEARCH_MEMBER_IDX", _server.Member), ("MATCH_TYPE", 1));
        Wait(TimeSpan.FromDays(1), "the next day", "Anna", "Berta", "Carla", "Dora");
        Do("Anna", "SocialSystem/RequestReleaseFriend", "", ("FRIEND_MANIDX", _server.Account.Get<FriendBook>().Friends[0].Id));
        Do("Berta", "SocialSystem/RequestSendPoint", "Anna");
        Do("Berta", "SocialSystem/RequestInviteFriend", "Anna");

        long Asking(string who) => _server.Account.Get<FriendBook>().Asking.Find(one => one.MemberIdx == _players[who].Member)!.Id;
    });
}

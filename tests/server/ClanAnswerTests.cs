using System.Globalization;

namespace Server.Tests;

/// <summary>Days of members, with the game's own tables: the files in answers/clans say what his clan brings him. See <see cref="AnswerNotes"/>.</summary>
public sealed class ClanAnswerTests : AnswerTests
{
    static readonly int[] _boxers = [1001, 1002, 1003];

    public override void ReadTables() => TestTables.ReadTheGames();

    [SetUp]
    public void Begin() => ComeFar(_server.Member);

    void ComeFar(long member) => _server.Change(own =>
    {
        var account = own.Home.Find(member)!;
        (account.Change<ProfileData>().Level, account.Change<ProfileData>().Score) = (31, 1200);
        account.Change<Achieved>().Rewarded = [.. ContentsUnlockTable.Items.Values.SelectMany(part => part.AchvIdList).Where(id => id > 0).Distinct()];
        foreach (var boxer in _boxers.Where(boxer => account.Get<Boxers>().Find(boxer) == null))
            account.AddBoxer(boxer, account.Now);
    });

    /// <summary>Of a clan that somebody of the gym leads. On the 22nd of June a season begins. Each gift he asks for twice.</summary>
    [Test]
    public void AMember()
    {
        _server.Now += TimeSpan.FromDays(16);
        var clan = _server.Send("Clan/GetClanRecommendList").ToObject<List<ClanInfo>>("CLAN_LIST")!.First(clan => clan.AutoJoin).ClanIdx;
        Play("clans/member", name => name is nameof(Possessions) or nameof(PlayerVip), () =>
        {
            Do("Clan/JoinClanMember", [("CLAN_IDX", clan)], "CLAN_REWARD", "CLAN_SPONSOR_INFO");
            for (var day = 1; day <= 7; day++)
            {
                _server.Now += TimeSpan.FromDays(1);
                _server.Login();
                _server.Send("Game/requestGameData");
                _server.Change(account => account.Change<LetterBox>().Letters.RemoveAll(letter => !letter.MailContent.StartsWith("Mail_Clan", StringComparison.Ordinal)));
                _notes.Begin();
                _notes.Read($"{_server.Now:ddd dd MMM}", _server.Account.Get<ClanFighter>());
                Do("Clan/GetMyClanInfo", [], "CLAN_REWARD");
                Do("ClanMatch/RequestClanHub", [], "CLANBATTLE_SEASON_REWARD_LIST", "CLANBATTLE_SEASON_RANKING");
                Do("ClanMatch/RequestClanHub", [("IS_READ", true)], "REWARD_ITEM_INFO");
                foreach (var _ in Enumerable.Range(0, 2))
                    foreach (var gift in new[]
                    {
                        "Match/RequestClanMatchResultSimple", "/RequestClanDailyReward", "/RequestDonationReward", "/RequestSeasonReward", "/AttendClanStamp", "/RecvRewardClanStamp",
                        "/RequestAllSendSpiritGold",
                    })
                        Do($"Clan{gift}", [], "CLAN_BATTLE_RESULT_SIMPLE", "EXP_INFO");
                var gear = GearItemTable.Items.Values.Where(row => row.HappyPointValue > 0).ElementAt(70 + 7 * day).itemID;
                _server.Change(account => account.Change<Bag>().Gear.Add(new() { sn = 5000 + day, id = gear, level = 1 }));
                if (day % 5 > 0)
                    Do("Clan/DonateItem", [("GEAR_SN_LIST", new[] { 5000L + day })], "DONATION_POINT", "CLAN_SPONSOR_INFO");
                Fight(day);
            }
        });
    }

    /// <summary>Who comes in, rises and goes, request by request, with the answer of the server.</summary>
    [Test]
    public void Doors()
    {
        Dictionary<string, TestPlayer> players = new() { ["Anna"] = _server, ["Berta"] = new Guest(_server), ["Carla"] = new Guest(_server), ["Dora"] = new Guest(_server) };
        foreach (var (name, player) in players.Skip(1))
            player.Begin(name);
        var home = _server.Account.Home;
        (string, object)[] wish = [("CLAN_NAME", "Two Corners"), ("SYMBOL_MARK_ID", "Clanmark3"), ("NOTICE", ""), ("IS_AUTO_JOIN", false), ("LANGUAGE", "en_US"), ("JOIN_CONDITION", 1300)];
        Play("clans/doors", _ => false, () =>
        {
            Say("Berta", "CreateClan", "", wish);
            _server.Change(account => account.Change<ProfileData>().Gold = 100_000);
            Say("Anna", "CreateClan", "", wish);
            var clan = home.Clans.Of(_server.Member)!.Number;
            Say("Berta", "JoinClanMember");
            foreach (var player in players.Values.Skip(1))
                ComeFar(player.Member);
            Say("Berta", "JoinClanMember");
            Say("Anna", "ChangeClanOption", "", ("IS_AUTO_JOIN", false), ("JOIN_CONDITION", 1200), ("LANGUAGE_CONDITION", "en_US"));
            foreach (var request in new[] { "JoinClanMember", "JoinClanMember", "JoinCancelClanMember" })
                Say("Berta", request);
            Say("Anna", "AcceptClanMember", "Berta");
            foreach (var name in players.Keys.Skip(1))
                Say(name, "JoinClanMember");
            Say("Anna", "AcceptClanMember", "Berta");
            Say("Anna", "AcceptClanMember", "Carla");
            Say("Berta", "AcceptClanMember", "Dora");
            Say("Anna", "ChangeClanMemberPosition", "Berta", ("POSITION", 2));
            Say("Anna", "ChangeClanMemberPosition", "Berta", ("POSITION", 2));
            Say("Anna", "ChangeClanMemberPosition", "Carla", ("POSITION", 2));
            Say("Anna", "ChangeClanMemberPosition", "Anna", ("POSITION", 1));
            Say("Berta", "ExpelClanMember", "Anna");
            Say("Berta", "ExpelClanMember", "Carla");
            Say("Carla", "JoinClanMember");

            // Nobody comes into a full clan, whoever says yes.
            _server.Change(_ =>
            {
                for (var own = home.Clans.Change(home.Clans.Find(clan)!); !home.IsFull(own);)
                    home.Clans.Enter(own, home.People.Near(1200, 400).First(person => person.Clan == 0).Number);
            });
            Say("Berta", "AcceptClanMember", "Dora");
            Say("Berta", "ExpelClanMember", $"{home.Clans.Find(clan)!.People.First().Number}");
            Say("Berta", "AcceptClanMember", "Dora");
            Say("Anna", "DelegateClanMaster", "Anna");
            Say("Anna", "LeaveClanMember");
            Say("Anna", "DelegateClanMaster", "Dora");
            Say("Anna", "LeaveClanMember");
            Say("Anna", "JoinClanMember");
            Say("Berta", "ChangeClanMemberPosition", "Berta", ("POSITION", 2));
            Say("Dora", "ChangeClanMemberPosition", "Berta", ("POSITION", 1));

            void Say(string who, string request, string whom = "", params (string, object)[] body)
            {
                var target = players.GetValueOrDefault(whom)?.Member ?? (whom.Length > 0 ? long.Parse(whom, CultureInfo.InvariantCulture) : 0);
                var answer = players[who].Send($"Clan/{request}", [("CLAN_IDX", home.Clans.Named("Two Corners")?.Number ?? 0), ("TARGET_MEMBER_IDX", target), .. body]);
                var led = home.Clans.Named("Two Corners")?.Players.Select(member => $"{home.People.Find(member.Number)!.Name} {(int)member.Position}") ?? [];
                _notes.Note($"{who} {request}{(target > 20_000 ? " somebody" : whom.Length > 0 ? $" {whom}" : "")}: {(ExceptionCodes)(int)answer["RESULT"]}; {string.Join(", ", led)}");
            }
        });
    }

    /// <summary>Of a clan of his own, which grows, fights and has a duel with others. After each step he tries what he may not do now.</summary>
    [Test]
    public void ALeader()
    {
        var berta = new Guest(_server);
        berta.Begin("Berta");
        ComeFar(berta.Member);
        _server.Change(account =>
        {
            (account.Change<ProfileData>().Gold, account.Change<ProfileData>().Cash) = (10_000_000, 100_000);
            account.Give(new RewardItem(RewardTypes.REWARD_SCOIN, 0, 100_000), account.Now);
        });
        Play("clans/leader", nameof(Possessions).Equals, () =>
        {
            (string, object)[] clan = [("CLAN_NAME", "Two Corners"), ("SYMBOL_MARK_ID", "Clanmark3"), ("NOTICE", "Hi"), ("IS_AUTO_JOIN", true), ("LANGUAGE", "en_US"), ("JOIN_CONDITION", 0)];
            Do("Clan/CreateClan", clan, "CLAN_CREATE_RESULT");
            No("Clan/CreateClan", clan);
            var number = _server.Account.Home.Clans.Of(_server.Member)!.Number;
            Assert.That((int)berta.Send("Clan/JoinClanMember", ("CLAN_IDX", number))["RESULT"], Is.Zero);
            Do("Clan/ChangeClanName", [("CLAN_NAME", "Three Corners")], "RESULT");
            Do("Clan/ChangeSymbolMark", [("SYMBOL_MARK_ID", "Clanmark4")], "RESULT");

            // The clan is young, and learns more when it has grown.
            No("Clan/RequestPurchaseClanSkill", ("CLAN_SKILL_ID", SkillTable.Instance.GetUnlockClanSkillList(99)[^1].Skill_ID));
            _server.Change(account => account.Home.ChangeBook(account.Home.Clans.Of(account.MemberIdx)!).Growth.QVRA_exp = 50_000);
            var skills = SkillTable.Instance.GetUnlockClanSkillList(_server.Account.Home.Describe(_server.Account.Home.Clans.Find(number)!).Level);
            foreach (var skill in skills.Take(3))
            {
                Do("Clan/RequestPurchaseClanSkill", [("CLAN_SKILL_ID", skill.Skill_ID)], "CLAN_SKILL_INFO", "REMAIN_MONEY_TYPE", "REMAIN_MONEY_AMOUNT");
                var ability = int.Parse(skill.strAbilityId_01.Split(',')[0], CultureInfo.InvariantCulture);
                foreach (var level in new[] { 1, 2 })
                    Do("Clan/RequestUpgradeClanSkill", [("CLAN_SKILL_ID", skill.Skill_ID), ("CLAN_ABILITY_ID", ability), ("CLAN_ABILITY_LEVEL", level)], "CLAN_SKILL_INFO");
            }
            No("Clan/RequestPurchaseClanSkill", ("CLAN_SKILL_ID", skills[0].Skill_ID));
            No("Clan/RequestOpenClanSkillSlot", ("CLAN_SKILL_SLOT_IDX", 3));
            foreach (var place in new[] { 2, 3 })
                Do("Clan/RequestOpenClanSkillSlot", [("CLAN_SKILL_SLOT_IDX", place)]);
            No("Clan/RequestOpenClanSkillSlot", ("CLAN_SKILL_SLOT_IDX", 4));
            foreach (var place in new[] { 1, 2, 3 })
                Do("Clan/RequestUpdateClanSkillSlot", [("CLAN_SKILL_SLOT_IDX", place), ("CLAN_SKILL_ID", skills[place - 1].Skill_ID)]);

            _server.Now += TimeSpan.FromDays(2);
            _server.Send("Game/requestGameData");
            Call(number);
            Duel(number);
            _server.Now += TimeSpan.FromDays(7);
            _server.Send("Game/requestGameData");
            Do("Clan/RequestClanPrevReward", [], "PREV_DIVISION_INFO", "PREV_REWARD");
            Do("Clan/RequestClanPrevReward", [("IS_READ", true)]);
            No("Clan/LeaveClanMember");

            // Each of its sponsors has had more of its gear than the one before.
            var growth = _server.Account.Home.ChangeBook(_server.Account.Home.Clans.Find(number)!).Growth;
            foreach (var (sponsor, points) in ClanGrowth.Sponsors.Zip([50_000, 1000, 3000, 7000, 12_000, 20_000]))
                growth[sponsor] = points;
            Do("Clan/RequestClanSponsorInfo", [("CLAN_IDX", number)], "SPONSOR_LEVEL_INFO");
            Do("Clan/GetMyClanInfo", [], "CLAN_SPONSOR_INFO");
        });
    }

    /// <summary>Calls a battle, calls it off and rests, and then calls another one.</summary>
    void Call(long clan)
    {
        Do("ClanMatch/RequestClanSetPreset", [("VEHICLEID", VehicleOf()), .. _boxers.Select((boxer, place) => ($"CHARACTER_ID_{place + 1}PRESET", (object)boxer))], "CLAN_CHARATER_PRESET_INFO");
        No("ClanMatch/RequestClanSetPreset", ("CHARACTER_ID_1PRESET", _boxers[1]));
        No("ClanMatch/RequestClanSetPreset", ("CHARACTER_ID_1PRESET", 1004));
        No("ClanMatch/RequestClanMatchCancel");
        List<long> all = [_server.Member, .. _server.Account.Home.Clans.Find(clan)!.People.Select(member => member.Number).Take(4)];
        No("ClanMatch/RequestClanMatch", ("CLAN_MATCH_MEMBER_ID_LIST", all[..4]));
        No("ClanMatch/RequestClanMatch", ("CLAN_MATCH_MEMBER_ID_LIST", new[] { all[0], all[0], all[1], all[2], all[3] }));
        Do("ClanMatch/RequestClanMatch", [("CLAN_MATCH_MEMBER_ID_LIST", all)], "CLAN_MATCH_QUEUE_MEMBER_LIST");
        No("ClanMatch/RequestClanMatch", ("CLAN_MATCH_MEMBER_ID_LIST", all));
        No("ClanMatch/RequestClanSetPreset", ("CHARACTER_ID_1PRESET", _boxers[0]));
        Do("ClanMatch/RequestClanMatchCancel", [], "RESULT");
        No("ClanMatch/RequestClanMatch", ("CLAN_MATCH_MEMBER_ID_LIST", all));
        _server.Now += TimeSpan.FromSeconds(ConstantTable.Instance[ConstantsType.ClanBattleMatchingCancelPenaltyTimeSec]);
        Do("ClanMatch/RequestClanMatch", [("CLAN_MATCH_MEMBER_ID_LIST", all)], "RESULT");
        Fight(day: 2);
        No("ClanMatch/RequestClanMatchCancel");
    }

    /// <summary>Asks for a duel, gives his defenders something for the breaks, and attacks until he may no more.</summary>
    void Duel(long clan)
    {
        No("Clan/CancelMatching");
        Do("Clan/RequestMatchingClan", [], "RESULT");
        No("Clan/RequestMatchingClan");
        Do("Clan/CancelMatching", [], "RESULT");
        Do("Clan/RequestMatchingClan", [], "RESULT");
        foreach (var (place, item) in new[] { (1, eIAPGoodsType.CLAN_DEFENCE_CHOCO_BAR), (2, eIAPGoodsType.CLAN_DEFENCE_RAGE), (1, eIAPGoodsType.CLAN_DEFENCE_RECOVERY_DRINK) })
            Do("Clan/UpdateDefenceItemSlot", [("TARGET_MEMBER_IDX", _server.Member), ("SLOT_NO", place), ("GOODS_TYPE", (int)item)], "INVENTORY");
        No("Clan/UpdateDefenceItemSlot", ("TARGET_MEMBER_IDX", _server.Member), ("SLOT_NO", 1), ("GOODS_TYPE", (int)eIAPGoodsType.CLAN_OFFENCE_RECOVERY_DRINK));
        var others = _server.Send("Clan/GetClanWarInfo").ToObject<List<ClanWarStageInfo>>("STAGE_LIST2")!.ConvertAll(stage => stage.MemberIdx);
        No("Clan/RequestGameStart", ("TARGET_MEMBER_IDX", others[0]));
        _server.Now += TimeSpan.FromMinutes(5);
        No("Clan/CancelMatching");
        No("Clan/UpdateDefenceGloveInfo", ("DEFENCE_INFO", new ClanWarDefenceInfo()));
        No("Clan/RequestGameStart", ("TARGET_MEMBER_IDX", _server.Account.Home.Clans.Find(clan)!.People.First().Number));
        No("Gameitem/ConsumeClanitem", ("GOODS_TYPE", (int)eIAPGoodsType.CLAN_OFFENCE_RECOVERY_DRINK), ("SLOT_NO", 0));
        foreach (var (place, target) in others.Index().Take(GameCustomTable.Instance.GetClanWarMaxAttackCount()))
        {
            Do("Clan/RequestGameStart", [("TARGET_MEMBER_IDX", target)], "EXP_INFO");
            Do("Gameitem/ConsumeClanitem", [("GOODS_TYPE", (int)eIAPGoodsType.CLAN_OFFENCE_RECOVERY_DRINK), ("SLOT_NO", 0)], "CONSUME_RESULT");
            _server.Now += TimeSpan.FromSeconds(40);
            Do("Clan/RequestGameResult", [("TARGET_MEMBER_IDX", target), ("MATCH_ANALYTICS", LeagueTests.Record(target, place == 1 ? eWinnerType.ENEMY : eWinnerType.PLAYER))], "ACQUIRE_WIN_POINT");
            if (place == 0)
                No("Clan/RequestGameStart", ("TARGET_MEMBER_IDX", target));
        }
        No("Clan/RequestGameStart", ("TARGET_MEMBER_IDX", others[1]));
        Do("Clan/GetClanInventory", []);
        _server.Now += TimeSpan.FromDays(1);
        _server.Send("Game/requestGameData");
        Do("Clan/GetClanWarInfo", [], "IS_WAR_END", "INVENTORY1");
        No("Clan/RequestGameStart", ("TARGET_MEMBER_IDX", others[1]));
    }

    /// <summary>With all his boxers, each against another one. The last one of a day loses.</summary>
    void Fight(int day)
    {
        if (day == 1)
            Do("ClanMatch/RequestClanSetPreset", [("VEHICLEID", VehicleOf()), .. _boxers.Select((boxer, place) => ($"CHARACTER_ID_{place + 1}PRESET", (object)boxer))], "CLAN_CHARATER_PRESET_INFO");
        _server.Send("ClanMatch/RequestClanPresetData");
        _server.Now += TimeSpan.FromMinutes(15);
        if (_server.Send("ClanMatch/RequestClanMatchVersusInfo").ToObject<ClanMatchVersusTotalInfo>("CLANMATCH_VERSUS_INFO") is not { } battle)
            return;
        foreach (var (place, boxer) in _boxers.Index())
        {
            var targets = battle.member_list.Where(one => one.ClanIdx != battle.versus_info!.clan_idx_1).ToList();
            if (targets.Find(one => one.Defender(place).LoseRound == 0) is not { } target || (int)_server.Send("ClanMatch/RequestClanMatchStart", ("USE_CHRACTER_ID", boxer),
                ("TARGET_MEMBER_IDX", target.MemberIdx), ("TARGET_CHRACTER_ID", target.Defender(place).Boxer))["RESULT"] != 0)
                continue;
            _server.Now += TimeSpan.FromMinutes(3);
            Do("ClanMatch/RequestClanMatchResult",
            [
                ("CLANMATCH_RESULT", new ClanMatchResultAnalytics
                {
                    Winner = place < 2 ? eWinnerType.PLAYER : eWinnerType.ENEMY, my_character_id = boxer, enemy_member_idx = target.MemberIdx, enemy_character_id = target.Defender(place).Boxer,
                    enemy_current_hp = place < 2 ? 0 : 40, play_round = place + 1, play_second = 60 * place + 30, ko = place < 2,
                }),
            ], "ADD_CLAN_BATTLE_POINT", "CLAN_BATTLE_POINT", "ADD_CLAN_COIN");
        }
    }

    int VehicleOf()
    {
        var (home, clan) = (_server.Account.Home, _server.Account.Home.Clans.Of(_server.Member)!);
        return ClanPerks.VehiclesOf(ClanSponsorInfo.Of(home.GrowthOf(clan)), home.Describe(clan)).First().ID;
    }

    /// <summary>Notes what was done; what is not to be had today stands in no line.</summary>
    void Do(string path, (string, object)[] body, params string[] keys)
    {
        var answer = _server.Send(path, body);
        if ((int)answer["RESULT"] == 0)
            _notes.Hear(path, answer, keys);
    }

    /// <summary>Notes why he is refused.</summary>
    void No(string path, params (string, object)[] body) => _notes.Note($"no {path}: {(ExceptionCodes)(int)_server.Send(path, body)["RESULT"]}");
}

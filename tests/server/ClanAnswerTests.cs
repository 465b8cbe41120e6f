namespace Server.Tests;

/// <summary>Weeks of a member who comes each day, with the game's own tables: the files in answers/clans say what his clan brings him. See <see cref="AnswerNotes"/>.</summary>
public sealed class ClanAnswerTests : AnswerTests
{
    static readonly int[] _boxers = [1001, 1002, 1003];

    public override void ReadTables() => TestTables.ReadTheGames();

    /// <summary>These days are like others, and stand in no line.</summary>
    bool _isNoted = true;

    /// <summary>Of a clan that somebody of the gym leads. On the 22nd of June a season begins. Each gift he asks for twice.</summary>
    [Test]
    public void AMember()
    {
        _server.Change(account =>
        {
            (account.Change<ProfileData>().Level, account.Change<ProfileData>().Score) = (31, 1200);
            account.Change<Achieved>().Rewarded = [.. ContentsUnlockTable.Items.Values.SelectMany(part => part.AchvIdList).Where(id => id > 0).Distinct()];
            foreach (var boxer in _boxers.Where(boxer => account.Get<Boxers>().Find(boxer) == null))
                account.AddBoxer(boxer, account.Now);
        });
        var clan = _server.Send("Clan/GetClanRecommendList").ToObject<List<ClanInfo>>("CLAN_LIST")!.First(clan => clan.AutoJoin).ClanIdx;
        Play("clans/month", nameof(Possessions).Equals, () =>
        {
            Do("Clan/JoinClanMember", [("CLAN_IDX", clan)], "CLAN_REWARD", "CLAN_SPONSOR_INFO");
            for (var day = 1; day <= 23; day++)
            {
                _server.Now += TimeSpan.FromDays(1);
                _server.Login();
                _server.Send("Game/requestGameData");
                _server.Change(account => account.Change<LetterBox>().Letters.RemoveAll(letter => !letter.MailContent.StartsWith("Mail_Clan", StringComparison.Ordinal)));
                _notes.Begin();
                if (_isNoted = day is <= 2 or >= 21)
                    _notes.Read($"{_server.Now:ddd dd MMM}", _server.Account.Get<ClanFighter>());
                Do("Clan/GetMyClanInfo", [], "CLAN_REWARD");
                Do("ClanMatch/RequestClanHub", [], "CLANBATTLE_SEASON_REWARD_LIST", "CLANBATTLE_SEASON_RANKING");
                foreach (var _ in Enumerable.Range(0, 2))
                    foreach (var gift in new[]
                    {
                        "Match/RequestClanMatchResultSimple", "/RequestClanDailyReward", "/RequestDonationReward", "/RequestSeasonReward", "/AttendClanStamp", "/RecvRewardClanStamp",
                        "/RequestAllSendSpiritGold",
                    })
                        Do($"Clan{gift}", [], "CLAN_BATTLE_RESULT_SIMPLE", "EXP_INFO");
                _server.Change(account => account.Change<Bag>().Gear.Add(new() { sn = 5000 + day, id = GearItemTable.Items.Values.Where(row => row.HappyPointValue > 0).ElementAt(7 * day).itemID, level = 1 }));
                if (day % 5 > 0)
                    Do("Clan/DonateItem", [("GEAR_SN_LIST", new[] { 5000L + day })], "DONATION_POINT", "CLAN_SPONSOR_INFO");
                Fight(day);
            }
        });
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

    int VehicleOf() => ClanPerks.VehiclesOf(ClanSponsorInfo.Of(_server.Account.Home.GrowthOf(_server.Account.Home.Clans.Of(_server.Member)!)), _server.Account.Home.Describe(_server.Account.Home.Clans.Of(_server.Member)!))
        .First().ID;

    /// <summary>Notes what was done; what is not to be had today stands in no line.</summary>
    void Do(string path, (string, object)[] body, params string[] keys)
    {
        var answer = _server.Send(path, body);
        if (!_isNoted)
            _notes.Begin();
        else if ((int)answer["RESULT"] == 0)
            _notes.Hear(path, answer, keys);
    }
}

namespace Server.Features.Clans;

/// <summary>The battles of clans: who goes into them with whom, and who attacks whom.</summary>
public sealed class ClanBattles : IFeature, IClanPart, ISettlesMatches
{
    /// <summary>Fighters, when a master whom nobody plays calls for a battle; and how long he rests after one.</summary>
    const int Called = 5, Rest = 12;

    /// <summary>Coins for an attack.</summary>
    const int CoinsWon = 5, CoinsLost = 2;

    /// <summary>So long an attack on a member of another clan takes at most: nobody else gets at him, and a duel doesn't end before it.</summary>
    internal static readonly TimeSpan LongestAttack = TimeSpan.FromMinutes(8);

    public MatchType Kind => MatchType.CLANBATTLE;

    public void AddTo(RequestTable table)
    {
        table.On(ZRServiceAddress.url_requestClanPresetData, request =>
        {
            Call(request, request.OwnClan());
            request.Tell("CLAN_CHARATER_PRESET_INFO", request.Account.Get<ClanFighter>().Preset);
        });
        table.On(ZRServiceAddress.url_requestClanSetPreset, SetPreset);
        table.On(ZRServiceAddress.url_requestClanMatch, Enter);
        table.On(ZRServiceAddress.url_requestClanMatchQueueMemberList, request => TellQueue(request, request.OwnClan()));
        table.On(ZRServiceAddress.url_requestClanMatchCancel, Cancel);
        table.On(ZRServiceAddress.url_getMyClanMatchState, request =>
            request.Tell("CLAN_MATCH_STATE", request.Accounts.Campaign(request.OwnClan().Number)?.Battle?.State ?? ClanMatchState.NORMAL));
        table.On(ZRServiceAddress.url_requestClanMatchPlayerData, TellDefenders);
        table.On(ZRServiceAddress.url_requestClanMatchVersusInfo, TellBattle);
        table.On(ZRServiceAddress.url_requestClanMatchStart, Start);
        table.On(ZRServiceAddress.url_requestClanMatchResult, End);
    }

    public void AddToHub(Request request, Clan clan) => Call(request, clan);

    public void Left(AccountStore accounts, Clan clan, long member)
    {
        // What the clan has earned stays with it.
        if (!People.IsOne(member) && accounts.Find(member) is { } player && ClanVehicleTable.Items.GetValueOrDefault(player.Get<ClanFighter>().Preset.vehicle_id) is { achvValue: > 0 })
            player.Change<ClanFighter>().Preset.vehicle_id = 0;
        if (accounts.Campaign(clan.Number) == null)
            return;

        var campaign = accounts.ChangeCampaign(clan.Number);
        campaign.Members.RemoveAll(one => one.Member == member);

        // Nobody waits for an opponent with somebody missing.
        if (campaign.Battle is not { State: ClanMatchState.QUEUE } waiting || waiting.Find(member) is not { } fighter)
            return;
        campaign.Battle = null;
        clan.Post(ClanMessageType.System_ClanBattle_Cancel, fighter.name, accounts.Now, member: member);
    }

    /// <summary>An attack that never ended uses its boxer. Only what was told of a victory counts.</summary>
    public void Settle(Account account, RunningMatch match)
    {
        var attack = account.Get<ClanFighter>().Attack;
        if (attack == null || account.Home.Clans.Of(account.MemberIdx) is not { } clan || account.Home.Campaign(clan.Number)?.Battle is not { HasBegun: true })
            return;

        account.Change<ClanFighter>().Attack = null;
        var battle = account.Home.ChangeCampaign(clan.Number).Battle!;
        if (battle.Find(account.MemberIdx) is { } own && battle.Find(attack.At) is { } at && !own.AttackedWith.Contains(attack.Boxer))
            battle.Count(new()
            {
                By = account.MemberIdx, Boxer = attack.Boxer, At = attack.At, Slot = attack.Slot, IsWon = match.IsWon, Round = 3, When = attack.When,
                Seconds = 3 * (int)ConstantTable.Instance[ConstantsType.RoundTime],
            }, at.Defender(attack.Slot).Health);
    }

    /// <summary>The battle ended while he fought.</summary>
    public bool CameTooLate(Account account, RunningMatch match) => account.Home.Campaign(account.Home.Clans.Of(account.MemberIdx)?.Number ?? 0)?.Battle is not { HasBegun: true } battle
        || battle.Ends <= account.Now || battle.Begins > match.Start;

    /// <summary>Whoever leads a clan without being a player starts a battle once a player is ready for it; not at once after one that was called off.</summary>
    static void Call(Request request, Clan clan)
    {
        var campaign = request.Accounts.Campaign(clan.Number);
        if (!People.IsOne(clan.Master.Number) || !request.Account.Get<ClanFighter>().Preset.IsWhole)
            return;
        if (campaign?.Battle is { State: ClanMatchState.QUEUE } queue && queue.Find(request.Account.MemberIdx) == null
            && queue.Fighters.FindLast(fighter => People.IsOne(fighter.MemberIdx)) is { } weakest)
        {
            // Another player who is ready in time takes the place of somebody whom nobody plays.
            var line = queue.Fighters.ConvertAll(fighter => fighter == weakest ? request.Account.MemberIdx : fighter.MemberIdx);
            request.Accounts.ChangeCampaign(clan.Number).Battle!.Fighters = LineUp(request, clan, line);
            return;
        }
        if (campaign?.Battle != null || campaign?.Penalty > request.Now
            || campaign?.Log is [var last, ..] && last.match_date.AddHours(Rest) > request.Now || clan.Members.Count < Called)
            return;

        var players = clan.Players.Where(member => ClanOpponents.PresetOf(request.Accounts, member.Number).IsWhole).Select(member => member.Number);
        var score = request.Account.Get<ProfileData>().Score;
        var others = clan.People.Select(member => member.Number).OrderBy(member => Math.Abs(request.People.At(member).StarPoints - score));
        Queue(request, clan, [request.Account.MemberIdx, .. players.Where(member => member != request.Account.MemberIdx).Concat(others).Take(Called - 1)], clan.Master.Number);
    }

    /// <param name="by">Who has called the battle.</param>
    static void Queue(Request request, Clan clan, List<long> members, long by)
    {
        var campaign = request.Accounts.ChangeCampaign(clan.Number);
        var fighters = LineUp(request, clan, members);
        campaign.Battle = new()
        {
            Number = ++request.Accounts.ChangeWorld<ClanCampaigns>().Battles, Clan = clan.Number, Size = fighters.Count, Fighters = fighters,
            Meets = request.Now.AddSeconds(PoolOf(fighters)?.watingTime_Sec ?? 60),
        };
        clan = request.Accounts.Clans.Change(clan);
        clan.Post(ClanMessageType.System_ClanBattle_InQueue, People.IsOne(by) ? request.People.At(by).Name : request.Account.Get<ProfileData>().UserName, request.Now, member: by);
    }

    /// <summary>With whom such fighters wait for an opponent.</summary>
    internal static ClanBattleMatchingData? PoolOf(IReadOnlyCollection<ClanMatchVersusMember> fighters) =>
        ClanBattleMatchingTable.Instance.GetMin_poolGrade(fighters.Sum(fighter => fighter.Tier) / fighters.Count, fighters.Count);

    /// <summary>The best one first.</summary>
    static List<ClanMatchVersusMember> LineUp(Request request, Clan clan, List<long> members) =>
        [.. members.OrderByDescending(member => request.People.Find(member)?.StarPoints ?? 0).Select((member, place) => ClanOpponents.MakeFighter(request.Accounts, clan.Number, member, place + 1))];

    static void SetPreset(Request request)
    {
        var clan = request.OwnClan();
        request.Require(request.Accounts.Campaign(clan.Number)?.Battle?.Find(request.Account.MemberIdx) == null, "The battle has begun for him");
        var preset = request.Account.Change<ClanFighter>().Preset;
        var wasWhole = preset.IsWhole;
        if (request.Has("VEHICLEID"))
        {
            var vehicle = request.Int("VEHICLEID");
            var info = request.Accounts.Describe(clan);
            request.Require(request.Account.Get<Riches>().Has(vehicle) || ClanPerks.VehiclesOf(ClanSponsorInfo.Of(request.Accounts.GrowthOf(clan)), info).Exists(row => row.ID == vehicle),
                "Neither the player nor his clan has this vehicle");
            preset.vehicle_id = vehicle;
        }

        for (var slot = 1; slot <= 3; slot++)
            if (request.Has($"CHARACTER_ID_{slot}PRESET"))
                preset[slot] = request.Int($"CHARACTER_ID_{slot}PRESET");
        var boxers = Enumerable.Range(1, 3).Select(slot => preset[slot]).Where(boxer => boxer > 0).ToList();
        request.Require(boxers.Distinct().Count() == boxers.Count && boxers.TrueForAll(boxer => request.Account.Get<Server.Boxers>().Find(boxer) != null), "A boxer is missing, or stands twice");
        if (!wasWhole)
            Call(request, clan);
        request.Tell("CLAN_CHARATER_PRESET_INFO", preset);
        request.Tell("CLAN_MEMBER_LIST", request.Accounts.DescribeMembers(clan));
    }

    static void Enter(Request request)
    {
        var clan = request.ChangeClan(eClanMemberPosition.ViceMaster);
        var members = request.Get<List<long>>("CLAN_MATCH_MEMBER_ID_LIST");
        request.Require(members.Count == (int)ConstantTable.Instance[ConstantsType.ClanBattle_MemberCountLimit_Mode1]
            || members.Count == (int)ConstantTable.Instance[ConstantsType.ClanBattle_MemberCountLimit_Mode2], "No battle has that many fighters");
        request.Require(members.Distinct().Count() == members.Count && members.TrueForAll(member => clan.Find(member) != null && ClanOpponents.PresetOf(request.Accounts, member).IsWhole),
            "Somebody is not ready", ExceptionCodes.CLAN_QUEUE_FAIL_CHARACTER_DATA_ERROR);
        var campaign = request.Accounts.Campaign(clan.Number);
        request.Require(campaign?.Battle == null && !(campaign?.Penalty > request.Now), "The clan can't fight now", ExceptionCodes.CLAN_MATCH_FAIL);
        Queue(request, clan, members, request.Account.MemberIdx);
        TellQueue(request, clan);
    }

    static void TellQueue(Request request, Clan clan)
    {
        var battle = request.Accounts.Campaign(clan.Number)?.Battle;
        request.Tell("CLAN_INFO", request.Accounts.DescribeFully(clan));
        request.Tell("CLAN_MATCH_QUEUE_MEMBER_LIST", (battle?.SideOf(clan.Number) ?? []).Select(fighter => new ClanMatchQueueMember
        {
            ClanIdx = clan.Number, MemberIdx = fighter.MemberIdx, name = fighter.name, Battle_Number = fighter.Battle_Number, Tier = fighter.Tier, Vehicle_id = fighter.Vehicle_id,
            frame_id = request.People.Find(fighter.MemberIdx)?.Frame ?? 0, nick_id = request.People.Find(fighter.MemberIdx)?.Nick ?? 0,
        }).ToList());
        request.Tell("CLAN_MEMBER_LIST", request.Accounts.DescribeMembers(clan).FindAll(member => battle?.Find(member.MemberIdx) == null));
    }

    /// <summary>Only until the clans have met. It costs some time.</summary>
    static void Cancel(Request request)
    {
        var clan = request.ChangeClan(eClanMemberPosition.ViceMaster);
        var campaign = request.Accounts.ChangeCampaign(clan.Number);
        request.Require(campaign.Battle is { State: ClanMatchState.QUEUE }, "The clans have met", ExceptionCodes.CLAN_MATCH_FAIL);
        campaign.Battle = null;
        campaign.Penalty = request.Now.AddSeconds(ConstantTable.Instance[ConstantsType.ClanBattleMatchingCancelPenaltyTimeSec]);
        clan.Post(ClanMessageType.System_ClanBattle_Cancel, request.Account.Get<ProfileData>().UserName, request.Now, member: request.Account.MemberIdx);
        request.Tell("CLAN_INFO", request.Accounts.DescribeFully(clan));
    }

    /// <summary>The three boxers of a member, or of an opponent.</summary>
    static void TellDefenders(Request request)
    {
        var (clan, member) = (request.Accounts.Campaign(request.Accounts.Clans.Of(request.Account.MemberIdx)?.Number ?? 0), request.Get<long>("REQUEST_MEMBER_IDX"));
        var fighter = clan?.Battle?.Find(member);
        request.Require(fighter != null || request.Accounts.Clans.Of(request.Account.MemberIdx)?.Find(member) != null, "Nobody of his clan or against it is called that");
        var preset = ClanOpponents.PresetOf(request.Accounts, member);
        for (var slot = 0; slot < 3; slot++)
            if (fighter != null && !request.Get("CURRENT_DATA", false))
                request.Tell($"PALYER_MATCH_DATA_URL_{slot + 1}", request.Url(Saved(request.Accounts, clan!.Clan, fighter, slot)));
            else if ((fighter?.Defender(slot).Boxer ?? preset[slot + 1]) is > 0 and var boxer)
                request.Tell($"PALYER_MATCH_DATA_{slot + 1}", ClanOpponents.ProfileOf(request.Accounts, member, boxer));
    }

    /// <summary>Whoever has looked at a defender meets him as he was then.</summary>
    static string Saved(AccountStore accounts, long clan, ClanMatchVersusMember fighter, int slot)
    {
        var (saved, key) = (accounts.ChangeCampaign(clan).Battle!.Saved, $"{fighter.MemberIdx}/{slot}");
        if (!saved.TryGetValue(key, out var id))
            saved[key] = id = accounts.Documents.Put(JsonMapper.ToJson(ClanOpponents.ProfileOf(accounts, fighter.MemberIdx, fighter.Defender(slot).Boxer)), days: 1);
        return id;
    }

    static void TellBattle(Request request)
    {
        var clan = request.OwnClan();
        FreeDefender(request.Account, clan);
        if (request.Accounts.Campaign(clan.Number)?.Battle is not { Enemy: > 0 } battle || request.Accounts.Clans.Find(battle.Enemy) is not { } enemy)
            return;

        request.Tell("CLANMATCH_VERSUS_INFO", new ClanMatchVersusTotalInfo
        {
            versus_info = new()
            {
                match_idx = battle.Number, team_max_member_count = battle.Size, waiting_end_date = battle.Begins, matching_end_date = battle.Ends,
                clan_idx_1 = clan.Number, clan_Name_1 = clan.Name, clan_SymbolMarkId_1 = clan.Mark, clan_star_1 = battle.PointsOf(clan.Number),
                clan_idx_2 = enemy.Number, clan_Name_2 = enemy.Name, clan_SymbolMarkId_2 = enemy.Mark, clan_star_2 = battle.PointsOf(enemy.Number),
            },
            member_list = battle.Fighters, clangrowth_list = [request.Accounts.GrowthOf(clan), request.Accounts.GrowthOf(enemy)],
        });
    }

    /// <summary>Whoever looks at the battle is in no ring. An attack that he left leaves its defender free.</summary>
    static void FreeDefender(Account account, Clan clan)
    {
        if (account.Get<ClanFighter>().Attack is not { } left || account.Get<RunningMatch>().Kind == MatchType.CLANBATTLE)
            return;

        account.Change<ClanFighter>().Attack = null;
        if (account.Home.ChangeCampaign(clan.Number).Battle?.Find(left.At) is { } at)
            at.SetDefender(left.Slot, at.Defender(left.Slot) with { PlaysUntil = default });
    }

    static (ClanBattle Battle, ClanMatchVersusMember Own) Running(Request request)
    {
        var battle = request.Accounts.ChangeCampaign(request.OwnClan().Number).Battle;
        request.Require(battle is { HasBegun: true } && battle.Ends > request.Now, "No battle runs", ExceptionCodes.CLAN_MATCH_FAIL);
        return (battle!, battle!.Find(request.Account.MemberIdx) ?? throw new Refusal(ExceptionCodes.CLAN_MATCH_FAIL, "The player only watches"));
    }

    static void Start(Request request)
    {
        // The attack that was left counts first.
        request.Account.LeaveMatch();
        FreeDefender(request.Account, request.OwnClan());
        var (battle, own) = Running(request);
        var (boxer, target, other) = (request.Int("USE_CHRACTER_ID"), battle.Find(request.Get<long>("TARGET_MEMBER_IDX")), request.Int("TARGET_CHRACTER_ID"));
        request.Require(own.GetAttackChanceCount() > 0 && !own.AttackedWith.Contains(boxer) && request.Account.Get<Server.Boxers>().Find(boxer) != null, "This boxer can't attack any more");
        request.Require(target?.ClanIdx == battle.Enemy, "He is no opponent", ExceptionCodes.PLAYER_IS_GONE);
        var slot = Enumerable.Range(0, 3).FirstOrDefault(slot => target!.Defender(slot).Boxer == other, -1);
        request.Require(slot >= 0 && target!.Defender(slot).LoseRound == 0, "He does not stand any more", ExceptionCodes.PLAYER_IS_GONE);
        var defender = target!.Defender(slot);
        request.Require(defender.PlaysUntil <= request.Now, "Somebody is at him", ExceptionCodes.CLAN_MATCH_FAIL_PLAYING);

        request.Account.Begin(MatchType.CLANBATTLE, target.MemberIdx, boxer: boxer);
        target.SetDefender(slot, defender with { PlaysUntil = request.Now + LongestAttack });
        request.Account.Change<ClanFighter>().Attack = new() { By = own.MemberIdx, Boxer = boxer, At = target.MemberIdx, Slot = slot, When = request.Now };
        request.Tell("PICKED_MY_DATA", ClanOpponents.ProfileOf(request.Accounts, own.MemberIdx, boxer));
        Habits.Tell(request, request.Accounts.Find(target.MemberIdx)!);
    }

    static void End(Request request)
    {
        var (battle, own) = Running(request);
        var record = request.Get<ClanMatchResultAnalytics>("CLANMATCH_RESULT");
        var attack = request.Account.Get<ClanFighter>().Attack;
        request.Require(attack != null && attack.At == record.enemy_member_idx && attack.Boxer == record.my_character_id, "This attack was never begun");
        request.Require(record.play_round > 0 && record.enemy_current_hp is >= 0 and <= 100 && Enum.IsDefined(record.Winner), "Nobody has that much health left");
        var isWon = record.Winner == eWinnerType.PLAYER;
        request.Account.End(request, new(MatchType.CLANBATTLE, attack!.At, record.play_second, isWon) { Round = record.play_round, End = MatchJudge.EndOf(record.Winner, record.ko) });
        request.Account.Change<ClanFighter>().Attack = null;

        var points = battle.Count(new()
        {
            By = own.MemberIdx, Boxer = attack.Boxer, At = attack.At, Slot = attack.Slot, IsWon = isWon, IsKo = record.ko, Round = record.play_round, Seconds = record.play_second,
            When = request.Now, Replay = request.KeepReplay(),
        }, record.enemy_current_hp);
        request.Account.Did(Deed.PlayMatch, 1, (int)MatchType.CLANBATTLE);
        request.Account.Did(isWon ? Deed.WinMatch : Deed.LoseMatch, 1, (int)MatchType.CLANBATTLE);
        var coins = isWon ? CoinsWon : CoinsLost;
        ClanBattleBooks.GiveCoins(request, coins);
        request.Tell("CLAN_BATTLE_POINT", own.get_point);
        request.Tell("ADD_CLAN_BATTLE_POINT", points);
        request.Tell("CLAN_COIN", request.Account.Get<Bag>().Count((int)ConstantTable.Instance[ConstantsType.ClanCoinItemID]));
        request.Tell("ADD_CLAN_COIN", coins);
    }
}

static class ClanCampaignsOfAccounts
{
    /// <summary>None for a clan that never called for a battle.</summary>
    public static ClanCampaign? Campaign(this AccountStore accounts, long clan) => accounts.World<ClanCampaigns>().All.Find(campaign => campaign.Clan == clan);

    public static ClanCampaign ChangeCampaign(this AccountStore accounts, long clan)
    {
        var all = accounts.ChangeWorld<ClanCampaigns>().All;
        if (all.Find(campaign => campaign.Clan == clan) is not { } known)
        {
            // What it has won without players stays with it.
            var season = Calendar.At(SeasonKind.Clan, accounts.Now);
            known = new() { Clan = clan, Seasons = { [season.Number] = ClanBattleBooks.PointsOf(accounts, clan, season) } };
            all.Add(known);
        }
        return known;
    }
}

using Career;
using Server;
using Server.Features.Clans;
using Server.Features.Matches.Sidestories;
using Server.Features.Matches.Tag;

namespace Game.Tests.UI.Answers.Together;

/// <summary>What the players of tools/career leave to others: a clan, friends, rankers, side stories, bets, and the small gifts of a day.</summary>
public sealed partial class CareerTests
{
    /// <summary>The last match of a tournament.</summary>
    const int Final = 7;

    /// <summary>After the matches of an evening.</summary>
    static void KeepCompany(Player player)
    {
        // On the final, which is fought while he plays.
        player.Send("Tournament/RequestBetting", ("MATCH_SEQ", Final), ("BET_TYPE", TournamentBetType.PLAYER1_WIN));
        MeetPromoter(player);
        BelongToClan(player);
        FightBoss(player);
        FightForClan(player);
        SeeFriends(player);
        Challenge(player);
        PayBack(player);
        ReadStories(player);
        RunInTurns(player);
        Climb(player);
    }

    /// <summary>Before he goes to bed he takes what the day has earned, and spends what is good for nothing else.</summary>
    static void EndDay(Player player)
    {
        player.Send("Tournament/RequestBettingReward", ("MATCH_SEQ", Final));
        foreach (var mission in DailyMissionTable.Instance.GetTodayMission(player.Now)!.Places.Where(mission => mission != DailyMissionTable.NoMission))
            player.Send(ZRServiceAddress.url_requestCompletedDailyMission, ("MISSION_ID", mission));
        foreach (var mission in player.Account.Get<HeldMissions>().Missions.ToList())
            player.Send(ZRServiceAddress.url_requestSuperRichMissionReward, ("PERIOD_TYPE", (int)mission.PeriodType), ("ID", mission.ID));
        foreach (var thing in player.Send("Game/requestGameData")?.ToObject<List<TicketEventReward>>("TICKETEVENT_REWARD") ?? [])
            if (thing.reward_ticket_count <= player.Account.Get<Tickets>().Held)
                player.Send("Event/RequestChangeTicket", ("REWARD_IDX", thing.event_index));
        foreach (var (path, rows) in new (string, IEnumerable<CoinProductData>)[]
        {
            (ZRServiceAddress.url_requestClanShopPurchase, ClanShopTable.Items.Values), (ZRServiceAddress.KnockOut.url_requestKnockoutShopPurchase, KnockOutShopTable.Items.Values),
            (ZRServiceAddress.MasterLeague.url_requestMasterLeagueShopPurchase, MasterLeagueShopTable.Items.Values),
        })
            if (rows.FirstOrDefault(row => row.priceAmount <= player.Account.Get<Bag>().Count(row.priceItemId)) is { } row)
                player.Send(path, ("PRODUCT_ID", row.productID));
        if (GachaTable.Items.Values.FirstOrDefault(price => price.PriceType == RewardTypes.REWARD_FRIEND_POINT && price.PriceAmount <= player.Account.Holds(price.PriceType)) is { } draw)
            player.Send(ZRServiceAddress.url_requestBuyGachaItem, ("GACHA_SALE_IDX", draw.PriceId), ("GACHAITEM_IDX", draw.GachaIdx));
    }

    static void MeetPromoter(Player player)
    {
        if (player.Account.Get<PromoterMatchInfo>().State == MatchState.Complete
            && player.Send("PromoterMatch/RequestPromoterMatchEnemyInfo")?.ToObject<MatchUserProfile>("PICKED_NPC_DATA") is { } found && player.Send("PromoterMatch/RequestGameStart") != null)
            player.Send("PromoterMatch/RequestGameResult", ("MATCH_ANALYTICS", player.Decide("promoter", new PromotoMatchAnalytics { EnemyMemberIdx = found.MemberIdx }, 0.5)));
    }

    /// <summary>He joins the first that takes him, and gives what he needs least.</summary>
    static void BelongToClan(Player player)
    {
        var (account, clans) = (player.Account, player.Account.Home.Clans);
        if (clans.Of(account.MemberIdx) == null
            && clans.All.FirstOrDefault(clan => clan.AutoJoin && clan.JoinCondition <= account.Get<ProfileData>().Score && !account.Home.IsFull(clan)) is { } free)
            player.Send("Clan/JoinClanMember", ("CLAN_IDX", free.Number));
        if (clans.Of(account.MemberIdx) == null)
            return;

        foreach (var path in new[]
        {
            "Clan/AttendClanStamp", "Clan/RecvRewardClanStamp", "Clan/RequestAllSendSpiritGold", "Clan/RequestClanDailyReward", "Clan/RequestDonationReward", "Clan/RequestSeasonReward",
        })
            player.Send(path);
        var worn = account.Get<Boxers>().GearSlots.Select(slot => slot.GloveSn).ToHashSet();
        if (account.Get<Bag>().Gear.Where(gear => !worn.Contains(gear.sn) && gear.GearItemData is { HappyPointValue: > 0 }).MinBy(gear => (gear.Rarity, gear.level, gear.sn)) is { } spare)
            player.Send("Clan/DonateItem", ("GEAR_SN_LIST", new[] { spare.sn }));
    }

    static void FightBoss(Player player)
    {
        if (player.Send(ZRServiceAddress.url_requestClanBossInfo)?.ToObject<ClanBossInfo>("CLANBOSS_INFO") is not { } boss)
            return;

        (string, object) which = ("BOSS_IDX", boss.BossIdx);
        player.Send(ZRServiceAddress.url_requestClanBossReward, which);
        if (player.Send(ZRServiceAddress.url_requestClanBossStart, which) == null)
            return;
        player.SpendMatch();
        player.Send(ZRServiceAddress.url_requestClanBossResult, ("CLAN_BOSS_RESULT", new ClanBossBattleResultAnalytics
        {
            BOSS_IDX = boss.BossIdx, Winner = eWinnerType.ENEMY, PLAY_TIME = 120, DP_DAMAGE = 9000, DP_RECEIVE_DAMAGE = 3000, EVADE_HOOK = 4, DOWN_CHARACTER_COUNT = 1,
        }));
        player.Send(ZRServiceAddress.url_requestClanBossQuickResult, which);
    }

    /// <summary>Once he has three boxers the clan calls a battle for him, and each of them attacks somebody. What the last one paid he takes first.</summary>
    static void FightForClan(Player player)
    {
        var (account, boxers) = (player.Account, player.Account.Get<Boxers>().Presets.Take(3).Select(boxer => boxer.Character_id).ToList());
        if (boxers.Count < 3 || account.Home.Clans.Of(account.MemberIdx) is not { } clan)
            return;

        player.Send("ClanMatch/RequestClanMatchResultSimple");
        if (ClanPerks.VehiclesOf(ClanSponsorInfo.Of(account.Home.GrowthOf(clan)), account.Home.Describe(clan)).FirstOrDefault() is { } vehicle)
            player.Send("ClanMatch/RequestClanSetPreset", ("VEHICLEID", vehicle.ID), ("CHARACTER_ID_1PRESET", boxers[0]), ("CHARACTER_ID_2PRESET", boxers[1]), ("CHARACTER_ID_3PRESET", boxers[2]));
        player.Send("ClanMatch/RequestClanPresetData");
        player.Spend(minutes: 12);
        var enemies = player.Send("ClanMatch/RequestClanMatchVersusInfo")?.ToObject<ClanMatchVersusTotalInfo>("CLANMATCH_VERSUS_INFO")?.member_list.FindAll(one => one.ClanIdx != clan.Number) ?? [];
        foreach (var (boxer, enemy) in boxers.Zip(enemies))
        {
            if (player.Send("ClanMatch/RequestClanMatchStart", ("USE_CHRACTER_ID", boxer), ("TARGET_MEMBER_IDX", enemy.MemberIdx), ("TARGET_CHRACTER_ID", enemy.Defender(0).Boxer)) == null)
                continue;
            var isWon = player.Fights(0.5);
            player.Send("ClanMatch/RequestClanMatchResult", ("CLANMATCH_RESULT", new ClanMatchResultAnalytics
            {
                Winner = isWon ? eWinnerType.PLAYER : eWinnerType.ENEMY, my_character_id = boxer, enemy_member_idx = enemy.MemberIdx, enemy_character_id = enemy.Defender(0).Boxer,
                enemy_current_hp = isWon ? 0 : 40, play_round = 2, play_second = 100, ko = true,
            }));
        }
    }

    /// <summary>Three people of the gym.</summary>
    static void SeeFriends(Player player)
    {
        foreach (var friend in new[] { 5, 6, 7 }.Select(People.NumberOf))
        {
            if (player.Account.Get<FriendBook>().With(friend) == null)
                player.Send("SocialSystem/RequestInviteFriend", ("INVITE_MEMBERIDX", friend));
            player.Send("SocialSystem/RequestSendPoint", ("FRIEND_MEMBERIDX", friend));
            if (player.Send(ZRServiceAddress.url_requestSocialMatchStart, ("NPC_MEMBER_IDX", friend)) != null)
                player.Send(ZRServiceAddress.url_requestSocialMatchResult, ("MATCH_ANALYTICS", player.Decide("friends", new SocialMatchAnalytics { EnemyMemberIdx = friend }, 0.5)));
        }
    }

    /// <summary>Those who stand right above him in his group.</summary>
    static void Challenge(Player player)
    {
        var group = player.Send("DivisionLeague/RequestDivisionRanking")?.ToObject<List<DivisionRankingProfileData>>("RANKING_DATA") ?? [];
        foreach (var ranker in group.TakeWhile(one => one.MEMBER_IDX != Member).Reverse().Take(4).Select(one => one.MEMBER_IDX).ToList())
            if (player.Send(ZRServiceAddress.url_requestRankerMatchStart, ("NPC_MEMBER_IDX", ranker)) != null)
                player.Send(ZRServiceAddress.url_requestRankerMatchResult, ("MATCH_ANALYTICS", player.Decide("rankers", new RankerMatchAnalytics { EnemyMemberIdx = ranker }, 0.5)));
    }

    static void PayBack(Player player)
    {
        if (player.Account.Get<ChallengeLog>().Matches.Find(match => match is { MATCH_TYPE: eMatchType.DEFEND_MATCH, CanRevenge: true }) is { MATCH_SN: var match }
            && player.Send("RevengeMatch/requestGameStart", ("MATCH_SN", match)) != null)
            player.Send("RevengeMatch/requestGameResult", ("MATCH_ANALYTICS", player.Decide("revenge", new RevengeMatchAnalytics { MatchSN = match }, 0.5)));
    }

    /// <summary>A fight of the first story that still has stars for him, and what so many stars pay.</summary>
    static void ReadStories(Player player)
    {
        var (stories, stars) = (SubStoryModeTable.Instance, player.Account.Get<StoryStars>());
        var next = (from chapter in stories.StageGroupDatas.Values
                    from stage in chapter.SubStoryStageID.Select(id => stories.StageDatas[id])
                    where (stage.OpenStageMissionID == -1 || stars.Has(stage.OpenStageMissionID)) && !stage.StageMissionID.TrueForAll(stars.Has)
                    select (Chapter: chapter.ID, Stage: stage.ID, Stars: stage.StageMissionID.Where(mission => !stars.Has(mission)).Take(2).ToList())).First();
        (string, object)[] fight = [("GROUP_ID", next.Chapter), ("STAGE_ID", next.Stage), ("STAGE_MISSION_LIST", next.Stars)];
        if (player.Send("SubStoryMatch/RequestGameStart", fight) != null)
        {
            player.SpendMatch();
            player.Send("SubStoryMatch/RequestGameResult", fight);
        }
        foreach (var track in stars.Earned.Select(star => stories.StageGroupDatas[star.stage_group_id]).Distinct().ToList())
            foreach (var step in stories.GetTotalStageMissionPointDataList(track.TotalStageMissionPointID).Where(step => step.MissionPointCount <= stars.CountOf(track.ID)))
                player.Send("SubStoryMatch/RequestSubStoryReward", ("STAGE_MISSION_POINT_ID", step.ID), ("REWARD_POINT_COUNT", step.MissionPointCount));
    }

    /// <summary>On the ladder of the week, where nobody passes one by.</summary>
    static void Climb(Player player)
    {
        if (player.Send(ZRServiceAddress.url_requestEventLeague) is not { } ladder)
            return;

        var beaten = ladder.ToObject<List<EventLeagueProgress>>("EVENT_LEAGUE_PROGRESS")!.ConvertAll(one => one.EventNpcID);
        var free = ladder.ToObject<List<EventLeagueNpc>>("EVENT_LEAGUE_NPC")!.FindAll(npc => npc.EventDifficulty == 1 && !beaten.Contains(npc.EventNpcID));
        foreach (var npc in free.Take(2).Reverse())
            if (player.Send(ZRServiceAddress.url_requestEnterEventStart, ("EVENT_ID", npc.EventID), ("EVENT_DIFFICULTY", 1), ("EVENT_NPC_ID", npc.EventNpcID)) != null)
                player.Send(ZRServiceAddress.url_requestEnterEventResult,
                    ("MATCH_ANALYTICS", player.Decide("ladder", new EventMatchAnalytics { EventID = npc.EventID, EventDifficulty = 1, EventNpcID = npc.EventNpcID }, 0.6)));
    }

    /// <summary>Twice a week, with two boxers.</summary>
    static void RunInTurns(Player player)
    {
        var boxers = player.Account.Get<Boxers>().Presets.Take(2).Select(boxer => boxer.Character_id).ToList();
        if (boxers.Count < 2 || player.Now.DayOfWeek is not (DayOfWeek.Tuesday or DayOfWeek.Friday))
            return;

        var season = new TagMatches().SeasonsOf(player.Account).First().season_id;
        var bots = player.Send("TagMatch/RequestGameStart", ("SEASON_ID", season), ("TAG_CHARACTER_LIST", boxers.ConvertAll(boxer => new TagMatchCharacterInfo { character_id = boxer })))
            ?.ToObject<List<TagMatchBotData>>("BOT_LIST");
        if (bots == null)
            return;
        player.SpendMatch();
        player.Send("TagMatch/RequestGameResult", ("CLEAR_LAST_ORDERID", bots[0].Order), ("MATCH_ANALYTICS", new TagMatchAnalytics
        {
            SeasonID = season, PlayedRoundTime = 60, Winner = eWinnerType.ENEMY, BASIC_ATTACK_HIT_SCORE = 3000, MEGA_HIT_SCORE = 200, EVASION_SCORE = 150,
            PlayerAnalytics = new() { successfulAttacksCount = 30, isKoDown = true },
        }));
        player.Send("TagMatch/RequestGameRetry", ("RETRY", false));
        player.Send("TagMatch/RequestPrevReward", ("SEASON_ID", season - 2));
    }
}

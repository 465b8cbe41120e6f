using Server.Features.Matches;

namespace Server.Features.Matches.Master;

/// <summary>
/// The master league: two weeks among a hundred. All hunt the same five. The five best attackers fight out the final among themselves, while everybody
/// else votes and watches.
/// </summary>
public sealed class MasterSeasons : IFeature, IHappens
{
    internal const string Part = "MasterLeague";

    static MasterLeagueRewardTable Rewards => MasterLeagueRewardTable.Instance;

    public void AddTo(RequestTable table)
    {
        table.On(ZRServiceAddress.MasterLeague.url_requestMasterLeagueScoreRankers, In((request, view) =>
            request.Tell("PICKED_USER_LIST", (view.Cup.Finalists is { Count: > 0 } finalists ? finalists : view.Cup.Targets).ConvertAll(one => HubOf(request.Accounts, one)))));
        table.On(ZRServiceAddress.MasterLeague.url_requestMasterLeagueHub, In(TellHub));
        table.On(ZRServiceAddress.MasterLeague.url_requestMasterLeagueInfo, In(TellInfo));
        table.On(ZRServiceAddress.MasterLeague.url_requestMasterLeaguePreliminaryMembersInfo, In((request, view) =>
            request.Tell("PRELIMINARY_TARGET_LIST", PreliminaryOf(request, request.Get("LAST", false) ? view.Last : view.Cup))));
        table.On(ZRServiceAddress.MasterLeague.url_requestMasterLeagueFinalMembersInfo, In((request, view) =>
        {
            var cup = request.Get("LAST", false) ? view.Last : view.Cup;
            request.Tell("FINAL_TARGET_LIST", FinalOf(request, cup));
            request.Tell("FINAL_REPLAY_LIST", ReplaysOf(request, cup));
        }));
        table.On(ZRServiceAddress.MasterLeague.url_requestMasterLeagueRankingInfo, In((request, view) =>
            request.Tell("RANKING_DATA", MembersOf(request, request.Get("GAME_NUMBER", view.Season.Number) < view.Season.Number ? view.Last : view.Cup))));
    }

    public void AddGameData(Request request)
    {
        var (season, run) = (MasterDays.Season(request.Now), request.Account.Get<MasterRun>());
        request.Tell("MASTERLEAGUE_SCHEDULE_INFO", season.ToSchedule());
        request.Tell("MASTERLEAGUE_STATE", season.StateAt(request.Now));
        request.Tell("MASTERLEAGUE_GAME_NUMBER", season.Number);
        var isIn = request.Account.IsOpen(Part) && MasterView.Of(request.Account).Run.IsIn;
        request.Tell("MEMBER_STATE", isIn ? eMasterLeaguePlayerType.PARTICIPATOR : eMasterLeaguePlayerType.NORMAL_PLAYER);
        request.Tell("MASTERLEAGUE_PRESET", isIn ? run.Slots.ConvertAll(slot => slot.ToPreset()) : []);
        request.Tell("MASTERLEAGUE_PRELIMINARY_ROUND", season.RoundAt(request.Now));
        if (run.LastSeason == season.Number - 1)
        {
            request.Tell("LAST_SEASON_RANKING", run.LastRank);
            request.Tell("LAST_SEASON_SCORE", run.LastScore);
        }
        request.Tell("MASTERLEAGUE_PREDICTION_INFO", MasterVotes.Of(request.Account));
    }

    public DateTime Next(Account account) => account.Get<MasterRun>() is { IsIn: true, Season: var number } ? MasterDays.Season(number).End : DateTime.MaxValue;

    /// <summary>The season is over. What it brought comes by letter, so that it can't be missed.</summary>
    public void Happen(Account account, DateTime due)
    {
        var run = account.Change<MasterRun>();
        var season = MasterDays.Season(run.Season);
        var standings = MasterCup.Of(account.Home, season, run.Band).Standings(due);
        var place = standings.FindIndex(one => one.Member == account.MemberIdx);
        var isFirst = run.LastSeason != season.Number - 1;
        run.IsIn = false;
        run.Season = 0;
        run.LastSeason = season.Number;
        run.LastRank = place + 1;
        run.LastScore = place < 0 ? 0 : standings[place].Score;
        if (place < 0)
            return;

        // Whoever has not fought gets nothing, wherever he stands.
        if (run.LastScore > 0)
            Reward(account, run.LastRank, run.LastScore);

        // Many come to their first season when it has begun already: nobody falls after it.
        if (!isFirst)
            account.Change<RivalRun>().Grade = RivalLeagueTable.Instance.GetNextGrade(RivalLeagueTable.Instance.MasterGrade, run.LastScore, run.LastRank);
    }

    static void Reward(Account account, int place, long score)
    {
        if (place <= 3)
            account.TellClan(ClanMessageType.ScenePanelChatMessage_System_MasterLeague_TopRank, place);

        var league = RivalLeagueTable.Instance;
        var packages = league.GetEndReward(league.MasterGrade, place, score)?.Set_RewardPackageIDs ?? [];
        if (Rewards.GetRankerReward(place) is { } best)
            packages = [.. packages, best.PackageID];
        foreach (var reward in packages.SelectMany(package => RewardTable.Instance.GetPackageItem(package) ?? []))
            account.Post("Mail_Master", reward);
    }

    internal static Handler In(Action<Request, MasterView> handler) => request =>
    {
        request.NeedOpen(Part);
        handler(request, MasterView.Of(request.Account));
    };

    /// <summary>For what must not happen in another phase than the one that the player sees.</summary>
    internal static Handler Now(Action<Request, MasterView> handler) => In((request, view) =>
    {
        request.Require(request.Get("MASTERLEAGUE_STATE", (int)view.State) == (int)view.State && request.Get("MASTERLEAGUE_GAME_NUMBER", view.Season.Number) == view.Season.Number,
            "This phase is over", ExceptionCodes.MASTERLEAGUE_STATE_CHANGED);
        handler(request, view);
    });

    internal static string HubOf(AccountStore accounts, long member) => accounts.Find(member) is { } one ? JsonMapper.ToJson(one.ToOpponent<MatchUserProfileHub>()) : "";

    /// <summary>The best defender is of this season once its preliminary is over, the champion always of the last one.</summary>
    static void TellHub(Request request, MasterView view)
    {
        var last = view.Last;
        var defended = view.State >= eMasterLeagueState.FINAL_READY ? view.Cup : last;
        var (defender, standings) = (defended.BestDefender(request.Now), last.Standings(last.Days.End));
        TellSeason(request, view);
        request.Tell("BEST_DEFENSE_USER", HubOf(request.Accounts, defender));
        request.Tell("BEST_DEFENSE_USER_SCORE", defended.DefenceOf(defender, eMasterLeagueState.PRELIMINARY_PLAY, request.Now).Wins);
        request.Tell("SEASON_CHAMPION_USER", HubOf(request.Accounts, standings[0].Member));
        request.Tell("SEASON_CHAMPION_USER_SCORE", standings[0].Score);
        if (last.FamousBout(request.Accounts) is var (bout, other))
        {
            request.Tell("SEASON_CHAMPION_USER_REPLAY", request.ReplayUrl(bout.Replay));
            request.Tell("SEASON_CHAMPION_REPLAY_ENEMY_SCORE", other);
        }
        request.Tell("MASTERLEAGUE_PREDICTION_INFO", MasterVotes.Of(request.Account));
    }

    /// <summary>Which season and phase run, and whether the player takes part: another one may have begun since he heard of it last.</summary>
    static void TellSeason(Request request, MasterView view)
    {
        request.Tell("MASTERLEAGUE_SCHEDULE_INFO", view.Season.ToSchedule());
        request.Tell("MASTERLEAGUE_STATE", view.State);
        request.Tell("MASTERLEAGUE_GAME_NUMBER", view.Season.Number);
        request.Tell("MEMBER_STATE", view.Run.IsIn ? eMasterLeaguePlayerType.PARTICIPATOR : eMasterLeaguePlayerType.NORMAL_PLAYER);
    }

    static void TellInfo(Request request, MasterView view)
    {
        TellSeason(request, view);
        if (view.State < eMasterLeagueState.FINAL_READY)
            request.Tell("PRELIMINARY_TARGET_LIST", PreliminaryOf(request, view.Cup));
        else
            request.Tell("FINAL_TARGET_LIST", FinalOf(request, view.Cup));
        request.Tell("MASTERLEAGUE_MEMBER_LIST", MembersOf(request, view.Cup));
        request.Tell("MASTERLEAGUE_PRESET", view.Run.IsIn ? view.Run.Slots.ConvertAll(slot => slot.ToPreset()) : []);
    }

    /// <summary>Among equals the division's score says who stands first: as here, where the places are paid.</summary>
    static List<MasterLeagueMemberInfo> MembersOf(Request request, MasterCup cup) =>
    [
        .. from one in cup.Standings(request.Now).Index()
           let who = request.Account.People.Find(one.Item.Member)
           where who != null
           select Fill(cup, one.Item.Member, who, new MasterLeagueMemberInfo { Score = one.Item.Score, division_score = MasterCup.Size - one.Index }),
    ];

    static List<MasterLeaguePreliminaryTargetInfo> PreliminaryOf(Request request, MasterCup cup)
    {
        var votes = cup.VotesOf(eMasterLeaguePredictionType.PRELIMINARY_VOTE, request.Now);
        return cup.Targets.ConvertAll(one =>
        {
            var defence = cup.DefenceOf(one, eMasterLeagueState.PRELIMINARY_PLAY, request.Now);
            return TargetOf(request, cup, one, new MasterLeaguePreliminaryTargetInfo
            {
                Score = defence.Wins, defence_count = defence.Wins, defence_win_count = defence.Wins, defence_lose_count = defence.Losses, defence_hp_rate = defence.Health,
                win_1R_count = defence.First, win_2R_count = defence.Second, win_3R_count = defence.Third, TKO_win_count = defence.OnPoints,
                vote_count = votes.Find(vote => vote.Member == one).Votes,
            });
        });
    }

    static List<MasterLeagueFinalTargetInfo> FinalOf(Request request, MasterCup cup)
    {
        var scores = cup.Standings(request.Now).ToDictionary(one => one.Member, one => one.Score);
        return cup.Finalists.ConvertAll(one =>
        {
            var row = new MasterLeagueFinalTargetInfo { Score = scores.GetValueOrDefault(one) };
            if (cup.Players.Find(player => player.Member == one) is { } player)
            {
                (row.attack_win_count, row.attack_lose_count) = (player.Wins, player.Losses);
                (row.defence_win_count, row.defence_lose_count) = (player.Held, player.Fallen);
            }
            else
            {
                var attacks = MasterForm.AttacksOf(one, cup.Days, eMasterLeagueState.FINAL_PLAY, request.Now);
                var defence = cup.DefenceOf(one, eMasterLeagueState.FINAL_PLAY, request.Now);
                (row.attack_win_count, row.attack_lose_count) = (attacks.Wins, attacks.Losses);
                (row.defence_win_count, row.defence_lose_count) = (defence.Wins, defence.Losses);
            }
            return TargetOf(request, cup, one, row);
        });
    }

    static T TargetOf<T>(Request request, MasterCup cup, long member, T target) where T : MasterLeagueTargetInfo
    {
        target.hub_data = HubOf(request.Accounts, member);
        return Fill(cup, member, request.Account.People.Find(member), target);
    }

    static T Fill<T>(MasterCup cup, long member, Person? who, T row) where T : MasterLeaguePerson
    {
        row.Number = cup.Season;
        row.MemberIdx = member;
        row.USER_NAME = who?.Name ?? "";
        row.COUNTRY = who?.Country ?? "";
        (row.THUMBNAIL_URL, row.Frame_ID, row.Nick_ID) = (who?.Picture ?? "", who?.Frame ?? 0, who?.Nick ?? 0);
        return row;
    }

    /// <summary>Each finalist against those whom he has met by now.</summary>
    static List<MasterLeagueReplayInfo> ReplaysOf(Request request, MasterCup cup) =>
    [
        .. from one in cup.Finalists
           from other in cup.MetBy(one, request.Now)
           let bout = cup.BoutOf(request.Accounts, one, other)
           select new MasterLeagueReplayInfo { member_idx = one, enemy_member_idx = other, win = bout?.IsWonBy(one) == true, url = request.ReplayUrl(bout?.Replay ?? "") },
    ];
}

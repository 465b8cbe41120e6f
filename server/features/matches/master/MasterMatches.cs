/*
 * Answers the master league's requests about teams and matches, and settles a match that was left.
 * Start takes a free attack place and notes its order in MasterRun.Fights, where 0 stands for no
 * open match. End closes the match with the numbers it is sent, Settle without any. Both add
 * points to the shared MasterCups through Score and use up the place through Mark, which sets
 * Fights back to 0, so whatever depends on Fights has to be read before Mark. PayOf finds the
 * reward for both: End awards it at once, Settle posts it.
 */
using System.Globalization;
using Server.Features.Matches;

namespace Server.Features.Matches.Master;

/// <summary>The teams of the master league and their matches: each attacker fights once a day, and each of the five once.</summary>
public sealed class MasterMatches : IFeature, ISettlesMatches
{
    public MatchType Kind => MatchType.MASTER_LEAGUE;

    public void AddTo(RequestTable table)
    {
        table.On(ZRServiceAddress.MasterLeague.url_requestMasterLeaguePreliminaryMatchInfo, MasterSeasons.In((request, _) => TellDefenders(request, "PRELIMINARY_TARGET_MATCHDATA")));
        table.On(ZRServiceAddress.MasterLeague.url_requestMasterLeagueFinalMatchInfo, MasterSeasons.In((request, _) => TellDefenders(request, "FINAL_TARGET_MATCHDATA")));
        table.On(ZRServiceAddress.MasterLeague.url_requestMemberPresetMatchData, MasterSeasons.Now(TellBoxer));
        table.On(ZRServiceAddress.MasterLeague.url_requestMemberPresetInfoSet, MasterSeasons.Now(SetBoxer));
        table.On(ZRServiceAddress.MasterLeague.url_requestGameStart, MasterSeasons.Now(Start));
        table.On(ZRServiceAddress.MasterLeague.url_requestGameResult, MasterSeasons.In(End));
    }

    /// <summary>A match that never ended has used up attacker and opponent. A victory that was told before stays one.</summary>
    public void Settle(Account account, RunningMatch match)
    {
        // Fights is 0 as soon as Mark has run, so a match that End has closed is not settled
        // again.
        if (account.Get<MasterRun>() is not { IsIn: true, Fights: > 0 })
            return;

        // First of all: on a new day nobody has attacked yet.
        Mark(account, match.Opponent, match.IsWon);
        if (!match.IsWon)
            return;

        var view = MasterView.Of(account);
        // The phase may have changed since the match began, so the opponent must still be a target
        // now. The victory is paid below even when he is not.
        if (view.Player != null && view.Targets.Contains(match.Opponent))
            Score(view, match.Opponent, RivalScore.OfToldVictory(difficulty: 1), isWon: true);

        // Whoever plays on would find it in his bag only at the next login.
        foreach (var reward in PayOf(view, isWon: true))
            account.Post("Mail_MasterMatch", reward);
    }

    /// <summary>
    /// Serves both phases, which differ only in the key of the answer. An unknown member has an
    /// empty team and is refused before team[0] is read; a team of one leaves the second text
    /// empty.
    /// </summary>
    static void TellDefenders(Request request, string key)
    {
        var member = request.Get<long>("TARGET_MEMBER_IDX");
        var team = request.Accounts.DefendersOf(member);
        request.Require(team.Count > 0, "There is no such player", ExceptionCodes.PLAYER_IS_GONE);
        request.Tell(key, new MasterLeagueTargetMatchDataInfo
        {
            MemberIdx = member, MatchData01 = JsonMapper.ToJson(team[0]), MatchData02 = team.Count > 1 ? JsonMapper.ToJson(team[1]) : "",
        });
    }

    /// <summary>
    /// Gives the slot object that the run itself holds, not a copy, so SetBoxer changes the team by
    /// writing to it.
    /// </summary>
    static MasterSlot SlotOf(Request request, MasterView view)
    {
        var slot = view.Run.Slots.Find(slot => slot.TeamType == request.Int("TEAM_TYPE") && slot.Order == request.Int("ORDER"));
        request.Require(view.Run.IsIn && slot != null, "The player has no such place in a team");
        return slot!;
    }

    static void TellBoxer(Request request, MasterView view)
    {
        var slot = SlotOf(request, view);
        request.Require(slot.CharacterId > 0, "The place is free");
        // A boxer who can't be found by the slot's own key is built from the character id instead.
        request.Tell("MATCH_DATA", JsonMapper.ToJson(request.Accounts.FindBoxer(slot.Boxer) ?? request.Account.ToOpponent(slot.CharacterId)));
    }

    /// <summary>
    /// Boxer 0 empties the place. From the preliminary's first day of play on, nothing can be
    /// changed, for the final either.
    /// </summary>
    static void SetBoxer(Request request, MasterView view)
    {
        var (slot, boxer) = (SlotOf(request, view), request.Int("CHARACTER_ID"));
        request.Require(view.State <= eMasterLeagueState.PRELIMINARY_READY, "The teams are set", ExceptionCodes.IS_OVER);
        request.Require(boxer == 0 || request.Account.Get<Boxers>().Find(boxer) != null, "The player has no such boxer");
        var others = view.Run.Slots.FindAll(other => other.TeamType == slot.TeamType && other != slot && other.CharacterId > 0);
        // With boxer 7 in one place and the other one free, 7 can't be taken out and can't be set
        // twice. The other team is not looked at, so 7 may both attack and defend.
        request.Require(boxer == 0 ? others.Count > 0 : !others.Exists(other => other.CharacterId == boxer), "A team needs somebody, and each only once");

        request.Account.Change<MasterRun>();
        slot.CharacterId = boxer;
        request.Tell("MASTERLEAGUE_PRESET", view.Run.Slots.ConvertAll(one => one.ToPreset()));
    }

    static void Start(Request request, MasterView view)
    {
        var (account, target, boxer) = (request.Account, request.Get<long>("TARGET_MEMBER_IDX"), request.Int("USE_CHRACTER_ID"));

        // The match that was left counts first.
        account.LeaveMatch();
        // A slot's Target is whom it has fought today, 0 when nobody. Looking through the slots
        // after LeaveMatch lets a match that was just settled count, and keeps a second boxer from
        // the same opponent.
        request.Require(view.Targets.Contains(target) && !view.Run.Slots.Exists(slot => slot.Target == target), "He can't be fought now", ExceptionCodes.PLAYER_IS_GONE);
        var slot = view.Run.Slots.Find(slot => slot.TeamType == MasterSlot.Attack && slot.CharacterId == boxer && slot.Target == 0);
        request.Require(slot != null, "This boxer can't fight any more today", ExceptionCodes.ENOUGH_TODAY);

        account.Begin(MatchType.MASTER_LEAGUE, target, boxer: boxer);
        // The order of the place is kept, not the boxer, because Mark finds the slot by it. Orders
        // of attack places must therefore begin at 1.
        var run = account.Change<MasterRun>();
        (run.Fights, run.Against) = (slot!.Order, request.Int("TARGET_CHRACTER_ID"));
        request.Tell("GAME_DAMAGE_BUF_RATE", ForceOf(view.Season, view.State));
        if (request.Accounts.Find(target) is { } opponent)
            Habits.Tell(request, opponent);
    }

    /// <summary>By so many percent attackers hit harder.</summary>
    internal static int ForceOf(Season season, eMasterLeagueState phase)
    {
        // The season's setting names a group of forces, and its Damage rows are added up: 5 and 10
        // make 15. Without a setting or a group it is 0.
        var setting = MasterLeagueGameSettingTable.Instance.GetMasterLeagueGameSettingData(season.Number, GamesOf(phase));
        return (GameModeExtraForceTable.Instance.GetGameModeExtraForceDataList(setting?.ExtraForceGroupID ?? 0) ?? [])
            .Where(force => force.ExtraForceType == "Damage").Sum(force => force.ExtraForceTypeValue);
    }

    /// <summary>
    /// Every phase but the play of the final uses the preliminary's setting, also the days between
    /// the two.
    /// </summary>
    static eMasterLeagueGameSettingGameType GamesOf(eMasterLeagueState phase) =>
        phase == eMasterLeagueState.FINAL_PLAY ? eMasterLeagueGameSettingGameType.final : eMasterLeagueGameSettingGameType.preliminary;

    static void End(Request request, MasterView view)
    {
        var (account, numbers) = (request.Account, request.Get<ChallengerMatchAnalytics>("MATCH_ANALYTICS"));
        // The opponent comes from the match that was begun, not from what the request says.
        var target = account.Get<RunningMatch>().Opponent;
        var opponent = request.Accounts.Find(target);
        request.Tell("MATCH_RESULT", account.End(request, numbers, MatchType.MASTER_LEAGUE, target, opponent?.Get<ProfileData>().Level ?? 1));

        // What began before the end of its phase and ended after it pays, and counts for nothing.
        var counts = view.Player != null && account.Get<MasterRun>().Fights > 0 && view.Targets.Contains(target);
        var score = counts ? RivalScore.Of(numbers, 1).Total : 0;
        // A result of 0 points is left out altogether: it adds no victory or defeat on either
        // side.
        if (score > 0)
            Score(view, target, score, numbers.isPlayerWin);
        // Comes after the score, since Fights decides whether the match counts. It also runs for
        // one that doesn't, so that no match stays open.
        Mark(account, target, numbers.isPlayerWin);
        if (opponent != null)
            request.Log(numbers, eModeType.MASTER_MODE, opponent);

        var rewards = PayOf(view, numbers.isPlayerWin);
        request.Tell("ADD_MASTERLEAGUE_SCORE", score);
        request.Tell("TOTAL_MASTERLEAGUE_SCORE", view.Player?.Score ?? 0);
        request.Tell("MASTERLEAGUE_REWARD", rewards);
        // Award is called here, once for each reward, when ToList runs through them.
        request.Tell("REWARD_ITEM_INFO", rewards.SelectMany(account.Award).ToList());
        request.Tell("MASTERLEAGUE_PRESET", view.Run.Slots.ConvertAll(slot => slot.ToPreset()));
    }

    /// <summary>A victory of the one is a defeat of the other: it stands at both.</summary>
    static void Score(MasterView view, long target, int score, bool isWon)
    {
        view.Account.Home.ChangeWorld<MasterCups>();
        // Callers have checked that the player is in the cup.
        var player = view.Player!;
        player.Score += score;
        (player.Wins, player.Losses) = (player.Wins + (isWon ? 1 : 0), player.Losses + (isWon ? 0 : 1));
        // A won attack adds to what has fallen at the target, a lost one to what he has held.
        view.Cup.Attacked(target, view.State, isHeld: !isWon);
        view.Account.Did(Deed.ReachScore, score, (int)MatchType.MASTER_LEAGUE);
    }

    /// <summary>The attacker and the one whom he attacked are done for the day on which the match began. A new day keeps all its attacks.</summary>
    static void Mark(Account account, long target, bool isWon)
    {
        var run = account.Change<MasterRun>();
        // A match begun at 23:58 and ended at 0:03 finds Day already moved on if the run was
        // renewed in between. Then no slot is marked, but Fights is cleared all the same.
        if (run.Day == account.Get<RunningMatch>().Start.Date && run.Slots.Find(slot => slot.TeamType == MasterSlot.Attack && slot.Order == run.Fights) is { } slot)
            (slot.Target, slot.TargetBoxer, slot.IsWon) = (target, run.Against, isWon);
        run.Fights = 0;
    }

    /// <summary>Coins, and some more for who wears a frame of the league.</summary>
    static List<RewardItem> PayOf(MasterView view, bool isWon)
    {
        var setting = MasterLeagueGameSettingTable.Instance.GetMasterLeagueGameSettingData(view.Season.Number, GamesOf(view.State));
        if (MasterLeagueRewardTable.Instance.Get(setting?.TargetAttackRewardID ?? 0) is not { } pay)
            return [];

        var frame = ProfileFrameTable.Instance.GetProfileFrameData(view.Account.Get<ProfileData>().FrameID)?.ForceGroupID ?? 0;
        var more = (ProfileFrameTable.Instance.GetForceGroupDataList(frame) ?? []).Sum(force => int.Parse(force.ForceTypeParameter1, CultureInfo.InvariantCulture));
        // The frame's extra is added to each reward of the package, not once to the whole: with
        // forces of 5 and 10, a reward of 100 becomes 115.
        return [.. (RewardTable.Instance.GetPackageItem(isWon ? pay.PackageIDForSuccess : pay.PackageIDForFailure) ?? [])
            .Select(reward => new RewardItem(reward.TYPE, reward.ID, reward.VALUE + more))];
    }
}

using Server.Features.Matches.Master;

namespace Career;

/// <summary>Votes in the master league, takes what it pays, and attacks with each boxer of the team once a day; in the final only if he has reached it.</summary>
sealed class FightMasters : IHabit
{
    /// <summary>The rules of the final make up for its weaker people: tools/bouts --masters tells.</summary>
    const double HarderFinal = 1.08;

    public int Order => 41;

    public void Act(Player player)
    {
        if (!player.Account.IsOpen("MasterLeague") || !player.IsFirstToday(this))
            return;

        if (player.Send("MasterLeague/requestMasterLeagueInfo") is not { } info)
            return;

        List<MasterLeagueTargetInfo> targets = [.. info.ToObject<List<MasterLeaguePreliminaryTargetInfo>>("PRELIMINARY_TARGET_LIST") ?? [],
            .. info.ToObject<List<MasterLeagueFinalTargetInfo>>("FINAL_TARGET_LIST") ?? []];
        var isFinalist = targets.RemoveAll(target => target.MemberIdx == player.Account.MemberIdx) > 0;
        var state = (eMasterLeagueState)(int)info["MASTERLEAGUE_STATE"]!;
        if (state is eMasterLeagueState.PRELIMINARY_READY or eMasterLeagueState.FINAL_READY && !player.Account.Get<MasterBallots>().All.Exists(vote =>
                vote.Info.Number == (int)info["MASTERLEAGUE_GAME_NUMBER"]! && (state == eMasterLeagueState.FINAL_READY ? vote.Info.Final_PredictionMemberIdx : vote.Info.Pre_PredictionMemberIdx) > 0))
            player.Send("MasterLeague/requestBetting", ("TARGET", targets[0].MemberIdx), ("PRICE_IS_CASH", false));
        foreach (var vote in player.Send("MasterLeague/requestMatchPredictionInfo")?.ToObject<List<MasterLeaguePredictionInfo>>("MASTERLEAGUE_PREDICTION_INFO") ?? [])
        {
            if (vote.Pre_AbleReward && !vote.Pre_ReceiveReward)
                player.Send("MasterLeague/requestMatchPredictionReward", ("GAME_NUMBER", vote.Number), ("PREDICTION_TYPE", 1));
            if (vote.Final_AbleReward && !vote.Final_ReceiveReward)
                player.Send("MasterLeague/requestMatchPredictionReward", ("GAME_NUMBER", vote.Number), ("PREDICTION_TYPE", 2));
        }

        if (state != eMasterLeagueState.PRELIMINARY_PLAY && !(state == eMasterLeagueState.FINAL_PLAY && isFinalist))
            return;
        player.Remember("masters");
        foreach (var (slot, target) in player.Account.Get<MasterRun>().Slots.FindAll(slot => slot is { TeamType: MasterSlot.Attack, CharacterId: > 0, Target: 0 }).Zip(targets))
        {
            if (player.Send("MasterLeague/requestGameStart", ("USE_CHRACTER_ID", slot.CharacterId), ("TARGET_MEMBER_IDX", target.MemberIdx), ("TARGET_CHRACTER_ID", 0)) == null)
                return;
            var asked = Strength.OfLeague(player.Account.People.Find(target.MemberIdx)!.StarPoints) * (state == eMasterLeagueState.FINAL_PLAY ? HarderFinal : 1);
            player.Send("MasterLeague/requestGameResult", ("MASTERLEAGUEMATCH_RESULT", new MasterLeagueMatchResultAnalytics()),
                ("MATCH_ANALYTICS", player.Decide("masters", new ChallengerMatchAnalytics(), Strength.ChanceOf(player.Power, asked))));
        }
    }
}

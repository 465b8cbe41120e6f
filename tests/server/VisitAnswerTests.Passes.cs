namespace Server.Tests;

/// <summary>A training pass from its first week to its end, with a ticket from the middle on.</summary>
public sealed partial class VisitAnswerTests
{
    static readonly HashSet<string> _ofPasses = [nameof(Possessions), nameof(MissionPassRun), nameof(SeasonPassRuns)];

    [Test]
    public void APass()
    {
        var season = Calendar.Of(SeasonKind.MissionPass, 8);
        _server.Now = new(season.Start.AddHours(1), TimeSpan.Zero);
        _server.Login();
        _server.Send("Game/requestGameData");
        _server.Change(account => account.Give(RewardTypes.REWARD_CASH, 100));
        var pass = _server.Account.Get<MissionPassRun>().PassId;
        var levels = SeasonPassTable.Instance.GetSeasonPassDataList(pass)!;
        Play("visits/pass", _ofPasses.Contains, () =>
        {
            foreach (var week in new[] { 1, 2 })
            {
                _server.Change(account =>
                {
                    foreach (var (deed, amount, detail) in new[]
                    {
                        (Deed.PlayMatch, 13, (int)MatchType.ARCADE), (Deed.PlayMatch, 6, (int)MatchType.CHALLENGER), (Deed.WinMatch, 6, (int)MatchType.CHALLENGER), (Deed.Hit, 1, 1),
                            (Deed.OpenBox, 1, 0),
                        (Deed.OpenBox, 2, 1), (Deed.HitWithMegaPunch, 5, 0), (Deed.TrainInGym, 3, 0), (Deed.LevelUpGlove, 1, 1), (Deed.TrainSkill, 2, 0),
                    })
                        for (var time = 0; time < amount; time++)
                            account.Did(deed, deed == Deed.Hit ? 450 : 1, detail);
                });
                _ = _server.Deeds;
                _notes.Note($"he boxes in week {week}");
                foreach (var mission in _server.Account.Get<MissionPassRun>().Missions.Where(mission => mission.value > 0).ToArray())
                    Try("MissionPass/RequestMissionPassExpReward",
                        ("MISSIONPASS_MISSION_ID", mission.mission_id), ("MISSIONPASS_MISSION_GROUP_ID", mission.mission_group_id), ("SEASONMISSION_PASS_ID", pass));
                foreach (var isFree in new[] { true, true, false })
                    Try("MissionPass/RequestMissionPassreward", ("SEASONPASSID", pass), ("REWARDLEVEL", 1), ("FREE", isFree));
                Try("MissionPass/RequestMissionPassExpPurchase", ("SEASONPASSID", pass), ("PASSLEVEL", _server.Account.Get<MissionPassRun>().Level + 1));
                _server.Change(account => MissionPasses.Open(account, SeasonPassProductTable.Items.Values.First(row => row.TargetSeasonPassID == pass)));
                _notes.Note("he has a ticket");
                Pass(days: 7);
            }

            Exp(levels.SkipLast(1).Sum(row => row.RequiredPoint));
            Try("MissionPass/RequestMissionPassExpPurchase", ("SEASONPASSID", pass), ("PASSLEVEL", levels.Count));
            Exp(levels.Sum(row => row.RequiredPoint) + 130);
            foreach (var order in new[] { 2, 1, 1 })
                Try("MissionPass/RequestMissionPassOverReward", ("SEASONPASSID", pass), ("OVER_REWARD_ORDER", order));
            _server.Now = new(season.End.AddHours(1), TimeSpan.Zero);
            Pass(days: 0);
        }, onlyNews: true);

        void Exp(int points) => _server.Change(account => account.Change<MissionPassRun>().Pass.exp = points);
    }

    /// <summary>He may get it or not.</summary>
    void Try(string path, params (string, object)[] body)
    {
        var answer = _server.Send(path, body);
        _notes.Hear($"{path} {string.Join(' ', body.Select(one => one.Item2))}: {(ExceptionCodes)(int)answer["RESULT"]}", answer, "MISSION_PASS_DATA", "PASS_REWARD", "EXP_REWARD");
    }
}

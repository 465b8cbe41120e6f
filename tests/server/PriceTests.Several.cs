namespace Server.Tests;

/// <summary>Several things that are done with one request.</summary>
public sealed partial class PriceTests
{
    /// <summary>Missions, passes, records and tickets count five of a kind, together or one after the other.</summary>
    [TestCase("trainings")]
    [TestCase("lessons")]
    [TestCase("gear that is sold")]
    [TestCase("gear that is taken apart")]
    [TestCase("drinks")]
    public void WhoDoesSeveralAtOnceHasDoneSeveral(string kind)
    {
        _server.Now = new(Calendar.Of(SeasonKind.MissionPass, 9).End.AddDays(-2), TimeSpan.Zero);
        _server.Login();
        foreach (var path in new[] { "Game/requestGameData", "Gym/RequestGymInfo", ZRServiceAddress.url_requestSuperRichMissionInfo })
            Use(path);
        List<SuperRichRegularMission> wishes = [.. SuperRichRegularMissionTable.Items.Values, .. SuperRichRegularMissionTable.Instance.WeeklyMissions];
        var together = Counted(5);
        Assert.That(Counted(1, 1, 1, 1, 1), Is.EqualTo(together).And.Not.Empty);

        List<string> Counted(params int[] counts)
        {
            _server.Change(account =>
            {
                account.Change<PlayRecord>().Logs = [];
                (account.Change<Tickets>().Today, account.Change<Tickets>().Missions) = (0, []);
                account.Change<MissionPassRun>().Missions.ForEach(mission => mission.value = 0);
                account.Change<Targets>().Runs = [.. PublicTargetTable.Items.Keys.Select(target => new TargetRun { Target = target, Start = account.Now })];
                account.Change<HeldMissions>().Missions = wishes.ConvertAll(wish => new SuperRichMissionInfo
                {
                    ID = wish.ID, MissionID = wish.ID,
                    PeriodType = wish is SuperRichWeeklyRegularMission ? ePeriodType.WeeklyRegularMission : ePeriodType.DailyRegularMission,
                });
            });
            foreach (var count in counts)
                Do(count);

            var account = _server.Account;
            return
            [
                .. account.Get<PlayRecord>().Logs.Select(log => $"{log.Type} {log.Subtype}: {log.Value}").Order(StringComparer.Ordinal),
                .. account.Get<MissionPassRun>().Missions.Where(mission => mission.value > 0).Select(mission => $"pass {mission.mission_id}: {mission.value}"),
                .. account.Get<Targets>().Runs.SelectMany(run => run.Counts).Select(count => $"target {count.Mission}: {count.Value}"),
                .. wishes.Where(wish => account.Get<HeldMissions>().Missions.Find(mission => mission.ID == wish.ID)!.Value >= wish.RegularMissionValue)
                    .Select(wish => $"wish {wish.ID}"),
                .. new[] { account.Get<Tickets>().Today }.Where(tickets => tickets > 0).Select(tickets => $"tickets: {tickets}"),
            ];
        }

        void Do(int count)
        {
            (string, object)[] training = [("CHARACTER_ID", Boxer), ("GOODS_SLOT", new[] { 1 }), ("GOODS_STAT", new[] { 0 }), ("TRAINING_CNT", 1)];
            switch (kind)
            {
                case "trainings": Use(count == 1 ? "Gym/RequestTraining" : "Gym/RequestIntensiveTraining", training); break;
                case "gear that is sold": Use("GameItem/requestGearSell", ("GEAR_SN_LIST", Pieces())); break;
                case "gear that is taken apart": Use("GameItem/requestDismantleGear", ("GEAR_SN_LIST", Pieces())); break;
                case "lessons":
                    Use("Training/requestWorkStart", ("COACH_ID", 0), ("TASK_COUNT", count));
                    _server.Now += TimeSpan.FromHours(3);
                    Use("Training/requestWorkDone", ("COACH_ID", 0));
                    break;
                case "drinks":
                    Have(90003, count);
                    Use("Gameitem/ConsumeGameitem", ("ITEM_SN", _server.Account.Get<Bag>().Find(90003)!.sn), ("CONSUME_COUNT", count));
                    break;
            }

            List<long> Pieces() => [.. Enumerable.Range(0, count).Select(_ => With(Drawn.First(option => option.IsMaxRarity)).sn)];
        }
    }
}

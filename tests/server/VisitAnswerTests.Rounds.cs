namespace Server.Tests;

/// <summary>What comes round: prize machines, tickets for passes, and days on which a box comes twice.</summary>
public sealed partial class VisitAnswerTests
{
    /// <summary>A beginner draws twice, and goes on at the machine for his later levels. For friends' points there is another one.</summary>
    [Test]
    public void AtTheMachines()
    {
        foreach (var machine in GachaTable.Instance.Pool)
            foreach (var (place, thing) in machine.Index())
                (thing.ProbWeight, thing.BonusProbWeight) = (place == 0 ? 1 : 0, place == 1 ? 1 : 0);
        _server.Change(account =>
        {
            account.Give(RewardTypes.REWARD_GOLD, 50_000);
            account.Give(new(RewardTypes.REWARD_ITEM, 90044, 9), account.Now);
        });
        Play("visits/machines", name => name is nameof(Possessions) or nameof(DrawRuns), () =>
        {
            Draw(1, 103, 103, 301, 102);
            Grow(24);
            Draw(1, 101);
            Grow(25);
            Ask("Gachapon/DownloadGachaInfoByIdx", ("IDX_LIST", new[] { 3 }));
            Draw(1, 101);
            Draw(3, 303, 303, 302, 301);
            for (var gift = 1; gift <= 21; gift++)
                _server.Change(Draws.ThankForGift);
            _notes.Note("21 gifts to friends");
            Draw(2, 201, 201);
            Pass(days: 1);
            Draw(3, 303);
        }, onlyNews: true);

        void Grow(int level)
        {
            _server.Change(account => account.Change<ProfileData>().Level = (short)level);
            _notes.Note($"level {level}");
        }

        void Draw(int machine, params int[] prices)
        {
            foreach (var price in prices)
                Try("Gachapon/BuyGachaItem", ("GACHAITEM_IDX", machine), ("GACHA_SALE_IDX", price));
        }
    }

    /// <summary>More tickets than there are passes, some of them late.</summary>
    [Test]
    public void TicketsForPasses()
    {
        _server.Now = new(Calendar.Of(SeasonKind.MissionPass, 8).Start.AddHours(1), TimeSpan.Zero);
        _server.Login();
        _server.Send("Game/requestGameData");
        var pass = _server.Account.Get<MissionPassRun>().PassId;
        var tickets = SeasonPassProductTable.Items.Values.Where(row => row.TargetSeasonPassID == pass).ToList();
        Play("visits/passtickets", nameof(MissionPassRun).Equals, () =>
        {
            foreach (var (name, ticket) in new[] { ("plain", 0), ("dear", 1), ("dear", 1), ("plain", 0) })
                Open(name, ticket);
            foreach (var season in new[] { 9, 10 })
            {
                _server.Now = new(Calendar.Of(SeasonKind.MissionPass, season).Start.AddHours(1), TimeSpan.Zero);
                Pass(days: 0);
            }
            Open("plain, for the pass before", 0);
            Open("dear, for the pass before", 1);
        }, onlyNews: true);

        void Open(string name, int ticket)
        {
            _server.Change(account => MissionPasses.Open(account, tickets[ticket]));
            _notes.Note(name);
        }
    }

    /// <summary>The same box may come from the shelf of the day. Others come once, and on other days all of them.</summary>
    [Test]
    public void ABoxThatComesTwice()
    {
        var box = BoxProductTable.Items[GivingDays.Doubled].boxID;
        var pick = RotationProductTable.Items.Values.First(row => row.itemType == RewardTypes.REWARD_BOX && row.itemID == box).productID;
        var other = RotationProductTable.Items.Values.First(row => row.itemType == RewardTypes.REWARD_BOX && row.itemID != box).productID;
        Assert.That(new[] { (7, 1, new[] { 20001, other, pick, GivingDays.Doubled }), (8, 1, [GivingDays.Doubled, pick]), (9, -24, [GivingDays.Doubled]) }.Select(visit =>
        {
            _server.Now = new(Calendar.Of(SeasonKind.OnePlus, visit.Item1).Start.AddHours(visit.Item2), TimeSpan.Zero);
            _server.Login();
            _server.Send("Game/requestGameData");
            return string.Join(' ', visit.Item3.Select(product =>
            {
                var before = _server.GiftsOf("Mail_OnePlus").Length;
                _server.Change(account => account.Did(Deed.BuyProduct, 1, product));
                return _server.GiftsOf("Mail_OnePlus").Length - before;
            }));
        }), Is.EqualTo(new[] { "0 0 1 0", "1 0", "0" }));
    }

    /// <summary>Each mission brings only so many a day, and tomorrow as many again.</summary>
    [Test]
    public void TicketsComeEachDay([Range(13, 16)] int season)
    {
        _server.Now = new(Calendar.Of(SeasonKind.Ticket, season).Start.AddHours(1), TimeSpan.Zero);
        var days = Enumerable.Range(0, 2).Select(_ =>
        {
            _server.Now += TimeSpan.FromDays(1);
            _server.Login();
            _server.Send("Game/requestGameData");
            return _ticketDeeds.Select(one =>
            {
                _server.Change(account =>
                {
                    account.Change<Tickets>().Today = 0;
                    Enumerable.Range(0, 3).ToList().ForEach(_ => account.Did(one.Deed, one.Amount, one.Detail));
                });
                return (one.Deed, _server.Account.Get<Tickets>().Today);
            }).ToList();
        }).ToList();
        Assert.That(days[0], Is.EqualTo(days[1]).And.Some.Matches<(Deed, int Tickets)>(one => one.Tickets > 0));
    }

    /// <summary>The store tells of a payment, but not for which order.</summary>
    [TestCase(0, ExpectedResult = 12)]
    [TestCase(1, ExpectedResult = 11)]
    [TestCase(3, ExpectedResult = 12)]
    public int? APaymentEndsItsOrderOrElseTheNewest(long number)
    {
        var orders = new StoreOrders();
        foreach (var (product, package) in new[] { (5, 11), (5, 12), (6, 13) })
            orders.Add(product, new Purchase(1, package, []));
        return orders.Close(number, 5)?.Package;
    }

    /// <summary>Several in a row once counted as one.</summary>
    [TestCase(3, 5, ExpectedResult = 5)]
    [TestCase(7, 5, ExpectedResult = 7)]
    public long LessonsOfOldAccountsCount(int counted, int learnt)
    {
        _server.Change(account =>
        {
            account.Change<CoachList>().Coaches[0].currentTrainingID = (short)learnt;
            account.Change<PlayRecord>().Logs = [new() { Type = PlayLogType.SkillTrainingCount, Value = counted }];
        });
        _server.Send("Game/requestGameData");
        return _server.Account.Get<PlayRecord>().GetValue(PlayLogType.SkillTrainingCount);
    }
}

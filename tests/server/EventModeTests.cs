using static Rules.Matches.Eventmodes.eFightConditionType;
using static Server.Tests.EventModeTables;

namespace Server.Tests;

/// <summary>Weeks of event modes, with a restart in each phase. Every gift comes once.</summary>
public sealed class EventModeTests
{
    const int All = 300;

    TestServer _server = null!;

    /// <summary>A week of the open stages; a ladder follows it.</summary>
    Season _week;

    [SetUp]
    public void Start()
    {
        _week = Enumerable.Range(20, 2).Select(number => Calendar.Of(SeasonKind.EventLadder, number)).First(week => week.RowOf(2) == 0);
        _server = new() { Now = new(_week.Start.AddHours(1), TimeSpan.Zero) };
        _server.Begin();
        Restart();
    }

    [TearDown]
    public void End() => _server.Dispose();

    [Test]
    public void AVictoryPaysAsEarlyAsItComesAndFulfilsTheTaskOfItsStage()
    {
        Assert.That((Mode, Fight(Open, 1, round: 3), Fight(Open, 1, round: 3), TakeTask(EarlyTask)), Is.EqualTo((Open, Gift, 0, false)));
        Assert.That((Fight(Open, 1, round: 1, StageTask), TakeTask(EarlyTask)), Is.EqualTo((2 * Gift, true)));
        Restart();
        Assert.That((Fight(Open, 2, round: 0), TakeTask(StageTask), TakeTask(StageTask), TakeTask(PlayTask), TakeTask(PlayTask)), Is.EqualTo((0, true, false, true, false)));
        Restart();
        Assert.That((TakeAll(), TakeTask(WinTask), TakeAll(), TakeAll()), Is.EqualTo((false, true, true, false)), "all tasks together pay once, after the last one");
    }

    [Test]
    public void ADefeatIsAMatchButNoVictory()
    {
        Fight(Open, 1, round: 0);
        Fight(Open, 1, round: 3);
        Assert.That((TakeTask(PlayTask), TakeTask(WinTask)), Is.EqualTo((true, false)));
        Fight(Open, 1, round: 3);
        Assert.That(TakeTask(WinTask), Is.True);
    }

    [Test]
    public void ATaskIsDoneInItsOwnStage()
    {
        Fight(Open, 1, round: 3);
        Fight(Open, 2, round: 3, StageTask);
        Assert.That(TakeTask(StageTask), Is.False);
        Fight(Open, 1, round: 3, StageTask);
        Assert.That(TakeTask(StageTask), Is.True);
    }

    /// <summary>Made anew, it could be bought anew. It comes also when the program ended before the result.</summary>
    [Test]
    public void TheThirdVictoryBringsAnOfferAndNoOtherMatchDoes([Values] bool hasResults)
    {
        EventModeTable.Items[Open].Target_Product_ID_1 = TestTables.Offer;
        var made = new[] { "won", "lost", "won", "lost", "third", "lost", "won" }.Where(match =>
        {
            _server.Change(account => account.Change<PlayerOffers>().All.Clear());
            if (match == "lost" || hasResults)
                Fight(Open, 1, round: match == "lost" ? 0 : 3);
            else
                WinWithoutResult();
            return Offers.Find(_server.Account, TestTables.Offer) is { } offer && offer.End == _week.End;
        }).ToList();
        EventModeTable.Items[Open].Target_Product_ID_1 = 0;
        Assert.That(made, Is.EqualTo(new[] { "third" }));
    }

    /// <summary>It was begun in one event, and ended in the next.</summary>
    [Test]
    public void AVictoryOfLastWeekIsNoneOfThisOne()
    {
        _server.Now = new(_week.End.AddSeconds(-10), TimeSpan.Zero);
        Restart();
        var old = Index;
        Begin(Open, 1);
        _server.Now += TimeSpan.FromMinutes(2);
        _server.Send("Game/requestGameData");
        _server.Send("EventMode/RequestEventModeMatchResult", ("EVENT_MODE_INDEX", old), ("MATCH_ANALYTICS", new EventModeMatchAnalytics
            { isPlayerWin = true, victoryCondition = (EventModeVictoryCondition)3, match_play_time = 20, target_stage_number = 1 }));
        Assert.That((Index != old, _server.Account.Get<EventModeRun>().Played), Is.EqualTo((true, 0)));
    }

    /// <summary>The victory counts, and its gift waits.</summary>
    [Test]
    public void AFullBagCostsNoVictory()
    {
        var gift = RewardTable.Items[TestTables.Small];
        RewardTable.Items[TestTables.Small] = [new(RewardTypes.REWARD_ITEM, TestTables.PlainGear, 1)];
        _server.Account.Change<ProfileData>().InventoryMaxCount = _server.Account.Get<Bag>().Gear.Count;
        Fight(Open, 1, round: 3);
        Assert.That(_server.Account.Get<LetterBox>().Letters.Count(letter => letter.RewardItemID == TestTables.PlainGear), Is.EqualTo(1));
        RewardTable.Items[TestTables.Small] = gift;
    }

    /// <summary>The program ended between the last blow and the result. How quick the victory was nobody knows.</summary>
    [Test]
    public void AVictoryWithoutItsResultKeepsItsGift()
    {
        var index = Index;
        WinWithoutResult();
        var gift = _server.Send("Game/requestGameData").ToObject<List<EventMode_RewardProgress>>("EVENTMODE_WINNING_REWARD_PROGRESS")!.Single();
        var gold = Gold;
        Assert.That((gift.is_waiting, Take(), Take(), Gold - gold), Is.EqualTo((true, true, false, (long)Gift)));
        Assert.That(_server.Account.Get<EventModeRun>().Waiting, Is.Empty, "nor does it come by letter");
        Assert.That(Fight(Open, 1, round: 3), Is.Zero, "the same victory pays no second time");

        bool Take() => IsDone("EventMode/RequestEventModeWinningRewardComplete",
            ("EVENT_MODE_INDEX", index), ("STAGE_ORDDER", gift.stage_order), ("WINNING_REWARD_IDX_LIST", new List<int> { gift.winning_reward_idx }));
    }

    /// <summary>A new program brings a further event, and by its number another one would have its turn.</summary>
    [Test]
    public void WhatHasBegunStaysWhenTheTableGrows()
    {
        Fight(Open, 1, round: 3, StageTask);
        EventModeTable.Items[Open - 1] = new() { EventMode_ID = Open - 1 };
        try
        {
            Restart();
            Assert.That((Mode, TakeTask(StageTask)), Is.EqualTo((Open, true)));
        }
        finally
        {
            EventModeTable.Items.Remove(Open - 1);
        }
    }

    [Test]
    public void WhatWasEarnedComesByLetterWhenTheWeekEnds()
    {
        Fight(Open, 1, round: 3, StageTask);
        _server.Now = new(_week.End.AddHours(1), TimeSpan.Zero);
        Restart();
        Assert.That((Mode, TakeTask(StageTask)), Is.EqualTo((Ladder, false)));
        Assert.That(_server.Account.Get<LetterBox>().Letters.Where(letter => letter.MailContent == "Mail_EventMode").Sum(letter => letter.RewardItemValue), Is.EqualTo(Gift));
    }

    /// <summary>Its week ends before the result comes, or it never comes.</summary>
    [Test]
    public void TheLastVictoryOfAWeekPays([Values] bool hasResult)
    {
        _server.Now = new(_week.End.AddSeconds(-10), TimeSpan.Zero);
        Restart();
        if (hasResult)
        {
            Assert.That(Fight(Open, 1, round: 3), Is.EqualTo(Gift));
            return;
        }

        Begin(Open, 1);
        _server.Now += TimeSpan.FromSeconds(60);
        _server.Send(ZRServiceAddress.url_requestAdWinSave);
        _server.Now += TimeSpan.FromHours(1);
        Restart();
        Assert.That(_server.Account.Get<LetterBox>().Letters.Where(letter => letter.MailContent == "Mail_EventMode").Sum(letter => letter.RewardItemValue), Is.EqualTo(Gift));
    }

    [Test]
    public void OnALadderOneComesAfterTheOtherOrIsSkippedForItsPrice()
    {
        _server.Now = new(_week.End.AddHours(1), TimeSpan.Zero);
        Restart();
        _server.Account.Give(RewardTypes.REWARD_CASH, 100);
        var gold = Gold;
        Assert.That((Begin(Ladder, 2), Skip(2), Skip(1), Skip(1), Skip(2), Gold - gold,
            _server.Account.Holds(RewardTypes.REWARD_CASH)), Is.EqualTo((false, false, true, false, false, (long)Gift, 100L - SkipPrice)), "the last one has no price");
        Restart();
        Assert.That((Fight(Ladder, 2, round: 3), Fight(Ladder, 2, round: 1)), Is.EqualTo((Gift, 0)));

        bool Skip(int stage) => IsDone("EventMode/RequestEventModeSkipStage", ("EVENT_MODE_INDEX", Index), ("EVENT_MODE_STAGE", stage));
    }

    [Test]
    public void AStageLetsInOnlyWhatItAsksForAndGearMayStayOutside()
    {
        var (stage, own) = (EventModeCharacterDataTable.Instance.GetEventMode_StageGroupList(Open)[0], _server.Account.Get<Boxers>().Main!.Character_id);
        _server.Change(account => account.Change<Boxers>().Presets.Insert(0, new() { Character_id = own + 1 }));
        Assert.That((Asks(TargetCharacterID, own + 1), Asks(TargetCharacterID, own)), Is.EqualTo((false, true)));
        _server.Account.Change<Bag>().Gear[0].id = TestTables.RareGear;
        Assert.That((Asks(OverGearRarity, 99), Asks(OverGearRarity, 99, leavesGear: true), Asks(None, 0)), Is.EqualTo((false, true, true)));

        bool Asks(eFightConditionType condition, int value, bool leavesGear = false)
        {
            (stage.FightCondition, stage.FightConditionValue) = (condition, value);
            return Begin(Open, 1, leavesGear);
        }
    }

    [TestCase(UnderGearRarity, "123")]
    [TestCase(TargetGearRarity, "3")]
    [TestCase(OverGearRarity, "345")]
    [TestCase(TargetCharacterID, "12345")]
    public void OrOnlyItsGear(eFightConditionType condition, string allowed)
    {
        var stage = new EventMode_StageGroupInfo { FightCondition = condition, FightConditionValue = 3 };
        Assert.That(string.Concat(Enumerable.Range(1, 5).Where(stage.Allows)), Is.EqualTo(allowed));
    }

    LaboratoryInfo Running => _server.Send("Game/requestGameData").ToObject<List<LaboratoryInfo>>("BATTLELABORATORY_LIST")!.First(season => season.mode_type == "EventMode");

    int Mode => Running.mode_id;

    int Index => Running.season_id;

    long Gold => _server.Account.Holds(RewardTypes.REWARD_GOLD);

    bool Begin(int mode, int stage, bool leavesGear = false) => _server.StartMatch(mode == Open ? "EventMode/RequestEventModeMatchStart" : "EventMode/RequestEventModeMatchStart_TypeB",
        ("EVENT_MODE_INDEX", Index), ("NPC_ID", OpponentOf(mode, stage)), ("LEAVES_GEAR", leavesGear));

    /// <summary>Answers the gold that it brought.</summary>
    /// <param name="round">Of the victory; 0 for a defeat.</param>
    int Fight(int mode, int stage, int round, params int[] tasks)
    {
        // Whoever asks for the game's data has left his match.
        var index = Index;
        Assert.That(Begin(mode, stage), Is.True);
        var before = Gold;
        var record = new EventModeMatchAnalytics { isPlayerWin = round > 0, victoryCondition = (EventModeVictoryCondition)round, match_play_time = 20, target_stage_number = stage };
        Assert.That(IsDone(mode == Open ? "EventMode/RequestEventModeMatchResult" : "EventMode/RequestEventModeMatchResult_TypeB",
            ("EVENT_MODE_INDEX", index), ("MATCH_ANALYTICS", record), ("MISSION_LIST", tasks.ToList())), Is.True);
        return (int)(Gold - before);
    }

    void WinWithoutResult()
    {
        Begin(Open, 1);
        _server.Now += TimeSpan.FromSeconds(60);
        _server.Send(ZRServiceAddress.url_requestAdWinSave);
        Restart();
    }

    bool TakeTask(int task) => IsDone("EventMode/RequestEventModeMissionRewardReceive", ("EVENT_MODE_INDEX", Index), ("MISSION_ID", task));

    bool TakeAll()
    {
        var before = Gold;
        return IsDone("EventMode/RequestEventModeAllMissionCompleteRewardReceive", ("EVENT_MODE_INDEX", Index)) && Gold - before == All;
    }

    bool IsDone(string path, params (string, object)[] body) => (int)_server.Send(path, body)["RESULT"]! == 0;

    void Restart()
    {
        _server.Restart();
        _server.Login();
        _server.Send("Game/requestGameData");
    }
}

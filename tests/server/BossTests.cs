/*
 * Plays fights against the bosses of events through client requests and checks what the server
 * counts, pays and refuses. Begin makes a server with small known tables, moves its clock until
 * the boss under test is on, and gives the player his boxers. StartOf, End and Fight send the
 * requests of a fight, RecordOf supplies a record that the server accepts, and InfoOf reads back
 * entries and points. Tests move server.Now by hand, and a fight that shall count needs that step
 * between its start and its result.
 */
using static Rules.Wire.ZRServiceAddress.BossBattle;

namespace Server.Tests;

/// <summary>Bosses of events: entries, gifts, and what happens when their weeks end.</summary>
public sealed class BossTests
{
    /// <summary>
    /// Boss and Other are the two events that take turns. Seconds is both the time by which the
    /// clock moves in a fight and the PLAY_TIME of its record, so that the two agree. Prompt is the
    /// key of a row that one test adds.
    /// </summary>
    const int Boss = 1, Other = 2, Seconds = 100, Prompt = 9;

    /// <summary>
    /// The numbers follow each other, so _team[2] + 1 is the first boxer whom the player doesn't
    /// have.
    /// </summary>
    static readonly int[] _team = [TestTables.Face, TestTables.Face + 1, TestTables.Face + 2];

    /// <summary>
    /// FillTables allows two entries a day. Practice takes none, the fight that was left gives its
    /// entry back, and two defeats bring the count from 2 to 0. From then on a start costs a
    /// ticket.
    /// </summary>
    [Test]
    public void EntriesAreCountedAndPracticeIsFree()
    {
        using var server = Begin();
        Assert.That(StartOf(server, isPractice: true), Is.Zero);
        Assert.That(StartOf(server), Is.Zero);
        server.Send("Game/requestGameData");
        Assert.That(InfoOf(server).today_play_count, Is.EqualTo(2), "the first fight that was left never happened");
        // The tuple is evaluated from left to right, so these are two whole fights, one after the
        // other. A defeat takes an entry like a victory.
        Assert.That((Fight(server, eWinnerType.ENEMY), Fight(server, eWinnerType.ENEMY)), Is.EqualTo((0, 0)));
        Assert.That(InfoOf(server).today_play_count, Is.Zero);
        Assert.That(StartOf(server), Is.Not.Zero, "entries are used up, and there is no ticket");

        server.Account.Give(RewardTypes.REWARD_BOSS_BATTLE_TICKET, 1);
        Assert.That(StartOf(server), Is.Zero);
        Assert.That(server.Account.Holds(RewardTypes.REWARD_BOSS_BATTLE_TICKET), Is.Zero);
        // The clock has not moved since the start, so he gives up at once. What he paid with comes
        // back: the ticket, not an entry of the day, which is why the count stays at 0.
        server.Send(url_requestBossBattleResult, ("EVENT_IDX", Boss), ("BOSS_BATTLE_RESULT", new BossBattleResultAnalytics { Event_idx = Boss, STAGE = 1, Winner = eWinnerType.FORGIVE }));
        Assert.That((server.Account.Holds(RewardTypes.REWARD_BOSS_BATTLE_TICKET), InfoOf(server).today_play_count), Is.EqualTo((1, 0)), "given up before the bell");
        // The next day brings both entries back, whatever was used before.
        server.Now += TimeSpan.FromDays(1);
        Assert.That(InfoOf(server).today_play_count, Is.EqualTo(2));
    }

    /// <summary>The gauge pays each step that it reaches once, and the best fight counts. The factor stays a broken number.</summary>
    [Test]
    public void AVictoryFillsTheGauge()
    {
        using var server = Begin();
        StartOf(server);
        server.Now += TimeSpan.FromSeconds(Seconds);
        var answer = End(server, eWinnerType.PLAYER);
        // This looks at the raw text, because once read as a number 1 and 1.0 are the same.
        Assert.That(answer.ToJson(), Does.Contain("\"BOSS_BATTLE_DIFFICULTY\":1.0"));
        Assert.That((int)answer["BOSS_BATTLE_TOTAL_SCORE"], Is.Positive);
        // One victory brings 100 points and 20 for each of three downs, 160 in all. That reaches
        // the steps 100 and 160, but not 1000.
        Assert.That(answer.ToObject<List<RewardItem>>("BOSS_BATTLE_SCORE_REWARD_LIST"), Has.Count.EqualTo(2));
        // total_score holds the points of the gauge, while best_score is the score of the fight
        // itself; the two are counted differently.
        Assert.That((InfoOf(server).total_score, InfoOf(server).best_score), Is.EqualTo((160, (int)answer["BOSS_BATTLE_TOTAL_SCORE"])));

        StartOf(server);
        server.Now += TimeSpan.FromSeconds(Seconds);
        // A second victory of 160 brings the gauge to 320. No step lies between 160 and 1000, and
        // those already paid don't pay again.
        Assert.That(End(server, eWinnerType.PLAYER).ToObject<List<RewardItem>>("BOSS_BATTLE_SCORE_REWARD_LIST"), Is.Empty);
    }

    /// <summary>Of two boxers one went down; each part of the score shows on its own line.</summary>
    [TestCase(eWinnerType.PLAYER, "800 300 100 300 40 700 600 = 2840")]
    [TestCase(eWinnerType.ENEMY, "800 300 100 300 40 0 0 = 1540", Description = "neither time nor boxers are left")]
    public void EachPartOfAFightIsWorthSomething(eWinnerType winner, string score)
    {
        using var server = Begin();
        // The stage must name a prompt, and the prompt must be worth the 40 points that the record
        // claims; without one, even a QTE_SCORE of 1 is refused. FillTables writes the stage anew
        // in the next Begin, so the prompt stays with this test.
        BossBattleTable.Instance.QteDataDict[Prompt] = new() { ID = Prompt, InGameBonusScore = 40 };
        BossBattleTable.Instance.StageGroupDict[Boss][0].IntroQTEID = Prompt;
        StartOf(server);
        server.Now += TimeSpan.FromSeconds(Seconds);
        // RecordOf leaves most parts at zero, so this record is written out. The stage lasts 240
        // seconds and the fight took 100: the 140 that are left bring points to the winner alone.
        var answer = server.Send(url_requestBossBattleResult, ("EVENT_IDX", Boss), ("IS_PRACTICE_MODE", false), ("BOSS_BATTLE_RESULT", new BossBattleResultAnalytics
        {
            Event_idx = Boss, STAGE = 1, Winner = winner, PLAY_TIME = Seconds, DP_DAMAGE = 3000, DP_RECEIVE_DAMAGE = 2000, MEGA_DAMAGE = 500,
            EVADE_HOOK = 1, EVADE_UPPER = 2, EVADE_CLINCH = 3, BOSS_DOWN_COUNT = winner == eWinnerType.PLAYER ? 3 : 1, DOWN_CHARACTER_COUNT = 1, QTE_SCORE = 40,
        }));
        // Putting the parts and their total into one text lets a failure show at once which part
        // is off.
        Assert.That($"{string.Join(' ', new[] { "PCGETDMG", "DMG", "MEGAPUNCHDMG", "EVADE", "QTE_SCORE", "TIME", "REMAINCHARACTER" }.Select(part => (int)answer[$"BOSS_BATTLE_{part}"]))}"
            + $" = {(int)answer["BOSS_BATTLE_TOTAL_SCORE"]}", Is.EqualTo(score));
    }

    /// <summary>The fight counts, and the prize waits.</summary>
    [Test]
    public void AFullBagCostsNoVictory()
    {
        using var server = Begin();
        // One of the packages that the victory pays now holds gear instead of gold, since gear is
        // what needs a place in the bag.
        RewardTable.Items[22101] = [new(RewardTypes.REWARD_ITEM, TestTables.PlainGear, 1)];
        // The limit is set to just what he has, so not one more piece fits.
        server.Account.Change<ProfileData>().InventoryMaxCount = server.Account.Get<Bag>().Gear.Count;
        Assert.That((Fight(server, eWinnerType.PLAYER), InfoOf(server).total_score), Is.EqualTo((0, 160)));
        Assert.That(server.Account.Get<LetterBox>().Letters.Count(letter => letter.RewardItemID == TestTables.PlainGear), Is.EqualTo(1));
    }

    /// <summary>The program may end at any moment: the fight counts once, whether its result comes before or after.</summary>
    [TestCase(false)]
    [TestCase(true)]
    public void AFightOutlivesARestart(bool isTold)
    {
        using var server = Begin();
        StartOf(server);
        server.Now += TimeSpan.FromSeconds(Seconds);
        // If the result came before the restart, the second one must be refused. If not, the fight
        // must still be open afterwards and take its result.
        if (isTold)
            Assert.That((int)End(server, eWinnerType.PLAYER)["RESULT"], Is.Zero);
        server.Restart();
        server.Login();
        Assert.That((int)End(server, eWinnerType.PLAYER)["RESULT"], isTold ? Is.Not.Zero : Is.Zero);
        // Both ways end alike: 160 points once, and one of two entries used.
        Assert.That((InfoOf(server).total_score, InfoOf(server).today_play_count), Is.EqualTo((160, 1)));
    }

    /// <summary>What it was worth only its result would tell.</summary>
    [TestCase(true, 2)]
    [TestCase(false, 1)]
    public void AVictoryWithoutItsResultTakesNoEntry(bool isWon, int left)
    {
        using var server = Begin();
        // The first fight that is left on a day costs nothing, as
        // EntriesAreCountedAndPracticeIsFree shows. Counting one beforehand uses up that favour;
        // otherwise both cases would end with 2 entries.
        server.Account.Count("left matches", Period.Day);
        StartOf(server);
        server.Now += TimeSpan.FromSeconds(Seconds);
        // This request reports the victory before any result does. With it the entry comes back
        // and 2 are left; without it the fight is simply left, and 1 remains.
        if (isWon)
            server.Send(ZRServiceAddress.url_requestAdWinSave);
        // Asking for the game data again is how a client comes back, and settles the fight that is
        // still open.
        server.Send("Game/requestGameData");
        Assert.That(InfoOf(server).today_play_count, Is.EqualTo(left));
    }

    /// <summary>Who stands in another place already changes places.</summary>
    [Test]
    public void EachFightsOnce()
    {
        using var server = Begin();
        // The third boxer goes to the first place, where the first one stood, who moves to the
        // third: 0 1 2 becomes 2 1 0. Without the exchange one boxer would stand in two places.
        Assert.That((Put(_team[2], 0), Put(_team[2] + 1, 1)), Is.EqualTo(($"{_team[2]} {_team[1]} {_team[0]}", "")), "the last one is nobody's");

        // Answers the new order as the account holds it, or nothing if the server refused.
        string Put(int boxer, int place) =>
            (int)server.Send(url_requestBossBattleCharacterSequence, ("CHARACTER_ID", boxer), ("CHARACTER_SEQUENCE", place))["RESULT"] == 0
                ? string.Join(' ', server.Account.Get<BossRun>().Boxers) : "";
    }

    /// <summary>Whoever sees how it goes can't take the fight back.</summary>
    [TestCase(20, 2)]
    [TestCase(200, 1)]
    public void OnlyAFightBeforeItsBellTakesNoEntry(int seconds, int left)
    {
        using var server = Begin();
        StartOf(server);
        // Giving up 20 seconds after the start returns the entry, so 2 are left. After 200 seconds
        // it stays used, and 1 is left.
        server.Now += TimeSpan.FromSeconds(seconds);
        var record = new BossBattleResultAnalytics { Event_idx = Boss, STAGE = 1, Winner = eWinnerType.FORGIVE };
        var answer = server.Send(url_requestBossBattleResult, ("EVENT_IDX", Boss), ("IS_PRACTICE_MODE", false), ("BOSS_BATTLE_RESULT", record));
        Assert.That(((int)answer["RESULT"], (int)answer["BOSS_BATTLE_TOTAL_SCORE"], (int)answer["BOSS_BATTLE_REWARD_SCORE"]), Is.EqualTo((0, 0, 0)), "it is worth nothing either");
        Assert.That(InfoOf(server).today_play_count, Is.EqualTo(left));
    }

    /// <summary>
    /// In the first case the server has seen 10 seconds pass, while the record still claims a
    /// PLAY_TIME of 100. In the second the time is right, but 10,000,000 damage is too much for it.
    /// </summary>
    [TestCase(10, 0, "it was too short")]
    [TestCase(Seconds, 10_000_000, "nobody strikes that hard")]
    public void WhatCantBeIsRefused(int seconds, int damage, string why)
    {
        using var server = Begin();
        StartOf(server);
        server.Now += TimeSpan.FromSeconds(seconds);
        Assert.That((int)End(server, eWinnerType.PLAYER, damage)["RESULT"], Is.Not.Zero, why);
    }

    /// <summary>Each of them would bring points that nobody has won.</summary>
    [TestCase(nameof(BossResultAnalytics.DP_RECEIVE_DAMAGE), -10_000)]
    [TestCase(nameof(BossResultAnalytics.EVADE_CLINCH), -1)]
    [TestCase(nameof(BossResultAnalytics.MEGA_DAMAGE), 3002, Description = "more than all damage")]
    [TestCase(nameof(BossResultAnalytics.QTE_SCORE), -1)]
    [TestCase(nameof(BossResultAnalytics.QTE_SCORE), 1, Description = "no prompt came")]
    [TestCase(nameof(BossResultAnalytics.BOSS_DOWN_COUNT), 4)]
    [TestCase(nameof(BossResultAnalytics.DOWN_CHARACTER_COUNT), -1)]
    [TestCase(nameof(BossResultAnalytics.DOWN_CHARACTER_COUNT), 3, Description = "whoever won still stands")]
    public void ARecordThatContradictsItselfIsRefused(string part, int value)
    {
        using var server = Begin();
        StartOf(server);
        server.Now += TimeSpan.FromSeconds(Seconds);
        // The record is good until one part is spoilt, so nothing but that part can be the reason
        // for the refusal. Its damage is 3000, which makes 3002 of MEGA_DAMAGE too much.
        var record = RecordOf(eWinnerType.PLAYER);
        typeof(BossResultAnalytics).GetProperty(part)!.SetValue(record, value);
        // A refused record must not close the fight: the good one, sent right after it for the
        // same start, is still taken.
        Assert.That(((int)End(server, record)["RESULT"] == 0, (int)End(server, RecordOf(eWinnerType.PLAYER))["RESULT"] == 0), Is.EqualTo((false, true)));
    }

    /// <summary>His rank pays once, and the next boxer of the events takes his place.</summary>
    [Test]
    public void HisWeeksEnd()
    {
        using var server = Begin();
        // Without a fight he would have no rank, and so no prize for it when the weeks end.
        Fight(server, eWinnerType.PLAYER);
        // The end is looked up from the current time, so the minute after it already belongs to
        // the next boss.
        server.Now = Calendar.At(SeasonKind.Boss, server.Now.UtcDateTime).End.AddMinutes(1);
        server.Login();
        var answer = server.Send(url_requestBossBattleInfo);
        Assert.That((int)answer["BOSS_BATTLE_RANK_REWARD_RANK"], Is.Positive);
        // Only IS_READ tells the server that he has seen his prize. The next answer must then come
        // without it.
        server.Send(url_requestBossBattleInfo, ("IS_READ", true));
        Assert.That(server.Send(url_requestBossBattleInfo).ToObject<List<RewardItem>>("BOSS_BATTLE_RANK_REWARD_LIST"), Is.Null.Or.Empty);
        Assert.That(answer.ToObject<BossBattleSeason>("BOSS_BATTLE_SEASON")!.event_idx, Is.EqualTo(Other));
        // A start for the boss who has gone is answered with SEASON_OFF.
        Assert.That((bool)server.Send(url_requestBossBattleStart, ("EVENT_IDX", Boss), ("IS_PRACTICE_MODE", false))["SEASON_OFF"], Is.True);

        // For some days everybody can read how it ended. Nobody has met the next one yet.
        Assert.That((OwnRanks(), Ranked()), Is.EqualTo(($"{Boss}", $"{Boss}")));
        // Six days on, the old ranking is gone. The list shows the next boss, and the player is
        // missing from it, as he has not fought that one.
        server.Now += TimeSpan.FromDays(6);
        Assert.That((OwnRanks(), Ranked()), Is.EqualTo(("", $"{Other}")));

        // He never met that one: what he had against the first is no rank there.
        server.Now = Calendar.At(SeasonKind.Boss, server.Now.UtcDateTime).End.AddMinutes(1);
        server.Login();
        Assert.That((OwnRanks(), Ranked()), Is.EqualTo(("", $"{Other}")));

        // Lists the events in which the player himself has a rank; no rank gives an empty text.
        string OwnRanks() => string.Join(',', server.Send(url_requestBossBattleRankingInfo).ToObject<List<BossBattleRankingInfo>>("MY_RANK")!.Select(who => who.event_idx));
        // Names each event of the public list once and in order, however many players are ranked
        // in it.
        string Ranked() => string.Join(',',
            server.Send(url_requestBossBattleRankingInfo).ToObject<List<BossBattleTopRankingInfo>>("BOSS_BATTLE_RANK_LIST")!.Select(who => who.event_idx).Distinct().Order());
    }

    /// <summary>What nobody took comes by letter.</summary>
    [Test]
    public void HisTasksPayOnce([Values] bool isTaken)
    {
        using var server = Begin();
        Fight(server, eWinnerType.PLAYER);
        // The task pays 100 and the gift for all tasks 300, and a second request for either brings
        // 0. The order matters: the gift for all is open only once the task is done.
        if (isTaken)
            Assert.That(new[] { Take("Mission"), Take("Mission"), Take("AllMissionComplete"), Take("AllMissionComplete") }, Is.EqualTo(new[] { 100, 0, 300, 0 }));
        server.Now = Calendar.At(SeasonKind.Boss, server.Now.UtcDateTime).End.AddMinutes(1);
        server.Login();
        server.Send(url_requestBossBattleInfo);
        // If he took nothing, 100 and 300 come together as a single gift of 400. If he took both,
        // no letter may come, or they would be paid twice.
        Assert.That(server.GiftsOf("Mail_EventMode"), Is.EqualTo(isTaken ? [] : new[] { 400 }));

        long Take(string what) => GoldOf(server, what, EventModeTables.BossTask);
    }

    /// <summary>The task of a stage that he has not won stays open, whatever the client says, and so does the gift for all.</summary>
    [Test]
    public void EachStageHasItsTask()
    {
        using var server = Begin();
        // This is the list of the table itself, not a copy: a row added here is seen by the
        // server.
        var tasks = EventModeTable.Instance.GetEventModeMissionListByGroupID(EventModeTables.BossTask);
        const int Next = EventModeTables.BossTask + 1;
        // The new task asks for stage 2, while the fight below is one of stage 1.
        tasks.Add(new() { EventMode_Mission_GroupID = EventModeTables.BossTask, EventMode_Mission_ID = Next, EventMode_Mission_SubCondition = 2, Reward_Package_ID = TestTables.Small });
        try
        {
            StartOf(server);
            server.Now += TimeSpan.FromSeconds(Seconds);
            // The client claims both tasks. The server has to hold the claim against the stage
            // that was won.
            End(server, RecordOf(eWinnerType.PLAYER), EventModeTables.BossTask, Next);
            // The open task pays nothing, the won one 100, and the gift for all nothing, as one
            // task is still missing.
            Assert.That(new[] { GoldOf(server, "Mission", Next), GoldOf(server, "Mission", EventModeTables.BossTask), GoldOf(server, "AllMissionComplete", 0) }, Is.EqualTo(new[] { 0, 100, 0 }));
            server.Now = Calendar.At(SeasonKind.Boss, server.Now.UtcDateTime).End.AddMinutes(1);
            server.Login();
            server.Send(url_requestBossBattleInfo);
            // The one task that was done has been taken already, so nothing is left to send.
            Assert.That(server.GiftsOf("Mail_EventMode"), Is.Empty);
        }
        finally
        {
            // The table outlives this test. The row has to go even when a check fails, or later
            // tests would find a task that can't be done.
            tasks.RemoveAt(tasks.Count - 1);
        }
    }

    /// <summary>His weeks end while they fight: it counts for the gifts and for the rank.</summary>
    [Test]
    public void TheLastFightOfHisWeeksCounts()
    {
        using var server = Begin();
        // He starts 20 seconds before the end and fights for 100, so the result arrives 80 seconds
        // after it.
        server.Now = Calendar.At(SeasonKind.Boss, server.Now.UtcDateTime).End.AddSeconds(-20);
        server.Login();
        Assert.That(StartOf(server), Is.Zero);
        server.Now += TimeSpan.FromSeconds(Seconds);
        var answer = End(server, eWinnerType.PLAYER);
        // The late result is neither turned away nor cut: both steps of the gauge pay as they do
        // on any other day.
        Assert.That((answer.ContainsKey("SEASON_OFF"), answer.ToObject<List<RewardItem>>("BOSS_BATTLE_SCORE_REWARD_LIST")?.Count), Is.EqualTo((false, 2)));
        answer = server.Send(url_requestBossBattleInfo);
        // The rank is there already with the first look after the fight, although the next boss is
        // on.
        Assert.That(((int)answer["BOSS_BATTLE_RANK_REWARD_RANK"] > 0, answer.ToObject<BossBattleSeason>("BOSS_BATTLE_SEASON")!.event_idx), Is.EqualTo((true, Other)));
    }

    /// <summary>Of a very long fight: nobody waits for it, and its ticket comes back.</summary>
    [Test]
    public void AFightThatOutlastsHisWeeksCostsNothing()
    {
        using var server = Begin();
        // Ten minutes before the end and forty minutes of waiting make thirty minutes after it,
        // far more than the 80 seconds that TheLastFightOfHisWeeksCounts allows.
        server.Now = Calendar.At(SeasonKind.Boss, server.Now.UtcDateTime).End.AddMinutes(-10);
        server.Login();
        // Both entries of the day are marked as used, so that the start has to take the ticket.
        server.Account.Count("boss entry", Period.Day, 2);
        server.Account.Give(RewardTypes.REWARD_BOSS_BATTLE_TICKET, 1);
        Assert.That((StartOf(server), server.Account.Holds(RewardTypes.REWARD_BOSS_BATTLE_TICKET)), Is.EqualTo((0, 0L)));
        server.Now += TimeSpan.FromMinutes(40);
        // Another request reaches the server before the result does, while the fight is still
        // open.
        server.Send(ZRServiceAddress.url_requestSystemMessageList);
        Assert.That(((bool)End(server, eWinnerType.PLAYER)["SEASON_OFF"], server.Account.Holds(RewardTypes.REWARD_BOSS_BATTLE_TICKET)), Is.EqualTo((true, 1L)));
    }

    /// <summary>
    /// Begin adds one boxer to the one he has, which makes two and leaves a place empty.
    /// </summary>
    [Test]
    public void ThreeBoxersAreNeeded()
    {
        using var server = Begin(boxers: 2);
        Assert.That(StartOf(server), Is.Not.Zero);

        server.Account.Change<Boxers>().Presets.Add(new() { Character_id = _team[2] });
        // As in Begin, the new boxer is followed by this request before the fight starts.
        server.Send(url_requestBossBattleInfo);
        Assert.That(StartOf(server), Is.Zero, "whoever joins takes the empty place");
    }

    /// <summary>
    /// Makes a player who can fight Boss at once. The tables have to be filled before server.Begin
    /// and before anybody asks which boss is on. Fewer than three boxers leave him unable to start.
    /// </summary>
    static TestServer Begin(int boxers = 3)
    {
        var server = new TestServer();
        FillTables();
        server.Begin();
        // Which boss is on depends on the clock. If it is the other one, the minute after his end
        // belongs to Boss, as the two take turns.
        if (BossBattles.BossNow(server.Account) != Boss)
            server.Now = Calendar.At(SeasonKind.Boss, server.Now.UtcDateTime).End.AddMinutes(1);
        // The first of the team is left out, because the player has him from the beginning: boxers
        // = 3 adds two.
        foreach (var boxer in _team.Skip(1).Take(boxers - 1))
            server.Account.Change<Boxers>().Presets.Add(new() { Character_id = boxer });
        server.Send(url_requestBossBattleInfo);
        return server;
    }

    /// <summary>
    /// Writes into tables that the tests share, and sets its rows anew with each call, so what a
    /// test changed in them is gone with the next one.
    /// </summary>
    internal static void FillTables()
    {
        (ConstantTable.Items[ConstantsType.BossBattleEnterChanceMaxValue], ConstantTable.Items[ConstantsType.BossBattleEnterRequiredTicketCount]) = (2, 1);
        ContentsUnlockTable.Items["BossBattle"] = new() { Id = "BossBattle", AchvId = "-1" };
        var table = BossBattleTable.Instance;
        foreach (var boss in new[] { Boss, Other })
        {
            // One stage for each boss, with 240 seconds to fight. Scores and tests count on these
            // numbers.
            table.StageGroupDict[boss] = [new() { ID = boss, StageNumber = 1, bossCharacterIDList = [1, 2, 3], GameTime = 240 }];
            table.BossBattleListDataDict[boss] = new()
            {
                ID = boss, Order = boss, EventMode_Mission_GroupID = EventModeTables.BossTask, AllMissionComplete_Reward_PackageID = TestTables.Large,
            };
        }
        // The second step is just what one victory brings, 100 + 3 × 20 = 160. Whoever changes the
        // steps or the points below changes what AVictoryFillsTheGauge expects.
        Set("BossBattleRewardSteps", "100,160,1000");
        Set("BossBattleRewardRanks", "1200");
        Set("BossBattleRewardPoint_1", "100");
        Set("BossBattleRewardPoint_BossDownBonus_1", "20");
        foreach (var package in new[] { 22101, 22102, 22103, 22151 })
            RewardTable.Items[package] = [new(RewardTypes.REWARD_GOLD, 0, 10)];

        static void Set(string key, string value) => GameCustomTable.Items[key] = new() { ItemKey = key, ItemValue = value };
    }

    /// <summary>
    /// Answers the server's RESULT: zero if the fight has begun, anything else if it was refused.
    /// </summary>
    static int StartOf(TestServer server, bool isPractice = false) => (int)server.Send(url_requestBossBattleStart, ("EVENT_IDX", Boss), ("IS_PRACTICE_MODE", isPractice))["RESULT"];

    static int Fight(TestServer server, eWinnerType winner)
    {
        StartOf(server);
        // Without this step the server would refuse the result as too short a fight.
        server.Now += TimeSpan.FromSeconds(Seconds);
        return (int)End(server, winner)["RESULT"];
    }

    static JsonData End(TestServer server, eWinnerType winner, int damage = 3000) => End(server, RecordOf(winner, damage));

    static JsonData End(TestServer server, BossBattleResultAnalytics record) => End(server, record, EventModeTables.BossTask);

    /// <summary>
    /// MISSION_LIST is what the client claims to have fulfilled; the shorter forms claim the one
    /// task of the tables.
    /// </summary>
    static JsonData End(TestServer server, BossBattleResultAnalytics record, params int[] tasks) => server.Send(url_requestBossBattleResult,
        ("EVENT_IDX", Boss), ("IS_PRACTICE_MODE", false), ("MISSION_LIST", tasks), ("BOSS_BATTLE_RESULT", record));

    /// <summary>What a task pays, or all together.</summary>
    static long GoldOf(TestServer server, string what, int task)
    {
        // Measures what the request really brought instead of reading its answer, so a refused
        // request shows as 0.
        var gold = server.Account.Holds(RewardTypes.REWARD_GOLD);
        server.Send($"EventMode/RequestEventMode{what}RewardReceive", ("EVENT_MODE_INDEX", Boss), ("MISSION_ID", task));
        return server.Account.Holds(RewardTypes.REWARD_GOLD) - gold;
    }

    /// <summary>
    /// A victory means three downs of the boss and one boxer lost. A defeat means one down and the
    /// whole team of three lost, since a winner with three lost would contradict himself.
    /// </summary>
    static BossBattleResultAnalytics RecordOf(eWinnerType winner, int damage = 3000) => new()
    {
        Event_idx = Boss, STAGE = 1, Winner = winner, PLAY_TIME = Seconds, DP_DAMAGE = damage, BOSS_DOWN_COUNT = winner == eWinnerType.PLAYER ? 3 : 1,
        DOWN_CHARACTER_COUNT = winner == eWinnerType.PLAYER ? 1 : 3,
    };

    /// <summary>
    /// Asks the server anew each time, so two calls may differ. Boss must be in the list, or the
    /// caller meets a null.
    /// </summary>
    static BossBattleInfo InfoOf(TestServer server) => server.Send(url_requestBossBattleInfo).ToObject<List<BossBattleInfo>>("BOSS_BATTLE_INFO_LIST")!.Find(info => info.event_idx == Boss)!;
}

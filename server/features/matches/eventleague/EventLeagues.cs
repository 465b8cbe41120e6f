namespace Server.Features.Matches.Eventleague;

/// <summary>
/// The ladder of the week: opponents of the arcade in another order, in three difficulties. Only a knock-out beats them, and each pays
/// something for the first one.
/// </summary>
public sealed class EventLeagues : IFeature
{
    const int Difficulties = 3, Steps = 5, Names = 4;

    /// <summary>One for each difficulty.</summary>
    static readonly string[] Images = ["tier_2", "tier_4", "tier_7"];

    public void AddTo(RequestTable table)
    {
        table.On(ZRServiceAddress.url_requestRetryWinningBonus, DrawAgain);
        table.On(ZRServiceAddress.url_requestEventLeague, TellAll);
        table.On(ZRServiceAddress.url_requestEventLeagueProgress, TellProgress);
        table.On(ZRServiceAddress.url_requestEnterEventStart, Start);
        table.On(ZRServiceAddress.url_requestEnterEventResult, End);
    }

    static Season Week(Request request) => Calendar.At(SeasonKind.League, request.Now);

    static void TellAll(Request request)
    {
        var week = Week(request);
        request.Tell("EVENT_LEAGUE_INFO",
            new EventLeagueInfo { EventID = week.Number, EventTItle = $"EventLeague_{week.Number % Names + 1}_Name", EventStartDate = week.Start,
            EventEndDate = week.End });
        request.Tell("EVENT_LEAGUE_DIFFICULTY_INFO", Enumerable.Range(1, Difficulties).Select(number =>
            new EventLeagueDifficultyInfo { EventID = week.Number, EventDifficulty = (byte)number, DifficultyName = $"EventLeague_Difficulty_{number}", EventImageUrl = Images[number - 1] }).ToList());
        TellProgress(request);
        request.Tell("EVENT_LEAGUE_NPC", StepsOf(request.Account));
    }

    static void TellProgress(Request request) => request.Tell("EVENT_LEAGUE_PROGRESS", ProgressOf(request).Beaten);

    /// <summary>Each difficulty has its part of the arcade's opponents. The same for everybody, and all week.</summary>
    static List<EventLeagueNpc> LadderOf(Season week)
    {
        var all = ArcadeNpcTable.Instance.GetActiveNPCData().Where(npc => !npc.isTutorial).OrderBy(npc => ArcadeNpcTable.Instance.GetOpponentIndex(npc.NpcID)).ToList();
        var ladder = new List<EventLeagueNpc>();
        for (var difficulty = 1; difficulty <= Difficulties; difficulty++)
        {
            var part = all.Skip((difficulty - 1) * all.Count / Difficulties).Take(all.Count / Difficulties).ToArray();
            Chance.Of("event league", week.Number, difficulty).Shuffle(part);
            ladder.AddRange(part.Take(Steps).OrderBy(all.IndexOf).Select((npc, step) => new EventLeagueNpc
            {
                EventID = week.Number, EventDifficulty = (byte)difficulty, EventNpcID = npc.NpcID, RequireAP = (byte)npc.RequireAP, EventNpcOrderNo = (byte)(step + 1),
            }));
        }
        return ladder;
    }

    /// <summary>A new week begins with nobody beaten.</summary>
    static EventLadder ProgressOf(Request request)
    {
        if (request.Account.Get<EventLadder>().Week is var week && week == Week(request).Number)
            return request.Account.Get<EventLadder>();

        var ladder = request.Account.Change<EventLadder>();
        (ladder.Week, ladder.Beaten, ladder.Steps) = (Week(request).Number, [], LadderOf(Week(request)));
        return ladder;
    }

    /// <summary>The ladder that the player climbs, also when the arcade has other opponents since.</summary>
    static List<EventLeagueNpc> StepsOf(Account account)
    {
        var ladder = account.Get<EventLadder>();
        return ladder.Steps.Count > 0 ? ladder.Steps : LadderOf(Calendar.Of(SeasonKind.League, ladder.Week));
    }

    static void Start(Request request)
    {
        request.NeedOpen("EventMode");
        var (difficulty, opponent) = (request.Int("EVENT_DIFFICULTY", most: Difficulties), request.Int("EVENT_NPC_ID"));
        var progress = ProgressOf(request);
        var ladder = StepsOf(request.Account).FindAll(npc => npc.EventDifficulty == difficulty);
        var step = ladder.FindIndex(npc => npc.EventNpcID == opponent);
        request.Require(request.Int("EVENT_ID") == Week(request).Number && step >= 0, "The ladder has changed", ExceptionCodes.MATCH_LEAGUE_RESET);
        request.Require(step == 0 || progress.Find((byte)difficulty, ladder[step - 1].EventNpcID) != null, "Whoever stands below must be beaten first");
        request.Account.Begin(MatchType.EVENT, opponent, ladder[step].RequireAP);
    }

    static void End(Request request)
    {
        var (account, record) = (request.Account, request.Get<EventMatchAnalytics>("MATCH_ANALYTICS"));
        var result = account.End(request, record, MatchType.EVENT, record.EventNpcID, ArcadeNpcTable.Instance.GetNpcData(record.EventNpcID)?.Level ?? 0);

        // A match that began last week still wins its box, but the new ladder knows nothing of it.
        var step = StepsOf(account).Find(npc => npc.EventDifficulty == record.EventDifficulty && npc.EventNpcID == record.EventNpcID);
        if (record.isPlayerWin && record.EventID == account.Get<EventLadder>().Week && step != null && account.Get<EventLadder>().Find(record.EventDifficulty, record.EventNpcID) == null)
        {
            var ladder = account.Change<EventLadder>();
            ladder.Beaten.Add(new() { EventID = record.EventID, EventDifficulty = record.EventDifficulty, EventNpcID = record.EventNpcID });
            if (DrawPrize(account, EventLeaguePrizes.BoxOf(step)) is { } prize)
            {
                (result.WINNING_BONUS_REWARD_TABLE, result.winningBonusReward) = ([prize], account.Award(prize));
                ladder.BoxAgain = EventLeaguePrizes.BoxOf(step);
            }
        }

        request.Tell("MATCH_RESULT", result);
        TellProgress(request);
    }

    /// <summary>Once after each victory that brought a box a film brings a second one.</summary>
    static void DrawAgain(Request request)
    {
        var box = request.Account.Get<EventLadder>().BoxAgain;
        request.Require(box > 0, "There is no box to draw from again");
        Films.Use(request, "WinningBonus");
        request.Account.Change<EventLadder>().BoxAgain = 0;
        request.Tell("REWARD_DATA", DrawPrize(request.Account, box) is { } prize ? request.Account.Award(prize) : []);
    }

    /// <summary>First what kind of thing it is, then which. Nobody gets the same clothes twice.</summary>
    static RewardItem? DrawPrize(Account account, int boxId)
    {
        if (MatchRewardTable.Instance.Get(boxId) is not { } box
            || !MatchRewardTable.Instance.RewardItemGroup.TryGetValue(Chance.ChoiceOne(box.RewardGroups, group => group.Rate).ID, out var gifts)
            || Chance.ChoiceOne(gifts, gift => gift.RewardRate) is not { } gift)
            return null;

        return account.Get<Bag>().Count(gift.RewardID) > 0 && gift.ToAlternate() is { } instead ? instead : gift.ToRewardItem();
    }
}

/// <summary>Whom a player has beaten on the ladder of the week.</summary>
public sealed class EventLadder
{
    [JsonAttrib] public int Week { get; set; }
    [JsonAttrib] public List<EventLeagueProgress> Beaten { get; set; } = [];

    /// <summary>As the ladder was when the player first looked at it.</summary>
    [JsonAttrib] public List<EventLeagueNpc> Steps { get; set; } = [];

    /// <summary>The box of the last victory, while it can be drawn from once more; 0 for none. A new week may have begun since then.</summary>
    [JsonAttrib] public int BoxAgain { get; set; }

    public EventLeagueProgress? Find(byte difficulty, int npc) => Beaten.Find(one => one.EventDifficulty == difficulty && one.EventNpcID == npc);
}

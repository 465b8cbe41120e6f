namespace Game.Features.Houses;

public sealed partial class SuperrichMissionManager : IAnswerReader       // SuperrichMissionManager.Bets.cs: a servant bets on the next match of the league
{
    const string Film = "MissionBonus";

    /// <summary>The bets that he offers, the careful one first; none while nobody does.</summary>
    public List<SuperRichMission> Offered { get; private set; } = [];

    /// <summary>The one on which the player has shaken hands.</summary>
    public SuperRichMission? Bet { get; private set; }

    public bool isMissionActive => Bet != null;

    /// <summary>What became of the bet on the match that was fought last; none without a bet.</summary>
    public string? Outcome { get; private set; }

    /// <summary>The player's share of it, 0 without one.</summary>
    public long LootedGold { get; private set; }

    /// <summary>A film raises the share.</summary>
    public bool IsAdReady() => LootedGold > 0 && AdManager.instance.Offer(Film, AdManager.instance.IsReady(Film));

    public static string GetMissionDesc(SuperRichMission mission) => StringTable.Instance.Format("Bet_Row", ServantOf(mission), StringTable.Instance.GetItem(mission.MissionName)) ?? "";

    public static void ReadAnswer(JsonData answer)
    {
        if (answer.ContainsKey("SUPER_STAFF_MISSION_ID"))
        {
            instance.Offered = SuperRichMissionTable.Instance.GetSuperRichMissionList(answer.ToObject<int>("SUPER_STAFF_MISSION_ID"));
            instance.Bet = instance.Offered.Find(mission => mission.Id == answer.ToObject<int>("STAFF_MISSION_ID"));
        }
        if (answer.ContainsKey("MATCH_RESULT"))
            (instance.Outcome, instance.LootedGold) = (null, answer.ToObject<long>("MISSION_LOOTED_GOLDS"));
        if (SuperRichMissionTable.Instance.GetSuperRichMissionData(answer.ToObject<int>("SUCCESS_STAFF_MISSION_ID")) is not { } over)
            return;

        (instance.Bet, instance.Offered) = (null, []);
        instance.Outcome = StringTable.Instance.Format(answer.ToObject<bool>("SUCCESS_STAFF_MISSION") ? "Bet_Won" : "Bet_Lost", ServantOf(over), over.Reward);
    }

    /// <summary>The player shakes hands on a bet. Where it takes a stake, he pays it now.</summary>
    public void StartMission(SuperRichMission mission, Action done)
    {
        switch (mission.BetType)
        {
            case RewardTypes.REWARD_GOLD: ResourceShortage.CheckSoftCurrency(mission.BetValue, () => Send(false), () => Send(true)); break;
            case RewardTypes.REWARD_CASH: ResourceShortage.CheckHardCurrency(mission.BetValue, () => Send(true)); break;
            default: Send(false); break;
        }

        void Send(bool isCash) => SuperRichRegularMissionService.RequestStaffMission(mission.Id, isCash, result => Take(result, mission, done));
    }

    /// <summary>He steps back from it.</summary>
    public void ResetMission(Action done) => SuperRichRegularMissionService.RequestStaffMission(null, isCash: false, result => Take(result, null, done));

    void Take(QuorinsResult result, SuperRichMission? bet, Action done)
    {
        if (result.isSuccess)
            Bet = bet;
        done();
    }

    /// <summary>Shows the film, and tells what it brought.</summary>
    public static void RequestAdBonus(Action<int> onSuccess) => AdManager.instance.Show(rewarded =>
    {
        if (rewarded)
            SuperRichRegularMissionService.RequestSuperRichMissionAdBonus(AdTable.Instance.Get(Film)?.ID ?? 0, onSuccess);
    }, Film);

    public static SuperRichData? StaffOf(SuperRichMission mission) =>
        SuperRichTable.Instance.GetSuperRichData(SuperRichMissionTable.Instance.GetSuperRichStaffData(mission.ParentID)?.Condition_SuperRichID ?? 0);

    static string ServantOf(SuperRichMission mission) => StringTable.Instance.GetItem(StaffOf(mission)?.Name ?? "");
}

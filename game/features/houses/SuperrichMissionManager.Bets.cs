namespace Game.Features.Houses;

public sealed partial class SuperrichMissionManager : IAnswerReader       // SuperrichMissionManager.Bets.cs: a servant bets on the next match of the league
{
    const string Film = "MissionBonus";

    /// <summary>On what he bets; none while nobody does.</summary>
    public SuperRichMission? Bet { get; private set; }

    /// <summary>The player has shaken hands on it.</summary>
    public bool isMissionActive { get; private set; }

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
            instance.Bet = SuperRichMissionTable.Instance.GetSuperRichMissionList(answer.ToObject<int>("SUPER_STAFF_MISSION_ID")).FirstOrDefault();
            instance.isMissionActive = instance.Bet is { } bet && answer.ToObject<int>("STAFF_MISSION_ID") == bet.Id;
        }
        if (answer.ContainsKey("MATCH_RESULT"))
            (instance.Outcome, instance.LootedGold) = (null, answer.ToObject<long>("MISSION_LOOTED_GOLDS"));
        if (SuperRichMissionTable.Instance.GetSuperRichMissionData(answer.ToObject<int>("SUCCESS_STAFF_MISSION_ID")) is not { } over)
            return;

        (instance.Bet, instance.isMissionActive) = (null, false);
        instance.Outcome = StringTable.Instance.Format(answer.ToObject<bool>("SUCCESS_STAFF_MISSION") ? "Bet_Won" : "Bet_Lost", ServantOf(over), over.Reward);
    }

    /// <summary>The player takes part, or no longer does.</summary>
    public void Toggle(Action done) => SuperRichRegularMissionService.RequestStaffMission(isMissionActive ? null : Bet?.Id, result =>
    {
        if (result.isSuccess)
            isMissionActive = !isMissionActive;
        done();
    });

    /// <summary>Shows the film, and tells what it brought.</summary>
    public static void RequestAdBonus(Action<int> onSuccess) => AdManager.instance.Show(rewarded =>
    {
        if (rewarded)
            SuperRichRegularMissionService.RequestSuperRichMissionAdBonus(AdTable.Instance.Get(Film)?.ID ?? 0, onSuccess);
    }, Film);

    static string ServantOf(SuperRichMission mission) => StringTable.Instance.GetItem(SuperRichTable.Instance.GetSuperRichData(
        SuperRichMissionTable.Instance.GetSuperRichStaffData(mission.ParentID)?.Condition_SuperRichID ?? 0)?.Name ?? "");
}

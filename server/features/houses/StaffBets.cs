namespace Server;

/// <summary>Before matches of the league a servant may bet on how the player wins. Whoever shakes hands on it gets a share, and risks nothing.</summary>
public sealed class StaffBets : IFeature
{
    const string FilmPlace = "MissionBonus";

    public void AddTo(RequestTable table)
    {
        table.On(ZRServiceAddress.url_ChallengerMatchStaffMission, Answer);
        table.On(ZRServiceAddress.ChallengerMatch.RequestMissionAdBonus, Raise);
    }

    /// <summary>Each servant bets once a day. What was offered stays until a match was fought for it.</summary>
    internal static void Offer(Request request)
    {
        var (account, owned) = (request.Account, Houses.Household(request.Account));
        var free = SuperRichMissionTable.Items.Values.Where(row => owned.Contains(row.Condition_SuperRichID) && account.CountOf(NameOf(row), Period.Day) == 0).ToList();
        if (free.Count > 0 && !free.Exists(row => row.Id == account.Get<StaffBet>().Offered))
            (account.Change<StaffBet>().Offered, account.Change<StaffBet>().Accepted) = (Chance.ChoiceOne(free, row => row.Condition_ChanceWeight)?.Id ?? 0, 0);
        request.Tell("SUPER_STAFF_MISSION_ID", free.Count > 0 ? account.Get<StaffBet>().Offered : 0);
        request.Tell("STAFF_MISSION_ID", account.Get<StaffBet>().Accepted);
    }

    /// <summary>Ends the bet, if the player took part in one.</summary>
    internal static SuperRichMission? Close(Account account)
    {
        if (account.Get<StaffBet>() is not { Accepted: > 0 } bet || SuperRichMissionTable.Instance.GetSuperRichMissionData(bet.Accepted) is not { } mission)
            return null;

        if (SuperRichMissionTable.Instance.GetSuperRichStaffData(mission.ParentID) is { } row)
            account.Count(NameOf(row), Period.Day);
        (account.Change<StaffBet>().Offered, account.Change<StaffBet>().Accepted) = (0, 0);
        return mission;
    }

    /// <param name="record">Judged already.</param>
    internal static void Pay(Request request, MatchAnalytics record)
    {
        if (request.Account.Get<StaffBet>().Won != 0)
            request.Account.Change<StaffBet>().Won = 0;
        if (Close(request.Account) is not { } bet)
            return;

        var isWon = BetRules.IsWon(bet, record);
        request.Tell("SUCCESS_STAFF_MISSION", isWon);
        request.Tell("SUCCESS_STAFF_MISSION_ID", bet.Id);
        if (!isWon)
            return;
        request.Account.Change<StaffBet>().Won = bet.Id;
        request.Account.Give(new(bet.RewardType, 0, bet.Reward), request.Now);
        request.Tell("MISSION_LOOTED_GOLDS", (long)bet.Reward);
        request.TellAccount();
    }

    /// <summary>A film after the match raises the share, once.</summary>
    static void Raise(Request request)
    {
        var (account, bet) = (request.Account, SuperRichMissionTable.Instance.GetSuperRichMissionData(request.Account.Get<StaffBet>().Won));
        request.Require(bet != null, "No bet was won just now");
        Films.Use(request, FilmPlace);
        Films.Forget(account, FilmPlace);
        account.Change<StaffBet>().Won = 0;
        var bonus = bet!.Reward * (AdTable.Instance.Get(FilmPlace)!.Times - 1);
        account.Give(new(bet.RewardType, 0, bonus), request.Now);
        request.Tell("AD_BONUS_VALUE", bonus);
        request.TellAccount();
    }

    static void Answer(Request request)
    {
        var bet = request.Account.Change<StaffBet>();
        bet.Accepted = 0;
        if (request.Get("cancel", false))
            return;

        var mission = SuperRichMissionTable.Instance.GetSuperRichMissionData(request.Int("STAFF_MISSION_ID"));
        request.Require(mission != null && mission.ParentID == bet.Offered && request.Account.Get<RunningMatch>().Kind == null, "Nobody offers this bet");
        bet.Accepted = mission!.Id;
    }

    static string NameOf(SuperRichMissionData row) => $"bet {row.Condition_SuperRichID}";
}

/// <summary>What a servant offers, what the player agreed to, and what the last match won; 0 for none.</summary>
public sealed class StaffBet
{
    [JsonAttrib] public int Offered { get; set; }
    [JsonAttrib] public int Accepted { get; set; }
    [JsonAttrib] public int Won { get; set; }
}

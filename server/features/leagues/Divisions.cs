namespace Server;

/// <summary>When a player's league was paid last.</summary>
public sealed class DivisionSeason
{
    /// <summary>The week in which the player is; 0 before the first.</summary>
    [JsonAttrib] public int Week { get; set; }
}

/// <summary>
/// The league of the week. Star points put the player into a group of people who are about as good. At the end of the week each place
/// brings gold, and the first three diamonds too.
/// </summary>
public sealed class Divisions : IFeature
{
    const int GroupSize = 20, GoldForLast = 300, GoldForPlace = 100;

    static readonly int[] Diamonds = [30, 20, 10];

    public void AddTo(RequestTable table)
    {
        table.On("DivisionLeague/RequestDivisionRanking", request => request.Tell("RANKING_DATA", GroupOf(request)));
        table.On("DivisionLeague/RequestPrevReward", Pay);
    }

    public void AddGameData(Request request)
    {
        if (request.Account.Get<ProfileData>().MemberIdx == 0)
            return;

        var (week, start) = WeekOf(request.Now);
        if (request.Account.Get<DivisionSeason>().Week == 0)
            request.Account.Change<DivisionSeason>().Week = week;
        request.Tell("DIVISION_RANKING", GroupOf(request));
        request.Tell("DIVISION_SCHEDULE", new LeagueSchedule { game_idx = week, start_time = start, end_time = start.AddDays(7) });
    }

    /// <summary>Counted from 1, as the client counts them.</summary>
    static (int Number, DateTime Start) WeekOf(DateTime now)
    {
        var first = GameCustomTable.Instance.GetClanWeekIndexBaseDateTime();
        var weeks = (int)((now - first).TotalDays / 7);
        return (weeks + 1, first.AddDays(7 * weeks));
    }

    /// <summary>The player and those whose star points are nearest.</summary>
    internal static List<DivisionRankingProfileData> GroupOf(Request request)
    {
        ComputerPlayers.MoveIn(request);
        var score = request.Account.Get<ProfileData>().Score;
        return [.. Enumerable.Range(1, ComputerPlayers.Count)
            .Select(rank => ComputerPlayers.Find(request.Accounts, rank)?.Get<ProfileData>()).OfType<ProfileData>()
            .OrderBy(other => Math.Abs(other.Score - score)).Take(GroupSize - 1)
            .Append(request.Account.Get<ProfileData>())
            .OrderByDescending(player => player.Score)
            .Select((player, place) => new DivisionRankingProfileData
            {
                MEMBER_IDX = player.MemberIdx, SCORE = player.Score, USER_NAME = player.UserName, THUMBNAIL_URL = player.ProfileImageUrl,
                COUNTRY = player.Country, Tierrank = place + 1, profile_frame_id = player.FrameID, profile_nick_id = player.NickID,
            })];
    }

    /// <summary>Once after each week.</summary>
    static void Pay(Request request)
    {
        var week = WeekOf(request.Now).Number;
        var season = request.Account.Change<DivisionSeason>();
        var last = season.Week;
        season.Week = week;
        if (last == 0 || last >= week)
            return;

        var group = GroupOf(request);
        var place = group.FindIndex(player => player.MEMBER_IDX == request.Account.MemberIdx);
        List<RewardItem> rewards = [new(RewardTypes.REWARD_GOLD, 0, GoldForLast + GoldForPlace * (group.Count - 1 - place))];
        if (place < Diamonds.Length)
            rewards.Add(new(RewardTypes.REWARD_CASH, 0, Diamonds[place]));
        foreach (var reward in rewards)
            request.Account.Give(reward.TYPE, reward.VALUE);

        request.Tell("PREV_RANKING", group);
        request.Tell("PREV_REWARD", rewards);
        request.Tell("PREV_WEEK_IDX", week - 1);
        request.TellAccount();
    }
}

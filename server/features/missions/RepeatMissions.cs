using System.Globalization;

namespace Server;

/// <summary>Missions that begin anew whenever their reward was taken. What was done beyond the goal counts for the next time.</summary>
public sealed class RepeatMissions : IFeature, IHearsDeeds
{
    public void AddTo(RequestTable table)
    {
        table.On(ZRServiceAddress.url_requestRepeatAchievementList, request => request.Tell("ACHIEVEMENT_LIST", Missions.Select(mission => StatusOf(request.Account, mission)).ToList()));

        // What the client counted is not believed; it only learns how far the player is.
        table.On(ZRServiceAddress.url_requestRepeatAchievementUpdate, request => request.Tell("ACHIEVEMENT_DATA", StatusOf(request.Account, Asked(request))));
        table.On(ZRServiceAddress.url_requestRepeatAchievementComplete, Complete);
    }

    public void Hear(Account account, Deed deed, long amount, int detail)
    {
        foreach (var mission in Missions)
        {
            if (Goals.AddedTo(mission, deed, amount, detail) is > 0 and var more)
                Count(account, mission, more);
        }
    }

    static IEnumerable<AchievementData> Missions => AchievementTable.Items.Values.Where(row => row.missionType == MissionType.RepeatMission);

    static AchievementData Asked(Request request)
    {
        var mission = AchievementTable.Instance.Get(request.Int("ACHIEVEMENT_ID"));
        request.Require(mission is { missionType: MissionType.RepeatMission }, "There is no such mission", ExceptionCodes.ACHIEVEMENT_NOT_NOW);
        return mission!;
    }

    static void Complete(Request request)
    {
        var (account, mission) = (request.Account, Asked(request));
        var goal = int.Parse(mission.AchievementValue, CultureInfo.InvariantCulture);
        request.Require(goal > 0 && StatusOf(account, mission).StatusValue >= goal, "This mission is not done", ExceptionCodes.ACHIEVEMENT_NOT_NOW);

        Count(account, mission, -goal);
        request.Tell("REWARD_LIST", mission.RewardsAt(account.Get<ProfileData>().Level).SelectMany(reward => account.Give(reward, request.Now)).ToList());
        request.Tell("ACHIEVEMENT_DATA", StatusOf(account, mission));
    }

    static RepeatAchievementStatus StatusOf(Account account, AchievementData mission) =>
        account.Get<RepeatCounts>().All.Find(status => status.AchievementID == mission.AchievementID) ?? new() { AchievementID = mission.AchievementID };

    static void Count(Account account, AchievementData mission, long more)
    {
        var counts = account.Change<RepeatCounts>().All;
        if (counts.Find(status => status.AchievementID == mission.AchievementID) is not { } own)
            counts.Add(own = new() { AchievementID = mission.AchievementID });
        own.StatusValue = (int)Math.Min(int.MaxValue, own.StatusValue + more);
    }
}

/// <summary>What the player did since he took each reward last.</summary>
public sealed class RepeatCounts
{
    [JsonAttrib] public List<RepeatAchievementStatus> All { get; set; } = [];
}

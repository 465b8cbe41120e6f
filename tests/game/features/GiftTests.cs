using Game.Features.Leagues.Road;
using Game.Features.Matches.Sidestories;
using Game.Tests.Net;

namespace Game.Tests.Features;

/// <summary>From when on a gift can be taken, and which one comes next.</summary>
public sealed class GiftTests : ClientTests
{
    /// <summary>Those that come once want him to have been there, those of the week want him to be there now. The first one of all was taken.</summary>
    [TestCase(299, 299, "", 300)]
    [TestCase(300, 300, "weekly300", 500)]
    [TestCase(500, 300, "weekly300 once500", 500)]
    [TestCase(500, 500, "weekly300 once500 weekly500", 0)]
    public void TheRoadGivesFromEachSpotOn(int best, int now, string waiting, int goal)
    {
        string[] names = ["", "once300", "weekly300", "once500", "weekly500"];
        StarpointRoadTable.Instance.Fill(new()
        {
            StarPointSpotDataList = [new() { SpotID = 1, SpotStarpoint = 300, RewardInfoIDList = [1, 2] }, new() { SpotID = 2, SpotStarpoint = 500, RewardInfoIDList = [3, 4] }],
            RewardInfoDataList = [.. new[] { SpotGroupItemType.FirstReward, SpotGroupItemType.WeeklyReward, SpotGroupItemType.FirstReward, SpotGroupItemType.WeeklyReward }
                .Select((kind, at) => new RewardInfoData { RewardInfoID = at + 1, Rewardkind = (int)kind })],
        });
        AccountDataManager.instance.Init(new Intent { { AccountDataManager.USER_DATA, new ProfileData { UserName = "Anna", Score = now } } });
        PlayLogManager.instance.RefreshPlayLog([new() { Type = PlayLogType.MaxThropyValue, Value = best }]);
        var road = StarPointRoadManager.instance;
        road.Init(new() { { StarPointRoadManager.STARPOINT_ROAD_PROGRESS, [new() { spot_id = 1, reward_info_id = 1 }] } });

        Assert.That(string.Join(' ', road.GetRewardConditionList().Select(one => names[one.Gift.RewardInfoID])), Is.EqualTo(waiting));
        Assert.That(road.GetGoalSpotData(isPrevSpot: false)?.SpotStarpoint ?? 0, Is.EqualTo(goal));
    }

    /// <summary>It pays for 3 stars and for 6. Those of another chapter don't count.</summary>
    [TestCase(2, 0, "")]
    [TestCase(3, 0, "3")]
    [TestCase(5, 3, "")]
    [TestCase(6, 3, "6")]
    [TestCase(6, 0, "3 6")]
    public void AChapterPaysForItsStars(int stars, int paid, string waiting)
    {
        const int Chapter = 7, Pays = 70;
        SubStoryModeTable.Instance.Fill(new()
        {
            SubStoryMode_Data_List = [new() { ID = 1, ShowState = eShowState.Open, StageGroupID = [Chapter] }],
            SubStory_StageGroupData_List = [new() { ID = Chapter, ShowState = eShowState.Open, TotalStageMissionPointID = Pays }],
            Total_StageMissionPoint_Data_List = [new() { ID = Pays, MissionPointCount = 3 }, new() { ID = Pays, MissionPointCount = 6 }],
        });
        var story = SubStoryModeManager.instance;
        story.RefreshMissionProgressInfoContainer([.. Enumerable.Range(0, stars + 1)
            .Select(star => new SubStoryMissionProgressInfo { stage_group_id = star == 0 ? Chapter + 1 : Chapter, stage_mission_id = star })]);
        story.RefreshRewardInfoDataContainer([new() { total_stage_mission_point_ID = Pays, reward1 = paid }]);

        Assert.That(string.Join(' ', new[] { 3, 6 }.Where(step => story.CanRewardableState(Chapter, Pays, step))), Is.EqualTo(waiting));
        Assert.That(story.CheckSubStoryModeRewardNotification(1), Is.EqualTo(waiting.Length > 0));
    }
}

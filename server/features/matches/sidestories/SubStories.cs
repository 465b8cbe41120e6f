/*
 * Answers the requests of the side stories: progress, start, result and reward. Start and End both
 * go through StageOf, which checks chapter, fight and unlocks before anything changes; Pay looks
 * at stars alone. End stores each newly met mission as a star in StoryStars.Earned, where Start
 * finds what opens later fights and Pay counts the stars of a chapter. StoryStars.Paid keeps the
 * steps already paid.
 */
namespace Server.Features.Matches.Sidestories;

/// <summary>The fights of the side stories. A victory earns stars, each once; so many stars of a chapter pay.</summary>
public sealed class SubStories : IFeature
{
    static SubStoryModeTable Stories => SubStoryModeTable.Instance;

    public void AddTo(RequestTable table)
    {
        table.On(ZRServiceAddress.SubStoryMode.url_requestStoryModeProgressinfo, request =>
        {
            request.Tell("SUBSTORY_PROGRESS_LIST", request.Account.Get<StoryStars>().Earned);
            request.Tell("SUBSTORY_REWARD_LIST", request.Account.Get<StoryStars>().Paid);
        });
        table.On(ZRServiceAddress.SubStoryMode.url_requestGameStart, Start);
        table.On(ZRServiceAddress.SubStoryMode.url_requestGameResult, End);
        table.On(ZRServiceAddress.SubStoryMode.url_requestSubStoryReward, Pay);
    }

    static void Start(Request request)
    {
        var (account, stage) = (request.Account, StageOf(request));
        // What opens a fight is the star of one mission, not merely a victory in an earlier fight;
        // -1 means that nothing has to come first.
        request.Require(stage.OpenStageMissionID == -1 || account.Get<StoryStars>().Has(stage.OpenStageMissionID), "Another fight comes first", ExceptionCodes.STILL_CLOSED);
        // Only under FixedCharacter is RuleValue read as a boxer's Character_id. Under other rules
        // it is ignored here, and Begin gets 0 as the boxer.
        request.Require(stage.RuleType != eRuleType.FixedCharacter || account.Get<Boxers>().Presets.Exists(boxer => boxer.Character_id == stage.RuleValue),
            "The player does not have the boxer who must fight");
        account.Begin(MatchType.SUB_STORY_MODE, stage.ID, boxer: stage.RuleType == eRuleType.FixedCharacter ? stage.RuleValue : 0);
    }

    /// <summary>A defeat earns nothing, a victory at least its own star.</summary>
    static void End(Request request)
    {
        var (account, stage, chapterId) = (request.Account, StageOf(request), request.Int("GROUP_ID"));
        // Repeats must go here: the filter for new stars compares only with stars already stored,
        // so a mission listed twice would earn two.
        List<int> done = [.. request.Get("STAGE_MISSION_LIST", new List<int>()).Distinct()];
        // An empty list passes, and it is what marks a defeat: no separate win flag is read, so
        // one mission or more means victory.
        request.Require(done.TrueForAll(stage.StageMissionID.Contains), "This fight has no such mission");
        account.End(request, new(MatchType.SUB_STORY_MODE, stage.ID, Seconds: 0, done.Count > 0));

        account.Did(Deed.PlayMatch, 1, (int)MatchType.SUB_STORY_MODE);
        account.Did(done.Count > 0 ? Deed.WinMatch : Deed.LoseMatch, 1, (int)MatchType.SUB_STORY_MODE);
        var stars = account.Change<StoryStars>();
        // With missions 11 and 12 met and 11 earned before, only 12 becomes a star. The chapter is
        // stored with it, because CountOf goes by that number.
        var fresh = done.FindAll(mission => !stars.Has(mission))
            .ConvertAll(mission => new SubStoryMissionProgressInfo { stage_group_id = chapterId, Stage_id = stage.ID, stage_mission_id = mission });
        // Has to run before the new stars are added, or the fight would already be found among
        // them and its first victory would not count.
        if (fresh.Count > 0 && !stars.Earned.Exists(star => star.Stage_id == stage.ID))
            account.Did(Deed.WinStoryFight, 1, stage.ID);
        stars.Earned.AddRange(fresh);
        if (done.Count > 0)
            account.Did(Deed.WinStoryStars, done.Count, chapterId);
        // Only the new stars go out, none after a defeat or a mere repeat; the progress request
        // sends the whole list.
        request.Tell("SUBSTORY_PROGRESS_LIST", fresh);
    }

    static void Pay(Request request)
    {
        var (account, track, count) = (request.Account, request.Int("STAGE_MISSION_POINT_ID"), request.Int("REWARD_POINT_COUNT"));
        var steps = Stories.GetTotalStageMissionPointDataList(track);
        // The count must match a step exactly. Its position, from 0, also picks the reward slot
        // below, and -1 means there is no such step.
        var place = steps.FindIndex(step => step.MissionPointCount == count);
        var stars = account.Change<StoryStars>();
        // One chapter on this track needs enough stars by itself, since stars of several chapters
        // are not added up. Testing place here also keeps steps[place] within the list.
        request.Require(place >= 0 && Stories.StageGroupDatas.Values.Any(chapter => chapter.TotalStageMissionPointID == track && stars.CountOf(chapter.ID) >= count),
            "The chapter does not pay that yet");

        // Each track has one row, added at its first payment and then changed in place.
        var paid = stars.Paid.Find(one => one.total_stage_mission_point_ID == track);
        if (paid == null)
            stars.Paid.Add(paid = new() { total_stage_mission_point_ID = track });
        // The slots hold star counts, not flags. If the steps are 5, 10 and 15, paying 10 finds
        // place 1 and sets reward2 to 10, so asking for 10 again is refused.
        request.Require(count != paid.reward1 && count != paid.reward2 && count != paid.reward3, "These stars were paid already", ExceptionCodes.HAD_ALREADY);
        (paid.reward1, paid.reward2, paid.reward3) = (place == 0 ? count : paid.reward1, place == 1 ? count : paid.reward2, place == 2 ? count : paid.reward3);
        foreach (var reward in RewardTable.Instance.GetPackageItem(steps[place].Reward_PackageID) ?? [])
            account.Give(reward, request.Now);
        request.Tell("SUBSTORY_REWARD_LIST", new List<SubStoryRewardInfo> { paid });
    }

    /// <summary>The fight, whose chapter and story must be open to the player.</summary>
    static SubStoryStageData StageOf(Request request)
    {
        request.NeedOpen("Story");
        var chapter = Stories.GetSubStoryStageGroupData(request.Int("GROUP_ID"));
        var stage = Stories.GetSubStoryStageData(request.Int("STAGE_ID"));
        // The chapter must list the fight, so a star cannot be booked to a chapter the fight is
        // not in. From here on both are known not to be null.
        request.Require(chapter is { ShowState: eShowState.Open } && stage != null && chapter.SubStoryStageID.Contains(stage.ID), "There is no such fight in this chapter");
        var story = Stories.SubStoryModeDatas.Values.FirstOrDefault(mode => mode.StageGroupID.Contains(chapter!.ID));
        // Story and chapter each have an achievement of their own, and both must be reached.
        request.Require(story is { ShowState: eShowState.Open } && IsReached(request.Account, story.Unlock_AchvID) && IsReached(request.Account, chapter!.Unlock_AchvID),
            "The story is still closed", ExceptionCodes.STILL_CLOSED);
        return stage!;
    }

    /// <summary>
    /// An id without a row in the table counts as reached, so it sets no condition.
    /// </summary>
    static bool IsReached(Account account, int achievement) =>
        AchievementTable.Instance.Get(achievement) is not { } row || AchievementProgress.IsReached(account, row);
}

/// <summary>The stars that a player has earned in the side stories, and what they have paid.</summary>
public sealed class StoryStars
{
    [JsonAttrib] public List<SubStoryMissionProgressInfo> Earned { get; set; } = [];
    [JsonAttrib] public List<SubStoryRewardInfo> Paid { get; set; } = [];

    /// <summary>
    /// Goes by the mission number alone, whatever the fight or chapter.
    /// </summary>
    public bool Has(int mission) => Earned.Exists(star => star.stage_mission_id == mission);

    public int CountOf(int chapterId) => Earned.Count(star => star.stage_group_id == chapterId);
}

using Engine;

namespace Drive;

/// <summary>The side stories lead the player to the fight that he wants next.</summary>
public sealed class StoryTests
{
    [Test]
    public void NoFightKeepsAPlayerWhoCanGoOnAndNoneRunsAwayFromHim()
    {
        using var game = new DrivenGame();
        var driver = game.Driver;
        game.EnterOpenLobby();
        driver.CloseGreetings();
        var story = SubStoryModeManager.instance;

        // Half of the hard story is won with one star each, but for a fight that wants a boxer whom he doesn't have.
        var won = SubStoryModeTable.Instance.StageGroupDatas.Values.Where(chapter => chapter.ID <= 104).ToList();
        story.RefreshMissionProgressInfoContainer([.. won.SelectMany(chapter => chapter.SubStoryStageID.Where(fight => fight != 5402)
            .Select(fight => new SubStoryMissionProgressInfo { stage_group_id = chapter.ID, Stage_id = fight, stage_mission_id = 10 * fight + 1 }))]);
        (story.CurrentSubStoryModeID, story.CurrentStageGroupID, story.CurrentStageID) = (1, 0, 0);
        story.SetDifficulty(eDifficulty.Hard);
        GameManager.Goto(GameSceneType.SubStoryMode);
        driver.WaitFor("SubStoryPanel");
        Assert.That(story.CurrentStageGroupID, Is.EqualTo(105));

        // Whoever goes to a fight again for its stars, and comes back without them, still finds it chosen.
        story.RefreshMissionProgressInfoContainer([new() { stage_group_id = 105, Stage_id = 5501, stage_mission_id = 55011 }]);
        driver.Press("_go");
        driver.WaitUntil(() => !driver.Sees("SubStoryPanel"), () => "nobody gets ready for the fight");
        driver.GoBack(to: "SubStoryPanel");
        driver.Press("_go");
        Assert.That(story.CurrentStageID, Is.EqualTo(5501));
    }
}

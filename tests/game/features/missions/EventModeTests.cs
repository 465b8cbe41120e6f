/*
 * Checks which victory rewards a match in an event mode claims and which missions it fulfils.
 * Start builds the tables for one event with three rewards and seven missions, opens a season
 * around the current time and selects a stage. The tests then feed in results through the game
 * record, mission progress, the event bus or parsed server data, and read the lists and progress
 * that come out. The managers are shared instances, so End resets the event manager after each
 * test, and tests that use the mission manager reset it themselves.
 */
using Game.Tests.Net;

namespace Game.Tests.Features;

/// <summary>What a match in an event mode claims and fulfils.</summary>
public sealed class EventModeTests : ClientTests
{
    const int Season = 5, Stage = 1, Jabs = 10, NoFall = 11, NextStage = 12, Plays = 13, PromptStage = 3, Prompts = 14, FewPrompts = 15, Early = 16;

    static EventModeManager Events => EventModeManager.instance;

    [SetUp]
    public void Start()
    {
        _client.server.GrantAll();
        // Reward index and winning condition are the same number here, 1 to 3, so a claimed list
        // such as "23" can be read either way.
        EventModeCharacterDataTable.Instance.Build(new(), new EventModeCharacterDataContainer
        {
            EventMode_NpcGroupInfo_List = [new() { EventMode_NpcDataGroup_ID = 1, EventMode_StageNum_InGroup = 1 }, new() { EventMode_NpcDataGroup_ID = 1, EventMode_StageNum_InGroup = 2 }],
            EventMode_WinningReward_Info_List = [.. Enumerable.Range(1, 3).Select(round => new EventMode_WinningRewardInfo
            {
                Stage_GroupID = 1, StageNumber_InGroup = Stage, Winning_Condition = round, EventMode_Winning_RewardIdx = round,
            })],
        }, UsingFlags.Client, false);
        // NextStage has a target of 0 but belongs to stage 2, so it would show up in the fulfilled
        // lists if the stage were ignored. Prompts and FewPrompts share stage 3 and the value 1,
        // once as a minimum and once as a maximum.
        EventModeTable.Instance.Build(new(), new EventModeContainer
        {
            EventModeList = [new() { EventMode_ID = 1, EventMode_Type = EventModeType.EventModeMainTypeA, EventMode_StageGroup_ID = 1, EventMode_Mission_GroupID = 1 }],
            EventModeMissionDataList =
            [
                Mission(Jabs, eMissionType.WinningUseJab, eMissionAuthority.Achieved, Stage, 3), Mission(NoFall, eMissionType.NoDownVictory, eMissionAuthority.NotAchieved, Stage, 0),
                Mission(NextStage, eMissionType.WinningUseJab, eMissionAuthority.Achieved, Stage + 1, 0), Mission(Plays, eMissionType.CountPlayEventMode, eMissionAuthority.Unrelated, 0, 5),
                Mission(Early, eMissionType.CompleteVictory, eMissionAuthority.CompleteVictory, 1, 2),
                Mission(Prompts, eMissionType.BossBattleQTESuccess, eMissionAuthority.Achieved, PromptStage, 1),
                Mission(FewPrompts, eMissionType.BossBattleQTESuccessUnder, eMissionAuthority.NotAchieved, PromptStage, 1),
            ],
        }, UsingFlags.Client, false);
        // The season runs from yesterday to tomorrow, so it is open whenever the tests run. The
        // selection comes after Init and uses the season's id, not a position in the list.
        var now = CommonUtil.UTCNow;
        Events.Init(new()
        {
            { TagMatchManager.BATTLELABORATORY_LIST, [new() { season_id = Season, mode_type = "EventMode", mode_id = 1, start_time = now.AddDays(-1), end_time = now.AddDays(1) }] },
        });
        (Events.SELECTED_EVENTMODE_LIST_INDEX, Events.SELECTED_STAGENUMBER_IN_GROUP) = (Season, Stage);
    }

    [TearDown]
    public void End() => Events.OnReset();

    [TestCase(MatchResultGrade.S, "123")]
    [TestCase(MatchResultGrade.A, "23")]
    [TestCase(MatchResultGrade.B, "3")]
    [TestCase(MatchResultGrade.C, "")]
    public void TheBetterAVictoryTheMoreItClaimsAndOnlyWhatIsLeft(MatchResultGrade grade, string claimed)
    {
        // The tuple is evaluated from left to right: the call first fills the list, and the text
        // is then read from it. Swapping the two would compare an old list.
        Assert.That((Events.MakeWinningRewardIndexList(grade), string.Concat(Events.WINNING_REWARD_INDEX_LIST)), Is.EqualTo((claimed.Length > 0, claimed)));
        // Once the server reports reward 3 as given, a new list must leave it out: S goes from
        // "123" to "12", and B from "3" to nothing.
        Events.OnParseRewardProgress(new() { event_uid = Season, winning_reward_idx = 3 });
        Events.MakeWinningRewardIndexList(grade);
        Assert.That(string.Concat(Events.WINNING_REWARD_INDEX_LIST), Is.EqualTo(claimed.Replace("3", "")));
    }

    [TestCase(true, 3, 0, new[] { Jabs, NoFall })]
    [TestCase(true, 2, 0, new[] { NoFall })]
    [TestCase(true, 3, 1, new[] { Jabs })]
    [TestCase(true, 2, 1, new int[0])]
    [TestCase(false, 3, 0, new int[0])]
    public void AVictoryFulfilsWhatItsStageAsksFor(bool isWon, int jabs, int falls, int[] fulfilled)
    {
        var missions = EventModeMissionManager.Instance;
        missions.ResetMissionProgress();
        // Falls reach the mission manager as progress, while jabs come with the match record.
        // NoFall has a target of 0, so a single fall loses it; Jabs needs 3, so 2 are not enough.
        // A lost match fulfils neither.
        missions.UpdateProgress(eMissionType.NoDownVictory, falls);
        GameManager.isPlayerWin = isWon;
        var record = new GameResultAttribute { jabHitCount = jabs };
        // Making the list must not use up the progress, so the second call has to give the same
        // ids as the first.
        Assert.That((missions.MakeFinishedList(record), missions.MakeFinishedList(record)), Is.EqualTo((fulfilled, fulfilled)), "the result may have to be told twice");
        missions.OnReset();
    }

    [TestCase(0, new[] { FewPrompts })]
    [TestCase(1, new[] { Prompts, FewPrompts })]
    [TestCase(2, new[] { Prompts })]
    public void SomeWantPromptsAnsweredAndOthersFewOfThem(int answered, int[] fulfilled)
    {
        var missions = EventModeMissionManager.Instance;
        Events.SELECTED_STAGENUMBER_IN_GROUP = PromptStage;
        missions.ResetMissionProgress();
        // The loop runs once more than the number answered, and its last prompt is a failed one.
        // For 1 it fires true and then false, so a failure must not count: one answered prompt
        // fulfils both missions, and two exceed the limit of FewPrompts.
        for (var prompt = 0; prompt <= answered; prompt++)
            InGameEventBusManager.Instance.FireEvent(new eInGameEvent.QuickTimeEventResult(prompt < answered));
        GameManager.isPlayerWin = true;
        Assert.That(missions.MakeFinishedList(new()), Is.EqualTo(fulfilled));
        missions.OnReset();
    }

    /// <summary>By the gifts that it has brought: the third is for the last round.</summary>
    [TestCase("", 0)]
    [TestCase("3", 0)]
    [TestCase("23", 1)]
    [TestCase("123", 2)]
    public void AnEarlyVictoryCounts(string gifts, int count)
    {
        // Subtracting '0' turns the digit into its number, so "23" reports rewards 2 and 3. Reward
        // 3 alone adds nothing, which gives a progress of 1 here and 2 for "123".
        foreach (var gift in gifts)
            Events.OnParseRewardProgress(new() { event_uid = Season, winning_reward_idx = gift - '0' });
        Events.CheckCompleteVictoryMissionProgress(checkAll: false);
        Assert.That(Events.SELECTED_VIEWMODEL!.MissionDictionary[Early].Progress, Is.EqualTo(count));
    }

    [Test]
    public void TheServerCountsMatches()
    {
        // Seven plays against a target of 5 must show as 5 and done, so progress stops at the
        // target. The properties are looked up by name at run time, so renaming one breaks this
        // test without a compile error.
        Events.OnParseMissionRewardProgress(new() { event_uid = Season, mission_id = Plays, play_count = 7 });
        Assert.That(Events.SELECTED_VIEWMODEL!.MissionDictionary[Plays], Has.Property("Progress").EqualTo(5).And.Property("IsDone").True);
    }

    /// <summary>
    /// The group is fixed at 1 to match the mission group of the event built in Start. The stage
    /// goes into the sub-condition, which Plays leaves at 0 because it is not tied to a stage.
    /// </summary>
    static EventModeMissionData Mission(int id, eMissionType type, eMissionAuthority authority, int stage, int target) => new()
    {
        EventMode_Mission_GroupID = 1, EventMode_Mission_ID = id, EventMode_Mission_Type = type, EventModeMissionAuthority = authority, EventMode_Mission_SubCondition = stage,
        EventMode_Target_Value = target,
    };
}

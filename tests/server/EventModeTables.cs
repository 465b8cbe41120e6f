namespace Server.Tests;

/// <summary>Two event modes that take turns: stages that all stand open, and a ladder.</summary>
static class EventModeTables
{
    public const int Open = 101, Ladder = 102, SkipPrice = 10, Gift = 100;

    /// <summary>Tasks of the first stage, and those that ask for two matches and for two victories.</summary>
    public const int StageTask = 1, PlayTask = 2, EarlyTask = 3, WinTask = 4;

    /// <summary>The only task of a boss, and its group.</summary>
    public const int BossTask = 4;

    public static readonly object[] All =
    [
        new EventModeCharacterDataContainer
        {
            EventMode_CharacterDataInfo_List = [new() { EventMode_CharacterDataID = 1, Character_ID = TestTables.Face }],
            EventMode_NpcGroupInfo_List =
            [
                .. from mode in new[] { Open, Ladder }
                   from stage in new[] { 1, 2 }
                   select new EventMode_StageGroupInfo { EventMode_NpcDataGroup_ID = mode, EventMode_StageNum_InGroup = stage, EventMode_NpcData = OpponentOf(mode, stage),
                       SkipLevelPriceValue = stage == 1 ? SkipPrice : 0 },
            ],
            EventMode_WinningReward_Info_List =
            [
                .. from mode in new[] { Open, Ladder }
                   from stage in new[] { 1, 2 }
                   from round in mode == Open ? new[] { 1, 2, 3 } : [3]
                   select new EventMode_WinningRewardInfo { Stage_GroupID = mode, StageNumber_InGroup = stage, Winning_Condition = round, Reward_PackageID = TestTables.Small,
                       EventMode_Winning_RewardIdx = 10 * OpponentOf(mode, stage) + round },
            ],
        },
        new EventModeContainer
        {
            EventModeList =
            [
                new() { EventMode_ID = Open, EventMode_Type = EventModeType.EventModeMainTypeA, EventMode_StageGroup_ID = Open, EventMode_Mission_GroupID = Open,
                    AllMissionComplete_Reward = TestTables.Large },
                new() { EventMode_ID = Ladder, EventMode_Type = EventModeType.EventModeMainTypeB, EventMode_StageGroup_ID = Ladder, EventMode_Mission_GroupID = Ladder },
            ],
            EventModeDataList = [.. new[] { Open, Ladder }.Select(mode => new EventModeList { EventMode_List_Index = mode, EventMode_ID = mode, EventMode_Show_State = true })],
            EventModeMissionDataList =
            [
                new() { EventMode_Mission_GroupID = Open, EventMode_Mission_ID = StageTask, EventMode_Mission_SubCondition = 1, EventMode_Mission_Type = eMissionType.WinningUseJab,
                    EventModeMissionAuthority = eMissionAuthority.Achieved, Reward_Package_ID = TestTables.Small },
                new() { EventMode_Mission_GroupID = Open, EventMode_Mission_ID = PlayTask, EventMode_Mission_Type = eMissionType.CountPlayEventMode, EventMode_Target_Value = 2,
                    EventModeMissionAuthority = eMissionAuthority.Unrelated, Reward_Package_ID = TestTables.Small },
                new() { EventMode_Mission_GroupID = Open, EventMode_Mission_ID = WinTask, EventMode_Mission_Type = eMissionType.CountWinEventMode, EventMode_Target_Value = 2,
                    EventModeMissionAuthority = eMissionAuthority.Unrelated, Reward_Package_ID = TestTables.Small },
                new() { EventMode_Mission_GroupID = Open, EventMode_Mission_ID = EarlyTask, EventMode_Mission_SubCondition = Open, EventMode_Mission_Type = eMissionType.CompleteVictory,
                    EventMode_Target_Value = 1, EventModeMissionAuthority = eMissionAuthority.CompleteVictory, Reward_Package_ID = TestTables.Small },
                new() { EventMode_Mission_GroupID = BossTask, EventMode_Mission_ID = BossTask, EventMode_Mission_SubCondition = 1, Reward_Package_ID = TestTables.Small },
                new() { EventMode_Mission_GroupID = Ladder, EventMode_Mission_ID = PlayTask, EventMode_Mission_Type = eMissionType.CountPlayEventMode, EventMode_Target_Value = 2,
                    EventModeMissionAuthority = eMissionAuthority.Unrelated, Reward_Package_ID = TestTables.Small },
            ],
        },
    ];

    public static int OpponentOf(int mode, int stage) => 10 * mode + stage;
}

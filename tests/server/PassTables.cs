namespace Server.Tests;

/// <summary>Two training passes and two season passes, which take turns, and a pass that goes once with the player's level.</summary>
static class PassTables
{
    public const int Training = 1, NextTraining = 2, ThisSeason = 3, NextSeason = 4, StepPass = 5, FirstStep = 51, NextStep = 52;

    public const int TrainingTicket = 701, SeasonTicket = 703, StepTicket = 705, SkipPrice = 3;

    /// <summary>Two matches, up to three times; and from the second week on a box.</summary>
    public const int TwoMatches = 11, OneBox = 21;

    const int Free = TestTables.Small, Paid = TestTables.Large;

    public static readonly object[] All =
    [
        new SeasonPassContainer
        {
            SeasonPassList =
            [
                new() { SeasonPassID = Training, SeasonPassType = 6 }, new() { SeasonPassID = NextTraining, SeasonPassType = 6 },
                new() { SeasonPassID = ThisSeason, SeasonPassType = (int)SeasonPassType.GearUpGrade }, new() { SeasonPassID = NextSeason, SeasonPassType = (int)SeasonPassType.GearUpGrade },
            ],
            SeasonPassDataList =
            [
                .. Enumerable.Range(1, 4).SelectMany(pass => Enumerable.Range(1, 2).Select(level => new SeasonPassData
                {
                    SeasonPassID = pass, SeasonPassLevel = level, RequiredPoint = pass <= NextTraining ? 50 : 1, FreeRewardPackageID = Free, PaidRewardPackageID = Paid,
                    SkipLevelPrice = SkipPrice, SkipLevelPriceSwitch = true,
                })),
            ],
        },
        new MissionPassContainer
        {
            grouplists =
            [
                .. from pass in new[] { Training, NextTraining }
                   from order in new[] { 1, 2 }
                   select new MissionPassGroupData { SeasonPassID = pass, MissionGroupID = 10 * pass + order, GroupOrder = order },
            ],
            lists =
            [
                .. new[] { Training, NextTraining }.SelectMany(pass => new MissionData[]
                {
                    new() { MissionID = TwoMatches, Set_MissionGroupID = 10 * pass + 1, MissionType = eSMissionType.ModeMatch, RequireCntToAchieve = 2, LimitCntToAchieve = 3, Set_ExpValue_Basic = 50,
                        Set_PackageID_Extra = Paid },
                    new() { MissionID = OneBox, Set_MissionGroupID = 10 * pass + 2, MissionType = eSMissionType.TimeBoxOpen, RequireCntToAchieve = 1, LimitCntToAchieve = 1, Set_ExpValue_Basic = 50 },
                }),
            ],
            overrewardlists = [new() { MissionPassID = Training, RewardOrder = 1, RequireOverExp = 50, Set_PackageID_OverLvBonus = Free }],
        },
        new StepSeasonPassContainer
        {
            StepSeasonPassList = [new() { UID = StepPass, PassType = SeasonPassType.StepLevelUpPass }],
            StepSeasonPassGroupList =
            [
                new() { GroupUid = FirstStep, PassUID = StepPass, StepId = 1, DisplayStartLevel = 1, Unlock_AchvID = TestTables.KindGoals + (int)AchievementType.PLAYER_LEVEL },
                new() { GroupUid = NextStep, PassUID = StepPass, StepId = 2, DisplayStartLevel = 2, Unlock_AchvID = TestTables.KindGoals + (int)AchievementType.PLAYER_LEVEL },
            ],
            StepSeasonPassRewardList =
            [
                .. new[] { FirstStep, NextStep }.Select(step => new StepSeasonPassData { GroupUid = step, PassLevel = 1, RequiredPoint = 1, FreeRewardPackageID = Free, PaidRewardPackageID = Paid }),
            ],
        },
        new SeasonPassProductContainer { items = [new() { productID = TrainingTicket, TargetSeasonPassID = Training }, new() { productID = SeasonTicket, TargetSeasonPassID = ThisSeason }] },
        new StepSeasonPassProductContainer { items = [new() { productID = StepTicket, TargetStepSeasonPasssGroupUID = FirstStep }] },
    ];
}

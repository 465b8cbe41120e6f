namespace Server.Tests;

/// <summary>What else fills a player's days. The files in tests/server/days say line by line what he is told and what is kept of him; see <see cref="AnswerNotes"/>.</summary>
public sealed partial class PriceTests
{
    /// <summary>Whatever belongs to his days.</summary>
    static readonly HashSet<string> _ofDays =
    [
        nameof(Achieved), nameof(Boxers), nameof(CoachList), nameof(GuideStarts), nameof(GymGoods), nameof(HeardLessons), nameof(HeldMissions), nameof(HiredStaff), nameof(LetterBox),
        nameof(LoginKeys), nameof(MissionDay), nameof(PlayerVip), nameof(PlayRecord), nameof(PlayerWealthGymPoint), nameof(ProfileData), nameof(RepeatCounts), nameof(Riches), nameof(SeenSights),
        nameof(StaffBet), nameof(StatData), nameof(Targets), nameof(Tickets), nameof(Visits), nameof(WatchedFilms),
    ];

    [Test]
    public void HowHeTrains()
    {
        var notes = Begin("Gym/RequestGymInfo");
        var partner = Partner();
        _server.Change(account =>
        {
            account.Change<Boxers>().Main!.skillpoint = 200;
            account.Change<PlayerVip>().Set(50001, 0, 500, 0);
        });
        notes.Note("a partner has come");
        (string, object)[] training = [("CHARACTER_ID", Boxer), ("GOODS_SLOT", new[] { 1, 4 }), ("GOODS_STAT", new[] { 0, 1 })];
        notes.Ask("Gym/RequestTraining", training);
        notes.Ask("Gym/RequestIntensiveTraining", [.. training, ("TRAINING_CNT", 1), ("PARTNER_CHARACTER_ID", partner)]);
        notes.Ask("Gym/RequestUnlockSlot");
        notes.Ask("Gym/RequestInstallSportingGoods", ("GOODS_ID", 7));
        notes.Ask("Gym/RequestLevelupSportingGoods", ("GOODS_ID", 7));
        notes.Ask("Gym/RequestRepairSportingGoods", ("GOODS_LIST", new[] { 1 }));
        notes.Ask("Gym/RequestAcquireSparingSkill", ("A_CH_ID", Boxer), ("D_CH_ID", partner), ("FREE", true));
        notes.Ask("Gym/RequestUpdateSparingSkillTime", ("A_CH_ID", Boxer));

        notes.Ask("Training/requestCoaches");
        notes.Ask("Training/requestWorkStart", ("COACH_ID", 0), ("TASK_COUNT", 2));
        notes.Ask("Training/requestTrainingAD", ("COACH_ID", 0), ("AD_ID", 5));
        notes.Ask("Training/requestWorkImmediateDone", ("COACH_ID", 0));
        notes.Ask("Training/requestWorkDone", ("COACH_ID", 0));
        notes.Ask("Training/requestEmployCoach", ("COACH_ID", 2));
        notes.Ask("Training/requestWorkStart", ("COACH_ID", 2), ("TASK_VALUE", (int)CoachTable.Instance.GetCoach(2)!.TrainableStats[0].Stats_ID));
        notes.Ask("Training/requestWorkCancel", ("COACH_ID", 2));
        notes.Ask("Training/requestStatPurchase", ("COACH_ID", 2), ("STAT_ID", (int)CoachTable.Instance.GetCoach(2)!.TrainableStats[0].Stats_ID));

        foreach (var (what, skill, levels) in new[]
        {
            ("PurchaseSkill", 102, 0), ("StartUpgradeAbility", 102, 10), ("CancelUpgradeAbility", 102, 0), ("StartUpgradeAbility", 102, 10), ("UpgradeImmediately", 102, 0),
            ("PurchaseSkill", 103, 0), ("UpdateSkillAbility", 103, 3), ("UnEquipSkill", 101, 0), ("EquipSkill", 103, 0),
        })
            notes.Ask($"Skill/request{what}", ("CHARACTER_ID", Boxer), ("SKILL_ID", skill), ("SLOT_IDX", 2),
                ("ABILITY_1_INCREASE_VALUE", levels), ("ABILITY_2_INCREASE_VALUE", 0), ("ABILITY_3_INCREASE_VALUE", 0));
        notes.Ask("Skill/requestPurchaseSlot", ("SLOT_IDX", 4));
        notes.Ask("Skill/RequestResetSkill", ("CHARACTER_ID", Boxer));
        notes.Ask("Vip/RequestVipLevelUp", ("VIP_ID", 50001));
        notes.Ask("Vip/RequestEquipVip", ("CHARACTER_ID", Boxer), ("VIPID", 50001));
        notes.Ask("Staff/RequestStaffInfo");
        notes.Ask("Staff/RequestStaffPurchase", ("TODAY_STAFF", true));
        notes.Ask("Staff/RequestStaffPurchase", ("STAFF_PURCHASE_ID", 70021));
        notes.Ask("Staff/RequestStaffAD", ("STAFF_PURCHASE_ID", 3), ("AD_ID", 13));
        notes.Ask("Staff/RequestAllStaffPurchase");
        notes.Compare("days/HowHeTrains");
    }

    [Test]
    public void WhatHeReaches()
    {
        var notes = Begin(ZRServiceAddress.url_requestSuperRichMissionInfo);
        foreach (var path in new[] { "Achievement/RequestAchievementList", "DailyMission/RequestGetDailyMission", "Achievement/RequestRepeatAchievementList", "PublicTarget/RequestPublicTargetInfo" })
            notes.Ask(path);
        _server.Change(account =>
        {
            foreach (var deed in Enumerable.Range(0, 30).SelectMany(_ => new[] { Deed.PlayMatch, Deed.WinMatch }))
                account.Did(deed, 1, (int)MatchType.CHALLENGER);
            account.Change<HeldMissions>().Missions.ForEach(held => held.Value = Plenty);
        });
        notes.Note("he has won");
        var reached = AchievementTable.Items.Values.Where(row => !row.IsMission && row.UnlockID <= 0 && AchievementProgress.IsReached(_server.Account, row)).Select(row => row.AchievementID).ToList();
        notes.Ask("Achievement/RequestAchievementComplete", ("ACHIEVEMENT_ID", reached[0]));
        notes.Ask("Achievement/RequestAchievementCompleteList", ("ACHIEVEMENT_LIST", reached[1..4]));
        notes.Ask("Achievement/RequestAchievementRegister", ("ACHIEVEMENT_ID", reached[0]));
        notes.Ask("DailyMission/RequestCompletedDailyMission", ("MISSION_ID", DailyMissionTable.Instance.GetTodayMission(_server.Now.UtcDateTime)!.Places[0]));
        var wish = _server.Account.Get<HeldMissions>().Missions[0];
        notes.Ask(ZRServiceAddress.url_requestSuperRichMissionReward, ("PERIOD_TYPE", (int)wish.PeriodType), ("ID", wish.ID));
        notes.Ask("PublicTarget/RequestPublicTargetGuideProcessDataUpdate", ("GUIDEPROCESS_ID_LIST", new[] { 1, 4 }));
        notes.Ask("Game/RequestTractionReward", ("TYPE", 1));
        notes.Ask("Event/RequestTicketEventInfo");
        notes.Ask("Tutorial/RequestEndTutorial", ("TUTORIAL_ID", (int)ConstantTable.Instance[ConstantsType.SponsorGuideTutorialID]));
        notes.Ask("Tutorial/RequestGetIndicator");
        notes.Ask("SuperRich/RequestButSuperRichItem", ("BUY_ITEMID", SuperRichTable.Items.Values.First(row => row is { IsActive: true, PriceValue: > 0 }).Id));
        notes.Ask("SuperRich/RequestSuperRichInfo");
        foreach (var days in new[] { 1, 1, 20 })
        {
            _server.Now += TimeSpan.FromDays(days);
            _server.Login();
            Tell(notes);
            notes.Ask("Game/RequestGameEvent");
        }
        notes.Compare("days/WhatHeReaches");
    }

    [Test]
    public void WhoHeIs()
    {
        var notes = Begin("UserData/DownloadUserData");
        notes.Ask("UserData/ChangeUserIntro", ("USER_INTRO_MSG", "Hello"));
        notes.Ask("Character/requestChangeUserProfile", ("PRODUCT_ID", 10), ("CHANGE_COUNTRY", "KR"));
        var other = new Guest(_server);
        other.Begin("Berta");
        var name = ShopTable.Items.Values.First(row => row.used && GameItemTable.Instance.FindItemByProductId(row.productID) is ConsumeItemData { consumeType: ConsumeType.CHANGE_NAME }).productID;
        Assert.That(new[] { "berta", "B", "Anna" }.Select(wish => (int)_server.Send("Character/requestChangeUserProfile", ("PRODUCT_ID", name), ("CHANGE_NAME", wish))["RESULT"]), Has.None.Zero);
        notes.Ask("Character/requestChangeUserProfile", ("PRODUCT_ID", name), ("CHANGE_NAME", "Anna Bell"));
        notes.Ask("Shop/RequestPurchaseProfile", ("PROFILE_ID", 71026));
        notes.Ask("Game/UpdateProfileUrl", ("PROFILE_IMG_URL", ProfileItemTable.Instance[71026]!.ImgUrl));
        notes.Ask("UserData/PlayedUserData", ("TARGET_MEMBER_IDX", People.Regular(2)));
        notes.Ask("Profile/RequestPlayRecord", ("TARGET_MEMBER_IDX", People.Regular(2)));
        notes.Ask("Profile/RequestProfile", ("TARGET_MEMBER_IDX", People.Regular(2)));
        notes.Ask("Profile/RequestProfile", ("TARGET_MEMBER_IDX", _server.Member));
        notes.Ask("GameAuth/AppleTransferTermsConfirm");
        notes.Ask("GameAuth/SetPlatformLink", ("PLATFORM_INFO", new PlatformInfo { PlatformId = "anna", PlatformToken = "secret", PlatformType = PlatformType.Facebook }));
        notes.Compare("days/WhoHeIs");
    }

    AnswerNotes Begin(string path)
    {
        var notes = new AnswerNotes(_server, _ofDays.Contains) { MostRows = 8 };
        notes.Note("before");
        notes.Ask(path);
        return notes;
    }

    /// <summary>What he is told of his days when he comes.</summary>
    static void Tell(AnswerNotes notes)
    {
        notes.IsTold = new HashSet<string>
        {
            "ACHIEVEMENTS", "ATTEND_INFO", "BG_SEASON_KEY", "CHARACTER_STAT_LIST", "COACHES", "CURRENT_INDICATOR_STATE", "EVENT_TRACTION_DATA", "EXP_EVENT_INFO", "GAME_EVENT",
            "GAME_EVENT_ATTEND_REWARD", "GYM_ON", "GYM_PRODUCT_SALES_SCHEDULE", "INDICATOR_LIST", "LAST_LOGIN_DAY", "PLAYER_VIP", "PUBLIC_TARGET_INFO_LIST", "PUBLIC_TARGET_MISSION_LIST",
            "RANKING_REFRESH_TIME", "REPEAT_ACHIEVEMENTS", "STARPOINT_BUFF_EVENT_SCALE", "STARPOINT_BUFF_EVENT_SCHDULE", "SUPERRICH_EVENT_MISSION_INFO_LIST", "SUPERRICH_INFO",
            "TICKETEVENT_INFO", "TICKETEVENT_REWARD", "TUTORIAL_LIST", "USER_TRACTION_INFO", "WINNINGBOX_EVENT_SCHDULE",
        }.Contains;
        notes.Ask("Game/requestGameData");
        notes.IsTold = _ => true;
    }
}

namespace Game.Net;

/// <summary>
/// What the game-data answer holds beside the keys that single modules read themselves. A feature adds a line for each key that
/// its server side sends; its manager finds the value in the <see cref="Intent"/> under the same key.
/// </summary>
static class GameDataKeys
{
    static readonly GameDataKey[] all =
    [
        Always<List<PlayLog>>("PLAY_RECORD"),
        Always<StatData>("TRAINING_DATA", to: "PLAYER_STAT"),
        Always<StatData>("CHARACTER_STAT"),
        Always<List<SkillItem>>("SKILL_DATA", to: "PLAYER_SKILL"),
        If<DivisionRankingItem>("LEAGUE_DATA", to: "PLAYER_LEAGUE_DATA"),
        Always<ProfileData>("USER_DATA"),
        Always<List<InventoryItem>>("USER_INVENTORY"),
        Always<List<GearItem>>("GEAR_LIST"),
        Always<List<ExperienceData>>("PURCHASED_GEARS"),
        Always<List<ArcadeClearProgress>>("ARCADE_PROGRESS"),
        Always<List<AchievementStatus>>("ACHIEVEMENTS"),
        Always<List<RepeatAchievementStatus>>("REPEAT_ACHIEVEMENTS"),
        Always<List<CoachStatus>>("COACHES"),
        new("DIVISION_RANKING", "DIVISION_RANKING", Missing.IsReadToo, answer => DivisionRanking.Parse(answer["DIVISION_RANKING"])),
        Always<List<MatchLogItem>>("MATCH_LOG"),
        Always<List<SkillSlotItem>>("SKILL_SLOTS"),
        Always<List<SkillItem>>("PURCHASED_SKILLS"),
        Always<List<InGameEventInfo>>("INGAME_EVENT_LIST"),
        Always<List<GachaDiscountData>>("GACHA_DISCOUNT_LIST"),
        Always<DateTime>("RANKING_REFRESH_TIME"),
        Always<List<PurchaseCountInfo>>("PURCHASEINFO_LIST"),
        Always<int>("SUBSCRIPTION_STATUS"),
        Always<List<ClanLevelExpInfo>>("CLAN_LEVEL_TABLE"),
        Always<List<ResourceItem>>("RESOURCE_LIST"),
        Always<List<CostumeSetInfo>>("COSTUME_SET_LIST"),
        If<DailyMissionStatus>("MISSION_DATA"),
        If<bool>("IS_LOGIN_RESTORE"),
        If<int>("FACEBOOK_INVITED_COUNT"),
        If<int>("TODAY_FACEBOOK_INVITE_COUNT"),
        If<PlayerWealth>("WEALTH_DATA"),
        If<PlayerWealthGymPoint>("WEALTH_GYM_POINT"),
        If<List<VipInfo>>("VIP_INFO_LIST"),
        If<PlayerVip>("PLAYER_VIP"),
        If<int>("TIER_DATA"),
        If<List<CRMConditionInfo>>("CRM_LIST"),
        If<List<TermInfo>>("TERMPRODUCT_INFO"),
        If<bool>("ATTENDANCE_PRODUCT_REWARD"),
        If<List<LimitedProduct>>("OTHER_SHOP_INFO"),
        If<DateTime>("SUBSCRIPTION_EXPIREDDATE"),
        If<SubscriptionAutoInfo>("SUBSCRIPTION_INFO"),
        If<List<GearPotentialInfo>>("GEAR_POTENTIAL_INFO_LIST"),
        If<List<GearPotentialSeasonInfo>>("GEAR_POTENTIAL_SEASON_ACHIEVEMENT_LIST"),
        If<List<GearPotentialSeasonMissionInfo>>("GEAR_POTENTIAL_SEASON_MISSION_LIST"),
        If<List<SuperRichEventMissionInfo>>("SUPERRICH_EVENT_MISSION_INFO_LIST"),
        If<List<GearPotentialSeasonInfo>>("GEAR_POTENTIAL_SEASON_INFO_LIST"),
        OrDefault<int>("LOSING_STREAK"),
        OrDefault<int>("LAST_LOGIN_DAY", to: "LAST_LOGIN_TERM"),
        If<bool>("BLINDMATCH_ON"),
        If<bool>("SUBSCRIPTION_BTN_ON"),
        If<bool>("TOP_DIVISION_BLINDMATCH_ON"),
        If<bool>("TOURNAMENT_ON"),
        If<bool>("CLANMATCH_ON"),
        If<bool>("COSTUME_COLLECTION_ON"),
        If<bool>("STARPOINT_ROAD_ON"),
        If<Dictionary<int, StatData>>("CHARACTER_STAT_LIST"),
        If<bool>("DISABLE_GEAR_MODIFY"),
        If<long>("WEEK_INDEX_BASE_DATETIME"),
        If<bool>("FIRST_BILL_STATE"),
        If<long>("FI_EVENT_END_TIME"),
        new("GAME_EVENT", "GAME_EVENT", Missing.MeansNothing, answer => answer["GAME_EVENT"]!.Select(ReadEvent).ToList()),
        If<List<GameEventAttendReward>>("GAME_EVENT_ATTEND_REWARD"),
        If<bool>("SYSTEMMSG_ON"),
        If<string>("SYSTEMMSG_STRING_TITLE_ID"),
        If<string>("SYSTEMMSG_STRING_MESSAGE_ID"),
        If<TicketEventInfo>("TICKETEVENT_INFO"),
        If<List<TicketEventReward>>("TICKETEVENT_REWARD"),
        If<Dictionary<long, TotalWinCnt>>("TOP_RECORD_INFO"),
        If<string>("CLAN_BANNERIMG_URL"),
        OrDefault<OmegaSet>("OMEGA_EFFECT"),
        If<List<TractionDataInfo>>("USER_TRACTION_INFO"),
        If<List<CostumeCollectionListInfo>>("COSTUME_COLLECTION_STAT_LIST"),
        If<List<CRMImageUrlData>>("CRM_URL_INFO"),
        If<List<ClanShopInfo>>("CLAN_SHOP_INFO"),
        If<List<MasterLeagueShopInfo>>("MASTERLEAGUE_SHOP_INFO"),
        If<List<KoutShopInfo>>("KOUT_SHOP_INFO"),
        If<DateTime>("CLAN_SHOP_EXPIRED_DATE"),
        If<DateTime>("CLANMATCH_SEASON_END_DATE"),
        If<DateTime>("CLANMATCH_MATCH_END_DATE"),
        If<int>("CLANMATCH_SEASON_NUMBER"),
        If<int>("CLANMATCH_SEASON_REWARD_NUMBER"),
        If<List<Sale_Event_Info>>("SALE_EVENT_INFO"),
        If<List<ShopEventData>>("SHOP_EVENT_DATA"),
        If<List<ShopConditionInfo>>("SHOP_CONDITION_LIST"),
        If<List<PublicTargetInfo>>("PUBLIC_TARGET_INFO_LIST"),
        If<List<FriendlyMatchLogItem>>("FRIENDLY_MATCH_LOG"),
        If<List<FriendProfileData>>("FRIENDS_LIST"),
        If<List<StarPointRoadProgressData>>("STARPOINT_ROAD_PROGRESS"),
        If<StarPointRoadEventInfo>("STARPOINT_ROAD_EVENT_INFO"),
        If<bool>("CLANMATCH_SEASON_REWARD_GET"),
        Always<GearItem>("EQUIPPED_GLOVE"),
        Always<List<InventoryItem>>("EQUIPPED_COSTUMES"),
        If<List<PresetChacterInfo>>("PRESET_CHARACTER_INFO"),
        If<List<CostumeSlotItem>>("PRESET_EQUIPPED_COSTUMES"),
        If<List<MotionSlotItem>>("PRESET_EQUIPPED_MOTIONS"),
        Always<List<GearSlotItem>>("EQUIPPED_GEAR_SLOT"),
        If<List<EventMode_MissionRewardProgress>>("EVENTMODE_MISSION_PROGRESS"),
        If<List<EventMode_RewardProgress>>("EVENTMODE_WINNING_REWARD_PROGRESS"),
        If<List<int>>("EVENTMODE_ALL_MISSION_COMPLETE_REWARD_LIST"),
        If<MasterLeagueScheduleInfo>("MASTERLEAGUE_SCHEDULE_INFO"),
        If<int>("MASTERLEAGUE_STATE"),
        If<int>("MASTERLEAGUE_GAME_NUMBER"),
        If<int>("MEMBER_STATE"),
        If<int>("MASTERLEAGUE_PRELIMINARY_ROUND"),
        If<int>("LAST_SEASON_RANKING"),
        If<int>("LAST_SEASON_SCORE"),
        If<List<MasterLeaguePredictionInfo>>("MASTERLEAGUE_PREDICTION_INFO"),
        If<List<MasterLeagueLastMemberInfo>>("MASTERLEAGUE_LAST_RANK_LIST"),
        If<List<BossBattleInfo>>("BOSS_BATTLE_INFO_LIST"),
        If<List<SeasonPassRewardProgress>>("SEASONPASS_PROGRESS_LIST"),
        If<List<SeasonPassMemberInfo>>("SEASONPASS_STATUS_LIST"),
        If<List<SeasonPassPurchaseInfo>>("SEASONPASS_PURCHASE_LIST"),
        If<List<StepSeasaonDec>>("STEP_SEASON_LIST"),
        If<List<StepSeasonPassPurchase>>("STEP_SEASONPASS_PURCHASES"),
        If<int>("POTEN_SEASON_EVENT_ID"),
        If<List<GearRankInfo>>("GEAR_USED_RANKING_LIST"),
        If<int>("KNOUT_RETRY_SALE"),
        If<List<KnockOutSeasonData>>("KNOCKOUT_SEASON_DATA_LIST"),
        If<GymProductSalesPeriod>("GYM_PRODUCT_SALES_SCHEDULE"),
        new(SavedCustomData.SAVED_CUSTOM_DATA, SavedCustomData.SAVED_CUSTOM_DATA, Missing.IsReadToo, ReadCustomData),
        If<LeagueSchedule>("RIVAL_SCHEDULE"),
        If<LeagueSchedule>("DIVISION_SCHEDULE"),
        If<List<BioInfo>>("BIO_INFO_LIST"),
        If<int>("SEASONMISSION_PASS_ID"),
        If<MissionPassGameInfo>("MISSION_PASS_DATA"),
        If<List<MissionPassMissionInfo>>("MISSION_PASS_MISSION_LIST"),
        If<RivalLeaguePlayerInfo>("RIVAL_PLAYER_DATA"),
        If<List<ProfileImageInfoData>>("PROFILE_IMAGE_INFO"),
        If<List<LaboratoryInfo>>("BATTLELABORATORY_LIST"),
        If<List<TagMatchPlayerRewardInfo>>("TAGMATCH_REWARD_LIST"),
        If<StarPointBuffEventSchuleData>("STARPOINT_BUFF_EVENT_SCHDULE"),
        If<List<WinningBoxEventData>>("WINNINGBOX_EVENT_SCHDULE"),
        If<bool>("BILL_CONSUME_ON"),
        If<List<AdUnit>>(AdManager.AD_DATA_KEY),
        If<List<NotificationGroupItem>>("NOTIFICATION_GROUP_LIST"),
        If<AttendInfo>("ATTEND_INFO"),
        If<bool>("ONLINE_REVENGE"),
        If<List<Exp_Event_Info>>("EXP_EVENT_INFO"),
        If<FriendWebInviteInfo>("FRIEND_WEB_INVITE_INFO"),
        If<List<FriendWebInviteAchievInfo>>("FRIEND_WEB_INVITE_ACHIEV_INFO"),
        If<WelcomeInviteInfo>("WELCOME_INVITE_INFO"),
        If<bool>("PURCHASE_FRIEND_INVITE_PRODUCT"),
        If<LeagueUpInfo>("LEAGUEUP_INFO"),
        If<List<CatalogItemView>>("USER_CATALOG_ITEM_VIEW_LIST"),
    ];

    /// <summary>These come with a refusal, too.</summary>
    static readonly GameDataKey[] always =
    [
        If<List<AttendanceProductInfo>>("ATTENDANCE_PRODUCT_INFO"),
        If<List<CRMConditionInfo>>("ATTENDANCE_PRODUCT_CRM_LIST"),
    ];

    enum Missing
    {
        IsAnError,
        MeansNothing,

        /// <summary>The reader makes something of it.</summary>
        IsReadToo,
    }

    /// <summary>Reads all keys in order. Throws for an answer that lacks what every player has.</summary>
    public static void Read(JsonData answer, Intent it) => Read(all, answer, it);

    /// <summary>Reads what also a refusal can hold.</summary>
    public static void ReadAlways(JsonData? answer, Intent it)
    {
        if (answer != null)
            Read(always, answer, it);
    }

    static void Read(GameDataKey[] keys, JsonData answer, Intent it)
    {
        foreach (var key in keys)
        {
            if (answer.ContainsKey(key.Name) || key.Missing == Missing.IsReadToo)
                it[key.Target] = key.Read(answer);
            else if (key.Missing == Missing.IsAnError)
                throw new InvalidDataException($"The game data lack {key.Name}.");
        }
    }

    static GameDataKey Always<T>(string key, string? to = null) => Key<T>(key, to, Missing.IsAnError);

    static GameDataKey OrDefault<T>(string key, string? to = null) => Key<T>(key, to, Missing.IsReadToo);

    static GameDataKey If<T>(string key, string? to = null) => Key<T>(key, to, Missing.MeansNothing);

    static GameDataKey Key<T>(string key, string? to, Missing missing) =>
        new(key, to ?? key, missing, answer => answer[key] is { } value ? JsonMapper.ToObject<T>(value.ToJson()) : default(T));

    /// <summary>The kind of an event says which record it is.</summary>
    static GameEvent? ReadEvent(JsonData? json) => (string)json!["EVENT_TYPE"] switch
    {
        "Login" or "LongtermLogin" => JsonMapper.ToObject<GameEventAttend>(json.ToJson()),
        "WebImage" or "WebEvent" => JsonMapper.ToObject<GameEventWeb>(json.ToJson()),
        _ => JsonMapper.ToObject<GameEvent>(json.ToJson()),
    };

    /// <summary>A text that holds the record. The server gets one from us when it has none.</summary>
    static SavedCustomData? ReadCustomData(JsonData answer) => answer.ContainsKey(SavedCustomData.SAVED_CUSTOM_DATA)
        ? JsonMapper.ToObject<SavedCustomData>((string)answer[SavedCustomData.SAVED_CUSTOM_DATA])
        : new SavedCustomData { ForceSend = true };

    sealed record GameDataKey(string Name, string Target, Missing Missing, Func<JsonData, object?> Read);
}

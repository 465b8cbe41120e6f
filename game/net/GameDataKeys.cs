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
        Always<ProfileData>("USER_DATA"),
        Always<List<InventoryItem>>("USER_INVENTORY"),
        Always<List<GearItem>>("GEAR_LIST"),
        Always<List<ExperienceData>>("PURCHASED_GEARS"),
        Always<List<SkillSlotItem>>("SKILL_SLOTS"),
        Always<List<SkillItem>>("PURCHASED_SKILLS"),
        Always<DateTime>("RANKING_REFRESH_TIME"),
        Always<int>("SUBSCRIPTION_STATUS"),
        Always<List<ResourceItem>>("RESOURCE_LIST"),
        If<bool>("IS_LOGIN_RESTORE"),
        If<int>("FACEBOOK_INVITED_COUNT"),
        If<int>("TODAY_FACEBOOK_INVITE_COUNT"),
        If<PlayerWealth>("WEALTH_DATA"),
        If<PlayerWealthGymPoint>("WEALTH_GYM_POINT"),
        If<List<VipInfo>>("VIP_INFO_LIST"),
        If<PlayerVip>("PLAYER_VIP"),
        If<int>("TIER_DATA"),
        If<bool>("ATTENDANCE_PRODUCT_REWARD"),
        If<DateTime>("SUBSCRIPTION_EXPIREDDATE"),
        If<List<GearPotentialInfo>>("GEAR_POTENTIAL_INFO_LIST"),
        OrDefault<int>("LOSING_STREAK"),
        OrDefault<int>("LAST_LOGIN_DAY", to: "LAST_LOGIN_TERM"),
        If<bool>("BLINDMATCH_ON"),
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
        If<bool>("SYSTEMMSG_ON"),
        If<string>("SYSTEMMSG_STRING_TITLE_ID"),
        If<string>("SYSTEMMSG_STRING_MESSAGE_ID"),
        If<string>("CLAN_BANNERIMG_URL"),
        OrDefault<OmegaSet>("OMEGA_EFFECT"),
        If<List<CostumeCollectionListInfo>>("COSTUME_COLLECTION_STAT_LIST"),
        If<DateTime>("CLAN_SHOP_EXPIRED_DATE"),
        If<DateTime>("CLANMATCH_SEASON_END_DATE"),
        If<DateTime>("CLANMATCH_MATCH_END_DATE"),
        If<int>("CLANMATCH_SEASON_NUMBER"),
        If<int>("CLANMATCH_SEASON_REWARD_NUMBER"),
        If<bool>("CLANMATCH_SEASON_REWARD_GET"),
        Always<GearItem>("EQUIPPED_GLOVE"),
        Always<List<InventoryItem>>("EQUIPPED_COSTUMES"),
        If<List<PresetChacterInfo>>("PRESET_CHARACTER_INFO"),
        If<List<CostumeSlotItem>>("PRESET_EQUIPPED_COSTUMES"),
        If<List<MotionSlotItem>>("PRESET_EQUIPPED_MOTIONS"),
        Always<List<GearSlotItem>>("EQUIPPED_GEAR_SLOT"),
        If<List<int>>("EVENTMODE_ALL_MISSION_COMPLETE_REWARD_LIST"),
        If<int>("MASTERLEAGUE_STATE"),
        If<int>("MASTERLEAGUE_GAME_NUMBER"),
        If<int>("MEMBER_STATE"),
        If<int>("MASTERLEAGUE_PRELIMINARY_ROUND"),
        If<int>("LAST_SEASON_RANKING"),
        If<int>("LAST_SEASON_SCORE"),
        If<int>("POTEN_SEASON_EVENT_ID"),
        If<List<GearRankInfo>>("GEAR_USED_RANKING_LIST"),
        If<int>("KNOUT_RETRY_SALE"),
        If<List<BioInfo>>("BIO_INFO_LIST"),
        If<int>("SEASONMISSION_PASS_ID"),
        If<bool>("BILL_CONSUME_ON"),
        If<List<NotificationGroupItem>>("NOTIFICATION_GROUP_LIST"),
        If<bool>("ONLINE_REVENGE"),
        If<FriendWebInviteInfo>("FRIEND_WEB_INVITE_INFO"),
        If<List<FriendWebInviteAchievInfo>>("FRIEND_WEB_INVITE_ACHIEV_INFO"),
        If<WelcomeInviteInfo>("WELCOME_INVITE_INFO"),
        If<bool>("PURCHASE_FRIEND_INVITE_PRODUCT"),
        If<List<CatalogItemView>>("USER_CATALOG_ITEM_VIEW_LIST"),
    ];

    /// <summary>Reads them in order. Throws for an answer that lacks what every player has.</summary>
    public static void Read(JsonData answer, Intent it)
    {
        foreach (var key in all)
        {
            if (answer.ContainsKey(key.Name))
                it[key.Target] = key.Read(answer);
            else if (key.Missing == Missing.IsAnError)
                throw new InvalidDataException($"The game data lack {key.Name}.");
            else if (key.Missing == Missing.MeansDefault)
                it[key.Target] = key.Default;
        }
    }

    static GameDataKey Always<T>(string key, string? to = null) => Key<T>(key, to, Missing.IsAnError);

    static GameDataKey OrDefault<T>(string key, string? to = null) => Key<T>(key, to, Missing.MeansDefault);

    static GameDataKey If<T>(string key, string? to = null) => Key<T>(key, to, Missing.MeansNothing);

    static GameDataKey Key<T>(string key, string? to, Missing missing) =>
        new(key, to ?? key, missing, default(T), answer => JsonMapper.ToObject<T>(answer[key]!.ToJson()));

    enum Missing
    {
        IsAnError,
        MeansDefault,
        MeansNothing,
    }

    sealed record GameDataKey(string Name, string Target, Missing Missing, object? Default, Func<JsonData, object?> Read);
}

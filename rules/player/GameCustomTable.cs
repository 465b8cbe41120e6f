namespace Rules.Player;

/// <summary>A value by name, as text with the name of its type.</summary>
public sealed class GameCustomData
{
    public string ItemKey = "";

    /// <summary>One of <see cref="ConstantsStringDataType"/>.</summary>
    public string ItemType = ConstantsStringDataType.STRING;
    public string ItemValue = "";

    Tuple<string, DateTime>? _date;

    public string GetString() => ItemType.Equals(ConstantsStringDataType.STRING, StringComparison.OrdinalIgnoreCase)
        ? ItemValue
        : throw new InvalidOperationException("type is not string");

    public int GetInt() => int.Parse(ItemValue, CultureInfo.InvariantCulture);

    public bool GetBool() => bool.Parse(ItemValue);

    public float GetFloat() => float.Parse(ItemValue, CultureInfo.InvariantCulture);

    /// <summary>Calendars ask for the same date all the time, so it is read once.</summary>
    public DateTime GetDateTime()
    {
        if (_date is not { } read || !ReferenceEquals(read.Item1, ItemValue))
            _date = read = Tuple.Create(ItemValue, DateTime.Parse(ItemValue, XmlUtil.DateTimeFormatter));
        return read.Item2;
    }

    /// <summary>Spans are written in ticks.</summary>
    public TimeSpan GetTimeSpan() => long.TryParse(ItemValue, CultureInfo.InvariantCulture, out var ticks)
        ? new TimeSpan(ticks)
        : throw new InvalidOperationException("type is not timeSpan");
}

public sealed class GameCustomContainer : TableContainer
{
    [Rows("GameCustom")] public List<GameCustomData> items = [];
}

/// <summary>
/// Values that are tuned by name, where a constant's number does not do: texts, addresses, spans. A missing one has the value that
/// harms least.
/// </summary>
public sealed class GameCustomTable : BaseTable<string, GameCustomData, GameCustomContainer, GameCustomTable>
{
    public GameCustomData? FindOne(string key) => Get(key);

    public GameCustomData? FindOne(string format, params object[] args) => Get(string.Format(CultureInfo.InvariantCulture, format, args));

    public string? GetStringValue(string key) => FindOne(key)?.GetString();

    public int GetIntValue(string key) => Int(key);

    // Time and rest
    public TimeSpan GetApChargeTerm() => Span("_QN_AP_CHARGE_TERM");
    public TimeSpan GetResetUserTermStandard() => Span("_QN_REST_USER_TERM_STANDARD");
    public TimeSpan GetGameFriendGiftApTerm() => Span("_QN_GAME_FRIEND_GIFT_AP_TERM");
    public TimeSpan GetGameRestFriendGiftApTerm() => Span("_QN_GAME_REST_FRIEND_GIFT_AP_TERM");

    /// <summary>Whether a time lies in the quiet hours of the night, bounds included.</summary>
    public bool isMidnightTime(DateTime t) =>
        FindOne("ZR_MIDNIGHT_START_TIME") is { } start && FindOne("ZR_MIDNIGHT_END_TIME") is { } end
        && IsBetween(t.TimeOfDay, start.GetDateTime().TimeOfDay, end.GetDateTime().TimeOfDay);

    /// <summary>An end before the start lies on the next day.</summary>
    static bool IsBetween(TimeSpan time, TimeSpan start, TimeSpan end) => start <= end ? time >= start && time <= end : time >= start || time <= end;

    // Friends
    public string GetResetFriendPointRewardType() => Text("KV_REST_FRIEND_REWARD_TYPE");
    public int GetResetFriendPointRewardId() => Int("KV_REST_FRIEND_REWARD_ID");
    public int GetResetFriendPointRewardValue() => Int("KV_REST_FRIEND_REWARD_VALUE");

    /// <summary>Packages for whoever was brought along by a friend.</summary>
    public List<int> GetWelcomePackages() => XmlUtil.Numbers(Text("FRIEND_INVITE_WELCOME_PACKAGES"));

    /// <summary>What certain products bring both the buyer and the friend who brought him along.</summary>
    public int GetFriendGiftPackage() => Int("FRIEND_INVITE_PRODUCT_PACKAGE");

    // Gear and training
    public float GetGloveUpgradeExpRate(GearItemData row) =>
        Rate($"ZR_GLOVE_UPGRADE_EXP_RATE_{row.mainOptionType.ToString().ToUpperInvariant()}_{row.rarity}");
    public float GetSkillUpgradeTimeRate(int skillId) => Rate($"ZR_SKILL_UPGRADE_TIME_RATE_{skillId}");
    public float GetAlbaGoldRate() => Rate("ZR_ALBA_GOLD_RATE");
    public float GetGloveToBlackGoldRate() => Rate("ZR_GLOVE_TO_BLACKGOLD_RATE");
    public string? GetMasteryIconColor(int level) => GetStringValue($"CharacrterMasteryColor_Level{level}");
    public string GetGearOverPower_MaterialType() => Text("GearOverPower_MaterialType");
    public int GetGearOverPowerMaterialID() => Int("GearOverPower_MaterialID");
    public int GetGearOverPowerMaterialValue() => Int("GearOverPower_MaterialValue");
    public string GetGearRandomOverPower_MaterialType() => Text("GearRandomOverPower_MaterialType");
    public int GetGearRandomOverPower_MaterialID() => Int("GearRandomOverPower_MaterialID");
    public int GetGearRandomOverPower_MaterialValue() => Int("GearRandomOverPower_MaterialValue");
    public int GetPotentialPowerOpenPriceValue(int grade) => Int($"PotentialPowerOpenPrice_Grade{grade}");

    // Matches
    public int GetMatchEventTriggerCount() => Int("ZR_CHAMPION_LEAGUE_EVENT_TRIGGER_COUNT", -1);
    public string GetMatchEventBotIDs() => Text("ZR_CHAMPION_LEAGUE_EVENT_NPC");
    public int GetRankerMatchChargeProductID() => Int("ZR_RANKER_MATCH_POINT_CHARGE_PRODUCT_ID");
    public int GetRankerMatchPointUseMax() => Int("ZR_RANKER_MATCH_POINT_USE_MAX", 50);

    // Clans
    public DateTime GetClanWeekIndexBaseDateTime() => FindOne("ZR_CLAN_WAR_START_DATE")?.GetDateTime() ?? DateTime.MinValue;
    public int GetClanWarMaxAttackCount() => Int("ZR_CLAN_WAR_MAX_ATTACK_COUNT", 3);
    public int GetClanWarChainBonusValue() => Int("ZR_CLAN_WAR_CHAIN_BONUS_VALUE");
    public int GetClanMemberMaxCount() => Int("KV_CLAN_MEMBER_COUNT_MAX");
    public int GetClanCreateCost() => Int("KV_CLAN_CREATE_COST");
    public string GetClanCreateCostCashTypeString() => Text("KV_CLAN_CREATE_COST_TYPE");
    public bool GetClanCreateCostCashType() => RewardTypes.IsCash(GetClanCreateCostCashTypeString());
    public int GetClanChangeMarkCost() => Int("KV_CLAN_MARK_CHANGE_COST");
    public int GetClanChangeNameCost() => Int("KV_CLAN_CLANNAME_CHANGE_COST");
    public string GetClanChangeNameCostCashTypeString() => Text("KV_CLAN_CLANNAME_CHANGE_COST_TYPE");
    public string GetClanBattleFightStageName() => Text("ZR_CLAN_BATTLE_STAGE");

    // Shops
    public string GetGoldShopInfoUrl() => Text("ZR_GOLDSHOP_INFO_URL");
    public string GetDiamondShopInfoUrl() => Text("ZR_DIAMONDSHOP_INFO_URL");
    public string GetConsumeShopInfoUrl() => Text("ZR_CONSUMESHOP_INFO_URL");
    public string GetGloveShopInfoUrl() => Text("ZR_GLOVESHOP_INFO_URL");
    public string GetCostumeShopInfoUrl() => Text("ZR_COSTUMESHOP_INFO_URL");
    public string GetAndroidReviewUrl() => Text("ZR_ANDROID_REVIEW_URL");
    public string GetCostumeCRMImage() => Text("BANNER_COSTUME_SEASON_SHOP_LINKED");

    // Events and passes
    public string GetEventModeTypeBKey(string c, int v) => Text($"{c}{v}");
    public string GetEventModeTypeBPopupStringKey(string c, int v) => Text($"Popup{c}{v}");
    public string GetEventModeTypeBSubTitleKey(string c, int v) => Text($"SubTitle{c}{v}");
    public string GetEventModeTypeBPopupButtonStringKey(string c) => Text($"PopupButton{c}");
    public string GetEventModeTypeBSkipLevelPaymentType() => Text("EventModeTypeB_SkipLevel_PaymentType");
    public string GetSeasonPassSkipLevelPaymentType() => Text("SeasonPass_SkipLevel_PaymentType");

    // What happens again and again
    /// <summary>How many periods are over; false before the first begins.</summary>
    public bool GetSchedule(DateTime now, eScheduleType type, out int count)
    {
        var begun = Running(now, type, out var row, out var elapsed);
        count = begun && row!.Term > 0 ? (int)(elapsed / row.Term) : 0;
        return begun;
    }

    /// <summary>When the running period began.</summary>
    public bool GetScheduleStartTime(DateTime now, eScheduleType type, out DateTime start)
    {
        var begun = Running(now, type, out var row, out var elapsed);
        start = begun ? row!.StartTime.AddSeconds(row.Term > 0 ? elapsed - elapsed % row.Term : 0) : default;
        return begun;
    }

    /// <summary>The seconds that the running period still has; not above 0 when it has no end.</summary>
    public bool GetScheduleRemainTime(DateTime now, eScheduleType type, out long remain)
    {
        var begun = Running(now, type, out var row, out var elapsed);
        remain = !begun ? 0 : row!.Term switch
        {
            > 0 => row.Term - elapsed % row.Term,
            0 => -elapsed,
            _ => -1,
        };
        return begun;
    }

    /// <summary>The seconds to the next midnight.</summary>
    public long GetNextDailyReward(DateTime now) => (long)(now.Date.AddDays(1) - now).TotalSeconds;

    protected override bool Build(StringBuilder message, GameCustomContainer container, bool checkValidity) =>
        AddRows(message, container.items, row => row.ItemKey);

    static bool Running(DateTime now, eScheduleType type, out ScheduleData? row, out long elapsed)
    {
        row = ScheduleTable.Instance.Get(type);
        elapsed = row is null ? 0 : (long)Math.Floor((now - row.StartTime).TotalSeconds);
        return row is not null && elapsed >= 0;
    }

    string Text(string key) => GetStringValue(key) ?? "";

    int Int(string key, int otherwise = 0) => FindOne(key)?.GetInt() ?? otherwise;

    float Rate(string key) => FindOne(key)?.GetFloat() ?? 1;

    TimeSpan Span(string key) => FindOne(key)?.GetTimeSpan() ?? TimeSpan.Zero;
}

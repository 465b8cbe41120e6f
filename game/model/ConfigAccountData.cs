namespace Game.Model;

/// <summary>The player's stamina, protections and settings of the account.</summary>
public sealed class ConfigAccountData : IAccountData
{
    public static readonly IntentKey<bool> SYSTEMMSG_ON = new();
    public static readonly IntentKey<string> SYSTEMMSG_STRING_TITLE_ID = new();
    public static readonly IntentKey<string> SYSTEMMSG_STRING_MESSAGE_ID = new();

    long _currentStamina;
    DateTime _lastStaminaCharge;

    public string UID { get; private set; } = "";
    public PlatformType Platform => GameService.loginPlatform;

    /// <summary>Action points. The server charges them; the client never adds any itself.</summary>
    public long CurrentStamina
    {
        get => _currentStamina;
        set
        {
            if (_currentStamina == value)
                return;

            _currentStamina = value;
            if (AccountDataManager.available)
                AccountDataManager.instance.OnAssetChanged();
        }
    }

    /// <summary>What time fills up. Bought stamina may go beyond.</summary>
    public long MaxChargeStamina =>
        (LevelTable.Instance[(short)(AccountDataManager.UserData?.Level ?? 0)]?.maxAp ?? 0) + SubscriptionManager.BenefitOf(eSubscriptionBenefitType.AP_MAX_RETENTION_SUBSCRIBING);

    /// <summary>0 without a maximum.</summary>
    public float CurrentStaminaRatio => MaxChargeStamina == 0 ? 0 : (float)CurrentStamina / MaxChargeStamina;
    public bool IsFullStamina => CurrentStamina >= MaxChargeStamina;

    static long MatchPrice => (long)ConstantTable.Instance[ConstantsType.ChallengeMatchRequireAp];

    /// <summary>Not enough for a match in the league: a point or two that are left help nobody.</summary>
    public bool IsExhausted => CurrentStamina < MatchPrice;

    /// <summary>Nobody can hold more than the maximum.</summary>
    public bool IsStaminaLimited => GameCustomTable.Instance.FindOne("AP_CHARGE_LIMIT")?.GetBool() ?? false;

    /// <summary>Until the next point comes; at 0 or less, ask the server for it.</summary>
    public TimeSpan StaminaChargeRemain => _lastStaminaCharge + GameCustomTable.Instance.GetApChargeTerm() - CommonUtil.UTCNow;
    public TimeSpan ChargeRemainWinningReward => StaminaChargeRemain > TimeSpan.Zero ? StaminaChargeRemain : TimeSpan.Zero;

    /// <summary>Until there is enough for a match in the league.</summary>
    public TimeSpan ChargeRemainMatch => IsExhausted
        ? ChargeRemainWinningReward + ((MatchPrice - CurrentStamina - 1) * GameCustomTable.Instance.GetApChargeTerm()) : TimeSpan.Zero;

    public DateTime superProtectTime { get; private set; }
    public DateTime goldProtectTime { get; private set; }
    public bool IsSuperProtect => superProtectTime > CommonUtil.UTCNow;
    public bool IsGoldProtect => goldProtectTime > CommonUtil.UTCNow;
    public TimeSpan SuperProtectRemainTime => Until(superProtectTime);
    public TimeSpan GoldProtectRemainTime => Until(goldProtectTime);

    /// <summary>The gold protection came from being looted.</summary>
    public bool IsLootingProtect { get; private set; }

    /// <summary>The greatest date when none is scheduled.</summary>
    public DateTime NextExtraIncomeTime { get; private set; } = DateTime.MaxValue;
    public TimeSpan ExtraIncomeRemainTime => Until(NextExtraIncomeTime);

    /// <summary>Minutes added to UTC for the day of the revenge match.</summary>
    public int RevengeMatchTimeZone { get; private set; }

    /// <summary>Reports of cheaters that the player has left.</summary>
    public byte CrackerReportCount { get; set; }

    public bool isSystemMsg_On { get; set; }
    public string systemMsg_Titleid { get; private set; } = "";
    public string systemMsg_id { get; private set; } = "";

    public void OnBreakGoldProtect() => goldProtectTime = DateTime.MinValue;

    public void InitWithIntent(Intent it)
    {
        if (it.Get(AccountDataManager.USER_DATA) is { } profile)
            InitWithProfileData(profile);

        isSystemMsg_On = it.Get(SYSTEMMSG_ON);
        systemMsg_Titleid = it.Get(SYSTEMMSG_STRING_TITLE_ID) ?? "";
        systemMsg_id = it.Get(SYSTEMMSG_STRING_MESSAGE_ID) ?? "";
    }

    public void InitWithProfileData(ProfileData profile)
    {
        UID = profile.UID;
        _lastStaminaCharge = profile.StaminaUpdateTime;
        (superProtectTime, goldProtectTime) = (profile.SuperProtectTime, profile.GoldProtectTime);
        IsLootingProtect = profile.IsLootingProtect;
        NextExtraIncomeTime = profile.NextExtraIncomeTime == default ? DateTime.MaxValue : profile.NextExtraIncomeTime;
        RevengeMatchTimeZone = profile.TimeZone;
        CrackerReportCount = profile.CrackerReportCount;
        CurrentStamina = profile.Stamina;
    }

    public void ResetData(JsonData answer)
    {
    }

    static TimeSpan Until(DateTime time) => time > CommonUtil.UTCNow ? time - CommonUtil.UTCNow : TimeSpan.Zero;
}

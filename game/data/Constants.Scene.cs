namespace Game.Data;

/// <summary>Values that lie on the scene object. Distances in world units, times in seconds.</summary>
public sealed partial class Constants
{
    public bool _ScreenNeverSleep = true;

    // How a fight feels.
    public bool EnableHitCancel = true;
    public bool ShakeOnBlocking = true;
    public bool coloringOnRage;
    public Color _RageColorStart, _RageColorEnd;
    public float _RageColorDuration, _RageColorFadeout;
    public bool _SuperArmorColorEffect;
    public float _SuperArmorColorMultiply = 1;
    public Color _SuperArmorColorStart, _SuperArmorColorEnd;
    public float _SuperArmorColorDuration, _SuperArmorColorFadeout;
    public bool _SuperArmorColorRealTime;
    public bool _SuperArmorShake;
    public float _SuperArmorShakeDuration;
    public Vector3 _SuperArmorShakeRange;
    public bool _SuperArmorSpawnEffect;
    public string _SuperArmorSpawnPrefabName = "";
    public float DistanceClinchState = 35;
    public int ClinchOnCount = 5;
    public float ClinchOffTime = 3;
    public float ClinchDuration = 3;
    public float ClinchReducedTime = 0.2f;
    public float ClinchAnimationSpeed = 5;
    public float DistanceBoxers = 15;
    public float DistanceBoxersMin = 200;
    public float DistanceBoxersMax = 400;
    public bool moveOnEvading = true;
    public float moveDirOnEvading = 100, moveSpeedOnEvading = 8;
    public bool moveRandomly = true;
    public float evadeSkipTime;
    public float _JabHitMoveOffsetDist, _HookHitMoveOffsetDist, _UpperHitMoveOffsetDist;
    public float _scar_hp_rate = 0.5f;
    public float _scar_damage_rate = 0.05f;
    public float _scar_blendShape_rate = 20;
    public float rageTime = 5;
    public float rageHp;
    public float VIPExecuteHp;
    public float lowHpValue = 0.15f;

    // Getting up after a knock-down.
    public string recoveryPrefabName = "";
    public float RecoveryActiveTime = 1;
    public float HpDeducationActiveTime = 0.5f;
    public float deductionRecoveryPointTime = 0.5f;
    public float playerHpDeducationRatio = 10;
    public string playerRecoveryTargetNodeName = "";
    public Vector3 playerRecoveryCameraOffset;
    public float playerRecoveryCameraNear, playerRecoveryBlurSize, playerRecoveryBlurTime;
    public KeyCurve? playerRecoveryBlurCurve;
    public int _playerRecoveryMinCount = 1;
    public int _playerRecoveryMaxCount = 2;
    public float _playerInitDownRecoveryMinTime = 2.45f;
    public float _playerInitDownRecoveryMaxTime = 3.95f;
    public float _playerDownRecoveryTimeHandler = 0.75f;
    public float _clanInitDownRecoveryMinTime = 2.45f;
    public float _clanInitDownRecoveryMaxTime = 3.95f;
    public float _clanDownRecoveryTimeHandler = 0.75f;
    public int _clanDownRecoveryCount = 2;
    public float clanExtraEvadeChance = 20;
    public PlayerRecoveryPerPointData[] recoveryPerPresets = [];

    // Rounds and pauses.
    public float playTimePerRound = 50;
    public float breakTime = 10;
    public float breakTimePerRound = 10;
    public BreakTimeIdleAnim[] breakTimeIdleAnims = [];
    public DownAnimData[] downAnimData = [];
    public int defaultBreakTimeSelected = 1;
    public float _gameSpeedBoostTimeScale = 1.5f;
    public float _InGameLoadingTimeMin = 3;
    public LoadingPanelInfo[] loadingPanelInfos = [];
    public string[] SuccessAnimationNames = [];
    public string[] FailAnimationNames = [];
    public float _ExhibitionIdleDuration = 5;
    public float _gameEventRefreshTime = 60;
    public float messageRefreshInterval = 60;
    public float blindMatchStartDelay = 1;
    public float megapunchSkippableSequencePlayRate = 2;
    public float megapunchSkippableSequenceDelay = 1;
    public float _openArcadeNpcTipGuide = 3;
    public float[] replayGameSpeed = [1, 1.5f, 2, 0.5f];
    public float[] replayShowSpeed = [1, 1.5f, 2, 0.5f];

    // Texts, sounds and looks.
    public string ProvokeStringId = "";
    public string BotGreetingStringId = "";
    public int ProvokeStringCount, BotGreetingStringCount;
    public int[] _SoundStepChances = [50, 50, 50];

    /// <summary>What sounds while the player's defence runs out.</summary>
    public SoundDataLowHp _SoundLowHp = new();
    public string _SoundGroggyName = "", _SoundGroggyInName = "", _SoundGroggyOutName = "";
    public string _SoundRoundEnd = "", _SoundStartGame = "", _SoundSuperArmorHit = "", _SoundEnterLoading = "", _SoundPopupOpen = "";
    public float counterVibrateSeconds = 1;
    public float downVibrateSeconds = 2;
    public float skillCounterVibrateSeconds = 3;
    public float skillDownVibrateSeconds = 4;
    public float notificationVibrateSeconds = 1;
    public Color[] clanBackgroundColors = [];
    public Color[] clanDecoColors = [];
    public Texture? defaultThumbnail, ringirlThumbnail;
    public SceneObject? staminaWarning;

    /// <summary>Best division of a player that still gets medium, or low, quality.</summary>
    public int QualityMediumDivision = 2, QualityLowDivision = 3;

    public bool UseTestString;
    public List<ConstantStageData> _stageConstants = [];

    public void SetStageConstant(eStageType type, string name)
    {
        if (GetStageConstant(type) is { } stage)
            stage.name = name;
        else
            _stageConstants.Add(new ConstantStageData { type = type, name = name });
    }

    public ConstantStageData? GetStageConstant(eStageType type) => _stageConstants.Find(s => s.type == type);

    public string GetStageName(eStageType type) => GetStageConstant(type)?.name ?? "";
}

/// <summary>How a boxer gets up, by the recovery points of a touch.</summary>
public sealed class PlayerRecoveryPerPointData
{
    public float perRecoveryPoint { get; set; }

    public string animationName { get; set; } = "";
}

/// <summary>Player levels, both ends included.</summary>
public sealed class LevelRangeInfo
{
    public int levelMin = 1, levelMax = 1;
}

/// <summary>A loading panel and the levels at which it may show.</summary>
public sealed class LoadingPanelInfo
{
    public string panelName = "";
    public LevelRangeInfo[] levelRangeInfos = [];
}

public enum eStageType
{
    Default = 0,
    ChampionLeague = 1,
    Survival = 2,
    GloveDictionary = 3,
    GloveShop = 4,
    TrainingShop = 5,
    SkillShop = 6,
    CostumeShop = 7,
    GachaEffect = 8,
    PhotoMatch = 9,
}

/// <summary>Which scene stands behind a kind of match or shop.</summary>
public sealed class ConstantStageData
{
    public eStageType type;
    public string name = "";
}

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
    public float _JabHitMoveOffsetDist, _HookHitMoveOffsetDist, _UpperHitMoveOffsetDist;
    public float _scar_hp_rate = 0.5f;
    public float _scar_damage_rate = 0.05f;
    public float _scar_blendShape_rate = 20;
    public float rageTime = 5;
    public float lowHpValue = 0.15f;

    /// <summary>Percent by which a defender of a clan dodges better after his drink.</summary>
    public float clanExtraEvadeChance = 20;

    // Getting up after a knock-down.
    public string recoveryPrefabName = "";
    public float RecoveryActiveTime = 1;

    /// <summary>From the canvas the player sees the ring out of focus, in waves of so many seconds that follow the curve.</summary>
    public float playerRecoveryBlurSize, playerRecoveryBlurTime;
    public KeyCurve? playerRecoveryBlurCurve;

    public float HpDeducationActiveTime = 0.5f;
    public float deductionRecoveryPointTime = 0.5f;
    public float playerHpDeducationRatio = 10;

    // Rounds and pauses.
    public float playTimePerRound = 50;
    public float breakTime = 10;
    public BreakTimeIdleAnim[] breakTimeIdleAnims = [];
    public DownAnimData[] downAnimData = [];
    public float _InGameLoadingTimeMin = 3;
    public LoadingPanelInfo[] loadingPanelInfos = [];
    public string[] SuccessAnimationNames = [];
    public float _ExhibitionIdleDuration = 5;
    public float messageRefreshInterval = 60;
    public float blindMatchStartDelay = 1;
    public float megapunchSkippableSequencePlayRate = 2;
    public float megapunchSkippableSequenceDelay = 1;
    public float[] replayGameSpeed = [1, 1.5f, 2, 0.5f];
    public float[] replayShowSpeed = [1, 1.5f, 2, 0.5f];

    // Texts, sounds and looks.
    public string BotGreetingStringId = "", ProvokeStringId = "";
    public int BotGreetingStringCount, ProvokeStringCount;
    public int[] _SoundStepChances = [50, 50, 50];

    /// <summary>What sounds while the player's defence runs out.</summary>
    public SoundDataLowHp _SoundLowHp = new();
    public string _SoundGroggyName = "", _SoundGroggyInName = "", _SoundGroggyOutName = "";
    public string _SoundRoundEnd = "", _SoundStartGame = "", _SoundSuperArmorHit = "", _SoundEnterLoading = "", _SoundPopupOpen = "";
    public float counterVibrateSeconds = 0.12f;
    public float downVibrateSeconds = 0.3f;
    public float skillCounterVibrateSeconds = 0.18f;
    public float skillDownVibrateSeconds = 0.4f;
    public float notificationVibrateSeconds = 0.3f;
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

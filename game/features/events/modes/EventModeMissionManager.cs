using static Game.Fight.Rules.eInGameEvent;

namespace Game.Features.Events.Modes;

/// <summary>Counts what the missions of event modes and bosses ask of a match, and says which of them a victory has fulfilled.</summary>
public sealed class EventModeMissionManager : NormalSingleton<EventModeMissionManager>
{
    readonly InGameEars _ears = new();
    readonly Dictionary<eMissionType, int> _progress = [];
    int _evadesInARow;

    /// <summary>The most evades in a row of this match.</summary>
    public int EvadeContinuous { get; private set; }

    /// <summary>What the last victory has fulfilled.</summary>
    public List<int> FinishedMissionIDList { get; private set; } = [];

    /// <summary>The missions of the chosen stage that a match can still fulfil.</summary>
    public static IEnumerable<EventModeMissionNode> Current =>
        EventModeManager.instance is { SELECTED_STAGENUMBER_IN_GROUP: var stage, SELECTED_VIEWMODEL: { } mode } ? OpenOf(mode.MissionList, stage) : [];

    public void AddEvadeContinuous() => EvadeContinuous = Math.Max(EvadeContinuous, ++_evadesInARow);

    public void ResetEvadeContinuous() => _evadesInARow = 0;

    /// <summary>Counts something that a mission may ask for.</summary>
    public void UpdateProgress(eMissionType type, int increaseCount) => _progress[type] = GetProgress(type) + increaseCount;

    public int GetProgress(eMissionType type) => _progress.GetValueOrDefault(type);

    /// <summary>A match begins: nothing is counted yet.</summary>
    public void ResetMissionProgress()
    {
        (_evadesInARow, EvadeContinuous, FinishedMissionIDList) = (0, 0, []);
        _progress.Clear();
        _ears.Clear();
        _ears.On<OnMegaPunchStart>(e => Count(GameManager.IsPlayer(e.Boxer), eMissionType.WinningNotUseMegaPunch));
        _ears.On<OnMegaPunchHit>(e => UpdateProgress(GameManager.IsPlayer(e.Boxer) ? eMissionType.WinningUseMegaPunch : eMissionType.WinningEvadeAllMegaPunch, 1));
        _ears.On<OnBlockBroken>(e => Count(!GameManager.IsPlayer(e.Boxer), eMissionType.WinningBlockBreak));
        _ears.On<OnBlockSuccess>(_ => UpdateProgress(eMissionType.WinningGuardSuccess, 1));
        _ears.On<OnDown>(e => Count(GameManager.IsPlayer(e.Boxer), eMissionType.NoDownVictory));
        _ears.On<OnGroggyStateChange>(e => Count(e.Now > GroggyState.Warning, GameManager.IsPlayer(e.Boxer) ? eMissionType.WinningNoStun : eMissionType.WinningUseStun));
        _ears.On<OnUpdatePostureValue>(e => Count(e.Now <= 0 && !GameManager.IsPlayer(e.Boxer), eMissionType.BossBattlePostureBreak));
    }

    /// <summary>Nobody counts outside of these matches.</summary>
    public void OnReset() => _ears.Clear();

    /// <summary>Adds what only the end of a victory tells, and lists the missions that it has fulfilled. A defeat fulfils nothing.</summary>
    /// <param name="attribute">What the player did; none for what his boxer in the ring did.</param>
    /// <param name="stage">The stage whose missions count.</param>
    public List<int> MakeFinishedList(GameResultAttribute? attribute, int? stage = null)
    {
        FinishedMissionIDList = [];
        if (!GameManager.isPlayerWin || (attribute ?? GameManager.player?.gameResultAttribute) is not { } record)
            return FinishedMissionIDList;

        Set(eMissionType.VictoryTargetStage, 1);
        Set(eMissionType.WinningHPRate, (int)Math.Ceiling((GameManager.player?.normalizeHP ?? 0) * 100));
        Set(eMissionType.WinningUseJab, record.jabSuccessCount);
        Set(eMissionType.WinningUseHook, record.hookSuccessCount);
        Set(eMissionType.WinningUseUpper, record.uppercutSuccessCount);
        Set(eMissionType.WinningWeavingSuccess, record.evadeSuccess.total);
        Set(eMissionType.WeavingSuccessContinuously, EvadeContinuous);
        Set(eMissionType.WinningNotUseJab, record.jabSuccessCount + record.jabFailuresCount);
        Set(eMissionType.WinningNotUseHook, record.hookSuccessCount + record.hookFailuresCount);
        Set(eMissionType.WinningNotUseUpper, record.uppercutSuccessCount + record.uppercutFailuresCount);

        var missions = EventModeManager.instance.SELECTED_VIEWMODEL?.MissionList ?? [];
        stage ??= EventModeManager.instance.SELECTED_STAGENUMBER_IN_GROUP;
        return FinishedMissionIDList = [.. OpenOf(missions, stage.Value).Where(IsFulfilled).Select(mission => mission.MissionID)];

        void Set(eMissionType type, int count) => _progress[type] = count;
    }

    /// <summary>As the match stands now. Some missions ask for much of something, others for little.</summary>
    public bool IsFulfilled(EventModeMissionNode mission) => mission.EventModeMissionAuthority == eMissionAuthority.NotAchieved
        ? GetProgress(mission.MissionType) <= mission.TargetValue : GetProgress(mission.MissionType) >= mission.TargetValue;

    static IEnumerable<EventModeMissionNode> OpenOf(IEnumerable<EventModeMissionNode> missions, int stage) =>
        missions.Where(mission => mission is { IsOfMatch: true, IsDone: false } && mission.SubCondition == stage);

    void Count(bool holds, eMissionType type)
    {
        if (holds)
            UpdateProgress(type, 1);
    }
}

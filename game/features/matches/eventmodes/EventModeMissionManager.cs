using static Game.Fight.Rules.eInGameEvent;

namespace Game.Features.Matches.Eventmodes;

/// <summary>Counts what the missions of an event mode or a boss ask of a match, and says which of them a victory has fulfilled.</summary>
public sealed class EventModeMissionManager : NormalSingleton<EventModeMissionManager>
{
    readonly InGameEars _ears = new();

    /// <summary>None outside of a match.</summary>
    List<EventModeMissionNode>? _currentMissionNodeList;

    int _evadeContinuouslyMax, _evadeContinuouslyCount;

    /// <summary>The end of the match is in the missions already.</summary>
    bool _isCounted;

    /// <summary>What the last victory has fulfilled.</summary>
    public List<int> FinishedMissionIDList { get; private set; } = [];

    public void AddEvadeContinuous() => _evadeContinuouslyMax = Math.Max(_evadeContinuouslyMax, ++_evadeContinuouslyCount);

    public void ResetEvadeContinuous() => _evadeContinuouslyCount = 0;

    /// <summary>Counts something that a mission of this stage may ask for.</summary>
    public void UpdateProgress(eMissionType type, int increaseCount)
    {
        foreach (var mission in _currentMissionNodeList ?? [])
            if (mission.MissionType == type && mission is { IsOfMatch: true, IsRewarded: false } && IsInStage(mission))
                mission.Progress += increaseCount;
    }

    /// <summary>A match begins: nothing is counted yet.</summary>
    public void ResetMissionProgress()
    {
        AttachEventListeners();
        _evadeContinuouslyMax = 0;
        _evadeContinuouslyCount = 0;
        _isCounted = false;
        FinishedMissionIDList = [];
        _currentMissionNodeList = EventModeManager.instance.SELECTED_VIEWMODEL?.MissionList;
    }

    /// <summary>Nobody counts outside of these matches, and what one has begun the next one can't go on with.</summary>
    public void OnReset()
    {
        _ears.Clear();
        _currentMissionNodeList?.ForEach(mission => mission.ResetProgress());
        _currentMissionNodeList = null;
    }

    /// <summary>Adds what only the end of a victory tells, and lists the missions that it has fulfilled. A defeat fulfils nothing.</summary>
    /// <param name="attribute">What the player did; none for what his boxer in the ring did.</param>
    /// <param name="stage">The stage that was fought; none for the chosen one.</param>
    public List<int> MakeFinishedList(GameResultAttribute? attribute, int? stage = null)
    {
        if (!GameManager.isPlayerWin || (attribute ?? GameManager.player?.gameResultAttribute) is not { } record)
            return FinishedMissionIDList = [];

        // A record that goes out again was counted the first time.
        if (!_isCounted)
            UpdateProgressWithGameResultAttribute(record);
        _isCounted = true;
        return FinishedMissionIDList = [.. (_currentMissionNodeList ?? []).Where(mission => mission is { IsOfMatch: true, IsDone: false }
            && (stage == null ? IsInStage(mission) : mission.SubCondition == stage) && IsFulfilled(mission)).Select(mission => mission.MissionID)];
    }

    /// <summary>As the match stands now. Some missions ask for much of something, others for little.</summary>
    static bool IsFulfilled(EventModeMissionNode mission) =>
        mission.EventModeMissionAuthority == eMissionAuthority.NotAchieved ? FinishMissionNotAchieved(mission) : FinishMissionAchieved(mission);

    static bool FinishMissionAchieved(EventModeMissionNode mission) => mission.Progress >= mission.TargetValue;

    static bool FinishMissionNotAchieved(EventModeMissionNode mission) => mission.Progress <= mission.TargetValue;

    static bool IsInStage(EventModeMissionNode mission) => mission.SubCondition == (mission.ModeType == EventModeMissionNode.eModeType.Boss_Battle
        ? BossBattleManager.CurrentDifficultyLevel : EventModeManager.instance.SELECTED_STAGENUMBER_IN_GROUP);

    void AttachEventListeners()
    {
        _ears.Clear();
        _ears.On<OnMegaPunchStart>(e => Count(GameManager.IsPlayer(e.Boxer), eMissionType.WinningNotUseMegaPunch));
        _ears.On<OnMegaPunchHit>(e => UpdateProgress(GameManager.IsPlayer(e.Boxer) ? eMissionType.WinningUseMegaPunch : eMissionType.WinningEvadeAllMegaPunch, 1));
        _ears.On<OnBlockBroken>(e => Count(!GameManager.IsPlayer(e.Boxer), eMissionType.WinningBlockBreak));
        _ears.On<OnBlockSuccess>(_ => UpdateProgress(eMissionType.WinningGuardSuccess, 1));
        _ears.On<OnDown>(e => Count(GameManager.IsPlayer(e.Boxer), eMissionType.NoDownVictory));
        _ears.On<OnGroggyStateChange>(e => Count(e.Now > GroggyState.Warning, GameManager.IsPlayer(e.Boxer) ? eMissionType.WinningNoStun : eMissionType.WinningUseStun));
        _ears.On<OnUpdatePostureValue>(e => Count(e.Now <= 0 && !GameManager.IsPlayer(e.Boxer), eMissionType.BossBattlePostureBreak));
        _ears.On<OnBuffChange>(e => Count(e is { IsAdded: true, Buff.MainAbilityType: SkillAbilityType.BUFF_WEAVINGSTUCK } && !GameManager.IsPlayer(e.Boxer)
            && GameManager.player?.Punch() == AttackType.Jab, eMissionType.WinningWeavingInterruption));
        _ears.On<OnAttackBegin>(e => Count(GameManager.IsPlayer(e.Boxer) && e.Boxer.IsSuperComboSkillAttackPlaying, eMissionType.BossBattleNotUseSuperCombo));
        _ears.On<OnAttackResult>(e => Count(e.Result is { isSuperCombo: true, isMiss: false, isBlock: false } && GameManager.IsPlayer(e.Result.hitter),
            eMissionType.BossBattleSuperComboSuccess));
        _ears.On<QuickTimeEventResult>(e =>
        {
            Count(e.IsSuccess, eMissionType.BossBattleQTESuccess);
            Count(e.IsSuccess, eMissionType.BossBattleQTESuccessUnder);
        });
    }

    void UpdateProgressWithGameResultAttribute(GameResultAttribute attribute)
    {
        UpdateProgress(eMissionType.VictoryTargetStage, 1);
        UpdateProgress(eMissionType.WinningHPRate, (int)Math.Ceiling((GameManager.player?.normalizeHP ?? 0) * 100));
        UpdateProgress(eMissionType.WinningUseJab, attribute.jabSuccessCount);
        UpdateProgress(eMissionType.WinningUseHook, attribute.hookSuccessCount);
        UpdateProgress(eMissionType.WinningUseUpper, attribute.uppercutSuccessCount);
        UpdateProgress(eMissionType.WinningWeavingSuccess, attribute.GetTotalEvadeCount());
        UpdateProgress(eMissionType.WeavingSuccessContinuously, _evadeContinuouslyMax);
        UpdateProgress(eMissionType.WinningNotUseJab, attribute.jabSuccessCount + attribute.jabFailuresCount);
        UpdateProgress(eMissionType.WinningNotUseHook, attribute.hookSuccessCount + attribute.hookFailuresCount);
        UpdateProgress(eMissionType.WinningNotUseUpper, attribute.uppercutSuccessCount + attribute.uppercutFailuresCount);
    }

    void Count(bool holds, eMissionType type)
    {
        if (holds)
            UpdateProgress(type, 1);
    }
}

namespace Game.Replay.Events;

/// <summary>Health and defence.</summary>
public sealed record NewReplayEventSyncHPDP(float fireTime, bool isPlayer, float hp, float dp) : NewReplayBoxerState(fireTime, isPlayer)
{
    public override void Play(NewReplayPlayer replayPlayer)
    {
        var boxer = BoxerOf(replayPlayer);
        (boxer.curHP, boxer.curDP) = (hp, dp);
    }
}

/// <summary>Scars, 0 to 100.</summary>
public sealed record NewReplayEventApplyFaceScar(float fireTime, bool isPlayer, float weight) : NewReplayBoxerEvent(fireTime, isPlayer)
{
    public override void Play(NewReplayPlayer replayPlayer) => BoxerOf(replayPlayer).MakeScar();
}

/// <summary>The rage gauge, and how fast it moves.</summary>
public sealed record NewReplayEventUpdateRageState(
    float fireTime, bool isPlayer, ReplayGaugeState state, float rate, float gauge) : NewReplayBoxerState(fireTime, isPlayer)
{
    public override void Play(NewReplayPlayer replayPlayer) => SystemsOf(replayPlayer).rageSystem.UpdateState(state, rate, gauge);
}

/// <summary>Defence comes back in the guard.</summary>
public sealed record NewReplayEventUpdateDamageRecoveryState(
    float fireTime, bool isPlayer, ReplayRecoveryState state, float rate) : NewReplayBoxerState(fireTime, isPlayer)
{
    public override void Play(NewReplayPlayer replayPlayer) => SystemsOf(replayPlayer).damageRecovery.UpdateState(state, rate);
}

/// <summary>A boxer staggers.</summary>
public sealed record NewReplayEventEnterGroggyStateWarning(
    float fireTime, bool isPlayer, float groggyTime) : NewReplayBoxerEvent(fireTime, isPlayer)
{
    public override void Play(NewReplayPlayer replayPlayer)
    {
        var warning = SystemsOf(replayPlayer).groggyStateWarning;
        warning.UpdateGroggyState(groggyTime, 0);
        replayPlayer.roundPanel?.OnAddBuff(warning);
    }
}

/// <summary>How long he still staggers.</summary>
public sealed record NewReplayEventUpdateGroggyStateWarning(
    float fireTime, bool isPlayer, float groggyTime, float stateActiveTime) : NewReplayBoxerState(fireTime, isPlayer)
{
    public override void Play(NewReplayPlayer replayPlayer) => SystemsOf(replayPlayer).groggyStateWarning.UpdateGroggyState(groggyTime, stateActiveTime);
}

/// <summary>He has caught himself.</summary>
public sealed record NewReplayEventLeaveGroggyStateWarning(float fireTime, bool isPlayer) : NewReplayBoxerEvent(fireTime, isPlayer)
{
    public override void Play(NewReplayPlayer replayPlayer) => replayPlayer.roundPanel?.OnRemoveBuff(SystemsOf(replayPlayer).groggyStateWarning);
}

/// <summary>Stars over a stunned boxer.</summary>
public sealed record NewReplayEventEnableGroggyEffect(
    float fireTime, bool isPlayer, bool enable) : NewReplayBoxerEvent(fireTime, isPlayer)
{
    public override void Play(NewReplayPlayer replayPlayer)
    {
        if (!enable)
        {
            replayPlayer.groggyStateDangerous.HideEffect();
            return;
        }
        replayPlayer.groggyStateDangerous.ShowEffect(BoxerOf(replayPlayer));
        InGameEventBusManager.Instance.FireEvent(new eInGameEvent.OnReplayCheer(IsGreat: false));
    }
}

/// <summary>How fast he sways.</summary>
public sealed record NewReplayEventRefreshGroggyAnimationSpeed(
    float fireTime, bool isPlayer, float animSpeed) : NewReplayBoxerState(fireTime, isPlayer)
{
    public override void Play(NewReplayPlayer replayPlayer) => replayPlayer.groggyStateDangerous.RefreshAnimSpeed(BoxerOf(replayPlayer), animSpeed);
}

/// <summary>Health moves while a boxer is down.</summary>
public sealed record NewReplayEventUpdateDownRecoveryState(
    float fireTime, bool isPlayer, ReplayDownState state, float rate) : NewReplayBoxerState(fireTime, isPlayer)
{
    public override void Play(NewReplayPlayer replayPlayer) => SystemsOf(replayPlayer).downRecoverySystem.UpdateState(state, rate);
}

/// <summary>Hits in a row.</summary>
public sealed record NewReplayEventSetComboCount(float fireTime, int count) : NewReplayEvent(fireTime)
{
    public override void Play(NewReplayPlayer replayPlayer) => replayPlayer.comboCount = count;
}

/// <summary>A boxer rages.</summary>
public sealed record NewReplayEventOnRageStart(float fireTime, bool isPlayer) : NewReplayBoxerEvent(fireTime, isPlayer)
{
    public override void Play(NewReplayPlayer replayPlayer)
    {
        var boxer = BoxerOf(replayPlayer);
        boxer.RageSystem?.Show(true);
        InGameEventBusManager.Instance.FireEvent(new eInGameEvent.OnRageStart(boxer));
    }
}

/// <summary>He has calmed down.</summary>
public sealed record NewReplayEventOnRageEnd(float fireTime, bool isPlayer) : NewReplayBoxerEvent(fireTime, isPlayer)
{
    public override void Play(NewReplayPlayer replayPlayer)
    {
        var boxer = BoxerOf(replayPlayer);
        boxer.RageSystem?.Show(false);
        InGameEventBusManager.Instance.FireEvent(new eInGameEvent.OnRageEnd(boxer));
    }
}

/// <summary>How far the player has struggled up, in percent.</summary>
public sealed record NewReplayEventOnDownRecoveryPointChange(
    float fireTime, bool isPlayer, float currentRecoveryPoint) : NewReplayBoxerEvent(fireTime, isPlayer)
{
    public override void Play(NewReplayPlayer replayPlayer) => SystemsOf(replayPlayer).downRecoverySystem.OnRecoveryPointChange(currentRecoveryPoint);

    public override bool NeedReplace(NewReplayEvent prev) => IsSameKind(prev);
}

/// <summary>He is done with it.</summary>
public sealed record NewReplayEventOnPlayerDownRecoveryFinish(float fireTime, bool isPlayer) : NewReplayBoxerEvent(fireTime, isPlayer)
{
    public override void Play(NewReplayPlayer replayPlayer) => SystemsOf(replayPlayer).downRecoverySystem.OnControlRecoveryFinish();
}

/// <summary>Health and defence, and what they can be.</summary>
public sealed record NewReplayEventSetCharacterHPDPMaxHPMaxDP(
    float fireTime, bool isPlayer, float hp, float dp, float maxHP) : NewReplayBoxerState(fireTime, isPlayer)
{
    public override void Play(NewReplayPlayer replayPlayer)
    {
        var boxer = BoxerOf(replayPlayer);
        if ((int)boxer.maxHP != (int)maxHP)
            boxer.SetReplayMaxHP((int)maxHP);
        (boxer.curHP, boxer.curDP) = (hp, dp);
        replayPlayer.roundPanel?.ResetSliderDamage();
    }
}

/// <summary>His shield.</summary>
public sealed record NewReplayEventSyncShield(float fireTime, bool isPlayer, float shield) : NewReplayBoxerState(fireTime, isPlayer)
{
    public override void Play(NewReplayPlayer replayPlayer) => BoxerOf(replayPlayer).curShield = shield;
}

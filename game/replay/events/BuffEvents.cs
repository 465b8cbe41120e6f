namespace Game.Replay.Events;

/// <summary>A mega punch shows an effect.</summary>
public sealed record NewReplayEventMegaPunchCreateEffect(
    float fireTime, bool isPlayer, string prefabName) : NewReplayBoxerEvent(fireTime, isPlayer)
{
    public override void Play(NewReplayPlayer replayPlayer) => SystemsOf(replayPlayer).megaPunchHandler.CreateEffect(prefabName);

    public override void SetPreloadData(PreloadData data) => data.AddEffect(prefabName);
}

/// <summary>Its effects end.</summary>
public sealed record NewReplayEventMegaPunchDestroyEffect(float fireTime, bool isPlayer) : NewReplayBoxerEvent(fireTime, isPlayer)
{
    public override void Play(NewReplayPlayer replayPlayer) => SystemsOf(replayPlayer).megaPunchHandler.DestroyEffects();
}

/// <summary>A buff begins.</summary>
public sealed record NewReplayEventBuffStart(
    float fireTime, bool isPlayer, int buffId, float duration, [Word] bool _isChargeBuff) : NewReplayBoxerEvent(fireTime, isPlayer)
{
    public override void Play(NewReplayPlayer replayPlayer)
    {
        if (SystemsOf(replayPlayer).buffSystem.CreateBuff(buffId, duration, _isChargeBuff) is { } buff)
            replayPlayer.roundPanel?.OnAddBuff(buff);
    }
}

/// <summary>A buff ends.</summary>
public sealed record NewReplayEventBuffEnd(float fireTime, bool isPlayer, int buffId) : NewReplayBoxerEvent(fireTime, isPlayer)
{
    public override void Play(NewReplayPlayer replayPlayer) => replayPlayer.roundPanel?.OnRemoveBuff(SystemsOf(replayPlayer).buffSystem.PopBuff(buffId));
}

/// <summary>A sponsor helps.</summary>
public sealed record NewReplayEventSponsorBuffStart(
    float fireTime, bool isPlayer, BuffType buffType, string iconName) : NewReplayBoxerEvent(fireTime, isPlayer)
{
    public override void Play(NewReplayPlayer replayPlayer) => replayPlayer.roundPanel?.OnAddBuff(SystemsOf(replayPlayer).buffSystem.AddSponsorBuff(buffType, iconName));
}

/// <summary>He has helped.</summary>
public sealed record NewReplayEventSponsorBuffEnd(float fireTime, bool isPlayer) : NewReplayBoxerEvent(fireTime, isPlayer)
{
    public override void Play(NewReplayPlayer replayPlayer) => replayPlayer.roundPanel?.OnRemoveBuff(SystemsOf(replayPlayer).buffSystem.PopSponsorBuff());
}

/// <summary>A mega punch has felled somebody.</summary>
public sealed record NewReplayEventOnMegapunchHitDown(float fireTime, bool isPlayer) : NewReplayBoxerEvent(fireTime, isPlayer)
{
    public override void Play(NewReplayPlayer replayPlayer) => BoxerOf(replayPlayer).OnMegaPunchHitDown();
}

/// <summary>Armour took a hit.</summary>
public sealed record NewReplayEventApplySuperArmorHit(float fireTime, bool isPlayer) : NewReplayBoxerEvent(fireTime, isPlayer)
{
    public override void Play(NewReplayPlayer replayPlayer) => BoxerOf(replayPlayer).superArmorSkill?.ApplySuperArmorHit(null, null);
}

/// <summary>The sponsor's effect.</summary>
public sealed record NewReplayEventShowSponsorEffect(
    float fireTime, bool isPlayer, bool isSelf, string effectName) : NewReplayBoxerEvent(fireTime, isPlayer)
{
    public override void Play(NewReplayPlayer replayPlayer) => SystemsOf(replayPlayer).buffSystem.ShowSponsorEffect(isSelf, effectName);

    public override void SetPreloadData(PreloadData data) => data.AddEffect(effectName);
}

/// <summary>The sponsor's effect is gone.</summary>
public sealed record NewReplayEventHideSponsorEffect(float fireTime, bool isPlayer) : NewReplayBoxerEvent(fireTime, isPlayer)
{
    public override void Play(NewReplayPlayer replayPlayer) => SystemsOf(replayPlayer).buffSystem.HideSponsorEffect();
}

/// <summary>A mega punch that is armour begins.</summary>
public sealed record NewReplayEventMegaPunchBuffStart(
    float fireTime, bool isPlayer, float superArmorTime, float shieldValue, [Later(repeatsLast: true)] float _shieldLeftValue) : NewReplayBoxerEvent(fireTime, isPlayer)
{
    public override void Play(NewReplayPlayer replayPlayer)
    {
        SystemsOf(replayPlayer).megaPunchBuff.Start(superArmorTime, shieldValue, _shieldLeftValue);
        BoxerOf(replayPlayer).IsBuffTypeMegaPunchInReplay = true;
        replayPlayer.roundPanel?.GetUISet(isPlayer).SetActiveSuperArmor(true);
    }
}

/// <summary>That armour is gone.</summary>
public sealed record NewReplayEventMegaPunchBuffEnd(float fireTime, bool isPlayer) : NewReplayBoxerEvent(fireTime, isPlayer)
{
    public override void Play(NewReplayPlayer replayPlayer)
    {
        SystemsOf(replayPlayer).megaPunchBuff.End();
        BoxerOf(replayPlayer).IsBuffTypeMegaPunchInReplay = false;
        replayPlayer.roundPanel?.GetUISet(isPlayer).SetActiveSuperArmor(false);
    }
}

/// <summary>What is left of its shield.</summary>
public sealed record NewReplayEventMegaPunchBuffUpdateSP(
    float fireTime, bool isPlayer, float shieldLeftValue, [Later] float shieldValue) : NewReplayBoxerEvent(fireTime, isPlayer)
{
    public override void Play(NewReplayPlayer replayPlayer) => SystemsOf(replayPlayer).megaPunchBuff.UpdateSP(shieldLeftValue, shieldValue);
}

/// <summary>A buff charges.</summary>
public sealed record NewReplayEventBuffOnCharge(
    float fireTime, bool isPlayer, int _buffId, float _duration, int _gage) : NewReplayBoxerEvent(fireTime, isPlayer)
{
    public override void Play(NewReplayPlayer replayPlayer)
    {
        var buffs = SystemsOf(replayPlayer).buffSystem;
        if (buffs.GetChargeBuff(_buffId) == null && buffs.CreateBuff(_buffId, _duration, true) is { } created)
            replayPlayer.roundPanel?.OnAddBuff(created);
        buffs.GetChargeBuff(_buffId)?.ShowCharge(_gage);
    }
}

/// <summary>A buff grows by a stack. Its time runs on.</summary>
public sealed record NewReplayEventBuffAddStack(
    float fireTime, bool isPlayer, int _buffId, float _duration, int _stack) : NewReplayBoxerEvent(fireTime, isPlayer)
{
    public override void Play(NewReplayPlayer replayPlayer)
    {
        if (SystemsOf(replayPlayer).buffSystem.FindBuff(_buffId) is { } buff)
            (buff.Stack, buff.Duration) = (_stack, _duration);
    }
}

/// <summary>What the icon of a buff says.</summary>
public sealed record NewReplayEventBuffNumber(
    float fireTime, bool isPlayer, int buffId, int number, [Word] bool isPercent) : NewReplayBoxerEvent(fireTime, isPlayer)
{
    public override void Play(NewReplayPlayer replayPlayer) => SystemsOf(replayPlayer).buffSystem.FindBuff(buffId)?.ShowNumber(number, isPercent);
}

/// <summary>A buff lasts longer or shorter.</summary>
public sealed record NewReplayEventBuffDurationChanged(
    float fireTime, bool isPlayer, int _buffId, float _duration, [Word] bool _isCharge) : NewReplayBoxerEvent(fireTime, isPlayer)
{
    public override void Play(NewReplayPlayer replayPlayer)
    {
        var buffs = SystemsOf(replayPlayer).buffSystem;
        if (buffs.FindBuff(_buffId) is { } known)
            known.Duration = _duration;
        else if (buffs.CreateBuff(_buffId, _duration, _isCharge) is { } created)
            replayPlayer.roundPanel?.OnAddBuff(created);
    }
}

namespace Game.Fight.Boxer;

/// <summary>How a boxer goes down, and gets up.</summary>
public partial class Character
{
    public const float RiseSeconds = 1;

    const float FallSeconds = 1.2f;

    /// <summary>The part of a clip in which he gets up with a sponsor's help. In the rest he shows that he has more in him.</summary>
    const float HelpedRise = 1 / 3f;

    /// <summary>A fallen boxer needs so much canvas behind him; beyond that lie the ropes.</summary>
    const float LyingLength = 15, Canvas = 26, InwardSeconds = 0.5f;

    int _downCount;

    public bool isMegaPunchDown { get; private set; }

    /// <summary>Clip of the last fall.</summary>
    public string downAnimName { get; private set; } = "";

    /// <summary>Clip of the punch that brought him down last, or the scene in which he fell. A mega punch has neither.</summary>
    public string? felledBy { get; set; }

    /// <summary>Knock-downs of this match.</summary>
    public int GetDownCount() => _downCount;

    /// <summary>Called once the blow is dealt out whole.</summary>
    public void Down()
    {
        var punch = opponent?.punchUnderWay;
        Fall(FallClip(punch?.downAnimName, punch?.animName, punch?.type ?? AttackType.Invalid, punch?.side ?? SideType.Invalid), false, punch?.animName);
    }

    public void Down(MegaPunchAttribute megapunch) =>
        Fall(FallClip(megapunch.downAnimName, null, megapunch.downAttackType, megapunch.downSideType), true);

    /// <summary>Lies there already.</summary>
    public void ImmediatelyDown(string animation, SideType side, AttackType type)
    {
        BeginFall(FallClip(animation, null, type, side), false);
        animationHelper?.animTime = float.MaxValue;
    }

    /// <summary>He has come to lie: the count may begin.</summary>
    public void OnDown()
    {
        SetState(BoxerState.Recovery);
        Fire(new eInGameEvent.OnDownAnimEnd(this));
    }

    /// <summary>Gets up at once.</summary>
    /// <param name="notCount">It is not one of the few times for which he may.</param>
    public void ApplyForceDownRecovery(bool isFullRecovery, bool notCount)
    {
        if (isDown)
            downRecoverySystem?.ForceRecovery(isFullRecovery, notCount);
    }

    public void StandUp(bool vipExecute)
    {
        FSM?.variables.Set("newReplayAnimPause", !vipExecute);
        if (vipExecute)
            skillSystem?.vipOptionSystem.SetEnterAnim();
        var helped = GetAnimation(BoxerState.Recovery);
        Enter(BoxerState.Stand, eFsmEvent.standup, helped ?? DownAnimData.RecoverAnimOf(downAnimName), RiseSeconds, EndRise);
        SkipClip((downRecoverySystem?.lifted ?? 0) * (helped == null ? 1 : HelpedRise));
        if (!vipExecute)
            BoxerRecords.Add(NewReplayEventType.Pause);
        OnDownRecoveryComplete(vipExecute);
        Each(this, static (component, it) => component.OnDownRecovery(it));
        opponent?.Each(this, static (component, it) => component.OnDownRecovery(it));
    }

    void Fall(string clip, bool megapunch, string? punch = null)
    {
        FSM?.variables.Set("newReplayAnimPause", true);
        BeginFall(clip, megapunch, punch);
    }

    void BeginFall(string clip, bool megapunch, string? punch = null)
    {
        (isMegaPunchDown, downAnimName, felledBy) = (megapunch, clip, punch);
        _downCount++;
        ResetAttackState();
        ClearQueuedCommands();
        Enter(BoxerState.Down, eFsmEvent.down, clip, FallSeconds, OnDown);
        FallInward();
    }

    /// <summary>Nobody comes to lie through the ropes, in a match or in its record.</summary>
    public void FallInward()
    {
        if (InwardWay() is var way && way != Vector3.Zero)
            StartRoutine(MoveInward(way));
    }

    /// <summary>How far he must fall nearer to the middle.</summary>
    Vector3 InwardWay()
    {
        var end = transform.localPosition - (transform.forward * LyingLength);
        return new(Math.Clamp(end.X, -Canvas, Canvas) - end.X, 0, Math.Clamp(end.Z, -Canvas, Canvas) - end.Z);
    }

    /// <summary>Both move: who struck him stays where he stood, seen from him.</summary>
    IEnumerator MoveInward(Vector3 way)
    {
        var left = InwardSeconds;
        while (left > 0)
        {
            var step = Math.Min(left, Clock.delta);
            left -= step;
            foreach (var boxer in new[] { this, opponent })
                boxer?.transform.localPosition += way * (step / InwardSeconds);
            yield return null;
        }
    }

    void EndRise()
    {
        downRecoverySystem?.FinishRollup();
        Idle();
        GameManager.RoundResume(true);
    }

    /// <summary>The clip named, else the best that he has for such a blow.</summary>
    string FallClip(string? name, string? attackClip, AttackType type, SideType side)
    {
        var letter = side == SideType.Left ? "L" : "R";
        string?[] names = [name, attackClip == null ? null : $"Down_{attackClip}", $"Down_{type}_{letter}", $"Down_{letter}"];
        return names.FirstOrDefault(it => !string.IsNullOrEmpty(it) && animationHelper?.IsExist(it) == true) ?? name ?? "";
    }
}

namespace Game.Features.Matches.Practice;

/// <summary>The boxer whom the player looked at shows something on a dark figure.</summary>
public abstract class PreviewMode : GameMode
{
    int _boxer;

    /// <summary>One can see the ring.</summary>
    protected bool sceneChanged { get; private set; }

    public override bool isShowEnemy => true;

    /// <summary>Punches need a round.</summary>
    public override bool rounding => sceneChanged;

    protected static Character? player => GameManager.player.OrNull();

    protected static Character? enemy => GameManager.enemy.OrNull();

    public override void OnEnterMode()
    {
        sceneChanged = false;
        GameManager.match = null;
        _boxer = player?.characterData?.ID ?? 0;
        base.OnEnterMode();
        GameManager.onSceneChanged += OnSceneChanged;
        GameManager.onSceneChangeEnd += OnSceneChangeEnd;
    }

    public override void OnLeaveMode()
    {
        base.OnLeaveMode();
        GameManager.onSceneChanged -= OnSceneChanged;
        GameManager.onSceneChangeEnd -= OnSceneChangeEnd;
        EffectObject.DespawnAll();
        ApplyWaitMotion();
        SetActiveWandering(true);
        AccountDataManager.InitViewCharacter();
    }

    /// <summary>Both stand and wait.</summary>
    public override void ApplyWaitMotion()
    {
        foreach (var boxer in GameManager.boxers)
        {
            boxer.OrNull()?.Stop();
            boxer.OrNull()?.Idle();
        }
    }

    /// <summary>The screen before has left its place to the leader, in his own gloves.</summary>
    protected virtual void Dress() => AccountDataManager.InitViewCharacter(_boxer);

    protected static void SetActiveWandering(bool on)
    {
        foreach (var boxer in GameManager.boxers)
            boxer.OrNull()?.WanderSystem?.use = on;
    }

    void OnSceneChanged(GameSceneData scene)
    {
        GameManager.onSceneChanged -= OnSceneChanged;
        Dress();
    }

    void OnSceneChangeEnd(GameSceneData scene)
    {
        GameManager.onSceneChangeEnd -= OnSceneChangeEnd;
        sceneChanged = true;
    }
}

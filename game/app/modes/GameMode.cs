namespace Game.App.Modes;

/// <summary>
/// What the player is doing: a screen or a match. One mode is current at a time. It is made once and entered again on every visit.
/// </summary>
/// <remarks>A class says with <see cref="ModeAttribute"/> which type it runs, and with that it is found.</remarks>
public abstract partial class GameMode : SceneComponent, IBackable, IBackupable
{
    protected GameMode(GameType modeId = GameType.Invalid) =>
        ModeId = modeId != GameType.Invalid ? modeId : GetType().GetCustomAttributes<ModeAttribute>().FirstOrDefault()?.type ?? modeId;

    public GameType ModeId { get; private set; }

    public virtual bool isShowPlayer => true;

    public virtual bool isShowEnemy => false;

    /// <summary>Lessons may begin here.</summary>
    public virtual bool isCheckTutorial => true;

    public virtual bool useVibrateInGame => true;

    public virtual bool showToastOnEnterMode => true;

    public virtual bool rounding => GameManager.CheckRoundState(RoundState.Rounding);

    public virtual bool roundEnd => GameManager.CheckRoundState(RoundState.RoundEnd);

    public virtual bool practicing => false;

    /// <summary>Shows or hides both boxers, as the mode wants them.</summary>
    public virtual void ShowBoxers()
    {
        GameManager.player.OrNull()?.sceneObject.active = isShowPlayer;
        GameManager.enemy.OrNull()?.sceneObject.active = isShowEnemy;
    }

    public virtual void Initialization() => ShowBoxers();

    /// <summary>Before its scene appears, the mode may change what is seen in it.</summary>
    public virtual void PreProcessor(GameSceneData scene)
    {
    }

    /// <summary>Asked before a step forward. False: something has to come first, and then the mode goes there by itself.</summary>
    public virtual bool MayOpen() => true;

    public virtual void OnEnterMode()
    {
        ShowBoxers();
        if (showToastOnEnterMode)
            SerialTaskManager.instance.AddSerialTask(new ToastTask(new ImmediateTrigger(), SerialTaskPriority.ShowToast));
        MemoryManager.UnloadAll(deep: false);
    }

    /// <summary>The next mode is current already, so it can be asked for.</summary>
    public virtual void OnLeaveMode()
    {
        ResetWaitMotion();
        if (SequenceManager.available)
            SequenceManager.instance.RemoveRuntimeSequence();
    }

    /// <summary>Each frame while the mode is current.</summary>
    public virtual void OnUpdate()
    {
    }

    public virtual void SetGameSpeedBoost(bool on)
    {
    }

    public virtual void EtcDamage(float damage)
    {
    }

    /// <summary>The scene behind the mode; by itself the one that the row names.</summary>
    public virtual string GetBackgroundName(GameSceneData? scene) => scene?.backgroundName ?? "";

    /// <summary>False leaves the back key to the history of scenes.</summary>
    public virtual bool Back() => false;

    public virtual void Next()
    {
    }

    public virtual void Leave()
    {
    }

    public virtual void NextPhase()
    {
    }

    /// <summary>What the mode wants back when the player returns to it.</summary>
    public virtual IBackup? Backup() => null;

    public virtual void Restore(IBackup? backup)
    {
    }

    /// <summary>For a class that serves several types.</summary>
    internal void Become(GameType modeId) => ModeId = modeId;
}

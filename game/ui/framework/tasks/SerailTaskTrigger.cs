namespace Game.UI.Framework.Tasks;

/// <summary>Says when a task may begin. Once fired it stays so.</summary>
public class SerailTaskTrigger
{
    public bool isFired { get; protected set; }

    public virtual void Update()
    {
    }
}

public sealed class ImmediateTrigger : SerailTaskTrigger
{
    public ImmediateTrigger() => isFired = true;
}

/// <summary>Fires when the player is in another screen mode.</summary>
public sealed class NextGameModeTrigger : SerailTaskTrigger
{
    readonly GameType _mode = Now;

    internal static GameType Now => GameManager.curGameMode?.ModeId ?? GameType.Invalid;

    public override void Update() => isFired |= Now != _mode;
}

/// <summary>Fires in the lobby. No tutorial runs in this game, so nothing else is waited for.</summary>
public sealed class EndTutorialTrigger : SerailTaskTrigger
{
    public override void Update() => isFired |= NextGameModeTrigger.Now == GameType.Menu;
}

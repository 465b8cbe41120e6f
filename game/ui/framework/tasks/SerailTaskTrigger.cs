namespace Game.UI.Framework.Tasks;

/// <summary>Says when a task may begin. Once fired most stay so.</summary>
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

/// <summary>Holds in the lobby, while nobody teaches the player anything: a window that opens below the coach is not seen.</summary>
public sealed class EndTutorialTrigger : SerailTaskTrigger
{
    internal static bool IsTeaching => GameManager.isTeaching;

    public override void Update() => isFired = NextGameModeTrigger.Now == GameType.Menu && !IsTeaching;
}

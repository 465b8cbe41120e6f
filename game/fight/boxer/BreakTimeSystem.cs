namespace Game.Fight.Boxer;

/// <summary>The minute between two rounds.</summary>
public sealed partial class BreakTimeSystem : GameComponent
{
    public bool Processing { get; private set; }

    public bool paused { get; set; }

    public void End() => Processing = false;

    public void Init()
    {
    }

    public void Reset() => Processing = false;

    public void UpdateRoundTime()
    {
    }

    public void OnQuit()
    {
    }
}

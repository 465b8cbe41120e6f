namespace Game.Fight.Boxer;

/// <summary>The player's condition points.</summary>
public sealed partial class ConditionSystem : GameComponent
{
    public void Init()
    {
    }

    public void Reset()
    {
    }

    public void UpdateRoundTime()
    {
    }

    public void OnQuit()
    {
    }
}

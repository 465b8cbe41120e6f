namespace Game.Features.Guides;

/// <summary>Advice after lost matches.</summary>
public sealed class OvercomingDefeatManager : MonoSingleton<OvercomingDefeatManager>
{
    /// <summary>The next game data replace everything.</summary>
    public override void OnReset()
    {
    }
}

namespace Game.Features.Guides;

/// <summary>The pages of the help.</summary>
public sealed class HelpPrefabTabManager : MonoSingleton<HelpPrefabTabManager>
{
    /// <summary>The next game data replace everything.</summary>
    public override void OnReset()
    {
    }
}

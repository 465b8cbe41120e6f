namespace Game.Features.Guides;

/// <summary>Tutorials of the screens, and which of them the player has seen.</summary>
public sealed class OutGameTutorialManager : MonoSingleton<OutGameTutorialManager>
{
    /// <summary>Shows what belongs to a scene that the player sees for the first time.</summary>
    public void OnSceneChangeEnd(GameSceneData scene)
    {
    }
}

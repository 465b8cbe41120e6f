namespace Game.Features.Story;

/// <summary>The stories besides the arcade.</summary>
public sealed class SubStoryModeManager : MonoSingleton<SubStoryModeManager>
{
    /// <summary>The place of the stage being played, or an empty name.</summary>
    public string CurrentStageBackgroundName { get; set; } = "";
}

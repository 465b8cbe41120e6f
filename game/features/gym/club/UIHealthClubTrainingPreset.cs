namespace Game.Features.Gym.Club;

/// <summary>One of the rows that the player has put together.</summary>
public sealed class UIHealthClubTrainingPreset : SceneComponent
{
    public UILabel _labelOn = null!, _labelOff = null!;
    public SceneObject _objectOn = null!, _objectOff = null!;

    /// <summary>From 1.</summary>
    [Runtime] public int PresetNumber { get; private set; }

    public void Set(int index, bool enabled)
    {
        PresetNumber = index + 1;
        (_labelOn.text, _labelOff.text) = ($"{PresetNumber}", $"{PresetNumber}");
        (_objectOn.active, _objectOff.active) = (enabled, !enabled);
    }

    public void OnClick() => sceneObject.GetAbove<UIHealthClubPanel>()?.OnClickPreset(this);
}

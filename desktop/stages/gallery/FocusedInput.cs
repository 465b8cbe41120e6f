using Engine;

namespace Desktop;

/// <summary>Gives the keys to the input beside it whenever it is shown.</summary>
public sealed class FocusedInput : SceneComponent
{
    protected override void Enabled() => sceneObject.Get<UIInput>()!.isSelected = true;
}

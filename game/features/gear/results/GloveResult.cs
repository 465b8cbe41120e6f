namespace Game.Features.Gear.Results;

/// <summary>What came of two pieces. It waits until they are one.</summary>
public sealed class GloveResult : SceneComponent
{
    public SceneObject titleObject = null!, buttons = null!;

    public void Init() => Show(false);

    public void OnAnimationComplete() => Show(true);

    void Show(bool isShown) => (titleObject.active, buttons.active) = (isShown, isShown);
}

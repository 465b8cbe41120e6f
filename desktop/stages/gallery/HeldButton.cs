using Engine;

namespace Desktop;

/// <summary>Keeps the button beside it in one state, so that one can look at it without a mouse.</summary>
public sealed class HeldButton : SceneComponent
{
    public ButtonState state;

    protected override void Started()
    {
        if (sceneObject.Get<PushButton>() is not { } button)
            return;
        button.isEnabled = state != ButtonState.Disabled;
        button.SetState(state, instant: true);
    }
}

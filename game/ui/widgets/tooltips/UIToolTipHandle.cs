namespace Velmora.UI;

/// <summary>Goes away as soon as nobody touches the screen. One that came because the mouse rested on something stays as long as that.</summary>
public class UIToolTipHandle : SceneComponent
{
    SceneObject? _restedOn;

    protected override void Enabled() => _restedOn = Touches.count == 0 ? TouchDispatcher.hovered : null;

    protected override void LateFrame()
    {
        if (Touches.count == 0 && (_restedOn == null || !ReferenceEquals(TouchDispatcher.hovered, _restedOn)))
            sceneObject.active = false;
    }
}

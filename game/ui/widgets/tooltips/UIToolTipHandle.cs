namespace Velmora.UI;

/// <summary>Goes away as soon as nobody touches the screen, but stays as long as the mouse is still where it was when this came.</summary>
public class UIToolTipHandle : SceneComponent
{
    SceneObject? _restedOn;

    protected override void Enabled() => _restedOn = TouchDispatcher.hovered;

    protected override void LateFrame()
    {
        if (Touches.count == 0 && (_restedOn == null || !ReferenceEquals(TouchDispatcher.hovered, _restedOn)))
            sceneObject.Destroy();
    }
}

namespace Velmora.UI;

/// <summary>Goes away as soon as nobody touches the screen.</summary>
public class UIToolTipHandle : SceneComponent
{
    protected override void LateFrame()
    {
        if (Touches.count == 0)
            sceneObject.active = false;
    }
}

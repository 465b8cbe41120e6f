namespace Game.UI.Widgets.Layout;

/// <summary>Where on the screen the boxer of the scene stands: the picture moves sideways until he is above the middle of this node. A guest stands in his place.</summary>
public sealed class BoxerStands : SceneComponent
{
    Camera? _eye;

    protected override void LateFrame()
    {
        // Stages that others stand on have their own cameras.
        if (Camera.main is not { } eye || GameManager.player.OrNull() is not { } boxer || !boxer.sceneObject.isShown && GameManager.enemy.OrNull()?.sceneObject.isShown != true
            || sceneObject.GetBelow<Widget>()?.panel is not { } panel || UiCamera.ForLayer(panel.layer)?.camera is not { } page)
            return;

        if (_eye != eye)
            Disabled();
        _eye = eye;
        eye.shift = 0;
        eye.shift = 2 * (page.WorldToViewport(transform.position).X - eye.WorldToViewport(boxer.transform.position).X);
    }

    protected override void Disabled() => _eye.OrNull()?.shift = 0;
}

namespace Velmora.UI;

/// <summary>While this lies before the boxer, he is away: nothing of him would show but a foot below it.</summary>
public sealed class CoversBoxer : SceneComponent
{
    bool _isAway;

    protected override void LateFrame()
    {
        if (GameManager.player.OrNull() is not { } boxer || Camera.main is not { } eye || sceneObject.Get<Widget>() is not { panel: { } panel } ground
            || UiCamera.ForLayer(panel.layer)?.camera is not { } page)
            return;

        // The mode shows him when it begins, which may be after its screen.
        var (stands, corners) = (eye.WorldToViewport(boxer.transform.position).X, ground.worldCorners);
        if (stands > page.WorldToViewport(corners[0]).X && stands < page.WorldToViewport(corners[2]).X)
            (boxer.sceneObject.active, _isAway) = (false, true);
        else
            LetStand();
    }

    protected override void Disabled() => LetStand();

    void LetStand()
    {
        if (_isAway)
            GameManager.player.OrNull()?.sceneObject.active = GameManager.curGameMode?.isShowPlayer != false;
        _isAway = false;
    }
}

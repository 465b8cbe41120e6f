namespace Velmora.UI;

/// <summary>While this lies before the boxer, he is away: nothing of him would show but a foot below it, or an arm beside it. So is whoever stands with him.</summary>
public sealed class CoversBoxer : SceneComponent
{
    bool _isAway;

    protected override void LateFrame()
    {
        if (Camera.main is not { } eye || sceneObject.Get<Widget>() is not { panel: { } panel } ground || UiCamera.ForLayer(panel.layer)?.camera is not { } page)
            return;

        var (left, right) = (page.WorldToViewport(ground.worldCorners[0]).X, page.WorldToViewport(ground.worldCorners[2]).X);
        foreach (var other in Bystander.All)
            other.sceneObject.active = !Covers(other.transform);

        // The mode shows him when it begins, which may be after its screen.
        if (GameManager.player.OrNull() is { } boxer && Covers(boxer.transform))
            (boxer.sceneObject.active, _isAway) = (false, true);
        else
            LetStand();

        bool Covers(Transform who) => eye.WorldToViewport(who.position).X is var stands && stands > left && stands < right;
    }

    protected override void Disabled()
    {
        LetStand();
        Bystander.All.SafeSetActives(true);
    }

    void LetStand()
    {
        if (_isAway)
            GameManager.player.OrNull()?.sceneObject.active = GameManager.curGameMode?.isShowPlayer != false;
        _isAway = false;
    }
}

namespace Game.Match.Hud.Corner;

/// <summary>Looks a boxer in the face who sits in his corner.</summary>
public sealed class UIBreakTimeCamera : SceneComponent
{
    /// <summary>The player's corner; else the opponent's.</summary>
    public bool _isLeft;

    /// <summary>How far it stands before him, and at which height of him it looks.</summary>
    public float _distance = 30, _height = 8;

    protected override void Enabled()
    {
        if ((_isLeft ? GameManager.player : GameManager.enemy).OrNull() is not { } boxer)
            return;

        var target = boxer.transform.position + (Vector3.UnitY * _height);
        sceneObject.GetAbove<CornerView>()!.Look(target + (boxer.transform.forward * _distance), target);
    }
}

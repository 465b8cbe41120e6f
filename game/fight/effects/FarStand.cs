namespace Game.Fight.Effects;

/// <summary>Stands as a wall before that part of the audience which the camera sees. What flashes there is never before a boxer.</summary>
public sealed class FarStand : SceneComponent
{
    /// <summary>From the middle of the ring to just before the first row.</summary>
    public float distance = 59;

    protected override void LateFrame()
    {
        if (!GameCamera.available || GameCamera.instance.targetCamera.OrNull()?.transform is not { } eye)
            return;

        var way = eye.forward with { Y = 0 };
        if (way.LengthSquared() < 0.01f)
            return;

        transform.position = Vector3.Normalize(way) * distance;
        transform.LookAt(transform.position * 2);
    }
}

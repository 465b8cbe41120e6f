namespace Game.App.Startup;

/// <summary>A picture that hangs in the hall.</summary>
public sealed class SignBoard : SceneComponent
{
    public Texture picture = null!;

    /// <summary>In the world.</summary>
    public float width = 10;

    protected override void Created() => sceneObject.Add<SpriteRenderer>().sprite =
        new(picture, new(0, 0, picture.width, picture.height), new(0.5f), picture.width / width);
}

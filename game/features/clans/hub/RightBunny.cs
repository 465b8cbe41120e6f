namespace Game.Features.Clans.Hub;

/// <summary>Stands in the hall of the clan beside the box that its gifts of today have filled.</summary>
public sealed class RightBunny : SceneComponent
{
    static RightBunny? _current;

    /// <summary>One for each level of giving, the smallest first.</summary>
    public SceneObject[] boxes = [];
    public DressedBoxer girl = null!;

    protected override void Created() => _current = this;

    protected override void Destroyed()
    {
        if (_current == this)
            _current = null;
    }

    /// <param name="level">Which box is full; before the first one the hall shows what it will be.</param>
    public static void Show(int level)
    {
        if (_current.OrNull() is not { } bunny)
            return;
        for (var n = 0; n < bunny.boxes.Length; n++)
            bunny.boxes[n].active = n == Math.Max(0, level - 1);
    }

    /// <summary>Somebody has given, or taken what was waiting: she is glad for as long as he stays.</summary>
    public static void Cheer() => _current.OrNull()?.girl.sceneObject.Get<ClipPlayer>()?.CrossFade("Victory");
}

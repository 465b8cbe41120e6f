/*
 * Mirrors the node's local position on the flagged axes while an effect plays, and puts it back on
 * Stop. Init has to hand over the target first, because Play reads the side from the boxer found
 * below it. Without a boxer or a valid side the node stays put.
 */
namespace Game.Fight.Effects;

/// <summary>An effect is made for the left hand. With the other one, its node lies on the other side while it plays.</summary>
public class InvertPosition : EffectElement
{
    [Flags]
    public enum AxisFlag { None = 0, X = 1, Y = 2, Z = 4 }

    SceneObject? target;
    Vector3? backupPosition;

    public AxisFlag _Flag;

    public override void Init(SceneObject target) => this.target = target;

    public override void Play()
    {
        if (target.OrNull()?.GetBelow<Character>() is { } boxer && GetCurrentSide(boxer) is not SideType.Invalid and var side)
            Apply(side);
    }

    public override void Stop() => Revert();

    protected virtual void Apply(SideType side)
    {
        // Kept only once, so a second Play without Stop still starts from the unmirrored place.
        backupPosition ??= transform.localPosition;
        transform.localPosition = backupPosition.Value * Signs(side);
    }

    protected virtual void Revert()
    {
        transform.localPosition = backupPosition ?? transform.localPosition;
        backupPosition = null;
    }

    protected Vector3 Signs(SideType side)
    {
        // Any side but Left mirrors: with X and Z flagged, (2, 3, 4) becomes (-2, 3, -4).
        var sign = side == SideType.Left ? 1 : -1;
        return new((_Flag & AxisFlag.X) != 0 ? sign : 1, (_Flag & AxisFlag.Y) != 0 ? sign : 1, (_Flag & AxisFlag.Z) != 0 ? sign : 1);
    }
}

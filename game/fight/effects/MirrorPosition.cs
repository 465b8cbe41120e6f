namespace Game.Fight.Effects;

/// <summary>With the other hand, the node lies on the other side, and what lies below it is a mirror image.</summary>
public sealed class MirrorPosition : InvertPosition
{
    Vector3? backupScale;

    protected override void Apply(SideType side)
    {
        base.Apply(side);
        backupScale ??= transform.localScale;
        transform.localScale = backupScale.Value * Signs(side);
    }

    protected override void Revert()
    {
        base.Revert();
        transform.localScale = backupScale ?? transform.localScale;
        backupScale = null;
    }
}

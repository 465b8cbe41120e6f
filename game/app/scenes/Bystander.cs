namespace Velmora.UI;

/// <summary>Where somebody stands beside the boxer. He is away, too, while something lies before him.</summary>
public sealed class Bystander : SceneComponent
{
    static readonly List<Bystander> _all = [];

    public static IReadOnlyList<Bystander> All => _all;

    protected override void Created() => _all.Add(this);

    protected override void Destroyed() => _all.Remove(this);
}

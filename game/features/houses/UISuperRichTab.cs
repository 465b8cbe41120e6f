namespace Game.Features.Houses;

/// <summary>Opens houses, cars or servants.</summary>
public sealed class UISuperRichTab : SceneComponent, IScreenTab
{
    public eSuperRichType type;
    public SceneObject _on = null!, _off = null!;

    public bool isOpen => _on.active;

    public void Show(eSuperRichType current) => (_on.active, _off.active) = (type == current, type != current);
}

namespace Game.Features.Shop.Counter;

/// <summary>Says by a price how much cheaper something is than by itself.</summary>
public sealed class UIPriceSale : SceneComponent
{
    public SceneObject _root = null!;
    public UILabelHelper _saleValue = null!;

    /// <param name="rate">Percent; 0 hides it.</param>
    public void SetSale(int rate)
    {
        _root.active = rate > 0;
        _saleValue.DoRefresh([rate]);
    }
}

namespace Game.Features.Gear.Manage;

/// <summary>Something in full that a boxer can use. Whoever shows it sends the requests.</summary>
public abstract class UIEquipmentDetailView<T> : SceneComponent, IGearManagementDetailView
{
    /// <summary>What the player wants with what shows.</summary>
    [Runtime] public Action<T>? ClickEquip, ClickUnequip;

    protected abstract T Shown { get; }

    public bool IsOpened() => sceneObject.active;

    public bool OnEventBack()
    {
        var wasOpen = IsOpened();
        sceneObject.active = false;
        return wasOpen;
    }

    public void OnClickEquip() => ClickEquip?.Invoke(Shown);

    public void OnClickUnEquip() => ClickUnequip?.Invoke(Shown);
}

namespace Game.Features.Gear;

/// <summary>The gear of the leading boxer.</summary>
public sealed class UIGearPanel : UIPanelActivity
{
    public UIGearRack _gearRack = null!;
    public UILabelHelper _name = null!;

    public override void OnEnter()
    {
        base.OnEnter();
        var boxer = AccountDataManager.UserData?.MainCharacterID ?? 0;
        _name.DoRefresh([StringTable.Instance.GetItem($"Common_FACE_Name_{boxer}")]);
        _gearRack.Init(boxer);
    }
}

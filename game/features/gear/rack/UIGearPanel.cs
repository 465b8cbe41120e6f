namespace Game.Features.Gear.Rack;

/// <summary>The gear of the leading boxer: what he wears, and the chips in his gloves.</summary>
public sealed class UIGearPanel : UIPanelActivity
{
    public UIGearRack _gearRack = null!;
    public UIBioGearRack _bioRack = null!;
    public SceneObject _toChips = null!, _toGear = null!;
    public UILabelHelper _name = null!;

    static int Boxer => AccountDataManager.UserData?.MainCharacterID ?? 0;

    public override void OnEnter()
    {
        base.OnEnter();
        _name.DoRefresh([StringTable.Instance.GetItem($"Common_FACE_Name_{Boxer}")]);
        OnClickGear();
    }

    public void OnClickGear()
    {
        ShowRack(chips: false);
        _gearRack.Init(Boxer);
    }

    public void OnClickChips()
    {
        ShowRack(chips: true);
        _bioRack.Init(Boxer);
    }

    void ShowRack(bool chips)
    {
        (_bioRack.sceneObject.active, _gearRack.sceneObject.active) = (chips, !chips);
        (_toChips.active, _toGear.active) = (!chips, chips);
    }
}

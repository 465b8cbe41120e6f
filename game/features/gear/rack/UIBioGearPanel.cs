namespace Game.Features.Gear.Rack;

/// <summary>All chips, for the gloves of one boxer: those that the player has first, each beside what it teaches and gives.</summary>
public sealed class UIBioGearPanel : GearPanel
{
    List<BioGearItemData> _shown = [];
    BioGearItemData? _chosen;

    public UIGearBoxerBar _boxer = null!;
    public UIRecyclingScrollView _scrollView = null!;
    public UIBioGearDetailView _detail = null!;
    public UILabelHelper _total = null!;

    static BioGearManager Chips => BioGearManager.instance;

    public override void HandleContext(Intent it) => _chosen = it.Get(BioGearManager.BIOGEAR_DATA_STRING) ?? _chosen;

    public override void OnEnter()
    {
        base.OnEnter();
        (_detail.ClickEquip, _detail.ClickUnequip) = (chip => Wear(GearBoxer.Id, chip), chip => Wear(BioGearManager.NOT_EQUIP_CHARACTERID, chip));
    }

    public override void Refresh()
    {
        _boxer.Refresh();
        _total.DoRefresh([Chips.GetActivatedCharacterBioGearCount(GearBoxer.Id), BioGearManager.GetCharacterBioGearDataList(GearBoxer.Id).Count]);
        _shown = [.. Enum.GetValues<BioGearManager.eBioRarity>().Reverse().SelectMany(BioGearManager.GetRarityBioGearList)
            .OrderByDescending(row => Chips.GetBioGearInfo(row.BioGearItemID) != null).ThenByDescending(row => row.Suits(GearBoxer.Id))];
        _chosen = _shown.Find(row => row.BioGearItemID == _chosen?.BioGearItemID) ?? Chips.GetEquippedBioGearData(GearBoxer.Id) ?? _shown.FirstOrDefault();
        _scrollView.Initialization(_shown.Count, (entry, index) =>
        {
            if (entry.GetComponent<UIBioGearManageListItem>() is not { } item)
                return;

            item.InitBioGear(_shown[index], GearBoxer.Id, chip => Choose(chip.BioGearData));
            item.SetSelectedMarkObject(_shown[index] == _chosen);
        });
        _scrollView.RefreshAll();
        _detail.Open(GearBoxer.Id, _chosen);
    }

    public void OnClickCollection() => GameManager.Goto("BioCollectionMode");

    void Choose(BioGearItemData? row)
    {
        _chosen = row;
        Refresh();
    }

    void Wear(int boxer, UIBioGearItem chip) => BioGearService.RequestBioEquip(boxer, chip.BioGearData!.BioGearItemID, result =>
    {
        if (result.isSuccess)
            Sounds.Play("Global_UI_Costume_Equip");
        if (!isGone && sceneObject.isShown)
            Refresh();
    });
}

namespace Game.Features.Gear.Rack;

/// <summary>All chips, for the gloves of one boxer: what the chosen one teaches, and what its next level brings.</summary>
public sealed class UIBioGearPanel : GearPanel
{
    public static readonly IntentKey<BioGearItemData> BIOGEAR_DATA = new();

    List<BioGearItemData> _shown = [];
    BioGearItemData? _chosen;

    public UIGearBoxerBar _boxer = null!;
    public UIRecyclingScrollView _scrollView = null!;
    public UIBioGearDetailView _detail = null!;
    public UILabelHelper _total = null!;

    public override void HandleContext(Intent it) => _chosen = it.Get(BIOGEAR_DATA) ?? _chosen;

    public override void Refresh()
    {
        _boxer.Refresh();
        _total.DoRefresh([BioGearCollectionManager.instance.BioChipTotalLevel]);
        var worn = BioGearManager.instance.bioGears.Find(chip => chip.equip_character_id == GearBoxer.Id);
        _shown = [.. BioGearTable.Instance.BioGearItemDataDict.Values.OrderBy(row => BioGearManager.instance.GetBioGearInfo(row.BioGearItemID) == null).ThenBy(row => row.BioGearItemOrder)];
        _chosen = _shown.Find(row => row.BioGearItemID == _chosen?.BioGearItemID) ?? _shown.Find(row => row.BioGearItemID == worn?.item_id) ?? _shown.FirstOrDefault();
        _scrollView.Initialization(_shown.Count, (entry, index) => entry.GetComponent<BioGearRackItem>()?.Show(_shown[index], GearBoxer.Id, _shown[index] == _chosen, Choose));
        _scrollView.RefreshAll();
        _detail.Open(GearBoxer.Id, _chosen, Refresh);
    }

    public void OnClickCollection() => GameManager.Goto("BioCollectionMode");

    void Choose(BioGearItemData row)
    {
        _chosen = row;
        Refresh();
    }
}

/// <summary>A chip in the list, with its copies and whoever wears it.</summary>
public sealed class BioGearRackItem : SceneComponent
{
    BioGearItemData? _row;
    Action<BioGearItemData>? _onClick;

    public UIBioGearItem _gear = null!;
    public UILabel _name = null!, _wearer = null!;
    public UILabelHelper _copies = null!;
    public ProgressBar _bar = null!;
    public SceneObject _mark = null!;

    public void Show(BioGearItemData row, int charId, bool isChosen, Action<BioGearItemData> onClick)
    {
        (_row, _onClick) = (row, onClick);
        sceneObject.name = $"{row.BioGearItemID}";
        _gear.InitBioGear(row, null);
        _name.SetTextWithId(row.BioGearName);
        var owned = BioGearManager.instance.GetBioGearInfo(row.BioGearItemID);
        var needed = BioGearTable.Instance.GetBioUpgradeData(row.UpgradeKey, (owned?.item_level ?? 0) + 1)?.RequiredBioGearAmount ?? 0;
        _wearer.text = owned?.equip_character_id is not > 0 ? "" : owned.equip_character_id == charId
            ? StringTable.Instance.GetItem("Common_Label_Equipment") : StringTable.Instance.GetItem($"Common_FACE_Name_{owned.equip_character_id}");
        if (needed > 0)
            _copies.SetTextWithId("Common_Of", [owned?.item_count ?? 0, needed]);
        else
            _copies.SetTextWithId("Scene_EquipManage_ItemCount_Max");
        _bar.value = needed > 0 ? Math.Min(1, (owned?.item_count ?? 0) / (float)needed) : 1;
        _mark.active = isChosen;
    }

    public void OnClickItem() => _onClick?.Invoke(_row!);
}

namespace Game.Features.Gear.Rack;

/// <summary>All chips there are, those of the player first, and what they give together.</summary>
public sealed class UIBioGearRack : SceneComponent
{
    int _characterId;
    List<BioGearItemData> _shown = [];

    public UIRecyclingScrollView _scrollView = null!;
    public UILabelHelper _total = null!;
    public UIBioCollectionLine[] _abilities = [];

    public void Init(int charId)
    {
        _characterId = charId;
        Refresh();
        BioGearCollectionManager.instance.AcknowledgeAbilities();
    }

    public void Equip(int charId, BioGearItemData row) => BioGearService.RequestBioEquip(charId, row.BioGearItemID, result => After(result, "Global_UI_Costume_Equip"));

    public void Upgrade(BioGearItemData row) => BioGearService.RequestBioUpgrade(row.BioGearItemID, result => After(result, "Global_UI_Costume_Equip"));

    void After(QuorinsResult result, string sound)
    {
        if (result.isSuccess)
            Sounds.Play(sound);
        Refresh();
        BioGearCollectionManager.instance.AcknowledgeAbilities();
    }

    void Refresh()
    {
        _shown = [.. BioGearTable.Instance.BioGearItemDataDict.Values.OrderBy(row => BioGearManager.instance.GetBioGearInfo(row.BioGearItemID) == null).ThenBy(row => row.BioGearItemOrder)];
        _scrollView.Initialization(_shown.Count, (entry, index) => entry.GetComponent<BioGearRackItem>()?.Show(_shown[index], _characterId, this));
        _scrollView.RefreshAll();

        var level = BioGearCollectionManager.instance.BioChipTotalLevel;
        _total.DoRefresh([level]);
        var board = BioGearCollectionTable.Instance.GetAllBioChipBoardData().Values.ToList();
        for (var i = 0; i < _abilities.Length; i++)
            _abilities[i].Show(board.ElementAtOrDefault(i), level);
    }
}

/// <summary>A step of the board.</summary>
public sealed class UIBioCollectionLine : SceneComponent
{
    public UILabelHelper _level = null!;
    public UILabel _text = null!;
    public SceneObject _active = null!;

    public void Show(BioChipBoardData? row, int level)
    {
        sceneObject.active = row != null;
        if (row == null)
            return;

        _active.active = row.ChipBoardLevel <= level;
        _level.DoRefresh([row.ChipBoardLevel]);
        _text.text = string.Join(", ", row.IDAcqList.Select(BioGearCollectionTable.Instance.GetBioGearCollectionAbilityData).OfType<BioGearCollectionAbilityData>()
            .Select(ability => BioGearCollectionManager.GetAbilityDetailString(ability, _active.active)));
    }
}

/// <summary>A chip in the list: the player puts it into the glove or trains it.</summary>
public sealed class BioGearRackItem : SceneComponent
{
    BioGearItemData? _row;
    int _characterId;
    UIBioGearRack? _rack;

    public UIBioGearItem _gear = null!;
    public UILabel _name = null!, _desc = null!;
    public UILabelHelper _copies = null!, _price = null!;
    public SceneObject _wear = null!, _takeOff = null!;
    public UICustomButton _upgrade = null!;

    public void Show(BioGearItemData row, int charId, UIBioGearRack rack)
    {
        (_row, _characterId, _rack) = (row, charId, rack);
        sceneObject.name = $"{row.BioGearItemID}";
        _gear.InitBioGear(row, null);
        _name.text = StringTable.Instance.GetItem(row.BioGearName);
        _desc.text = StringTable.Instance.GetItem(row.BioGearDesc);

        var owned = BioGearManager.instance.GetBioGearInfo(row.BioGearItemID);
        (_wear.active, _takeOff.active) = (owned != null && owned.equip_character_id != charId, owned?.equip_character_id == charId);
        var next = BioGearTable.Instance.GetBioUpgradeData(row.UpgradeKey, (owned?.item_level ?? 0) + 1);
        _copies.sceneObject.active = owned != null && next != null;
        _copies.DoRefresh([owned?.item_count ?? 0, next?.RequiredBioGearAmount ?? 0]);
        _upgrade.sceneObject.active = owned?.item_count >= next?.RequiredBioGearAmount;
        _price.DoRefresh([next?.GoldPrice ?? 0]);
    }

    public void OnClickWear() => _rack?.Equip(_characterId, _row!);

    public void OnClickTakeOff() => _rack?.Equip(0, _row!);

    public void OnClickUpgrade()
    {
        var level = BioGearManager.instance.GetBioGearInfo(_row!.BioGearItemID)?.item_level ?? 0;
        if (BioGearTable.Instance.GetBioUpgradeData(_row.UpgradeKey, level + 1) is { } next && UIPopupShortcut.CheckMoney(next.GoldPrice, RewardTypes.REWARD_GOLD))
            _rack?.Upgrade(_row);
    }
}

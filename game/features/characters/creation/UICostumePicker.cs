namespace Game.Features.Characters;

/// <summary>Offers faces. The chosen one shows at once on the boxer, in the clothes that belong to it.</summary>
public sealed class UICostumePicker : SceneComponent
{
    readonly List<UICostumePickerItem> _items = [];
    Character? _target;

    /// <summary>Template of an entry.</summary>
    public SceneObject itemTemplate = null!;
    public ChildLayout grid = null!;
    public UICostumeOptionGauge? damage, speed, stamina;
    public UILabelHelper? faceName;

    [Runtime] public Action<CostumeItemData>? OnChangeCostume { get; set; }

    /// <summary>The boxer who is dressed.</summary>
    public void SetTarget(Character? model) => _target = model;

    /// <summary>Only the first call makes entries.</summary>
    public void MakePickerItem(IEnumerable<int> ids)
    {
        if (_items.Count > 0)
            return;
        foreach (var id in ids)
            if (GameItemTable.Instance.GetItemData(id) is CostumeItemData row)
                MakePickerItem(row);
        grid.Reposition();
    }

    public void MakePickerItem(CostumeItemData row)
    {
        var entry = itemTemplate.Copy(grid.transform, $"{row.itemID}");
        entry.active = true;
        var item = entry.Get<UICostumePickerItem>()!;
        item.SetItemData(row);
        item.AddClickListener(Select);
        _items.Add(item);
    }

    public void SelectItem(int itemId)
    {
        if (_items.Find(item => item.Item?.itemID == itemId) is { } entry)
            Select(entry);
    }

    void Select(UICostumePickerItem entry)
    {
        var face = entry.Item!;
        if (CharacterBuildUtility.GetDefaultCostumes(face.itemID) is { Count: > 0 } costumes)
        {
            new CharacterApplyDataBuilder().SetCostumes(costumes, face.itemID).SetMainGlove(null).Build(_target);
            ApplyFaceOptionUI(face);
        }
        OnChangeCostume?.Invoke(face);
        LogManager.UserAction(LogBase.ActionName.CHARACTER_BODYTYPE, $"{face.itemID}");
        foreach (var item in _items)
            item.SetSelectState(item == entry);
    }

    void ApplyFaceOptionUI(CostumeItemData face)
    {
        faceName?.DoRefresh([StringTable.Instance.GetItem($"Common_FACE_Name_{face.itemID}")]);
        foreach (var option in CostumeItemTable.Instance.GetCostumeOptionElemList(face.optionID) ?? [])
        {
            var kind = (CostumeOptionType)(option.TypeID - 1);
            (kind switch { CostumeOptionType.DMG => damage, CostumeOptionType.Speed => speed, CostumeOptionType.Stamina => stamina, _ => null })
                ?.SetOptionValue(option.ValueParam, kind);
        }
    }
}

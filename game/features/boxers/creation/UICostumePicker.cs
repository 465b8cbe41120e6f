namespace Game.Features.Boxers.Creation;

/// <summary>Offers faces. The boxer beside it wears the chosen one at once, with the hair, skin and build that belong to it.</summary>
public sealed class UICostumePicker : SceneComponent
{
    readonly List<UICostumePickerItem> _items = [];

    Character? _target;

    /// <summary>What all entries are copies of.</summary>
    public UICostumePickerItem _itemTemplate = null!;
    public UIGrid _grid = null!;

    /// <summary>Lies on the chosen entry.</summary>
    public SceneObject? _selectMark;

    public UICostumeOptionGauge? _damage, _speed, _stamina;
    public UILabelHelper? _faceName;

    [Runtime] public Action<CostumeItemData> OnChangeCostume { get; set; } = static _ => { };

    /// <summary>The face that he wears; null before the first choice.</summary>
    [Runtime] public CostumeItemData? Selected { get; private set; }

    public void SetTarget(Character? boxer) => _target = boxer;

    /// <summary>Once: what is offered does not change.</summary>
    public void MakePickerItem(List<int> ids)
    {
        if (_items.Count > 0)
            return;

        foreach (var face in ids.Select(GameItemTable.Instance.GetItemData).OfType<CostumeItemData>())
            MakePickerItem(face);
        _grid.Reposition();
    }

    public void MakePickerItem(CostumeItemData face)
    {
        var item = _itemTemplate.sceneObject.Copy(_grid.transform, $"{face.itemID}").Get<UICostumePickerItem>()!;
        item.sceneObject.active = true;
        item.SetItemData(face);
        item.AddClickListener(Select);
        _items.Add(item);
    }

    public void SelectItem(int itemId)
    {
        if (_items.Find(item => item.Item?.itemID == itemId) is { } item)
            Select(item);
    }

    void Select(UICostumePickerItem item)
    {
        if (item.Item is not { } face)
            return;

        if (_selectMark is { isGone: false } mark)
        {
            mark.active = true;
            mark.transform.SetParent(item.transform, keepWorld: false);
            (mark.transform.localPosition, mark.transform.localRotation, mark.transform.localScale) = (Vector3.Zero, Quaternion.Identity, Vector3.One);
        }

        Selected = face;
        if (CharacterBuildUtility.GetDefaultCostumes(face.itemID) is { Count: > 0 } look)
        {
            Dress(look, face.itemID);
            ApplyFaceOptionUI(CharacterBuildUtility.ConvertCostumeItemList(look));
        }
        OnChangeCostume(face);
        LogManager.UserAction(LogBase.ActionName.CHARACTER_BODYTYPE, $"{face.itemID}");
        foreach (var other in _items)
            other.SetSelectState(other == item);
    }

    void Dress(List<InventoryItem> look, int face)
    {
        if (_target == null)
            return;

        new CharacterApplyDataBuilder().SetCostumes(look, face).SetMainGlove(null).Build(_target);
        _target.Idle();
    }

    void ApplyFaceOptionUI(List<CostumeItemData> look)
    {
        foreach (var face in look.Where(costume => costume.costumeType == CostumeType.FACE))
        {
            _faceName.DoRefreshWithId(StringTable.Instance.GetItem($"Common_FACE_Name_{face.itemID}"));
            foreach (var option in CostumeItemTable.Instance.GetCostumeOptionElemList(face.optionID) ?? [])
            {
                var (gauge, kind) = option.TypeID switch
                {
                    CostumeItemOption.INCREASE_DAMAGE => (_damage, CostumeOptionType.DMG),
                    CostumeItemOption.INCREASE_SPEED => (_speed, CostumeOptionType.Speed),
                    CostumeItemOption.CONSUME_STAMINA => (_stamina, CostumeOptionType.Stamina),
                    _ => (null, default),
                };
                gauge.OrNull()?.SetOptionValue(option.ValueParam, kind);
            }
        }
    }
}

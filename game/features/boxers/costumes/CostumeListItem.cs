namespace Game.Features.Boxers.Costumes;

/// <summary>A costume in a list, with marks that tell whether it is locked, worn, hidden, made for another face, or chosen.</summary>
public sealed class CostumeListItem : SceneComponent
{
    public enum EMarkType { Lock = 0, Equip, Hide, Wrong, Select, Size }

    /// <summary>Templates of the marks; one is made when it is first needed.</summary>
    static readonly string[] _markNames = ["costumeLockMark", "costumeEquipMark", "costumeHideMark", "costumeWrongMark", "CostumeSelectMark"];

    readonly SceneObject?[] _marks = new SceneObject?[(int)EMarkType.Size];

    Action<CostumeListItem, bool>? _onClick;

    public UISprite _icon = null!;

    /// <summary>The player never looked at it: at what he got, and at what an offer lets him buy.</summary>
    public SceneObject _new = null!, _conditional = null!;

    [Runtime] public CostumeItemData? Item { get; private set; }

    /// <param name="charId">The boxer for whom the list is; his number is that of his face.</param>
    /// <param name="isOverlay">Tells what the player does not own, and what does not suit the boxer.</param>
    public void Init(int charId, CostumeItemData? row, Action<CostumeListItem, bool>? onClick, bool isOverlay)
    {
        foreach (var mark in new[] { EMarkType.Hide, EMarkType.Lock, EMarkType.Equip, EMarkType.Wrong })
            SetMark(mark, false);
        if (row == null)
            return;

        (_onClick, Item, sceneObject.name) = (onClick, row, $"{row.itemID}");
        _icon.SetSprite(row.iconName);
        _new.active = NotificationManager.Costume.IsNotificationSet(row) && !IsWorn(charId, row);
        _conditional.active = NotificationManager.Costume.IsShowConditionalNotificationIcon(row);
        if (!isOverlay)
            return;

        SetLocked(!QuorinsInventory.IsOwnItem(row.itemID) || QuorinsInventory.IsTimeLimit(QuorinsInventory.Find(row.itemID) as InventoryItem));
        SetWrong(!CharacterBuildUtility.IsApplicableCostume(row, charId));
    }

    /// <summary>Whoever has a bare chin by nature wears the clean shave, though he never put it on.</summary>
    public static bool IsWorn(int charId, CostumeItemData row) => AccountDataManager.UserData?.GetCharacterData(charId) is AccountCharacterData boxer
        && (boxer.IsEquipCostume(row.itemID) || row.partsName.Length == 0 && !boxer.EquippedCostumeDict.ContainsKey(row.costumeType)
            && CostumeItemTable.Instance.Get(CharacterBuildUtility.GetDefaultItemID(charId, row.costumeType)) is null or { partsName: "" });

    /// <summary>Also what is only lent has a mark: how long it stays.</summary>
    public void SetLocked(bool on)
    {
        SetMark(EMarkType.Lock, on);
        if (on)
            _marks[(int)EMarkType.Lock]?.Get<UICostumeOverLay>()?.init(Item);
    }

    public void SetEquiped(bool on) => SetMark(EMarkType.Equip, on);

    public void SetHided(bool on) => SetMark(EMarkType.Hide, on);

    public void SetSelect(bool on) => SetMark(EMarkType.Select, on);

    /// <summary>Names the face for which it is made.</summary>
    public void SetWrong(bool on)
    {
        SetMark(EMarkType.Wrong, on);
        if (on && Item is { } row)
            _marks[(int)EMarkType.Wrong]?.GetBelow<UILabelHelper>()?.DoRefresh([StringTable.Instance.GetItem($"Common_FACE_Name_{row.dependencyID}")]);
    }

    public void OnItemClick() => _onClick?.Invoke(this, true);

    void SetMark(EMarkType type, bool on)
    {
        ref var mark = ref _marks[(int)type];
        if (on && mark.OrNull() == null)
            mark = transform.AttatchObject($"prefabs/ui/uiitems/{_markNames[(int)type]}");
        mark?.active = on;
    }
}

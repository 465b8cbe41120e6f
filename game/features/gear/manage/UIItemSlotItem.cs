namespace Game.Features.Gear.Manage;

/// <summary>Something beside the gear that helps a boxer: a sponsor, the power of a set, or a chip.</summary>
public sealed class UIItemSlotItem : SceneComponent
{
    public enum eSlotType
    {
        SPONSOR = 0, OMEGA, BIOGEAR,
    }

    Action<UIItemSlotItem>? _onClick;

    public eSlotType _slotType;
    public UISponsorItem _uiSponsor = null!;
    public UIOmegaItem _uiOmega = null!;
    public UIBioGearItem _uiBioGear = null!;

    /// <summary>Stands for what could be there.</summary>
    public SceneObject _kind = null!;
    public SceneObject _number = null!, _lockObject = null!;
    public UILabelHelper _level = null!, _unLockLevelLabel = null!;

    /// <summary>Flashes when something was put in.</summary>
    public SceneObject? _equippedFxObject;

    /// <summary>The row of what is there; none while it is empty.</summary>
    [Runtime] public object? item { get; private set; }

    /// <summary>Hidden until there is a way to what goes in.</summary>
    public static bool IsOpen(eSlotType type) => type switch
    {
        eSlotType.SPONSOR => ContentsUnlock.IsUnlock("Sponsors"),
        eSlotType.OMEGA => UIGearLaboratoryPanel.activeOmegaFusion,
        _ => AccountDataManager.UserData?.Level >= BioGearManager.BIOGEAR_SLOT_OPEN_LEVEL - 1,
    };

    public void Init(BaseCharacterData boxer, Action<UIItemSlotItem> onClick)
    {
        (_onClick, sceneObject.active) = (onClick, IsOpen(_slotType));
        var level = 0;
        item = null;
        _uiSponsor.HideUI();
        _uiOmega.HideUI();
        switch (_slotType)
        {
            case eSlotType.SPONSOR:
                var sponsor = VipTable.Instance.GetVipData(boxer.PresetData.equip_vipid);
                _uiSponsor.SetSlotUI(sponsor, this, onClick);
                (item, level) = (sponsor, AccountDataManager.UserData?.PlayerVip.GetLevel(sponsor?.VIPID ?? 0) ?? 0);
                break;
            case eSlotType.OMEGA:
                _uiOmega.SetSlotUI(boxer.EquippedOmegaSet, this, onClick);
                (item, level) = (_uiOmega.TableData, boxer.EquippedOmegaSet?.rarity ?? 0);
                break;
            default:
                item = BioGearManager.instance.GetEquippedBioGearData(boxer.ID);
                break;
        }

        (_kind.active, _number.active) = (item == null, level > 0);
        _level.DoRefresh([level]);
        _uiBioGear.sceneObject.active = item is BioGearItemData;
        if (item is BioGearItemData row)
            _uiBioGear.InitBioGear(row, null);
        _lockObject.active = _slotType == eSlotType.BIOGEAR && !BioGearManager.CheckBioGearSlotOpen();
        _unLockLevelLabel.DoRefresh([BioGearManager.BIOGEAR_SLOT_OPEN_LEVEL]);
    }

    public void PlayEquipped()
    {
        _equippedFxObject?.active = false;
        _equippedFxObject?.active = true;
    }

    public void OnClickSlot()
    {
        if (_lockObject.active)
            "FeedbackToast_GearPlaceOpens".ShowToast(BioGearManager.BIOGEAR_SLOT_OPEN_LEVEL);
        else if (_slotType == eSlotType.SPONSOR)
            _uiSponsor.OnClickItem();
        else if (_slotType == eSlotType.OMEGA)
            _uiOmega.OnClickItem();
        else
            _onClick?.Invoke(this);
    }
}

static class ItemSlotMenus
{
    /// <summary>Where one chooses what goes in.</summary>
    public static eMenuMode MenuOf(this UIItemSlotItem.eSlotType type) => type switch
    {
        UIItemSlotItem.eSlotType.SPONSOR => eMenuMode.VIP_MODE,
        UIItemSlotItem.eSlotType.OMEGA => eMenuMode.OMEGA_MODE,
        _ => eMenuMode.BIO_MODE,
    };
}

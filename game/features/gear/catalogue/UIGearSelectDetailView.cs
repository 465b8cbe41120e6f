namespace Game.Features.Gear.Catalogue;

/// <summary>What the player is about to choose: what it can do, how many of it he has, and all about it behind a button.</summary>
public sealed class UIGearSelectDetailView : SceneComponent
{
    /// <summary>Gear comes at this level.</summary>
    const int ITEM_LEVEL = 1;

    RewardItem? _good;
    GearItemData? _gear;

    public UICommonRewardIcon _icon = null!;
    public UILabel _name = null!, _kind = null!, _desc = null!;
    public UILabelHelper _owned = null!;

    /// <summary>Only for gear, as it is at its top level.</summary>
    public UIGearOptionContainer _gearOptionView = null!;

    /// <summary>Only for chips, as they are at the first level.</summary>
    public UIBioGearSkillInfo _skillInfo = null!;
    public UIBioGearOption _options = null!;

    public UILabelHelper _level = null!;

    /// <summary>What gear of this design may open.</summary>
    public UIGearPotential gearSetPotentialPower = null!;

    /// <summary>Only for clothes, in place of all else.</summary>
    public UICostumeBoxDetailView _costumeView = null!;

    /// <summary>Shows the mega punch that comes with it.</summary>
    public SceneObject _previewButton = null!;

    /// <summary>Before anything is chosen.</summary>
    public SceneObject _hint = null!, _body = null!;

    /// <summary>Called before the player leaves for another screen.</summary>
    [Runtime] public Action? onLeave { get; set; }

    GearOption? _optionRepresent => (_gear?.OptionGroupIDs ?? []).SelectMany(group => GearOptionTable.Instance.GetOptions(group) ?? [])
        .FirstOrDefault(option => option is { Type: GearOptionType.MEGAPUNCH_SKILL, paramInt: not null });

    /// <param name="good">None before anything is chosen.</param>
    public void Show(RewardItem? good)
    {
        var clothes = good is { TYPE: RewardTypes.REWARD_ITEM } ? GameItemTable.Instance.GetItemData(good.ID) as CostumeItemData : null;
        (_hint.active, _body.active, _costumeView.sceneObject.active) = (good == null, good != null && clothes == null, clothes != null);
        _costumeView.SetCostumeBoxDetailInfo(clothes);
        if (good is not { } shown || clothes != null)
            return;

        _good = shown;
        _gear = shown.TYPE == RewardTypes.REWARD_ITEM ? GearItemTable.Instance.Get(shown.ID) : null;
        var item = shown.TYPE == RewardTypes.REWARD_ITEM ? GameItemTable.Instance.GetItemData(shown.ID) : null;
        var chip = shown.TYPE == RewardTypes.REWARD_BIO ? BioGearTable.Instance.GetBioGear(shown.ID) : null;
        _icon.Set(shown, isBackgroundOn: true, isDependancyIconVisible: true, boxCount: 1);
        _name.text = shown.GetName();
        _kind.text = _gear != null ? GearTexts.Kind(_gear) : "";
        var desc = item?.descID ?? chip?.BioGearDesc ?? "";
        _desc.text = desc.Length > 0 ? StringTable.Instance.GetItem(desc) : "";
        _owned.DoRefresh([chip != null ? BioGearManager.instance.GetBioGearInfo(chip.BioGearItemID)?.item_count ?? 0
            : _gear != null ? QuorinsInventory.GetOwnedGears(gear => gear.UniqueUpgradeID == _gear.UniqueUpgradeID).Count : QuorinsInventory.GetItemCount(shown.ID)]);
        _gearOptionView.sceneObject.active = _gear != null;
        if (_gear != null)
        {
            _gearOptionView.Set(_gear);
            _level.SetTextWithId("Popup_GearInfo_GrowsTo", [_gear.GetMaxLevel()]);
            gearSetPotentialPower.Set(new GearItem { id = _gear.itemID, level = ITEM_LEVEL });
        }

        (_desc.sceneObject.active, _skillInfo.sceneObject.active, _options.sceneObject.active) = (chip == null, chip != null, chip != null);
        if (chip != null)
        {
            _skillInfo.RefreshSkillInfo(chip, 1, isColorChange: false, isMaxCheck: false);
            _options.RefreshOptions(chip, 1, isColorChange: false, null, isMaxLevel: false);
        }

        (_level.sceneObject.active, gearSetPotentialPower.sceneObject.active) = (_gear != null, _gear != null && gearSetPotentialPower.sceneObject.active);
        _previewButton.active = _optionRepresent != null;
    }

    public void OnClickMegapunchPreview()
    {
        if (_optionRepresent?.paramInt is not { } skill)
            return;

        onLeave?.Invoke();
        GameManager.Goto(GameSceneType.MegaPunchPreview, MegaPunchPreviewMode.CreateContext(skill, _gear!.partsName));
    }

    public void OnClickMore() => UIPopupShortcut.ShowProductDetailInfoPopup(_good!.TYPE, _good.ID);
}

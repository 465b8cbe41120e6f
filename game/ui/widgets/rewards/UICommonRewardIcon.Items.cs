namespace Game.UI.Widgets.Rewards;

public partial class UICommonRewardIcon
{
    public UIGearItem? gearUI;
    public UICostumeItem? costumeUI;
    public UIGearMaterial? materialUI;
    public UIBioGearItem? _bioGearUI;

    /// <summary>Whom a bio gear suits.</summary>
    public UICostumeDependencyIcon? _charIcon;

    public void SetGear(GameItemData? data)
    {
        if (!LightPiece(gearUI, data) || data is not GearItemData gear)
            return;

        ShowCountOfRow(gear.value);
        gearUI!.sceneObject.active = true;
        gearUI.Set(gear, false);
    }

    /// <param name="count">Counts when the row has no number of its own.</param>
    public void SetMaterial(GameItemData? data, int count)
    {
        if (!LightPiece(materialUI, data) || data is not GearMaterialData material)
            return;

        materialUI!.Set(material, null);
        var shown = material.value >= 1 ? material.value : count;
        _materialCountObject?.active = shown > 0;
        if (shown > 0)
            materialUI.UpdateItemCount(shown);
        _sponsorFx?.Hide();
    }

    public void SetCostume(GameItemData? data, bool isDependancyIconVisible)
    {
        if (!LightPiece(costumeUI, data) || data is not CostumeItemData costume)
            return;

        costumeUI!.Set(AccountDataManager.UserData?.MainCharacterID ?? 0, costume, CostumeType.All);
        if (costume.dependencyID != 0 && isDependancyIconVisible)
            costumeDependencyIcon?.SetIcon(costume.dependencyID);
        _sponsorFx?.Hide();
    }

    public void SetBioGearItem(BioGearItemData? data, int count)
    {
        if (data == null)
            return;

        HideAll();
        LightPiece(_bioGearUI);
        _rewardText?.text = "";
        _profileLabel?.text = "";
        _bioGearUI?.RefreshBioGear(data, false);
        _bioGearUI?.RefreshBioGear(false, false);
        _materialCountObject?.active = false;
        if (count > 0)
            _bioGearUI?.RefreshBioGearReceiveCount(count);
        _charIcon.ShowWearer(data);
    }

    void ShowItem(RewardItem reward, bool isDependancyIconVisible)
    {
        var (id, count) = (reward.ID, -1);
        if (reward is GameItemReward received)
            (id, count) = (received.OriginalItemId != 0 ? received.OriginalItemId : id, received.OriginalItemValue != 0 ? received.OriginalItemValue : count);

        if (GameItemTable.Instance.GetItemData(id) is not { } row)
        {
            ShowItemOfProfile(id, reward);
            if (count >= 0)
                duplicateOverlay?.Show(reward.TYPE, count);
            return;
        }

        switch (row.category)
        {
            case GameItemCategory.COSTUME:
                SetCostume(row, isDependancyIconVisible);
                if (count >= 0)
                    duplicateOverlay?.Show(reward.TYPE, count);
                break;
            case GameItemCategory.GEAR:
                SetGear(row);
                if (reward.VALUE > 1)
                    gearUI?.UpdateItemCount(reward.VALUE);
                break;
            case GameItemCategory.MATERIAL:
                SetMaterial(row, count == -1 ? reward.VALUE : count);
                break;
            case GameItemCategory.PROFILE:
                SetProfileItem(row);
                break;
            default:
                SetCommon(reward);
                SetCountText(reward);
                break;
        }
    }

    void ShowBioGear(RewardItem reward)
    {
        if (BioGearTable.Instance.GetBioGear(reward.ID) is not { } row)
            return;

        SetBioGearItem(row, reward.VALUE);
        if (reward is GameItemReward received && received.InventorySN - received.VALUE is >= 1 and var surplus)
            duplicateOverlay?.Show(reward.TYPE, (int)(row.BioGearMileageValue * surplus));
    }

    /// <summary>False when the template has no such view.</summary>
    bool LightPiece(SceneComponent? view, GameItemData? data)
    {
        HideAll();
        LightPiece(view);
        if (view == null)
            return false;
        CurrentGameItemData = data;
        _basicLabelRarity?.sceneObject.active = true;
        return true;
    }

    /// <summary>Of the four views of pieces one is on.</summary>
    void LightPiece(SceneComponent? view)
    {
        _commonObject?.active = false;
        _gearObject?.active = true;
        foreach (var one in new SceneComponent?[] { gearUI, materialUI, costumeUI, _bioGearUI })
            one?.sceneObject.active = one == view;
        if (toggleCommon != null)
            IsCommonReward = false;
    }

    void ShowCountOfRow(int value)
    {
        if (value > 0)
            countText?.DoRefresh([value]);
        ShowLabel(countText, value > 0);
        if (value > 0)
            _commonObject?.active = true;
    }
}

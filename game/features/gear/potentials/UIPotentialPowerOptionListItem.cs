namespace Game.Features.Gear.Potentials;

/// <summary>How far one glove of a set must be for a potential.</summary>
public sealed class UIPotentialPowerOptionListItem : SceneComponent
{
    public UISprite _spriteBackground = null!;

    /// <summary>Of the ground, once the glove has come far enough and before.</summary>
    public Color _basicColor, _lockedColor;
    public UIGearListItem _gearListItem = null!;
    public UILabel _gearName = null!;
    public UILabelHelper _gearLevelLabel = null!;
    public SceneObject _isReached = null!;

    [Runtime] public PotentialPowerOptionGroupData? PowerOptionGroupData { get; private set; }

    /// <summary>Hidden for none.</summary>
    /// <param name="level">As the season asks for it.</param>
    /// <param name="canConditionUnlock">The glove has come far enough.</param>
    public void SetPotentialPowerOptionListItem(PotentialPowerOptionGroupData? data, int targetRarity, int level, out bool canConditionUnlock)
    {
        PowerOptionGroupData = data;
        canConditionUnlock = data != null && GearPotentialPowerManager.CanOpenPotentialPowerOptionGroup(data.PotentialPowerOptionGroupID, data.GearUniqueID);
        var grades = data == null ? [] : GearPotentialPowerManager.GradesOf(data.GearUniqueID);
        sceneObject.active = grades.Count > 0;
        if (data == null || grades.Count == 0)
            return;

        var row = grades.Find(row => row.rarity == targetRarity) ?? grades[0];
        var isOwned = QuorinsInventory.GetOwnedGearAll().Exists(gear => gear.UniqueUpgradeID == data.GearUniqueID);
        _gearListItem.InitPotentialTooltip(row, targetRarity, level, isOwned, canConditionUnlock);
        _gearListItem.onClick = _ => UIPopupShortcut.ShowGearDetailPopup(row);
        _gearName.SetTextWithId(row.nameID);
        _gearLevelLabel.DoRefresh([GearTexts.Grade(targetRarity), level]);
        _isReached.active = canConditionUnlock;
        _spriteBackground.color = canConditionUnlock ? _basicColor : _lockedColor;
    }
}

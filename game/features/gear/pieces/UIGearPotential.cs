namespace Game.Features.Gear.Pieces;

/// <summary>The potentials of a design: which are open, and which a piece has come far enough for.</summary>
public sealed class UIGearPotential : SceneComponent
{
    public UIGearPotentialMark[] _marks = [];
    public UIGearPotentialToolTip _toolTip = null!;

    /// <summary>Hidden for designs without any.</summary>
    /// <param name="gear">As it will be, too.</param>
    /// <param name="onOpened">Called after the player opened one.</param>
    public void Set(GearItem gear, Action? onOpened = null)
    {
        var conditions = GearOptionUnlockConditionTable.Instance.GetGearOptionUnlockConditionDatas(gear.UniqueUpgradeID) ?? [];
        var rows = conditions.ConvertAll(condition => (condition, row: (PotentialPowerOptionGroupTable.Instance.GetPotentialPowerOptionGroupDataList(condition.PotentialPowerIDMatch) ?? [])
            .Find(row => row.GearUniqueID == gear.UniqueUpgradeID))).FindAll(pair => pair.row != null);
        sceneObject.active = rows.Count > 0 && ContentsUnlock.IsUnlock("GearPotentialPower");
        List<(PotentialPowerOptionGroupData? row, bool isOpen)> potentials =
            rows.ConvertAll(pair => (pair.row, GearPotentialPowerManager.instance.IsGearPotentialOptionUnlockedByIndividual(pair.condition.IndividualPotentialID)));
        _toolTip.SetGearPotentialToolTipInfo(potentials!);
        for (var i = 0; i < _marks.Length; i++)
        {
            var (row, isOpen) = potentials.ElementAtOrDefault(i);
            _marks[i].Set(row, gear, isOpen, onOpened);
            (_marks[i]._more.onOpen, _marks[i]._more.onClose) = (_toolTip.Show, UIGearPotentialToolTip.Hide);
        }
    }
}

/// <summary>One of them, with the grade and level that opens it.</summary>
public sealed class UIGearPotentialMark : SceneComponent
{
    (int group, int option) _potential;
    Action? _onOpened;

    public UISprite _icon = null!;
    public UILabelHelper? _level;
    public SceneObject _open = null!, _ready = null!;
    public UICommonToolTipHelper _more = null!;

    /// <summary>Hidden for none.</summary>
    public void Set(PotentialPowerOptionGroupData? row, GearItem gear, bool isOpen, Action? onOpened)
    {
        sceneObject.active = row != null;
        if (row == null)
            return;

        var group = GearPotentialPowerGroupTable.Instance.GetGearPotentialPowerGroupDataByGearUniqueID(row.GearUniqueID)?.GearPotentialPowerGroupID ?? 0;
        var level = GearPotentialPowerManager.GetPotentialPowerUnlockLevel(group, row.PotentialPowerOptionGroupID);
        _icon.spriteName = row.OptionIcon;
        (_potential, _onOpened) = ((group, row.PotentialPowerOptionGroupID), onOpened);
        _level?.DoRefresh([level]);
        _open.active = isOpen;
        _ready.active = !isOpen && (gear.Rarity > row.PotentialPowerUnlockGrade || gear.Rarity == row.PotentialPowerUnlockGrade && gear.level >= level);
    }

    /// <summary>All that it needs, and the way to open it.</summary>
    public void OnClickMark() => UIPotentialPowerOptionPopup.Show(_potential.group, _potential.option, _onOpened);
}

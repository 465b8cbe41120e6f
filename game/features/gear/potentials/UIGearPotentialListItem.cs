namespace Game.Features.Gear.Potentials;

/// <summary>A set: the best glove that the player ever had for each punch, its potentials, and its missions while a season favours it.</summary>
public sealed class UIGearPotentialListItem : SceneComponent
{
    public UILabel _gearPotentialPowerGroupName = null!;
    public UISprite _gearPotentialPowerGroupIcon = null!;
    public UILabelHelper _open = null!;
    public UIGearListItem[] _gearSetGrid = [];
    public UIGearPotentialListItemPowerOption _powerOptionItem = null!;

    /// <summary>Only while the season favours the set.</summary>
    public UIGearPotentialListItemSeasonOption _seasonOptionItem = null!;
    public SceneObject _seasonMarkIcon = null!;

    /// <param name="choice">The potential that the sheet shows, of this set or another.</param>
    public void SetPotentialListItem(int potentialPowerGroupID, PotentialChoice choice, Action<PotentialChoice> onClick)
    {
        if (GearPotentialPowerGroupTable.Instance.GetGearPotentialPowerGroupData(potentialPowerGroupID) is { } groupData)
            Show(groupData, isSeasonSetOn: false, choice, onClick);
    }

    /// <summary>On the tab of the season its gear shows as it can become.</summary>
    public void SetSeasonPotentialListItem(int seasonMissionGroupID, PotentialChoice choice, Action<PotentialChoice> onClick)
    {
        var group = GearSeasonManager.instance.GetSeasonMissionGroup(seasonMissionGroupID)?.GearPotentialPowerGroupID ?? 0;
        if (GearPotentialPowerGroupTable.Instance.GetGearPotentialPowerGroupData(group) is { } groupData)
            Show(groupData, isSeasonSetOn: true, choice, onClick);
    }

    /// <summary>The best piece of each design that the player ever had. Grey where he never had any, but in a season: then the last grade invites him.</summary>
    public static void CreateGearListItems(UIGearListItem[] tiles, GearPotentialPowerGroupData? groupData, bool isSeasonSetOn, Action<UIGearListItem> onClick)
    {
        for (var i = 0; i < tiles.Length; i++)
        {
            var tile = tiles[i];
            var grades = GearPotentialPowerManager.GradesOf(groupData?.GearUniqueIDList.ElementAtOrDefault(i) ?? 0);
            tile.sceneObject.active = grades.Count > 0;
            if (grades.Count == 0)
                continue;

            var best = grades.FindLast(row => QuorinsInventory.IsPurchasedItem(row.itemID));
            tile.InitDictionary(isSeasonSetOn ? grades[^1] : best ?? grades[0], best != null || isSeasonSetOn, onClick);
        }
    }

    void Show(GearPotentialPowerGroupData groupData, bool isSeasonSetOn, PotentialChoice choice, Action<PotentialChoice> onClick)
    {
        sceneObject.name = $"Set{groupData.GearPotentialPowerGroupID}";
        _gearPotentialPowerGroupName.SetTextWithId(groupData.GearPotentialPowerGroupString);
        _gearPotentialPowerGroupIcon.SetSprite(groupData.GearPotentialPowerGroupIcon);
        CreateGearListItems(_gearSetGrid, groupData, isSeasonSetOn, tile => OnShowGearPotentialPowerGearInfoPopup(tile.currentGearItemData!, isSeasonSetOn));
        _open.DoRefresh([groupData.PotentialPowerOptionGroupList.Count(GearPotentialPowerManager.instance.IsOpen), groupData.PotentialPowerOptionGroupList.Count]);
        _powerOptionItem.Set(groupData, choice, onClick);

        var isSeason = GearSeasonManager.instance.IsSeasonSetList(groupData.GearPotentialPowerGroupID, out var missionGroupId);
        _seasonMarkIcon.active = isSeason;
        _seasonOptionItem.Set(isSeason ? GearSeasonManager.instance.GetSeasonMissionGroup(missionGroupId) : null);
    }

    /// <summary>A design that the player never had shows the grade from which on it has potentials; on the tab of the season, the grade of the tile.</summary>
    static void OnShowGearPotentialPowerGearInfoPopup(GearItemData row, bool isSeasonSetOn)
    {
        var first = PotentialPowerOptionGroupTable.Instance.GetMinimumPotentialPowerUnlockGrade(row.UniqueUpgradeID);
        UIPopupShortcut.ShowGearDetailPopup(isSeasonSetOn || QuorinsInventory.IsPurchasedItem(row.itemID) ? row
            : GearPotentialPowerManager.GradesOf(row.UniqueUpgradeID).Find(grade => grade.rarity == first) ?? row);
    }
}

namespace Game.Features.Guides.Steps.Actions;

/// <summary>Finds the gloves that a lesson is about: the rarest, or those that go best with what the main boxer wears. Lists show them under that name.</summary>
public sealed class GetTutorialGearItemName : GraphAction
{
    /// <summary>What a second glove should be good for, the best first.</summary>
    static readonly MainOptionType[] _ranks =
        [MainOptionType.Megapunch, MainOptionType.HP, MainOptionType.Power_Uppercut, MainOptionType.Power_Hook, MainOptionType.Power_Jab];

    static readonly GearSlotType[] _places = [GearSlotType.GLOVE_SLOT2, GearSlotType.GLOVE_SLOT3];

    public bool IsSubGearItemName;
    [Chief] public GraphValue<string> resultString;
    public GraphValue<int> resultId;
    public string finishEvent = "";

    /// <summary>None when nothing in the bag fits.</summary>
    public static GearItem? Find(bool isSub)
    {
        if (AccountDataManager.UserData is not { } player || player.GetCharacterData(player.MainCharacterID) is not { } boxer)
            return null;

        var free = QuorinsInventory.GetOwnedGears(gear => gear.GearType == GearItemType.GLOVE && gear.GearItemData is { disableEquip: false }
            && gear.id != GameItemManager.DefaultGlove && !player.IsAnyEquipGear(gear.sn));
        if (!isSub)
            return free.MaxBy(gear => gear.Rarity);
        if (!Array.Exists(_places, place => GameItemManager.IsOpen(place) && boxer.GetEquippedGearItem(place) == null))
            return null;

        // Without a limit from the server everything goes.
        var cost = GameItemManager.GetGloveCostMax() is > 0 and var most ? most - GameItemManager.GetGloveCost(boxer.ID) : int.MaxValue;
        return SubGlove(free, boxer.GetEquippedAllGearItemList(), cost);
    }

    /// <summary>For a punch for which nothing is worn yet. Of equals the last counts.</summary>
    public static GearItem? SubGlove(IEnumerable<GearItem> free, List<GearItem> worn, int cost) => free.Reverse()
        .Where(gear => gear.Weight <= cost && _ranks.Contains(gear.GearItemData!.mainOptionType) && !worn.Exists(other => GearAdvice.SamePunch(other, gear)))
        .OrderBy(gear => Array.IndexOf(_ranks, gear.GearItemData!.mainOptionType)).ThenByDescending(gear => gear.Rarity).FirstOrDefault();

    public override void OnEnter()
    {
        if (Find(IsSubGearItemName) is { } gear)
        {
            (resultString.value, resultId.value) = (UIGearListItem.GetNameFromItem(gear), gear.id);
            Fire(finishEvent);
        }
        Finish();
    }
}

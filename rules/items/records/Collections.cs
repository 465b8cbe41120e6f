namespace Rules.Items.Records;

/// <summary>How far a player filled one list of the costume collection.</summary>
public sealed class CostumeCollectionListInfo
{
    [JsonAttrib] public long MEMBER_IDX { get; set; }
    [JsonAttrib] public int LIST_ID { get; set; }
    [JsonAttrib] public int LIST_LEVEL { get; set; }

    /// <summary>Collection points.</summary>
    [JsonAttrib] public int CP { get; set; }
}

/// <summary>The level of a player's whole costume collection.</summary>
public sealed class CostumeCollectionInfo
{
    [JsonAttrib] public long MEMBER_IDX { get; set; }
    [JsonAttrib] public int COLLECTION_LEVEL { get; set; }
}

/// <summary>A mastery that is open to a boxer, and whether he uses it.</summary>
public sealed class CharacterMasteryInfo
{
    [JsonAttrib] public int character_id { get; set; }
    [JsonAttrib] public int mastery_id { get; set; }
    [JsonAttrib] public bool equip { get; set; }
}

/// <summary>A house, a vehicle or a helper that the player owns.</summary>
public sealed class SuperRichInfo
{
    [JsonAttrib] public int id { get; set; } = -1;

    /// <summary>When a helper last served.</summary>
    [JsonAttrib] public DateTime update_date { get; set; }
}

/// <summary>The house, vehicle and helper that the player shows; −1 for none.</summary>
public sealed class SuperRichSlot
{
    [JsonAttrib] public int equipped_house_item_id { get; set; } = -1;
    [JsonAttrib] public int equipped_vehicle_item_id { get; set; } = -1;
    [JsonAttrib] public int equipped_staff_item_id { get; set; } = -1;

    /// <summary>What is shown of a kind; 0 for no kind.</summary>
    public int Get(eSuperRichType type) => type switch
    {
        eSuperRichType.HOUSE => equipped_house_item_id,
        eSuperRichType.VEHICLE => equipped_vehicle_item_id,
        eSuperRichType.STAFF => equipped_staff_item_id,
        _ => 0,
    };

    /// <summary>Puts something into the place of its kind. False: there is no such place.</summary>
    public bool SetItem(SuperRichData data)
    {
        switch (data.Category)
        {
            case eSuperRichType.HOUSE: equipped_house_item_id = data.Id; return true;
            case eSuperRichType.VEHICLE: equipped_vehicle_item_id = data.Id; return true;
            case eSuperRichType.STAFF: equipped_staff_item_id = data.Id; return true;
            default: return false;
        }
    }

    public bool IsEquipSuperRich(int id) => id == equipped_house_item_id || id == equipped_vehicle_item_id || id == equipped_staff_item_id;

    public void copyTo(SuperRichSlot other) =>
        (other.equipped_house_item_id, other.equipped_vehicle_item_id, other.equipped_staff_item_id) =
        (equipped_house_item_id, equipped_vehicle_item_id, equipped_staff_item_id);
}

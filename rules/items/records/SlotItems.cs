namespace Rules.Items.Records;

/// <summary>Gear that a boxer wears.</summary>
public sealed class GearSlotItem
{
    /// <summary>The serial of a slot that holds nothing.</summary>
    public const long Empty = -1;

    [JsonAttrib] public int Character_id { get; set; }

    /// <summary>A <see cref="GearSlotType"/>.</summary>
    [JsonAttrib] public byte SlotIdx { get; set; }
    [JsonAttrib(Name = "EquippedGearSN")] public long GloveSn { get; set; }
    [JsonAttrib] public bool MainSlot { get; set; }
}

/// <summary>A costume that a boxer wears.</summary>
public sealed class CostumeSlotItem
{
    [JsonAttrib] public int Character_id { get; set; }

    /// <summary>A <see cref="CostumeType"/>.</summary>
    [JsonAttrib] public byte costumetype { get; set; }
    [JsonAttrib] public long itemSn { get; set; }
}

/// <summary>A motion that a boxer shows.</summary>
public sealed class MotionSlotItem
{
    [JsonAttrib] public int Character_id { get; set; }

    /// <summary>A <see cref="MotionType"/>.</summary>
    [JsonAttrib] public byte motiontype { get; set; }
    [JsonAttrib] public long itemId { get; set; }
}

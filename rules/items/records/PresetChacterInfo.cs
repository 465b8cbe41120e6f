namespace Rules.Items.Records;

/// <summary>What a player chose for one boxer.</summary>
public sealed class PresetChacterInfo
{
    /// <summary>The boxer: the item id of their face.</summary>
    [JsonAttrib] public int Character_id { get; set; }

    /// <summary>The main boxer. Exactly one is.</summary>
    [JsonAttrib] public bool Main { get; set; }
    [JsonAttrib] public int skillpoint { get; set; }
    [JsonAttrib] public int equip_vipid { get; set; }

    /// <summary>0 for none.</summary>
    [JsonAttrib] public int omega_set_id { get; set; }
    [JsonAttrib] public byte omega_rarity { get; set; }

    /// <summary>The boxer who defends. Exactly one does.</summary>
    [JsonAttrib] public bool def { get; set; }
    [JsonAttrib] public int SPR_Buff_ID { get; set; }
    [JsonAttrib] public DateTime SPR_Buff_expired_date { get; set; }
}

namespace Game.Model;

/// <summary>A boxer of the player.</summary>
public sealed class AccountCharacterData(PlayerAccountData owner, PresetChacterInfo preset) : BaseCharacterData(owner, preset)
{
    public bool IsEquipCostume(int itemId) => EquippedCostumeDict.Values.Any(item => item.id == itemId);

    /// <summary>Points not spent yet.</summary>
    public int GetSkillPoint() => PresetData.skillpoint;
}

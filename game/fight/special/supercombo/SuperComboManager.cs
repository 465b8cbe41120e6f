namespace Game.Fight.Special.SuperCombo;

/// <summary>How patient all super combos are, and who has which.</summary>
public sealed class SuperComboManager : MonoSingleton<SuperComboManager>
{
    /// <summary>Seconds; 0: as the table of constants says.</summary>
    public float _inputWaitTime, _guardHoldTime;

    /// <summary>The longest pause between two commands.</summary>
    public float InputCommandWaitTime => _inputWaitTime > 0 ? _inputWaitTime : BoxerConstants.Get(ConstantsType.SuperComboInputWaitTime);

    /// <summary>For how long a guard has to be held to count as a command.</summary>
    public float HoldingGuardSuccessTime => _guardHoldTime > 0 ? _guardHoldTime : BoxerConstants.Get(ConstantsType.SuperComboGuardHoldTime);

    /// <summary>A combo that does not exist, such as 0, takes away the one that he had.</summary>
    public void ActivateSuperComboSystem(Character? boxer, int superComboSkillID, int bioGearLevel) =>
        boxer?.SuperComboSystem?.SetSuperComboSkillData(SuperComboSkillTable.Instance.GetSuperComboSkillData(superComboSkillID), bioGearLevel);

    /// <summary>In a lesson nobody is in a hurry: the next command may take as long as it likes.</summary>
    public void ActivateTutorialSupercomboSystem(Character? boxer, SuperComboSkillData row, int bioGearLevel) =>
        boxer?.SuperComboSystem?.SetSuperComboSkillData(row, bioGearLevel, isTutorial: true);

    /// <summary>The combo of the bio gear that the boxer of this player wears.</summary>
    public void Activate(Character boxer, BasePlayerData? owner)
    {
        var worn = owner?.BioGearInfoList.Find(gear => gear.equip_character_id == boxer.CharId);
        ActivateSuperComboSystem(boxer, worn == null ? 0 : BioGearTable.Instance.GetBioGear(worn.item_id)?.SuperComboSkill_ID ?? 0, worn?.item_level ?? 1);
    }
}

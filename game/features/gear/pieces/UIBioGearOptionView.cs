namespace Game.Features.Gear.Pieces;

/// <summary>The super combo of a chip on a tooltip: its name, its commands, and what it does.</summary>
public sealed class UIBioGearOptionView : SceneComponent
{
    public UILabel SuperComboName = null!, SuperComboDesc = null!;

    /// <summary>Lie on an empty line of text, which makes room for them.</summary>
    public UILabel _commandLine = null!;
    public ComboCommand[] SuperComboCommand = [];

    public void SetBioSupercombo(SuperComboSkillData combo, int level)
    {
        SuperComboName.SetTextWithId(combo.SuperComboSkillName);
        SuperComboDesc.text = BioGearManager.GetBioGearSuperComboDesc(combo, level);
        _commandLine.sceneObject.active = SuperComboName.sceneObject.active = SuperComboDesc.sceneObject.active = true;
        for (var i = 0; i < SuperComboCommand.Length; i++)
        {
            SuperComboCommand[i].sceneObject.active = i < combo.SuperComboSkillCommandList.Count;
            if (i < combo.SuperComboSkillCommandList.Count)
                SuperComboCommand[i].InitCommandImage(combo.SuperComboSkillCommandList[i]);
        }
    }
}

namespace Game.Features.Matches.Practice;

/// <summary>The super combo of somebody's chip, while one points at it.</summary>
public sealed class UISuperComboSkillTooltip : SceneComponent
{
    static readonly SingleTooltip<UISuperComboSkillTooltip> _one = new("Prefabs/UI/UIItems/SuperComboSkillTooltip");

    public UILabel _skillName = null!, _skillMsg = null!;
    public TooltipBox box = null!;

    /// <summary>One for each place in the chain.</summary>
    public ComboCommand[] _superComboCommand = [];

    public static void Open(SceneObject target, int superComboID, int level) => _one.Open()?.InitToolTip(target, superComboID, level);

    public static void Close() => _one.Close();

    void InitToolTip(SceneObject target, int superComboID, int level)
    {
        if (SuperComboSkillTable.Instance.Get(superComboID) is not { } row)
        {
            sceneObject.active = false;
            return;
        }

        _skillName.SetTextWithId(row.SuperComboSkillName);
        _skillMsg.text = BioGearManager.GetBioGearSuperComboDesc(row, level);
        _superComboCommand.Fill(row.SuperComboSkillCommandList, static (item, command) => item.InitCommandImage(command));
        box.Place(target.transform.position, above: 48);
    }
}

namespace Game.Features.Matches.Practice;

/// <summary>A command: its picture, its name, and what it is.</summary>
public sealed class UISuperComboPreviewToolTipListItem : SceneComponent
{
    public ComboCommand _sprite = null!;
    public UILabel _commandName = null!, _contents = null!;

    public void Show(eSuperComboSkillCommandType command)
    {
        _sprite.InitCommandImage(command);
        _commandName.SetTextWithId($"SuperCombo_Command_{command}");
        _contents.SetTextWithId($"SuperCombo_Command_{command}_Desc");
    }
}

namespace Game.Features.Matches.Practice;

/// <summary>Shows the one command that comes next, with its key.</summary>
public sealed class UISuperComboTutorialPanel : UISuperComboSkillPreviewPanel
{
    static readonly Dictionary<eSuperComboSkillCommandType, string> _tutorialTextStringIDDic = new()
    {
        [eSuperComboSkillCommandType.LJ] = "Tutorial_BasicOperationGuide_C1",
        [eSuperComboSkillCommandType.RH] = "Tutorial_BasicOperationGuide_C4",
    };

    public SceneObject _tutorialDimmed = null!;
    public ComboCommand _next = null!;
    public UILabel _tutorialUIText = null!;

    public override void OnEnter()
    {
        base.OnEnter();
        FlowSuperComboStep(null);
    }

    /// <param name="command">None while nothing is to be done.</param>
    public void FlowSuperComboStep(eSuperComboSkillCommandType? command)
    {
        _tutorialDimmed.active = command != null;
        if (command is not { } next)
            return;

        _next.InitCommandImage(next);
        _tutorialUIText.SetTextWithId(_tutorialTextStringIDDic[next]);
    }
}

namespace Game.Features.Training.Skills;

/// <summary>One level of an ability: reached, planned, or still to come.</summary>
public sealed class UISkillAbilityGridItem : SceneComponent
{
    int level;

    public SceneObject _on = null!, _tempOn = null!;

    UISkillAbilityItem? parentComponent => sceneObject.GetAbove<UISkillAbilityItem>();

    public void Show(int which, int most, int reached, int planned)
    {
        level = which;
        sceneObject.active = level <= most;
        (_on.active, _tempOn.active) = (level <= reached, level > reached && level <= planned);
    }

    public void OnClick() => parentComponent?.RefreshUIOnClickAbility(level);
}

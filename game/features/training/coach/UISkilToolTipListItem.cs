namespace Game.Features.Training.Coach;

/// <summary>A level of the coach: the lessons that it brings, and what it asks of the player.</summary>
public sealed class UISkilToolTipListItem : SceneComponent
{
    public UILabelHelper _level = null!, _count = null!, _condition = null!;
    public SceneObject _conditionIcon = null!;

    enum eStringKey
    {
        Tooltip_Skill_Training_NextGradeUnlockCondition_None,
        Tooltip_Skill_Training_NextGradeUnlockCondition_Value,
    }

    /// <param name="condition">Empty for none.</param>
    public void Set(int level, int count, string condition)
    {
        _level.DoRefresh([level]);
        _count.DoRefresh([count]);
        _conditionIcon.active = condition.Length > 0;
        _condition.SetTextWithId($"{(condition.Length == 0
            ? eStringKey.Tooltip_Skill_Training_NextGradeUnlockCondition_None : eStringKey.Tooltip_Skill_Training_NextGradeUnlockCondition_Value)}", [condition]);
    }
}

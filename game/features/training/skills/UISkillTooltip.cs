namespace Game.Features.Training.Skills;

/// <summary>Says in a few words what a skill does, or the form that a boxer came into. There is one at a time.</summary>
public static class UISkillTooltip
{
    const float FadeTime = 0.1f;

    public static void OnTooltipStart(SceneObject target, int skill_id)
    {
        if (SkillTable.Instance.Get(skill_id) is { } row)
            UICommonToolTip.OnTooltipStart(target, StringTable.Instance.GetItem(row.Name), StringTable.Instance.GetItem(row.SkillDescID), FadeTime);
    }

    /// <param name="left">How long he stays in it.</param>
    public static void OnSparringBuffTooltipStart(SceneObject target, int buff_id, TimeSpan left)
    {
        if (SparringBuffSelectTable.Instance.GetSPRBuffGroup(buff_id) is { } row && SPRBuffManager.TextsOf(row) is var (name, desc))
            UICommonToolTip.OnTooltipStart(target, name,
                $"{desc} {StringTable.Instance.Format("Scene_SPRBuffReady_SPRBuffRemainTime", left.InTwoUnits())}", FadeTime);
    }

    public static void OnTooltipEnd() => UICommonToolTip.OnToolTipEnd();
}

namespace Game.Features.Training.Coach;

/// <summary>The coach has learned something himself, and can teach it.</summary>
public sealed class UISkillCoachLevelUpPopup : UIPopupActivity
{
    /// <summary>His new level.</summary>
    public static readonly IntentKey<int> VALUE = new();

    public UILabelHelper _value = null!, _lessons = null!;

    public override void OnCreate(Intent it)
    {
        _value.DoRefresh([it.Get(VALUE)]);
        _lessons.DoRefresh([SkillTrainingCoachTable.Instance.GetSkillTrainingCoachItemData(it.Get(VALUE))?.MaxGetPoint ?? 0]);
    }
}

namespace Game.Features.Training.Skills;

/// <summary>A boxer has learned something.</summary>
public sealed class UISkillAcquiredPopup : UIPopupActivity
{
    public static readonly IntentKey<int> SKILL_ID = new();

    public UISprite iconSkill = null!;
    public UILabel _skillName = null!, _skillDesc = null!;

    public override void OnCreate(Intent it)
    {
        if (SkillTable.Instance.Get(it.Get(SKILL_ID)) is not { } row)
            return;

        iconSkill.SetSprite(row.Skill_ImgName);
        _skillName.text = StringTable.Instance.GetItem(row.Name);
        _skillDesc.text = StringTable.Instance.GetItem(row.SkillDescID);
    }

    public override void OnClose() { }
}

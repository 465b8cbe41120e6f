namespace Game.Features.Training.Skills;

/// <summary>The sheet about a mega punch. It comes with gloves, so nobody trains it here.</summary>
public abstract class UIGloveSkillPanel : UISkillPopupBase
{
    /// <summary>What it does.</summary>
    public UISkillOption[] _skillOptionList = [];

    protected override bool CanPreview => true;

    public override void OnClickPreview() => GameManager.Goto(GameSceneType.MegaPunchPreview, MegaPunchPreviewMode.CreateContext(SkillId, partsName: null));

    protected void ShowAbilities(BaseSkillItem skill)
    {
        for (var i = 0; i < _skillOptionList.Length; i++)
        {
            var ability = Skill.GetAbilityData(i + 1)?.ElementAtOrDefault(skill.GetAbilityLevel(Skill.Abilities[i]));
            _skillOptionList[i].SetActive(ability != null);
            if (ability != null)
                _skillOptionList[i].SetOption(Skill, ability);
        }
    }

    protected static void ShowGuide(string type) => UIPopupUtil.ShowPopup(UISkillInfoPopup.NAME, new() { { UISkillInfoPopup.SKILL_POPUP_TYPE, type } });
}

namespace Game.Features.Training.Sponsors;

/// <summary>Ways that belong together. The button tells how much each of them counts.</summary>
public sealed class UISponsorExperienceItem : SceneComponent
{
    const string EXP_DETAIL_POPUP_KEY = "SponsorExpGuidePopup";

    SponsorExperienceDatas.ExpTypeGroup? _expCaseGroup;

    public UILabel _titleLabel = null!;
    public UISponsorExperienceItemUnit[] _units = [];

    public void Init(SponsorExperienceDatas.ExpTypeGroup? expCaseGroup)
    {
        (_expCaseGroup, sceneObject.active) = (expCaseGroup, expCaseGroup != null);
        _titleLabel.SetTextWithId(expCaseGroup?.Name ?? "");
        for (var i = 0; i < _units.Length; i++)
            _units[i].Init(expCaseGroup?.Types.ElementAtOrDefault(i));
    }

    public void OnClickDetail() => UIPopupUtil.ShowPopup(EXP_DETAIL_POPUP_KEY, new() { { UISponsorExperienceGroupPopup.EXP_TYPE_GROUP_KEY, _expCaseGroup! } });
}

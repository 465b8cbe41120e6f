namespace Game.Features.Training.Sponsors;

/// <summary>Tells how much each way counts, grade by grade.</summary>
public sealed class UISponsorExperienceGroupPopup : UIPopupActivity
{
    public static readonly IntentKey<SponsorExperienceDatas.ExpTypeGroup> EXP_TYPE_GROUP_KEY = new();

    public UILabel title = null!, _guideLabel = null!;
    public UIRecyclingScrollView _list = null!;

    public override void OnCreate(Intent it)
    {
        var group = it.Get(EXP_TYPE_GROUP_KEY)!;
        title.SetTextWithId(group.Name);
        _guideLabel.SetTextWithId(group.Desc);
        _list.Initialization(group.Types.Count, (entry, index) => entry.GetComponent<UISponsorExperienceGroupListItem>()?.Init(group.Types[index], Leave));
    }

    void Leave(int destination)
    {
        OnCancel();
        SponsorManager.GoToSponsorExpContents(destination);
    }
}

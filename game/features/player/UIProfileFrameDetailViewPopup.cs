namespace Game.Features.Player;

/// <summary>A frame of the master league: whoever wears it is a little stronger there.</summary>
public sealed class UIProfileFrameDetailViewPopup : UIPopupActivity
{
    public const string NAME = "ProfileFrameDetailViewPopup";

    public static readonly IntentKey<int> PROFILE_FRAME_ID = new();

    public UILabel _profileFrameName = null!, _profileFrameDesc = null!;
    public UICommonRewardIcon _rewardIcon = null!;

    public override void OnCreate(Intent it)
    {
        if (ProfileFrameTable.Instance.GetProfileFrameData(it.Get(PROFILE_FRAME_ID)) is { } frame)
            Init(frame);
        else
            OnCancel();
    }

    void Init(ProfileFrameData frame)
    {
        _rewardIcon.SetProfileFrameItem(frame);
        _rewardIcon.SetDetailViewStyle();
        _profileFrameName.SetTextWithId(frame.ProfileFrameName);
        if (ProfileFrameTable.Instance.GetForceGroupDataList(frame.ForceGroupID) is [var force, ..])
            _profileFrameDesc.text = StringTable.Instance.Format(force.ForceTypeTooltipDesc, force.ForceTypeParameter1) ?? "";
    }
}

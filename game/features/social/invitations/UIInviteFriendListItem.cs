namespace Game.Features.Social.Invitations;

/// <summary>So many friends have to get so far for a reward.</summary>
public sealed class UIInviteFriendListItem : SceneComponent
{
    public UICommonRewardIcon_RecyclingScrollListItem _icon = null!;
    public UILabelHelper _gaugePointOff = null!, _gaugePointOn = null!, goal = null!;
    public SceneObject _gaugePoint = null!, _complete = null!;

    public void Set(FriendInviteViewModel vm)
    {
        _icon.SetPackage(vm.Set_PackageID);
        _gaugePointOff.DoRefresh([vm.CompleteFriendCnt]);
        _gaugePointOn.DoRefresh([vm.CompleteFriendCnt]);
        goal.DoRefresh([AchievementTable.Instance.Get(vm.InviteMissionID)?.AchievementValue]);
        (_gaugePoint.active, _complete.active) = (vm.IsComplete, vm.IsComplete);
    }
}

namespace Game.Features.Social.Invitations;

/// <summary>What friends bring whom the player brings along: a row of steps, and the link with which they come.</summary>
public sealed class UISocialInviteFrriendTab : UITabActivity
{
    readonly List<UIInviteFriendListItem> _items = [];

    public UIGrid _grid = null!;

    /// <summary>How many of the steps are done.</summary>
    public UISlider _lineGauge = null!;
    public UILabelHelper _invitedFriendCount = null!;

    /// <summary>Tells what else invitations bring.</summary>
    public UICommonToolTipHelper _benefitBtnTransform = null!;

    /// <summary>Somebody brought the player along himself.</summary>
    public SceneObject welcome = null!;

    public override void OnEnterPanel()
    {
        Fill();
        FriendInviteManager.Instance.Renew(() =>
        {
            if (!isGone && sceneObject.isShown)
                Fill();
        });
    }

    public override void OnLeavePanel() => RemoveValues();

    public void OnClick_Invite()
    {
        MarketingToolManager.instance.UserAction(MarketingBase.ActionName.Invite_FriendsInvite_Click);
        InviteLinkTool.CreateAndDisplayShortLinkAsync();
    }

    public void OnClickBenefits() => UIPopupUtil.ShowPopup(UIInvitePopup.NAME);

    public void OnClickWelcome() => UIInviteFriendRewardPopup.Show();

    protected override void Created() => _benefitBtnTransform._descriptionKey = "Scene_Social_Friends_FriendInviteTab_TooltipDesc_ExtraBenefits";

    void Fill()
    {
        RemoveValues();
        var missions = FriendInviteManager.Instance.VIEWMODEL_LIST;
        _invitedFriendCount.DoRefresh([FriendInviteManager.Instance.Invite_Friend_Count]);
        welcome.active = FriendInviteManager.Instance.InviteFriend_Member_Index > 0;
        foreach (var mission in missions)
        {
            if (_grid.transform.AttatchObject<UIInviteFriendListItem>("prefabs/ui/listitems/InviteFriendStep") is not { } step)
                continue;
            step.Set(mission);
            _items.Add(step);
        }
        _grid.Reposition();

        // Half a step further than the last one that is done, and full with the last.
        var done = missions.Count(mission => mission.IsComplete);
        _lineGauge.value = done == 0 ? 0 : done == missions.Count ? 1 : (done - 0.5f) / missions.Count;
        NotificationManager.InviteFriend.Set(false);
    }

    void RemoveValues()
    {
        _items.ForEach(step => step.sceneObject.Destroy());
        _items.Clear();
    }
}

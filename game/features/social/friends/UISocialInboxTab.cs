namespace Game.Features.Social.Friends;

/// <summary>Players who ask to become friends. Whoever looks at them has seen them.</summary>
public sealed class UISocialInboxTab : UITabActivity
{
    List<FriendInviteInfo> inviteList = [];

    public UIRecyclingScrollView scrollView = null!;
    public SceneObject none = null!, refuseAll = null!;

    UISocialPanel Owner => sceneObject.GetAbove<UISocialPanel>()!;

    public override void OnEnterPanel()
    {
        none.active = refuseAll.active = false;
        RequestInvites(opens: true);
    }

    public void OnRefuseAll() => QuorinsSocialFriend.Instance.RequestRejectAllFriend(() => RequestInvites());

    void RequestInvites(bool opens = false) => SocialService.GetInviteFriendList((_, invites) => Take(invites, [], opens));

    /// <param name="otherwise">Shown where no answer came.</param>
    /// <param name="opens">Else the list stays where the player has scrolled it.</param>
    void Take(List<FriendInviteInfo>? invites, List<FriendInviteInfo> otherwise, bool opens = false)
    {
        if (invites != null)
        {
            QuorinsSocial.MarkInviteAsRead(invites);
            NotificationManager.SocialInvite.Set(false);
        }
        if (!isGone)
            Show(invites ?? otherwise, opens);
    }

    void Show(List<FriendInviteInfo> invites, bool opens)
    {
        inviteList = invites;
        none.active = invites.Count == 0;
        refuseAll.active = invites.Count > 1;
        if (sceneObject.isShown)
        {
            scrollView.Initialization(invites.Count, FillRow);
            if (opens)
                Owner.FocusList(scrollView, eTabState.Inbox, member => inviteList.FindIndex(invite => invite.memberidx == member));
        }
    }

    void FillRow(UIRecyclingListItem item, int index)
    {
        if (inviteList.ElementAtOrDefault(index) is { } invite)
            item.GetComponent<InviteInboxListItem>()?.SetInviteInfo(invite, OnAcceptInvite, Owner.ShowProfile, OnRefuseInvite);
    }

    /// <summary>Whatever the answer is, others may have asked meanwhile.</summary>
    void OnAcceptInvite(FriendInviteInfo invite) => SocialService.AcceptInvite(invite, (result, friend) =>
    {
        if (!result.isSuccess)
            TellRefusal(result);
        if (isGone)
            return;
        if (friend != null)
            Owner.LookAgain();
        RequestInvites();
    });

    void OnRefuseInvite(FriendInviteInfo invite) => SocialService.RejectInvite(invite, (_, left) => Take(left, inviteList));

    static void TellRefusal(QuorinsResult result)
    {
        var text = result.refusal switch
        {
            ExceptionCodes.FRIEND_LIST_FULL => "Scene_Social_Inbox_AcceptFail",
            ExceptionCodes.FRIEND_LIST_FULL_OF_SENDER => "Scene_Social_Inbox_AcceptFail_Sender",
            _ => null,
        };
        if (text == null)
            UIPopupShortcut.CreateServerRequestFailed(result);
        else
            UIPopupUtil.ShowCommonPopupByStringID($"{text}_Title", text, eCommonPopupType.OK);
    }
}

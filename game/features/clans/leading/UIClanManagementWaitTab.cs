namespace Game.Features.Clans.Leading;

/// <summary>Players who want to join. Whoever leads the clan says yes or no.</summary>
public sealed class UIClanManagementWaitTab : UITabActivity
{
    List<ClanJoinHistoryInfo> _clanJoinHistoryInfos = [];

    public UIRecyclingScrollView _scrollView = null!;
    public UILabelHelper _memberCountLabel = null!;
    public SceneObject none = null!, refuseAll = null!;

    /// <summary>Is told how many wait, whenever that changes.</summary>
    [Runtime] public Action<int>? ResultCallback { get; set; }

    static ClanManager Clans => ClanManager.instance;

    public override void OnEnterPanel()
    {
        Refresh([]);
        Clans.GetClanJoinRecvList(Clans.ClanIdx, (_, list) =>
        {
            Refresh(list ?? []);
            ShowAgain();
        });
    }

    public void OnClickRefuseAll() => Clans.RejectAll(_clanJoinHistoryInfos.ConvertAll(guest => guest.FromMemberIdx), () => Refresh([]));

    void Refresh(List<ClanJoinHistoryInfo> list)
    {
        if (isGone || !sceneObject.isShown)
            return;

        _clanJoinHistoryInfos = list;
        (none.active, refuseAll.active) = (list.Count == 0, list.Count > 1);
        _memberCountLabel.DoRefresh([Clans.clanInfo?.MemberCount, Clans.clanInfo?.Places]);
        ResultCallback?.Invoke(list.Count);
        _scrollView.Initialization(list.Count, (item, index) =>
        {
            if (_clanJoinHistoryInfos.ElementAtOrDefault(index) is { } guest)
                item.GetComponent<UIClanManagementWaitItem>()?.Init(guest, DeleteItem);
        });
    }

    /// <summary>Whoever comes back from a guest's profile finds him where he left him, once.</summary>
    void ShowAgain()
    {
        if (isGone || !sceneObject.isShown)
            return;

        if (_clanJoinHistoryInfos.FindIndex(guest => guest.FromMemberIdx == Clans.saveMemberIndx) is > 0 and var place && _scrollView.IsNecessaryScrolling)
            _scrollView.MoveTo(place);
        Clans.saveMemberIndx = 0;
    }

    void DeleteItem(long memberIdx) => Refresh([.. _clanJoinHistoryInfos.Where(guest => guest.FromMemberIdx != memberIdx)]);
}

/// <summary>Somebody who wants to join.</summary>
public sealed class UIClanManagementWaitItem : PlayerListItem
{
    ClanJoinHistoryInfo? memberInfo;
    Action<long>? _done;

    public UISprite _divisionMark = null!;
    public UILabel _labelDesc = null!;

    public void Init(ClanJoinHistoryInfo info, Action<long> done)
    {
        (memberInfo, _done) = (info, done);
        Show(info.FromMemberIdx, info.MemberName, info.Country, info.ProfileImgUrl, info.FrameID, info.NickID, OnShowUserProfile);
        SetScore(info.SCORE);
        SetLastGameAccessTime(info.SendDate);
        _labelDesc.text = info.Introduction;
        _divisionMark.spriteName = TierTable.Instance.GetTierImage(info.TIER_DATA);
    }

    public void OnJoinAccept() => ClanManager.instance.AcceptClanMember(memberInfo!.FromMemberIdx, () => _done?.Invoke(memberInfo.FromMemberIdx));

    public void OnJoInCancel() => ClanManager.instance.RejectClanMember(memberInfo!.FromMemberIdx, () => _done?.Invoke(memberInfo.FromMemberIdx));

    static void OnShowUserProfile(long member)
    {
        ClanManager.instance.saveMemberIndx = member;
        UIPanelManager.ShowProfilePanel(member);
    }
}

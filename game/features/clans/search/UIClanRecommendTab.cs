namespace Game.Features.Clans.Search;

/// <summary>Clans that would take the player, and those that he looks for by name or by what they ask.</summary>
public sealed class UIClanRecommendTab : UITabActivity
{
    List<ClanInfo> _clans = [];

    public UIRecyclingScrollView scrollView = null!;
    public UIInput input = null!;
    public UICustomButton searchButton = null!;

    /// <summary>Only for somebody without a clan: leads to the first one of the list.</summary>
    public UICustomButton? join;

    /// <summary>Nobody is called that, or nobody asks for so little.</summary>
    public SceneObject titleSearchResult = null!;

    /// <summary>Leads to a clan of his own. A member who looks around has one.</summary>
    public SceneObject foundOwn = null!;

    /// <summary>Over the list: who proposes these clans, or that they were found.</summary>
    public SceneObject proposed = null!, found = null!;

    bool IsValidInput => PlayerNames.Fits(input.value.Trim());

    public override void OnEnterPanel()
    {
        ClanManager.instance.OnShowClanInfoPopupAction = OnShowClanInfoPopup;
        input.defaultText = StringTable.Instance.GetItem("Scene_Clan_ClanSearchTextField_Guide");

        // Whoever comes back from a member of a clan that he found sees the others again.
        if (ClanManager.instance.SearchedClanInfoData is { clanInfo: not null, found: { } clans })
        {
            Show(clans, isFound: true);
            return;
        }

        Propose();
        input.value = "";
        OnInputChange();
    }

    public override void OnLeavePanel() => ClanManager.instance.OnShowClanInfoPopupAction = null;

    /// <summary>Whoever wipes out what he looked for is shown again who would take him.</summary>
    public void OnInputChange()
    {
        searchButton.isEnabled = IsValidInput;
        if (input.value.Length == 0 && !proposed.active)
            Propose();
    }

    public void OnSearchButton()
    {
        if (!IsValidInput)
        {
            "Clan_Search_Length".ShowToast();
            return;
        }

        ClanManager.SearchClan(input.value.Trim(), (_, clan, members) =>
        {
            if (isGone)
                return;
            if (clan == null || members == null)
                Show([], isFound: true);
            else
                OnShowClanInfoPopup(clan, members);
        });
    }

    public void OnClickHelp() => UIPopupUtil.ShowHelpPopup(HelpPopupType.ClanJoin);

    public void OnClickFilterButton() => UIPopupUtil.ShowPopup(UIClanRecommendPopup.NAME, new() { { UIClanRecommendPopup.SEARCH_CLAN_INFO_LIST, (_, clans) => Show(clans ?? [], isFound: true) } });

    /// <summary>Nobody is called that yet: the name may be his.</summary>
    public void OnFound() => UIPopupUtil.ShowPopup(UIClanCreatePopup.NAME, new() { { UIClanCreatePopup.CLAN_NAME, input.value.Trim() } });

    public void OnClickJoin() => OnJoinClan(_clans[0]);

    protected override void Enabled() => ClanManager.instance.OnWishesChanged += ShowJoin;

    protected override void Disabled() => ClanManager.instance.OnWishesChanged -= ShowJoin;

    /// <summary>A clan that the player has asked is not asked again: the next one comes, as long as there is one.</summary>
    void ShowJoin()
    {
        join?.isEnabled = _clans.Count > 0;
        join?.SetDisableToastStringID(found.active ? "Scene_Clan_JoinRequestSuccess" : "Scene_Clan_ClanSearchResult_NoClan");
    }

    void Propose()
    {
        (proposed.active, found.active) = (true, false);
        ShowJoin();
        ClanManager.instance.GetClanRecommendList(OnClanRecommendList);
    }

    void OnClanRecommendList(QuorinsResult result, List<ClanInfo>? clanList) => Show(clanList ?? [], isFound: false);

    void Show(List<ClanInfo> clans, bool isFound)
    {
        if (isGone || !sceneObject.isShown)
            return;

        _clans = clans;
        ClanManager.instance.SearchedClanInfoData.found = isFound ? clans : null;
        (proposed.active, found.active, titleSearchResult.active) = (!isFound, isFound && clans.Count > 0, clans.Count == 0);
        foundOwn.active = !ClanManager.instance.IsClanValid;
        scrollView.sceneObject.active = clans.Count > 0;
        ShowJoin();

        // They keep their places, also once he has asked one of them.
        List<ClanInfo> rows = [.. clans];
        scrollView.Initialization(rows.Count, (item, index) =>
        {
            if (rows.ElementAtOrDefault(index) is { } clan)
                item.GetComponent<UIClanRecommendListItem>()?.SetClanInfo(clan, OnJoinClan);
        });
        scrollView.ResetPosition();
    }

    void OnJoinClan(ClanInfo clan) => ClanService.GetClanMemberList(clan.ClanIdx, (_, members) =>
    {
        if (members != null && !isGone)
            OnShowClanInfoPopup(clan, members);
    });

    /// <summary>A member of another clan is offered to leave it for this one.</summary>
    void OnShowClanInfoPopup(ClanInfo clan, List<ClanMemberInfo> members)
    {
        var clans = ClanManager.instance;
        (clans.SearchedClanInfoData.clanInfo, clans.SearchedClanInfoData.clanMemberInfos) = (clan, members);
        var isElsewhere = clans.IsClanValid && !clans.isMyClan(clan.ClanIdx);
        UIClanInfoPopup.Show(clan, members, isElsewhere ? OnCallBackLeaveClanAction : null);
    }

    /// <summary>There is no waiting time: the next press asks the other clan.</summary>
    static void OnCallBackLeaveClanAction() => UIPopupUtil.AskBeforeLossByStringID(
        "Popup_CheckLeaveClan_Title", "Popup_CheckLeaveClan_Desc", "Popup_ClanOut_Withdraw_Button", static () => ClanManager.instance.LeaveClanMember(static result =>
        {
            if (result.isSuccess)
                GameManager.Goto(GameSceneType.ClanCreateMode);
        }), keepID: "Popup_CheckLeaveClan_Confirm");
}

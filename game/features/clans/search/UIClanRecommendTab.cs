namespace Game.Features.Clans.Search;

/// <summary>Clans that would take the player, and those that he looks for by name or by what they ask.</summary>
public sealed class UIClanRecommendTab : UITabActivity
{
    const int ShortestName = 2, LongestName = 16;

    List<ClanInfo> _clans = [];

    public UIRecyclingScrollView scrollView = null!;
    public UIInput input = null!;
    public UICustomButton searchButton = null!;

    /// <summary>Nobody is called that, or nobody asks for so little.</summary>
    public SceneObject titleSearchResult = null!;

    /// <summary>Over the list: who proposes these clans, or that they were found.</summary>
    public SceneObject proposed = null!, found = null!;

    bool IsValidInput => input.value.Trim().Length is >= ShortestName and <= LongestName;

    public override void OnEnterPanel()
    {
        ClanManager.instance.GetClanRecommendList(clans => Show(clans, isFound: false));
        (input.defaultText, input.value) = (StringTable.Instance.GetItem("Scene_Clan_ClanSearchTextField_Guide"), "");
        OnInputChange();
    }

    public override void OnLeavePanel() => ClanManager.instance.SearchedClanInfoData = default;

    public override void OnClose()
    {
    }

    public void OnInputChange() => searchButton.isEnabled = IsValidInput;

    public void OnSearchButton()
    {
        if (!IsValidInput)
        {
            Toast.Create(StringTable.Instance.GetItem("Clan_Search_Length")).Show();
            return;
        }

        ClanManager.SearchClan(input.value.Trim(), (clan, members) =>
        {
            if (isGone)
                return;
            if (clan == null || members == null)
                Show([], isFound: true);
            else
                OpenClan(clan, members);
        });
    }

    public void OnClickFilterButton() => UIPopupUtil.ShowPopup(UIClanRecommendPopup.NAME, new() { { UIClanRecommendPopup.FOUND, clans => Show(clans, isFound: true) } });

    /// <summary>Nobody is called that yet: the name may be his.</summary>
    public void OnFound() => UIPopupUtil.ShowPopup(UIClanCreatePopup.NAME, new() { { UIClanCreatePopup.CLAN_NAME, input.value.Trim() } });

    void Show(List<ClanInfo> clans, bool isFound)
    {
        if (isGone || !sceneObject.isShown)
            return;

        _clans = clans;
        (proposed.active, found.active, titleSearchResult.active) = (!isFound, isFound && clans.Count > 0, clans.Count == 0);
        scrollView.sceneObject.active = clans.Count > 0;
        scrollView.Initialization(clans.Count, (item, index) =>
        {
            if (_clans.ElementAtOrDefault(index) is { } clan)
                item.GetComponent<UIClanRecommendListItem>()?.SetClanInfo(clan, OnJoinClan);
        });
        scrollView.ResetPosition();
    }

    void OnJoinClan(ClanInfo clan) => ClanService.GetClanMemberList(clan.ClanIdx, (_, members) =>
    {
        if (members != null && !isGone)
            OpenClan(clan, members);
    });

    void OpenClan(ClanInfo clan, List<ClanMemberInfo> members)
    {
        ClanManager.instance.SearchedClanInfoData = (clan, members);
        UIClanInfoPopup.Show(clan, members, canLeave: true);
    }
}

namespace Game.Features.Clans.Page;

/// <summary>All that there is to say of a clan, and its members. The player's own can be led from here.</summary>
public sealed class UIClanInformation : UITabActivity
{
    List<ClanMemberInfo> _clanMemberInfos = [];
    ClanInfo? _clan;
    bool _isOwn;

    public UIResourceTexture _clanMark = null!;
    public UILabel _clanName = null!, _clanNotice = null!, _country = null!;
    public UILabelHelper _joiningCondition = null!, _joiningType = null!, _donationScore = null!, _clanBattleScore = null!, _clanMemberCount = null!;

    /// <summary>Levels of the sponsors, in their order.</summary>
    public UILabel[] sponsors = [];
    public UIRecyclingScrollView _scrollView = null!;
    public UIClanMemberEditMenu menu = null!;

    /// <summary>Whose profile was opened from here: the list shows him again.</summary>
    internal static long? RESTORE_MEMBER_INDEX { get; set; }

    public override void OnEnterPanel()
    {
        if (ClanManager.instance.clanInfo is { } own)
            RefreshClanInfo(own, ClanManager.instance.clanMemberList, isOwn: true);
    }

    public override void OnLeavePanel() => menu.Hide();

    public override void OnClose()
    {
    }

    /// <param name="isOwn">Its members can be promoted and expelled by whoever may do that.</param>
    public void RefreshClanInfo(ClanInfo clan, List<ClanMemberInfo> members, bool isOwn)
    {
        (_clan, _isOwn) = (clan, isOwn);
        _clanMemberInfos = [.. members.OrderByDescending(member => member.Position).ThenByDescending(member => member.SCORE).ThenBy(member => member.MemberIdx)];
        _clanMark.textureAssetPath = ClanManager.ClanMarkPath + clan.SymbolMarkId;
        (_clanName.text, _clanNotice.text, _country.text) = (clan.Name, clan.Notice, UIKorvaneLanguageChangePopup.NameOf(clan.language));
        _joiningCondition.DoRefresh([clan.JoinCondition]);
        _joiningType.SetTextWithId(clan.AutoJoin ? "Scene_ClanInfo_ClanJoinCondition_Auto" : "Scene_ClanInfo_ClanJoinCondition_Manual");
        ShowRank(_donationScore, clan.ClanPoint, clan.ClanRank);
        ShowRank(_clanBattleScore, clan.ClanBattlePoint, clan.ClanBattleRank);
        _clanMemberCount.DoRefresh([clan.MemberCount, clan.Places]);
        menu.Hide();
        FillList();
        ShowSponsors(null);
        ClanService.RequestClanSponsorInfo(clan.ClanIdx, (_, levels) =>
        {
            if (!isGone && _clan == clan)
                ShowSponsors(levels);
        });
    }

    static void ShowRank(UILabelHelper label, long points, int rank) => label.SetTextWithId(rank < 1 ? "Scene_ClanInfo_NoRank" : "Clan_Page_Rank", [points, rank]);

    void ShowSponsors(ClanSponsorLevelInfo? levels)
    {
        int?[] all = [levels?.QVRA_Level, levels?.StingBee_level, levels?.WideStep_Level, levels?.SharkJaw_Level, levels?.MegaPunch_Level, levels?.Omega_Level];
        for (var n = 0; n < sponsors.Length; n++)
            sponsors[n].text = $"{all[n] ?? 1}";
    }

    void FillList()
    {
        _scrollView.Initialization(_clanMemberInfos.Count, (item, index) =>
        {
            if (_clanMemberInfos.ElementAtOrDefault(index) is { } member)
                item.GetComponent<UIClanMemberListItem>()?.SetClanInfo(member, _isOwn && ClanManager.instance.CanLead(member) ? menu.Show : null);
        });
        if (_isOwn && RESTORE_MEMBER_INDEX is { } last && _clanMemberInfos.FindIndex(member => member.MemberIdx == last) is >= 0 and var place)
            _scrollView.MoveTo(place);
        else
            _scrollView.ResetPosition();
        RESTORE_MEMBER_INDEX = null;
    }
}

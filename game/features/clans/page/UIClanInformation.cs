namespace Game.Features.Clans.Page;

/// <summary>All that there is to say of a clan, and its members. The player's own can be led from here.</summary>
public sealed class UIClanInformation : UITabActivity
{
    enum eJoiningType
    {
        Auto, Manual,
    }

    List<ClanMemberInfo> _clanMemberInfos = [];
    ClanInfo? _clan;
    bool _isClanMemberEditButtonActive;
    Action<ClanMemberInfo>? _promotionEvent, _delegationEvent, _downgradeEvent, _expulsionEvent;

    public UIResourceTexture _clanMark = null!;
    public UILabel _clanName = null!, _clanNotice = null!, _country = null!;
    public UILabelHelper _joiningCondition = null!, _joiningType = null!, _clanMemberCount = null!;

    /// <summary>Of the season of gifts, and of that of battles.</summary>
    public UILabelHelper _donationScore = null!, _donationRanking = null!, _clanBattleScore = null!, _clanBattleRanking = null!;
    public UILabel _QVRA_Level = null!, _stingBee_Level = null!, _wideStep_Level = null!, _sharkJaw_Level = null!, _megaPunch_Level = null!, _omega_Level = null!;
    public UIRecyclingScrollView _scrollView = null!;
    public UIClanMemberEditMenu menu = null!;

    /// <summary>Under the menu of a member: a touch beside it closes it.</summary>
    public SceneObject _interactionBlockBG = null!;

    public override void OnEnterPanel()
    {
        if (ClanManager.instance.clanInfo is { } own)
            RefreshClanInfo(own, ClanManager.instance.clanMemberList, isEditButtonActive: true);
    }

    public override void OnLeavePanel() => menu.Hide();

    /// <summary>What becomes of a member whom the player picks.</summary>
    public void SetEventDelegate(Action<ClanMemberInfo> promotion, Action<ClanMemberInfo> delegation, Action<ClanMemberInfo> downgrade, Action<ClanMemberInfo> expulsion) =>
        (_promotionEvent, _delegationEvent, _downgradeEvent, _expulsionEvent) = (promotion, delegation, downgrade, expulsion);

    /// <param name="isEditButtonActive">Its members can be promoted and expelled by whoever may do that.</param>
    public void RefreshClanInfo(ClanInfo clan, List<ClanMemberInfo> members, bool isEditButtonActive)
    {
        if (_clan?.ClanIdx != clan.ClanIdx)
            OnRefreshClanSponsorInfo(null);
        (_clan, _isClanMemberEditButtonActive) = (clan, isEditButtonActive);
        _clanMemberInfos = [.. members.OrderByDescending(member => member.SCORE).ThenBy(member => member.MemberIdx)];
        _clanMark.textureAssetPath = ClanManager.ClanMarkPath + clan.SymbolMarkId;
        (_clanName.text, _clanNotice.text, _country.text) = (clan.Name, clan.Notice, UIKorvaneLanguageChangePopup.NameOf(clan.language));
        _joiningCondition.DoRefresh([clan.JoinCondition]);
        _joiningType.SetTextWithId($"Scene_ClanInfo_ClanJoinCondition_{(clan.AutoJoin ? eJoiningType.Auto : eJoiningType.Manual)}");
        ShowRank(_donationScore, _donationRanking, clan.ClanPoint, clan.ClanRank);
        ShowRank(_clanBattleScore, _clanBattleRanking, clan.ClanBattlePoint, clan.ClanBattleRank);
        _clanMemberCount.DoRefresh([clan.MemberCount, clan.Places]);
        menu.Hide();
        FillList();
        QuorinsKitController.Instance.AskUnpressed(() => ClanManager.instance.RequestClanSponsorInfo(clan.ClanIdx, sponsorLevelInfo =>
        {
            if (!isGone && _clan?.ClanIdx == clan.ClanIdx)
                OnRefreshClanSponsorInfo(sponsorLevelInfo);
        }));
    }

    static void ShowRank(UILabelHelper score, UILabelHelper ranking, long points, int rank)
    {
        score.DoRefresh([points]);
        ranking.SetTextWithId(rank < 1 ? "Scene_ClanInfo_NoRank" : "Clan_Page_Rank", [rank]);
    }

    /// <param name="sponsorLevelInfo">None until the server has told them.</param>
    void OnRefreshClanSponsorInfo(ClanSponsorLevelInfo? sponsorLevelInfo)
    {
        _QVRA_Level.text = TextOf(sponsorLevelInfo?.QVRA_Level);
        _stingBee_Level.text = TextOf(sponsorLevelInfo?.StingBee_level);
        _wideStep_Level.text = TextOf(sponsorLevelInfo?.WideStep_Level);
        _sharkJaw_Level.text = TextOf(sponsorLevelInfo?.SharkJaw_Level);
        _megaPunch_Level.text = TextOf(sponsorLevelInfo?.MegaPunch_Level);
        _omega_Level.text = TextOf(sponsorLevelInfo?.Omega_Level);

        static string TextOf(int? level) => level is { } known ? $"{known}" : "–";
    }

    void FillList()
    {
        _scrollView.Initialization(_clanMemberInfos.Count, (item, index) =>
        {
            if (_clanMemberInfos.ElementAtOrDefault(index) is { } member)
                item.GetComponent<UIClanMemberListItem>()?.SetClanInfo(member, _isClanMemberEditButtonActive && ClanManager.instance.CanLead(member) ? OnEdit : null);
        });
        if (_isClanMemberEditButtonActive && UIClanInfoPanel.RESTORE_MEMBER_INDEX is { } last && _clanMemberInfos.FindIndex(member => member.MemberIdx == last) is >= 0 and var place)
            _scrollView.MoveTo(place);
        else
            _scrollView.ResetPosition();
        UIClanInfoPanel.RESTORE_MEMBER_INDEX = null;
    }

    /// <summary>The vice master can only rise by taking over the clan.</summary>
    void OnEdit(UIClanMemberListItem row, ClanMemberInfo member) => menu.Show(row.transform, member, ClanManager.IsViceMasterInClan(member) ? _delegationEvent : _promotionEvent,
        _downgradeEvent, _expulsionEvent, SetInteractionBlockBackgroundActive);

    void SetInteractionBlockBackgroundActive(bool isActive) => _interactionBlockBG.active = isActive;
}

namespace Game.Features.Clans.Page;

/// <summary>Shows a clan to somebody who may want to join it, or to fight it.</summary>
public sealed class UIClanInfoPopup : UIPopupActivity
{
    public const string NAME = "ClanInfoPopup";
    const string Gone = "Clan_Search_Gone";

    /// <summary>A clan of the season's board.</summary>
    public static readonly IntentKey<ClanMatchClanRankInfo> CLAN_MATCH_RANK_INFO = new();

    const string popupClanjoinUnsatisfiedTitle = "Popup_ClanjoinUnsatisfied_Title", popupClanjoinUnsatisfiedDesc = "Popup_ClanjoinUnsatisfied_Desc",
        popupTargetClanMemberFullTitle = "Popup_TargetClanMemberFull_Title", popupTargetClanMemberFullDesc = "Popup_TargetClanMemberFull_Desc",
        clanJoinRequestSuccess_Title = "Popup_ClanJoinRequestSuccess_Title", sceneClanJoinRequestSuccess = "Scene_Clan_JoinRequestSuccess",
        clanJoinSuccess_Title = "Popup_ClanJoinSuccess_Title", sceneClanJoinSuccess = "Scene_Clan_JoinSuccess",
        popup_ClanInfo_Detail_RequestLeaveClan = "Popup_ClanInfo_Detail_RequestLeaveClan", popup_ClanInfoDetail_RequestToClanjoin = "Popup_ClanInfoDetail_RequestToClanjoin";

    ClanInfo? _clanInfo;
    Action? _callback;

    /// <summary>The clan has yet to answer the player.</summary>
    bool _isAsked;

    public UIClanInformation _clanInformation = null!;
    public UICustomButton _confirmButton = null!, duelButton = null!;
    public UILabelHelper _buttonText = null!;

    static ClanManager Clans => ClanManager.instance;

    /// <param name="leave">Lets a member of another clan leave it for this one.</param>
    public static void Show(ClanInfo clan, List<ClanMemberInfo> members, Action? leave = null)
    {
        if (!UIPopupManager.instance.IsShowPopup(NAME))
            UIPopupUtil.ShowPopup(NAME, new()
            {
                { ClanManager.CLAN_INFO, clan }, { ClanManager.CLAN_MEMBER_LIST, members }, { ClanManager.LEAVE_CLAN, leave != null }, { ClanManager.CALL_BACK, leave },
            });
    }

    /// <summary>Shows the clan of a name that a list holds, or of a number.</summary>
    public static void Show(string name) => ClanManager.SearchClan(name, ShowFound);

    /// <inheritdoc cref="Show(string)"/>
    public static void Show(long clanIdx) => ClanService.SearchClan(clanIdx, ShowFound);

    /// <summary>A record may name a clan that was closed since.</summary>
    static void ShowFound(QuorinsResult result, ClanInfo? clan, List<ClanMemberInfo>? members)
    {
        if (clan != null && members != null)
            Show(clan, members);
        else if (result.isSuccess)
            Gone.ShowToast();
    }

    public override void OnCreate(Intent it)
    {
        (_confirmButton.sceneObject.active, duelButton.sceneObject.active) = (false, false);
        if (it.Get(ClanManager.CLAN_INFO) is { } clan)
        {
            _callback = it.Get(ClanManager.CALL_BACK);
            SetClanInfo(clan, it.Get(ClanManager.CLAN_MEMBER_LIST) ?? [], it.Get(ClanManager.LEAVE_CLAN));
        }
        else if (it.Get(CLAN_MATCH_RANK_INFO) is { } ranked)
            SetClanMatchClanRankInfo(ranked);
        else
            OnCancel();
    }

    public override void OnClose() => Clans.SearchedClanInfoData.Forget();

    public void OnJoin()
    {
        if (Clans.IsClanValid)
        {
            OnCancel();
            _callback?.Invoke();
        }
        else if (_isAsked)
            Clans.JoinCancelClanMember(_clanInfo!.ClanIdx, _clanInfo.MasterMemberIdx, (result, _, _) => ShowAsked(!result.isSuccess));
        else if ((AccountDataManager.UserData?.LeaderScore ?? 0) < _clanInfo!.JoinCondition)
            ClanRefusals.Show(popupClanjoinUnsatisfiedTitle, popupClanjoinUnsatisfiedDesc);
        else if (_clanInfo.MemberCount >= _clanInfo.Places)
            ClanRefusals.Show(popupTargetClanMemberFullTitle, popupTargetClanMemberFullDesc);
        else
            Clans.JoinClanMember(_clanInfo.ClanIdx, (result, code, _, _, _, _, _) => OnJoinResult(result, code));
    }

    public void OnClickDuel() => UIClanWarPanel.Challenge(_clanInfo!.Name);

    void SetClanInfo(ClanInfo clan, List<ClanMemberInfo> members, bool isLeavingClan)
    {
        _clanInfo = clan;
        _clanInformation.RefreshClanInfo(clan, members, isEditButtonActive: false);
        var isFree = !Clans.IsClanValid;
        _confirmButton.sceneObject.active = isFree || isLeavingClan;
        duelButton.sceneObject.active = !_confirmButton.sceneObject.active && MayAskForDuel(clan);
        var isOpen = ContentsUnlock.IsUnlock("Clan");
        _confirmButton.isEnabled = isOpen && !Clans.IsClanMaster;
        _confirmButton.SetDisableToastStringID(isOpen ? "Toast_ClanInfo_Button_Join_ClanMasterCantAskToJoinOhterClan" : ContentsUnlock.WhyClosed("Clan"));
        _buttonText.SetTextWithId(!isFree ? popup_ClanInfo_Detail_RequestLeaveClan : clan.AutoJoin ? "Clan_Search_Join" : popup_ClanInfoDetail_RequestToClanjoin);
        if (isFree && !clan.AutoJoin)
            Clans.GetClanJoinReqList((_, wishes) => ShowAsked(wishes?.Exists(wish => wish.ClanIdx == clan.ClanIdx) == true));
    }

    static bool MayAskForDuel(ClanInfo clan) => Clans.LeadsClan && !Clans.isMyClan(clan.ClanIdx);

    /// <summary>Whoever waits for an answer may take his wish back.</summary>
    void ShowAsked(bool isAsked)
    {
        if (isGone || Clans.IsClanValid)
            return;
        _isAsked = isAsked;
        _buttonText.SetTextWithId(isAsked ? "Clan_Search_TakeBack" : popup_ClanInfoDetail_RequestToClanjoin);
    }

    /// <summary>The board knows little of a clan.</summary>
    void SetClanMatchClanRankInfo(ClanMatchClanRankInfo ranked) => ClanManager.SearchClan(ranked.clan_name, (_, clan, members) =>
    {
        if (isGone)
            return;
        if (clan == null)
        {
            Gone.ShowToast();
            OnCancel();
            return;
        }
        _clanInfo = clan;
        _clanInformation.RefreshClanInfo(clan, members ?? [], isEditButtonActive: false);
        duelButton.sceneObject.active = MayAskForDuel(clan);
    });

    void OnJoinResult(QuorinsResult result, int code)
    {
        if (!result.isSuccess)
            return;
        if (!isGone)
            OnCancel();
        if (code == 1)
            OnSuccessJoinClan();
        else
            OnSuccessJoinClanRequest();
    }

    static void OnSuccessJoinClanRequest() => ClanRefusals.Show(clanJoinRequestSuccess_Title, sceneClanJoinRequestSuccess);

    /// <summary>His new clan welcomes him in its hall.</summary>
    public static void OnSuccessJoinClan()
    {
        OnClickAction enter = static () => GameManager.Goto(GameSceneType.ClanHub);
        UIPopupUtil.ShowCommonPopupByStringID(clanJoinSuccess_Title, sceneClanJoinSuccess, eCommonPopupType.OK, enter, OnCancel: enter);
    }
}

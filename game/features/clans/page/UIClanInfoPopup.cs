namespace Game.Features.Clans.Page;

/// <summary>Shows a clan to somebody who may want to join it.</summary>
public sealed class UIClanInfoPopup : UIPopupActivity
{
    public const string NAME = "ClanInfoPopup";

    ClanInfo? _clanInfo;

    public UIClanInformation _clanInformation = null!;
    public UICustomButton _confirmButton = null!;
    public UILabelHelper _buttonText = null!;

    static ClanManager Clans => ClanManager.instance;

    /// <param name="canLeave">A member of another clan is offered to leave it for this one.</param>
    public static void Show(ClanInfo clan, List<ClanMemberInfo> members, bool canLeave = false)
    {
        if (!UIPopupManager.instance.IsShowPopup(NAME))
            UIPopupUtil.ShowPopup(NAME, new() { { ClanManager.CLAN_INFO, clan }, { ClanManager.CLAN_MEMBER_LIST, members }, { ClanManager.LEAVE_CLAN, canLeave } });
    }

    /// <summary>Shows the clan of a name that a list holds, or of a number.</summary>
    public static void Show(string name) => ClanManager.SearchClan(name, (clan, members) =>
    {
        if (clan != null && members != null)
            Show(clan, members);
    });

    /// <inheritdoc cref="Show(string)"/>
    public static void Show(long clanIdx) => ClanService.SearchClan(clanIdx, (_, clan, members) =>
    {
        if (clan != null && members != null)
            Show(clan, members);
    });

    public override void OnCreate(Intent it)
    {
        _clanInfo = it.Get(ClanManager.CLAN_INFO);
        if (_clanInfo == null)
        {
            OnCancel();
            return;
        }

        _clanInformation.RefreshClanInfo(_clanInfo, it.Get(ClanManager.CLAN_MEMBER_LIST) ?? [], isOwn: false);
        var isFree = !Clans.IsClanValid;
        _confirmButton.sceneObject.active = isFree || it.Get(ClanManager.LEAVE_CLAN) && !Clans.isMyClan(_clanInfo.ClanIdx);
        _confirmButton.isEnabled = !Clans.IsClanMaster;
        _confirmButton.SetDisableToastStringID("Toast_ClanInfo_Button_Join_ClanMasterCantAskToJoinOhterClan");
        _buttonText.SetTextWithId(!isFree ? "Popup_ClanInfo_Detail_RequestLeaveClan" : _clanInfo.AutoJoin ? "Clan_Search_Join" : "Popup_ClanInfoDetail_RequestToClanjoin");
    }

    public override void OnClose()
    {
    }

    public void OnJoin()
    {
        var score = AccountDataManager.UserData?.LeaderScore ?? 0;
        if (Clans.IsClanValid)
            UIPopupUtil.ShowCommonPopupByStringID("Popup_CheckLeaveClan_Title", "Popup_CheckLeaveClan_Desc", eCommonPopupType.YES_NO, Leave,
                textYesID: "Popup_ClanOut_Withdraw_Button", textNoID: "Popup_CheckLeaveClan_Confirm");
        else if (score < _clanInfo!.JoinCondition)
            ClanRefusals.Show("Popup_ClanjoinUnsatisfied_Title", "Popup_ClanjoinUnsatisfied_Desc");
        else if (_clanInfo.MemberCount >= _clanInfo.Places)
            ClanRefusals.Show("Popup_TargetClanMemberFull_Title", "Popup_TargetClanMemberFull_Desc");
        else
            Clans.JoinClanMember(_clanInfo.ClanIdx, OnJoinResult);
    }

    /// <summary>There is no waiting time: the next press asks the other clan.</summary>
    void Leave() => Clans.LeaveClanMember(result =>
    {
        if (!result.isSuccess || isGone)
            return;
        OnCancel();
        GameManager.Goto(GameSceneType.ClanCreateMode);
    });

    void OnJoinResult(QuorinsResult result, int code)
    {
        if (!result.isSuccess)
            return;
        if (!isGone)
            OnCancel();
        if (code == 1)
            GameManager.Goto(GameSceneType.ClanHub);
        else
            ClanRefusals.Show("Popup_ClanJoinRequestSuccess_Title", "Scene_Clan_JoinRequestSuccess");
    }
}

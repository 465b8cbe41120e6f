namespace Game.Features.Clans;

public sealed partial class ClanManager
{
    /// <summary>Who asked last: players the clan, or the player other clans.</summary>
    public List<ClanJoinHistoryInfo> clanJoinReqList { get; private set; } = [];

    /// <summary>Somebody waits for an answer of the clan.</summary>
    public bool isExistWaitUser { get; set; }

    /// <summary>Whose profile was opened from a list of the clan.</summary>
    public long saveMemberIndx { get; set; }

    /// <summary>Whether the player has a say over somebody: the master over all others, the vice master over those below him.</summary>
    public bool CanLead(ClanMemberInfo member) => !isMe(member.MemberIdx) && myClanMemberInfo is { Position: > (short)eClanMemberPosition.ClanMember } own && own.Position > member.Position;

    /// <param name="resultCallback">With 1 the player is in, with 0 he waits for an answer.</param>
    public void JoinClanMember(long clanIdx, Action<QuorinsResult, int>? resultCallback) => ClanService.JoinClanMember(clanIdx, (result, code, answer) =>
    {
        if (!result.isSuccess)
        {
            if ((ExceptionCodes)result.errorCode == ExceptionCodes.CLAN_JOIN_FAIL_ALREADY_JOIN_OTHER_CLAN)
                ClanRefusals.ShowRestart("Popup_ClanJoinGuide_Desc");
            else if (ClanRefusals.Tell(result, ClanRefusals.OfJoining))
                resultCallback?.Invoke(result, code);
            return;
        }

        recommendClanList.RemoveAll(clan => clan.ClanIdx == clanIdx);
        if (code == 1)
        {
            AccountDataManager.UserData!.ClanIDX = clanIdx;
            Take(answer!);
            UIClanNotificationIcon.Refresh();
            CheckClanFirstReg();
        }
        AchievementManager.OnRefreshClan();
        resultCallback?.Invoke(result, code);
    });

    public void JoinCancelClanMember(long clanIdx, long master_member_idx, Action<QuorinsResult>? resultCallback) => ClanService.JoinCancelClanMember(clanIdx, master_member_idx, (result, code) =>
    {
        if ((ExceptionCodes)result.errorCode == ExceptionCodes.CLAN_ALREADY_JOIN)
        {
            ClanRefusals.ShowRestart("Popup_ClanJoinGuide_Desc");
            return;
        }

        if (!result.isSuccess)
            ClanRefusals.Tell(result);
        else if (code == 0)
            clanJoinReqList.RemoveAll(wish => wish.ClanIdx == clanIdx);
        resultCallback?.Invoke(result);
    });

    public void AcceptClanMember(long targetMemberIdx, Action action) => ClanService.AcceptClanMember(ClanIdx, targetMemberIdx, (result, answer) =>
    {
        if (answer == null)
        {
            ClanRefusals.Tell(result, ClanRefusals.OfAccepting);
            return;
        }

        Take(answer);
        action();
    });

    public void RejectClanMember(long targetMemberIdx, Action action) => ClanService.RejectClanMember(ClanIdx, targetMemberIdx, result =>
    {
        if (result.isSuccess)
            action();
    });

    /// <summary>The screens offer it to the master. Whoever else may do it is told here why not.</summary>
    public void ExpelClanMember(long targetMemberIdx, Action action)
    {
        const string Title = "Popup_OutOfSurvivalMatchPoint_Title";
        if (myClanMemberInfo is not { } own || FindMember(targetMemberIdx) is not { } target)
            GetMyClanInfo(ClanIdx, null, isJustCheck: false);
        else if (own.Position <= (short)eClanMemberPosition.ClanMember)
            ClanRefusals.Show(Title, "Server_ErrorCode_98714");
        else if (target.Position >= (short)eClanMemberPosition.ClanMaster)
            ClanRefusals.Show(Title, "Server_ErrorCode_98715");
        else if (target.Position >= own.Position)
            ClanRefusals.Show(Title, "Popup_ClanMember_GradeHigh_KickDismiss");
        else
            ClanService.ExpelClanMember(ClanIdx, targetMemberIdx, (_, answer) =>
            {
                if (answer == null)
                    return;
                Take(answer);
                clanMemberList.RemoveAll(member => member.MemberIdx == targetMemberIdx);
                action();
            });
    }

    /// <summary>A master who is alone closes the clan with it.</summary>
    public void LeaveClanMember(Action<QuorinsResult>? resultCallback)
    {
        if (IsClanMaster && clanMemberList.Count > 1)
        {
            ClanRefusals.Show("Popup_OutOfSurvivalMatchPoint_Title", "Popup_Clan_CantDestroyClan");
            return;
        }

        ClanService.LeaveClanMember(ClanIdx, result =>
        {
            if (result.isSuccess)
            {
                AccountDataManager.UserData!.ClanIDX = 0;
                Reset();
            }
            else if ((ExceptionCodes)result.errorCode == ExceptionCodes.CLAN_CLOSE_FAIL_NOT_ALONE)
                ClanRefusals.Show("Popup_Error_Title", "FeedbackToast_ClosuerImpossible");
            else if (!ClanRefusals.Tell(result))
                return;
            resultCallback?.Invoke(result);
        });
    }

    /// <summary>Only the master names a vice master, and takes it back.</summary>
    public void ChangeClanMemberPosition(long targetMemberIdx, eClanMemberPosition position, Action? resultCallback)
    {
        if (!IsClanMaster)
            return;

        ClanService.ChangeClanMemberPosition(ClanIdx, targetMemberIdx, position, (result, changed) =>
        {
            if (!result.isSuccess)
                ClanRefusals.Tell(result);
            else if (changed != null && clanMemberList.FindIndex(member => member.MemberIdx == changed.MemberIdx) is >= 0 and var place)
                clanMemberList[place] = changed;
            resultCallback?.Invoke();
        });
    }

    /// <summary>Hands the clan over.</summary>
    public void ChangeClanMaster(long targetMemberIdx, Action action) => ClanService.ChangeClanMaster(ClanIdx, targetMemberIdx, (_, answer) =>
    {
        if (answer == null)
            return;
        Take(answer);
        action();
    });

    /// <summary>Clans that the player has asked.</summary>
    public void GetClanJoinReqList(Action<List<ClanJoinHistoryInfo>>? resultCallback) => ClanService.GetClanJoinReqList((result, list) =>
    {
        if (!result.isSuccess)
            return;
        clanJoinReqList = list ?? [];
        resultCallback?.Invoke(clanJoinReqList);
    });

    /// <summary>Players who ask the clan. Also asked without one, when nobody can.</summary>
    public void GetClanJoinRecvList(long clanIndex, Action<List<ClanJoinHistoryInfo>>? resultCallback) => ClanService.GetClanJoinRecvList(clanIndex, (result, list) =>
    {
        if (!result.isSuccess)
        {
            ClanRefusals.Tell(result);
            return;
        }

        clanJoinReqList = list ?? [];
        isExistWaitUser = clanJoinReqList.Count > 0;
        resultCallback?.Invoke(clanJoinReqList);
    });
}

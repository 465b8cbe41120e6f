namespace Game.Features.Clans;

public sealed partial class ClanManager
{
    const string Refused = "Popup_OutOfSurvivalMatchPoint_Title", server_ErrorCode_98714 = "Server_ErrorCode_98714", server_ErrorCode_98715 = "Server_ErrorCode_98715";

    /// <summary>Who asked last: players the clan, or the player other clans.</summary>
    public List<ClanJoinHistoryInfo> clanJoinReqList { get; private set; } = [];

    /// <summary>Somebody waits for an answer of those who lead the clan. What the player himself asked before he came is over.</summary>
    public bool isExistWaitUser => LeadsClan && clanJoinReqList.Exists(guest => guest.FromMemberIdx != OwnMember);

    /// <summary>The player asked another clan, took it back, or got an answer.</summary>
    public event Action? OnWishesChanged;

    /// <summary>Whose profile was opened from a list of the clan.</summary>
    public long saveMemberIndx { get; set; }

    /// <summary>Whether the player has a say over somebody: the master over all others, the vice master over those below him.</summary>
    public bool CanLead(ClanMemberInfo member) => !isMe(member.MemberIdx) && myClanMemberInfo is { Position: > (short)eClanMemberPosition.ClanMember } own && own.Position > member.Position;

    /// <param name="resultCallback">Also after a refusal, of which the player has read.</param>
    public void JoinClanMember(long clanIdx, ClanService.OnJoinClanMember? resultCallback) => ClanService.JoinClanMember(clanIdx, (result, code, clan, members, reward, seasonRank, sponsors) =>
    {
        if (result.isSuccess)
        {
            recommendClanList.RemoveAll(one => one.ClanIdx == clanIdx);
            if (code == 1)
            {
                AccountDataManager.UserData!.ClanIDX = clanIdx;
                Take(clan, members, reward, seasonRank, sponsors);
                UIClanNotificationIcon.Refresh();
                CheckClanFirstReg();
            }
            else
                GetClanJoinReqList(null);
            AchievementManager.OnRefreshClan();
        }
        else if (!ClanRefusals.Tell(result, ClanRefusals.OfJoining))
            return;
        resultCallback?.Invoke(result, code, clanInfo, clanMemberList, reward, seasonRank, clanSponsorInfo);
    });

    /// <summary>Whether the player waits for an answer of a clan.</summary>
    public bool HasAsked(long clanIdx) => !IsClanValid && clanJoinReqList.Exists(wish => wish.ClanIdx == clanIdx);

    /// <summary>The player wants to join this clan no more.</summary>
    public void JoinCancelClanMember(long clanIdx, long master_member_idx, ClanService.OnJoinCancelClanMember? resultCallback) =>
        ClanService.JoinCancelClanMember(clanIdx, master_member_idx, (result, code, clan) =>
        {
            if (!result.isSuccess)
                ClanRefusals.Tell(result);
            else if (code == 0)
            {
                clanJoinReqList.RemoveAll(wish => wish.ClanIdx == clan);
                OnWishesChanged?.Invoke();
            }
            resultCallback?.Invoke(result, code, clan);
        });

    public void AcceptClanMember(long targetMemberIdx, Action action) => ClanService.AcceptClanMember(ClanIdx, targetMemberIdx, (result, clan, members) =>
    {
        if (result.isSuccess)
        {
            Take(clan, members);
            Answered([targetMemberIdx]);
            action();
        }
        else
            ClanRefusals.Tell(result, ClanRefusals.OfAccepting);
    });

    public void RejectClanMember(long targetMemberIdx, Action action) => Refuse(result => ClanService.RejectClanMember(ClanIdx, targetMemberIdx, result.Invoke), [targetMemberIdx], action);

    /// <param name="action">After a success only.</param>
    public void RejectAll(List<long> guests, Action action) => Refuse(result => ClanService.DeleteClanJoinRecvHistory(guests, result.Invoke), guests, action);

    void Refuse(Action<Action<QuorinsResult>> send, List<long> guests, Action action) => send(result =>
    {
        if (!result.isSuccess)
        {
            ClanRefusals.Tell(result);
            return;
        }

        Answered(guests);
        action();
    });

    /// <summary>They wait no more, and no badge speaks of them.</summary>
    void Answered(List<long> guests)
    {
        clanJoinReqList = clanJoinReqList.FindAll(guest => !guests.Contains(guest.FromMemberIdx));
        UIClanNotificationIcon.Refresh();
    }

    /// <summary>The screens offer it to those who lead. Whoever else may not do it is told here why.</summary>
    /// <param name="resultCallback">After the server's answer.</param>
    public void KickOutClanMember(long targetMemberIdx, ClanService.OnExpelClanMember? resultCallback)
    {
        if (myClanMemberInfo is not { } own || GetExpelTargetMemberInfo(targetMemberIdx) is not { } target)
            GetMyClanInfo(ClanIdx, null, isJustCheck: false);
        else if (own.Position <= (short)eClanMemberPosition.ClanMember)
            ClanRefusals.Show(Refused, server_ErrorCode_98714);
        else if (target.MemberIdx == MasterIdx || target.Position >= (short)eClanMemberPosition.ClanMaster)
            ClanRefusals.Show(Refused, server_ErrorCode_98715);
        else if (target.Position >= own.Position)
            ClanRefusals.Show(Refused, "Popup_ClanMember_GradeHigh_KickDismiss");
        else
            ExpelClanMember(targetMemberIdx, resultCallback);
    }

    /// <summary>None for somebody who has left.</summary>
    public ClanMemberInfo? GetExpelTargetMemberInfo(long targetIndex) => ClanMemberDictionary.GetValueOrDefault(targetIndex);

    /// <summary>A master who is alone closes the clan with it.</summary>
    public void LeaveClanMember(ClanService.OnLeaveClanMember? resultCallback)
    {
        if (IsClanMaster && clanMemberList.Count > 1)
        {
            ClanRefusals.Show(Refused, "Popup_Clan_CantDestroyClan");
            return;
        }

        ClanService.LeaveClanMember(ClanIdx, result =>
        {
            if (result.isSuccess)
            {
                AccountDataManager.UserData!.ClanIDX = 0;
                Reset();
                BossBattleManager.instance.LeaveClanBoss();
            }
            else if (result.Equals(ExceptionCodes.CLAN_CLOSE_FAIL_NOT_ALONE))
                ClanRefusals.Show("Popup_Error_Title", "FeedbackToast_ClosuerImpossible");
            else if (!ClanRefusals.Tell(result))
                return;
            resultCallback?.Invoke(result);
        });
    }

    /// <summary>Only the master names a vice master, and takes it back.</summary>
    public void ChangeClanMemberPosition(long targetMemberIdx, eClanMemberPosition position, ClanService.OnChangeClanMemberPosition? resultCallback)
    {
        if (!IsClanMaster)
            return;

        ClanService.ChangeClanMemberPosition(ClanIdx, targetMemberIdx, (short)position, (result, changed) =>
        {
            if (!result.isSuccess)
                ClanRefusals.Tell(result);
            else if (changed != null && clanMemberList.FindIndex(member => member.MemberIdx == changed.MemberIdx) is >= 0 and var place)
            {
                clanMemberList[place] = changed;
                MakeClanMemberDictionary();
            }
            resultCallback?.Invoke(result, changed);
        });
    }

    /// <summary>Hands the clan over.</summary>
    public void ChangeClanMaster(long targetMemberIdx, Action action) => ClanService.ChangeClanMaster(ClanIdx, targetMemberIdx, (result, clan, members) =>
    {
        if (!result.isSuccess)
            return;
        Take(clan, members);
        action();
    });

    /// <summary>Clans that the player has asked.</summary>
    public void GetClanJoinReqList(ClanService.OnGetClanJoinReqList? resultCallback) => ClanService.GetClanJoinReqList((result, list) =>
    {
        if (!result.isSuccess)
            return;
        OnWishesChanged?.Invoke();
        resultCallback?.Invoke(result, list);
    });

    /// <summary>Players who ask the clan. Also asked without one, when nobody can.</summary>
    public void GetClanJoinRecvList(long clanIndex, ClanService.OnGetClanJoinReqList? resultCallback) => ClanService.GetClanJoinRecvList(clanIndex, (result, list) =>
    {
        if (result.isSuccess)
            resultCallback?.Invoke(result, list);
        else
            ClanRefusals.Tell(result);
    });

    void ExpelClanMember(long targetMemberIdx, ClanService.OnExpelClanMember? resultCallback) => ClanService.ExpelClanMember(ClanIdx, targetMemberIdx, (result, clan, members, expelled) =>
    {
        if (result.isSuccess)
            Take(clan, members?.FindAll(member => member.MemberIdx != expelled));
        resultCallback?.Invoke(result, clan, members, expelled);
    });
}

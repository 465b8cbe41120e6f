namespace Game.Features.Clans;

public sealed partial class ClanManager
{
    /// <summary>Asked for from the boards at once.</summary>
    const int RowsOfBoard = 200;

    /// <summary>Clans that were proposed or found last.</summary>
    public List<ClanInfo> recommendClanList { get; private set; } = [];

    /// <summary>The clan that the player looked at last, with its members. Whoever comes back to the search sees it again.</summary>
    public (ClanInfo? clanInfo, List<ClanMemberInfo>? clanMemberInfos) SearchedClanInfoData { get; set; }

    public ClanProfileInfo? lastClanProfileInfo { get; private set; }

    /// <param name="isCash">Pays with diamonds.</param>
    /// <param name="action">After a success only.</param>
    public void CreateClan(bool isCash, string clanName, string symbolMarkId, string notice, bool isAutoJoin, string language, int joinCondition, Action action) =>
        ClanService.CreateClan(isCash, clanName, symbolMarkId, notice, isAutoJoin, language, joinCondition, (result, answer) =>
        {
            if (answer != null)
            {
                Take(answer);
                AccountDataManager.UserData!.ClanIDX = ClanIdx;
                action();
                CheckClanFirstReg();
                AchievementManager.OnRefreshClan();
            }
            else if ((ExceptionCodes)result.errorCode == ExceptionCodes.CLAN_CREATE_FAIL_ALREADY_JOIN_OTHER_CLAN)
                ClanRefusals.ShowRestart("Popup_ClanJoinGuide_Desc");
            else
                ClanRefusals.Tell(result, ClanRefusals.OfFounding);
        });

    public void GetClanRecommendList(Action<List<ClanInfo>> resultCallback) => ClanService.GetClanRecommendList((result, clans) =>
    {
        if (!result.isSuccess)
            return;
        recommendClanList = clans ?? [];
        resultCallback(recommendClanList);
    });

    /// <param name="resultCallback">With neither clan nor members when nobody is called that.</param>
    public static void SearchClan(string clanName, Action<ClanInfo?, List<ClanMemberInfo>?> resultCallback) => ClanService.SearchClan(clanName, (result, clan, members) =>
    {
        if (result.isSuccess)
            resultCallback(clan, members);
    });

    public void RequestClanDetailSearchList(bool isAutoJoin, bool useLanguageCondition, string language, int minimumScore, int maximumScore, Action<List<ClanInfo>> callback)
    {
        if (language.Length == 0)
            return;

        ClanService.RequestClanDetailSearchList(isAutoJoin, useLanguageCondition, language, minimumScore, maximumScore, (result, clans) =>
        {
            if (!result.isSuccess)
                return;
            recommendClanList = [.. (clans ?? []).OrderByDescending(clan => clan.MemberCount)];
            callback(recommendClanList);
        });
    }

    public void GetClanProfileInfo(long clanIdx, Action<ClanProfileInfo?>? resultCallback) => ClanService.GetClanProfileInfo(clanIdx, (_, profile) =>
    {
        lastClanProfileInfo = profile ?? lastClanProfileInfo;
        resultCallback?.Invoke(profile);
    });

    /// <param name="done">However it ends; the clan is then as the server has it.</param>
    public void ChangeClanOption(bool isAutoJoin, int joinCondition, string languageCondition, Action? done)
    {
        if (!IsClanMaster)
            return;
        ClanService.ChangeClanOption(ClanIdx, isAutoJoin, true, true, joinCondition, languageCondition, (_, clan) =>
        {
            clanInfo = clan ?? clanInfo;
            done?.Invoke();
        });
    }

    public void ChangeClanMark(string strMark, Action? done)
    {
        if (!IsClanMaster)
            return;
        ClanService.ChangeClanMark(ClanIdx, strMark, (_, clan) =>
        {
            clanInfo = clan ?? clanInfo;
            done?.Invoke();
        });
    }

    public void UpdateClanName(string name, Action action) => ClanService.UpdateClanName(ClanIdx, name, (result, clan) =>
    {
        const string Taken = "Popup_ClanNameChange_EditGuide_ExistClanName";
        if (clan != null)
        {
            clanInfo = clan;
            action();
            return;
        }

        switch ((ExceptionCodes)result.errorCode)
        {
            case ExceptionCodes.CLAN_FAIL_DUPLICATE_NAME:
                ClanRefusals.Show("Popup_ClanNameExists_Title", Taken);
                break;
            case ExceptionCodes.CLAN_FAIL_INVALID_CLAN_NAME:
                ClanRefusals.Show("Popup_ClanNameError_Title", Taken);
                break;
            default:
                ClanRefusals.Tell(result);
                break;
        }
    });

    /// <param name="done">With false when it stayed as it was.</param>
    public void UpdateClanNotice(string notice, Action<bool> done) => ClanService.UpdateClanNotice(ClanIdx, notice, result =>
    {
        if (result.isSuccess)
            clanInfo?.Notice = notice;
        done(result.isSuccess);
    });

    /// <inheritdoc cref="UpdateClanNotice"/>
    public void RequestUpdateClanMessage(string message, Action<bool> done) => ClanService.UpdateClanMessage(ClanIdx, message, result =>
    {
        if (result.isSuccess)
            clanInfo?.clanmessage = message;
        done(result.isSuccess);
    });

    /// <summary>The best clans of all time.</summary>
    public static void RequestClanLeaderBoard(Action<List<ClanInfo>> resultCallback) => ClanService.RequestClanLeaderBoard(1, RowsOfBoard, (result, clans) =>
    {
        if (result.isSuccess)
            resultCallback(clans ?? []);
    });

    /// <summary>The best clans of this season.</summary>
    public static void RequestClanSeasonLeaderBoard(Action<List<ClanInfo>> resultCallback) => ClanService.RequestClanSeasonLeaderBoard(1, RowsOfBoard, (result, clans) =>
    {
        if (result.isSuccess)
            resultCallback(clans ?? []);
    });
}

namespace Game.Features.Clans;

/// <summary>A clan that the player looked at, with its members.</summary>
public sealed class SearchedClanInfoBackupData
{
    public ClanInfo? clanInfo;
    public List<ClanMemberInfo>? clanMemberInfos;

    /// <summary>All that he found when he last looked for some; none while clans are proposed to him. The screen itself is another one when he comes back.</summary>
    public List<ClanInfo>? found;

    /// <summary>The player has closed it, or looks for something else.</summary>
    public void Forget() => (clanInfo, clanMemberInfos) = (null, null);
}

public sealed partial class ClanManager
{
    /// <summary>Asked for from the boards at once.</summary>
    const int RowsOfBoard = 200;

    const string Taken = "Popup_ClanNameChange_EditGuide_ExistClanName";

    /// <summary>Clans that were proposed or found last.</summary>
    public List<ClanInfo> recommendClanList { get; private set; } = [];

    /// <summary>The clan whose leader the player looked at last.</summary>
    public ClanProfileInfo? lastClanProfileInfo { get; private set; }

    /// <summary>Whoever comes back to the search from somebody's profile sees this clan again.</summary>
    public SearchedClanInfoBackupData SearchedClanInfoData { get; } = new();

    /// <summary>Shows it again.</summary>
    public Action<ClanInfo, List<ClanMemberInfo>>? OnShowClanInfoPopupAction { get; set; }

    /// <param name="isCash">Pays with diamonds.</param>
    /// <param name="action">After a success only.</param>
    public void CreateClan(bool isCash, string clanName, string symbolMarkId, string notice, bool isAutoJoin, string language, int joinCondition, Action action) =>
        ClanService.CreateClan(isCash, clanName, symbolMarkId, notice, isAutoJoin, language, joinCondition, (result, clan, members, sponsors) =>
        {
            if (!result.isSuccess)
            {
                ClanRefusals.Tell(result, ClanRefusals.OfFounding);
                return;
            }

            Take(clan, members, null, null, sponsors);
            AccountDataManager.UserData!.ClanIDX = ClanIdx;
            action();
            CheckClanFirstReg();
            AchievementManager.OnRefreshClan();
        });

    public void GetClanProfileInfo(long clanIdx, ClanService.OnGetClanProfileInfo resultCallback) => ClanService.GetClanProfileInfo(clanIdx, (result, profile) =>
    {
        lastClanProfileInfo = profile ?? lastClanProfileInfo;
        resultCallback(result, profile);
    });

    public void GetClanRecommendList(ClanService.OnClanRecommendList resultCallback) => ClanService.GetClanRecommendList((result, clans) =>
    {
        if (!result.isSuccess)
            return;
        recommendClanList = clans ?? [];
        resultCallback(result, recommendClanList);
    });

    /// <param name="resultCallback">After a success only.</param>
    public static void SearchClan(string clanName, ClanService.OnSearchClan resultCallback) => ClanService.SearchClan(clanName, (result, clan, members) =>
    {
        if (result.isSuccess)
            resultCallback(result, clan, members);
    });

    public void RequestClanDetailSearchList(bool isAutoJoin, bool useLanguageCondition, string language, int minimumScore, int maximumScore, ClanService.OnGetDetailSearchList callback)
    {
        if (language.Length == 0)
            return;

        ClanService.RequestClanDetailSearchList(isAutoJoin, useLanguageCondition, language, minimumScore, maximumScore, (result, clans) =>
        {
            if (!result.isSuccess)
                return;
            recommendClanList = [.. (clans ?? []).OrderByDescending(clan => clan.MemberCount)];
            callback(result, recommendClanList);
        });
    }

    /// <param name="resultCallback">However it ends; the clan is then as the server has it.</param>
    public void ChangeClanOption(bool isAutoJoin, bool isShowClanRecommend, bool isShowClanSearch, int joinCondition, string languageCondition, ClanService.OnChangeClanOption? resultCallback)
    {
        if (IsClanMaster)
            ClanService.ChangeClanOption(ClanIdx, isAutoJoin, isShowClanRecommend, isShowClanSearch, joinCondition, languageCondition, (result, clan) =>
            {
                clanInfo = clan ?? clanInfo;
                resultCallback?.Invoke(result, clanInfo);
            });
    }

    public void ChangeClanMark(string strMark, ClanService.OnChangeClanOption? resultCallback)
    {
        if (IsClanMaster)
            ClanService.ChangeClanMark(ClanIdx, strMark, (result, clan) =>
            {
                clanInfo = clan ?? clanInfo;
                resultCallback?.Invoke(result, clanInfo);
            });
    }

    public void UpdateClanName(string name, Action action) => ClanService.UpdateClanName(ClanIdx, name, (result, clan) =>
    {
        if (clan != null)
        {
            clanInfo = clan;
            action();
        }
        else if (result.Equals(ExceptionCodes.CLAN_FAIL_DUPLICATE_NAME))
            ClanRefusals.Show("Popup_ClanNameExists_Title", Taken);
        else if (result.Equals(ExceptionCodes.CLAN_FAIL_INVALID_CLAN_NAME))
            ClanRefusals.Show("Popup_ClanNameError_Title", "Popup_ClanNameError_Desc");
        else
            ClanRefusals.Tell(result);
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
    public static void RequestClanLeaderBoard(ClanService.OnClanLeaderBoard resultCallback) => ClanService.RequestClanLeaderBoard(1, RowsOfBoard, (result, clans) =>
    {
        if (result.isSuccess)
            resultCallback(result, clans ?? []);
    });

    /// <summary>The best clans of this season.</summary>
    public static void RequestClanSeasonLeaderBoard(ClanService.OnClanLeaderBoard resultCallback) => ClanService.RequestClanSeasonLeaderBoard(1, RowsOfBoard, (result, clans) =>
    {
        if (result.isSuccess)
            resultCallback(result, clans ?? []);
    });
}

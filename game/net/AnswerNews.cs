namespace Game.Net;

/// <summary>
/// What any answer may tell of the player beside what was asked for. Each owner takes his own keys, before the listener of the
/// request runs; no service needs to think of it.
/// </summary>
static class AnswerNews
{
    public static void Read(JsonData answer)
    {
        AccountDataManager.instance.ResetData(answer);
        AdManager.instance.Refresh(answer);
        TimeBoxService.Refresh(answer);
        SuperRichService.Refresh(answer);
        if (answer.ToObject<PlayerVip>("PLAYER_VIP") is { } sponsors)
            SponsorManager.instance.ChangeUserSponsorOptionGroup(sponsors);
        AccountDataManager.WealthData?.RefreshShop(answer);
        QuorinsInventory.Instance.SetCatalog(answer.ToObject<List<CatalogItemView>>("USER_CATALOG_ITEM_VIEW_LIST"));
        if (answer.ToObject<PromoterMatchInfo>("PROMOTERMATCH_INFO") is { } promoter && PromoterMatchManager.available)
            PromoterMatchManager.instance.Set(promoter);
        if (answer.ToObject<List<FriendlyMatchLogItem>>("FRIENDLY_MATCH_LOG") is { } matches)
            FriendlyMatchManager.Instance.UpdateFriendlyMatchLog(matches);
        if (SeasonPassManager.available)
        {
            SeasonPassManager.instance.RefreshSeasonPassStatus(answer);
            SeasonPassManager.instance.SetSeasonPassPurchaseInfoDictionary(answer.ToObject<List<SeasonPassPurchaseInfo>>("SEASONPASS_PURCHASE_LIST"));
        }
        StepSeasonPassManager.Instance.UpdatePurchaseInfo(answer.ToObject<List<StepSeasonPassPurchase>>("STEP_SEASONPASS_PURCHASES"));
        StepSeasonPassManager.Instance.UpdateExp(answer);
        if (answer.ToObject<List<PlayLog>>("PLAY_LOG_LIST") is { } logs && PlayLogManager.available)
            PlayLogManager.instance.RefreshPlayLog(logs);
    }
}

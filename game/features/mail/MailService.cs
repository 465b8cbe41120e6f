namespace Game.Features.Mail;

/// <summary>Requests about letters.</summary>
public sealed partial class MailService : ServiceBase
{
    public const int AllSubTypes = -1;

    public delegate void OnReadMail(QuorinsResult result, MailReadResult? readResult, GameItemReward? exchangeReward);

    public static void LoadMailList(Action<QuorinsResult, List<MailData>?>? callback)
    {
        var body = GetInputJsonData();
        body["Language"] = $"{QuorinsLocale.userLanguage}";
        Send(ZRServiceAddress.url_requestDownloadMailList, body, (result, answer) =>
            callback?.Invoke(result, answer.ToObject<List<MailData>>("MAIL_ARRAY")));
    }

    public static void LoadFriendPointMailList(Action<QuorinsResult, List<MailData>?>? callback) =>
        Send(ZRServiceAddress.url_requestDownloadFriendPointMailList, GetInputJsonData(), (result, answer) =>
            callback?.Invoke(result, answer.ToObject<List<MailData>>("MAIL_ARRAY")));

    /// <summary>Counts the letters of one kind, or all.</summary>
    public static void LoadUnreadMailCount(int subType, Action<QuorinsResult, int>? callback)
    {
        var body = GetInputJsonData();
        if (subType != AllSubTypes)
            body["SUB_TYPE"] = subType;

        Send(ZRServiceAddress.url_requestGetUnreadMailCount, body, (result, answer) =>
            callback?.Invoke(result, result.isSuccess ? (int)answer!["UNREAD_COUNT"] : 0));
    }

    /// <summary>Takes a letter's reward. An advert that was watched for it goes along.</summary>
    public static void ReadMail(MailData mail, int? adId, OnReadMail? callback)
    {
        var body = GetInputJsonData();
        body["MAIL_IDX"] = mail.MailIdx;
        if (adId is { } id)
            body["AD_ID"] = id;

        Send(ZRServiceAddress.url_requestReadMail, body, (result, answer) =>
        {
            if (!result.isSuccess)
            {
                callback?.Invoke(result, null, null);
                return;
            }

            var read = answer.ToObject<MailReadResult>("DATA");
            AccountDataManager.instance.SetProfileData(read?.profile);
            AccountDataManager.instance.ResetData(answer);
            AdManager.instance.Refresh(answer);
            QuorinsInventory.Instance.RefreshCatalog(answer.ToObject<CatalogItemView>("USER_CATALOG_ITEM_VIEW"), isNew: true);
            if (answer.ContainsKey("PRESET_CHARACTER_DATA"))
                AccountDataManager.UserData?.InitPresetCharacterInfoList(answer.ToObject<List<PresetChacterInfo>>("PRESET_CHARACTER_DATA"));

            callback?.Invoke(result, read, answer.ToObject<GameItemReward>("EXCHANGE_ITEM"));
        });
    }

    public static void DeleteMail(MailData mail, Action<QuorinsResult>? callback)
    {
        var body = GetInputJsonData();
        body["MAIL_IDX"] = mail.MailIdx;
        Send(ZRServiceAddress.url_requestDeleteMail, body, (result, _) => callback?.Invoke(result));
    }

    static void Send(string path, JsonData body, Action<QuorinsResult, JsonData?> onEnd) =>
        QuorinsKitController.Instance.SendPacket(path, body, (result, _, answer) => onEnd(result, answer));
}

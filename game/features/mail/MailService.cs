namespace Game.Features.Mail;

/// <summary>Requests about letters.</summary>
public sealed partial class MailService : ServiceBase
{
    public const int AllSubTypes = -1;

    public delegate void OnLoadMailList(QuorinsResult result, List<MailData>? mails);

    public delegate void OnLoadMailCount(QuorinsResult result, int count);

    public delegate void OnDeliveryGearSelectItem(GameItemReward reward);

    public delegate void OnReadMail(QuorinsResult result, MailReadResult? readResult, GameItemReward? exchangeReward);

    public static void LoadMailList(OnLoadMailList? callback) => Ask<List<MailData>>(
        ZRServiceAddress.url_requestDownloadMailList, Body(("Language", $"{QuorinsLocale.userLanguage}")), "MAIL_ARRAY", (result, mails) => callback?.Invoke(result, mails));

    /// <summary>Counts the letters of one kind, or all.</summary>
    public static void LoadUnreadMailCount(int subType, OnLoadMailCount? callback) => Ask<int>(
        ZRServiceAddress.url_requestGetUnreadMailCount, subType == AllSubTypes ? null : Body(("SUB_TYPE", subType)), "UNREAD_COUNT",
        (result, count) => callback?.Invoke(result, count), quiet: true);

    /// <summary>Takes a letter's reward. An advert that was watched for it goes along.</summary>
    public static void ReadMail(MailData mail, int? adId, OnReadMail? callback)
    {
        var body = Body(("MAIL_IDX", mail.MailIdx));
        AdService.Set(body, adId);

        Ask(ZRServiceAddress.url_requestReadMail, body, (result, answer) =>
        {
            if (answer == null)
            {
                callback?.Invoke(result, null, null);
                return;
            }

            var read = answer.ToObject<MailReadResult>("DATA");
            AccountDataManager.instance.SetProfileData(read?.profile);
            callback?.Invoke(result, read, answer.ToObject<GameItemReward>("EXCHANGE_ITEM"));
        });
    }

    /// <summary>Takes what the player chose out of a letter that leaves him the choice.</summary>
    public static void DeliveryGearSelectItem(MailData mail, int itemId, OnDeliveryGearSelectItem? callback) =>
        Ask<GameItemReward>(ZRServiceAddress.url_readGearSelectMail, Body(("MAIL_IDX", mail.MailIdx), ("GEAR_ID", itemId)), "REWARD_INFO", (result, reward) =>
        {
            if (!result.isSuccess || reward == null)
                return;

            RewardService.ApplyReward([reward]);
            QuorinsMailPost.Instance.Remove(mail.MailIdx);
            callback?.Invoke(reward);
        });

    public static void DeleteMail(MailData mail, Action<QuorinsResult>? callback) =>
        Do(ZRServiceAddress.url_requestDeleteMail, Body(("MAIL_IDX", mail.MailIdx)), callback);
}

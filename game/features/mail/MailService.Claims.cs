namespace Game.Features.Mail;

public sealed partial class MailService
{
    /// <summary>Whether the player has room for what a letter brings. If not, he reads why, unless it is asked quietly.</summary>
    public static bool IsValidateReceive(MailData mailData, bool quiet = false)
    {
        var (type, id, pieces) = (mailData.RewardItemType, mailData.RewardItemID, Math.Max(1, mailData.RewardItemValue));
        switch (type)
        {
            case RewardTypes.REWARD_AP when AccountDataManager.ConfigData is { IsFullStamina: true, IsStaminaLimited: true }:
                if (!quiet)
                    UIPopupShortcut.OnFullStamina();
                return false;

            case RewardTypes.REWARD_GACHA_MAIL:
                return HasRoom(1, quiet);

            case RewardTypes.REWARD_ITEM when GameItemTable.Instance.GetGear(id) != null:
                return HasRoom(pieces, quiet);

            case RewardTypes.REWARD_GEAR_SELECT when GearSelectTable.Instance.GetGearSelectData(id) is { } choice:
                return choice.Inventory ? IsBelowLimit(mailData, quiet) : choice.Type != eSelectCatalogueType.GEAR || HasRoom(pieces, quiet);

            case RewardTypes.REWARD_BOX when BoxTable.Instance.GetBoxData(id) is { } box:
                return BoxTable.IsCostumeBox(box) || BoxTable.IsBioGearBox(box) || HasRoom(pieces * box.InventoyCheckValue, quiet);

            default:
                return true;
        }
    }

    /// <summary>Whether what a letter brings can fill something up, so that there is no room for the next.</summary>
    static bool FillsUp(MailData mail) =>
        mail.RewardItemType is RewardTypes.REWARD_AP or RewardTypes.REWARD_GACHA_MAIL or RewardTypes.REWARD_GEAR_SELECT or RewardTypes.REWARD_BOX
        || mail.RewardItemType == RewardTypes.REWARD_ITEM && GameItemTable.Instance.GetGear(mail.RewardItemID) != null;

    /// <summary>Takes letters, all at once that need no room, and then one after the other. What there is no room for stays; it holds up nothing else.</summary>
    /// <param name="goesOn">False once nobody wants the rest any more.</param>
    /// <param name="done">Gets the first letter without room; none when all were taken.</param>
    /// <param name="refused">The list may be an old one.</param>
    public static void TakeAll(Queue<MailData> letters, Func<bool> goesOn, Action<MailData?> done, OnClickAction refused, MailData? withoutRoom = null)
    {
        if (!goesOn())
            return;

        var together = letters.Where(mail => !FillsUp(mail) && !QuorinsMailPost.Instance.IsTaken(mail)).ToList();
        var left = together.Count;
        foreach (var mail in together)
            RequestReadMail(mail, isShowToast: false, () =>
            {
                if (--left == 0)
                    TakeAll(letters, goesOn, done, refused, withoutRoom);
            }, onRefused: refused);
        if (together.Count > 0)
            return;

        while (letters.TryDequeue(out var mail))
        {
            // The player has taken it by itself meanwhile.
            if (QuorinsMailPost.Instance.IsTaken(mail))
                continue;

            if (IsValidateReceive(mail, quiet: true))
            {
                RequestReadMail(mail, isShowToast: false, () => TakeAll(letters, goesOn, done, refused, withoutRoom), onRefused: refused);
                return;
            }

            withoutRoom ??= mail;
        }

        done(withoutRoom);
    }

    /// <summary>Takes what a letter brings and shows it. The action runs only when that went well.</summary>
    /// <param name="isADMail">The player has watched a film for it.</param>
    /// <param name="onRefused">Runs otherwise: the list may be an old one.</param>
    /// <param name="afterBox">With it a box opens at once, and it runs when that is closed.</param>
    public static void RequestReadMail(
        MailData mailData, bool isShowToast, OnClickAction? onReadMail, bool isADMail = false, OnClickAction? onRefused = null, OnClickAction? afterBox = null) =>
        QuorinsMailPost.Instance.ReadMail(mailData, isADMail, (result, read, exchange) =>
        {
            if (!result.isSuccess)
            {
                onRefused?.Invoke();
                return;
            }

            if (read is { mail: { } mail, rewards: { Count: > 0 } rewards })
                OnReadMailSuccess(mail, rewards, exchange, isShowToast, afterBox);
            AccountDataManager.instance.OnAssetChanged();
            onReadMail?.Invoke();
        });

    static void OnReadMailSuccess(MailData mail, List<GameItemReward> rewards, GameItemReward? exchange, bool isShowToast, OnClickAction? afterBox)
    {
        if (mail.RewardItemType == RewardTypes.REWARD_BOX)
        {
            UIPopupUtil.ShowBoxOpenPopup(mail.RewardItemID, rewards, action: afterBox);
            return;
        }

        if (!isShowToast)
            return;
        var toast = mail.RewardItemType == RewardTypes.REWARD_GEAR_SELECT ? ToastCommonRewardIcon.Create(mail.MailReward) : ToastCommonRewardIcon.Create(rewards);
        toast.exchangeRewards = exchange;
        toast.ShowCommonRewardIcon();
    }

    static bool HasRoom(int pieces, bool quiet) =>
        quiet ? UIPopupShortcut.HasGearRoom(pieces) : UIPopupShortcut.CheckGearInventory(pieces, skipPopup: false, onHCShort: null);

    /// <summary>Only so many vouchers of a kind can be kept.</summary>
    static bool IsBelowLimit(MailData mail, bool quiet)
    {
        var limit = (int)ConstantTable.Instance[ConstantsType.InventoryCatalogLimit];
        var held = QuorinsInventory.Instance.GetCatalog(mail.RewardItemID)?.ItemValue ?? 0;
        if (limit < 1 || held + mail.RewardItemValue <= limit)
            return true;

        if (!quiet)
            Toast.Create(StringTable.Instance.GetItem("FeedbackToast_ClainAllFail"), "mail", Toast.eBgColorType.Gray).Show();
        return false;
    }
}

namespace Career;

/// <summary>Takes what letters bring, and the first of what they let him choose from.</summary>
sealed class ReadMail : IHabit
{
    public int Order => 20;

    public void Act(Player player)
    {
        if (player.Account.Get<LetterBox>().Letters.Count == 0 || player.Send("Mail/DownloadMailList") == null)
            return;

        foreach (var letter in player.Account.Get<LetterBox>().Letters.Where(letter => !letter.IsAdvertisement).ToList())
        {
            if (letter.RewardItemType == RewardTypes.REWARD_GEAR_SELECT && GearSelectTable.Instance.GetGearSelectData(letter.RewardItemID) is { Inventory: false } choice
                && GearSelectTable.Instance.GetGearSelectListDatas(choice.GroupID) is [var first, ..])
                player.Send(ZRServiceAddress.url_readGearSelectMail, ("MAIL_IDX", letter.MailIdx), ("GEAR_ID", first.ItemID));
            else
                player.Send("Mail/ReadMail", ("MAIL_IDX", letter.MailIdx));
        }
    }
}

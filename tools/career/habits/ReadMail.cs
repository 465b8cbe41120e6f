namespace Career;

/// <summary>Takes what letters bring.</summary>
sealed class ReadMail : IHabit
{
    public int Order => 20;

    public void Act(Player player)
    {
        if (player.Account.Get<LetterBox>().Letters.Count == 0 || player.Send("Mail/DownloadMailList") == null)
            return;

        foreach (var letter in player.Account.Get<LetterBox>().Letters.Where(letter => !letter.IsAdvertisement).ToList())
            player.Send("Mail/ReadMail", ("MAIL_IDX", letter.MailIdx));
    }
}

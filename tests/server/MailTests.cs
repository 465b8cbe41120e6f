namespace Server.Tests;

public sealed class MailTests
{
    [Test]
    public void ANewPlayerFindsLettersAndEachGivesOnce()
    {
        using var server = new TestServer();
        server.Begin();
        var letters = server.Send("Mail/DownloadMailList").ToObject<List<MailData>>("MAIL_ARRAY")!;
        var gift = letters.Find(letter => letter.RewardItemType == RewardTypes.REWARD_GOLD)!;

        var read = server.Send("Mail/ReadMail", ("MAIL_IDX", gift.MailIdx));
        Assert.That((int)read["DATA"]!["rewards"]![0]!["VALUE"], Is.EqualTo(gift.RewardItemValue));
        Assert.That((int)server.Send("Mail/ReadMail", ("MAIL_IDX", gift.MailIdx))["RESULT"], Is.Not.Zero);
        Assert.That((int)server.Send("Mail/GetUnreadMailCount")["UNREAD_COUNT"], Is.EqualTo(letters.Count - 1));
    }

    [Test]
    public void ACouponBringsALetterOnce()
    {
        using var server = new TestServer();
        server.Begin();
        int Letters() => server.Send("Mail/DownloadMailList").ToObject<List<MailData>>("MAIL_ARRAY")!.Count;
        var before = Letters();

        Assert.That((int)server.Send("Coupon/UseCoupon", ("COUPON_CODE", " firstround"))["RESULT"], Is.Zero);
        Assert.That((int)server.Send("Coupon/UseCoupon", ("COUPON_CODE", "FIRSTROUND"))["RESULT"], Is.EqualTo((int)ExceptionCodes.COUPON_USED));
        Assert.That((int)server.Send("Coupon/UseCoupon", ("COUPON_CODE", "LASTROUND"))["RESULT"], Is.EqualTo((int)ExceptionCodes.COUPON_UNKNOWN));
        Assert.That(Letters(), Is.EqualTo(before + 1));
    }

    [Test]
    public void ALetterWithAFilmPaysForTheFilmAndComesAgainLater()
    {
        using var server = new TestServer();
        server.Begin();
        var letter = Film()!.MailIdx;

        Assert.That((int)server.Send("Mail/ReadMail", ("MAIL_IDX", letter))["RESULT"], Is.Not.Zero);
        Assert.That((int)server.Send("Mail/ReadMail", ("MAIL_IDX", letter), ("AD_ID", TestTables.Film))["RESULT"], Is.Zero);
        Assert.That(Film(), Is.Null);
        server.Now += TimeSpan.FromHours(2);
        Assert.That(Film(), Is.Not.Null);

        MailData? Film() => server.Send("Mail/DownloadMailList").ToObject<List<MailData>>("MAIL_ARRAY")!.Find(mail => mail.IsAdvertisement);
    }
}

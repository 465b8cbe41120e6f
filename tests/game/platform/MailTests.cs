namespace Game.Tests.Platform;

public sealed class MailTests : ClientTests
{
    const short Gift = (short)MailSubType.GIFT_AP_FROM_FRIEND;

    [Test]
    public void ALetterBringsItsRewardAndGoes()
    {
        ConsumeItemTable.Items[7] = new() { itemID = 7 };
        GameItemTable.Instance.Build(new());
        var post = QuorinsMailPost.Instance;

        post.LoadMail(null);
        _client.server.last.Answer($$"""{"RESULT":0,"MAIL_ARRAY":[{"MailIdx":1},{"MailIdx":2,"MailSubType":{{Gift}}}]}""");
        _client.Run();
        post.ReadMail(post.MailList[0], ad: false, null);
        _client.server.last.Answer("""{"RESULT":0,"DATA":{"mail":{"MailIdx":1},"rewards":[{"TYPE":"I","ID":7,"VALUE":3,"InventorySN":70}]}}""");
        _client.Run();

        Assert.That(QuorinsInventory.GetItemCount(7), Is.EqualTo(3));
        Assert.That((post.MailList.Count, post.UnreadMailCount), Is.EqualTo((1, 0)), "gifts of friends don't count");

        QuorinsInventory.Instance.Init(null);
    }

    /// <summary>Set with all letters first, it would light up after each change of screen.</summary>
    [Test]
    public void LettersForAFilmNeverLightTheBadge()
    {
        var post = QuorinsMailPost.Instance;
        post.Invalidate();
        _client.server.last.Answer("""{"RESULT":0,"UNREAD_COUNT":1}""");
        _client.Run();
        Assert.That(post.UnreadMailCount, Is.Zero, "it may be one that wants a film");

        _client.server.last.Answer("""{"RESULT":0,"UNREAD_COUNT":1}""");
        _client.Run();
        Assert.That(post.UnreadMailCount, Is.Zero);
    }
}

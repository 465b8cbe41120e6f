using Engine.Tests;

namespace Game.Tests.Platform;

public sealed class MailTests
{
    const short Gift = (short)MailSubType.GIFT_AP_FROM_FRIEND;

    [Test]
    public void ALetterBringsItsRewardAndGoes()
    {
        using var folder = new TestFolder();
        using var client = new TestClient(folder.path);
        ConsumeItemTable.Items[7] = new() { itemID = 7 };
        GameItemTable.Instance.Build(new());
        var post = QuorinsMailPost.Instance;

        post.LoadMail(null);
        client.server.last.Answer($$"""{"RESULT":0,"MAIL_ARRAY":[{"MailIdx":1},{"MailIdx":2,"MailSubType":{{Gift}}}]}""");
        client.Run();
        post.ReadMail(post.MailList[0], ad: false, null);
        client.server.last.Answer("""{"RESULT":0,"DATA":{"mail":{"MailIdx":1},"rewards":[{"TYPE":"I","ID":7,"VALUE":3,"InventorySN":70}]}}""");
        client.Run();

        Assert.That(QuorinsInventory.GetItemCount(7), Is.EqualTo(3));
        Assert.That((post.MailList.Count, post.UnreadMailCount), Is.EqualTo((1, 0)), "gifts of friends don't count");

        QuorinsInventory.Instance.Init(null);
        XmlUtil.ReleaseTables();
    }

    /// <summary>Set with all letters first, it would light up after each change of screen.</summary>
    [Test]
    public void LettersForAFilmNeverLightTheBadge()
    {
        using var folder = new TestFolder();
        using var client = new TestClient(folder.path);
        var post = QuorinsMailPost.Instance;
        post.Invalidate();
        client.server.last.Answer("""{"RESULT":0,"UNREAD_COUNT":1}""");
        client.Run();
        Assert.That(post.UnreadMailCount, Is.Zero, "it may be one that wants a film");

        client.server.last.Answer("""{"RESULT":0,"UNREAD_COUNT":1}""");
        client.Run();
        Assert.That(post.UnreadMailCount, Is.Zero);
    }
}

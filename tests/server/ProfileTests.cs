namespace Server.Tests;

public sealed class ProfileTests
{
    const int Picture = 71, Frame = 72, Price = 50;

    [SetUp]
    public void Things()
    {
        ProfileItemTable.Items[Picture] = new() { itemID = Picture, ImgUrl = "own/Cup", ShowText = "true", PurchaceType = RewardTypes.REWARD_GOLD, PriceValue = Price };
        ProfileFrameItemTable.Items[Frame] = new() { ItemID = Frame, Show = true };
    }

    [TearDown]
    public void Away()
    {
        ProfileItemTable.Items.Remove(Picture);
        ProfileFrameItemTable.Items.Remove(Frame);
    }

    [Test]
    public void PicturesAreBoughtOnceAndOnlyWhatThePlayerHasIsShown()
    {
        using var server = new TestServer();
        server.Begin();

        Assert.That(Succeeds("Game/UpdateProfileUrl", ("PROFILE_IMG_URL", "own/Cup")), Is.False, "not bought yet");
        Assert.That(Succeeds("Shop/RequestPurchaseProfile", ("PROFILE_ID", Picture)), Is.True);
        Assert.That(Succeeds("Shop/RequestPurchaseProfile", ("PROFILE_ID", Picture)), Is.False, "sold twice");
        Assert.That(Succeeds("Game/UpdateProfileUrl", ("PROFILE_IMG_URL", "own/Cup")), Is.True);

        Assert.That(Succeeds("Game/UpdateProfileFrame", ("ID", Frame)), Is.False, "not won yet");
        Assert.That(Succeeds("Game/UpdateProfileFrame", ("ID", Picture)), Is.False, "a picture is no frame");
        Assert.That(Succeeds("Game/UpdateProfileFrame", ("ID", 0)), Is.True, "no frame is always possible");

        bool Succeeds(string path, (string, object) wish) => (int)server.Send(path, wish)["RESULT"] == 0;
    }

    [Test]
    public void OthersHaveARecordToo()
    {
        using var server = new TestServer();
        server.Begin();

        var logs = server.Send("Profile/RequestPlayRecord", ("TARGET_MEMBER_IDX", People.Regular(1))).ToObject<List<PlayLog>>("PLAY_RECORD");

        Assert.That(logs.GetValue(PlayLogType.ChallengerMatchWinCount), Is.Positive);
    }
}

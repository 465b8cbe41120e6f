namespace Server.Tests;

public sealed class ProfileTests
{
    const int Picture = 71, Frame = 72, Price = 50, Bot = 19003;

    [SetUp]
    public void Things()
    {
        ProfileItemTable.Items[Picture] = new() { itemID = Picture, ImgUrl = "own/Cup", ShowText = "true", PurchaceType = RewardTypes.REWARD_GOLD, PriceValue = Price };
        ProfileFrameItemTable.Items[Frame] = new() { ItemID = Frame, Show = true };
        MatchBotTable.Items[Bot] = new() { Botidx = Bot, Name = "Gentle", Level = 3, CharacterID = TestTables.Face };
    }

    [TearDown]
    public void Away()
    {
        ProfileItemTable.Items.Remove(Picture);
        ProfileFrameItemTable.Items.Remove(Frame);
        MatchBotTable.Items.Remove(Bot);
    }

    [Test]
    public void PicturesAreBoughtOnceAndOnlyWhatThePlayerHasIsShown()
    {
        using var server = new TestServer();
        server.Begin();

        Assert.That(Succeeds("Game/UpdateProfileUrl", ("PROFILE_IMG_URL", "own/Cup")), Is.False, "not bought yet");
        var gold = server.Account.Get<ProfileData>().Gold;
        Assert.That(Succeeds("Shop/RequestPurchaseProfile", ("PROFILE_ID", Picture)), Is.True);
        Assert.That(Succeeds("Shop/RequestPurchaseProfile", ("PROFILE_ID", Picture)), Is.False, "sold twice");
        Assert.That(gold - server.Account.Get<ProfileData>().Gold, Is.EqualTo(Price));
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

    [Test]
    public void TheFirstOpponentsHaveARecordThatStays()
    {
        using var server = new TestServer();
        server.Begin();
        var before = Ask();
        server.Now += TimeSpan.FromDays(9);
        server.Restart();

        Assert.That(Ask(), Is.EqualTo(before));
        Assert.That(before.Won, Is.InRange(10, 19));
        Assert.That(before.Lost, Is.EqualTo(before.Won * 2 / 10).Or.EqualTo(before.Won * 3 / 10));

        (long Won, long Lost, long InLeague) Ask()
        {
            var logs = server.Send("Profile/RequestPlayRecord", ("TARGET_MEMBER_IDX", Bot)).ToObject<List<PlayLog>>("PLAY_RECORD");
            return (logs.GetValue(PlayLogType.ArcadeWinCount), logs.GetValue(PlayLogType.ArcadeLoseCount), logs.GetValue(PlayLogType.ChallengerMatchLoseCount));
        }
    }
}

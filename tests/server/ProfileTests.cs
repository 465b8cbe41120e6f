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

    /// <summary>Whoever fights one of a player's boxers, or looks at him, sees what he has, and nothing that only the other one has.</summary>
    [Test]
    public void EachBoxerHasHisOwnThings()
    {
        int[] faces = [TestTables.Face, TestTables.Face + 1];
        using var server = new TestServer();
        server.Begin();
        var account = server.Account;
        account.AddBoxer(faces[1], account.Now);
        var (boxers, bag) = (account.Change<Boxers>(), account.Change<Bag>());
        foreach (var (place, face) in faces.Index())
        {
            boxers.Motions.Add(new() { Character_id = face, itemId = face });
            boxers.Skills.Add(new() { Character_id = face, Skill_ID = (short)(face + 10) });
            boxers.GearSlots.Add(new() { Character_id = face, SlotIdx = 9, GloveSn = bag.Add(NewGear.Make(place == 0 ? TestTables.PlainGear : TestTables.RareGear)).sn });
            account.Wear(face, CostumeItemTable.Instance.Get(place == 0 ? TestTables.HatItem : TestTables.CapItem)!, account.Now);
            account.Change<Mastered>().Masteries.AddRange([new() { character_id = face, mastery_id = face, equip = true }, new() { character_id = face, mastery_id = 1 }]);
        }

        foreach (var (place, face) in faces.Index())
        {
            var (rival, shown) = (account.ToOpponent(face), Profile.MakeProfile(account, face));
            Assert.That(rival.CharacterMastertList!.Select(mastery => mastery.mastery_id), Is.EqualTo(new[] { face }), "what he does not use helps nobody");
            var views = new[] { (rival.MotionSlotList, rival.Skills, rival.GearItems, rival.Costumes), (shown.MotionSlotList, shown.skillItemList, shown.gloves, shown.costumeList) };
            foreach (var (motions, skills, gear, clothes) in views)
                Assert.That((motions!.Single().itemId, skills!.Any(skill => skill.Skill_ID == face + 10), skills!.Any(skill => skill.Skill_ID == faces[1 - place] + 10),
                    gear!.Any(item => item.id == TestTables.PlainGear), gear!.Any(item => item.id == TestTables.RareGear),
                    clothes!.Exists(item => item.id == TestTables.HatItem), clothes!.Exists(item => item.id == TestTables.CapItem)),
                    Is.EqualTo(((long)face, true, false, place == 0, place == 1, place == 0, place == 1)));
        }
    }
}

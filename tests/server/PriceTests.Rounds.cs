namespace Server.Tests;

/// <summary>What comes more than once, or in several kinds: the next level, the next term, each gift of each pass, and all that can be used.</summary>
public sealed partial class PriceTests
{
    /// <summary>It fills him up, and whoever has more keeps it. Several may come at once.</summary>
    [Test]
    public void ANewLevelTakesNothing([Values(0, 500)] int energy, [Values(1, 3)] int levels)
    {
        _server.Change(account =>
        {
            (account.Change<ProfileData>().Level, account.Change<ProfileData>().Exp) = (5, 0);
            (account.Change<ProfileData>().Stamina, account.Change<ProfileData>().StaminaUpdateTime) = (energy, account.Now);
        });
        var before = Owned();
        _server.Change(account => account.GiveExperience(Enumerable.Range(6, levels).Sum(level => LevelTable.Instance[(short)level]!.requireExp)));
        var filled = energy == 0 ? $"A+{_server.Account.MostStamina()}, " : "";
        Assert.That(Possessions.Changes(before, Owned()), Is.EqualTo($"{filled}S+{Experience.SkillPointsOf(levels)}"));
    }

    /// <summary>He pays once more while it runs, on its last day or long after it, and has not been there meanwhile.</summary>
    [Test]
    public void EachDayThatWasPaidForHasItsGifts([Values(Daily, Daily + 1, Club)] int product, [Values(0, 6, 29, 40)] int away)
    {
        // A month that is paid for at noon touches one day more.
        _server.Now = new(_server.Now.Date.AddDays(1), TimeSpan.Zero);
        var ofOne = Gifts();
        Pay(product);
        _server.Now += TimeSpan.FromDays(away);
        _server.Login();
        Assert.That(Gifts(), Is.EqualTo(2 * ofOne).And.Positive);

        int Gifts()
        {
            Pay(product);
            return Enumerable.Range(0, 62).Sum(_ =>
            {
                Use("Mail/DownloadMailList");
                var gifts = _server.GiftsOf("Mail_Term").Sum() + _server.GiftsOf("Mail_Subscription").Sum();
                _server.Change(account => account.Change<LetterBox>().Letters.Clear());
                _server.Now += TimeSpan.FromDays(1);
                return gifts;
            });
        }
    }

    /// <summary>Whatever was taken of the others.</summary>
    [Test]
    public void EachGiftOfEachPassComesOnce()
    {
        _server.Change(account =>
        {
            account.Change<BioGears>().Owned = [new() { item_id = 8001, item_level = Plenty }];
            account.Change<PlayRecord>().Logs.Add(new() { Type = PlayLogType.CrownBoxOpenCount, Value = Plenty });
            account.Change<StoryStars>().Earned = [.. Enumerable.Repeat(0, 500).Select(_ => new SubStoryMissionProgressInfo { stage_group_id = 1 })];
            account.Change<StepClaims>().Bought = [.. StepSeasonPassTable.Instance.GetStepSeasonPassGroupDataList().Select(step => step.GroupUid)];
        });
        var running = _server.Account.Get<SeasonPassRuns>().Runs[^1].Season;
        foreach (var pass in StepSeasonPassTable.Instance.GetStepSeasonPassList())
        foreach (var step in pass.StepGroupList.Values)
        foreach (var level in step.Rewards)
        foreach (var track in new[] { 1, 2 })
            Take("SeasonPass/RequestReceiveStepSeasonPassReward",
                ("PASS_UID", pass.PassUID), ("PASS_STEP", step.StepId), ("REWARD_PASS_LEVEL", level.PassLevel), ("REWARD_TYPE", track));

        foreach (var pass in SeasonPassTable.Instance.GetSeasonPass())
        {
            var isTraining = pass.SeasonPassType == (int)SeasonPassType.MissionPass;
            _server.Change(account =>
            {
                var run = account.Change<MissionPassRun>();
                if (isTraining)
                    (run.PassId, run.Pass) = (pass.SeasonPassID, new() { exp = Plenty, purchase_type = 1 });
                else
                    account.Change<SeasonPassRuns>().Runs = [new() { Season = running, PassId = pass.SeasonPassID, Points = Plenty, HasTicket = true }];
            });
            foreach (var level in SeasonPassTable.Instance.GetSeasonPassDataList(pass.SeasonPassID)!)
            foreach (var isFree in new[] { true, false })
                if (isTraining)
                    Take("MissionPass/RequestMissionPassreward",
                        ("SEASONPASSID", pass.SeasonPassID), ("REWARDLEVEL", level.SeasonPassLevel), ("FREE", isFree));
                else
                    Take("SeasonPass/RequestReceiveSeasonPassReward",
                        ("PASS_ID", pass.SeasonPassID), ("REWARD_PASS_LEVEL", level.SeasonPassLevel), ("IS_FREE_REWARD", isFree));

            // They come round and round.
            for (var order = 1; isTraining && order <= 12; order++)
                Take("MissionPass/RequestMissionPassOverReward", ("SEASONPASSID", pass.SeasonPassID), ("OVER_REWARD_ORDER", order));
        }

        void Take(string path, params (string, object)[] body)
        {
            var before = Owned();
            Use(path, body);
            Assert.That(Possessions.Changes(before, Owned()), Does.StartWith("letter "), () => $"{path} {string.Join(' ', body)}");
            Assert.That((int)_server.Send(path, body)["RESULT"], Is.Not.Zero, () => $"{path} {string.Join(' ', body)} once more");
        }
    }

    /// <summary>Other things belong into a match, or are paid somewhere. Challenges are charged among the rankers.</summary>
    [Test]
    public void TheBagOffersToUseWhateverHelps() => Assert.That(
        ConsumeItemTable.Items.Values.Where(item => item.IsUsedAnywhere || item.consumeType == ConsumeType.RANKER_MATCH_CHARGE),
        Is.EquivalentTo(ConsumeItemTable.Items.Values.Where(item =>
        {
            Have(item.itemID, 1);
            var before = Owned();
            _server.Send("Gameitem/ConsumeGameitem", ("ITEM_SN", _server.Account.Get<Bag>().Find(item.itemID)!.sn), ("CONSUME_COUNT", 1));
            return Possessions.Changes(before, Owned()).Contains('+');
        })));
}

namespace Server.Tests;

/// <summary>Seasons of the master league, walked through with the clock moved.</summary>
public sealed class MasterTests : ServerTests
{
    const int Cost = 30;

    Season Season => Calendar.At(SeasonKind.Master, _server.Account.Now);

    MasterRun Run => _server.Account.Get<MasterRun>();

    long Gold => _server.Account.Get<ProfileData>().Gold;

    [OneTimeSetUp]
    public void FillTables()
    {
        RivalLeagueTable.Instance.Fill(new()
        {
            Rival_Grade_ConstructionData_List =
                [new() { RivalGradeID = 1, RivalLeagueGameType = eRivalLeagueGameType.RivalGame }, new() { RivalGradeID = 2, RivalLeagueGameType = eRivalLeagueGameType.MasterGame }],
            RivalLeague_EndRewardData_List = [new() { RivalLeagueEndRewardID = 1, Set_RivalGradeID = 2, RequiredEndRankRange = 100, RequiredEndScoreRange = 1,
                Set_RewardPackageIDs = [TestTables.Fixed] }],
            Rival_GradeChangeData_List = [new() { Set_RivalGradeID = 2, ChangingRivalGrade = 1, RequiredEndRankRange = -1 },
                new() { Set_RivalGradeID = 2, ChangingRivalGrade = 2, RequiredEndRankRange = 3, RequiredEndScoreRange = 600 }],
        });
        MasterLeagueGameSettingTable.Instance.Fill(new()
        {
            Settings = [.. from season in Enumerable.Range(1, 60) from game in new[] { eMasterLeagueGameSettingGameType.preliminary, eMasterLeagueGameSettingGameType.final }
                select new MasterLeagueGameSettingData { SeasonNumber = season, GameType = game, GamePredictionGroupID = 10 + (int)game, TargetAttackRewardID = 1, ExtraForceGroupID = 4 }],
        });
        MasterLeagueRewardTable.Instance.Fill(new() { SeasonEndRankerRewards = [new() { RankRange = 1, PackageID = TestTables.Large }, new() { RankRange = 3, PackageID = TestTables.Fixed }],
            TargetAttackRewards = [new() { TargetAttackRewardID = 1, PackageIDForSuccess = TestTables.Large, PackageIDForFailure = TestTables.Small }] });
        GamePredictionByTierTable.Instance.Fill(new()
        {
            // The second vote costs less, and so does a lower tier.
            Predictions =
            [
                .. from tier in Enumerable.Range(1, 9)
                   from vote in new[] { (Group: 11, Cost, Right: TestTables.Large, Wrong: TestTables.Small), (Group: 12, Cost: Cost / 2, Right: TestTables.Fixed, Wrong: TestTables.HatGift) }
                   select new GamePredictionByTierData
                   {
                       GamePredictionGroupID = vote.Group, UserTier = tier, TargetSelectCostValue = tier * vote.Cost, PackageIDForSuccess = tier == 1 ? vote.Right : vote.Wrong,
                       PackageIDForFailure = tier == 1 ? vote.Wrong : vote.Right,
                   },
            ],
        });
    }

    [OneTimeTearDown]
    public void EmptyTables()
    {
        RivalLeagueTable.Instance.Release();
        MasterLeagueGameSettingTable.Instance.Release();
        MasterLeagueRewardTable.Instance.Release();
        GamePredictionByTierTable.Instance.Release();
    }

    [SetUp]
    public void Begin() => MoveTo(_server.Now.AddDays(14), eMasterLeagueState.READY);

    [Test]
    public void AParticipantAttacksEachDayAndIsPaidByLetter()
    {
        _server.Account.Change<RivalRun>().Grade = 2;
        Assert.That((int)Send("requestMasterLeagueInfo")["MEMBER_STATE"]!, Is.EqualTo((int)eMasterLeaguePlayerType.PARTICIPATOR));
        MoveTo(_server.Now, eMasterLeagueState.PRELIMINARY_PLAY);
        var target = Targets()[0];
        Attack(target);
        Assert.That(Send("requestMasterLeagueInfo").ToObject<List<MasterLeaguePreliminaryTargetInfo>>("PRELIMINARY_TARGET_LIST")![0].defence_lose_count,
            Is.EqualTo(MasterForm.DefenceOf(target, Cup.Days, eMasterLeagueState.PRELIMINARY_PLAY, _server.Account.Now).Losses + 1), "it is his defeat, too");
        Assert.That(Start(target), Is.False, "each target and each attacker once a day");
        _server.Now += TimeSpan.FromDays(1);
        Attack(target);
        Assert.That(Start(Targets()[1]), Is.False, "the only boxer has attacked");
        _server.Now = new(_server.Now.UtcDateTime.Date.AddDays(1).AddHours(23).AddMinutes(59).AddSeconds(45), TimeSpan.Zero);
        Attack(target);
        Assert.That(Run.Slots.Exists(slot => slot.Target > 0), Is.False, "a match that goes over midnight takes nothing from the new day");

        // The program stays closed for weeks, while others of the same server play on.
        var (number, score) = (Season.Number, Own.Score);
        Assert.That(score, Is.Positive);
        Rise();
        _server.Now += TimeSpan.FromDays(57);
        _server.Restart();
        var other = new Guest(_server);
        other.Begin("Ben");
        other.Send("MasterLeague/requestMasterLeagueInfo");
        _server.Login();
        _server.Send("Game/requestGameData");
        Assert.That((Run.LastSeason, Run.LastRank > 0, Run.LastScore >= score), Is.EqualTo((number, true, true)));
        Assert.That(_server.GiftsOf("Mail_Master"), Is.EqualTo(new[] { TestTables.GoalGold }));
        _server.Login();
        Assert.That(_server.GiftsOf("Mail_Master"), Has.Length.EqualTo(1), "it was paid");
    }

    /// <summary>His boxer is done for the day. The first match that was just left may have been a power cut.</summary>
    [Test]
    public void AVictoryWithoutItsResultPaysByLetter([Values] bool isWon)
    {
        _server.Account.Change<RivalRun>().Grade = 2;
        MoveTo(_server.Now, eMasterLeagueState.PRELIMINARY_PLAY);
        var targets = Targets();
        Assert.That(Start(targets[0]), Is.True);
        if (isWon)
            _server.Send(ZRServiceAddress.url_requestAdWinSave);
        _server.Restart();
        _server.Login();
        _server.Send("Game/requestGameData");
        Assert.That((_server.GiftsOf("Mail_MasterMatch"), Own.Score > 0, Start(targets[1])), Is.EqualTo((isWon ? new[] { 300 } : [], isWon, !isWon)));
    }

    [TestCase(0, false)]
    [TestCase(99_999, true, Description = "the best of the first round")]
    public void OnlyFinalistsFightInTheFinal(int score, bool isFinalist)
    {
        _server.Account.Change<RivalRun>().Grade = 2;
        MoveTo(_server.Now, eMasterLeagueState.PRELIMINARY_PLAY);
        Send("requestMasterLeagueInfo");
        _server.Account.Home.ChangeWorld<MasterCups>();
        (Own.Score, Own.Wins) = (score, 3);
        MoveTo(_server.Now, eMasterLeagueState.FINAL_PLAY);
        Assert.That((Targets().Count > 0, Own.Wins), Is.EqualTo((true, 0)), "the final has victories of its own");
        Assert.That(Targets().Contains(_server.Account.MemberIdx), Is.EqualTo(isFinalist));
        Assert.That(Start(Targets().Find(one => one != _server.Account.MemberIdx)), Is.EqualTo(isFinalist));
    }

    /// <summary>Whoever attacked best has to defend, and is paid for his place besides.</summary>
    [Test]
    public void OthersComeToTheDefendersOfAFinalist([Values] bool isHeld)
    {
        _server.Account.Change<RivalRun>().Grade = 2;
        _server.Account.Home.Ring = new(_ => Task.FromResult(JsonMapper.ToJson(new RingResult { PlayerWins = isHeld, PlayedRoundTime = 42, Replay = new() })));
        MoveTo(_server.Now, eMasterLeagueState.PRELIMINARY_PLAY);
        Send("requestMasterLeagueInfo");
        _server.Account.Home.ChangeWorld<MasterCups>();
        Own.Score = 99_999;
        MoveTo(_server.Now, eMasterLeagueState.FINAL_PLAY);
        _server.Change(_ => Own.Losses = 1);
        _server.Now = new(Season.End.AddHours(-1), TimeSpan.Zero);
        _server.Login();

        Assert.That(() => Guests(), Is.EquivalentTo(Targets().Where(one => one != _server.Account.MemberIdx)).After(5000, 20));
        Assert.That(Cup.Bouts.FindAll(bout => bout.One == _server.Member && bout.IsWon == isHeld && bout.Replay.Length > 0), Has.Count.EqualTo(4), "everybody can watch them");
        var row = Send("requestMasterLeagueInfo").ToObject<List<MasterLeagueFinalTargetInfo>>("FINAL_TARGET_LIST")!.Find(one => one.MemberIdx == _server.Account.MemberIdx)!;
        Assert.That((row.defence_win_count, row.defence_lose_count), Is.EqualTo(isHeld ? (4, 0) : (0, 4)));

        _server.Now += TimeSpan.FromDays(1);
        _server.Login();
        _server.Send("Game/requestGameData");
        Assert.That(Run.LastRank, Is.EqualTo(1));
        Assert.That(_server.GiftsOf("Mail_Master"), Is.EqualTo(new[] { TestTables.GoalGold, 300 })); // 300 of the champion

        List<long> Guests() => [.. _server.Send("RevengeMatch/requestMatchLog").ToObject<List<MatchLogItem>>("MATCH_LOG_DATA")!
            .Where(match => match is { MODE_TYPE: eModeType.MASTER_MODE, MATCH_TYPE: eMatchType.DEFEND_MATCH, CanRevenge: false } && match.WIN == isHeld).Select(match => match.TARGET_MEMBER_IDX)];
    }

    /// <summary>She finds it once in her log, and it costs her nothing.</summary>
    [Test]
    public void FinalistsOfOneServerFightEachOther()
    {
        var berta = new Guest(_server);
        berta.Begin("Berta");
        var her = _server.Account.Home.Find(berta.Member)!;
        (_server.Account.Change<RivalRun>().Grade, her.Change<RivalRun>().Grade) = (2, 2);
        MoveTo(_server.Now, eMasterLeagueState.PRELIMINARY_PLAY);
        Send("requestMasterLeagueInfo");
        berta.Send("MasterLeague/requestMasterLeagueInfo");
        _server.Account.Home.ChangeWorld<MasterCups>();
        Cup.Players.ForEach(player => player.Score = 99_999);
        MoveTo(_server.Now, eMasterLeagueState.FINAL_PLAY);

        var gold = her.Holds(RewardTypes.REWARD_GOLD);
        Attack(berta.Member);

        var log = berta.Send("RevengeMatch/requestMatchLog").ToObject<List<MatchLogItem>>("MATCH_LOG_DATA")!.FindAll(match => match.TARGET_MEMBER_IDX == _server.Member);
        Assert.That(log.Select(match => (match.MODE_TYPE, match.MATCH_TYPE, match.WIN, match.CanRevenge)), Is.EqualTo(new[] { (eModeType.MASTER_MODE, eMatchType.DEFEND_MATCH, false, false) }));
        Assert.That(her.Holds(RewardTypes.REWARD_GOLD), Is.EqualTo(gold));
        Assert.That(Cup.Players.ConvertAll(player => (player.Member, player.Score > 99_999, player.Wins)), Is.EqualTo(new[] { (_server.Member, true, 1), (berta.Member, false, 0) }));
        var rivals = berta.Send("MasterLeague/requestMasterLeagueInfo").ToObject<List<MasterLeagueFinalTargetInfo>>("FINAL_TARGET_LIST")!;
        Assert.That(rivals.Where(one => one.MemberIdx == _server.Member).Select(one => (one.attack_win_count, one.attack_lose_count)), Is.EqualTo(new[] { (1, 0) }));
    }

    /// <summary>Many come to their first season when it has begun already.</summary>
    [Test]
    public void NobodyFallsAfterHisFirstSeason()
    {
        _server.Account.Change<RivalRun>().Grade = 2;
        var grades = Enumerable.Range(0, 2).Select(_ =>
        {
            Send("requestMasterLeagueInfo");
            MoveTo(_server.Now.AddDays(14), eMasterLeagueState.READY);
            _server.Send("Game/requestGameData");
            return _server.Account.Get<RivalRun>().Grade;
        });
        Assert.That(grades, Is.EqualTo(new[] { 2, 1 }));
    }

    /// <summary>As they were when the preliminary began, whatever he trains later, but in the form of today. Attackers hit harder in some seasons.</summary>
    [Test]
    public void OthersMeetTheDefendersWhomHeHasSet()
    {
        const int Form = 11;
        _server.Account.Change<RivalRun>().Grade = 2;
        var other = TestTables.Face + 1;
        _server.Change(account => account.AddBoxer(other, account.Now));
        MoveTo(_server.Now, eMasterLeagueState.PRELIMINARY_READY);
        Send("requestMasterLeagueInfo");
        (string, object)[] first = [("TEAM_TYPE", MasterSlot.Defence), ("ORDER", 1)], second = [("TEAM_TYPE", MasterSlot.Defence), ("ORDER", 2)];
        Assert.That((Result("requestMemberPresetInfoSet", [.. second, ("CHARACTER_ID", 0)]), Result("requestMemberPresetInfoSet", [.. first, ("CHARACTER_ID", other)])), Is.EqualTo((0, 0)));
        MoveTo(_server.Now, eMasterLeagueState.PRELIMINARY_PLAY);
        Send("requestMasterLeagueInfo");
        _server.Account.Change<StatData>().UpdateStat(StatType.HEALTH, 77, 0);
        _server.Account.Change<Boxers>().Find(other)!.SPR_Buff_ID = Form;

        var team = Send("requestMasterLeaguePreliminaryMatchInfo", ("TARGET_MEMBER_IDX", _server.Member)).ToObject<MasterLeagueTargetMatchDataInfo>("PRELIMINARY_TARGET_MATCHDATA")!;
        var own = (string)Send("requestMemberPresetMatchData", first)["MATCH_DATA"]!;
        Assert.That((own, team.MatchData02), Is.EqualTo((team.MatchData01, "")));
        var boxer = JsonMapper.ToObject<MatchUserProfile>(own)!;
        var entered = boxer.Character_preset_data!;
        Assert.That((boxer.MemberIdx, entered.Character_id, boxer.StatData!.GetStatLevel(StatType.HEALTH), entered.SPR_Buff_ID),
            Is.EqualTo((_server.Member, other, 1, Form)));
        Assert.That(Result("requestMemberPresetMatchData", second), Is.Not.Zero, "this place is free");

        GameModeExtraForceTable.Items[4] = [new() { ExtraForceType = "Damage", ExtraForceTypeValue = 12 }, new() { ExtraForceType = "Speed", ExtraForceTypeValue = 5 }];
        var force = MasterMatches.ForceOf(Season, eMasterLeagueState.PRELIMINARY_PLAY);
        GameModeExtraForceTable.Items.Remove(4);
        Assert.That(force, Is.EqualTo(12));
    }

    /// <summary>The second one of somebody whom nobody plays is as good as his first.</summary>
    [Test]
    public void TwoDefendTogether()
    {
        CharacterTable.Instance.Fill(new() { SelectableCommonDatas = [.. Enumerable.Range(TestTables.Face, 6).Select(face => new SelectableCharacterCommonData { CharacterID = face })] });
        _server.Account.Change<RivalRun>().Grade = 2;
        var partner = TestTables.Face + 1;
        _server.Change(account =>
        {
            account.AddBoxer(partner, account.Now);
            (account.Change<Boxers>().Stats[TestTables.Face], account.Change<Boxers>().Stats[partner]) = (new(4), new(7));
        });
        MoveTo(_server.Now, eMasterLeagueState.PRELIMINARY_READY);
        var other = Targets()[0];
        Assert.That(Result("requestMemberPresetInfoSet", ("TEAM_TYPE", MasterSlot.Defence), ("ORDER", 2), ("CHARACTER_ID", partner)), Is.Zero);
        foreach (var phase in new[] { "Preliminary", "Final" })
        {
            Assert.That(TeamOf(_server.Member).ConvertAll(boxer => (boxer.Character_preset_data!.Character_id, boxer.CharacterStatData?.GetStatLevel(StatType.HEALTH))),
                Is.EqualTo(new[] { (TestTables.Face, 4), (partner, 7) }));
            var team = TeamOf(other);
            Assert.That(team.ConvertAll(BoxersIn), Is.Unique.And.All.Length.EqualTo(1), "all that he has is for himself");
            Assert.That(team.ConvertAll(boxer => (boxer.MemberIdx, boxer.UserLevel, string.Join(' ', boxer.GearItems!.Select(gear => gear.id)), boxer.StatData!.GetStatLevel(StatType.HEALTH),
                string.Join(' ', boxer.SkillSlots!.Select(slot => slot.EquippedSkillId)))).Distinct().Count(), Is.EqualTo(1));
            Assert.That(team[1].Costumes, Is.Empty, "they may be made for another face");

            List<MatchUserProfile> TeamOf(long member)
            {
                var told = Send($"requestMasterLeague{phase}MatchInfo", ("TARGET_MEMBER_IDX", member)).ToObject<MasterLeagueTargetMatchDataInfo>($"{phase.ToUpperInvariant()}_TARGET_MATCHDATA")!;
                Assert.That(told.MemberIdx, Is.EqualTo(member));
                return [.. new[] { told.MatchData01, told.MatchData02 }.Select(text => JsonMapper.ToObject<MatchUserProfile>(text)!)];
            }
        }
        CharacterTable.Instance.Release();

        static int[] BoxersIn(MatchUserProfile boxer) =>
            [.. boxer.SkillSlots!.Select(slot => slot.Character_id).Append(boxer.Character_preset_data!.Character_id).Append(boxer.GearSlot!.Character_id).Distinct()];
    }

    /// <summary>He has lost to the second, and beaten the third.</summary>
    [Test]
    public void TheFilmOfTheSeasonIsTheChampionsBestVictory()
    {
        var places = Send("requestMasterLeagueFinalMembersInfo", ("LAST", true)).ToObject<List<MasterLeagueFinalTargetInfo>>("FINAL_TARGET_LIST")!.OrderByDescending(one => one.Score).ToList();
        _server.Account.Home.Ring = new(text =>
        {
            var order = JsonMapper.ToObject<RingOrder>(text)!;
            var (champion, other) = order.Player.MemberIdx == places[0].MemberIdx ? (true, order.Enemy.MemberIdx) : (false, order.Player.MemberIdx);
            return Task.FromResult(JsonMapper.ToJson(new RingResult { PlayerWins = champion == (other != places[1].MemberIdx), Replay = new() }));
        });
        Assert.That(() => (string?)Send("requestMasterLeagueHub")["SEASON_CHAMPION_USER_REPLAY"], Is.Not.Null.And.Not.Empty.After(5000, 20));
        Assert.That((int)Send("requestMasterLeagueHub")["SEASON_CHAMPION_REPLAY_ENEMY_SCORE"]!, Is.EqualTo(places[2].Score));
    }

    [Test]
    public void AFinalistHasMetAllOthersByTheEnd()
    {
        MoveTo(_server.Now, eMasterLeagueState.FINAL_PLAY);
        var finalists = Targets();
        Assert.That(Films(), Has.Count.InRange(1, 2));
        _server.Now += TimeSpan.FromDays(2);
        _server.Login();
        Assert.That(Films(), Is.EquivalentTo(finalists.Skip(1)));

        List<long> Films() => [.. Send("requestMasterLeagueFinalMembersInfo", ("LAST", false)).ToObject<List<MasterLeagueReplayInfo>>("FINAL_REPLAY_LIST")!
            .Where(one => one.member_idx == finalists[0]).Select(one => one.enemy_member_idx)];
    }

    [Test]
    public void AVoteIsPaidOnceAndByLetterWhenNobodyTakesIt([Values] bool isRight)
    {
        MoveTo(_server.Now, eMasterLeagueState.PRELIMINARY_READY);
        var (candidate, gold) = (Targets()[0], Gold);
        Assert.That(Result("requestBetting", ("TARGET", 1L)), Is.Not.Zero, "he does not stand for election");
        Assert.That(Result("requestBetting", ("TARGET", candidate)), Is.Zero);
        Assert.That(Result("requestBetting", ("TARGET", candidate)), Is.Not.Zero, "one vote each");
        Assert.That(gold - Gold, Is.EqualTo(Cost));
        Assert.That(Take(Season.Number, eMasterLeaguePredictionType.PRELIMINARY_VOTE), Is.Not.Zero, "nobody has won yet");

        MoveTo(_server.Now, eMasterLeagueState.FINAL_READY);
        var winner = Send("requestMatchPredictionInfo").ToObject<List<MasterLeaguePredictionResultInfo>>("MASTERLEAGUE_PREDICTION_RESULT")![0].PreWinnerMemberIdx;
        _server.Change(account => account.Change<MasterBallots>().All[0].Info.Pre_PredictionMemberIdx = isRight ? winner : winner + 1);
        Rise();
        gold = Gold;
        Assert.That(Take(Season.Number, eMasterLeaguePredictionType.PRELIMINARY_VOTE), Is.Zero);
        Assert.That(Take(Season.Number, eMasterLeaguePredictionType.PRELIMINARY_VOTE), Is.Not.Zero);
        Assert.That(Gold - gold, Is.EqualTo(isRight ? 300 : 100));
        Assert.That(Result("requestBetting", ("TARGET", Targets()[0])), Is.Zero);

        _server.Now += TimeSpan.FromDays(28);
        _server.Login();
        _server.Send("Game/requestGameData");
        Assert.That(Letters("Mail_MasterVote"), Is.EqualTo(1));
        Assert.That(_server.Account.Get<MasterBallots>().All, Is.Empty);
    }

    [Test]
    public void APhaseThatIsOverRefusesWhatBelongsToIt()
    {
        _server.Account.Change<RivalRun>().Grade = 2;
        MoveTo(_server.Now, eMasterLeagueState.PRELIMINARY_READY);
        Send("requestMasterLeagueInfo");
        _server.Now += TimeSpan.FromDays(3);
        Assert.That(Result("requestMemberPresetInfoSet", ("MASTERLEAGUE_STATE", (int)eMasterLeagueState.PRELIMINARY_READY), ("TEAM_TYPE", 1), ("ORDER", 1), ("CHARACTER_ID", 0)),
            Is.EqualTo((int)ExceptionCodes.MASTERLEAGUE_STATE_CHANGED));
    }

    /// <summary>The game still names the phase in which it began.</summary>
    [Test]
    public void AMatchThatOutlastsItsPhasePaysAndCountsForNothing()
    {
        _server.Account.Change<RivalRun>().Grade = 2;
        MoveTo(_server.Now, eMasterLeagueState.PRELIMINARY_PLAY);
        var target = Targets()[0];
        _server.Now = new(Season.StartOf(eMasterLeagueState.FINAL_READY).AddSeconds(-10), TimeSpan.Zero);
        Assert.That(Start(target), Is.True);
        _server.Now += TimeSpan.FromMinutes(1);
        var (gold, answer) = (Gold, Win(("MASTERLEAGUE_STATE", (int)eMasterLeagueState.PRELIMINARY_PLAY)));
        Assert.That(((int)answer["RESULT"], Gold - gold >= 300, Own.Score), Is.EqualTo((0, true, 0)));
    }

    [Test]
    public void ATeamNeedsSomebodyAndEachOnce()
    {
        _server.Account.Change<RivalRun>().Grade = 2;
        var (one, other) = (_server.Account.Get<Boxers>().Main!.Character_id, TestTables.Face + 1);
        _server.Change(account => account.AddBoxer(other, account.Now));
        MoveTo(_server.Now, eMasterLeagueState.PRELIMINARY_READY);
        Send("requestMasterLeagueInfo");
        Put(1, one);
        Put(2, 0);
        Assert.That((Put(2, one), Put(2, other), Put(1, 0), Put(2, 0), Put(2, other + 1)), Is.EqualTo((false, true, true, false, false)));
        MoveTo(_server.Now, eMasterLeagueState.PRELIMINARY_PLAY);
        Assert.That(Answer(1, one), Is.EqualTo((int)ExceptionCodes.IS_OVER), "the teams are set");

        bool Put(int order, int boxer) => Answer(order, boxer) == 0;

        int Answer(int order, int boxer) => Result("requestMemberPresetInfoSet", ("TEAM_TYPE", 1), ("ORDER", order), ("CHARACTER_ID", boxer));
    }

    /// <summary>Whoever has become stronger meets others now, and reads how those of last time ended.</summary>
    [Test]
    public void TheLastSeasonIsThatOfHisOwnLeague()
    {
        Send("requestMasterLeagueInfo");
        var band = Run.Band;
        Rise();
        MoveTo(_server.Now.AddDays(14), eMasterLeagueState.READY);
        Send("requestMasterLeagueInfo");
        Assert.That((Run.LastBand, Run.Band > band), Is.EqualTo((band, true)));
    }

    [Test]
    public void ThereIsAPastFromTheFirstDayOn()
    {
        var finalists = Send("requestMasterLeagueFinalMembersInfo", ("LAST", true)).ToObject<List<MasterLeagueFinalTargetInfo>>("FINAL_TARGET_LIST")!;
        Assert.That(finalists, Has.Count.EqualTo(MasterCup.Hunted));
        var champion = JsonMapper.ToObject<MatchUserProfileHub>((string)Send("requestMasterLeagueHub")["SEASON_CHAMPION_USER"]!)!;
        Assert.That(champion.MemberIdx, Is.EqualTo(finalists.MaxBy(one => one.Score)!.MemberIdx));
    }

    /// <summary>He is in another tier, and the next season finds him in a better league. What was before stays as it was.</summary>
    void Rise() => _server.Change(account => account.Change<ProfileData>().Score = 6000);

    JsonData Send(string path, params (string, object)[] body) => _server.Send("MasterLeague/" + path, body);

    int Result(string path, params (string, object)[] body) => (int)Send(path, body)["RESULT"];

    int Take(int season, eMasterLeaguePredictionType type) => Result("requestMatchPredictionReward", ("GAME_NUMBER", season), ("PREDICTION_TYPE", (int)type));

    int Letters(string text) => _server.Account.Get<LetterBox>().Letters.Count(letter => letter.MailContent == text);

    MasterCup Cup => MasterCup.Of(_server.Account.Home, Season, Run.Band);

    MasterPlayer Own => Cup.Players.Single();

    /// <summary>To the first hour of a phase, in the season of that date.</summary>
    void MoveTo(DateTimeOffset date, eMasterLeagueState state)
    {
        _server.Now = new(Calendar.At(SeasonKind.Master, date.UtcDateTime).StartOf(state).AddHours(1), TimeSpan.Zero);
        _server.Login();
    }

    List<long> Targets()
    {
        var info = Send("requestMasterLeagueInfo");
        return [.. (info.ToObject<List<MasterLeaguePreliminaryTargetInfo>>("PRELIMINARY_TARGET_LIST") ?? []).Select(one => one.MemberIdx),
            .. (info.ToObject<List<MasterLeagueFinalTargetInfo>>("FINAL_TARGET_LIST") ?? []).Select(one => one.MemberIdx)];
    }

    bool Start(long target) => _server.StartMatch("MasterLeague/requestGameStart", ("TARGET_MEMBER_IDX", target), ("USE_CHRACTER_ID", _server.Account.Get<Boxers>().Main!.Character_id),
        ("TARGET_CHRACTER_ID", 0));

    void Attack(long target)
    {
        Assert.That(Start(target), Is.True);
        Assert.That((int)Win()["RESULT"], Is.Zero);
    }

    JsonData Win(params (string, object)[] body) => Send("requestGameResult", [.. body, ("MATCH_ANALYTICS", new ChallengerMatchAnalytics
    {
        Winner = eWinnerType.PLAYER, CurrentRoundCount = 1, PlayedRoundTime = 30, PlayerCurrentHP = 100, PlayerMaxHP = 100, EnemyMaxHP = 100,
        PlayerAnalytics = new() { successfulAttacksCount = 9 }, EnemyAnalytics = new() { isKoDown = true },
    })]);
}

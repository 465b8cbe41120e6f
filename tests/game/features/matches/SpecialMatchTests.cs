using Game.Features.Bosses.Fight;
using Game.Features.Matches.Eventmodes;
using Game.Features.Matches.Knockout;
using Game.Features.Matches.Tag;
using Game.Features.Matches.Sidestories;
using Game.Tests.Fight;
using StarType = Rules.Matches.Sidestories.StageMissionData.eMissionType;

namespace Game.Tests.Features.Matches;

/// <summary>What sets the special kinds of match apart, each in a ring of its own.</summary>
public sealed class SpecialMatchTests
{
    TestRing _ring = null!;

    [SetUp]
    public void Begin() => _ring = new();

    [TearDown]
    public void End() => _ring.Dispose();

    /// <summary>In a run of the knock-out both sides go on with what the last bout has left them.</summary>
    [Test]
    public void WoundsOfARunAreTakenAlong()
    {
        var own = _ring.Player.characterData!.ID;
        KnockoutManager.instance.SetRun(new() { current_character_id = own }, [new() { character_id = own, current_dp = 700, current_rp = 40 }, new() { current_dp = 300 }]);
        var bout = new SceneObject("Knockout").Add<KnockoutFightMode>();

        Assert.That((bout.GetCondition(_ring.Player), bout.GetCondition(_ring.Enemy)), Is.EqualTo(((700f, 700f, 0.4f), (300f, 300f, 0f))));
        KnockoutManager.instance.OnReset();
    }

    /// <summary>A dodge is worth what it is hard, and more up the ladder.</summary>
    [TestCase(false, AttackType.Jab, 1, 50)]
    [TestCase(false, AttackType.Hook, 1, 150)]
    [TestCase(false, AttackType.Jab, 11, 100)]
    [TestCase(true, AttackType.Jab, 1, 500)]
    public void ADodgeOfATagMatchHasItsWorth(bool isMegaPunch, AttackType punch, int order, int worth) =>
        Assert.That(TagMatchFightMode.CalcEvadeScore(isMegaPunch, punch, order), Is.EqualTo(worth));

    [Test]
    public void WhoeverHasFallenRelievesNobody()
    {
        var bout = new SceneObject("Tag").Add<Team>();
        bout.Come(new(1, 100), new(2, 0), new(3, 100));
        Assert.That((bout.NextCharacter()?.BoxerId, bout.IsLastCharacter()), Is.EqualTo((3, false)));
        bout.Come(new(1, 100), new(2, 0));
        Assert.That(bout.IsLastCharacter());
    }

    /// <summary>Some fights of a story are of somebody else, and some want one of the player's boxers.</summary>
    [TestCase(eRuleType.None, 0)]
    [TestCase(eRuleType.FixedAll, 1002)]
    [TestCase(eRuleType.FixedCharacter, 1003)]
    public void WhoFightsInAStory(eRuleType rule, int boxer)
    {
        var stories = SubStoryModeManager.instance;
        stories.Choose(1, new() { ID = 5, RuleType = rule, PlayerCharacterID = 1002, RuleValue = 1003 });
        Assert.That(stories.SpecificPlayerCharacterID, Is.EqualTo(boxer));
        stories.ResetCharacterData();
    }

    /// <summary>Whoever falls against a boss is relieved, until nobody is left.</summary>
    [Test]
    public void TheNextBoxerMeetsTheBoss()
    {
        var bout = new SceneObject("Boss").Add<Relay>();
        bout.OnEnterMode();
        var stood = new List<int>();
        for (var falls = 0; falls < 3; falls++)
        {
            stood.Add(bout.CurrentUserCharacterData!.ID);
            bout.OnDownAnimEndEvent(_ring.Player);
        }
        Assert.That((string.Join(' ', stood), bout.SteppedIn), Is.EqualTo(("1 2 3", 2)));
    }

    /// <summary>A decision on points comes after the third round.</summary>
    [TestCase(1, 1, true)]
    [TestCase(2, 1, false)]
    [TestCase(4, 3, false)]
    [TestCase(4, 4, true)]
    public void OnlyAnEarlyVictoryEarnsItsStar(int round, int asked, bool isEarned)
    {
        const int Star = 7;
        SubStoryModeTable.Instance.StageMissionDatas[Star] = new() { ID = Star, MissionType = StarType.VictoryWithinRound, TargetValue = asked };
        var stories = SubStoryModeManager.instance;
        stories.SetStageMissionDataContainer([Star]);

        stories.JudgeVictory(round, 100, new());

        Assert.That(stories.CurrentStageCompletedMissionIDList, isEarned ? Is.EqualTo(new[] { Star }) : Is.Empty);
        SubStoryModeTable.Instance.StageMissionDatas.Clear();
    }

    /// <summary>Each asks for 2, and sees 1, 2 and 3 of it, and 9 of everything else.</summary>
    [TestCase(StarType.VictoryWithinDown, "1 2")]
    [TestCase(StarType.WinningHPRate, "2 3")]
    [TestCase(StarType.WinningUseMegaPunch, "2 3")]
    [TestCase(StarType.WinningNotUseMegaPunch, "2")]
    [TestCase(StarType.WinningEvadeAllMegaPunch, "2")]
    [TestCase(StarType.WinningUseMegaPunchAttack, "2 3")]
    [TestCase(StarType.WinningWithoutStun, "1 2")]
    [TestCase(StarType.WinningUseTargetBuff, "2 3")]
    [TestCase(StarType.WinningUseTargetDebuff, "2 3")]
    public void AStarIsEarnedFromItsMarkOn(StarType star, string earning)
    {
        const int Star = 7, Buff = 70;
        SubStoryModeTable.Instance.StageMissionDatas[Star] = new() { ID = Star, MissionType = star, TargetValue = 2, MissionSubCondition = Buff };
        var stories = SubStoryModeManager.instance;
        stories.SetStageMissionDataContainer([Star]);

        Assert.That(string.Join(' ', Enumerable.Range(1, 3).Where(Earns)), Is.EqualTo(earning));
        stories.ResetMissionData();
        SubStoryModeTable.Instance.StageMissionDatas.Clear();

        bool Earns(int count)
        {
            stories.ResetCounters();
            stories.PlayerGroggyCount = Of(StarType.WinningWithoutStun);
            stories.PlayerMegaPunchCount = Of(StarType.WinningUseMegaPunch, StarType.WinningNotUseMegaPunch);
            for (var starts = Of(StarType.WinningUseTargetBuff); starts > 0; starts--)
                stories.SetStageMissionTargetBuffActiveCount(BuffType.Buff, Buff);
            for (var starts = Of(StarType.WinningUseTargetDebuff); starts > 0; starts--)
                stories.SetStageMissionTargetBuffActiveCount(BuffType.Debuff, Buff);
            stories.JudgeVictory(9, Of(StarType.WinningHPRate), new()
            {
                Round2DownCount = Of(StarType.VictoryWithinDown), megaPunchShotCount = Of(StarType.WinningEvadeAllMegaPunch),
                megaPunchSuccessfulCount = Of(StarType.WinningUseMegaPunchAttack),
            });
            return stories.CurrentStageCompletedMissionIDList.Count > 0;

            int Of(params StarType[] stars) => stars.Contains(star) ? count : 9;
        }
    }

    /// <summary>His own are those that he has put on himself, and what he has put on the other.</summary>
    [Test]
    public void StarsAskForBuffsOfThePlayersOwn()
    {
        const int Star = 7, Buff = 70;
        SubStoryModeTable.Instance.StageMissionDatas[Star] = new() { ID = Star, MissionType = StarType.WinningUseTargetBuff, TargetValue = 1, MissionSubCondition = Buff };
        var (stories, ears) = (SubStoryModeManager.instance, new InGameEars());
        stories.SetStageMissionDataContainer([Star]);
        SubStoryModeFightMode.CountDeeds(ears);
        var earning = new List<string>();
        foreach (var boxer in new[] { _ring.Player, _ring.Enemy })
            foreach (var target in new[] { BuffTarget.SELF, BuffTarget.OPPONENT })
                foreach (var isAdded in new[] { true, false })
                {
                    stories.ResetCounters();
                    InGameEventBusManager.Instance.FireEvent(new eInGameEvent.OnBuffChange(boxer, new() { BuffID = Buff, BuffType = BuffType.Buff, BuffTarget = target }, isAdded));
                    stories.JudgeVictory(1, 100, new());
                    if (stories.CurrentStageCompletedMissionIDList.Count > 0)
                        earning.Add($"{(boxer == _ring.Player ? "he has" : "the other has")} {target}");
                }
        ears.Clear();
        stories.ResetMissionData();
        SubStoryModeTable.Instance.StageMissionDatas.Clear();
        Assert.That(earning, Is.EqualTo(new[] { "he has SELF", "the other has OPPONENT" }));
    }

    /// <summary>A warning is no daze, and what the other one feels is no matter. Without such a star nobody counts.</summary>
    [TestCase(StarType.WinningWithoutStun, 2)]
    [TestCase(StarType.WinningHPRate, 0)]
    public void AStarCountsHowOftenThePlayerWasDazed(StarType star, int expected)
    {
        const int Star = 7;
        SubStoryModeTable.Instance.StageMissionDatas[Star] = new() { ID = Star, MissionType = star, TargetValue = 1 };
        var (stories, ears) = (SubStoryModeManager.instance, new InGameEars());
        stories.SetStageMissionDataContainer([Star]);
        stories.ResetCounters();
        SubStoryModeFightMode.CountDeeds(ears);
        foreach (var boxer in new[] { _ring.Player, _ring.Enemy })
            foreach (var state in new[] { GroggyState.Normal, GroggyState.Warning, GroggyState.Dangerous, GroggyState.Exhausted })
                InGameEventBusManager.Instance.FireEvent(new eInGameEvent.OnGroggyStateChange(boxer, state, GroggyState.Normal));
        var counted = stories.PlayerGroggyCount;
        ears.Clear();
        stories.ResetMissionData();
        SubStoryModeTable.Instance.StageMissionDatas.Clear();
        Assert.That(counted, Is.EqualTo(expected));
    }

    /// <summary>What the record of a match is worth for the tasks of an event. Where a punch is forbidden, those that miss count, too.</summary>
    [Test]
    public void TheRecordOfAVictory()
    {
        BeginEvent();
        GameManager.isPlayerWin = true;
        for (var dodges = 0; dodges < 3; dodges++)
            EventModeMissionManager.Instance.AddEvadeContinuous();
        EventModeMissionManager.Instance.ResetEvadeContinuous();
        EventModeMissionManager.Instance.AddEvadeContinuous();
        EventModeMissionManager.Instance.MakeFinishedList(new()
        {
            jabHitCount = 1, jabFailuresCount = 10, hookHitCount = 2, hookFailuresCount = 20, uppercutHitCount = 3, uppercutFailuresCount = 30,
        });
        Assert.That(EndEvent(mission => mission.Progress > 0).Select(mission => $"{mission.MissionType} {mission.Progress}"), Is.EquivalentTo(new[]
        {
            "VictoryTargetStage 1", "WinningHPRate 100", "WinningUseJab 1", "WinningUseHook 2", "WinningUseUpper 3", "WeavingSuccessContinuously 3", "WinningNotUseJab 11", "WinningNotUseHook 22",
            "WinningNotUseUpper 33",
        }));
    }

    /// <summary>With a task of each kind.</summary>
    static void BeginEvent()
    {
        const int Season = 5;
        EventModeTable.Instance.Fill(new()
        {
            EventModeList = [new() { EventMode_ID = 1, EventMode_Type = EventModeType.EventModeMainTypeA, EventMode_StageGroup_ID = 1, EventMode_Mission_GroupID = 1 }],
            EventModeMissionDataList = [.. Enum.GetValues<eMissionType>().Select(type => new EventModeMissionData
            {
                EventMode_Mission_GroupID = 1, EventMode_Mission_ID = 100 + (int)type, EventMode_Mission_Type = type, EventModeMissionAuthority = eMissionAuthority.Achieved,
                EventMode_Mission_SubCondition = 1, EventMode_Target_Value = 99,
            })],
        });
        var events = EventModeManager.instance;
        events.Init(new() { { TagMatchManager.BATTLELABORATORY_LIST,
            [new() { season_id = Season, mode_type = "EventMode", mode_id = 1, start_time = CommonUtil.UTCNow.AddDays(-1), end_time = CommonUtil.UTCNow.AddDays(1) }] } });
        (events.SELECTED_EVENTMODE_LIST_INDEX, events.SELECTED_STAGENUMBER_IN_GROUP) = (Season, 1);
        EventModeMissionManager.Instance.ResetMissionProgress();
    }

    static (eMissionType MissionType, int Progress)[] EndEvent(Predicate<EventModeMissionNode> tells)
    {
        var told = EventModeManager.instance.SELECTED_VIEWMODEL!.MissionList.FindAll(tells).Select(mission => (mission.MissionType, mission.Progress)).ToArray();
        EventModeMissionManager.Instance.OnReset();
        EventModeManager.instance.OnReset();
        EventModeTable.Instance.Release();
        return told;
    }

    /// <summary>Each task counts what one of the two does, and nothing that the other does. A mere warning is no daze.</summary>
    [TestCase(true, "WinningNotUseMegaPunch WinningUseMegaPunch WinningGuardSuccess NoDownVictory WinningNoStun")]
    [TestCase(false, "WinningEvadeAllMegaPunch WinningBlockBreak WinningGuardSuccess WinningUseStun BossBattlePostureBreak")]
    public void WhoeverDoesIt(bool isPlayer, string counted)
    {
        var boxer = isPlayer ? _ring.Player : _ring.Enemy;
        BeginEvent();
        Fire(new eInGameEvent.OnMegaPunchStart(boxer, new()));
        Fire(new eInGameEvent.OnMegaPunchHit(boxer));
        Fire(new eInGameEvent.OnBlockBroken(boxer));
        Fire(new eInGameEvent.OnBlockSuccess(boxer));
        Fire(new eInGameEvent.OnDown(boxer));
        foreach (var state in new[] { GroggyState.Warning, GroggyState.Dangerous, GroggyState.Normal })
            Fire(new eInGameEvent.OnGroggyStateChange(boxer, state, default));
        Fire(new eInGameEvent.OnUpdatePostureValue(boxer, 2, 1));
        Fire(new eInGameEvent.OnUpdatePostureValue(boxer, 1, 0));
        Assert.That(EndEvent(mission => mission.Progress == 1).Select(mission => $"{mission.MissionType}"), Is.EquivalentTo(counted.Split(' ')));

        static void Fire<T>(T what) where T : struct, IInGameEvent => InGameEventBusManager.Instance.FireEvent(what);
    }

    /// <summary>Three boxers against nobody in particular.</summary>
    sealed class Team : TagMatchFightMode
    {
        public void Come(params TagWaitRecovery[] team) => InitTagMatchData(null, team, []);
    }

    sealed class Relay : BossBattleFightMode
    {
        public int SteppedIn { get; private set; }

        public override IEnumerable<BaseCharacterData> Team { get; } = [.. Enumerable.Range(1, 3).Select(id => new BaseCharacterData(new BasePlayerData(), new() { Character_id = id }))];

        protected override void ApplyCharacterData(bool isPlayer) => SteppedIn++;

        protected override IEnumerator UseMegaPunch(bool isPlayer)
        {
            yield break;
        }
    }
}

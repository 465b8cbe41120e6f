using Game.Tests.Net;

namespace Game.Tests.Features;

/// <summary>What leads a player: buttons of the lobby, targets, and records that others reach.</summary>
public sealed class GuidanceTests : ClientTests
{
    [SetUp]
    public void Start() => _client.server.GrantAll();

    [Test]
    public void TheServerAddsButtonsAndTakesThemAway()
    {
        AlarmSequenceTable.Instance.Build(new(), new AlarmSequenceContainer { AlarmSequenceGroupOperation = [Buttons(1, true), Buttons(2, true)] }, UsingFlags.Client, false);
        var alarms = AlarmSequenceManager.instance;
        alarms.Init(new() { { AlarmSequenceManager.ALARMSEQ_GROUP_OPERATION, new List<AlarmSequenceGroupOperationData> { Buttons(2, false), Buttons(3, true) } } });

        Assert.That(new[] { 1, 2, 3 }.Select(scene => alarms.GetViewModel($"{scene}", out _)), Is.EqualTo(new[] { true, false, true }));
    }

    [Test]
    public void AGroupWithoutAnythingToTellHasNoButton()
    {
        var row = Buttons(1, true);
        row.SetAlarmSequenceGroupIDLeftList = [5, 9, 7];
        AlarmSequenceTable.Instance.Build(new(), new AlarmSequenceContainer
        {
            AlarmSequenceGroupOperation = [row],
            AlarmSequenceGroup = [.. new[] { 5, 7 }.Select(id => new AlarmSequenceGroupData { Primarykey = id, DataUseCheck = true, AlarmSequenceGroupID = id })],
        }, UsingFlags.Client, false);
        AlarmSequenceManager.instance.Init(new());

        Assert.That(AlarmSequenceManager.instance.GetViewModel("1", out var model), Is.True);
        Assert.That(model!.GetGroupDataListCount(eShowPositionType.Left), Is.EqualTo(2));
    }

    [TestCase(4, 0)]
    [TestCase(5, 1)]
    public void WhoeverBelongsToATargetIsGivenIt(int level, int asked)
    {
        PublicTargetTable.Instance.Build(new(), new PublicTargetContainer
        {
            PublicTarget_List = [new() { PublicTargetID = 3, Set_OR_ConditionIDList = [1], Set_OR_CheckTimingDataIDList = [1] }],
            Condition_List = [new() { ConditionID = 1, ConditionType = ConditionDataInfo.eConditionType.PlayerLevelRange, ConditionTypeValueList = [5, 10] }],
            CheckTiming = [new() { CheckTimingDataID = 1, CheckTimingType = CheckTimingDataInfo.eCheckTimingType.ENTER_MODE }],
        }, UsingFlags.Client, false);
        AccountDataManager.instance.Init(new() { { AccountDataManager.USER_DATA, new ProfileData { UserName = "Anna", Level = (short)level } } });
        PublicTargetManager.Instance.Init(new());
        OutGameEventBusManager.Instance.FireEvent(new eOutGameEvent.ChangeScene(GameSceneType.Menu));
        _client.Run();

        Assert.That(_client.server.calls.Where(call => call.Path.StartsWith("PublicTarget", StringComparison.Ordinal)).Select(call => (int)call.Body["TARGET_ID"]!),
            Is.EqualTo(Enumerable.Repeat(3, asked)));
    }

    [Test]
    public void AButtonDoesItsWorkUnlessTheCoachLeadsThePlayer()
    {
        PublicTargetTable.Instance.Build(new(), new PublicTargetContainer
        {
            PublicTarget_List = [new() { PublicTargetID = 3, Set_OR_ConditionIDList = [1], Set_OR_CheckTimingDataIDList = [1] }],
            Condition_List = [new() { ConditionID = 1, ConditionType = ConditionDataInfo.eConditionType.AND_TargetTutorialEnd }],
            CheckTiming = [new() { CheckTimingDataID = 1, CheckTimingType = CheckTimingDataInfo.eCheckTimingType.BUTTON_LEAGUE }],
        }, UsingFlags.Client, false);
        GuideProcessTable.Instance.Build(new(), new GuideProcessContainer
        {
            GuideProcessListData = [new() { GuideProcessID = 7, Set_PublicTargetID = 3, RepeatType = GuideProcessData.eRepeatType.CoolDown, RepeatValue = 3600 }],
        }, UsingFlags.Client, false);
        var group = new PublicTargetInfo { target_id = 3, target_type = -1, submit_datetime = Clock.utcNow, expired_datetime = Clock.utcNow.AddDays(1) };
        _client.server.onRequest = (_, _) => $$"""
            {"RESULT":0,"PUBLIC_TARGET_INFO_LIST":{{JsonMapper.ToJson(new List<PublicTargetInfo> { group })}},
            "PUBLIC_TARGET_GUIDEPROCESS_LIST":{{JsonMapper.ToJson(new List<PublicTargetGuideProcessData> { new() { guideprocsee_id = 7, submit_datetime = Clock.utcNow } })}}}
            """;
        PublicTargetManager.Instance.Init(new());
        GuideProcessManager.Instance.Init(new());

        var opened = 0;
        Press();
        Assert.That(opened, Is.Zero, "he is led there");
        Press();
        Assert.That(opened, Is.EqualTo(1), "he was told a moment ago");
        Clock.SkipTime(TimeSpan.FromHours(1));
        Press();
        Assert.That(opened, Is.EqualTo(1));

        void Press()
        {
            GuideProcessManager.Instance.CheckShowGuideProcessFailed = () => opened++;
            OutGameEventBusManager.Instance.FireEvent(new eOutGameEvent.Click_Button(eOutGameEventButtonType.League));
            _client.Run();
            _client.Run();
        }
    }

    /// <summary>Health of grade 3, hook 2, health 3, and mega punches of grade 5 and 2 lie in the bag.</summary>
    [TestCase(MainOptionType.Power_Jab, 4, 5)]
    [TestCase(MainOptionType.Power_Jab, 5, 4)]
    [TestCase(MainOptionType.Megapunch, 5, 3)]
    [TestCase(MainOptionType.Power_Jab, 1, null)]
    public void ASecondGloveIsForAnotherPunchAndWithinTheLimit(MainOptionType worn, int cost, int? expected)
    {
        GearItemTable.Items[9] = new() { itemID = 9, mainOptionType = worn };
        (MainOptionType Type, int Rarity)[] bag =
            [(MainOptionType.HP, 3), (MainOptionType.Power_Hook, 2), (MainOptionType.HP, 3), (MainOptionType.Megapunch, 5), (MainOptionType.Megapunch, 2)];
        foreach (var (place, (type, rarity)) in bag.Index())
            GearItemTable.Items[place + 1] = new() { itemID = place + 1, mainOptionType = type, rarity = rarity };

        Assert.That(GetTutorialGearItemName.SubGlove(Enumerable.Range(1, bag.Length).Select(id => new GearItem { id = id }), [new() { id = 9 }], cost)?.id, Is.EqualTo(expected));
    }

    [Test]
    public void RecordsAreNewOnce()
    {
        _client.server.onRequest = (_, _) => """{"RESULT":0,"USER_REWARD_INFO":[],"GLORY_LIST":[{"ID":1},{"ID":2},{"ID":3}]}""";
        Look();
        GlobalAchievementManager.instance.OnReset();
        _client.server.onRequest = (_, _) => """{"RESULT":0,"USER_REWARD_INFO":[],"GLORY_LIST":[{"ID":1},{"ID":2},{"ID":3},{"ID":4},{"ID":5}]}""";
        Look();
        Assert.That(Enumerable.Range(1, 5).Where(GlobalAchievementManager.instance.IsNew), Is.EqualTo(new[] { 4, 5 }));

        GlobalAchievementManager.instance.OnReset();
        Look();
        Assert.That(Enumerable.Range(1, 5).Where(GlobalAchievementManager.instance.IsNew), Is.Empty);
    }

    void Look()
    {
        GlobalAchievementManager.instance.RequestGlobalGloryInfo(static () => { });
        _client.Run();
        _client.Run();
    }

    static AlarmSequenceGroupOperationData Buttons(int key, bool isUsed) => new() { Primarykey = key, DataUseCheck = isUsed, AlarmSequenceGroupOperationSceneName = $"{key}" };
}

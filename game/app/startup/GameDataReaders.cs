using System.Reflection;

namespace Game.App.Startup;

/// <summary>
/// Hands what the player owns to all managers after a login. A <see cref="MonoSingleton{T}"/> that overrides <c>Init(Intent)</c> gets it
/// by itself; only whom others look at stands in the list.
/// </summary>
static class GameDataReaders
{
    static readonly IntentKey<List<ProfileImageInfoData>> PROFILE_IMAGE_INFO = new();
    static readonly IntentKey<int> BG_SEASON_KEY = new();
    static readonly IntentKey<List<CRMConditionData>> OFFER_CONDITIONS = new(CRMConditionTable.INTENT_KEY_UPDATE_LIST);
    static readonly IntentKey<List<CrmProductInfo>> OFFERS = new(CRMProductTable.INTENT_KEY_UPDATE_LIST);
    static readonly IntentKey<List<GroupCrmInfo>> OFFER_GROUPS = new(GroupCRMTable.INTENT_KEY_UPDATE_LIST);
    static readonly IntentKey<List<RewardInfo>> OFFER_REWARDS = new(RewardTable.INTENT_KEY_UPDATE_LIST);

    /// <summary>It travels as a text.</summary>
    static readonly IntentKey<SavedCustomData> SAVED_CUSTOM_DATA = new(json => JsonMapper.ToObject<SavedCustomData>((string)json));

    /// <summary>These come first, in this order: many look at what those before them have read.</summary>
    static readonly (string name, Action<Intent> init)[] _first =
    [
        ("CRMConditionTable", it => CRMConditionTable.Instance.UpdateTable(it.Get(OFFER_CONDITIONS))),
        ("CRMProductTable", it => CRMProductTable.Instance.UpdateTable(it.Get(OFFERS))),
        ("GroupCRMTable", it => GroupCRMTable.Instance.UpdateTable(it.Get(OFFER_GROUPS))),
        ("RewardTable", it => RewardTable.Instance.UpdateTable(it.Get(OFFER_REWARDS))),
        ("SeasonEvent", it => GameManager.ApplySeasonEvent(it.Get(BG_SEASON_KEY))),
        ("IAPChecker", IAPChecker.Init),
        ("PerformanceCoordinationManager", it => PerformanceCoordinationManager.Instance.Init(it)),
        ("QuorinsInventory", it => QuorinsInventory.Instance.Init(it)),
        ("AccountDataManager", it => AccountDataManager.instance.Init(it)),
        ("ArcadeProgressManager", it => ArcadeProgressManager.instance.Init(it)),
        ("GameItemManager", it => GameItemManager.instance.Init(it)),
        ("AiManager, empty", _ => AiManager.instance.Init()),
        ("CommonResource", it => CommonResource.Instance.Init(it)),
        ("SponsorManager", it => SponsorManager.instance.Init(it)),
        ("GameCustomDataService", GameCustomDataService.init),
        ("QuorinsSocial", it => QuorinsSocial.Instance.Init(it)),
        ("QuorinsFriend", it => QuorinsFriend.Instance.Init(it)),
        ("QuorinsSocialFriend", it => QuorinsSocialFriend.Instance.Init(it)),
        ("QuorinsGameShop", it => QuorinsGameShop.Instance.Init(it)),
        ("QuorinsMailPost", it => QuorinsMailPost.Instance.Init(it)),
        ("QuorinsEvent", it => QuorinsEvent.Instance.Init(it)),
        ("PlayLogManager", it => PlayLogManager.instance.Init(it)),
        ("DivisionLeagueManager", it => DivisionLeagueManager.instance.Init(it)),
        ("ShopManager", it => ShopManager.instance.Init(it)),
        ("InviteLinkTool", it => InviteLinkTool.Instance.Init(it)),
        ("EventManager", it => EventManager.instance.Init(it)),
        ("AchievementManager", it => AchievementManager.instance.Init(it)),
        ("TrainingManager", it => TrainingManager.instance.Init(it)),
        ("RevengeMatchManager", it => RevengeMatchManager.instance.Init(it)),
        ("OutGameTutorialManager", it => OutGameTutorialManager.instance.Init(it)),
        ("ClanManager", it => ClanManager.instance.Init(it)),
        ("GearSeasonManager", it => GearSeasonManager.instance.Init(it)),
        ("AlarmSequenceManager", it => AlarmSequenceManager.instance.Init(it)),
        ("MasterLeagueManager", it => MasterLeagueManager.instance.Init(it)),
        ("NotificationManager", it => NotificationManager.instance.Init(it)),
        ("GuideProcessManager", it => GuideProcessManager.Instance.Init(it)),
        ("TargetMissionManager", it => TargetMissionManager.Instance.Init(it)),
        ("PublicTargetManager", it => PublicTargetManager.Instance.Init(it)),
        ("TagMatchManager", it => TagMatchManager.instance.Init(it)),
        ("EventModeManager", it => EventModeManager.instance.Init(it)),
        ("BossBattleManager", it => BossBattleManager.instance.Init(it)),
        ("FriendlyMatchManager", it => FriendlyMatchManager.Instance.Init(it)),
        ("RivalLeagueManager", it => RivalLeagueManager.Instance.Init(it)),
        ("ContentsUnlock", _ => GameManager.contentsUnlock?.Init()),
        ("AiManager", it => AiManager.instance.Init(it)),
        ("TimeBoxService", TimeBoxService.Init),
        ("KnockoutManager", it => KnockoutManager.instance.Init(it)),
        ("MessageManager", it => MessageManager.instance.Init(it)),
        ("AdManager", it => AdManager.instance.Init(it)),
        ("RegisterMergedNotificationStyle", _ => RegisterMergedNotificationStyle()),
        ("StaffManager", it => StaffManager.instance.Init(it)),
        ("GlobalAchievementManager", it => GlobalAchievementManager.instance.Init(it)),
        ("CostumeCollectionManager", it => CostumeCollectionManager.instance.Init(it)),
        ("StarPointRoadManager", it => StarPointRoadManager.instance.Init(it)),
        ("HelpPrefabTabManager", it => HelpPrefabTabManager.instance.Init(it)),
        ("SeasonPassManager", it => SeasonPassManager.instance.Init(it)),
        ("StepSeasonPassManager", it => StepSeasonPassManager.Instance.Init(it)),
        ("MissionPassManager", it => MissionPassManager.instance.Init(it)),
        ("GearPotentialPowerManager", it => GearPotentialPowerManager.instance.Init(it)),
        ("GearRankManager", it => GearRankManager.instance.Init(it)),
        ("GearOverPowerManager", it => GearOverPowerManager.instance.Init(it)),
        ("CoreTaskIndicatorManager", it => CoreTaskIndicatorManager.instance.Init(it)),
        ("ProfileManagementManager", it => ProfileManagementManager.Instance.Init(it)),
        ("PerformanceCoordinationManager.UpdateOwnInfos", _ => PerformanceCoordinationManager.Instance.UpdateOwnInfos()),
        ("TrainingStageAIData", _ => TrainingStageAIData.Instance.ApplyDictionary()),
        ("FriendInviteManager", it => FriendInviteManager.Instance.Init(it)),
        ("Managers of the scene", it => GameManager.instance.managers.ForEach(manager => manager.Init(it))),
        ("HealthClubManager", it => HealthClubManager.instance.Init(it)),
        ("HealthClubService", _ => HealthClubService.Init()),
        ("SceneProcessManager", it => SceneProcessManager.instance.Init(it)),
        ("MasterLeagueService", _ => RequestTopRankers()),
        ("SavedCustomData", SendCustomData),
        ("SubscriptionManager", it => SubscriptionManager.instance.Init(it)),
        ("DestinationTractionDataManager", it => DestinationTractionDataManager.instance.Init(it)),
        ("EventTractionDataManager", it => EventTractionDataManager.instance.Init(it)),
        ("SuperRichService", _ =>
        {
            SuperRichService.RequestMySuperRichSlot();
            SuperRichService.RequestMySuperRichData();
        }),
        ("SuperrichMissionManager", it => SuperrichMissionManager.instance.Init(it)),
        ("CharacterMasteryManager", it => CharacterMasteryManager.instance.Init(it)),
        ("BioGearManager", it => BioGearManager.instance.Init(it)),
        ("SubStoryModeManager", it => SubStoryModeManager.instance.Init(it)),
        ("PublicSkillTriggerManager", it => PublicSkillTriggerManager.Instance.Init(it)),
        ("CharacterMasteryMissionManager", it => CharacterMasteryMissionManager.instance.Init(it)),
        ("LeagueUpManager", it => LeagueUpManager.Instance.Init(it)),
        ("PushManager", it => PushManager.instance.Init(it)),
        ("UpdateProfile", UpdateProfile),
        ("RESTAPIManager", it => RESTAPIManager.instance.Init(it)),
        ("BioGearCollectionManager", it => BioGearCollectionManager.instance.Init(it)),
    ];

    static readonly PropertyInfo[] _others =
    [
        .. typeof(GameDataReaders).Assembly.GetTypes()
            .Where(type => type is { IsAbstract: false } && type.IsSubclassOf(typeof(MonoSingleton)) && !Array.Exists(_first, step => step.name == type.Name)
                && type.GetMethod(nameof(MonoSingleton.Init), [typeof(Intent)])!.DeclaringType == type)
            .OrderBy(type => type.Name, StringComparer.Ordinal)
            .Select(type => typeof(MonoSingleton<>).MakeGenericType(type).GetProperty("instance")!),
    ];

    /// <summary>A manager that fails leaves its feature empty; the others live.</summary>
    public static void Read(Intent it)
    {
        foreach (var (name, init) in _first)
            Try(name, () => init(it));
        foreach (var manager in _others)
            Try(manager.PropertyType.Name, () => ((MonoSingleton)manager.GetValue(null)!).Init(it));
    }

    static void Try(string name, Action init)
    {
        try
        {
            init();
        }
        catch (Exception e)
        {
            Log.Error($"{name} can't use the game data", e);
        }
    }

    static void RegisterMergedNotificationStyle() => QuorinsNotification.Instance.RegisterMergedNotificationStyle(
        StringTable.Instance.GetItem("Push_GroupMessage_Title"), StringTable.Instance.GetItem("Push_GroupMessage"));

    /// <summary>The league of the best shows them from the first visit on.</summary>
    static void RequestTopRankers()
    {
        if (MasterLeagueManager.instance.CurrentMasterLeagueState != eMasterLeagueState.NONE)
            MasterLeagueService.RequestMasterLeagueScoreTopRankers(MasterLeagueManager.instance.OnTopScoreRankers);
    }

    static void UpdateProfile(Intent it)
    {
        if (it.Contains(PROFILE_IMAGE_INFO))
            ProfileItemTable.Instance.UpdateProfileItemDataDictionary(it.Get(PROFILE_IMAGE_INFO));
    }

    /// <summary>Tells the server what the player chose before it knew him.</summary>
    static void SendCustomData(Intent it)
    {
        var data = it.Get(SAVED_CUSTOM_DATA) ?? new() { ForceSend = true };
        if (data.IsDirty)
            UserDataService.SetCustomData(data, result => data.IsDirty &= !result.isSuccess);
    }
}

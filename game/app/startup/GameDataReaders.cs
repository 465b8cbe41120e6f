using System.Reflection;

namespace Game.App.Startup;

/// <summary>
/// Hands what the player owns to all who care, after a login and on each new day. Every manager and service that has <c>Init(Intent)</c> gets it by itself;
/// only whom others look at stands in the list.
/// </summary>
public static class GameDataReaders
{
    static readonly IntentKey<List<ProfileImageInfoData>> PROFILE_IMAGE_INFO = new();
    static readonly IntentKey<int> BG_SEASON_KEY = new();
    static readonly IntentKey<bool> NO_GEAR_MODIFY = new(FeatureSwitches.NoGearModify);
    static readonly IntentKey<List<CRMConditionData>> OFFER_CONDITIONS = new(CRMConditionTable.INTENT_KEY_UPDATE_LIST);
    static readonly IntentKey<List<CrmProductInfo>> OFFERS = new(CRMProductTable.INTENT_KEY_UPDATE_LIST);
    static readonly IntentKey<List<GroupCrmInfo>> OFFER_GROUPS = new(GroupCRMTable.INTENT_KEY_UPDATE_LIST);
    static readonly IntentKey<List<RewardInfo>> OFFER_REWARDS = new(RewardTable.INTENT_KEY_UPDATE_LIST);

    /// <summary>These come first, in this order, before all that look at them.</summary>
    static readonly Type[] _first =
    [
        typeof(DisableObjectManager), typeof(QuorinsInventory), typeof(AccountDataManager), typeof(GameCustomDataService), typeof(PlayLogManager),
        typeof(ArcadeProgressManager), typeof(GameItemManager), typeof(SponsorManager), typeof(DivisionLeagueManager), typeof(AchievementManager), typeof(GearSeasonManager),
    ];

    static readonly (string name, Action<Intent> init)[] _steps =
    [
        // Rows that the server corrects.
        ("Offers", it => OfferRows.Correct(it.Get(OFFER_CONDITIONS), it.Get(OFFERS), it.Get(OFFER_GROUPS), it.Get(OFFER_REWARDS))),
        ("ProfileItemTable", UpdateProfile),
        ("GearModify", it => GameManager.GearModifyDisabled = it.Get(NO_GEAR_MODIFY)),
        ("SeasonEvent", it => GameManager.ApplySeasonEvent(it.Get(BG_SEASON_KEY))),
        .. _first.Select(owner => (owner.Name, ReaderOf(owner)!)),
        ("ContentsUnlock", _ => GameManager.contentsUnlock?.Init()),
        .. typeof(GameDataReaders).Assembly.GetTypes().Except(_first).OrderBy(owner => owner.Name, StringComparer.Ordinal)
            .Select(owner => (owner.Name, ReaderOf(owner)!)).Where(step => step.Item2 != null),
        ("Managers of the scene", it => GameManager.instance.managers.ForEach(manager => manager.Init(it))),
    ];

    /// <summary>A manager that fails leaves its feature empty; the others live.</summary>
    public static void Read(Intent it) => Read(it, _steps);

    /// <summary>
    /// On a new day all are told again but the inventory: nothing in it turns with the day, and screens hold its things.
    /// </summary>
    public static void ReadNewDay(Intent it) => Read(it, _steps.Where(step => step.name != nameof(QuorinsInventory)));

    static void Read(Intent it, IEnumerable<(string name, Action<Intent> init)> steps)
    {
        foreach (var (name, init) in steps)
        {
            try
            {
                init(it);
            }
            catch (Exception e)
            {
                Log.Error($"{name} can't use the game data", e);
            }
        }
    }

    static Action<Intent>? ReaderOf(Type owner)
    {
        const BindingFlags Own = BindingFlags.Public | BindingFlags.Static | BindingFlags.Instance | BindingFlags.DeclaredOnly | BindingFlags.IgnoreCase;

        // The core begins before anybody logs in.
        if (owner.IsGenericTypeDefinition || owner == typeof(QuorinsCore) || owner.GetMethod("Init", Own, [typeof(Intent)]) is not { } init)
            return null;
        if (init.IsStatic)
            return init.CreateDelegate<Action<Intent>>();

        // A manager may have been made anew since the last login.
        return owner.GetProperty("Instance", BindingFlags.Public | BindingFlags.Static | BindingFlags.FlattenHierarchy | BindingFlags.IgnoreCase) is { } one
            ? it => init.Invoke(one.GetValue(null), BindingFlags.DoNotWrapExceptions, null, [it], null)
            : null;
    }

    static void UpdateProfile(Intent it)
    {
        if (it.Contains(PROFILE_IMAGE_INFO))
            ProfileItemTable.Instance.UpdateProfileItemDataDictionary(it.Get(PROFILE_IMAGE_INFO));
    }
}

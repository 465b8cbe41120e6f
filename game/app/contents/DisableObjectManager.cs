namespace Game.App.Contents;

/// <summary>Parts of the game that the server has closed. What it never spoke of is open; what it said holds until it speaks of it again.</summary>
public sealed class DisableObjectManager : MonoSingleton<DisableObjectManager>
{
    /// <summary>What a kind of match still allows: to go there, and to see its button.</summary>
    const int BUTTON_ACTIVATE_STATE = 1, BUTTON_SHOW_STATE = 2;

    public static readonly IntentKey<List<ChallengeModeButtonState>> CHALLENGE_MODE_BUTTON_STATE = new();

    static readonly Dictionary<string, IntentKey<bool>> _keys = FeatureSwitches.Keys.ToDictionary(key => key, key => new IntentKey<bool>(key));

    /// <summary>Kinds of match by the names of their parts of the game.</summary>
    static readonly Dictionary<string, eDisableObjectType> _contents = new()
    {
        ["LeaderBoard"] = eDisableObjectType.DEFENCE_RERCORD, ["GroupMatch"] = eDisableObjectType.GROUP_MATCH, ["Knockout"] = eDisableObjectType.KNOCKOUT,
        ["PromoterMatch"] = eDisableObjectType.PROMOTER_MATCH, ["EventMode"] = eDisableObjectType.EVENT_MODE,
        ["RivalLeague"] = eDisableObjectType.RIVAL_LEAGUE, ["TagMatch"] = eDisableObjectType.BATTLE_LABORATORY,
        ["BattleLaboratory"] = eDisableObjectType.BATTLE_LABORATORY,
    };

    /// <summary>Their screens. Besides the button, hints, short cuts and rankings lead there, and none of them may pass a closed door.</summary>
    static readonly Dictionary<string, string> _screens = new()
    {
        ["DefenseRecordMode"] = "LeaderBoard", ["RankerMatchWaitMode"] = "GroupMatch", ["KnockoutMode"] = "Knockout", ["RivalLeagueMemberList"] = "RivalLeague",
        ["EventModeList"] = "EventMode", ["EventModeMainTypeA"] = "EventMode", ["EventModeMainTypeB"] = "EventMode", ["EventDifficultySelectMode"] = "EventMode",
        ["BattleLaboratoryList"] = "TagMatch", ["BattleLaboratoryTagMatchMain"] = "TagMatch",
    };

    /// <summary>Where options of gear are worked on.</summary>
    static readonly string[] _gearModify = ["GearModifyMode", "GearOptionChangeMode"];

    readonly Dictionary<string, bool> objectActivationList = [];
    readonly Dictionary<eDisableObjectType, int> _disableObjectStateDictionary = [];

    public bool IsKeyActive(string key) => objectActivationList.GetValueOrDefault(key, true);

    /// <summary>Whether the player may go to a scene.</summary>
    public bool IsSceneActive(string sceneName) =>
        (FeatureSwitches.KeyOf(sceneName) is not { } key || IsKeyActive(key)) && (!_screens.TryGetValue(sceneName, out var part) || CheckActivateState(part))
        && !(GameManager.GearModifyDisabled && _gearModify.Contains(sceneName));

    /// <summary>Whether the server lets anybody into a part of the game. Before it has told of any, all are open.</summary>
    public static bool IsPartActive(string contentKey) => !available || instance.CheckActivateState(contentKey) && instance.IsSceneActive(SceneOf(contentKey));

    /// <summary>Whether the button of a part of the game can be used.</summary>
    public bool CheckActivateState(string contentKey) => Allows(contentKey, BUTTON_ACTIVATE_STATE);

    /// <summary>The same for a window, which tells the player why it stays away.</summary>
    public bool CanOpen(string contentKey)
    {
        var isOpen = CheckActivateState(contentKey);
        if (!isOpen)
            "FeedbackToast_ClosedContent".ShowToast();
        return isOpen;
    }

    /// <summary>Whether it is there at all.</summary>
    public bool CheckShowState(string contentKey) => Allows(contentKey, BUTTON_SHOW_STATE);

    public override void Init(Intent it)
    {
        foreach (var (name, key) in _keys)
            if (it.Contains(key))
                objectActivationList[name] = it.Get(key);
        SetDisableObjectState(it.Get(CHALLENGE_MODE_BUTTON_STATE) ?? []);
    }

    void SetDisableObjectState(List<ChallengeModeButtonState> states)
    {
        _disableObjectStateDictionary.Clear();
        foreach (var state in states)
            _disableObjectStateDictionary[(eDisableObjectType)state.game_mode_index] =
                (state.button_activated_state ? BUTTON_ACTIVATE_STATE : 0) | (state.button_shown_state ? BUTTON_SHOW_STATE : 0);
    }

    /// <summary>Sparring opens by itself, in the rooms of the gym.</summary>
    static string SceneOf(string contentKey) =>
        contentKey == "SPRBuffReady" ? $"{GameSceneType.HealthClubSparringMode}" : ContentsUnlockTable.Instance.GetUnlockData(contentKey)?.Scene ?? "";

    bool Allows(string contentKey, int state) =>
        !_contents.TryGetValue(contentKey, out var mode) || !_disableObjectStateDictionary.TryGetValue(mode, out var allowed) || (allowed & state) != 0;
}

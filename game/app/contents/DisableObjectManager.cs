namespace Game.App.Contents;

/// <summary>Parts of the game that the server has closed. What it never spoke of is open; what it said holds until it speaks of it again.</summary>
public sealed class DisableObjectManager : MonoSingleton<DisableObjectManager>
{
    public static readonly IntentKey<List<ChallengeModeButtonState>> CHALLENGE_MODE_BUTTON_STATE = new();

    static readonly Dictionary<string, IntentKey<bool>> _keys = FeatureSwitches.Keys.ToDictionary(key => key, key => new IntentKey<bool>(key));

    /// <summary>Kinds of match by the names of their parts of the game.</summary>
    static readonly Dictionary<string, eDisableObjectType> _contents = new()
    {
        ["LeaderBoard"] = eDisableObjectType.DEFENCE_RERCORD, ["GroupMatch"] = eDisableObjectType.GROUP_MATCH, ["Knockout"] = eDisableObjectType.KNOCKOUT,
        ["EventMode"] = eDisableObjectType.EVENT_MODE, ["RivalLeague"] = eDisableObjectType.RIVAL_LEAGUE, ["BattleLaboratory"] = eDisableObjectType.BATTLE_LABORATORY,
    };

    readonly Dictionary<string, bool> objectActivationList = [];
    readonly Dictionary<eDisableObjectType, ChallengeModeButtonState> _disableObjectStateDictionary = [];

    public bool IsKeyActive(string key) => objectActivationList.GetValueOrDefault(key, true);

    /// <summary>Whether the player may go to a scene.</summary>
    public bool IsSceneActive(string sceneName) => FeatureSwitches.KeyOf(sceneName) is not { } key || IsKeyActive(key);

    /// <summary>Whether the button of a part of the game can be used.</summary>
    public bool CheckActivateState(string contentKey) => StateOf(contentKey) is null or { button_activated_state: true };

    /// <summary>Whether it is there at all.</summary>
    public bool CheckShowState(string contentKey) => StateOf(contentKey) is null or { button_shown_state: true };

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
            _disableObjectStateDictionary[(eDisableObjectType)state.game_mode_index] = state;
    }

    ChallengeModeButtonState? StateOf(string contentKey) => _contents.TryGetValue(contentKey, out var mode) ? _disableObjectStateDictionary.GetValueOrDefault(mode) : null;
}

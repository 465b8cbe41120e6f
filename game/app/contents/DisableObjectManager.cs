namespace Game.App.Contents;

/// <summary>Parts of the game that the server has closed. What it says nothing of is open.</summary>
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

    readonly HashSet<string> _closed = [];
    readonly Dictionary<eDisableObjectType, ChallengeModeButtonState> _disableObjectStateDictionary = [];

    public bool IsKeyActive(string key) => !_closed.Contains(key);

    /// <summary>Whether the player may go to a scene.</summary>
    public bool IsSceneActive(string sceneName) => FeatureSwitches.KeyOf(sceneName) is not { } key || IsKeyActive(key);

    /// <summary>Whether the button of a part of the game can be used.</summary>
    public bool CheckActivateState(string contentKey) => StateOf(contentKey) is null or { button_activated_state: true };

    /// <summary>Whether it is there at all.</summary>
    public bool CheckShowState(string contentKey) => StateOf(contentKey) is null or { button_shown_state: true };

    public override void Init(Intent it)
    {
        OnReset();
        _closed.UnionWith(_keys.Where(pair => it.Contains(pair.Value) && !it.Get(pair.Value)).Select(pair => pair.Key));
        foreach (var state in it.Get(CHALLENGE_MODE_BUTTON_STATE) ?? [])
            _disableObjectStateDictionary[(eDisableObjectType)state.game_mode_index] = state;
    }

    public override void OnReset()
    {
        _closed.Clear();
        _disableObjectStateDictionary.Clear();
    }

    ChallengeModeButtonState? StateOf(string contentKey) => _contents.TryGetValue(contentKey, out var mode) ? _disableObjectStateDictionary.GetValueOrDefault(mode) : null;
}

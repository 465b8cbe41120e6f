namespace Game.Telemetry;

/// <summary>Adverts that are offered together.</summary>
public enum eAdGroup
{
    None = 0,
    InGame = 1,
}

/// <summary>Films that a player may watch for a reward. What can be watched, and for what, comes from the server.</summary>
public sealed class AdManager : MonoSingleton<AdManager>
{
    public const string AD_DATA_KEY = "AD_INFO_LIST";

    readonly HashSet<string> _offers = [];
    readonly HashSet<eAdGroup> _activeGroups = [];

    Action<bool>? _onShow;
    bool _isRewarded;

    public override bool destroyOnLoad => false;

    public bool Loaded => Services.film.isAvailable;

    /// <summary>A film of the group was promised.</summary>
    public bool IsActiveGroup(eAdGroup group) => _activeGroups.Contains(group);

    public void ActivateGroup(eAdGroup group) => _activeGroups.Add(group);

    public void ResetGroup(eAdGroup group) => _activeGroups.Remove(group);

    public bool IsLoaded(string adName) => Loaded && _offers.Contains(adName);

    /// <summary>May be offered now.</summary>
    public bool IsReady(string adName) => IsLoaded(adName);

    /// <summary>Tells whether the player watched it to the end.</summary>
    public void Show(Action<bool> onShow, string adName)
    {
        (_onShow, _isRewarded) = (onShow, false);
        Services.film.Show(adName);
    }

    public override void Init(Intent it)
    {
        _offers.Clear();
        _offers.UnionWith(it.GetValue<List<string>>(AD_DATA_KEY) ?? []);
    }

    public override void OnReset()
    {
        _offers.Clear();
        _activeGroups.Clear();
    }

    protected override void Created()
    {
        Services.film.onRewarded += () => _isRewarded = true;
        Services.film.onClosed += Close;
        Services.film.onFailed += _ => Close();
    }

    void Close()
    {
        var onShow = _onShow;
        _onShow = null;
        onShow?.Invoke(_isRewarded);
    }
}

namespace Game.Features.Training.Sponsors;

/// <summary>Shows for a moment which sponsors the player has impressed, and how much.</summary>
public sealed class UISponsorExpGetAlert : SceneComponent
{
    const string RESOURCE_KEY = "Prefabs/UI/Common/SonsorExp";
    const float Gap = 8;

    static UISponsorExpGetAlert? _instance;
    static bool _wait;

    PlayerVip? _prev, _current;
    Routine? _process;

    public float _autoHideSecond = 2;
    public UISponsorExpGetAlertItem[] _alertItems = [];

    /// <summary>Something else is to be looked at first. What is won meanwhile is shown afterwards.</summary>
    public static bool Wait
    {
        set => _wait = value;
    }

    public static void Active(PlayerVip prev, PlayerVip current)
    {
        if (!VipTable.Items.Keys.Any(id => Gain(prev, current, id) > 0))
            return;

        if (_instance == null)
            _instance = ScreenRoot.all.FirstOrDefault() is { } screen ? screen.transform.AttatchObject<UISponsorExpGetAlert>(RESOURCE_KEY) : null;
        _instance?.Show(prev, current);
    }

    protected override void Destroyed() => _instance = _instance == this ? null : _instance;

    static int Gain(PlayerVip prev, PlayerVip current, int id) => current.GetLevel(id) == prev.GetLevel(id) ? current.GetExp(id) - prev.GetExp(id) : 0;

    void Show(PlayerVip prev, PlayerVip current)
    {
        // What was not shown yet counts along.
        (_prev, _current) = (_process is { isDone: false } ? _prev ?? prev : prev, current);
        StopRoutine(_process);
        Hide();
        _process = StartRoutine(Display());
    }

    void Hide()
    {
        foreach (var item in _alertItems)
            item.sceneObject.active = false;
    }

    IEnumerator Display()
    {
        while (_wait || GameManager.playing)
            yield return null;

        var won = VipTable.Items.Values.Where(row => Gain(_prev!, _current!, row.VIPID) > 0).Take(_alertItems.Length).ToList();
        foreach (var (place, row) in won.Index())
        {
            var item = _alertItems[place];
            item.sceneObject.active = true;
            item.Set(row, _current!, Gain(_prev!, _current!, row.VIPID));
            item.transform.localPosition = new((place - (won.Count - 1) / 2f) * (UISponsorExpGetAlertItem.Width + Gap), 0, 0);
        }

        yield return new WaitFor.RealSeconds(_autoHideSecond);
        Hide();
    }
}

/// <summary>A sponsor, and how far he is now.</summary>
public sealed class UISponsorExpGetAlertItem : SceneComponent
{
    public const float Width = 232;

    public UISprite _iconSprite = null!;
    public UILabel _levelLabel = null!, _achieveLabel = null!, _targetLabel = null!;
    public ProgressBar _expSlider = null!;

    public void Set(VipData row, PlayerVip vip, int gain)
    {
        var (exp, needed) = (vip.GetExp(row.VIPID), SponsorManager.NeededFor(row.VIPID, vip));
        _iconSprite.SetSprite(row.Icon);
        _levelLabel.SetTextWithId(row.Name);
        _achieveLabel.SetTextWithId("Common_SponsorExpUI_GetExp", gain);
        _targetLabel.SetTextWithId("Common_SponsorExpUI_RequiredExp", Math.Min(exp, needed), needed);
        _expSlider.value = needed < 1 ? 0 : Math.Min(1, exp / (float)needed);
    }
}

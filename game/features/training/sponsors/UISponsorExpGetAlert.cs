namespace Game.Features.Training.Sponsors;

/// <summary>Shows for a moment which sponsors the player has impressed, and how much.</summary>
public sealed class UISponsorExpGetAlert : SceneComponent
{
    const string RESOURCE_KEY = "Prefabs/UI/Common/SonsorExp";
    const float Gap = 8;

    /// <summary>More side by side would lie over the ways and boxes of the lobby.</summary>
    const int Columns = 2;

    static UISponsorExpGetAlert? _instance;

    UserSponsorOptionGroup _prev, _current;
    Routine? _process;

    public float _autoHideSecond = 2;
    public UISponsorExpGetAlertItem[] _alertItems = [];

    /// <summary>Something else is to be looked at first. What is won meanwhile is shown afterwards.</summary>
    public static bool Wait { private get; set; }

    public static void OnChangeExp(UserSponsorOptionGroup prev, UserSponsorOptionGroup current)
    {
        if (!Gains(prev, current).Any())
            return;

        if (_instance == null)
            _instance = UITooltipDepthPanel.Attach<UISponsorExpGetAlert>(RESOURCE_KEY);
        _instance?.Show(prev, current);
    }

    protected override void Destroyed() => _instance = _instance == this ? null : _instance;

    bool IsProcess => _process is { isDone: false };

    /// <summary>A new level begins anew, so it is no gain.</summary>
    static IEnumerable<Varience> Gains(UserSponsorOptionGroup prev, UserSponsorOptionGroup current) =>
        from now in current.All
        let before = prev.GetUserSponsrOption(now.VipId)
        where before != null && before.Level == now.Level && now.Exp > before.Exp
        select new Varience(now.VipId, now.Exp - before.Exp);

    void Show(UserSponsorOptionGroup prev, UserSponsorOptionGroup current)
    {
        // What was not shown yet counts along.
        (_prev, _current) = (IsProcess ? _prev : prev, current);
        StopRoutine(_process);
        Deactive();
        _process = StartRoutine(Display());
    }

    void Deactive() => _alertItems.SafeSetActives(false);

    /// <summary>Only the lobby has room for them: elsewhere they would lie over the way on, or over the coach's words.</summary>
    static bool HasRoom => !Wait && GameManager.isInLobby && GameManager.IsAtRest;

    IEnumerator Display()
    {
        float left;
        do
        {
            while (!HasRoom)
                yield return null;

            var before = _prev;
            ShowGains();

            // The player has seen it: what comes while it still stands there counts alone.
            _prev = _current;
            for (left = _autoHideSecond; left > 0 && HasRoom; left -= Clock.realDelta)
                yield return null;
            Deactive();

            // What nobody could read comes again.
            if (left > _autoHideSecond / 2)
                _prev = before;
        }
        while (left > _autoHideSecond / 2);
    }

    void ShowGains()
    {
        var won = Gains(_prev, _current).Take(_alertItems.Length).ToList();
        foreach (var (place, (sponsorId, gain)) in won.Index())
        {
            var item = _alertItems[place];
            item.sceneObject.active = true;
            item.Set(_current.GetUserSponsrOption(sponsorId)!, gain);
            var (row, column) = Math.DivRem(place, Columns);
            var inRow = Math.Min(won.Count - row * Columns, Columns);
            item.transform.localPosition = new((column - (inRow - 1) / 2f) * (UISponsorExpGetAlertItem.Width + Gap), row * (UISponsorExpGetAlertItem.Height + Gap), 0);
        }
    }
}

/// <summary>How much more a sponsor thinks of the player.</summary>
readonly record struct Varience(int sponsorId, int expVarience);

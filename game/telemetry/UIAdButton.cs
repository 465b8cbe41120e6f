namespace Game.Telemetry;

/// <summary>Makes a button one for a film that brings something: it waits for a film, shows it, and says how it ended.</summary>
public sealed class UIAdButton : SceneComponent
{
    public delegate bool Validate();

    /// <summary>None: the button on the same node.</summary>
    public PushButton? target;

    /// <summary>For whose sake it is watched.</summary>
    public string adName = "";

    public EventList onSkip = new(), onReward = new();

    /// <summary>Whoever could not take the reward need not watch.</summary>
    [Runtime] public Validate? validator { get; set; }

    protected override void Created()
    {
        target ??= sceneObject.Get<PushButton>();
        target?.onClick.Add(Watch);
    }

    protected override void Enabled()
    {
        AdManager.instance.onLoad -= OnLoad;
        AdManager.instance.onLoad += OnLoad;
        OnLoad(AdManager.instance.Loaded);
    }

    protected override void Disabled()
    {
        if (AdManager.available)
            AdManager.instance.onLoad -= OnLoad;
    }

    void OnLoad(bool isThere)
    {
        target?.isEnabled = isThere;
        if (!isThere && target is UICustomButton button)
            button.SetDisableToastStringID("Ad_Alert_Disable_Loading");
    }

    void Watch()
    {
        if (validator?.Invoke() == false)
            return;
        AdManager.instance.Show(rewarded =>
        {
            if (!isGone)
                (rewarded ? onReward : onSkip).Run();
        }, adName);
    }
}

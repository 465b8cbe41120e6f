namespace Game.Features.Gear.Results;

/// <summary>One piece of gear goes into another: first both are seen doing so, then what came of it. A click goes straight there.</summary>
public abstract class GloveActionResult : UIPopupActivity
{
    /// <summary>What came of it, and what went into it; the second may be missing.</summary>
    public static readonly IntentKey<GearItem> MAIN_GLOVE = new(), SUB_GLOVE = new();

    /// <summary>Seconds until the pieces are one.</summary>
    const float Way = 0.65f;

    public SceneObject animationInstance = null!;
    public UIGearListItem _mainGloveTexture = null!, _subGloveTexture = null!;

    /// <summary>All that shows once the pieces are one.</summary>
    public SceneObject _completion = null!;

    public override void OnCreate(Intent it)
    {
        SetOnOK(it);
        SetOnCancel(it);
        (animationInstance.active, _completion.active) = (false, true);
        if (it.Get(SUB_GLOVE) is { } gone)
            Play(BeforeOf(it), gone);
    }

    /// <summary>Bound to a click: nobody has to wait.</summary>
    public void OnNextAnimation() => (animationInstance.active, _completion.active) = (false, true);

    public override void OnClose()
    {
    }

    /// <summary>The piece that takes the other in.</summary>
    protected abstract GearItem? BeforeOf(Intent it);

    void Play(GearItem? before, GearItem gone)
    {
        if (before == null)
            _mainGloveTexture.InitUnknownGearItem(gone.Rarity, null);
        else
            _mainGloveTexture.Init(before, GearBoxer.Id, 1, showWearer: false, null);
        _subGloveTexture.Init(gone, GearBoxer.Id, 1, showWearer: false, null);
        (animationInstance.active, _completion.active) = (true, false);
        StartRoutine(Finish());

        IEnumerator Finish()
        {
            yield return new WaitFor.RealSeconds(Way);
            OnNextAnimation();
        }
    }
}

using Settings = Game.Core.Options;

namespace Game.Features.Guides;

/// <summary>The mark on a button: seen while the button is the next step, or belongs to what a lesson is about.</summary>
public sealed class UIIndicatorBtn : SceneComponent
{
    /// <summary>Its number in the table of marks.</summary>
    public int _indicatorIndex;
    public SceneObject _obj = null!;

    /// <summary>The way is taken already: while this shows, there is no mark.</summary>
    public SceneObject? checkObejct;

    /// <summary>Without it being enabled there is no mark.</summary>
    public UICustomButton? customButton;

    /// <summary>A click on the button takes the mark away.</summary>
    public bool isClickDisable;

    /// <summary>What was asked for last.</summary>
    public bool IsIndicatorActive { get; private set; }

    /// <summary>Something more that must hold; screens set it.</summary>
    [Runtime]
    public Func<bool>? IndicateConditionFuc
    {
        get;
        set
        {
            field = value;
            SetActive(IsIndicatorActive);
        }
    }

    /// <summary>The player has switched marks on or off.</summary>
    public static void RefreshAll() => OutGameTutorialManager.instance.RefreshIndicatorAll();

    /// <summary>The player may have switched marks off.</summary>
    public void SetActive(bool active)
    {
        IsIndicatorActive = active;
        _obj.active = active && Settings.SystemIndicator && checkObejct is not { isShown: true } && customButton is not { isEnabled: false } && IndicateConditionFuc?.Invoke() != false;
    }

    public void OnClick()
    {
        if (isClickDisable)
            _obj.active = false;
    }

    protected override void Created()
    {
        SetActive(false);
        OutGameTutorialManager.instance.AddIndicatorBtn(_indicatorIndex, this);
    }

    /// <summary>A screen that opens late shows what is marked already.</summary>
    protected override void Started() => OutGameTutorialManager.instance.PlayIndicator();
}

namespace Game.UI.Framework.Tabs;

/// <summary>
/// Selects a page. It looks different while it is checked, and then a press does nothing: what the player has chosen on the page stays. Disabled, it says why.
/// </summary>
public class UITabButton : SceneComponent
{
    public enum Trigger
    {
        OnClick = 0,
        OnMouseOver = 1,
        OnMouseOut = 2,
        OnPress = 3,
        OnRelease = 4,
        OnDoubleClick = 5,
    }

    bool mStarted, mHighlighted, _checked;
    string _disableToastString = "";

    /// <summary>What shows while it is checked, and what while it is not.</summary>
    public SceneObject[] _tabOn = [], _tabOff = [];

    /// <summary>The caption, once in each look.</summary>
    public UILabel[] _buttonText = [];

    /// <summary>Who gets the message <see cref="functionName"/>; none: this object.</summary>
    public SceneObject? target;
    public string functionName = "";

    /// <summary>Called in place of the message.</summary>
    [Runtime] public Action<UITabButton>? onTrigger;

    public int tabID;
    public Trigger trigger;

    /// <summary>The message goes to all below the target too.</summary>
    public bool includeChildren;

    [Runtime]
    public virtual bool isChecked
    {
        get => _checked;
        set
        {
            _checked = value;
            _tabOn.SafeSetActives(value);
            _tabOff.SafeSetActives(!value);
        }
    }

    public void SetButtonText(string text)
    {
        foreach (var label in _buttonText)
            label.text = text;
    }

    public void SetDisableToastMessageStringID(string? toastStringID)
    {
        if (!string.IsNullOrEmpty(toastStringID))
            SetDisableToastMessage(StringTable.Instance.GetItem(toastStringID));
    }

    public void SetDisableToastMessage(string? toast)
    {
        if (!string.IsNullOrEmpty(toast))
            _disableToastString = toast;
    }

    protected override void Started() => mStarted = true;

    protected override void Enabled()
    {
        if (mStarted && mHighlighted)
            OnHover(ReferenceEquals(TouchDispatcher.hovered, sceneObject));
    }

    void OnHover(bool isOver)
    {
        if (!enabled)
            return;
        mHighlighted = isOver;
        React(isOver ? Trigger.OnMouseOver : Trigger.OnMouseOut);
    }

    void OnPress(bool isPressed) => React(isPressed ? Trigger.OnPress : Trigger.OnRelease);

    void OnClick()
    {
        if (enabled)
            React(Trigger.OnClick);
        else if (trigger == Trigger.OnClick && _disableToastString.Length > 0)
            Toast.Create(_disableToastString, Toast.eBgColorType.Gray).Show();
    }

    void OnDoubleClick() => React(Trigger.OnDoubleClick);

    void React(Trigger happened)
    {
        if (!enabled || isChecked || trigger != happened)
            return;
        if (onTrigger != null)
            onTrigger(this);
        else if (functionName.Length > 0)
        {
            target ??= sceneObject;
            _ = includeChildren ? target.Broadcast(functionName, sceneObject) : target.Send(functionName, sceneObject);
        }
    }
}

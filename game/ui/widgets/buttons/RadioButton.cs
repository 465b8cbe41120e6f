namespace Game.UI.Widgets.Buttons;

/// <summary>One of several things, of which a click chooses it. How it looks then is up to its kind.</summary>
public abstract class RadioButton : SceneComponent
{
    /// <summary>What the group calls it.</summary>
    public int id;

    /// <summary>It is the chosen one.</summary>
    [Runtime]
    public bool isChecked
    {
        get;
        set
        {
            field = value;
            OnChanged();
        }
    }

    protected abstract void OnChanged();

    void OnClick() => sceneObject.GetAbove<RadioButtonGroup>()?.Select(id);
}

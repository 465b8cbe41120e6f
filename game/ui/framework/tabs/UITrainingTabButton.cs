namespace Game.UI.Framework.Tabs;

/// <summary>A tab for somebody who can be hired: a third look shows while he is not.</summary>
public sealed class UITrainingTabButton : UITabButton
{
    [Bound] SceneObject? _notEmployTabButton = null, _newMark = null;
    [Bound] UISprite? _conditionTexture = null, _spotSprite = null;

    public SceneObject[] tabOn => _tabOn;
    public SceneObject[] tabOff => _tabOff;
    public SceneObject? notEmployTabButton => _notEmployTabButton;
    public UISprite? conditionTexture => _conditionTexture;
    public UISprite? spotSprite => _spotSprite;
    public SceneObject? newMark => _newMark;

    [Runtime]
    public override bool isChecked
    {
        get => base.isChecked;
        set
        {
            base.isChecked = value;
            _notEmployTabButton?.active = false;
        }
    }

    [Runtime]
    public bool isNotEmployTabChecked
    {
        get => _notEmployTabButton is { isGone: false, active: true };
        set
        {
            if (value)
                base.isChecked = false;
            _notEmployTabButton?.active = value;
        }
    }
}

namespace Game.Features.Houses.Regular;

/// <summary>The tab of a day or of a week, with a mark while its missions pay more.</summary>
public sealed class UIRegularMissionTabButton : UITabButton
{
    public SceneObject _eventObj = null!;
    public UILabel _eventLabel = null!;

    public void ActiveEventLabel(string labelKey)
    {
        _eventObj.active = true;
        _eventLabel.SetTextWithId(labelKey);
    }

    public void DeactiveEventLabel() => _eventObj.active = false;
}

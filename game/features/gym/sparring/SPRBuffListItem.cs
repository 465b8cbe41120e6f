namespace Game.Features.Gym.Sparring;

/// <summary>One form, and how much it gives to whom.</summary>
public sealed class SPRBuffListItem : SceneComponent
{
    public UISprite _icon = null!;
    public UILabel _title = null!, _desc = null!, _value = null!;

    /// <summary>For boxers who have trained more and more.</summary>
    public SPRBuffDescListItem[] _lines = [];

    public void Init(SPRBuffGuideGroup? data)
    {
        sceneObject.active = data != null;
        if (data == null)
            return;

        _icon.SetSprite(data.ImgIcon);
        _title.text = SPRBuffListInfoPopup.GetFactorString(data.StringName, data.FactorNameList, isString: true);
        _desc.text = SPRBuffListInfoPopup.GetFactorString(data.StringDesc, data.FactorDescList, isString: true);
        _value.text = SPRBuffListInfoPopup.GetFactorString(data.StringDisplayValue, data.FactorDisplayValueList, isString: false);
        var lines = SparringBuffSelectTable.Instance.GetSPRBuffGuideList(data.GuideGroupID);
        for (var i = 0; i < _lines.Length; i++)
            _lines[i].Set(lines.ElementAtOrDefault(i));
    }
}

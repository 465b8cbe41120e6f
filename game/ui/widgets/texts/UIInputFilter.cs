namespace Game.UI.Widgets.Texts;

/// <summary>Keeps characters out of an input field that names or texts can't have, and says so.</summary>
public sealed class UIInputFilter : SceneComponent
{
    double lastAlertTime;

    public FilterType _filterType = FilterType.Username;

    protected override void Created() => sceneObject.Get<UIInput>()?.validator = CustomValidate;

    char CustomValidate(string text, int pos, char ch)
    {
        if (FilterExtension.CheckPermission(ch, _filterType))
            return ch;
        ShowAlert();
        return '\0';
    }

    /// <summary>Once for a whole pasted text.</summary>
    void ShowAlert()
    {
        if (lastAlertTime == Clock.realTime)
            return;
        lastAlertTime = Clock.realTime;
        $"InputAlert_Message_{_filterType}".ShowToast(Toast.eBgColorType.Gray);
    }
}

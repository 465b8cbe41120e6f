namespace Game.UI.Widgets.Texts;

/// <summary>Keeps characters out of an input field that names or texts can't have, and says so.</summary>
public sealed class UIInputFilter : SceneComponent
{
    public enum CheckType
    {
        /// <summary>Each sign as it is typed.</summary>
        Always,

        /// <summary>The whole text once it is done: nobody is disturbed while he writes.</summary>
        Submit,
    }

    double lastAlertTime;
    UIInput? input;

    public FilterType _filterType = FilterType.Username;
    public CheckType checkType;

    protected override void Started()
    {
        input = sceneObject.Get<UIInput>();
        if (checkType == CheckType.Always)
            input?.validator = CustomValidate;
        else
            input?.onSubmit.AddFirst(OnSubmit);
    }

    char CustomValidate(string text, int pos, char ch)
    {
        if (FilterExtension.CheckPermission(ch, _filterType))
            return ch;
        ShowAlert();
        return '\0';
    }

    void OnSubmit() => input!.value = string.Concat(input.value.Select((ch, place) => CustomValidate(input.value, place, ch)).Where(ch => ch != '\0'));

    /// <summary>Once for a whole text. While somebody types, a toast lets him go on.</summary>
    void ShowAlert()
    {
        if (lastAlertTime == Clock.realTime)
            return;
        lastAlertTime = Clock.realTime;
        var (alertTitle, alertMessage) = (StringTable.Instance.GetItem("InputAlert_Title"), StringTable.Instance.GetItem($"InputAlert_Message_{_filterType}"));
        if (checkType == CheckType.Always)
            Toast.Create(alertMessage, Toast.eBgColorType.Gray).Show();
        else
            UIPopupUtil.ShowCommonPopup(alertTitle, alertMessage);
    }
}

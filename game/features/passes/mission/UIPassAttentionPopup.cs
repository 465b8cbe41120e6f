namespace Game.Features.Passes.Mission;

/// <summary>Missions pay a second gift to whoever has a ticket. That gift can still be taken later.</summary>
public sealed class UIPassAttentionPopup : UIPopupActivity
{
    const string NAME = "PassAttentionPopup", Agree = "MissionPassManager/UIPassAttentionPopup/Agree";
    const string CheckOn = "Popup_MissionPassMissionChange_CheckboxGuide_CheckOn", CheckOff = "Popup_MissionPassMissionChange_CheckboxGuide_CheckOff";

    public static readonly IntentKey<Action> PASS_ATTENTION_POP_OK = new();

    Action? _okAction;

    /// <summary>Don't say it again.</summary>
    bool _askCheck;

    public SceneObject _askCheckOn = null!, _askCheckOff = null!;
    public UILabelHelper _askCheckLabel = null!;

    /// <summary>Only to somebody without a ticket, until he has read it often enough. All others go on at once.</summary>
    public static void Show(Action onOK)
    {
        if (CommonUtil.GetBool(Agree) || MissionPassManager.instance.MissionPassPurchaseLevel > 0)
            onOK();
        else
            UIPopupUtil.ShowPopup(NAME, new() { { PASS_ATTENTION_POP_OK, onOK } });
    }

    public override void OnCreate(Intent it)
    {
        _okAction = it.Get(PASS_ATTENTION_POP_OK);
        ShowCheck();
    }

    public override void OnOK()
    {
        base.OnOK();
        if (_askCheck)
            CommonUtil.SetBool(Agree, true);
        _okAction?.Invoke();
    }

    public void OnAskCheckBoxToggle()
    {
        _askCheck = !_askCheck;
        ShowCheck();
    }

    void ShowCheck()
    {
        (_askCheckOn.active, _askCheckOff.active) = (_askCheck, !_askCheck);
        _askCheckLabel.SetTextWithId(_askCheck ? CheckOn : CheckOff);
    }
}

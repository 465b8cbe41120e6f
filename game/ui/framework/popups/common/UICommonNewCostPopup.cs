namespace Game.UI.Framework.Popups.Common;

/// <summary>Stays open after OK, unless told otherwise, and tells when it closes.</summary>
public sealed class UICommonNewCostPopup : UICommonCostPopup
{
    OnClickAction? _onCloseCallback;

    public override void OnCreate(Intent it)
    {
        closeOnOk = false;
        Fill(it, it.GetValue<string>("CONTENTS"), it.GetValue<string>("TEXT_CONFIRM"), eCommonPopupType.OK);
        _onCostCallback = it.GetValue<OnClickAction>("ON_NEXT");
        _onCloseCallback = it.GetValue<OnClickAction>("ON_CLOSE");
    }

    public override void OnClose() => _onCloseCallback?.Invoke();
}

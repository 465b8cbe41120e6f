namespace Game.UI.Framework.Popups;

public delegate void PopupEvent(UIPopupActivity popup);

public delegate void PopupVoidEvent();

/// <summary>Tells when popups come and go.</summary>
public interface IPopupController
{
    event PopupEvent? onOpen;

    event PopupVoidEvent? onClose;
}

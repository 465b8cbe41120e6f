namespace Game.UI.Framework.Panels;

public delegate void PanelEvent(UIPanelActivity panel);

/// <summary>Tells when panels come and go.</summary>
public interface IPanelController
{
    event PanelEvent? onEnter;

    event PanelEvent? onExit;
}

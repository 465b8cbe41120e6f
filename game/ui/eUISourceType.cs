namespace Game.UI;

/// <summary>Kinds of UI templates; each has a folder of its own.</summary>
public enum eUISourceType
{
    POPUP = 0,
    PANEL = 1,
    TOAST = 2,
    UIITEM = 3,
    LISTITEM = 4,
    ITEM = 5,
}

namespace Game.UI.Framework.Popups;

public static partial class UIPopupUtil
{
}

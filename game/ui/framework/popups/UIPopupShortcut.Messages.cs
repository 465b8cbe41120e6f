namespace Game.UI.Framework.Popups;

public static partial class UIPopupShortcut
{
    const string Coach = "Textures/Coach_illust/CoachMesh_illust_Coach099";
}

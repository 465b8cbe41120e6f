namespace Game.UI.Widgets.Items;

/// <summary>Effects over gear that was just won, by how rare it is.</summary>
public sealed class UIGearGainFx : SceneComponent
{
    /// <summary>The effects of one kind of gear.</summary>
    public sealed class GearFxData
    {
        public PremiumGearType gearType;

        /// <summary>Colours them by brand.</summary>
        public UIWidgetStyleController? styleController;
        public List<SceneObject> fxObject = [];
    }

    public List<GearFxData> fxData = [];

    public void Show(GearItemData? row)
    {
        Hide();
        if (row == null || fxData.Find(data => data.gearType == row.premiumGear) is not { } fx)
            return;

        sceneObject.active = true;
        fx.fxObject.SafeSetActives(true);
        fx.styleController?.Select(GetStyleName(row));
    }

    public void Hide()
    {
        fxData.SelectMany(data => data.fxObject).SafeSetActives(false);
        sceneObject.active = false;
    }

    public static string GetStyleName(GearItemData row) => row.premiumGear == PremiumGearType.Premium ? $"{row.brandtype}" : "";
}

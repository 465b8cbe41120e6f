namespace Game.Features.Gear.Pieces;

/// <summary>A place for gear on a boxer as everybody sees it: what he wears there, and whether it is part of a whole set.</summary>
public sealed class UIGearItemProfile : SceneComponent
{
    public UIGearListItem _gearItem = null!;

    /// <summary>Stands for what could be there.</summary>
    public SceneObject _blankIcon = null!;
    public SceneObject gearSetEffect = null!;

    /// <param name="boxer">Anybody's.</param>
    /// <param name="gearSet">The whole set that he wears; none for no set.</param>
    public void Set(GearItem? gear, BaseCharacterData? boxer, GearSetItem? gearSet)
    {
        (_gearItem.sceneObject.active, _blankIcon.active) = (gear != null, gear == null);
        gearSetEffect.active = gear != null && gearSet != null && GearSetTable.Instance.Find(gear.id)?.ID == gearSet.SetId;
        if (gear != null && boxer != null)
        {
            _gearItem.Init(gear, boxer.ID, 1, showWearer: false, _ =>
            {
                if (AccountDataManager.UserData?.GetCharacterData(boxer.ID) == boxer)
                    UIPopupShortcut.ShowGearDetailPopup(gear, boxer.ID);
                else
                    UIGloveDetailPopup.Show(gear, boxer.ID);
            });
        }
    }
}

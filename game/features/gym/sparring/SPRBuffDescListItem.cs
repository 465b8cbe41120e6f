namespace Game.Features.Gym.Sparring;

public sealed class SPRBuffDescListItem : SceneComponent
{
    public UILabel _range = null!, _value = null!;

    public void Set(SPRBuffGuideList? line)
    {
        sceneObject.active = line != null;
        if (line == null)
            return;

        _range.text = SPRBuffListInfoPopup.GetFactorString(line.StringGymStatsRange, line.FactorGymStatsRangeList, isString: false);
        _value.text = SPRBuffListInfoPopup.GetFactorString(line.String_DisplayValue, line.Factor_DisplayValueList, isString: false);
    }
}

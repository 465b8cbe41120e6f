namespace Game.Features.Gym;

/// <summary>Asks the server about the player's gym.</summary>
public sealed class HealthClubService : ServiceBase
{
    /// <summary>The film that repairs machines, and from how much wear on it is offered; none when nothing is.</summary>
    public static AdUnitData? adGymGoodsRepair { get; private set; }

    public static int? adConditionadGymGoodsRepair { get; private set; }

    public static void Init()
    {
        adGymGoodsRepair = (XmlUtil.GetContainer(typeof(AdContainer)) as AdContainer)?.items.Find(unit => unit.Name == "GymGoodsRepair");
        if (int.TryParse(adGymGoodsRepair?.ParamCondition, CultureInfo.InvariantCulture, out var wear))
            adConditionadGymGoodsRepair = wear;
    }
}

namespace Game.Features.Guides.Defeats.Triggers;

/// <summary>A machine of the gym could be bought.</summary>
public sealed class OvercomingDefeatGuideTrigger_GymGoodsSale : OvercomingDefeatGuideTrigger
{
    public override bool Check() => ContentsUnlock.IsUnlock("HealthClub") && HealthClubManager.instance.listSportingGoods.Exists(goods => goods.goods_level == 0);
}

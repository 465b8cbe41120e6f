namespace Server;

/// <summary>Machines of a high level, from the store. What the player paid for the levels that he had comes back in part.</summary>
sealed class GymGoodsProducts : Goods<GymTrainingGoodsProductData>
{
    protected override void Check(Request request, GymTrainingGoodsProductData row, Purchase purchase)
    {
        request.Require(Calendar.At(SeasonKind.HealthClubSale, request.Now).IsOn(request.Now), "Machines are sold on the days of their sale", ExceptionCodes.SHOP_CANNOT_FIND_ITEM_DATA);
        request.Require(HealthClub.Current(request).Find(row.TrainingGoodsKind) is { } item && item.goods_level < row.TrainingGoodsLevel, "The player has a better one", ExceptionCodes.HAD_ALREADY);
    }

    protected override void Deliver(Request request, GymTrainingGoodsProductData row, Purchase purchase)
    {
        var item = HealthClub.Current(request).Find(row.TrainingGoodsKind)!;
        var back = item.goods_level < row.TrainingGoodsLevel ? row.RefundValue.ElementAtOrDefault(item.goods_level - 1) : row.RefundValue.LastOrDefault();
        item.goods_level = Math.Max(item.goods_level, row.TrainingGoodsLevel);
        item.ResetDurability();
        if (back > 0)
            Give(request, new RewardItem(row.RefundType, row.RefundTypeID, back));
    }
}

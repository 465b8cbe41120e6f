namespace Career;

/// <summary>From level 10 on: three machines at once, each for the stat that lags most; then better machines.</summary>
sealed class TrainInGym : IHabit
{
    public int Order => 50;

    public void Act(Player player)
    {
        if (player.Profile.Level < 10 || player.Send("Gym/RequestGymInfo") == null)
            return;

        while (Train(player))
        {
        }

        var next = player.Account.Get<GymGoods>().Goods.Select(item => GymTable.Instance.GetTrainingGoodsData(item.goods_id, item.goods_level + 1))
            .OfType<TrainingGoodsData>().MinBy(row => (row.CostValue, row.GoodsKind));
        if (next != null && player.Profile.Gold > 2 * next.CostValue)
            player.Send(next.Level == 1 ? "Gym/RequestInstallSportingGoods" : "Gym/RequestLevelupSportingGoods", ("GOODS_ID", next.GoodsKind), ("PRICE_IS_CASH", false));
    }

    static bool Train(Player player)
    {
        var stats = player.Account.Get<Boxers>().Stats.GetValueOrDefault(player.Boxer) ?? new(initLevel: 0);
        var set = player.Account.Get<GymGoods>().Goods.Where(item => item is { goods_level: > 0, durability: > 0 })
            .Select(item => (item, row: GymTable.Instance.GetTrainingGoodsData(item.goods_id, item.goods_level)!))
            .Select(one => (one.item, best: one.row.GoodsStats.MinBy(stat => stats.GetStatLevel(stat)), one.row))
            .Where(one => GymTable.Instance.IsStatMaxLevel(player.Boxer, one.best, stats.GetStatLevel(one.best), one.item.goods_level) == GymError.Success)
            .OrderBy(one => stats.GetStatLevel(one.best)).Take(3).ToList();
        return set.Count > 0 && player.Account.Get<PlayerWealthGymPoint>().gym_point >= GymTable.Instance.GetRequiredGymPointForTraining(set.Count)
            && player.Send("Gym/RequestTraining", ("CHARACTER_ID", player.Boxer), ("GOODS_SLOT", set.ConvertAll(one => one.item.goods_id)),
                ("GOODS_STAT", set.ConvertAll(one => one.row.GoodsStats.IndexOf(one.best)))) != null;
    }
}

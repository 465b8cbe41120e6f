namespace Server;

/// <summary>What is in boxes, wherever they come from.</summary>
static class Boxes
{
    /// <summary>Draws the content of a box and gives it to the player.</summary>
    /// <param name="source">Where the box came from, as others hear of it.</param>
    public static List<GameItemReward> Open(Request request, int boxId, eSystemMessageType source)
    {
        List<GameItemReward> rewards = [.. Draw(request.Account, boxId).SelectMany(reward => request.Account.Give(reward, request.Now))];
        request.Server.News.Tell(request.Account, source, boxId, rewards, request.Now);
        return rewards;
    }

    /// <summary>Draws what a box holds for a player, and gives it to nobody yet.</summary>
    public static IEnumerable<RewardItem> Draw(Account account, int boxId) => Enumerable.Range(1, BoxTable.RateGroups).SelectMany(rate => Draw(account, RowOf(boxId), rate)).ToList();

    public static BoxData RowOf(int boxId) => BoxTable.Instance.GetBoxData(boxId) ?? throw new Refusal(ExceptionCodes.ERROR, $"There is no box {boxId}");

    /// <summary>Only what his window tells of the box: anything else is drawn again.</summary>
    static IEnumerable<RewardItem> Draw(Account account, BoxData row, int rate)
    {
        var (least, most) = row.GetCounts(rate);
        var told = BoxTable.Instance.GetEntries(row.GroupID, rate, account.Get<ProfileData>().Level);
        var drawn = most < 1 ? [] : BoxTable.Instance.GetRewardItem(row.GroupID, rate, Chance.Next(least, most + 1), Chance.Next) ?? [];
        return drawn.ConvertAll(reward =>
        {
            while (!told.Exists(entry => entry.ItemKind == reward.TYPE && entry.ItemID == reward.ID))
                reward = BoxTable.Instance.GetRewardItem(row.GroupID, rate, 1, Chance.Next)![0];
            return reward;
        });
    }
}

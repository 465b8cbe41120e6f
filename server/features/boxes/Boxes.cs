namespace Server;

/// <summary>What is in boxes, wherever they come from.</summary>
static class Boxes
{
    const int RateGroups = 7;

    /// <summary>Draws the content of a box and gives it to the player.</summary>
    /// <param name="source">Where the box came from, as others hear of it.</param>
    public static List<GameItemReward> Open(Request request, int boxId, eSystemMessageType source)
    {
        List<GameItemReward> rewards = [.. Draw(boxId).SelectMany(reward => request.Account.Give(reward, request.Now))];
        request.Server.News.Tell(request.Account, source, boxId, rewards, request.Now);
        return rewards;
    }

    /// <summary>Draws the content of a box, for nobody yet.</summary>
    public static IEnumerable<RewardItem> Draw(int boxId) => Enumerable.Range(1, RateGroups).SelectMany(rate => Draw(RowOf(boxId), rate)).ToList();

    public static BoxData RowOf(int boxId) => BoxTable.Instance.GetBoxData(boxId) ?? throw new Refusal(ExceptionCodes.ERROR, $"There is no box {boxId}");

    static IEnumerable<RewardItem> Draw(BoxData row, int rate)
    {
        var (least, most) = row.GetCounts(rate);
        return most < 1 ? [] : BoxTable.Instance.GetRewardItem(row.GroupID, rate, Chance.Next(least, most + 1), Chance.Next) ?? [];
    }
}

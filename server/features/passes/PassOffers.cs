using System.Numerics;

namespace Server;

/// <summary>The shop speaks of a pass once its free gifts have come five times: then the player knows what more of them would be.</summary>
static class PassOffers
{
    const int Known = 5, Order = 50;

    public static IEnumerable<ShopEventData> Of(Account account)
    {
        var training = account.Get<MissionPassRun>();
        if (training is { PassId: > 0, Pass.purchase_type: 0 } && IsKnown(training.Pass.free_reward_bit))
            yield return Offer("SEASONPASS", training.PassId, Calendar.Of(SeasonKind.MissionPass, training.Season));

        foreach (var run in account.Get<SeasonPassRuns>().Runs.Where(run => !run.HasTicket && IsKnown(run.Free)))
            yield return Offer("SEASONPASS", run.PassId, Calendar.Of(SeasonKind.SeasonPass, run.Season));
    }

    static bool IsKnown(long taken) => BitOperations.PopCount((ulong)taken) >= Known;

    static ShopEventData Offer(string kind, int pass, Season season) => new()
    {
        EventID = pass, OrderNo = Order + pass, EventType = kind, ID = pass, EventImage = "pass", EventName = SeasonPassTable.Instance.GetSeasonPassList(pass)?.SeasonPassTitleText ?? "",
        EventDesc = "PassTicket_Season_Desc", StartTime = season.Start, EndTime = season.End,
    };
}

using System.Numerics;

namespace Server;

/// <summary>The shop speaks of a pass once its free gifts have come five times: then the player knows what more of them would be.</summary>
static class PassOffers
{
    const string Step = "STEPSEASONPASS";

    const int Known = 5, Order = 50, StepWeeks = 4, FirstStep = 100;

    public static IEnumerable<ShopEventData> Of(Account account)
    {
        var training = account.Get<MissionPassRun>();
        if (training is { PassId: > 0, Pass.purchase_type: 0 } && IsKnown(training.Pass.free_reward_bit))
            yield return Offer("SEASONPASS", training.PassId, Calendar.Of(SeasonKind.MissionPass, training.Season));

        foreach (var run in account.Get<SeasonPassRuns>().Runs.Where(run => !run.HasTicket && IsKnown(run.Free)))
            yield return Offer("SEASONPASS", run.PassId, Calendar.Of(SeasonKind.SeasonPass, run.Season));

        // Nothing in a step pass ends, so the shop speaks of it for a week now and then.
        var (steps, week) = (account.Get<StepClaims>(), Calendar.At(SeasonKind.League, account.Now));
        foreach (var pass in week.Number % StepWeeks != 0 ? [] : StepSeasonPassTable.Instance.GetStepSeasonPassList())
            if (steps.Claims.Where(claim => claim.pass_id == pass.PassUID).Sum(claim => BitOperations.PopCount((ulong)claim.free_rwd_status)) >= Known
                && !pass.StepGroupList.Values.Any(step => steps.Bought.Contains(step.GroupUid)))
                yield return Offer(Step, pass.PassUID, week, pass.StepGroupList.Values.First().GroupData.StepPassName, "PassTicket_Step_Desc");
    }

    static bool IsKnown(long taken) => BitOperations.PopCount((ulong)taken) >= Known;

    static ShopEventData Offer(string kind, int pass, Season season) =>
        Offer(kind, pass, season, SeasonPassTable.Instance.GetSeasonPassList(pass)?.SeasonPassTitleText ?? "", "PassTicket_Season_Desc");

    static ShopEventData Offer(string kind, int pass, Season season, string name, string desc) => new()
    {
        // Passes of different kinds are numbered alike.
        EventID = kind == Step ? FirstStep + pass : pass, OrderNo = Order + pass, EventType = kind, ID = pass, EventImage = "pass",
        EventName = name, EventDesc = desc, StartTime = season.Start, EndTime = season.End,
    };
}

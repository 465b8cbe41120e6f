namespace Server.Features.Matches;

/// <summary>What players pay for in the middle of a match, and what their corners do in the break.</summary>
public sealed class Knockdowns : IFeature
{
    public void AddTo(RequestTable table)
    {
        table.On(ZRServiceAddress.url_DownRecoveryAction, GetUp);
        table.On(ZRServiceAddress.url_requestRankerMatchBreakTimeAction, _ => { });
    }

    /// <summary>Each time costs what the table says for it; after the last one nobody gets up for money.</summary>
    static void GetUp(Request request)
    {
        var match = request.Account.Change<RunningMatch>();
        request.Require(match.Kind != null, "The player is in no match");
        var times = match.GotUp++;
        request.Require(times < ConstantTable.Instance[ConstantsType.ImmediatelyDownRecoveryMaxCount], "The player got up that way too often");
        if (request.Get("AD_ID", 0) != 0)
        {
            Films.Use(request, "InstantRecovery");
            return;
        }

        var isCash = ConstantTable.Instance[ConstantsType.CheckDownRecoveryCash] >= 1;
        request.Account.PayForMatch(isCash ? RewardTypes.REWARD_CASH : RewardTypes.REWARD_GOLD, CommonLogicFunc.CalcImmediatelyRecoveryMoeny(times));
    }
}

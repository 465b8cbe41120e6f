namespace Server;

/// <summary>Boxers come into form by sparring: free once a day, then for the points of the gym.</summary>
public sealed class Sparring : IFeature
{
    public void AddTo(RequestTable table)
    {
        table.On(ZRServiceAddress.gym.url_requestAcquireSparingSkill, Spar);
        table.On(ZRServiceAddress.gym.url_requestUpdateSparingSkillTime, Lengthen);
    }

    static void Spar(Request request)
    {
        var boxer = BoxerOf(request);
        if (request.Has("FREE"))
        {
            var gym = request.Account.Change<PlayerWealthGymPoint>();
            request.Require(request.Now >= gym.last_spr_get_date.Date.AddDays(1), "Today's free sparring is over");
            gym.last_spr_get_date = request.Now;
        }
        else
        {
            request.Require(request.Has("TICKET"), "Sparring is free once a day, or costs points of the gym");
            request.Account.Pay(RewardTypes.REWARD_GYM_POINT, (long)ConstantTable.Instance[ConstantsType.SparringStartCostValue]);
        }

        boxer.SPR_Buff_ID = Draw(SparringBuffType.Attack, request.Account.Get<ProfileData>().Level);
        boxer.SPR_Buff_expired_date = request.Now.AddSeconds(ConstantTable.Instance[ConstantsType.SparringBuff_BaseApplyTimeSec]);
        Tell(request);
    }

    static void Lengthen(Request request)
    {
        var boxer = BoxerOf(request);
        request.Require(boxer.SPR_Buff_ID != 0 && boxer.SPR_Buff_expired_date > request.Now, "The boxer is not in form");
        request.Account.Pay(RewardTypes.REWARD_CASH, (long)ConstantTable.Instance[ConstantsType.SparringBuff_ExtendCostValue]);
        boxer.SPR_Buff_expired_date = boxer.SPR_Buff_expired_date.AddSeconds(ConstantTable.Instance[ConstantsType.SparringBuff_ExtendApplyTimeSec]);
        Tell(request);
    }

    static int Draw(SparringBuffType side, int level)
    {
        var table = SparringBuffSelectTable.Instance;
        var forms = table.GetSPRBuffGroupList().FindAll(row => row.SPRBuffGroupID == table.GetSPRBuffGroupSelect((int)side, level)?.Set_SPRBuffGroupID);
        return Chance.Draw(forms, row => row.Rate)?.SPRBuffID ?? 0;
    }

    static PresetChacterInfo BoxerOf(Request request)
    {
        var boxer = request.Account.Change<Boxers>().Find(request.Int("A_CH_ID"));
        request.Require(boxer != null, "The player has no such boxer");
        return boxer!;
    }

    static void Tell(Request request)
    {
        request.Tell("PRESET_CHARACTER_INFO", request.Account.Get<Boxers>().Presets);
        request.TellAccount();
    }
}

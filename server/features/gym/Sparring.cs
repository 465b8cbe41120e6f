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
        var (boxer, partner) = (BoxerOf(request, "A_CH_ID"), PartnerOf(request));
        request.Require(boxer != null && partner != boxer, "The player has no such boxers");
        if (request.Has("FREE"))
        {
            var gym = request.Account.Change<PlayerWealthGymPoint>();
            request.Require(request.Now >= gym.last_spr_get_date.Date.AddDays(1), "Today's free sparring is over", ExceptionCodes.ENOUGH_TODAY);
            gym.last_spr_get_date = request.Now;
        }
        else if (request.Has("AD_ID"))
        {
            Films.Use(request, "SPRBuffMore");
        }
        else
        {
            request.Require(request.Has("TICKET"), "Sparring is free once a day, or costs points of the gym or a film");
            request.Account.Pay(RewardTypes.REWARD_GYM_POINT, (long)ConstantTable.Instance[ConstantsType.SparringStartCostValue]);
        }

        Begin(boxer!, SparringBuffType.Attack);
        if (partner != null)
            Begin(partner, SparringBuffType.Defense);
        Tell(request);

        void Begin(PresetChacterInfo one, SparringBuffType side)
        {
            one.SPR_Buff_ID = Draw(side, request.Account.Get<Boxers>().Stats.GetValueOrDefault(one.Character_id)?.GetTotalStatLevel() ?? 0);

            // Whoever has paid for a longer form keeps its time.
            var end = request.Now.AddSeconds(ConstantTable.Instance[ConstantsType.SparringBuff_BaseApplyTimeSec]);
            one.SPR_Buff_expired_date = end > one.SPR_Buff_expired_date ? end : one.SPR_Buff_expired_date;
        }
    }

    static void Lengthen(Request request)
    {
        var inForm = new[] { BoxerOf(request, "A_CH_ID"), PartnerOf(request) }.OfType<PresetChacterInfo>().Where(boxer => boxer.SPR_Buff_ID != 0 && boxer.SPR_Buff_expired_date > request.Now).ToList();
        request.Require(inForm.Count > 0, "The boxers are not in form");
        request.Account.Pay(RewardTypes.REWARD_CASH, (long)ConstantTable.Instance[ConstantsType.SparringBuff_ExtendCostValue]);
        foreach (var boxer in inForm)
            boxer.SPR_Buff_expired_date = boxer.SPR_Buff_expired_date.AddSeconds(ConstantTable.Instance[ConstantsType.SparringBuff_ExtendApplyTimeSec]);
        Tell(request);
    }

    /// <summary>Whether one of a player's boxers is ready for whoever challenges him.</summary>
    public static bool IsReadyForOthers(Account account) => account.Get<Boxers>().Presets.Exists(boxer => boxer.SPR_Buff_expired_date > account.Now
        && SparringBuffSelectTable.Instance.GetSPRBuffGroup(boxer.SPR_Buff_ID) is { } form
        && SparringBuffSelectTable.Instance.GetSPRBuffGroupSelectByGroupID(form.SPRBuffGroupID)?.Target == (int)SparringBuffType.Defense);

    /// <param name="trained">Levels of all stats in the health club.</param>
    internal static int Draw(SparringBuffType side, int trained, Random? luck = null)
    {
        var table = SparringBuffSelectTable.Instance;
        var forms = table.GetSPRBuffGroupList().FindAll(row => row.SPRBuffGroupID == table.GetSPRBuffGroupSelect((int)side, trained)?.Set_SPRBuffGroupID);
        return (luck ?? Chance.Source).ChoiceOne(forms, row => row.Rate)?.SPRBuffID ?? 0;
    }

    static PresetChacterInfo? BoxerOf(Request request, string key) => request.Account.Change<Boxers>().Find(request.Int(key));

    /// <summary>None for somebody of the gym, who does not mind his form.</summary>
    static PresetChacterInfo? PartnerOf(Request request) => request.Get("D_CH_ID", 0) > 0 ? BoxerOf(request, "D_CH_ID") : null;

    static void Tell(Request request) => request.Tell("PRESET_CHARACTER_INFO", request.Account.Get<Boxers>().Presets);
}

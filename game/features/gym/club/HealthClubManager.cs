namespace Game.Features.Gym.Club;

/// <summary>The gym of the player: his machines, the places for them, and who trains.</summary>
public sealed class HealthClubManager : MonoSingleton<HealthClubManager>
{
    public static readonly IntentKey<GymProductSalesPeriod> GYM_PRODUCT_SALES_SCHEDULE = new();

    public GymProductSalesPeriod? salesPeriod { get; private set; }

    /// <summary>The store sells machines.</summary>
    public bool canProductCashSell => salesPeriod is { } days && CommonUtil.IsInTime(days.start_date, days.end_date);

    /// <summary>One for each kind of machine; level 0 while the player has none.</summary>
    public List<SportingGoods> listSportingGoods { get; private set; } = [];

    /// <summary>The numbers of the places that are open.</summary>
    public HashSet<int> DicOpenSlot { get; } = [];

    /// <summary>Who trains: the leader unless another was chosen.</summary>
    [Runtime]
    public int SelectedCharacterId
    {
        get => AccountDataManager.UserData?.GetCharacterData(field) != null ? field : AccountDataManager.UserData?.MainCharacterID ?? 0;
        set;
    }

    public SportingGoods? GetGoods(int id) => listSportingGoods.Find(goods => goods.goods_id == id);

    /// <summary>The price of the next place; 0 when all are open.</summary>
    public int GetCurSlotPrice() => GymTable.Instance.SportsGoodsSlot.Values.FirstOrDefault(row => row.Show && !DicOpenSlot.Contains(row.SlotIdx))?.UnlockPrice ?? 0;

    /// <summary>What the player knows of his gym gets old while machines are being repaired.</summary>
    public void OnRequestGymInfo(Action success) => HealthClubService.RequestGymInfo((result, answer) =>
    {
        if (!result.isSuccess)
            return;

        Apply(answer);
        AccountDataManager.UserData?.SetGymStatDatas(answer.ToObject<Dictionary<int, StatData>>("CHARACTER_STAT_LIST"));
        success();
    });

    public void OnRequestTraining(GymSet set, Action<GymResult> done)
    {
        var (boxer, before) = (SelectedCharacterId, StatsOf(SelectedCharacterId));
        HealthClubService.RequestTraining(set, boxer, (result, answer) =>
        {
            if (!result.isSuccess)
                return;

            Apply(answer);
            var after = answer.ToObject<StatData>("CHARACTER_STAT") ?? before;
            Wear(boxer, after);
            done(new(boxer, set, before, after, answer.ToObject<List<int>>("EXP_LIST") ?? [], (answer.ToObject<List<float>>("GREAT_SUCCESS") ?? []).ConvertAll(point => point > 1)));
        });
    }

    public void OnRequestIntensiveTraining(GymSet set, int partner, int pass, int steps, Action<GymResult, GymResult?> done)
    {
        var (boxer, before, partnerBefore) = (SelectedCharacterId, StatsOf(SelectedCharacterId), StatsOf(partner));
        HealthClubService.RequestIntensiveTraining(set, boxer, partner, pass, steps, (result, answer) =>
        {
            if (!result.isSuccess)
                return;

            Apply(answer);
            var after = answer.ToObject<StatData>("CHARACTER_STAT") ?? before;
            Wear(boxer, after);
            GymResult? other = null;
            if (partner > 0 && answer.ToObject<StatData>("PARTNER_CHARACTER_STAT") is { } learned)
            {
                Wear(partner, learned);
                other = new(partner, set, partnerBefore, learned, answer.ToObject<List<int>>("PARTNER_EXP_LIST") ?? [],
                    (answer.ToObject<List<int>>("PARTNER_GREAT_SUCCESS") ?? []).ConvertAll(times => times > 0));
            }
            done(new(boxer, set, before, after, answer.ToObject<List<int>>("EXP_LIST") ?? [], (answer.ToObject<List<int>>("GREAT_SUCCESS") ?? []).ConvertAll(times => times > 0)), other);
        });
    }

    /// <summary>The first one of a kind, or its next level.</summary>
    public void OnRequestGradeUp(SportingGoods goods, bool isCash, Action success)
    {
        if (goods.goods_level == 0)
            HealthClubService.RequestInstall(goods.goods_id, isCash, After(success));
        else
            HealthClubService.RequestGoodsLevelUp(goods.goods_id, isCash, After(success));
    }

    public void OnRequestRepair(IEnumerable<int> goods, bool isAd, Action success) => HealthClubService.RequestRepairGoods(goods, isAd, After(success));

    public void OnRequestUnlockSlot(Action success) => HealthClubService.RequestUnlockSlot(After(success));

    /// <summary>The stats that a boxer has trained here.</summary>
    public static StatData StatsOf(int boxer) => AccountDataManager.UserData?.GetCharacterData(boxer)?.GymStatData ?? new(initLevel: 0);

    /// <summary>Diamonds for having a broken machine whole at once.</summary>
    public static int RepairPrice(SportingGoods goods) =>
        goods.durability > 0 ? 0 : ShopManager.SalePrice(SaleEvent_Type.Gym_GoodsFix_Gold, CommonLogicFunc.GetImmediatlyPrice((goods.EndOfRepair - CommonUtil.UTCNow).TotalSeconds));

    public override void Init(Intent it)
    {
        salesPeriod = it.Get(GYM_PRODUCT_SALES_SCHEDULE);
        listSportingGoods = [];
        DicOpenSlot.Clear();
    }

    static void Wear(int boxer, StatData stats)
    {
        if (AccountDataManager.UserData?.GetCharacterData(boxer) is { } data)
            data.GymStatData = stats;
    }

    Action<QuorinsResult, JsonData?> After(Action success) => (result, answer) =>
    {
        if (!result.isSuccess)
            return;

        Apply(answer);
        success();
    };

    void Apply(JsonData? answer)
    {
        listSportingGoods = answer.ToObject<List<SportingGoods>>("SPORTING_GOODS_LIST") ?? listSportingGoods;
        DicOpenSlot.UnionWith(answer.ToObject<List<int>>("OPEN_SLOT") ?? []);
    }
}

/// <summary>What a training brought to one boxer.</summary>
/// <param name="Gained">Experience from each machine.</param>
/// <param name="Great">Whether it went better there than usual.</param>
public sealed record GymResult(int Boxer, GymSet Set, StatData Before, StatData After, List<int> Gained, List<bool> Great);

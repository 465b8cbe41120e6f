namespace Server;

/// <summary>
/// Clothes that belong together: the more of them a boxer wears, the more they give. A set rises with the matches fought in it, or for diamonds.
/// </summary>
public sealed class CostumeSets : IFeature
{
    /// <summary>For each match that ended, whoever won.</summary>
    const int ExperienceOfMatch = 1;

    static CostumeSetTable Table => CostumeSetTable.Instance;

    public void AddTo(RequestTable table) => table.On(ZRServiceAddress.url_cashLevelUpCostumeSet, LevelUp);

    public void AddGameData(Request request) => request.Tell("COSTUME_SET_LIST", Owned(request.Account));

    public void AddChanges(Request request)
    {
        if (request.Account.HasChanged<CostumeSetLevels>())
            AddGameData(request);
    }

    /// <summary>What the clothes of whoever fights add to the gold or the experience of a match, in percent.</summary>
    public static int BoostOf(Account account, GearOptionType kind) => Table.BoostOf(Worn(account), kind, set => Find(account, set).Level);

    /// <summary>A match was fought in them.</summary>
    public static void Use(Request request)
    {
        var changes = new List<CostumeSetExpChangeInfo>();
        foreach (var (set, _) in Table.FindWorn(Worn(request.Account)))
        {
            var info = Find(request.Account, set);
            if (info.Level >= set.CostumeSetMaxLevel || !Table.GetNextLevelExp(set, info, ExperienceOfMatch, out var level, out var exp))
                continue;

            changes.Add(new() { SetId = set.CostumeSetID, IsLevelUp = level > info.Level, AcquireExp = ExperienceOfMatch, NewLevel = level, NewExp = exp });
            Keep(request.Account, set, level, exp);
        }
        if (changes.Count > 0)
            request.Tell("COSTUME_SET_EXP_CHANGE", changes);
    }

    static void LevelUp(Request request)
    {
        var set = Table.Get(request.Int("SET_ID"));
        request.Require(set != null && CountOf(request.Account, set) > 0, "The player has nothing of that set");

        // Whoever presses twice means one level.
        var info = Find(request.Account, set!);
        request.Require(request.Int("LEVEL") == info.Level, "The set has another level");
        var price = CommonLogicFunc.GetCostumeSetUpgradePrice(set!.CostumeSetRairity, info.Level);
        request.Require(info.Level < set.CostumeSetMaxLevel && price > 0, "The set is at its highest level");
        request.Account.Pay(RewardTypes.REWARD_CASH, price);

        // The matches that were fought towards it count for the one after.
        Keep(request.Account, set, (byte)(info.Level + 1), info.Exp);
    }

    /// <summary>The sets of which the player has something.</summary>
    static List<CostumeSetInfo> Owned(Account account) =>
    [
        .. from set in CostumeSetTable.Items.Values
           let count = CountOf(account, set)
           where count > 0
           let info = Find(account, set)
           select new CostumeSetInfo { SetId = set.CostumeSetID, Level = info.Level, Exp = info.Exp, SetItemCount = (byte)count },
    ];

    static int CountOf(Account account, CostumeSetData set) => set.CostumeIdList.Count(id => account.Get<Bag>().Count(id) > 0);

    static CostumeSetInfo Find(Account account, CostumeSetData set) =>
        account.Get<CostumeSetLevels>().Sets.Find(info => info.SetId == set.CostumeSetID) ?? new() { SetId = set.CostumeSetID, Level = 1 };

    static void Keep(Account account, CostumeSetData set, byte level, int exp)
    {
        var sets = account.Change<CostumeSetLevels>().Sets;
        sets.RemoveAll(info => info.SetId == set.CostumeSetID);
        sets.Add(new() { SetId = set.CostumeSetID, Level = level, Exp = exp });
    }

    static List<int> Worn(Account account)
    {
        var fighter = account.Fighter()?.Character_id;
        var serials = account.Get<Boxers>().Costumes.Where(slot => slot.Character_id == fighter).Select(slot => slot.itemSn).ToHashSet();
        return [.. account.Get<Bag>().Items.Where(item => serials.Contains(item.sn)).Select(item => item.id)];
    }
}

/// <summary>Sets that are no longer as they were bought.</summary>
public sealed class CostumeSetLevels
{
    [JsonAttrib] public List<CostumeSetInfo> Sets { get; set; } = [];
}

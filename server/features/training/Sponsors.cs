namespace Server;

/// <summary>Sponsors back boxers who wear their gear. Whatever is done with gear of a brand brings experience with its sponsor.</summary>
public sealed class Sponsors : IFeature, IHearsDeeds
{
    const string Letter = "Mail_Sponsor";

    public void AddTo(RequestTable table)
    {
        table.On(ZRServiceAddress.url_requestEquipVip, Choose);
        table.On(ZRServiceAddress.url_requestVipLevelUp, LevelUp);
    }

    public void AddGameData(Request request) => request.Tell("PLAYER_VIP", request.Account.Get<PlayerVip>());

    public void AddChanges(Request request)
    {
        if (request.Account.HasChanged<PlayerVip>())
            request.Tell("PLAYER_VIP", request.Account.Get<PlayerVip>());
    }

    /// <summary>A fight in gear of a brand is the best advertisement.</summary>
    public void Hear(Account account, Deed deed, long amount, int detail)
    {
        if (deed == Deed.PlayWith && GameItemTable.Instance.GetGear(detail) is { } gear)
            account.ImpressSponsor(gear.brandtype, eCaseType.GAME_PLAY_GROUPMATCH);
    }

    static void Choose(Request request)
    {
        var (boxer, sponsor) = (request.Account.Change<Boxers>().Find(request.Int("CHARACTER_ID")), request.Int("VIPID"));
        request.Require(boxer != null, "The player has no such boxer");
        request.Require(sponsor == 0 || request.Account.Get<PlayerVip>().GetLevel(sponsor) > 0, "This sponsor does not know the player");
        boxer!.equip_vipid = sponsor;
        request.Tell("PRESET_CHARACTER_DATA", request.Account.Get<Boxers>().Presets);
    }

    /// <summary>Up to the last level, then a reward for each further phase.</summary>
    static void LevelUp(Request request)
    {
        var id = request.Int("VIP_ID");
        var vip = request.Account.Change<PlayerVip>();
        var (level, exp, phase) = (vip.GetLevel(id), vip.GetExp(id), vip.GetRotationPhase(id));
        var next = VipTable.Instance.GetVipLevelData(id)?.Find(row => row.VipLv == level + 1);
        var further = VipTable.Instance.GetVipMaxLevelData(id).Find(row => row.RotationPhase == Math.Max(1, phase));
        var (price, package) = next != null ? (next.RequiredEXP, next.VipRewardPackageID) : (further?.RequiredEXP ?? int.MaxValue, further?.MaxRewardPackageID ?? 0);
        request.Require(exp >= price, "The sponsor wants to see more");

        var phases = VipTable.Instance.GetVipMaxLevelData(id).Count;
        vip.Set(id, next != null ? level + 1 : level, exp - price, next != null ? Math.Max(1, phase) : phase % Math.Max(1, phases) + 1);
        foreach (var reward in RewardTable.Instance.GetPackageItem(package) ?? [])
            request.Account.Post(Letter, reward);
        request.Account.Did(Deed.LevelUpSponsor);
        request.Tell("PLAYER_VIP", vip);
    }
}

/// <summary>For whoever handles gear.</summary>
public static class SponsorsOfAccounts
{
    /// <summary>Tells the sponsor of a brand what the player did with a piece of its gear.</summary>
    public static void ImpressSponsor(this Account account, GearBrandType brand, eCaseType deed, int times = 1)
    {
        if (VipTable.Instance.GetVipDataByGearBrandType(brand) is not { } row)
            return;

        var vip = account.Change<PlayerVip>();
        vip.Set(row.VIPID, vip.GetLevel(row.VIPID), vip.GetExp(row.VIPID) + times * VipTable.Instance.GetExpCaseValue(row.SetCaseID, deed), vip.GetRotationPhase(row.VIPID));
    }
}

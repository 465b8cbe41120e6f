namespace Server;

/// <summary>Sponsors back boxers who wear their gear. Whatever is done with gear of a brand brings experience with its sponsor.</summary>
public sealed class Sponsors : IFeature, IHearsDeeds
{
    internal const string Letter = "Mail_Sponsor";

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

    /// <summary>A fight in gear of a brand is the best advertisement, and one with his badge is as good.</summary>
    public void Hear(Account account, Deed deed, long amount, int detail)
    {
        if (deed == Deed.PlayWith)
            account.ImpressSponsor(GameItemTable.Instance.GetGear(detail), eCaseType.GAME_PLAY_GROUPMATCH);
        else if (deed == Deed.PlayMatch && VipTable.Instance.GetVipData(account.Fighter()?.equip_vipid ?? 0) is { } badge)
            account.ImpressSponsor(badge, badge.SetCaseID, (MatchType)detail is MatchType.CLANBATTLE or MatchType.CLANWAR ? eCaseType.GAME_PLAY_CLANBATTLE : eCaseType.GAME_PLAY_GROUPMATCH);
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
        var sponsor = new UserSponsorOptionGroup(vip).GetUserSponsrOption(id);
        request.Require(sponsor?.ExpFactor >= 1, "The sponsor wants to see more");

        foreach (var reward in RewardTable.Instance.GetPackageItem(sponsor!.NextRewardPackateId) ?? [])
            request.Account.Post(Letter, reward);
        var (left, phase) = (sponsor.Exp - sponsor.NextRequiredExp, sponsor.RotationPhase);
        if (sponsor.IsMaxLevel)
            vip.Set(id, sponsor.Level, left, sponsor.Group.LevelDatas.GetNextRotationPhase(phase));
        else
        {
            vip.Set(id, sponsor.Level + 1, left, phase);
            if (new UserSponsorOptionGroup(vip).All.All(one => one.IsMaxLevel))
                request.Account.TellClan(ClanMessageType.ScenePanelChatMessage_System_AllSponsor_MaxLv, "");
        }

        request.Account.Did(Deed.LevelUpSponsor);
        request.Tell("PLAYER_VIP", vip);
    }
}

/// <summary>For whoever handles gear.</summary>
public static class SponsorsOfAccounts
{
    /// <summary>Tells the sponsor of a brand what the player did with a piece of its gear. Better gear counts more.</summary>
    public static void ImpressSponsor(this Account account, GearItemData? gear, eCaseType deed, int times = 1)
    {
        if (gear != null && VipTable.Instance.GetVipDataByGearBrandType(gear.brandtype) is { } sponsor)
            account.ImpressSponsor(sponsor, gear.SetVipCaseID, deed, times);
    }

    public static void ImpressSponsor(this Account account, VipData sponsor, int cases, eCaseType deed, int times = 1)
    {
        if (times * VipTable.Instance.GetExpCaseValue(cases, deed) is not (> 0 and var exp))
            return;

        var (vip, id) = (account.Change<PlayerVip>(), sponsor.VIPID);
        vip.Set(id, vip.GetLevel(id), vip.GetExp(id) + exp, vip.GetRotationPhase(id));
    }
}

namespace Server.Features.Clans;

/// <summary>A clan reads what its members reach. Nobody posts it himself.</summary>
public sealed class ClanNews : IHearsDeeds
{
    /// <summary>Each tier of the league once: whoever falls and rises again has told of it. The first one that is known is where he stands.</summary>
    public void Hear(Account account, Deed deed, long amount, int detail)
    {
        var known = account.Get<ClanClaims>().Tier;
        if (deed != Deed.ReachDivision || amount <= known)
            return;

        account.Change<ClanClaims>().Tier = (int)amount;
        if (known > 0 && TierTable.Instance.GetTierData((int)amount) is { } tier)
            account.TellClan(ClanMessageType.ScenePanelChatMessage_System_League_advance, tier.TierGuide_Name);
    }
}

/// <summary>For whoever knows that a player has reached something.</summary>
public static class ClanNewsOfAccounts
{
    /// <param name="what">A number, an id or the key of a text; see the kind.</param>
    public static void TellClan(this Account account, ClanMessageType kind, object what)
    {
        if (account.Home.Clans.Of(account.MemberIdx) is { } clan)
            account.Home.Clans.Change(clan).Post(kind, $"{what}", account.Now, account.Get<ProfileData>().UserName, account.MemberIdx);
    }
}

namespace Server.Features.Clans;

/// <summary>What all requests about clans share: whose clan it is, what he may do there, and how a clan is told.</summary>
public static class ClanRequests
{
    /// <summary>The sender's clan to read. Whoever stands too low is refused, whatever his client thinks of him.</summary>
    public static Clan OwnClan(this Request request, eClanMemberPosition least = eClanMemberPosition.ClanMember)
    {
        var (clan, sender) = (request.Accounts.Clans.Of(request.Account.MemberIdx), request.Account.MemberIdx);
        if (clan?.Find(sender) is not { } own || request.Get("CLAN_IDX", 0L) is > 0 and var named && named != clan.Number)
            throw new Refusal(ExceptionCodes.CLAN_FAIL_NOT_IN_CLAN_AFFILIATION, "The player is not in this clan");

        request.Require(own.Position >= least, "This is for those who lead the clan", ExceptionCodes.CLAN_ACCEPT_FAIL_NO_PERMISSION);
        return clan;
    }

    /// <summary>The sender's clan to change.</summary>
    public static Clan ChangeClan(this Request request, eClanMemberPosition least = eClanMemberPosition.ClanMember) => request.Accounts.Clans.Change(request.OwnClan(least));

    /// <summary>The clan as its page and all lists show it.</summary>
    public static ClanInfo Describe(this AccountStore accounts, Clan clan)
    {
        var info = new ClanInfo
        {
            ClanIdx = clan.Number, Name = clan.Name, Notice = clan.Notice, clanmessage = clan.Message, SymbolMarkId = clan.Mark, language = clan.Language,
            AutoJoin = clan.AutoJoin, JoinCondition = clan.JoinCondition, ShowClanRecommend = clan.IsProposed, ShowClanSearch = clan.IsListed, Level = 1,
            MemberCount = (short)clan.Members.Count, MasterMemberIdx = clan.Master.Number, MasterMembmerName = accounts.People.Find(clan.Master.Number)?.Name ?? "",
            ClanMatchState = ClanMatchState.NORMAL, Max_Member_Count = GameCustomTable.Instance.GetClanMemberMaxCount(),
        };
        foreach (var part in accounts.Parts.OfType<IClanPart>())
            part.Fill(accounts, clan, info);
        return info;
    }

    /// <summary>Leaves out those who are gone.</summary>
    public static List<ClanMemberInfo> DescribeMembers(this AccountStore accounts, Clan clan)
    {
        var parts = accounts.Parts.OfType<IClanPart>().ToList();
        return [.. clan.Members.Select(member => accounts.People.Find(member.Number) is { } who ? Fill(member, who.AsMember(member)) : null).OfType<ClanMemberInfo>()];

        ClanMemberInfo Fill(ClanMember member, ClanMemberInfo info)
        {
            foreach (var part in parts)
                part.Fill(accounts, clan, member, info);
            return info;
        }
    }

    /// <summary>Also tells where it stands in the seasons of giving and of battles, which all clans have a say in.</summary>
    public static ClanInfo DescribeFully(this AccountStore accounts, Clan clan)
    {
        var info = accounts.Describe(clan);
        (info.ClanPoint, info.ClanRank) = (ClanBoard.PointsOf(accounts, clan), ClanBoard.RankOf(accounts, clan));
        (info.ClanBattlePoint, info.ClanBattleRank) = ClanBattleBooks.StandingOf(accounts, clan);
        return info;
    }

    public static bool IsFull(this AccountStore accounts, Clan clan) => clan.Members.Count >= accounts.Describe(clan).Places;

    /// <summary>The player's clan whole, as he gets to know it when he logs in or joins.</summary>
    public static void TellClan(this Request request, Clan clan)
    {
        request.Tell("CLAN_INFO", request.Accounts.DescribeFully(clan));
        request.Tell("CLAN_MEMBER_LIST", request.Accounts.DescribeMembers(clan));
        request.Tell("CLAN_SKILL_INFO_LIST", clan.Skills);
        request.Tell("CLAN_SKILL_SLOT_INFO", clan.SkillSlots);
        foreach (var part in request.Accounts.Parts.OfType<IClanPart>())
            part.AddToLoad(request, clan);
    }
}

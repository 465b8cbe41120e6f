namespace Server.Features.Clans;

/// <summary>Founds clans, and lets their masters change what others see of them.</summary>
public sealed class ClanLeading : IFeature
{
    const int HighestCondition = 99999;

    public void AddTo(RequestTable table)
    {
        table.On(ZRServiceAddress.url_createClan, Found);
        table.On(ZRServiceAddress.url_checkClanNameDuplicate, request => CheckName(request, request.Get<string>("CLAN_NAME")));
        table.On(ZRServiceAddress.url_changeClanOption, request =>
        {
            var clan = request.ChangeClan(eClanMemberPosition.ClanMaster);
            (clan.AutoJoin, clan.JoinCondition) = (request.Get<bool>("IS_AUTO_JOIN"), request.Int("JOIN_CONDITION", 0, HighestCondition));
            (clan.IsProposed, clan.IsListed) = (request.Get("IS_SHOW_CLAN_RECOMMEND", clan.IsProposed), request.Get("IS_SHOW_CLAN_SEARCH", clan.IsListed));
            clan.Language = CheckLanguage(request, request.Get<string>("LANGUAGE_CONDITION"));
            request.Tell("CLAN_INFO", request.Accounts.DescribeFully(clan));
        });
        table.On(ZRServiceAddress.url_changeSymbolMark, request =>
        {
            var clan = request.ChangeClan(eClanMemberPosition.ClanMaster);
            clan.Mark = CheckMark(request);
            request.Account.Pay(RewardTypes.REWARD_CASH, GameCustomTable.Instance.GetClanChangeMarkCost());
            request.Tell("CLAN_INFO", request.Accounts.DescribeFully(clan));
        });
        table.On(ZRServiceAddress.url_changeClanName, request =>
        {
            var clan = request.ChangeClan(eClanMemberPosition.ClanMaster);
            clan.Name = CheckName(request, request.Get<string>("CLAN_NAME"), clan.Name);
            request.Account.Pay(RewardTypes.REWARD_CASH, GameCustomTable.Instance.GetClanChangeNameCost());
            request.Tell("CLAN_INFO", request.Accounts.DescribeFully(clan));
        });
        table.On(ZRServiceAddress.url_updateClanNotice, request =>
            request.ChangeClan(eClanMemberPosition.ClanMaster).Notice = request.Text("NOTICE", Longest(ConstantsType.MaxTextClanNotice)));
        table.On(ZRServiceAddress.url_updateClanIntroduction, request =>
            request.ChangeClan(eClanMemberPosition.ClanMaster).Notice = request.Text("INTRODUCTION", Longest(ConstantsType.MaxTextClanNotice)));
        table.On(ZRServiceAddress.url_updateClanMessage, request =>
            request.ChangeClan(eClanMemberPosition.ClanMaster).Message = request.Text("MESSAGE", Longest(ConstantsType.MaxClanChatNoticeCharacter)));
    }

    static int Longest(ConstantsType limit) => (int)ConstantTable.Instance[limit];

    static void Found(Request request)
    {
        request.NeedOpen("Clan");
        request.Require(request.Accounts.Clans.Of(request.Account.MemberIdx) == null, "The player is in a clan", ExceptionCodes.CLAN_CREATE_FAIL_ALREADY_JOIN_OTHER_CLAN);
        ClanMembers.NeedRest(request, ExceptionCodes.CLAN_REMAIN_DATE_CREATE);
        var name = CheckName(request, request.Get<string>("CLAN_NAME"));
        var (gold, diamonds) = (request.Account.Holds(RewardTypes.REWARD_GOLD), request.Account.Holds(RewardTypes.REWARD_CASH));
        if (GameCustomTable.Instance.GetClanCreateCostCashType())
            request.Account.Pay(RewardTypes.REWARD_CASH, GameCustomTable.Instance.GetClanCreateCost());
        else
            request.PayGold(GameCustomTable.Instance.GetClanCreateCost());

        ClanMembers.TellAsked(request.Accounts, request.Account.MemberIdx);
        var clan = request.Accounts.Clans.Found(request.Account);
        (clan.Name, clan.Mark, clan.Notice) = (name, CheckMark(request), request.Text("NOTICE", Longest(ConstantsType.MaxTextClanNotice)));
        (clan.AutoJoin, clan.JoinCondition) = (request.Get("IS_AUTO_JOIN", true), request.Int("JOIN_CONDITION", 0, HighestCondition));
        clan.Language = CheckLanguage(request, request.Get<string>("LANGUAGE"));
        clan.NextGuest = ClanLife.FirstGuest(request.Now);
        clan.Post(ClanMessageType.System_Clan_MemberJoin, request.Account.Get<ProfileData>().UserName, request.Now, member: request.Account.MemberIdx);
        request.Account.Change<ClanWishes>().All.Clear();
        request.Account.Did(Deed.JoinClan);
        request.TellClan(clan);
        request.Tell("CLAN_CREATE_RESULT", new ClanCreateResult
        {
            ClanIdx = clan.Number, ResultGold = request.Account.Holds(RewardTypes.REWARD_GOLD), ConsumeGold = (int)(gold - request.Account.Holds(RewardTypes.REWARD_GOLD)),
            ResultCash = request.Account.Holds(RewardTypes.REWARD_CASH), ConsumeCash = (int)(diamonds - request.Account.Holds(RewardTypes.REWARD_CASH)),
        });
    }

    /// <param name="own">What the clan is called so far: it may be written otherwise.</param>
    static string CheckName(Request request, string name, string own = "")
    {
        request.Require(PlayerNames.IsFine(name) && !BannedWordTable.Instance.ContainsBannedWord(name), "The name is not allowed",
            ExceptionCodes.CLAN_FAIL_INVALID_CLAN_NAME);
        request.Require(request.Accounts.Clans.Named(name) == null || name != own && name.Equals(own, StringComparison.OrdinalIgnoreCase), "The name is taken",
            ExceptionCodes.CLAN_FAIL_DUPLICATE_NAME);
        return name;
    }

    static string CheckMark(Request request)
    {
        var mark = request.Get<string>("SYMBOL_MARK_ID");
        request.Require(ClanRegister.IsMark(mark), "There is no such emblem");
        return mark;
    }

    static string CheckLanguage(Request request, string language)
    {
        request.Require(Enum.TryParse<LangId>(language, out var known) && Enum.IsDefined(known) && $"{known}" == language, "There is no such language");
        return language;
    }
}

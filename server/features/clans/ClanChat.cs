namespace Server.Features.Clans;

/// <summary>Members talk with each other, and read what happens in their clan.</summary>
public sealed class ClanChat : IFeature
{
    const int MostLetters = 200, MostLines = 100;

    /// <summary>
    /// Chat is asked for again when an answer gets lost, so the same words within this time are one line. A player who reads that no answer came says it again
    /// later, and his game tells of that.
    /// </summary>
    static readonly TimeSpan Echo = TimeSpan.FromSeconds(5), Repeated = TimeSpan.FromMinutes(5);

    public void AddTo(RequestTable table)
    {
        table.On(ZRServiceAddress.url_requestGetClanChatList, request => TellChat(request, Listen(request)));
        table.On(ZRServiceAddress.url_requestSendClanChat, Send);
        table.On(ZRServiceAddress.url_requestClanOptionGear, request => Boast(request, ClanMessageType.ScenePanelChatMessage_System_AllBonusOption_SS, request.Int("ID"),
            gear => request.Account.Get<Bag>().Gear.Exists(item => item.id == gear && item.HasBestOptions)));
        table.On(ZRServiceAddress.url_requestCostumeCount, request => Boast(request, ClanMessageType.ScenePanelChatMessage_System_Costume_Collection, request.Int("COUNT"),
            count => request.Account.Get<Bag>().Items.Count(item => CostumeItemTable.Instance.Get(item.id) != null) >= count));
        table.On(ZRServiceAddress.url_requestBioArchive, request => Boast(request, ClanMessageType.ScenePanelChatMessage_System_BioArchive_Achieve, request.Int("LEVEL"),
            level => request.Account.Get<BioGears>().Level >= level));
    }

    static void Send(Request request)
    {
        var (clan, member) = (request.ChangeClan(), request.Account.MemberIdx);
        var text = request.Text("MESSAGE", MostLetters);
        clan.CatchUp(request.People, request.Now);
        request.Require(!IsTooLoud(clan, member, request.Now), "The player says too much at once", ExceptionCodes.CLAN_CHAT_BLOCK);
        var echo = request.Get("REPEATED", false) ? Repeated : Echo;
        if (text.Length > 0 && !clan.Chat.All.Exists(line => line.What!.Member == member && line.What.Text == text && request.Now - line.When < echo))
        {
            clan.Add(new() { Member = member, Text = text }, request.Now);
            ClanTalk.Answer(clan, request.People, text, request.Account.Get<ProfileData>().UserName, request.Now);
            request.Account.Did(Deed.ChatInClan);
        }
        TellChat(request, clan);
    }

    /// <summary>Whoever said so many things within seconds is silent for a while after the last one.</summary>
    static bool IsTooLoud(Clan clan, long member, DateTime now)
    {
        var most = (int)ConstantTable.Instance.Get(ConstantsType.ClanChatLimitInputCount);
        var said = clan.Chat.All.Where(line => line.What is { Kind: ClanMessageType.Normal } && line.What.Member == member).Select(line => line.When).TakeLast(most).ToList();
        return most > 0 && said.Count == most && (said[^1] - said[0]).TotalSeconds <= ConstantTable.Instance.Get(ConstantsType.ClanChatLimitSeconds)
            && (now - said[^1]).TotalSeconds < ConstantTable.Instance.Get(ConstantsType.ClanChatBlockSeconds);
    }

    /// <summary>Tells the clan of something that a member has reached, once. Nobody waits for an answer.</summary>
    static void Boast(Request request, ClanMessageType kind, int value, Func<int, bool> isTrue)
    {
        var (member, message) = (request.Account.MemberIdx, $"{value}");
        if (request.Accounts.Clans.Of(member) is { } clan && isTrue(value) && !clan.Chat.All.Exists(line => line.What!.Kind == kind && line.What.Member == member && line.What.Text == message))
            request.Account.TellClan(kind, message);
    }

    /// <summary>Somebody else has said something since then.</summary>
    internal static bool HasWordSince(Request request, DateTime since) => request.Accounts.Clans.Of(request.Account.MemberIdx) != null
        && Listen(request).Chat.All.Exists(line => line.When >= since && line.When <= request.Now && line.What!.Kind == ClanMessageType.Normal && line.What.Member != request.Account.MemberIdx);

    /// <summary>The player's clan, once all who have something to say have said it.</summary>
    static Clan Listen(Request request)
    {
        var clan = request.OwnClan();
        if (!clan.HasNews(request.Now))
            return clan;
        clan = request.ChangeClan();
        clan.CatchUp(request.People, request.Now);
        return clan;
    }

    static void TellChat(Request request, Clan clan)
    {
        var language = request.Get("LANGUAGE", request.Account.Get<LoginKeys>().Language);
        // Two lines of one moment lie a tick apart.
        request.Tell("CHAT_LIST_RESULT", clan.Chat.All.Where(line => line.When <= request.Now.AddMilliseconds(1)).TakeLast(MostLines).Select(line => Describe(request, clan, line, language)).ToList());
        request.Tell("MESSAGE", clan.Message);
    }

    static ClanChatInfo Describe(Request request, Clan clan, Line<ClanLine> line, string language)
    {
        var said = line.What!;
        var info = new ClanChatInfo
        {
            MessageType = said.Kind, SubmitDateTime = line.When, member_idx = said.Member, target_member_idx = said.Other, WinnerType = said.IsLost ? 1 : 0,
            url = request.ReplayUrl(said.Replay), Id = said.Id, Message = said.Text, Grade = ClanMemberGrade.Member,
        };

        // Deeds have their name beside what was done; all other news of somebody only name him.
        if (said.Kind >= ClanMessageType.ScenePanelChatMessage_System_League_advance)
            info.Id = request.Accounts.NameOf(said.Member, said.Id);
        else if (said.Kind != ClanMessageType.Normal)
            info.Message = request.Accounts.NameOf(said.Member, said.Text);

        // The player's game knows only members, and one of them may have left since.
        if (said.Kind == ClanMessageType.System_Clanmember_Match)
            (info.Id, info.Message) = (request.People.Find(said.Member)?.Name, request.People.Find(said.Other)?.Name);
        if (said.Kind != ClanMessageType.Normal)
            return info;

        if (said.Topic != ClanTopic.Own)
            info.Message = ClanWords.Say(said.Topic, said.Line, said.Text, said.Number, language);
        if (request.People.Find(said.Member) is { } who)
            (info.Id, info.Frame_ID, info.Nick_ID) = (who.Name, who.Frame, who.Nick);
        info.Grade = clan.Find(said.Member)?.Position switch
        {
            eClanMemberPosition.ClanMaster => ClanMemberGrade.Master,
            eClanMemberPosition.ViceMaster => ClanMemberGrade.Common_President,
            _ => ClanMemberGrade.Member,
        };
        return info;
    }
}

namespace Game.Features.Clans;

public sealed partial class ClanService
{
    public delegate void OnClanChatList(QuorinsResult result, List<ClanChatInfo>? clanChatList);

    /// <summary>The answer may also bring what stands above the chat.</summary>
    public static void RequestGetClanChatList(long clanIdx, OnClanChatList onClanChatList) => Talk(ZRServiceAddress.url_requestGetClanChatList, Speech(clanIdx), onClanChatList);

    /// <param name="isRepeated">No answer came when the player said it before, but the clan may have heard him.</param>
    public static void RequestSendClanChat(long clanIdx, string message, bool isRepeated, OnClanChatList onClanChatList)
    {
        var body = Speech(clanIdx);
        body["MESSAGE"] = message;
        if (isRepeated)
            body["REPEATED"] = true;
        Talk(ZRServiceAddress.url_requestSendClanChat, body, onClanChatList);
    }

    /// <summary>All fine options of a piece of gear are of the best.</summary>
    public static void RequestClanMessageOptionGear(int gearId) => Tell(ZRServiceAddress.url_requestClanOptionGear, Body(("ID", gearId)));

    public static void RequestClanMessageCostumeCollection(int count) => Tell(ZRServiceAddress.url_requestCostumeCount, Body(("COUNT", count)));

    public static void RequestClanMessageBioArchive(int level) => Tell(ZRServiceAddress.url_requestBioArchive, Body(("LEVEL", level)));

    /// <summary>The people of the gym speak the language that the game is in.</summary>
    static JsonData Speech(long clanIdx) => Body(("CLAN_IDX", clanIdx), ("LANGUAGE", $"{QuorinsLocale.userLanguage}"));

    static void Talk(string path, JsonData body, OnClanChatList onClanChatList) => Ask(path, body, (result, answer) =>
    {
        if (answer != null && answer.ContainsKey("MESSAGE"))
            ClanManager.instance.clanInfo?.clanmessage = (string)answer["MESSAGE"];
        onClanChatList(result, answer.ToObject<List<ClanChatInfo>>("CHAT_LIST_RESULT"));
    }, quiet: true);
}

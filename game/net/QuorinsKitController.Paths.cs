namespace Game.Net;

/// <summary>Which requests wait how.</summary>
public sealed partial class QuorinsKitController
{
    /// <summary>Queued, but the player may go on meanwhile. The lobby asks for its boxes by itself, and must not swallow a press for that.</summary>
    static readonly HashSet<int> ignoreBlockInputSet = Hashes(
        "R3/CheckGameVersion", "Character/RequestCreateCharacter", "Game/requestGameData", "GameAuth/Login",
        "DivisionLeague/RequestPrevReward", "Stamp/Event", "UserData/DownloadUserData", "Mail/DownloadMailList",
        "Mail/GetUnreadMailCount", "GameItem/DeleteExpiredGameitem", "RevengeMatch/requestMatchLog",
        "SystemMessage/RequestMessageList", "SystemMessage/RequestSystemMessageList", "SystemMessage/RequestGameMessageList",
        "TimeBox/RequestTimeBoxInfo");

    /// <summary>The player waits without being shown so.</summary>
    static readonly HashSet<int> hideWaitResponseUISet = Hashes("ChallengerMatch/requestMatchPlayer", "Clan/RequestGetClanChatList");

    /// <summary>Sent at once, beside the queue, and never again.</summary>
    static readonly HashSet<int> backgroundSet = Hashes(
        "Clan/RequestGetClanChatList", "SystemMessage/RequestGameMessageList", "SystemMessage/RequestSystemMessageList",
        "Clan/RequestSendClanChat");

    public static bool IsIgnoreBlockInput(int hash) => ignoreBlockInputSet.Contains(hash);

    public static bool IsHideWaitResponseUI(int hash) => hideWaitResponseUISet.Contains(hash);

    public static bool IsBackgroundAction(string path) => backgroundSet.Contains(QuorinsWWW.Hash(path));

    static HashSet<int> Hashes(params IEnumerable<string> paths) => [.. paths.Select(QuorinsWWW.Hash)];
}

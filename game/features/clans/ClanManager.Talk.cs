namespace Game.Features.Clans;

public sealed partial class ClanManager
{
    const string CLAN_LAST_CHAT_TIME = "CLAN_LAST_CHAT_TIME";

    /// <summary>The newest line that is known.</summary>
    public ClanChatInfo? lastClanChatInfo { get; private set; }

    /// <summary>The player has not seen it.</summary>
    public bool isNewClanChatMessage => lastClanChatInfo is { } last && lastClanChatTimeTick < last.SubmitDateTime.Ticks;

    static long lastClanChatTimeTick
    {
        get => long.TryParse(CommonUtil.GetString(CLAN_LAST_CHAT_TIME, "0"), CultureInfo.InvariantCulture, out var ticks) ? ticks : 0;
        set => CommonUtil.SetString(CLAN_LAST_CHAT_TIME, value.ToString(CultureInfo.InvariantCulture));
    }

    public void UpdateLastClanChatTimeTick()
    {
        if (lastClanChatInfo is { } last)
            lastClanChatTimeTick = last.SubmitDateTime.Ticks;
    }

    /// <param name="resultCallback">After a success only.</param>
    public void RequestGetClanChatList(Action<List<ClanChatInfo>> resultCallback) => ClanService.RequestGetClanChatList(ClanIdx, (result, lines) =>
    {
        if (result.isSuccess)
            Take(lines, resultCallback);
        else
            ClanRefusals.Tell(result);
    });

    /// <param name="failed">The words were not said.</param>
    public void RequestSendClanChat(string message, Action<List<ClanChatInfo>> resultCallback, Action failed) => ClanService.RequestSendClanChat(ClanIdx, message, (result, lines) =>
    {
        if (result.isSuccess)
        {
            Take(lines, resultCallback);
            return;
        }

        ClanRefusals.Tell(result, ClanRefusals.OfTalking);
        failed();
    });

    void Take(List<ClanChatInfo>? lines, Action<List<ClanChatInfo>> resultCallback)
    {
        lastClanChatInfo = lines?.MaxBy(line => line.SubmitDateTime) ?? lastClanChatInfo;
        resultCallback(lines ?? []);
    }
}

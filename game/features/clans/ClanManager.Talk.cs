namespace Game.Features.Clans;

public sealed partial class ClanManager
{
    const string CLAN_LAST_CHAT_TIME = "CLAN_LAST_CHAT_TIME";

    /// <summary>What the player said last, as long as nobody knows whether the clan has heard it.</summary>
    string _unanswered = "";

    /// <summary>The newest line that is known.</summary>
    public ClanChatInfo? lastClanChatInfo { get; private set; }

    /// <summary>The player has not seen it.</summary>
    public bool isNewClanChatMessage => lastClanChatInfo is { } last && lastClanChatTimeTick < last.SubmitDateTime.Ticks;

    /// <summary>Somebody came or went, or the clan has reached something: what a screen tells of it has changed.</summary>
    public event Action? OnNews;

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
    public void RequestGetClanChatList(ClanService.OnClanChatList resultCallback) => ClanService.RequestGetClanChatList(ClanIdx, (result, clanChatList) =>
    {
        if (result.isSuccess)
            Take(result, clanChatList, resultCallback);

        // No press has asked for it. What a bad line has lost comes with the next question.
        else if (result.refusal != null)
            ClanRefusals.Tell(result);
    });

    /// <param name="resultCallback">After a failure, too: the words were not said.</param>
    public void RequestSendClanChat(string message, ClanService.OnClanChatList resultCallback)
    {
        var known = lastClanChatInfo?.SubmitDateTime ?? default;
        ClanService.RequestSendClanChat(ClanIdx, message, isRepeated: message == _unanswered, (result, clanChatList) =>
        {
            if (result.isSuccess || result.refusal != null)
                End(result, clanChatList);

            // Only the answer may have been lost.
            else
                ClanService.RequestGetClanChatList(ClanIdx, (now, lines) =>
                {
                    var wasSaid = lines?.Exists(line => isMe(line.member_idx) && line.Message == message && line.SubmitDateTime > known) == true;
                    End(wasSaid ? now : result, lines);
                });
        });

        void End(QuorinsResult result, List<ClanChatInfo>? clanChatList)
        {
            _unanswered = result.isSuccess || result.refusal != null ? "" : message;
            if (!result.isSuccess)
                ClanRefusals.Tell(result, ClanRefusals.OfTalking);
            Take(result, clanChatList, resultCallback);
        }
    }

    void Take(QuorinsResult result, List<ClanChatInfo>? clanChatList, ClanService.OnClanChatList resultCallback)
    {
        var known = lastClanChatInfo?.SubmitDateTime ?? DateTime.MaxValue;
        lastClanChatInfo = clanChatList?.MaxBy(line => line.SubmitDateTime) ?? lastClanChatInfo;
        resultCallback(result, clanChatList);
        if (clanChatList?.Exists(line => line.SubmitDateTime > known && line.MessageType != ClanMessageType.Normal) == true)
            OnNews?.Invoke();
    }
}

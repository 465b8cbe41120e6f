using System.Text;

namespace Server;

/// <summary>Boxers as they were: new gear and further training don't reach them. Features keep the id, and answers carry the address.</summary>
public static class SavedBoxers
{
    /// <summary>Keeps a boxer as he is now for so many days, and answers the id of the document.</summary>
    public static string SaveBoxer(this Account account, int boxerId, int days) => account.Home.Documents.Put(JsonMapper.ToJson(account.ToOpponent(boxerId)), days);

    /// <summary>None when he is gone. Only his sparring is that of today.</summary>
    public static MatchUserProfile? FindBoxer(this AccountStore accounts, string id)
    {
        var boxer = id.Length > 0 && accounts.Documents.Get(id) is { } text ? JsonMapper.ToObject<MatchUserProfile>(Encoding.UTF8.GetString(text)) : null;
        if (boxer?.Character_preset_data is { } entered && accounts.Find(boxer.MemberIdx)?.Get<Boxers>().Find(entered.Character_id) is { } now)
            (entered.SPR_Buff_ID, entered.SPR_Buff_expired_date) = (now.SPR_Buff_ID, now.SPR_Buff_expired_date);
        return boxer;
    }
}

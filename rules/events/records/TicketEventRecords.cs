namespace Rules.Events.Records;

/// <summary>What can bring tickets.</summary>
public enum Ticket_Event_MissionID
{
    Challenge_Match_Win = 10001, Gym_Training, Progress_Knockout_Mode = 10004, Purchase_Staff, Purchase_RotationShop, Progress_Clan_Donation, Consume_Coin = 10009,
    Use_OptionTicket = 10011, Use_KnockoutCoin, Use_ClanCoin,
    Arcade_Match_Win = 10101, Open_Box, Skill_Training, Glove_LevelUp,
}

/// <summary>An event in which what one does brings tickets.</summary>
public sealed record TicketEventHeader(int daily_max_count, string title_str_key);

/// <summary>One thing that brings them.</summary>
/// <param name="mission_id">What.</param>
/// <param name="mission_id_strkey">Its text has a place for the times.</param>
/// <param name="point">So many tickets.</param>
/// <param name="mission_value">For so many times.</param>
/// <param name="limit_cnt">So often a day; 0 for always.</param>
public sealed record TicketEventMission(Ticket_Event_MissionID mission_id, string mission_id_strkey, int point, int mission_value = 1, int limit_cnt = 0);

/// <summary>How often somebody did it on a day.</summary>
public sealed class TicketEventMissionInfo
{
    [JsonAttrib] public Ticket_Event_MissionID mission_id { get; set; }
    [JsonAttrib] public long value_count { get; set; }
    [JsonAttrib] public DateTime log_date { get; set; }
}

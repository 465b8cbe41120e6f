/*
 * Carries one player's row on a rival league's board as plain values marked for JSON; the texts
 * start empty, so a fresh row holds no null.
 */
namespace Rules.Leagues.Records;

/// <summary>A player on the board of a rival league.</summary>
public sealed class RivalBoardInfo
{
    [JsonAttrib] public long member_idx { get; set; }
    [JsonAttrib] public string USER_NAME { get; set; } = "";
    [JsonAttrib] public string THUMBNAIL_URL { get; set; } = "";
    [JsonAttrib] public string COUNTRY { get; set; } = "";
    [JsonAttrib] public int score { get; set; }
    [JsonAttrib] public int profile_frame_id { get; set; }
    [JsonAttrib] public int profile_nick_id { get; set; }
}

/*
 * Holds the row of one computer opponent: who he is, what he wears and knows, how strong he is and
 * which punches he likes. Columns fill the fields, with an attribute where the column's name
 * differs, and StatLevels adds the plain stat levels. Prepare later makes stats, gear and skills
 * from these values, so a change to their fields after that has no effect until it runs again.
 */
namespace Rules.Fight.Ai;

/// <summary>An opponent of the game's own who stands in for a player.</summary>
/// <remarks>MatchBotData.cs: his row. MatchBotData.Profile.cs: what follows from it.</remarks>
public sealed partial class MatchBotData : StatLevels
{
    public int Botidx;
    [Column("DivisionGrade")] public int _divisionGrade;
    [Column("LeaderScore")] public int _leaderScore;
    public string Name = "";
    public long GoldMin;
    public long GoldMax;
    public int Level;
    public string ThumbnailURL = "";
    [Column("NationalityType")] public string NationailityType = "";
    public string ProfileData_Message = "";
    /// <summary>
    /// Stamped on his gear and skill slots, and handed to ApplySponsor together with his VIP.
    /// </summary>
    public int CharacterID;
    public bool IsShow;
    public string AiStyle = "";
    /// <summary>
    /// Goes ahead of the other presets when the gear is made, which makes it the equipped glove.
    /// </summary>
    [Column("Glove_MainPreset_ID")] public int GloveMainPresetId;
    [Column("Gears_Preset_ID_List")] public List<int> subGlovePresets = [];
    [Column("VIPID")] public int Vipid;
    public int VipLv;

    // Ids, and three levels for each of them.
    [Column("SkillSet")] public List<int> _skillSet = [];
    [Column("SkillSetLv")] public List<int> _skillSetLevel = [];
    [Column("ClanSkillSet")] public string _clanSkillSet = "";
    [Column("ClanSkillSetLv")] public string _clanSkillSetLevel = "";
    /// <summary>
    /// Compared with the CostumeSetIdx of the sets, so it is a key and not a position.
    /// </summary>
    [Column("CostumeSetIdx")] public int CostumeIdx;
    public int SuperRich_House;
    public int SuperRich_Vehicle;
    public int SuperRich_Staff;
    /// <summary>
    /// The critical levels stand between the combination and speed levels when Prepare fills Stats.
    /// </summary>
    public int CriticalJab;
    public int CriticalHook;
    public int CriticalUppercut;

    // What training adds.
    public int Tstat_PowerJab;
    public int Tstat_PowerHook;
    public int Tstat_PowerUppercut;
    public int Tstat_ResistJab;
    public int Tstat_ResistHook;
    public int Tstat_ResistUppercut;
    public int Tstat_CombinationJab;
    public int Tstat_CombinationHook;
    public int Tstat_CombinationUppercut;
    public int Tstat_SpeedJab;
    public int Tstat_SpeedHook;
    public int Tstat_SpeedUppercut;
    public int Tstat_Health;
    public int Tstat_Recovery;
    /// <summary>
    /// These six form a run of their own in Prepare, starting at SPEED_DOWN_JAB.
    /// </summary>
    public int Tstat_SpeedDownJab;
    public int Tstat_SpeedDownHook;
    public int Tstat_SpeedDownUppercut;
    public int Tstat_CombinationDownJab;
    public int Tstat_CombinationDownHook;
    public int Tstat_CombinationDownUppercut;

    // How likely each side and punch is.
    public int Preference_Direction;
    /// <summary>
    /// This and the next two decide whether there is a preference at all. If they add up to 0,
    /// GetDefaultAttackPreference gives null even when Preference_Direction is set; with 50, 30 and
    /// 20 it returns them along with the side.
    /// </summary>
    public int Preference_Jab;
    public int Preference_Hook;
    public int Preference_Uppercut;
    public int Preference_CountJab;
    public int Preference_CountHook;
    public int Preference_CountUppercut;
    public int Preference_JabJab;
    public int Preference_JabHook;
    public int Preference_JabUppercut;
    public int Preference_HookJab;
    public int Preference_HookHook;
    public int Preference_HookUppercut;
    public int Preference_UppercutJab;
    public int Preference_UppercutHook;
    public int Preference_UppercutUppercut;

    /// <summary>None for somebody who has no favourite punch.</summary>
    public AiAttackData? GetDefaultAttackPreference() => Preference_Jab + Preference_Hook + Preference_Uppercut == 0 ? null
        : new() { side = Preference_Direction, jab = Preference_Jab, hook = Preference_Hook, uppercut = Preference_Uppercut };
}

namespace Rules.Modes;

/// <summary>Kinds of match whose buttons the server can close or take away.</summary>
public enum eDisableObjectType
{
    NONE = -1, DEFENCE_RERCORD = 1001, GROUP_MATCH, KNOCKOUT, PROMOTER_MATCH, EVENT_MODE, RIVAL_LEAGUE, BATTLE_LABORATORY,
}

/// <summary>What the server says of such a button.</summary>
public sealed class ChallengeModeButtonState
{
    [JsonAttrib] public int game_mode_index { get; set; }
    [JsonAttrib] public bool button_activated_state { get; set; }
    [JsonAttrib] public bool button_shown_state { get; set; }
}

/// <summary>Parts of the game that the server can close, and the scenes that belong to each.</summary>
public static class FeatureSwitches
{
    static readonly Dictionary<string, string[]> _scenes = new()
    {
        ["GYM_ON"] = ["HealthClubMode", "HealthClubSparringMode"], ["KOUT_ON"] = ["KnockoutMode"], ["CLANMATCH_ON"] = ["ClanBattleMain", "ClanBattlePlay"],
        ["POTENTIAL_BTN_ON"] = ["GearPotentialPowerMain"], ["MASTERLEAGUE_ON"] = ["MasterLeagueHub"], ["OPTION_CHANGE_BTN"] = ["GearOptionChangeMode"],
        ["MASTERY_BTN_ON"] = ["CharacterMastery"], ["TAGMATCH_BTN_ON"] = ["BattleLaboratoryTagMatchMain"],
        // Closes no screen, but the news of who leads the masters.
        [MastersNews] = [],
    };

    public const string MastersNews = "MASTERLEAGUE_TOPRANK_ON";

    /// <summary>Closes the work on options of gear, wherever there is a button for it.</summary>
    public const string NoGearModify = "DISABLE_GEAR_MODIFY";

    /// <summary>Matches leave records that can be watched.</summary>
    public const string SavesReplays = "REPLAY_SAVE";

    public static IReadOnlyCollection<string> Keys => _scenes.Keys;

    /// <summary>The switch of a scene; none for most.</summary>
    public static string? KeyOf(string scene) => _scenes.FirstOrDefault(pair => pair.Value.Contains(scene)).Key;
}

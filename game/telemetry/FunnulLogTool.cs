/*
 * Sends each step of a newcomer's way once per device. LogManager asks Create for the tool and
 * goes without it on null. The constructor stores the version and fills a table from action to
 * function; UserAction then drops steps already marked in LocalStore, lets the base class handle
 * the others and marks them.
 */
using static Game.Telemetry.LogBase.ActionName;

namespace Game.Telemetry;

/// <summary>
/// Tells the analytics how far new players come: each step once on a device. Whoever played before this list of steps was made is left out,
/// as he would seem to begin in the middle.
/// </summary>
public sealed class FunnulLogTool : LogBase
{
    /// <summary>Goes up when the steps change.</summary>
    const int Version = 15;

    const string KeyNameVersion = "Analytics/Funnel/Version";

    FunnulLogTool()
    {
        // From now on Create goes by this number alone, so a player who has since got a token
        // keeps the tool, while a raised Version shuts out devices that hold the old one.
        LocalStore.SetInt(KeyNameVersion, Version);
        On("", OPTION_QUALITY_CHANGE, SPLASH_PLAY, SERVER_CHECK, RESOURCE_CHECK, RESOURCE_DOWNLOAD, AUTH, GOOGLE_PLAY_CHECK, GOOGLE_PLAY_INIT, GAME_MANAGER_INIT,
            ADMEDIATION_INIT, ALREADY_PROFILE, INTRO_CUTSCENE_INIT, INTRO_CUTSCENE01, INTRO_CUTSCENE01_SKIP, INTRO_CUTSCENE02, INTRO_CUTSCENE02_SKIP,
            INTRO_CUTSCENE03, INTRO_CUTSCENE04);
        // LogManager shifts the numbers of the first marks: 902 - 901 + 909 arrives as
        // INDICATOR_END_910.
        On("", [.. Between(TUTORIAL_CONTROL_JAB_L, TUTORIAL_CONTROL_C12), .. Between(TUTORIAL_END_01, INDICATOR_END_910)]);
        // Same order as the values of LogManager.Training: three about coach and skill points,
        // then nine lessons. Change both together.
        const string Training = "skillpoints_training,skillpoints_used,skillpoints_all,tutorial_clear_9,tutorial_clear_10,tutorial_clear_13,tutorial_clear_14,"
            + "tutorial_clear_15,tutorial_clear_16,tutorial_clear_18,tutorial_clear_19,tutorial_clear_20";
        On("tutorial_clear_15,tutorial_clear_16,tutorial_clear_18,tutorial_clear_19", TUTORIAL_END_12);
        On("tutorial_clear_21", TUTORIAL_END_13);
        On(Training, TUTORIAL_END_21);
        On($"player_level,player_starpoint,{Training}", [.. Between(ACHIEVEMENT_END_500007, ACHIEVEMENT_END_500011)]);
        On("flatform_kind", SIGN_UP, LOGIN_END);
        On("player_hp", TUTORIAL_CONTROL);
        On("bodytype", CHARACTER_BODYTYPE, CHARACTER_CREATE);
        On("validates", CHARACTER_NAME);
        // The first argument becomes the key; its value is True only for a signed-in player with a
        // name.
        actionFuncTable[CHECK_STAUS_USER_AFTER_ADMEDIATION_INIT] = (name, args) =>
        {
            if (args is [var kind, ..])
                Tell($"{name}", new() { [kind] = $"{GameService.memberIdx != 0 && AccountDataManager.UserData is { Name.Length: > 0 }}" });
        };
        foreach (var action in (ActionName[])[COMMUNITY_BTN01_CLICK, COMMUNITY_BTN02_CLICK, INVITE_POPUP_OPEN, INVITE_LINK_SEND])
            actionFuncTable[action] = (name, args) => Tell(args is [var language, ..] ? $"{name}_{language}" : "");
    }

    /// <summary>Null for those who played before.</summary>
    public static FunnulLogTool? Create() => LocalStore.Has(KeyNameVersion) ? LocalStore.GetInt(KeyNameVersion) == Version ? new() : null : GameService.hasGameToken ? null : new();

    public override void UserAction(ActionName action, string[] args)
    {
        var key = $"Analytics/Funnel/{action}";
        if (!IsTrackingEvent(action) || LocalStore.GetInt(key) != 0)
            return;

        base.UserAction(action, args);
        // Marked only after the base call, so a step whose handling throws can be told again.
        LocalStore.SetInt(key, 1);
    }
}

/*
 * Reports actions every time they happen, with no memory of earlier ones. The constructor does all
 * the work: it fills the inherited table, giving plain actions a list of parameter names and the
 * others a function of their own. LogManager creates the tool in Init and then passes it each
 * action, including those queued before.
 */
using static Game.Telemetry.LogBase.ActionName;

namespace Game.Telemetry;

/// <summary>Tells the analytics of what players do, each time.</summary>
public sealed class GameLogTool : LogBase
{
    public GameLogTool()
    {
        On("", REPLAY_VIEW_SUCCESS, REPLAY_VIEW_FAIL, STARTERPACK_POPUP_OPEN_AUTO, STARTERPACK_POPUP_OPEN_MANUAL, STARTERPACK_POPUP_CLOSE_AUTO,
            STARTERPACK_POPUP_CLOSE_MANUAL, FACEBOOK_POPUP_OPEN_AUTO, FACEBOOK_POPUP_CLOSE_AUTO, OBB_ERROR, PERMISSION_GRANTED, PERMISSION_DENIED,
            BLINDMATCHPOPUP_OPEN, BLINDMATCH_PLAY_SUCCESS, BLINDMATCH_PLAY_FAIL, SYSMESSAGE_INFOPOPUP_GOSHOP, SYSMESSAGE_INFOPOPUP_BUTTON_GOSHOP,
            PUSH_AGREE_SHOW, PUSH_AGREE_OK, PUSH_AGREE_CANCEL, SUBMATCH_BUTTON_USE, GROUPMATCH_BUTTON, GROUPMATCH_START, DEADLINE_POPUP_BUY);
        On("", [.. Between(SPONSOR_MAIN_VIEW_EVENT_RENEWAL, SPONSOR_GEARPOPUP_GOGEAR), .. Between(ADNET_EVENT_BEGIN, ADNET_VIDEO_LEFT),
            .. Between(MATCH_RESULT_ENTER, MATCH_RESULT_FINISH_AD)]);
        // Callers pass bare values without names, so the order of the names here has to agree with
        // the order of their arguments.
        On("player_level,player_tag,player_starpoint,player_skillpoint_extra,player_skillponit_exhausted,skill_id", SKILL_PREVIEW);
        On("player_level,player_starpoint,gear_id", GEAR_MAXLEVEL);
        On("player_level,player_tag,player_starpoint,player_stanceslot,player_skillslot01,player_skillslot02,player_skillslot03,player_skillpoint_extra,player_skillponit_exhausted", SKILL_HELP);
        On("player_level,player_tag,player_starpoint,path", LEAGUE_LEADERBOARD);
        On("path,player_tag,view_target", PROFILE_VIEW);
        On("getbox", GAME_GETBOX);
        On("player_level,player_tag,player_starpoint,record_new_win,record_new_lose,record_all_win,record_all_lose", DEFENSERECORD_VIEW);
        On("player_level,player_tag,player_starpoint,record_match_result", REPLAY_VIEW);
        On("mode_kind", SHARE_DONE, SHARE_SKIP);
        On("flatform_kind", FACEBOOK_POPUP_CONNECT);
        On("productId", STARTERPACK_POPUP_BUY_AUTO, STARTERPACK_POPUP_BUY_MANUAL, STARTERPACK_SHOP_BUY);
        On("ad_name", ADNET_VIDEO_START, ADNET_VIDEO_REWARD, ADNET_FUNCTION_SHOW, ADNET_FUNCTION_USE);
        On("Status", APP_TRACKING_TRANPARENCY_REQUEST, APP_TRACKING_TRANPARENCY_RESULT);

        // No argument sends no parameters, one goes under "Parameter", and with two or more the
        // first is the key, the second the value and the rest are ignored.
        foreach (var action in Between(UI_RENEWAL_TOUCH_MANAGE_CHARACTER_BUTTON, UI_TOUCH_EVENT_MODE_CRM_PURCHASE_BUTTON))
            actionFuncTable[action] = (name, args) =>
                Tell($"{name}", args switch { [] => null, [var value] => new() { ["Parameter"] = Typed(value) }, [var key, var value, ..] => new() { [key] = Typed(value) } });
        // The sponsor's number becomes part of the event's name: "7" gives SPONSOR_OPTIONCHANCE_7.
        foreach (var action in Between(SPONSOR_OPTIONCHANCE, SPONSOR_INFO_VIEW_EVENT_UNRENEWED))
            actionFuncTable[action] = (name, args) => Tell(args is [var sponsor, ..] && int.TryParse(sponsor, out _) ? $"{name}_{sponsor}" : "");
        // Only the first two arguments count: "12" and "3" give the itemid 12_3.
        foreach (var action in (ActionName[])[OPTION_CHANGE_USE, OPTION_VALUECHANGE_USE])
            actionFuncTable[action] = (name, args) => Tell(args.Length > 0 ? $"{name}" : "", new() { ["itemid"] = string.Join('_', args.Take(2)) });
        // One call can send several events, one for each button in the arguments. Should a range
        // above cover this action too, this function wins, as it is assigned later.
        actionFuncTable[UI_TOUCH_EVENTS_ALARMSEQUENCE] = (_, args) =>
        {
            foreach (var button in args)
                Tell(int.TryParse(button, out var number) ? $"{(eEventButtonType)number}" : "");
        };
        // Ignores the arguments and reads the account when the function runs, so a queued view
        // reports the level at hand-over; without account data both values are 0.
        actionFuncTable[PHOTOMATCH_VIEW] = (name, _) => Tell($"{name}", new()
        {
            ["player_level"] = AccountDataManager.UserData?.Level ?? 0, ["player_starpoint"] = AccountDataManager.UserData?.LeaderScore ?? 0,
        });
    }

    /// <summary>Buttons of the lobby. The names are those of the events.</summary>
    public enum eEventButtonType
    {
        /// <summary>
        /// Callers send these as numbers counted from 0, so "2" means the LOGIN name; changing the
        /// order changes which event is told.
        /// </summary>
        None, UI_TOUCH_EVENTS_ALARMSEQUENCE_NOTICE, UI_TOUCH_EVENTS_ALARMSEQUENCE_LOGIN, UI_TOUCH_EVENTS_ALARMSEQUENCE_MISSION,
    }
}

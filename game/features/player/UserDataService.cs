namespace Game.Features.Player;

/// <summary>Asks for the player's own data, and for the profiles of others.</summary>
public sealed class UserDataService : ServiceBase
{
    /// <summary>Brings currencies and stamina up to date.</summary>
    public static void RequestDownloadUserData(Action<QuorinsResult>? result = null) =>
        Do(ZRServiceAddress.url_requestDownloadUserData, null, result, quiet: true);

    public static void RequestChangeUserIntro(string msg, Action<QuorinsResult>? result) =>
        Do(ZRServiceAddress.url_requestChangeUserIntroduction, Body(("USER_INTRO_MSG", msg)), result);

    /// <summary>A player with their main boxer.</summary>
    public static void RequestUserProfileData(long memberIdx, Action<QuorinsResult, UserProfileData?>? result) =>
        RequestUserProfileData(memberIdx, characterId: 0, result);

    public static void RequestUserProfileData(long memberIdx, int characterId, Action<QuorinsResult, UserProfileData?>? result)
    {
        var body = Body(("TARGET_MEMBER_IDX", memberIdx));
        if (characterId != 0)
            body["CHARACTER_ID"] = characterId;

        Ask(ZRServiceAddress.url_requestProfile, body, "PICKED_NPC_DATA", result);
    }

    /// <summary>How a player fights, for the AI that stands in for them.</summary>
    public static void RequestGamePlayData(long memberIdx, Action<QuorinsResult, GamePlayData?>? result) =>
        Ask(ZRServiceAddress.url_requestPlayedUserData, Body(("TARGET_MEMBER_IDX", memberIdx)), "GAME_PLAY_DATA", result, quiet: true);
}

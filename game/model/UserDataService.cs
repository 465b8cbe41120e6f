namespace Game.Model;

/// <summary>Asks for the player's own data, and for the profiles of others.</summary>
public sealed class UserDataService : ServiceBase
{
    /// <summary>Brings currencies and stamina up to date.</summary>
    public static void RequestDownloadUserData(Action<QuorinsResult>? result = null) =>
        SendAndReset(ZRServiceAddress.url_requestDownloadUserData, GetInputJsonData(), result);

    public static void RequestChangeUserIntro(string msg, Action<QuorinsResult>? result)
    {
        var body = GetInputJsonData();
        body["USER_INTRO_MSG"] = msg;
        SendAndReset(ZRServiceAddress.url_requestChangeUserIntroduction, body, result);
    }

    /// <summary>A player with their main boxer.</summary>
    public static void RequestUserProfileData(long memberIdx, Action<QuorinsResult, UserProfileData?>? result) =>
        RequestUserProfileData(memberIdx, characterId: 0, result);

    public static void RequestUserProfileData(long memberIdx, int characterId, Action<QuorinsResult, UserProfileData?>? result)
    {
        var body = GetInputJsonData();
        body["TARGET_MEMBER_IDX"] = memberIdx;
        if (characterId != 0)
            body["CHARACTER_ID"] = characterId;

        Ask(ZRServiceAddress.url_requestProfile, body, "PICKED_NPC_DATA", result);
    }

    /// <summary>How a player fights, for the AI that stands in for them.</summary>
    public static void RequestGamePlayData(long memberIdx, Action<QuorinsResult, GamePlayData?>? result)
    {
        var body = GetInputJsonData();
        body["TARGET_MEMBER_IDX"] = memberIdx;
        Ask(ZRServiceAddress.url_requestPlayedUserData, body, "GAME_PLAY_DATA", result);
    }

    static void SendAndReset(string path, JsonData body, Action<QuorinsResult>? result) =>
        QuorinsKitController.Instance.SendPacket(path, body, (end, _, answer) =>
        {
            if (end.isSuccess)
                AccountDataManager.instance.ResetData(answer);

            result?.Invoke(end);
        });

    static void Ask<T>(string path, JsonData body, string key, Action<QuorinsResult, T?>? result) where T : class =>
        QuorinsKitController.Instance.SendPacket(path, body, (end, _, answer) =>
            result?.Invoke(end, end.isSuccess ? answer.ToObject<T>(key) : null));
}

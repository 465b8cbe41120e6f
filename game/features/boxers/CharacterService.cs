namespace Game.Features.Boxers;

/// <summary>
/// Makes the player's first boxer, and changes the name and country of their profile. Whoever asks tells of a refusal.
/// </summary>
public sealed class CharacterService : ServiceBase
{
    /// <summary>The face item names the boxer. The greeting is shown in the profile.</summary>
    public static void RequestCreateCharacter(string name, string reply, string country, InventoryItem face, int hairColor, Action<QuorinsResult>? result) => Do(
            ZRServiceAddress.url_requestCreateCharacter,
            Body(("NAME", name), ("COUNTRY", country), ("REPLY", reply), ("FACE", ToNode(face)), ("HAIR_COLOR", hairColor),
                ("RECOMMEND_USER_IDX", InviteLinkTool.GetInviter(InviteLinkTool.m_inviterIdxKey))),
            result, quiet: true);

    /// <summary>A free name; empty when the server has none.</summary>
    public static void RequestRecommentNickname(Action<QuorinsResult, string>? result) => Ask<string>(
        ZRServiceAddress.url_requestRecommendNickname, null, "NICKNAME", (end, name) => result?.Invoke(end, name ?? ""), quiet: true);

    /// <summary>The server decides whether a name is allowed and free; its code says why not.</summary>
    public static void RequestCheckDuplicatedName(string name, Action<QuorinsResult>? result) =>
        Do(ZRServiceAddress.url_requestValidateNickname, Body(("USER_NAME", name)), result, quiet: true);

    /// <summary>The text that says what is wrong with a name; none where it is not to blame.</summary>
    public static string? FaultOfName(QuorinsResult result) => result.refusal switch
    {
        ExceptionCodes.SPAM_CHARACTER_NAME => "Register_BadName_Spam",
        ExceptionCodes.DUPLICATED_CHARACTER_NAME => "Server_ErrorCode_15003",
        ExceptionCodes.OWN_CHARACTER_NAME => "Server_ErrorCode_15005",
        ExceptionCodes.INVALID_CHARACTER_NAME => "Register_BadName_Invalid",
        _ => null,
    };

    /// <summary>Changes "CHANGE_NAME" or "CHANGE_COUNTRY"; the product pays for it.</summary>
    public static void RequestChangeUserProfile(int productId, string changeDataKey, string changeData, Action<QuorinsResult>? result) =>
        Do(ZRServiceAddress.url_requestChangeUserProfile, Body(("PRODUCT_ID", productId), (changeDataKey, changeData)), answer =>
        {
            if (answer.isSuccess)
                DivisionLeagueManager.instance.OnProfileChange();
            result?.Invoke(answer);
        }, quiet: true);
}

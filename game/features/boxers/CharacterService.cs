namespace Game.Features.Boxers;

/// <summary>Makes the player's first boxer, and changes the name and country of their profile.</summary>
public sealed class CharacterService : ServiceBase
{
    /// <summary>The face item names the boxer. The greeting is shown in the profile.</summary>
    public static void RequestCreateCharacter(
        string name, string reply, string country, int faceItemId, Action<QuorinsResult, int>? result)
    {
        var body = GetInputJsonData();
        body["NAME"] = name;
        body["COUNTRY"] = country;
        body["REPLY"] = reply;
        body["FACE"] = ToNode(new InventoryItem { id = faceItemId });
        Send("Character/RequestCreateCharacter", body, (end, answer) =>
        {
            if (end.isSuccess)
                AccountDataManager.instance.ResetData(answer!);

            result?.Invoke(end, faceItemId);
        });
    }

    /// <summary>A free name; empty when the server has none.</summary>
    public static void RequestRecommentNickname(Action<QuorinsResult, string>? result) =>
        Send("Character/RequestRecommendNickname", GetInputJsonData(), (end, answer) =>
            result?.Invoke(end, end.isSuccess && answer.ContainsKey("NICKNAME") ? (string)answer!["NICKNAME"] : ""));

    /// <summary>The server decides whether a name is allowed and free; its code says why not.</summary>
    public static void RequestCheckDuplicatedName(string name, Action<QuorinsResult>? result)
    {
        var body = GetInputJsonData();
        body["USER_NAME"] = name;
        Send("Character/requestCheckValidateNickname", body, (end, _) => result?.Invoke(end));
    }

    /// <summary>Changes "CHANGE_NAME" or "CHANGE_COUNTRY"; the product pays for it.</summary>
    public static void RequestChangeUserProfile(int productId, string changeDataKey, string changeData, Action<QuorinsResult>? result)
    {
        var body = GetInputJsonData();
        body["PRODUCT_ID"] = productId;
        body[changeDataKey] = changeData;
        Send("Character/requestChangeUserProfile", body, (end, answer) =>
        {
            if (end.isSuccess)
                AccountDataManager.instance.ResetData(answer!);

            result?.Invoke(end);
        });
    }

    static void Send(string path, JsonData body, Action<QuorinsResult, JsonData?> onEnd) =>
        QuorinsKitController.Instance.SendPacket(path, body, (end, _, answer) => onEnd(end, answer));
}

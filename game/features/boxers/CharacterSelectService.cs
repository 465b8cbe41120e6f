namespace Game.Features.Boxers;

/// <summary>Says which boxer leads and which one defends.</summary>
public sealed class CharacterSelectService : ServiceBase
{
    /// <summary>The leader fights when nobody else is chosen. The server wants to know how strong the boxer is now.</summary>
    public static void ChangeCharacterLeader(int targetCharId, Action<QuorinsResult, List<PresetChacterInfo>?>? result) =>
        Choose(ZRServiceAddress.url_requestSelectMainCharacter, targetCharId, result);

    public static void ChangeCharacterDefender(int targetCharId, Action<QuorinsResult, List<PresetChacterInfo>?>? result) =>
        Choose(ZRServiceAddress.url_requestSelectDefenseCharacter, targetCharId, result);

    /// <summary>Fetches the presets again.</summary>
    public static void RefreshPresetData(Action<bool>? onResult) =>
        Send(ZRServiceAddress.url_requestSelectMainCharacter, Body(AccountDataManager.UserData?.MainCharacterID ?? 0), (result, answer) =>
        {
            if (result.isSuccess)
                Take(answer);

            onResult?.Invoke(result.isSuccess);
        });

    public static void RequestMyCharacterProfile(int targetCharId, Action<QuorinsResult, UserProfileData?>? callback) =>
        Send(ZRServiceAddress.url_requestCharacterProfile, Body(targetCharId), (result, answer) =>
            callback?.Invoke(result, result.isSuccess ? answer.ToObject<UserProfileData>("CHARACTER_PROFILE_DATA") : null));

    static void Choose(string path, int targetCharId, Action<QuorinsResult, List<PresetChacterInfo>?>? result)
    {
        var body = Body(targetCharId);
        body["BATTLE_POINT"] = AccountDataManager.UserData is { } player ? UIStatsPopup.GetUITotalValue(player.StatSystem, targetCharId) : 0;
        Send(path, body, (end, answer) => result?.Invoke(end, end.isSuccess ? Take(answer) : null));
    }

    static JsonData Body(int characterId)
    {
        var body = GetInputJsonData();
        body["CHARACTER_ID"] = characterId;
        return body;
    }

    static List<PresetChacterInfo>? Take(JsonData? answer)
    {
        var presets = answer.ToObject<List<PresetChacterInfo>>("PRESET_CHARACTER_DATA");
        AccountDataManager.UserData?.InitPresetCharacterInfoList(presets);
        return presets;
    }

    static void Send(string path, JsonData body, Action<QuorinsResult, JsonData?> onEnd) =>
        QuorinsKitController.Instance.SendPacket(path, body, (end, _, answer) => onEnd(end, answer));
}

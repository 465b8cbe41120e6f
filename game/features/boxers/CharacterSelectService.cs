namespace Game.Features.Boxers;

/// <summary>Says which boxer leads and which one defends.</summary>
public sealed class CharacterSelectService : ServiceBase
{
    const string Presets = "PRESET_CHARACTER_DATA";

    /// <summary>The leader fights when nobody else is chosen. The server wants to know how strong the boxer is now.</summary>
    public static void ChangeCharacterLeader(int targetCharId, Action<QuorinsResult, List<PresetChacterInfo>?>? result) =>
        Ask(ZRServiceAddress.url_requestSelectMainCharacter, Choice(targetCharId), Presets, result);

    public static void ChangeCharacterDefender(int targetCharId, Action<QuorinsResult, List<PresetChacterInfo>?>? result) =>
        Ask(ZRServiceAddress.url_requestSelectDefenseCharacter, Choice(targetCharId), Presets, result);

    /// <summary>Fetches the presets again.</summary>
    public static void RefreshPresetData(Action<bool>? onResult) =>
        Do(ZRServiceAddress.url_requestSelectMainCharacter, Body(("CHARACTER_ID", AccountDataManager.UserData?.MainCharacterID ?? 0)),
            result => onResult?.Invoke(result.isSuccess));

    /// <summary>A new boxer brings clothes, gear and skills along: the client reads all of them again, as after a login.</summary>
    public static void LoadBoxers(Action done) => GameService.LoadGameData(0, null, (result, it) =>
    {
        if (!result.isSuccess)
            return;

        QuorinsInventory.Instance.Init(it);
        AccountDataManager.instance.Init(it);
        done();
    });

    public static void RequestMyCharacterProfile(int targetCharId, Action<QuorinsResult, UserProfileData?>? callback) =>
        Ask(ZRServiceAddress.url_requestCharacterProfile, Body(("CHARACTER_ID", targetCharId)), "CHARACTER_PROFILE_DATA", callback);

    static JsonData Choice(int characterId) => Body(
        ("CHARACTER_ID", characterId),
        ("BATTLE_POINT", AccountDataManager.UserData is { } player ? UIStatsPopup.GetUITotalValue(player.StatSystem, characterId) : 0));
}

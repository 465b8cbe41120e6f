namespace Game.Features.Boxers;

/// <summary>Says which boxer leads and which one defends.</summary>
public sealed class CharacterSelectService : ServiceBase
{
    const string Presets = "PRESET_CHARACTER_DATA";

    /// <summary>The player has a new boxer, and all that he brings along.</summary>
    public static event Action? onNewBoxer;

    /// <summary>The leader fights when nobody else is chosen. The server wants to know how strong the boxer is now.</summary>
    public static void ChangeCharacterLeader(int targetCharId, Action<QuorinsResult, List<PresetChacterInfo>?>? result) =>
        Ask(ZRServiceAddress.url_requestSelectMainCharacter, Choice(targetCharId), Presets, result);

    public static void ChangeCharacterDefender(int targetCharId, Action<QuorinsResult, List<PresetChacterInfo>?>? result) =>
        Ask(ZRServiceAddress.url_requestSelectDefenseCharacter, Choice(targetCharId), Presets, result);

    /// <summary>A new boxer brings clothes, gear and skills along: the client reads all of them again, as after a login.</summary>
    public static void LoadBoxers(Action? done = null) => GameService.LoadGameData(0, null, (result, it) =>
    {
        if (!result.isSuccess)
            return;

        QuorinsInventory.Instance.Init(it);
        AccountDataManager.instance.Init(it);
        CostumeSetManager.instance.Refresh();

        // The league takes it for a login, too: its next search brings whom it had found, for nothing.
        PlayerSearchMode.ResetBackup(it.Get(DivisionLeagueManager.LEAGUE_OPPONENT_WAITS));

        // He has trained before: that counts for masteries and achievements as well. For his masteries it also counts what others did.
        CharacterMasteryMissionManager.instance.RefreshTrainingData();
        CharacterMasteryMissionManager.instance.RefreshSubstoryData();
        AchievementManager.OnTrainingStats();
        CostumeCollectionManager.instance.RequestCostumeCollectionInfo(null);
        onNewBoxer?.Invoke();
        done?.Invoke();
    });

    static JsonData Choice(int characterId) => Body(
        ("CHARACTER_ID", characterId),
        ("BATTLE_POINT", AccountDataManager.UserData is { } player ? UIStatsPopup.GetUITotalValue(player.StatSystem, characterId) : 0));
}

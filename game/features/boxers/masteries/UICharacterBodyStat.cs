namespace Game.Features.Boxers.Masteries;

/// <summary>How hard and fast a boxer's body punches, and what breath it saves: by nature, and with his masteries.</summary>
public sealed class UICharacterBodyStat : SceneComponent
{
    public CharacterBodyStatData[] _characterBodyStatDataList = [];

    Dictionary<CostumeItemOption, CharacterBodyStatData> _characterBodyStatDict => field ??= _characterBodyStatDataList.ToDictionary(row => row._costumeBodyStatOption);

    /// <param name="tried">A mastery that counts as if he used it.</param>
    public void SetStatUI(int characterID, CharacterMasteryData? tried = null)
    {
        var options = CostumeItemTable.Instance.GetCostumeOptionElemList(CostumeItemTable.Instance.Get(characterID)?.optionID ?? 0) ?? [];
        var masteries = CharacterMasteryManager.instance.GetMasteryBodyStat(characterID, tried);
        foreach (var (place, option) in options.Index())
            _characterBodyStatDict.GetValueOrDefault(option.TypeID)?.SetBodyStat(option.ValueParam, masteries?.ElementAtOrDefault(place) ?? 0);
    }
}

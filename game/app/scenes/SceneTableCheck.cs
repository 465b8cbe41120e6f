namespace Velmora.SceneManagement;

/// <summary>A scene that names something missing opens halfway, or not at all.</summary>
public sealed class SceneTableCheck : IContentCheck
{
    public IEnumerable<string> Faults()
    {
        GameSceneTable.Release();
        var table = GameSceneTable.Instance;
        foreach (var scene in table.scenes)
        {
            if (!Enum.TryParse(scene.gameMode, out GameType _))
                yield return Fault($"there is no mode '{scene.gameMode}'");
            if (XmlUtil.IsValidString(scene.backgroundName) && table.GetBackground(scene.backgroundName) == null)
                yield return Fault($"there is no background '{scene.backgroundName}'");
            if (XmlUtil.IsValidString(scene.cameraMode) && table.GetCameraMode(scene.cameraMode) == null)
                yield return Fault($"there is no camera mode '{scene.cameraMode}'");
            if (XmlUtil.IsValidString(scene.titleStringId) && !StringTable.Instance.IsExist(scene.titleStringId, StringTable.DefaultLanguage))
                yield return Fault($"there is no text '{scene.titleStringId}'");

            string Fault(string what) => $"GameSceneTable: {scene.name}: {what}";
        }

        foreach (var name in Enum.GetNames<GameSceneType>().Skip(1).Where(name => !table.IsExistScene(name)))
            yield return $"GameSceneTable: there is no scene '{name}'";
        foreach (var place in PlacesOfTables().Distinct().Where(place => table.GetBackground(place) == null))
            yield return $"GameSceneTable: there is no background '{place}', so nobody would hear anything there";
        foreach (var panel in HelpTable.Items.Keys.Where(panel => !table.scenes.Any(scene => scene.panelName == panel)))
            yield return $"HelpTable: no screen has the panel '{panel}', so nobody finds its help";
        foreach (var place in table.backgrounds.Where(place => AssetLoader.LoadAll<SceneObject>($"scenes/{place.name}").Count == 0))
            yield return $"GameSceneTable: background {place.name}: there is no such scene";
    }

    /// <summary>Places that seasons and bosses bring with them.</summary>
    static IEnumerable<string> PlacesOfTables() =>
    [
        .. SeasonEventTable.Items.Values.SelectMany(rows => rows).Where(row => row.dataType == SeasonEventData.DataType.GameSceneBackgroundName).Select(row => row.Param),
        .. BossBattleTable.Instance.GetBossBattleListDataDict().Values.SelectMany(boss => new[] { boss.SelctBossPanelBackGround, boss.BackGroundName }),
        .. BossBattleTable.Instance.ClanBossBattleDataList.SelectMany(boss => new[] { boss.SelctBossPanelBackGround, boss.BackGroundName }),
    ];
}

using Engine.Tests;

namespace Game.Tests.App;

/// <summary>A table of scenes of a test's own, in place of the game's.</summary>
sealed class SceneTable : IDisposable
{
    readonly TestFolder _folder = new();

    public SceneTable(params List<GameSceneData> scenes) : this([], scenes)
    {
    }

    public SceneTable(List<CameraMode> cameraModes, List<GameSceneData> scenes)
    {
        var document = TableXml.Write(new GameSceneContainer { cameraModes = cameraModes, scenes = scenes });
        File.WriteAllBytes(Path.Combine(_folder.path, "GameSceneTable.ffs"), XmlUtil.CompressGZip(document));
        ContainerLoader.TablePath = _folder.path;
        GameSceneTable.Release();
    }

    public void Dispose()
    {
        ContainerLoader.TablePath = null;
        GameSceneTable.Release();
        _folder.Dispose();
    }
}

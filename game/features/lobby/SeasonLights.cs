namespace Game.Features.Lobby;

/// <summary>Whoever owns no house lives in a gym of his own. Its lights hang when a season has brought those of the other one.</summary>
public sealed class SeasonLights : SceneComponent
{
    public SceneObject lights = null!;

    protected override void Created() => lights.active = GameSceneTable.Instance.GetScene("Menu")?.backgroundName == "GymWinter";
}

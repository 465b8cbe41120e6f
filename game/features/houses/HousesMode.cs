namespace Game.Features.Houses;

/// <summary>Houses for sale. Behind the list lies the one that the player lives in.</summary>
[Mode(GameType.SuperRichMode)]
public sealed class HousesMode : ScreenMode
{
    public override string GetBackgroundName(GameSceneData? scene) =>
        SuperRichManager.Instance.GetCurEquipHouseScene() is { Length: > 0 } house ? house : base.GetBackgroundName(scene);
}

namespace Game.Features.Houses;

/// <summary>Somebody in his house, with his car and his servant.</summary>
public sealed class SuperRichHomePicture : HomePicture
{
    /// <summary>As everybody sees his own house.</summary>
    protected override Vector3 LensPlace => new(2.2f, 11.8f, -41.5f);

    protected override string SceneOf(BasePlayerData owner) => SuperRichManager.Instance.GetHouseScene(owner.SuperRichSlotData);

    protected override void Furnish(SceneObject home, BasePlayerData owner) => home.GetBelow<SuperRichItemlNodeController>()?.InitSuperrichItems(owner.SuperRichSlotData);
}

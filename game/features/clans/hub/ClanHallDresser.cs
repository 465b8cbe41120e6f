namespace Game.Features.Clans.Hub;

/// <summary>Puts into a hall what its clan has: the emblem on the banners, and its vehicles on their stands.</summary>
public sealed class ClanHallDresser : SceneComponent
{
    /// <summary>A picture of an emblem is as wide as any other that is made of a texture.</summary>
    const float Width = 2.56f;

    protected override void Started()
    {
        var clan = ClanManager.instance;
        if (clan.clanInfo is { } info && AssetLoader.Load<Texture>(ClanManager.ClanMarkPath + info.SymbolMarkId) is { } mark)
            foreach (var banner in transform.Where(node => node.sceneObject.name.StartsWith("Banner", StringComparison.Ordinal)))
                if (banner.Find("Mark")?.sceneObject.Get<SpriteRenderer>() is { } board)
                    board.sprite = new(mark, new(0, 0, mark.width, mark.height), new(0.5f), mark.width / Width);
    }
}

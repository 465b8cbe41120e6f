namespace Game.Features.Clans.Hub;

public enum eClanType
{
    MyClan,
    OpponentClan,
}

/// <summary>Puts the emblem of a clan on what hangs in its hall. That of an opponent hangs there while a battle runs.</summary>
public sealed class ClanHubBuildingSceneController : SceneComponent
{
    /// <summary>A picture of an emblem is as wide as any other that is made of a texture.</summary>
    const float Width = 2.56f;

    public eClanType clanType;
    public SceneObject board = null!;

    string? Mark
    {
        get
        {
            var clan = ClanManager.instance;
            if (clanType == eClanType.MyClan)
                return clan.clanInfo?.SymbolMarkId;
            return clan.IsClanBattlePlaying && clan.ClanBattleVersusTotalInfo?.versus_info is { } battle
                ? battle.clan_idx_1 == clan.ClanIdx ? battle.clan_SymbolMarkId_2 : battle.clan_SymbolMarkId_1
                : null;
        }
    }

    /// <summary>Of all that hang there now.</summary>
    public static void RefreshAll()
    {
        foreach (var building in SceneObject.FindAll<ClanHubBuildingSceneController>(hiddenToo: true))
            building.Refresh();
    }

    protected override void Started() => Refresh();

    void Refresh()
    {
        sceneObject.active = clanType == eClanType.MyClan || Mark != null;
        if (Mark is { Length: > 0 } mark && AssetLoader.Load<Texture>(ClanManager.ClanMarkPath + mark) is { } picture && board.Get<SpriteRenderer>() is { } renderer)
            renderer.sprite = new(picture, new(0, 0, picture.width, picture.height), new(0.5f), picture.width / Width);
    }
}

namespace Game.Features.Leagues.Promotion;

/// <summary>At the end of a series all of the player's boxers who fought in it stand in the ring. They cheer, or hang their heads.</summary>
public sealed class LeagueUpSceneController
{
    /// <summary>After a series won, and after one lost.</summary>
    readonly LeagueUpResultCharacter[] _charModels = [new(["Victory", "Victory_01", "Victory_03"]), new(["Defeat", "Defeat_TKO_02", "Defeat"])];

    public void Make(Action onDone)
    {
        GameManager.enemy.OrNull()?.sceneObject.active = false;
        _charModels[LeagueUpManager.Instance.IS_TIER_UP ? 0 : 1].Make(onDone);
    }

    public void Remove()
    {
        foreach (var layout in _charModels)
            layout.Remove();
    }
}

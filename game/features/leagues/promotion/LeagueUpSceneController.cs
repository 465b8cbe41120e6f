namespace Game.Features.Leagues.Promotion;

/// <summary>At the end of a series all of the player's boxers who fought in it stand in the ring. They cheer, or hang their heads.</summary>
public sealed class LeagueUpSceneController
{
    /// <summary>Where they stand and how far they turn, in the order of their matches.</summary>
    static readonly (Vector3 place, float turn)[] _roots = [(new(-8, 0, 13), 178), (new(1.5f, 0, 21), 196), (new(-19.5f, 0, 21), 164)];

    static readonly string[] _won = ["Victory", "Victory_01", "Victory_03"], _lost = ["Defeat", "Defeat_TKO_02", "Defeat"];

    readonly List<Character> _characterModels = [];
    bool _isOver;

    public void Make(bool isTierUp)
    {
        GameManager.enemy.OrNull()?.sceneObject.active = false;
        if (AccountDataManager.UserData is not { } player || GameManager.player.OrNull() is not { } first)
            return;

        var boxers = LeagueUpManager.Instance.PlayerCharIdList.Where(id => id > 0).Take(_roots.Length).ToArray();
        if (boxers.Length > 0)
            new CharacterApplyDataBuilder().SetPlayerData(player, boxers[0]).Build(first);
        Pose(first, 0);
        for (var i = 1; i < boxers.Length; i++)
            new CharacterCreateBuilder().SetScenelingName($"Boxer_{i}").SetParent(first.transform.parent).SetPlayerData(player, boxers[i]).Build(OnMade, i);

        void OnMade(Character boxer, int index)
        {
            if (_isOver)
            {
                boxer.sceneObject.Destroy();
                return;
            }

            _characterModels.Add(boxer);
            Pose(boxer, index);
        }

        void Pose(Character boxer, int index)
        {
            (boxer.transform.position, boxer.transform.rotation) = (_roots[index].place, Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(_roots[index].turn)));
            boxer.Idle((isTierUp ? _won : _lost)[index]);
        }
    }

    public void Remove()
    {
        _isOver = true;
        foreach (var boxer in _characterModels)
            boxer.OrNull()?.sceneObject.Destroy();
        _characterModels.Clear();
    }
}

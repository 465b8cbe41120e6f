using System.Numerics;

namespace Game.Features.Leagues.Promotion;

/// <summary>The player's boxers as they stand at the end of a series.</summary>
/// <param name="charAnimations">What each of them does, in the order of their matches.</param>
public sealed class LeagueUpResultCharacter(string[] charAnimations)
{
    /// <summary>Where they stand and how far they turn.</summary>
    static readonly (Vector3 place, float turn)[] _roots = [(new(-8, 0, 13), 178), (new(1.5f, 0, 21), 196), (new(-19.5f, 0, 21), 164)];

    readonly string[] _charAnimations = charAnimations;
    readonly List<Character> _characterModels = [];
    int _makeCount, _doneCount;
    bool _isOver;

    /// <param name="onDone">All of them are there.</param>
    public void Make(Action onDone)
    {
        if (AccountDataManager.UserData is not { } player || GameManager.player.OrNull() is not { } first)
            return;

        var boxers = LeagueUpManager.Instance.PlayerCharIdList.Where(id => id > 0).Take(_roots.Length).ToArray();
        (_makeCount, _doneCount) = (boxers.Length, 0);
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

            // Nobody sees him change to it.
            boxer.animationHelper?.Play(_charAnimations[index]);
            boxer.Idle(_charAnimations[index]);
            if (++_doneCount >= _makeCount)
                onDone();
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

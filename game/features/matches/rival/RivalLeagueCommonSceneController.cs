namespace Game.Features.Matches.Rival;

/// <summary>Which screen stands before the stage.</summary>
public enum eRivalGameModeType { None = -1, MemberListMode, TargetSelectMode, PlayerReadyMode, MatchResultMode }

/// <summary>One part of the stage, with the spot of the boxer.</summary>
public sealed class RivalLeagueCommonSceneNode : StageNode
{
    public eRivalGameModeType GameModeType = eRivalGameModeType.None;
    public SceneObject TargetCharacter = null!;
}

/// <summary>
/// The stage behind the screens of the rival league. Each screen has a part of it, and one boxer stands in all of them. Screens may call him before the
/// stage is there.
/// </summary>
public sealed class RivalLeagueCommonSceneController : SceneComponent
{
    /// <summary>Seconds of the way to the spot, there, and away; and how far away it begins.</summary>
    const float Come = 0.5f, Stay = 2.5f, Go = 0.2f, Away = -50;

    static (eRivalGameModeType mode, string clip, BasePlayerData? data, int boxerId)? _wish;
    static RivalLeagueCommonSceneController? _current;

    readonly StageBoxer _targetCharacter = new();
    Routine? _memberListModeDirectionCorutine;

    public RivalLeagueCommonSceneNode[] _sceneNodes = [];

    /// <summary>Somebody steps onto the stage, now or as soon as it stands.</summary>
    public static void Call(eRivalGameModeType mode, string clip, BasePlayerData? data, int boxerId = 0)
    {
        _wish = (mode, clip, data, boxerId);
        _current.OrNull()?.Initialize(mode, clip, data, boxerId);
    }

    protected override void Created()
    {
        _current = this;
        if (_wish is { } wish)
            Initialize(wish.mode, wish.clip, wish.data, wish.boxerId);
    }

    protected override void Destroyed() => _targetCharacter.Remove();

    void Initialize(eRivalGameModeType mode, string animationName, BasePlayerData? playerData, int characterID)
    {
        StopRoutine(_memberListModeDirectionCorutine);
        foreach (var node in _sceneNodes)
            node.sceneObject.active = node.GameModeType == mode;
        if (Array.Find(_sceneNodes, node => node.GameModeType == mode) is not { } stage)
            return;

        if (playerData == null)
        {
            _targetCharacter.Hide();
            return;
        }

        stage.TargetCharacter.transform.localPosition = Vector3.Zero;
        _targetCharacter.Show(stage.TargetCharacter.transform, playerData, characterID, animationName);
        if (mode == eRivalGameModeType.MemberListMode)
            _memberListModeDirectionCorutine = StartRoutine(InOutDirection(stage.TargetCharacter.transform));
    }

    /// <summary>The best of the group come and go.</summary>
    static IEnumerator InOutDirection(Transform spot)
    {
        for (var time = 0f; time < Come; time += Clock.delta)
        {
            spot.localPosition = new(Away * (1 - time / Come), 0, 0);
            yield return null;
        }
        spot.localPosition = Vector3.Zero;
        yield return new WaitFor.Seconds(Stay);
        for (var time = 0f; time < Go; time += Clock.delta)
        {
            spot.localPosition = new(Away * time / Go, 0, 0);
            yield return null;
        }
        spot.localPosition = new(Away, 0, 0);
    }
}

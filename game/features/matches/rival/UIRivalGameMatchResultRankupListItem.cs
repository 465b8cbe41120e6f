namespace Game.Features.Matches.Rival;

/// <summary>A place of the group while the player climbs. His own row shines when he has arrived.</summary>
public sealed class UIRivalGameMatchResultRankupListItem : SceneComponent
{
    bool _isMe;

    /// <summary>The row as it stands in the group.</summary>
    public UIRivalLeagueMemberListItem _row = null!;
    public SceneObject _effectObject = null!;

    public void Set(RivalLeagueUserInfoViewModel vm)
    {
        _isMe = vm.IsMine;
        _effectObject.active = false;
        _row.Set(vm);
    }

    public void OnEventShowEffect() => _effectObject.active = _isMe;
}

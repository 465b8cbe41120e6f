namespace Game.Features.Matches;

/// <summary>A boxer who stands on the stage of a league. He is made when he is first needed, and dressed anew for whoever comes next.</summary>
public sealed class StageBoxer
{
    Character? _boxer;
    bool _isComing, _isGone;
    (Transform place, BasePlayerData data, int boxerId, string clip) _wish;

    /// <param name="boxerId">0 for the main boxer.</param>
    public void Show(Transform place, BasePlayerData data, int boxerId, string clip)
    {
        _wish = (place, data, boxerId, clip);
        if (_boxer.OrNull() is { } boxer)
        {
            // Whoever sleeps can't change his skin.
            Stand(boxer);
            new CharacterApplyDataBuilder().SetPlayerData(data, boxerId).Build(boxer);
        }
        else if (!_isComing)
        {
            _isComing = true;
            new CharacterCreateBuilder().SetScenelingName("StageBoxer").SetParent(place).SetPlayerData(data, boxerId).Build(boxer =>
            {
                _isComing = false;
                if (_isGone || place.isGone)
                {
                    boxer.sceneObject.Destroy();
                    return;
                }

                // Somebody else may have been called meanwhile.
                _boxer = boxer;
                Stand(boxer);
                if (_wish.data != data || _wish.boxerId != boxerId)
                    new CharacterApplyDataBuilder().SetPlayerData(_wish.data, _wish.boxerId).Build(boxer);
            });
        }
    }

    public void Hide() => _boxer.OrNull()?.sceneObject.active = false;

    /// <summary>The stage goes.</summary>
    public void Remove()
    {
        _isGone = true;
        _boxer.OrNull()?.sceneObject.Destroy();
        _boxer = null;
    }

    void Stand(Character boxer)
    {
        if (boxer.transform.parent != _wish.place)
            boxer.transform.SetParent(_wish.place, keepWorld: false);
        (boxer.transform.localPosition, boxer.transform.localRotation) = (Vector3.Zero, Quaternion.Identity);
        boxer.sceneObject.active = true;
        boxer.Idle(_wish.clip);
    }
}

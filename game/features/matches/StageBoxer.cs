namespace Game.Features.Matches;

/// <summary>A boxer who stands on the stage of a league. He is made when he is first needed, and dressed anew for whoever comes next.</summary>
public sealed class StageBoxer
{
    Character? _boxer;
    bool _isComing, _isGone;
    (Transform place, BasePlayerData? data, int boxerId, string clip, string entrance) _wish;

    /// <param name="data">None for a boxer whom nobody has hired: he comes in his own clothes.</param>
    /// <param name="boxerId">0 for the main boxer.</param>
    /// <param name="entrance">What he does once, before he stands as the clip says.</param>
    public void Show(Transform place, BasePlayerData? data, int boxerId, string clip, string entrance = "")
    {
        _wish = (place, data, boxerId, clip, entrance);
        if (_boxer.OrNull() is { } boxer)
        {
            // Whoever sleeps can't change his skin.
            Stand(boxer);
            Dress(new CharacterApplyDataBuilder()).Build(boxer);
            Pose(boxer);
        }
        else if (!_isComing)
        {
            _isComing = true;
            Dress(new CharacterCreateBuilder().SetScenelingName("StageBoxer").SetParent(place)).Build(boxer =>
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
                    Dress(new CharacterApplyDataBuilder()).Build(boxer);

                // He would fade in from the pose of his bare skeleton, with his arms stretched out.
                boxer.animationHelper?.Play(_wish.clip);
                Pose(boxer);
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

    T Dress<T>(T builder) where T : BaseCharacterBuilder<T> => _wish.data == null ? builder.SetCostumes(null, _wish.boxerId).SetMainGlove(null) : builder.SetPlayerData(_wish.data, _wish.boxerId);

    void Stand(Character boxer)
    {
        if (boxer.transform.parent != _wish.place)
            boxer.transform.SetParent(_wish.place, keepWorld: false);
        (boxer.transform.localPosition, boxer.transform.localRotation) = (Vector3.Zero, Quaternion.Identity);
        boxer.sceneObject.active = true;
    }

    /// <summary>Last of all: new skills bring a stance along.</summary>
    void Pose(Character boxer)
    {
        boxer.Idle(_wish.clip);
        boxer.PlayOnce(_wish.entrance);
    }
}

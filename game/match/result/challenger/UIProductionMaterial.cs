namespace Game.Match.Result.Challenger;

/// <summary>How gold or coins change hands after a match: the film of it, and how much of them is seen to fly.</summary>
public sealed class UIProductionMaterial : SceneComponent
{
    /// <summary>The second one plays after a match for friends' coins.</summary>
    public Timeline _sequence = null!, _socialSequence = null!;

    /// <summary>Coins on their way: the more of what was at stake, the more of them.</summary>
    public SceneObject small_ani = null!, middle_ani = null!, large_ani = null!;

    /// <summary>What is seen where they arrive.</summary>
    public SceneObject gold_particle = null!, friend_Point_particle = null!;

    SceneObject? _targetAnim, _targetStolenAnim;

    public void Play(bool isPlayerWin, long lootableGolds, long lootedGolds, Action<Timeline> OnPlayEnd, bool isSocialmatch)
    {
        (_targetAnim, _targetStolenAnim) = lootedGolds > 0 || isSocialmatch ? (GetAnimClip(isPlayerWin, lootableGolds, lootedGolds), GetParticle(isSocialmatch)) : (null, null);
        HideStolen();
        foreach (var one in new[] { _sequence, _socialSequence })
        {
            one.Stop();
            one.onFinished = OnPlayEnd;
        }
        (isSocialmatch ? _socialSequence : _sequence).Play();
    }

    /// <summary>For those who are in a hurry.</summary>
    public void Finish()
    {
        foreach (var one in new[] { _sequence, _socialSequence }.Where(one => one.isPlaying))
            one.Advance(float.MaxValue);
    }

    public void Stop() => _sequence.Stop();

    /// <summary>The films call it when the first coin leaves, and when it arrives.</summary>
    public void ShowStolen() => _targetAnim?.active = true;

    public void ShowReceived() => _targetStolenAnim?.active = true;

    public SceneObject GetAnimClip(bool isPlayerWin, long lootableGolds, long lootedGolds) => GameLogicFunc.GetResultWeight(isPlayerWin, lootedGolds, lootableGolds) switch
    {
        eResultWeight.PERFECT_WIN or eResultWeight.PERFECT_LOSE => large_ani,
        eResultWeight.SMALL_WIN or eResultWeight.SMALL_LOSE => small_ani,
        _ => middle_ani,
    };

    public SceneObject GetParticle(bool isSocialmatch) => isSocialmatch ? friend_Point_particle : gold_particle;

    void HideStolen() => new[] { small_ani, middle_ani, large_ani, gold_particle, friend_Point_particle }.SafeSetActives(false);
}

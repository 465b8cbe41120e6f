namespace Game.Match;

/// <summary>What the referee does while this is called out, in a match as in its record.</summary>
public sealed class RefereeSign : SceneComponent
{
    /// <summary>A clip of his.</summary>
    public string sign = "";

    void OnSpawned(SpawnPool pool) => SceneObject.FindAll<RingReferee>().ForEach(referee => referee.Give(sign));
}

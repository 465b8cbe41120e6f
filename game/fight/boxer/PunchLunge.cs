namespace Game.Fight.Boxer;

/// <summary>
/// Brings a punch to its aim. Clips strike at somebody sixteen units away; whoever stands farther off gets the rest by a lunge of the body, which
/// comes with the fist and goes with it. It goes by the clip alone, so replays show it, too.
/// </summary>
[FrameOrder(95)]
public sealed class PunchLunge : SceneComponent
{
    /// <summary>Feet of two boxers whose fists meet the other's face.</summary>
    const float Reach = 16;

    /// <summary>Farther nobody leans without falling.</summary>
    const float Farthest = 3;

    /// <summary>Seconds of the clip.</summary>
    const float Coming = 0.14f, Going = 0.25f;

    /// <summary>In a second. Whoever is struck in the middle of a lunge, or strikes again, would jump back.</summary>
    const float FastestReturn = 25;

    Character? _boxer;
    Footsteps? _feet;

    protected override void Started() => (_boxer, _feet) = (sceneObject.Get<Character>(), sceneObject.Get<Footsteps>());

    protected override void LateFrame()
    {
        if (_feet == null)
            return;

        var way = _boxer is { opponent: { } other } ? Way(_boxer, other) : Vector3.Zero;
        var (length, least) = (way.Length(), _feet.lunge.Length() - (FastestReturn * Clock.delta));
        _feet.lunge = length >= least ? way : Vector3.Normalize(length > 0.01f ? way : _feet.lunge) * least;
    }

    static Vector3 Way(Character boxer, Character other)
    {
        if (boxer.animationHelper is not { } clips || AttackAttributeTable.instance?.FindAttackByAnim(boxer.curAnimName) is not { type: not AttackType.Invalid } punch)
            return Vector3.Zero;

        var way = Character.Level(other.transform.position - boxer.transform.position);
        var missing = Math.Clamp(way.Length() - Reach, 0, Farthest);
        var left = punch.hitBeginTime - clips.animTime;
        var share = Math.Clamp(left > 0 ? 1 - (left / Coming) : 1 + (left / Going), 0, 1);
        return missing * share == 0 ? Vector3.Zero : Vector3.Normalize(way) * missing * share * share * (3 - (2 * share));
    }
}

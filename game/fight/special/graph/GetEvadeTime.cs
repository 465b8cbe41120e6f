/*
 * Works out a wait in seconds from now in Compute, stores it and finishes at once. The wait
 * depends on when the opponent's punch lands and on whether the boxer has begun an attack of his
 * own that can land first.
 */
namespace Game.Fight.Special.Graph;

/// <summary>Tells a boxer of the computer in how many seconds to dodge the punch that comes at him.</summary>
public sealed class GetEvadeTime : GraphAction
{
    /// <summary>The latest and the earliest evade, in seconds before the hit, and a margin round the own hit.</summary>
    public float EvadeTimeMin, EvadeTimeMax, Epsilon;
    public GraphValue<SceneObject?> gameObject;

    [Chief] public GraphValue<float> storeResult;

    public override void Reset() => (EvadeTimeMin, EvadeTimeMax, Epsilon) = (0.05f, 0.15f, 0.02f);

    public override void OnEnter()
    {
        // Without a boxer or an opponent the stored value stays as it was.
        if (Compute() is { } seconds)
            storeResult.value = seconds;
        Finish();
    }

    float? Compute()
    {
        var target = gameObject.isNone ? owner : gameObject.value;
        var boxer = target == null ? null : GameManager.GetBoxer(target);
        if (boxer == null)
        {
            Warn("No Target");
            return null;
        }
        if (GameManager.GetOpponent(boxer) is not { } opponent)
        {
            Warn("No Opponent Target");
            return null;
        }
        if (opponent.curState is not (BoxerState.Attack or BoxerState.ClinchTry))
            return 0;

        var comes = opponent.hitBeginTime;
        if (!boxer.CheckAttackState(AttackState.Begin))
            return BeforeHit(comes);
        // Take an own hit from 0.3 to 0.4 and the opponent's at 0.35. A jab isn't over in time, so
        // the evade comes before 0.3; another punch begins first, so the evade comes after 0.4.
        if (boxer.curAttack?.type == AttackType.Jab)
            return boxer.hitEndTime < comes ? AfterOwnHit(boxer.hitEndTime, comes) : BeforeHit(Math.Min(boxer.hitBeginTime, comes));
        return boxer.hitBeginTime < comes ? AfterOwnHit(boxer.hitEndTime, comes) : BeforeHit(comes);
    }

    /// <summary>
    /// With the times from Reset, a hit 0.5 seconds away gives a wait between 0.35 and 0.45.
    /// </summary>
    float BeforeHit(float hit) => Between(hit - Clock.time - EvadeTimeMax, hit - Clock.time - EvadeTimeMin);

    float AfterOwnHit(float ownEnd, float hit) => Between(ownEnd - Clock.time + Epsilon, hit - Clock.time - Epsilon);

    static float Between(float low, float high)
    {
        // A hit 0.1 seconds away gives -0.05 to 0.05, which is cut to 0 to 0.05. If high lies
        // below low, low takes its place.
        low = Math.Max(low, 0);
        return RandomSource.main.Range(low, Math.Max(low, high));
    }
}

using System.Collections;
using System.Numerics;
using Engine;

namespace Desktop;

/// <summary>Two boxers who take turns: each blow meets a reaction, and the last one fells.</summary>
public sealed class Sparring : SceneComponent
{
    const float Fade = 0.08f, Apart = 16;

    /// <summary>A blow, when it lands, and what the other one does about it and when.</summary>
    static readonly (string blow, float lands, string answer, float after)[] round =
    [
        ("Jab_L", 0.2f, "Hit_Jab", 0),
        ("Jab_R", 0.2f, "Block", -0.15f),
        ("Hook_L", 0.5f, "Hit_Hook_L", 0),
        ("Jab_L", 0.2f, "Evade_R", -0.12f),
        ("Hook_R", 0.5f, "Hit_Hook_R", 0),
        ("Jab_R", 0.2f, "Evade_L", -0.12f),
        ("Uppercut_L", 0.7f, "Hit_Upper", 0),
        ("Jab_L", 0.2f, "Evade_B", -0.1f),
        ("Uppercut_R", 0.7f, "Down", 0),
    ];

    readonly Queue<SceneObject> _sparks = [];
    Transform? _hitter, _struck;
    float _turn;

    [Runtime] public ClipPlayer? blue, red;

    protected override void Started()
    {
        foreach (var bank in new[] { "AudioController", "AudioController_InGame" })
            Dummy.Load("audiocontroller/" + bank).Copy();
        Sounds.PlayAmbience("Crowd");
        StartRoutine(Fight());
    }

    /// <summary>While both only watch each other, they circle; the camera stays behind the blue one.</summary>
    protected override void EachFrame()
    {
        if (blue!.IsPlaying("Idle") && red!.IsPlaying("Idle"))
            _turn += 14 * Clock.delta * MathF.Sin(Clock.time * 0.45f);
        transform.localAngles = new(0, _turn, 0);
        foreach (var (boxer, side) in new[] { (blue!.transform, -1), (red!.transform, 1) })
        {
            boxer.position = transform.forward * (side * Apart / 2);
            boxer.LookAt(Vector3.Zero);
        }
    }

    IEnumerator Fight()
    {
        Sounds.Play("Bell");
        yield return new WaitFor.Seconds(0.6f);
        for (var (one, other) = (blue!, red!); ; (one, other) = (other, one))
            foreach (var (blow, lands, answer, after) in round)
            {
                Play(one, blow);
                Sounds.Play("Step_" + blow.Split('_')[0], delay: lands * 0.6f);
                yield return new WaitFor.Seconds(lands + after);
                Play(other, answer);
                Meet(one, other, blow.Split('_')[0], answer.Split('_')[0], -after);
                if (answer == "Down")
                    yield return KnockDown(one, other);
                else
                    yield return new WaitFor.Seconds(one[blow]!.length - lands - after + 0.35f);
            }
    }

    /// <summary>Fist meets face, guard or air.</summary>
    void Meet(ClipPlayer one, ClipPlayer other, string blow, string answer, float seconds)
    {
        (_hitter, _struck) = (one.transform, other.transform);
        Sounds.Play(answer == "Evade" ? "Evade" : answer == "Block" ? "Hit_Guard" : "Hit_" + blow, delay: seconds);
        if (answer != "Evade")
            CallLater(answer == "Block" ? nameof(SparkOnGuard) : blow == "Jab" ? nameof(SparkOnFace) : nameof(HeavySparkOnFace), seconds);
    }

    void SparkOnFace() => Spark("HitSpark");
    void HeavySparkOnFace() => Spark("HitSpark_Heavy");
    void SparkOnGuard() => Spark("GuardSpark");

    /// <summary>Between the two heads, close to the one that was struck.</summary>
    void Spark(string effect)
    {
        // Particles begin where the effect appears, so its place comes first.
        var spark = new SceneObject("Spark");
        spark.transform.position = _struck!.position + _struck.forward * 3.4f + new Vector3(0, 15.6f, 0);
        spark.transform.LookAt(_hitter!.position + new Vector3(0, 15, 0));
        Dummy.Load("prefabs/effects/" + effect).Copy(spark.transform);
        CallLater(nameof(SweepUp), 1.2f);
        _sparks.Enqueue(spark);
    }

    void SweepUp() => _sparks.Dequeue().Destroy();

    static IEnumerator KnockDown(ClipPlayer one, ClipPlayer other)
    {
        Sounds.Play("Crowd_Down", delay: 0.2f);
        Sounds.Play("Fall", delay: 0.7f);
        yield return new WaitFor.Seconds(1.2f);
        one.CrossFade("Victory", 0.2f);
        Dummy.Express(one, "Shout");
        yield return new WaitFor.Seconds(2.2f);
        one.CrossFade("Idle", 0.25f);
        Dummy.Express(one, "Angry");
        Play(other, "Recover");
        yield return new WaitFor.Seconds(1.4f);
    }

    static void Play(ClipPlayer boxer, string clip)
    {
        Dummy.Express(boxer, clip == "Down" ? "Out" : clip.StartsWith("Hit", StringComparison.Ordinal) ? "Pain" : "Effort");
        boxer.Rewind(clip);
        boxer.CrossFade(clip, Fade);
        if (clip != "Down")
            boxer.FadeNext("Idle", 0.15f);
    }
}

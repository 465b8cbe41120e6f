namespace Game.Fight.Effects;

/// <summary>Walks through the ring between the rounds and shows which comes next.</summary>
public sealed class RingGirl : SceneComponent
{
    public const string defaultRinggirlPrefabPath = "Prefabs/ringgirl_lv03/ringgirl_lv03";

    static readonly List<RingGirl> _instances = [];

    /// <summary>The first is for round 1.</summary>
    public SceneObject[] roundSigns = [];

    /// <summary>From where to where she goes. There she stands and shows the sign.</summary>
    public Vector3[] way = [];

    /// <summary>Units in a second, as her feet walk.</summary>
    public float speed = 7;

    float _gone;
    bool _isThere;
    string _template = defaultRinggirlPrefabPath;

    public static RingGirl[] instances => [.. _instances];

    /// <summary>The template of her who walks at present.</summary>
    public static string currentRinggirlPrefabName => _instances.FirstOrDefault()?._template ?? defaultRinggirlPrefabPath;

    /// <summary>Sends another one into the ring, from the next break on.</summary>
    public static void ChangeRinggirl(string path)
    {
        if (path == currentRinggirlPrefabName || _instances.FirstOrDefault() is not { } old || AssetLoader.Load<SceneObject>(path) is not { } template)
            return;

        var next = template.Copy(old.transform.parent, old.sceneObject.name);
        if (next.Get<RingGirl>() is not { } girl)
        {
            next.Destroy();
            return;
        }

        girl._template = path;
        next.transform.localPosition = old.transform.localPosition;
        old.sceneObject.name = "temp";
        old.sceneObject.Destroy();
        BoxerRecords.Add(NewReplayEventType.ChangeRingGirl, path);
    }

    public static void RestoreDefaultRinggirl() => ChangeRinggirl(defaultRinggirlPrefabPath);

    public void Show(int nextRound)
    {
        _gone = 0;
        sceneObject.active = true;
        Walk();
        ShowRoundSign(nextRound);
    }

    public void Hide() => sceneObject.active = false;

    /// <summary>A round without a sign shows none.</summary>
    public void ShowRoundSign(int nextRound)
    {
        for (var i = 0; i < roundSigns.Length; i++)
            roundSigns[i].active = i + 1 == nextRound;
    }

    protected override void Created()
    {
        _instances.Add(this);
        Hide();
    }

    protected override void Enabled()
    {
        if (GameManager.available)
            ShowRoundSign(GameManager.currentRoundCount + 1);
    }

    protected override void EachFrame()
    {
        _gone += speed * Clock.delta;
        Walk();
    }

    protected override void Destroyed() => _instances.Remove(this);

    void Walk()
    {
        if (way is not [var from, var to])
            return;

        var way01 = Math.Min(_gone / (to - from).Length(), 1);
        transform.localPosition = Vector3.Lerp(from, to, way01);
        transform.LookAt(transform.position + to - from);
        if (way01 >= 1 != _isThere)
        {
            _isThere = !_isThere;
            sceneObject.GetBelow<ClipPlayer>()?.CrossFade(_isThere ? "RoundCard_Shown" : "RoundCard", 0.3f);
        }
    }
}

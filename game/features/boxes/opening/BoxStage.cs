namespace Game.Features.Boxes.Opening;

/// <summary>A box that stands before the player, as solid as a boxer. It waits, and jumps when its lid flies open.</summary>
public sealed class BoxStage : SceneComponent
{
    const float OpenTime = 0.5f, OpenAngle = 118, Jump = 0.9f;

    /// <summary>How a closed box turns to and fro: degrees from the front, degrees of the turn, and seconds for it.</summary>
    const float Turned = -24, Sway = 9, SwayTime = 5;

    /// <summary>Far from everything that the game shows.</summary>
    static readonly Vector3 _place = new(0, -4000, 0), _eye = new(0, 9.5f, 27), _looksAt = new(0, 2.3f, 0);

    /// <summary>Units from the middle of the screen to the box: there is a sheet at the right.</summary>
    const float Beside = -212;

    /// <summary>In higher windows the box keeps its size: the eye goes back.</summary>
    const float UsualHeight = 664;

    static readonly KeyCurve _fly = KeyCurve.Parse("out back");

    SceneObject? _box, _stand;
    Transform? _lid;
    double _since;

    public CornerView view = null!;

    [Runtime] public bool IsOpen { get; private set; }

    /// <summary>Puts a box there, by the name of its picture. False when there is none.</summary>
    public bool Show(string? picture)
    {
        Clear();
        if (GameLoop.isHeadless || AssetLoader.Load<SceneObject>($"prefabs/boxes/{picture}") is not { } template)
            return false;

        (_box, IsOpen) = (template.Copy(null, "Box"), false);
        _box.transform.position = _place;
        _lid = _box.transform.Find("Lid");
        _stand = AssetLoader.Load<SceneObject>("prefabs/boxes/Stand")!.Copy(null, "Stand");
        _stand.transform.position = _place;
        view.lens.transform.rotation = Angles.Towards(_looksAt - _eye);
        return true;
    }

    public void Open()
    {
        if (IsOpen || _box == null)
            return;
        (IsOpen, _since) = (true, Clock.realTime);
        _box.transform.Find("Light")!.sceneObject.active = true;
    }

    protected override void EachFrame()
    {
        if (_box == null)
            return;
        view.lens.shift = 2 * Beside / view.width;
        view.lens.transform.position = _place + _looksAt + (_eye - _looksAt) * (view.height / UsualHeight);
        _box.transform.localRotation = Turn(Vector3.UnitY, Turned + Sway * MathF.Sin((float)(Clock.realTime % SwayTime) * MathF.Tau / SwayTime));
        if (!IsOpen)
            return;

        var share = (float)Math.Min(1, (Clock.realTime - _since) / OpenTime);
        _box.transform.position = _place + Vector3.UnitY * (Jump * MathF.Sin(share * MathF.PI));
        _lid!.localRotation = Turn(Vector3.UnitX, -OpenAngle * _fly.Evaluate(share));
    }

    protected override void Disabled() => Clear();

    void Clear()
    {
        _box.OrNull()?.Destroy();
        _stand.OrNull()?.Destroy();
        (_box, _stand, _lid) = (null, null, null);
    }

    static Quaternion Turn(Vector3 axis, float degrees) => Quaternion.CreateFromAxisAngle(axis, degrees * MathF.PI / 180);
}

namespace Game.Match.Hud;

/// <summary>
/// A word or number over the ring that covers no face: it stands at the first of its places where none is, and looks for another one
/// when the picture changes.
/// </summary>
public sealed class ClearOfFaces : SceneComponent
{
    /// <summary>Half a head, in the ring.</summary>
    const float Face = 1.8f;

    Vector3? _home;
    bool _isPlaced;

    /// <summary>What it covers.</summary>
    public Vector2 size;

    /// <summary>From where the template has it. The last one has to do when there are faces at all others.</summary>
    public Vector3[] places = [];

    void OnSpawned(SpawnPool pool) => _isPlaced = false;

    protected override void LateFrame()
    {
        if (_isPlaced && !Sight.isCut)
            return;

        _isPlaced = true;
        transform.localPosition = _home ??= transform.localPosition;
        if (Sight.eye is not { } eye || ScreenRoot.all is not [var screen, ..] || sceneObject.GetBelow<Widget>()?.panel is not { } panel
            || UiCamera.ForLayer(panel.layer)?.camera is not { } page)
            return;

        var own = page.WorldToScreen(transform.position) * screen.pixelSize;
        var faces = Faces().Select(face => (place: eye.WorldToScreen(face) * screen.pixelSize, top: eye.WorldToScreen(face + (eye.transform.up * Face)) * screen.pixelSize))
            .Where(face => face.place.Z > 0).ToList();
        transform.localPosition += places.FirstOrDefault(place => !faces.Exists(face => IsCovered(face.place - own - place, face.top.Y - face.place.Y)), places[^1]);
    }

    bool IsCovered(Vector3 face, float radius) =>
        new Vector2(Math.Max(Math.Abs(face.X) - (size.X / 2), 0), Math.Max(Math.Abs(face.Y) - (size.Y / 2), 0)).Length() < radius;

    static IEnumerable<Vector3> Faces() => GameManager.boxers.Select(boxer => boxer.OrNull()?.FindTransform("Head"))
        .Concat(SceneObject.FindAll<RingReferee>().Select(referee => referee.Face)).OfType<Transform>().Select(face => face.position);
}

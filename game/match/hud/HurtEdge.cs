namespace Game.Match.Hud;

/// <summary>A red edge around the picture while a blow hurts: the harder, the redder. It comes with a dull sound, as one hears it from within.</summary>
public sealed class HurtEdge : SceneComponent
{
    const string Sound = "Hurt";

    /// <summary>Whole for the first, gone after the second.</summary>
    const float Whole = 0.15f, Gone = 0.4f;

    /// <summary>Such a share of all health is as red as it gets, and any blow is seen.</summary>
    const float WorstShare = 0.12f, LeastRed = 0.25f, MostRed = 0.65f;

    /// <summary>How loud a blow is that hardly hurts.</summary>
    const float Softest = 0.4f;

    float _red, _passed;
    LayoutRect? _edge;

    /// <param name="share">Of all that the player can take.</param>
    public void Show(float share)
    {
        var pain = Math.Clamp(share / WorstShare, 0, 1);
        (_red, _passed) = (float.Lerp(LeastRed, MostRed, pain), 0);
        sceneObject.active = true;
        Redden();
        Sounds.Play(Sound, float.Lerp(Softest, 1, pain));
    }

    protected override void EachFrame()
    {
        _passed += Clock.delta;
        Redden();
        if (_passed >= Gone)
            sceneObject.active = false;
    }

    void Redden() => (_edge ??= sceneObject.Get<LayoutRect>())?.alpha = _red * Math.Clamp((Gone - _passed) / (Gone - Whole), 0, 1);
}

namespace Game.Match.Hud;

/// <summary>What the player sees from the canvas: the ring swims out of focus, less and less as he comes round.</summary>
public sealed class DizzyView : SceneComponent
{
    UIBlurSimple _blur = null!;
    float _since;

    /// <summary>How near he is to standing, from 0 to 1.</summary>
    [Runtime] public float Recovered { get; set; }

    protected override void Created() => _blur = sceneObject.Get<UIBlurSimple>()!;

    protected override void Enabled()
    {
        _since = 0;
        _blur.enabled = QualityLevels.current < QualityLevels.names.Count - 1 && _blur.MakeMaterial();
    }

    protected override void EachFrame()
    {
        var look = Constants.instance;
        _since += Clock.delta;
        var wave = look.playerRecoveryBlurTime > 0 ? look.playerRecoveryBlurCurve?.Evaluate(_since / look.playerRecoveryBlurTime % 1) ?? 1 : 1;
        _blur.BlurSize = look.playerRecoveryBlurSize * wave * (1 - Recovered);
    }
}

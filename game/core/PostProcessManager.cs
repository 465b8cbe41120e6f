namespace Game.Core;

/// <summary>Leaves a camera's picture undeveloped where the player asks for the least work: it is the dearest part of a frame.</summary>
public sealed class PostProcessManager : SceneComponent
{
    PostLayer? _postProcessLayer;
    PostVolume? _postProcessVolume;

    protected override void Created()
    {
        (_postProcessLayer, _postProcessVolume) = (sceneObject.Get<PostLayer>(), sceneObject.Get<PostVolume>());
        Options.ChangeGraphicQuality += ChangeGraphicQuality;
        ChangeGraphicQuality();
    }

    protected override void Destroyed() => Options.ChangeGraphicQuality -= ChangeGraphicQuality;

    void ChangeGraphicQuality()
    {
        var isWanted = Options.quality < QualityLevels.names.Count - 1;
        _postProcessLayer?.enabled = isWanted;
        _postProcessVolume?.enabled = isWanted;
    }
}

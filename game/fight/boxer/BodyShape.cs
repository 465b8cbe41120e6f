namespace Game.Fight.Boxer;

/// <summary>Gives a boxer his build: the end of a clip that moves only the proportions of his bones, held for ever.</summary>
public sealed class BodyShape : SceneComponent
{
    /// <summary>Above the movements, which lets through whatever the build has no tracks for.</summary>
    public const int AnimationLayer = 2;

    public const string PathName = "Animation/BodyShape";

    ClipPlayer? player => sceneObject.Get<ClipPlayer>();

    [Runtime] public string? curShapeName { get; private set; }

    public void Set(string shapeName)
    {
        Load(shapeName);
        Apply(shapeName);
    }

    public void Load(string shapeName)
    {
        if (player is { } clips && clips.GetClip(shapeName) == null)
            AddAnimationClip(ResourceManager.LoadAnimation($"{PathName}/{shapeName}"), shapeName);
    }

    public void Apply(string shapeName)
    {
        if (player is not { } clips)
            return;
        if (curShapeName != null)
            clips[curShapeName]?.enabled = false;
        curShapeName = null;

        if (clips[shapeName] is not { } state)
            return;
        state.layer = AnimationLayer;
        state.wrapMode = WrapMode.Hold;
        state.weight = 1;
        state.normalizedTime = 1;
        state.enabled = true;
        state.clip.Sample(sceneObject, state.length);
        curShapeName = shapeName;
    }

    /// <summary>Another clip of that name gives way.</summary>
    public void AddAnimationClip(Clip? clip, string name)
    {
        if (clip == null || player is not { } clips || clips.GetClip(name) == clip)
            return;
        if (clips.GetClip(name) != null)
            clips.RemoveClip(name);
        clips.AddClip(clip, name);
    }
}

namespace Engine;

// What a graph does with objects: shows and copies them, and plays clips, timelines, tweens and sounds on them.

[Named("show")]
sealed class ShowAction : GraphAction
{
    [Chief] public GraphValue<SceneObject?> node;

    public override void OnEnter()
    {
        node.value?.active = true;
        Finish();
    }
}

[Named("hide")]
sealed class HideAction : GraphAction
{
    [Chief] public GraphValue<SceneObject?> node;

    public override void OnEnter()
    {
        node.value?.active = false;
        Finish();
    }
}

/// <summary>Puts a copy of a template under a node, or into the scene.</summary>
[Named("copy")]
sealed class CopyAction : GraphAction
{
    [Chief] public GraphValue<string> path;
    public GraphValue<SceneObject?> under, store;

    public override void OnEnter()
    {
        if (AssetLoader.Load<SceneObject>(path.value) is { } template)
            store.value = template.Copy(under.value?.transform);
        else
            Warn($"there is no template {path.value}");
        Finish();
    }
}

/// <summary>Something that is played and finishes the action with its end.</summary>
abstract class PlayingAction : GraphAction
{
    /// <summary>Where it is played; else on the owner.</summary>
    public GraphValue<SceneObject?> on;

    protected SceneObject player => on.isNone ? owner : on.value ?? owner;
    protected abstract bool isPlaying { get; }

    public override void EachFrame()
    {
        if (!isPlaying)
            Finish();
    }
}

[Named("clip")]
sealed class ClipAction : PlayingAction
{
    [Chief] public GraphValue<string> clip;
    public float fade;

    protected override bool isPlaying => player.Get<ClipPlayer>()?.IsPlaying(clip.value) == true;

    public override void OnEnter()
    {
        if (player.Get<ClipPlayer>() is not { } clips || clips[clip.value] == null)
            Warn($"'{player.name}' has no clip {clip.value}");
        else if (fade > 0)
            clips.CrossFade(clip.value, fade);
        else
            clips.Play(clip.value);
    }
}

[Named("timeline")]
sealed class TimelineAction : PlayingAction
{
    /// <summary>An object that carries a timeline.</summary>
    [Chief] public GraphValue<SceneObject?> timeline;

    protected override bool isPlaying => timeline.value?.Get<Timeline>()?.isPlaying == true;

    public override void OnEnter()
    {
        if (timeline.value?.Get<Timeline>() is { } found)
            found.Play();
        else
            Warn("there is no such timeline");
    }
}

[Named("tween")]
sealed class TweenAction : PlayingAction
{
    [Chief] public GraphValue<string> id;

    protected override bool isPlaying => Tweens.PlayingById(id.value).Count > 0;

    public override void OnEnter() => Tweens.RestartById(id.value);
}

[Named("sound")]
sealed class SoundAction : PlayingAction
{
    [Chief] public GraphValue<string> id;

    protected override bool isPlaying => Sounds.IsPlaying(id.value);

    public override void OnEnter() => Sounds.Play(id.value);
}

namespace Engine;

/// <summary>Shows the object, or one below it; with a duration only so long.</summary>
[Named("show")]
class ShowEvent : TimelineEvent
{
    /// <summary>Name of a node below; "true": the object itself.</summary>
    [Chief] public string node = "true";
    bool _before;

    protected virtual bool shows => true;

    SceneObject? target => node == "true" ? affectedObject : affectedObject?.transform.Find(node)?.sceneObject;

    public override void Fire()
    {
        if (target is not { } found)
            return;
        _before = found.active;
        found.active = shows;
    }

    public override void Ended()
    {
        if (duration > 0)
            Undo();
    }

    public override void Undo() => target?.active = _before;
}

[Named("hide")]
sealed class HideEvent : ShowEvent
{
    protected override bool shows => false;
}

/// <summary>Calls a method of the object by name.</summary>
[Named("call")]
sealed class CallEvent : TimelineEvent
{
    [Chief] public string method = "";
    public string argument = "";

    public override void Fire() => affectedObject?.Send(method, argument.Length > 0 ? argument : null, required: true);
}

/// <summary>Plays a sound; it ends with the timeline if that is stopped.</summary>
[Named("sound")]
sealed class SoundEvent : TimelineEvent
{
    [Chief] public string id = "";
    public float volume = 1;
    PlayingSound? _sound;

    public override void Fire() => _sound = Sounds.Play(id, volume);
    public override void Stopped() => _sound?.Stop();
}

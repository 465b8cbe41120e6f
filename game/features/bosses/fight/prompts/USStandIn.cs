namespace Game.Features.Bosses.Fight.Prompts;

/// <summary>Somebody in other clothes stands where the track's boxer does, who is out of sight meanwhile. Without a template nobody does.</summary>
public sealed class USStandIn : TimelineEvent
{
    SceneObject? _standIn;
    List<Renderer> _hidden = [];

    [Chief] public SceneObject? template;

    public override void Fire()
    {
        if (_hidden.Count > 0 || affectedObject is not { } boxer)
            return;

        _standIn = template?.Copy();
        _standIn?.transform.position = boxer.transform.position;
        _standIn?.transform.rotation = boxer.transform.rotation;
        _hidden = [.. boxer.AllBelow<Renderer>().Where(part => part.enabled)];
        _hidden.ForEach(part => part.enabled = false);
    }

    public override void Ended() => Undo();

    public override void Stopped() => Undo();

    public override void Undo()
    {
        _standIn?.DestroyNow();
        _standIn = null;
        foreach (var part in _hidden)
            part.OrNull()?.enabled = true;
        _hidden = [];
    }
}

namespace Game.Features.Lobby.Alarms;

/// <summary>Ways in which an icon draws attention, a tween for each flag: it grows, it hops, or its second line flickers.</summary>
public sealed class UIAlarmSequenceButtonIconAnimation : SceneComponent
{
    /// <summary>In the order of the flags.</summary>
    public SceneObject[] _nodes = [];

    public void Play(eIconAnimationType flags)
    {
        Stop();
        for (var i = 0; i < _nodes.Length; i++)
            if (((int)flags & 1 << i) != 0)
                _nodes[i].Get<TweenComponent>()?.Play();
    }

    public void Stop()
    {
        foreach (var node in _nodes)
            node.Get<TweenComponent>()?.ResetToBeginning();
    }
}

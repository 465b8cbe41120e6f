namespace Game.Features.Guides;

/// <summary>One step of a tutorial. It begins when its object is switched on, and is over when that is switched off.</summary>
public abstract class TutorialBase : SceneComponent
{
    /// <summary>For steps whose order a graph keeps.</summary>
    StateGraph? _fsm;

    public void SendEvent(string eventName) => _fsm?.SendEvent(eventName);

    protected override void Created() => _fsm = sceneObject.Get<StateGraph>();
}

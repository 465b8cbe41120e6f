namespace Game.Features.Guides;

/// <summary>One step of a tutorial. It begins when its object is switched on, and is over when that is switched off. Some are only a graph.</summary>
public class TutorialBase : SceneComponent
{
    StateGraph? _fsm;

    public void SendEvent(string eventName) => _fsm?.SendEvent(eventName);

    protected override void Created() => _fsm = sceneObject.Get<StateGraph>();
}

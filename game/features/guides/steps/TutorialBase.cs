namespace Game.Features.Guides.Steps;

/// <summary>
/// One step of a tutorial. It begins when its object is switched on, and is over when that is switched off. What happens in it stands in a graph
/// beside it (content/graphs/lessons.yaml); some steps are nothing else.
/// </summary>
public class TutorialBase : SceneComponent
{
    StateGraph? _fsm;

    public void SendEvent(string eventName) => _fsm?.SendEvent(eventName);

    public void SetStringValue(string name, string value) => _fsm?.variables.Set(name, value);

    public void SetIntValue(string name, int value) => _fsm?.variables.Set(name, value);

    protected virtual void OnEnter()
    {
    }

    protected virtual void OnExit()
    {
    }

    protected virtual void OnUpdate()
    {
    }

    protected override void Created() => _fsm = sceneObject.Get<StateGraph>();

    // The step stands before its graph, so its variables are set when that begins.
    protected override void Enabled() => OnEnter();

    protected override void Disabled() => OnExit();

    protected override void EachFrame() => OnUpdate();
}

namespace Game.Features.Guides.Steps.Actions;

/// <summary>Lets widgets blink: they lie by turns above the dark screen and below it.</summary>
public sealed class UItwinkling : GraphAction
{
    List<SceneObject> targetPanels = [], _added = [];
    double startTime;
    int _changes;

    [Chief] public string targetPanelName = "";
    public string targetObjectName = "";
    public string[] targetUINames = [];

    /// <summary>Seconds between two changes, and how often they blink.</summary>
    public float delay = 0.3f;
    public int count = 2;

    public override void OnEnter()
    {
        targetPanels = TutorialUI.Find(targetPanelName, targetObjectName, targetUINames);
        _added = targetPanels.FindAll(target => target.Get<RenderPanel>() == null);
        _added.ForEach(target => target.Add<RenderPanel>());
        TutorialUI.instance?.DisableScreen(true);
        (startTime, _changes) = (Clock.realTime, 2 * count);
    }

    public override void EachFrame()
    {
        if (_changes == 0)
            Finish();
        else if (Clock.realTime - startTime >= delay)
        {
            TutorialUI.instance?.UITwinkling(targetPanels, isDimmed: _changes % 2 == 1);
            startTime = Clock.realTime;
            _changes--;
        }
    }

    public override void OnExit() => _added.ForEach(target => target.OrNull()?.Remove(target.Get<RenderPanel>()));
}

namespace Game.Features.Bosses.Fight.Prompts;

/// <summary>Asks the player for something while a scene plays. It lasts as long as it is on the timeline.</summary>
public sealed class USQuickTimeEvent : TimelineEvent
{
    const string Template = "QuickTimeEventButton_{0}";

    UIQuickTimeEventButton? _button;

    /// <summary>Ends the name of its template.</summary>
    [Chief] public string template = "";
    public eBossBattleQTEType QTEType = eBossBattleQTEType.QteTypeB;

    /// <summary>Its place among the prompts of a scene.</summary>
    public int Index;

    /// <summary>The last seconds in which a press counts.</summary>
    public float SuccessJudgmentTime;

    /// <summary>For each press.</summary>
    public int Score;
    public Vector2 Position;

    /// <summary>The panel changes between scenes, so the button is made when it is asked for; by then this prompt is the one that counts.</summary>
    public override void Fire()
    {
        var path = Constants.GetPrefabPath(eUISourceType.UIITEM, string.Format(CultureInfo.InvariantCulture, Template, template));
        _button = QuickTimeEventManager.instance.GetCurrentQTEButton(QTEType, Index, ResourceManager.LoadPrefab(path));
        _button?.Init(QTEType, Position, duration, SuccessJudgmentTime, Score);
        _button?.IsButtonEnabled = true;
    }

    /// <summary>Whoever skips the scene skips the question.</summary>
    public override void Stopped() => _button.OrNull()?.ResetUI();
}

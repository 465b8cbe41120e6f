namespace Game.Features.Guides.Steps;

public sealed partial class TutorialUI
{
    /// <summary>Kept once they were made: some arrows come again and again.</summary>
    readonly Dictionary<string, SceneObject> cacheSequences = [];

    /// <summary>Folder of the arrows and hands.</summary>
    public string defaultGesturePath = "";

    /// <summary>Where they hang.</summary>
    public SceneObject gestureObject = null!;

    /// <summary>Points at a widget.</summary>
    /// <param name="sequence">Name of the arrow or hand.</param>
    /// <param name="targetPanelName">The panel or popup that shows; nothing happens without it.</param>
    /// <param name="targetObjectName">Where in it to look.</param>
    /// <param name="targetWidgetName">What it points at.</param>
    /// <param name="x">Place, counted from the middle of the widget.</param>
    /// <param name="y">The same upwards.</param>
    /// <param name="rotation">In degrees.</param>
    public void PlayTutorialSequence(string sequence, string targetPanelName, string targetObjectName, string targetWidgetName, float x, float y, float rotation)
    {
        if (TryFindTargetActivity(targetPanelName, out _) is { } target && GetChildObj(target, targetObjectName, targetWidgetName) is { } widget)
            PlaceGesture(sequence, widget, x, y, rotation);
    }

    void PlaceGesture(string sequence, SceneObject widget, float x, float y, float rotation)
    {
        if (cacheSequences.GetValueOrDefault(sequence).OrNull() is not { } gesture)
        {
            if (gestureObject.transform.AttatchObject($"{defaultGesturePath}/{sequence}") is not { } made)
                return;
            cacheSequences[sequence] = gesture = made;
        }

        gesture.transform.position = widget.transform.position;
        gesture.transform.localPosition += new Vector3(x, y, 0);
        gesture.transform.localRotation = Angles.ToRotation(new(0, 0, rotation));
        gesture.active = true;
    }

    /// <param name="sequence">Empty for all of them.</param>
    public void StopTutorialSequence(string sequence)
    {
        foreach (var (name, gesture) in cacheSequences)
        {
            if (sequence.Length == 0 || name == sequence)
                gesture.OrNull()?.active = false;
        }
    }

    /// <summary>Widgets that blink lie by turns below the dark screen and above it.</summary>
    public void UITwinkling(IEnumerable<SceneObject> targets, bool isDimmed)
    {
        foreach (var target in targets)
            target.OrNull()?.Get<RenderPanel>()?.depth = tutorialDepth + (isDimmed ? -1 : 1);
    }

    /// <summary>Those of the names that are on a panel or popup that shows.</summary>
    public static List<SceneObject> Find(string targetPanelName, string targetObjectName, IEnumerable<string> names) =>
        TryFindTargetActivity(targetPanelName, out _) is { } target ? [.. GetChildObjs(target, targetObjectName, names)] : [];
}

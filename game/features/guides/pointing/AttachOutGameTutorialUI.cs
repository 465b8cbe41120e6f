namespace Game.Features.Guides.Pointing;

/// <summary>Hangs something at a place of the screen while a step of a lesson lasts. A touch of what lies over the whole screen ends the lesson.</summary>
public sealed class AttachOutGameTutorialUI : GraphAction
{
    public enum UIType { Dimmed, Custom01_00, Custom01_01, Custom02 }

    SceneObject? _made;

    [Chief] public UIType type;
    public string attachItemPath = "", stringID = "";

    static OutGameTutorialManager Lessons => OutGameTutorialManager.instance;

    public override void OnEnter()
    {
        SceneComponent? place = type switch
        {
            UIType.Dimmed => Lessons._custom01_Back,
            UIType.Custom01_00 => Lessons._custom01_0,
            UIType.Custom01_01 => Lessons._custom01_1,
            _ => Lessons._custom02_0,
        };
        _made = place.OrNull()?.transform.AttatchObject(attachItemPath);
        _made?.Get<TutorialTextGuideItem>()?.SetText(stringID);
        if (type == UIType.Dimmed)
            _made?.Get<PushButton>()?.onClick.Add(Lessons.EndCustom01);
        Finish();
    }

    public override void OnExit() => _made.OrNull()?.Destroy();
}

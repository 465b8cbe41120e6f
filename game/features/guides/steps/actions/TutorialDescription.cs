namespace Game.Features.Guides.Steps.Actions;

/// <summary>Shows what the overlay has to say, or takes it away. Without a time it waits until the player goes on.</summary>
public sealed class TutorialDescription : GraphAction
{
    public enum PositionType { Control, Description, Progress }

    [Chief] public PositionType activeType;
    public bool isActive = true;

    /// <summary>Key of the text; of what the coach tells, the number of his story.</summary>
    public GraphValue<string> message = "";

    /// <summary>Keys of what stands in it.</summary>
    public GraphValue<string>[] messageParam = [];
    public GraphValue<float> time = 0;

    public override void OnEnter()
    {
        if (TutorialUI.instance is not { } overlay)
        {
            Finish();
            return;
        }

        switch (activeType)
        {
            case PositionType.Control:
                overlay.ControlInfoActive(isActive);
                overlay.ControlInfo(Text());
                break;
            case PositionType.Progress:
                overlay.ProgressInfoActive(isActive);
                overlay.ProgressInfo(Text());
                break;
            default: overlay.Description(int.Parse(message.value, CultureInfo.InvariantCulture)); break;
        }
        if (activeType != PositionType.Description && time.value <= 0)
            Finish();
    }

    public override void EachFrame()
    {
        if (TutorialUI.instance is { isNextButtonClicked: false })
            return;

        TutorialUI.instance?.isNextButtonClicked = false;
        Finish();
    }

    string Text() => !isActive ? "" : StringTable.Instance.Format(message.value, [.. messageParam.Select(key => StringTable.Instance.GetItem(key.value))]) ?? "";
}

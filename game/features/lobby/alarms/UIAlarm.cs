namespace Velmora.UI;

/// <summary>A small icon with a bubble: a tap on the icon opens the bubble, a tap on the bubble does what it speaks of.</summary>
public abstract class UIAlarm : SceneComponent
{
    /// <summary>The bubble was shown, not only asked for: it stays away until it has been out of the list's sight.</summary>
    bool isShowMessage;

    /// <summary>Arranges the icons.</summary>
    public ChildLayout? grid;

    /// <summary>The bubble.</summary>
    public Widget? messageObject;
    public UILabelHelper? labelMessage;

    /// <summary>The list in which the icon stands.</summary>
    public ScrollView? _scrollView;

    /// <summary>A bubble has just opened.</summary>
    public static event Action<UIAlarm>? onShowMessage;

    public bool repositionNow
    {
        set => grid.OrNull()?.repositionNow = value;
    }

    [MemberNotNullWhen(true, nameof(messageObject))]
    protected bool isMessageShown => messageObject is { isGone: false, sceneObject.active: true };

    public virtual void OnClickAlaram() => ShowMessage();

    public virtual void OnClickMessage()
    {
        HideMessage();
        Execute();
    }

    public void ShowMessage()
    {
        if (!sceneObject.active || messageObject.OrNull() is not { } bubble)
            return;

        labelMessage?.Text = GetMessage();
        bubble.sceneObject.active = true;
        Tweens.RestartAll(bubble.sceneObject);
        isShowMessage = true;
        onShowMessage?.Invoke(this);
    }

    public void HideMessage() => messageObject.OrNull()?.sceneObject.active = false;

    /// <summary>What the bubble says.</summary>
    protected abstract string GetMessage();

    /// <summary>What a tap on the bubble does.</summary>
    protected virtual void Execute()
    {
    }

    protected override void Created() => HideMessage();

    protected override void Enabled() => repositionNow = true;

    protected override void Disabled()
    {
        repositionNow = true;
        HideMessage();
    }

    /// <summary>While the player scrolls, each bubble opens when it has come into sight.</summary>
    protected override void LateFrame()
    {
        if (_scrollView is not { isGone: false, isDragging: true } || messageObject.OrNull() is not { } bubble || RenderPanel.Above(_scrollView.sceneObject) is not { } view)
            return;

        var (list, box) = (view.worldCorners, bubble.worldCorners);
        var isInside = box[1].Y < list[1].Y && box[0].Y > list[0].Y;
        if (isInside && !isMessageShown && !isShowMessage)
            ShowMessage();
        else if (!isInside && !isMessageShown)
            isShowMessage = false;
    }
}

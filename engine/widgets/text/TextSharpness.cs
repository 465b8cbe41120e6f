namespace Engine;

/// <summary>Letters are drawn for the pixels of the window, so all texts are drawn anew when its size changes.</summary>
sealed class TextSharpness : FramePart
{
    (int, int) _window = (Backend.graphics.width, Backend.graphics.height);

    public override FrameStep step => FrameStep.Layout;

    /// <summary>Before the widgets are filled.</summary>
    public override int order => -1;

    public override void Run()
    {
        var window = (Backend.graphics.width, Backend.graphics.height);
        if (window == _window)
            return;

        _window = window;
        foreach (var text in SceneObject.FindAll<TextWidget>(hiddenToo: true))
            text.MarkAsChanged();
    }
}

namespace Velmora.SceneManagement;

/// <summary>A button that nothing hears looks like all others, and whoever presses it waits in vain. Parts are checked where a screen includes them.</summary>
public sealed class ButtonCheck : IContentCheck
{
    public IEnumerable<string> Faults() =>
        from path in ContentCheck.Templates
        where path.StartsWith("prefabs/", StringComparison.OrdinalIgnoreCase)
        from node in AssetLoader.Load<SceneObject>(path)?.AllBelow<UICustomButton>(hiddenToo: true).Select(button => button.sceneObject).Distinct() ?? []
        where !IsUnused(node) && node.GetAbove<DropDownList>() == null && !node.AllOn<SceneComponent>().Exists(Hears)
        select $"{path}: nothing hears the button {node.path}; it wants a 'click'";

    /// <summary>Frames and parts bring buttons that some screens never show: the main action, and whatever is hidden and without a word on it.</summary>
    static bool IsUnused(SceneObject node)
    {
        for (var at = node.transform; at != null; at = at.parent)
        {
            if (!at.sceneObject.active)
                return node.name == "Action" || !node.AllBelow<UILabelHelper>(hiddenToo: true).Exists(words => StringTable.Instance.IsExist(words.StringId));
        }
        return false;
    }

    static bool Hears(SceneComponent part) => part switch
    {
        UICustomButton button => button.onClick.count + button.onPress.count + button.onRelease.count > 0 || !button.isEnabled && button.saysWhyNot,
        PushButton button => button.onClick.count > 0,
        UIChangeScene or UIOpenPopup or UIFeedbackButton or UIAdButton => true,

        // They go with a press, and do nothing else.
        UIPlaySoundToolkit or TweenManager => false,
        _ => Callable.All(part.GetType(), "OnClick").Length + Callable.All(part.GetType(), "OnPress").Length > 0,
    };
}

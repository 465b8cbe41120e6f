namespace Game.UI.Framework.Lists;

/// <summary>One object of a recycling list, and the entry that it shows now.</summary>
public sealed class UIRecyclingListItem(SceneObject target)
{
    /// <summary>−1 before it first shows something.</summary>
    public int index { get; internal set; } = -1;

    public SceneObject target { get; } = target;

    /// <summary>The owner's component on the object, kept so that nobody searches again. Whoever asks for another gets none.</summary>
    public object? script { get; set; }

    public T? GetComponent<T>() where T : class => (script ??= target.Get<T>()) as T;
}

namespace Engine;

/// <summary>
/// What can be destroyed while others still refer to it. <c>==</c> takes a gone one for null; <c>?.</c>, <c>??</c> and
/// <c>is null</c> don't see it, so calls on a gone one do nothing.
/// </summary>
public interface ICanBeGone
{
    bool isGone { get; }
}

public static class Gone
{
    /// <summary>A real null in place of one that is gone.</summary>
    public static T? OrNull<T>(this T? x) where T : class, ICanBeGone => x is { isGone: false } ? x : null;
}

namespace Engine;

/// <summary>
/// What can be destroyed while others still refer to it. <c>==</c> takes a gone one for null; <c>?.</c>, <c>??</c> and
/// <c>is null</c> don't see it, so calls on a gone one do nothing.
/// </summary>
/// <remarks>A class and no interface: every comparison asks, and calls through an interface that so many classes have are slow.</remarks>
public abstract class Mortal
{
    private protected Mortal() { }

    public bool isGone { get; private protected set; }

    /// <summary>In its <see cref="Registry{T}"/>; −1 while it is in none.</summary>
    internal int place { get; set; } = -1;

    /// <summary>Its copy, while the tree in which it stands is being copied.</summary>
    internal Mortal? twin { get; set; }
}

public static class MortalExtensions
{
    /// <summary>A real null in place of one that is gone.</summary>
    public static T? OrNull<T>(this T? x) where T : Mortal => x is { isGone: false } ? x : null;
}

namespace Game.Core;

/// <summary>Questions to a list that may be missing: a record that the server has not filled, a row without one. It counts as empty.</summary>
public static class ListExtensions
{
    public static bool IsNullOrEmpty<T>([NotNullWhen(false)] this IReadOnlyCollection<T>? thisRef) => thisRef is null or { Count: 0 };

    public static bool IsValid<T>([NotNullWhen(true)] this IReadOnlyCollection<T>? thisRef) => !thisRef.IsNullOrEmpty();
}

/// <summary>Grows and shrinks an array by putting another one in its place.</summary>
public static class ArrayHelper
{
    public static T AddArrayElement<T>(ref T[]? array) where T : new() => AddArrayElement(ref array, new T());

    public static T AddArrayElement<T>(ref T[]? array, T elToAdd)
    {
        array = [.. array ?? [], elToAdd];
        return elToAdd;
    }
}

namespace Game.Core;

/// <summary>
/// Help with collections that may not be there yet: a record that the server has not filled, a row without a list. What is missing
/// counts as empty.
/// </summary>
public static class CollectionExtensions
{
    public static int SafeCount<T>(this IReadOnlyCollection<T>? collection) => collection?.Count ?? 0;

    public static void SafeClear<T>(this ICollection<T>? collection) => collection?.Clear();

    public static void SafeClear<T>(this Stack<T>? stack) => stack?.Clear();

    public static void SafeClear<T>(this Queue<T>? queue) => queue?.Clear();

    public static T? SafePeek<T>(this Stack<T>? stack) => stack is null ? default : stack.Peek();

    public static T? SafePeek<T>(this Queue<T>? queue) => queue is null ? default : queue.Peek();

    /// <summary>Adds what is there and what the condition lets in.</summary>
    public static void SafeAdd<T>(this List<T>? list, T? data, Func<T, bool>? condition = null)
    {
        if (data is not null && condition?.Invoke(data) != false)
            list?.Add(data);
    }

    /// <summary>A key that is there already keeps its value.</summary>
    public static void SafeAdd<TKey, TValue>(this Dictionary<TKey, TValue>? dictionary, TKey key, TValue? data) where TKey : notnull
    {
        if (data is not null)
            dictionary?.TryAdd(key, data);
    }

    public static void SafeAdd<T>(this HashSet<T>? set, T? data)
    {
        if (data is not null)
            set?.Add(data);
    }

    /// <summary>Hands over each element; what the action appends comes too.</summary>
    public static void GetOneByOne<T>(this IList<T>? list, Action<T>? action)
    {
        for (var i = 0; action is not null && i < list?.Count; i++)
            action(list[i]);
    }

    public static void GetKeyOneByOne<TKey, TValue>(this Dictionary<TKey, TValue>? dictionary, Action<TKey>? action) where TKey : notnull
    {
        foreach (var key in action is null ? [] : dictionary?.Keys.AsEnumerable() ?? [])
            action!(key);
    }

    public static void GetValueOneByOne<TKey, TValue>(this Dictionary<TKey, TValue>? dictionary, Action<TValue>? action) where TKey : notnull
    {
        foreach (var value in action is null ? [] : dictionary?.Values.AsEnumerable() ?? [])
            action!(value);
    }
}

/// <summary>Questions to a list that may be missing.</summary>
public static class ListExtensions
{
    public static bool IsNullOrEmpty<T>([NotNullWhen(false)] this IReadOnlyCollection<T>? thisRef) => thisRef is null or { Count: 0 };

    public static bool IsValid<T>([NotNullWhen(true)] this IReadOnlyCollection<T>? thisRef) => !thisRef.IsNullOrEmpty();

    public static bool IsValidIndex<T>([NotNullWhen(true)] this IReadOnlyCollection<T>? thisRef, int index) => index >= 0 && index < thisRef?.Count;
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

    /// <summary>An index outside the array changes nothing.</summary>
    public static void DeleteArrayElement<T>(ref T[] array, int index)
    {
        if (array.IsValidIndex(index))
            array = [.. array[..index], .. array[(index + 1)..]];
    }
}

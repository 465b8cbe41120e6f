namespace Rules.Common;

/// <summary>Copies objects with all that hangs on them.</summary>
public static class DeepCopyUtility
{
    const BindingFlags _accessLevel = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    public enum eUSABLE_TYPE
    {
        SingleValue, Array, List, Dictionary, Class, Struct, UnKnown,
    }

    public static eUSABLE_TYPE GetUsableType(Type type, object? obj) => obj switch
    {
        null or ArrayList => eUSABLE_TYPE.UnKnown,
        _ when type.IsInterface => eUSABLE_TYPE.UnKnown,
        string => eUSABLE_TYPE.SingleValue,
        _ when type.IsPrimitive => eUSABLE_TYPE.SingleValue,
        ValueType => eUSABLE_TYPE.Struct,
        Array => eUSABLE_TYPE.Array,
        IList when type.IsGenericType => eUSABLE_TYPE.List,
        IDictionary when type.IsGenericType => eUSABLE_TYPE.Dictionary,
        _ => type.IsGenericType ? eUSABLE_TYPE.UnKnown : eUSABLE_TYPE.Class,
    };

    /// <summary>The copy; none of what can't be copied, such as a type that nobody can make.</summary>
    public static object? CopyObject(object? srcObj)
    {
        if (srcObj is null)
            return null;

        switch (GetUsableType(srcObj.GetType(), srcObj))
        {
            case eUSABLE_TYPE.SingleValue:
                return srcObj;

            case eUSABLE_TYPE.Array:
                var array = (Array)((Array)srcObj).Clone();
                for (var i = 0; array.Rank == 1 && i < array.Length; i++)
                    array.SetValue(CopyObject(array.GetValue(i)), i);
                return array;

            case eUSABLE_TYPE.List:
                var list = (IList)Activator.CreateInstance(srcObj.GetType())!;
                foreach (var item in (IList)srcObj)
                    list.Add(CopyObject(item));
                return list;

            case eUSABLE_TYPE.Dictionary:
                var dictionary = (IDictionary)Activator.CreateInstance(srcObj.GetType())!;
                foreach (DictionaryEntry entry in (IDictionary)srcObj)
                    dictionary.Add(CopyObject(entry.Key)!, CopyObject(entry.Value));
                return dictionary;

            case eUSABLE_TYPE.Class or eUSABLE_TYPE.Struct:
                return CopyFields(srcObj);

            default:
                return null;
        }
    }

    static object? CopyFields(object source)
    {
        if (source is not ValueType && source.GetType().GetConstructor(Type.EmptyTypes) is null)
            return null;

        var copy = Activator.CreateInstance(source.GetType())!;
        for (var type = source.GetType(); type is not null; type = type.BaseType)
        {
            foreach (var field in type.GetFields(_accessLevel))
                field.SetValue(copy, CopyObject(field.GetValue(source)));
        }

        return copy;
    }
}

public static class ArrayExt
{
    public static object? CloneObject(object? obj) => DeepCopyUtility.CopyObject(obj);

    /// <summary>A part of an array with copies of its elements. Beyond the end of the array there are none.</summary>
    public static T[] SubArray<T>(this T[] array, int index, int length)
    {
        if (typeof(T).IsValueType)
            return array[index..(index + length)];

        var part = new T[length];
        for (var i = 0; i < length && index + i < array.Length; i++)
            part[i] = (T)(array[index + i] is ICloneable own ? own.Clone() : CloneObject(array[index + i]))!;
        return part;
    }
}

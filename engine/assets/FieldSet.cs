using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;

namespace Engine;

/// <summary>
/// The members of a class that content files can set and that a copy takes over: public fields and properties, and private
/// ones marked <see cref="BoundAttribute"/>; none marked <see cref="RuntimeAttribute"/>, no delegates. Those of base classes
/// come first.
/// </summary>
public sealed class FieldSet
{
    static readonly ConcurrentDictionary<Type, FieldSet> _sets = [];
    static readonly ConcurrentDictionary<Type, bool> _flat = [];

    readonly Dictionary<string, Field> _byName = new(StringComparer.OrdinalIgnoreCase);
    readonly Field[] _fields;
    Field[]? _references;

    FieldSet(Type type)
    {
        _fields = [.. MembersOf(type)];
        foreach (var field in _fields)
            _byName[Plain(field.name)] = field;
        foreach (var field in _fields)
            if (field.alias is { } alias)
                _byName[alias] = field;
        chief = _fields.LastOrDefault(f => f.isChief);
    }

    public IReadOnlyList<Field> fields => _fields;

    /// <summary>Those that can point at something, and so can be bound or stay empty.</summary>
    internal IReadOnlyList<Field> references => _references ??= [.. _fields.Where(f => !f.type.IsValueType && f.type != typeof(string))];

    /// <summary>The field marked <see cref="ChiefAttribute"/>.</summary>
    public Field? chief { get; }

    public static FieldSet Of(Type type) => _sets.GetOrAdd(type, static t => new(t));

    /// <summary>Ignores letter case and a leading underscore.</summary>
    public Field? Find(string name) => _byName.GetValueOrDefault(Plain(name));

    static string Plain(string name) => name.StartsWith('_') ? name[1..] : name;

    static IEnumerable<Field> MembersOf(Type type)
    {
        const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        var line = new Stack<Type>();
        for (var t = type; t != null && t != typeof(object); t = t.BaseType)
            line.Push(t);

        // A member that hides or overrides one of a base class takes its place.
        var members = new List<Field>();
        foreach (var t in line)
        {
            foreach (var member in t.GetMembers(Own))
            {
                var field = member switch
                {
                    FieldInfo f when !f.IsInitOnly && f.Name[0] != '<' && IsOpen(f, f.IsPublic) => new PlainField(f),
                    PropertyInfo p when p.GetMethod is { } get && p.SetMethod is { } set && get.GetParameters().Length == 0
                        && IsOpen(p, get.IsPublic && set.IsPublic) => PropertyOf(p),
                    _ => default(Field),
                };
                if (field == null && !member.IsDefined(typeof(RuntimeAttribute)))
                    continue;

                var place = members.FindIndex(m => m.name == member.Name);
                if (field == null)
                {
                    if (place >= 0)
                        members.RemoveAt(place);
                }
                else if (place >= 0)
                    members[place] = field;
                else
                    members.Add(field);
            }
        }
        return members;
    }

    static bool IsOpen(MemberInfo member, bool isPublic) =>
        (isPublic || member.IsDefined(typeof(BoundAttribute), true)) && !member.IsDefined(typeof(RuntimeAttribute), true)
        && !TypeOf(member).IsAssignableTo(typeof(Delegate)) && !TypeOf(member).IsByRefLike;

    static Type TypeOf(MemberInfo member) => member is FieldInfo field ? field.FieldType : ((PropertyInfo)member).PropertyType;

    static Field PropertyOf(PropertyInfo property) => property.DeclaringType!.IsValueType
        ? new StructProperty(property)
        : (Field)Activator.CreateInstance(typeof(Property<,>).MakeGenericType(property.DeclaringType, property.PropertyType), property)!;

    /// <summary>
    /// Copies all fields. What points into the tree that is being copied points at the twin then. Lists, event lists and plain
    /// data are copied in depth; assets are shared.
    /// </summary>
    public void Copy(object from, object to)
    {
        foreach (var field in _fields)
            field.Copy(from, to);
    }

    static object? CopyOf(object? value)
    {
        if (value is Mortal one)
            return one.twin ?? one;
        if (value is EventList events)
            return events.Copy();
        if (value == null || IsFlat(value.GetType()))
            return value;

        var type = value.GetType();

        if (value is Array array)
        {
            var copy = Array.CreateInstance(type.GetElementType()!, array.Length);
            for (var i = 0; i < array.Length; i++)
                copy.SetValue(CopyOf(array.GetValue(i)), i);
            return copy;
        }

        if (value is IList list)
        {
            var copy = (IList)Activator.CreateInstance(type)!;
            foreach (var item in list)
                copy.Add(CopyOf(item));
            return copy;
        }

        if (value is IDictionary map)
        {
            var copy = (IDictionary)Activator.CreateInstance(type)!;
            foreach (DictionaryEntry entry in map)
                copy[entry.Key] = CopyOf(entry.Value);
            return copy;
        }

        // What nobody can set from outside can be shared.
        var fields = Of(type);
        if (fields._fields.Length == 0)
            return value;
        var twin = _clone(value);
        fields.Copy(value, twin);
        return twin;
    }

    static readonly Func<object, object> _clone =
        typeof(object).GetMethod("MemberwiseClone", BindingFlags.Instance | BindingFlags.NonPublic)!.CreateDelegate<Func<object, object>>();

    /// <summary>Values that a copy can share: numbers, texts, assets, and structures of these.</summary>
    static bool IsFlat(Type type)
    {
        if (_flat.TryGetValue(type, out var known))
            return known;
        _flat[type] = true;     // a type that contains itself asks again on the way
        return _flat[type] = type.IsPrimitive || type.IsEnum || type == typeof(string) || type.IsPointer
            || AssetReader.For(type) != null
            || type.Namespace is "System" or "System.Numerics" && type.IsValueType && !type.IsGenericType
            || type.IsValueType && type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic).All(f => IsFlat(f.FieldType));
    }

    /// <summary>A member that files can set.</summary>
    public abstract class Field(MemberInfo member)
    {
        bool? _mayStayEmpty;

        public string name { get; } = member.Name;
        public Type type { get; } = TypeOf(member);

        /// <summary>Its name in files, where that differs.</summary>
        internal string? alias { get; } = member.GetCustomAttribute<NamedAttribute>()?.name;
        internal bool isChief { get; } = member.IsDefined(typeof(ChiefAttribute), true);

        /// <summary>Declared nullable, or a value that always exists.</summary>
        public bool mayStayEmpty => _mayStayEmpty ??= type.IsValueType || NullabilityOf(member).WriteState != NullabilityState.NotNull;

        static NullabilityInfo NullabilityOf(MemberInfo member) =>
            member is FieldInfo plain ? new NullabilityInfoContext().Create(plain) : new NullabilityInfoContext().Create((PropertyInfo)member);

        /// <summary>Numbers, texts and structures of these, whatever the value.</summary>
        protected bool isFlat { get; } = (TypeOf(member).IsValueType || TypeOf(member) == typeof(string)) && FieldSet.IsFlat(TypeOf(member));

        public abstract object? Get(object owner);
        public abstract void Set(object owner, object? value);

        internal virtual void Copy(object from, object to)
        {
            var value = Get(from);
            Set(to, isFlat ? value : CopyOf(value));
        }
    }

    sealed class PlainField(FieldInfo field) : Field(field)
    {
        public override object? Get(object owner) => field.GetValue(owner);
        public override void Set(object owner, object? value) => field.SetValue(owner, value);
    }

    sealed class StructProperty(PropertyInfo property) : Field(property)
    {
        public override object? Get(object owner) => property.GetValue(owner);
        public override void Set(object owner, object? value) => property.SetValue(owner, value);
    }

    /// <summary>Calls through delegates: the first calls by reflection would cost each start far more.</summary>
    sealed class Property<TOwner, TValue>(PropertyInfo property) : Field(property) where TOwner : class
    {
        readonly Func<TOwner, TValue> _get = property.GetMethod!.CreateDelegate<Func<TOwner, TValue>>();
        readonly Action<TOwner, TValue> _set = property.SetMethod!.CreateDelegate<Action<TOwner, TValue>>();

        public override object? Get(object owner) => _get((TOwner)owner);
        public override void Set(object owner, object? value) => _set((TOwner)owner, (TValue)value!);

        internal override void Copy(object from, object to)
        {
            if (!isFlat)
            {
                base.Copy(from, to);
                return;
            }
            // Setting what is there already would make widgets draw themselves anew.
            var value = _get((TOwner)from);
            if (!EqualityComparer<TValue>.Default.Equals(value, _get((TOwner)to)))
                _set((TOwner)to, value);
        }
    }
}

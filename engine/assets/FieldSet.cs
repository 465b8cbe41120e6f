namespace Engine;

/// <summary>
/// The members of a class that content files can set and that a copy takes over: public fields and properties, and private
/// ones marked <see cref="BoundAttribute"/>; none marked <see cref="RuntimeAttribute"/>. Those of base classes come first.
/// </summary>
public sealed class FieldSet
{
    FieldSet() { }

    public IReadOnlyList<Field> fields => throw new NotImplementedException();

    public static FieldSet Of(Type type) => throw new NotImplementedException();

    /// <summary>Ignores letter case and a leading underscore.</summary>
    public Field? Find(string name) => throw new NotImplementedException();

    /// <summary>
    /// Copies all fields. <paramref name="counterpart"/> answers, for an object or component of the copied tree, its copy, and
    /// for any other what it was given. Lists, event lists and plain data are copied in depth; assets are shared.
    /// </summary>
    public static void Copy(object from, object to, Func<object, object> counterpart) => throw new NotImplementedException();

    public sealed class Field
    {
        public string name => throw new NotImplementedException();
        public Type type => throw new NotImplementedException();

        /// <summary>Declared nullable.</summary>
        public bool mayStayEmpty => throw new NotImplementedException();

        public object? Get(object owner) => throw new NotImplementedException();
        public void Set(object owner, object? value) => throw new NotImplementedException();
    }
}

namespace Rules.Tables;

/// <summary>Says where a table is used. The nearest one up the container's base classes counts.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class XmlOptionAttribute(UsingFlags usingAttr, bool ignoreSerialize) : Attribute
{
    public XmlOptionAttribute(UsingFlags usingAttr)
        : this(usingAttr, false)
    {
    }

    public UsingFlags UsingAttr { get; set; } = usingAttr;

    /// <summary>The container has no file of its own.</summary>
    public bool IgnoreSerialize = ignoreSerialize;
}

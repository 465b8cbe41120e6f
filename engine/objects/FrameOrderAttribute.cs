namespace Engine;

/// <summary>Moves the frame hooks of a component class: lower ones run first, the default is 0, equal ones run in the order in which they were created.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class FrameOrderAttribute(int order) : Attribute
{
    public int order { get; } = order;
}

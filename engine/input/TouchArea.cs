using System.Numerics;

namespace Engine;

/// <summary>Makes an object touchable, on the screen or in the 3D world.</summary>
public sealed class TouchArea : SceneComponent
{
    /// <summary>Zero makes it untouchable. Setting it ends <see cref="fitsWidget"/>.</summary>
    public Vector3 size { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public Vector3 center { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    /// <summary>Has the place and size of the widget beside it.</summary>
    public bool fitsWidget { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
}

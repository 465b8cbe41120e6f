namespace Velmora.UI;

/// <summary>A place that effects find by its name, to fly or to appear there.</summary>
public sealed class ThumbHelper : SceneComponent
{
    static readonly Dictionary<string, ThumbHelper> table = [];

    /// <summary>Of two with one name the later counts.</summary>
    public string ThumbID
    {
        get;
        set
        {
            Forget();
            field = value;
            if (value.Length > 0 && !sceneObject.isTemplate)
                table[value] = this;
        }
    } = "";

    public static Transform? GetTransform(string thumbId) => table.GetValueOrDefault(thumbId).OrNull()?.transform;

    protected override void Destroyed() => Forget();

    void Forget()
    {
        if (table.GetValueOrDefault(ThumbID) == this)
            table.Remove(ThumbID);
    }
}

/// <summary>The particles of its node fly to such a place.</summary>
public sealed class ParticleAttractorTargetThumb : SceneComponent
{
    public string targetId = "";

    protected override void Enabled() => sceneObject.Get<ParticleAttractor>()?.target = ThumbHelper.GetTransform(targetId);
}

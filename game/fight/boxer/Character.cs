namespace Game.Fight.Boxer;

/// <summary>A boxer: what he can do, how he stands, and the systems that make him.</summary>
public partial class Character : SceneComponent
{
}

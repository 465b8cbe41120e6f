namespace Game.App;

/// <summary>What timelines call by name on the object of the match.</summary>
public sealed partial class GameManager
{
}

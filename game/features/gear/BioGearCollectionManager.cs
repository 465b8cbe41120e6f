namespace Game.Features.Gear;

/// <summary>Bio gear that is worth more together.</summary>
public sealed class BioGearCollectionManager : MonoSingleton<BioGearCollectionManager>
{
    /// <summary>The next game data replace everything.</summary>
    public override void OnReset()
    {
    }
}

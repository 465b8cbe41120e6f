namespace Game.Features.Social;

/// <summary>Messages of the game to everybody.</summary>
public sealed class MessageManager : MonoSingleton<MessageManager>
{
    /// <summary>The next game data replace everything.</summary>
    public override void OnReset()
    {
    }
}

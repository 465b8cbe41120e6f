namespace Server;

/// <summary>Ends a request with a result code. Nothing that it changed is kept.</summary>
public sealed class Refusal(ExceptionCodes code, string why) : Exception(why)
{
    public ExceptionCodes Code { get; } = code;

    /// <summary>What the player has too little of.</summary>
    public RewardItem? Price { get; init; }
}

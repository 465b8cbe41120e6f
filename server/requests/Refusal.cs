namespace Server;

/// <summary>Ends a request with a result code. Nothing that it changed is kept.</summary>
public sealed class Refusal(ExceptionCodes code, string why) : Exception(why)
{
    public ExceptionCodes Code { get; } = code;
}

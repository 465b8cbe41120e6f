namespace Velmora.UI;

/// <summary>Keeps the player waiting until it is disposed.</summary>
public sealed class WaitResponseItem : IResponse, IDisposable
{
    public WaitResponseItem() => Prompts.current.Add(this, hideUI: false);

    public void Dispose() => Prompts.current.Remove(this);
}

namespace Velmora.SceneManagement;

/// <summary>Can take the back key.</summary>
public interface IBackable
{
    /// <summary>Whether the key was taken.</summary>
    bool Back();
}

/// <summary>Speaks to the player over a screen. No message lies over his words.</summary>
public interface ISpeaker : IBackable
{
    bool isSpeaking { get; }
}

namespace Velmora.SceneManagement;

/// <summary>Can take the back key.</summary>
public interface IBackable
{
    /// <summary>Whether the key was taken.</summary>
    bool Back();
}

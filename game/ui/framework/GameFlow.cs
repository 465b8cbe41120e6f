namespace Game.UI.Framework;

/// <summary>What screens ask about the way between scenes. Who moves the player answers; alone, a screen stands nowhere.</summary>
public class GameFlow
{
    public static GameFlow current { get; set; } = new();

    /// <summary>Name of the logical scene.</summary>
    public virtual string sceneName => "";

    /// <summary>A change of scene runs.</summary>
    public virtual bool changing => false;

    /// <summary>There is a scene to go back to.</summary>
    public virtual bool canBack => false;

    /// <summary>What the change of scene that runs brings along.</summary>
    public virtual Intent? context => null;

    /// <summary>The player has come far enough for a content.</summary>
    public virtual bool IsUnlocked(string content) => true;

    public virtual void Goto(GameType mode, Intent? it = null)
    {
    }
}

namespace Game.UI.Framework.Panels;

/// <summary>A page that fills the screen: one class for what it does and one template, named in "prefabs/ui/panel", for how it looks.</summary>
public class UIPanelActivity : SceneComponent, IBackupable
{
    /// <summary>In the data of a change of scene: the player came back.</summary>
    public static readonly IntentKey<bool> INTENT_IS_BACK = new("IS_BACK");
    public static readonly IntentKey<bool> INTENT_IS_BACK_FROM_MATCH = new("IS_BACK_FROM_MATCH");

    /// <summary>Stays loaded while other panels show.</summary>
    public bool DontRemove;

    /// <summary>
    /// Without what it asks for as it opens, it would show an empty frame: nothing of it is seen until the server has answered. When it begins anew, it shows
    /// what it has until then.
    /// </summary>
    public bool WaitsForAnswer;

    public bool Show => sceneObject.active;

    /// <summary>The player comes back: <see cref="Restore"/> follows <see cref="OnEnter"/> with what he had chosen, and only that needs to be asked for.</summary>
    internal static bool IsComingBack => GameManager.sceneManager is { isRestoring: true };

    public virtual string panelName => sceneObject.name;

    /// <summary>The back key ends it also while the boxer obeys nobody.</summary>
    public virtual bool isSkippable => false;

    public virtual IBackup? Backup() => null;

    public virtual void Restore(IBackup? backup)
    {
    }

    /// <summary>It shows now, and did not before.</summary>
    public virtual void OnEnter()
    {
    }

    /// <summary>Gets the data of the change of scene, before <see cref="OnEnter"/>. A change without any, as by a plain way in, doesn't call it.</summary>
    public virtual void HandleContext(Intent it)
    {
    }

    /// <summary>Another panel comes.</summary>
    public virtual void OnExit()
    {
        // Mail may have come meanwhile. In the ring nobody sees that.
        if (QuorinsMailPost.Available && GameService.isLogin && !GameManager.IsFightMode)
            QuorinsMailPost.Instance.Invalidate();
    }

    /// <summary>It is shown again while it shows, or something changed.</summary>
    public virtual void Refresh()
    {
    }
}

namespace Game.UI.Framework.Panels;

public sealed partial class UIPanelManager
{
    readonly Dictionary<string, UIPanelActivity> panels = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>Never unloaded: panels that stood in the scene.</summary>
    HashSet<UIPanelActivity>? preserves;

    Transform? root;

    public UIPanelActivity? FindPanel(string name) => panels.GetValueOrDefault(name).OrNull();

    public bool FindPanel(string name, [System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out UIPanelActivity? panel) => (panel = FindPanel(name)) is not null;

    public bool Exist(string name) => FindPanel(name) is not null;

    public bool IsPanelActive(string name) => FindPanel(name) is { Show: true };

    public UIPanelActivity? LoadPanel(string name) => LoadPanel(name, AssetLoader.Load<SceneObject>($"prefabs/ui/panel/{name}"));

    /// <summary>Loads a panel that is not there yet; it stays hidden.</summary>
    public void Preload(string name)
    {
        if (!string.IsNullOrEmpty(name) && !Exist(name))
            LoadPanel(name);
    }

    /// <summary>Adopts a panel that somebody else made; a second one of its name goes.</summary>
    public void OnCustomLoad(UIPanelActivity panel)
    {
        if (Exist(panel.panelName))
        {
            panel.sceneObject.Destroy();
            return;
        }
        panel.transform.SetParent(root, keepWorld: false);
        (panel.transform.localPosition, panel.transform.localScale) = (Vector3.Zero, Vector3.One);
        panel.sceneObject.active = false;
        panels[panel.panelName] = panel;
    }

    /// <summary>Takes out a panel that does not show.</summary>
    public void Remove(string name)
    {
        if (FindPanel(name) is not { Show: false } panel)
            return;
        preserves?.Remove(panel);
        panels.Remove(name);
        if (current == panel)
            current = null;
        panel.sceneObject.Destroy();
    }

    public void UnloadUnusedAssets()
    {
        foreach (var (name, panel) in panels.ToArray())
        {
            if (panel == current || panel == _returning || preserves?.Contains(panel) == true || panel is { isGone: false, DontRemove: true })
                continue;
            panels.Remove(name);
            if (panel != null)
                panel.sceneObject.Destroy();
        }
    }

    UIPanelActivity? LoadPanel(string name, SceneObject? template)
    {
        if (template == null)
            return null;
        if (FindPanel(name) is { } known)
            return known;
        if (root == null)
            FindRoots();

        var made = template.Copy(root, name);
        made.transform.localPosition = Vector3.Zero;
        var panel = made.GetBelow<UIPanelActivity>(hiddenToo: true) ?? (made.Get<RenderPanel>() != null ? made.Add<UIPanelActivity>() : null);
        if (panel == null)
        {
            made.Destroy();
            return null;
        }
        panel.sceneObject.active = false;
        return panels[name] = panel;
    }

    /// <summary>Without a way back nobody needs the panels that don't show.</summary>
    void UiPanelRemoves()
    {
        if (GameManager.sceneManager is not { canBack: true })
            UnloadUnusedAssets();
    }

    void FindPanelsOfScene()
    {
        if (ScreenRoot.all.FirstOrDefault()?.sceneObject.AllBelow<UIPanelActivity>(hiddenToo: true) is not { Count: > 0 } found)
            return;

        panels.Clear();
        current = null;
        foreach (var panel in found)
        {
            panels.Add(panel.panelName, panel);
            if (!panel.Show)
                continue;
            if (current == null)
                current = panel;
            else
                panel.sceneObject.active = false;
        }
        preserves ??= [.. found];
    }
}

using Engine;
using Game.UI;
using Game.UI.Framework;

namespace Desktop;

/// <summary>Shows one screen after another, each with its sample.</summary>
public sealed class ScreenWalk : SceneComponent
{
    readonly List<(string Name, Intent Data, bool IsPanel)> _screens = [];
    int _place = -1;

    /// <summary>Tells which one shows.</summary>
    public UILabel title = null!;

    /// <summary>How many there are.</summary>
    public int Count => _screens.Count;

    /// <summary>Of the screen that shows; unique.</summary>
    public string Current { get; private set; } = "";

    public void Next() => Show(_place + 1);

    public void Previous() => Show(_place - 1 + Count);

    public void Show(int place)
    {
        UIPopupManager.instance.CloseAllPopup();
        UIPanelManager.instance.Hide();
        _place = place % Count;
        var (name, data, isPanel) = _screens[_place];
        var same = _screens.Take(_place).Count(s => s.Name == name);
        title.text = Current = same == 0 ? name : $"{name} {same + 1}";

        if (isPanel)
            UIPanelManager.instance.Show(name);
        else
            UIPopupUtil.ShowPopup(name, data);
    }

    protected override void Created()
    {
        var samples = typeof(IScreenSamples).Assembly.GetTypes().Where(t => t.IsClass && t.IsAssignableTo(typeof(IScreenSamples)))
            .SelectMany(t => ((IScreenSamples)Activator.CreateInstance(t)!).Samples).ToLookup(s => s.Name, s => s.Data, StringComparer.OrdinalIgnoreCase);
        Add("prefabs/ui/panel", isPanel: true);
        Add("prefabs/ui/popups", isPanel: false);

        void Add(string folder, bool isPanel)
        {
            foreach (var template in AssetLoader.LoadAll<SceneObject>(folder).OrderBy(t => t.name, StringComparer.OrdinalIgnoreCase))
                _screens.AddRange(samples[template.name].DefaultIfEmpty(new()).Select(data => (template.name, data, isPanel)));
        }
    }

    protected override void Started() => Next();

    protected override void EachFrame()
    {
        if (Keyboard.Down(Key.Right))
            Next();
        else if (Keyboard.Down(Key.Left))
            Previous();
    }
}

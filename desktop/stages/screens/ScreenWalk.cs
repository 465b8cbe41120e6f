using Engine;
using Velmora;
using Velmora.UI;

namespace Desktop;

/// <summary>Shows one screen after another, each with its sample.</summary>
public sealed class ScreenWalk : SceneComponent
{
    /// <summary>The player waits for nothing in particular.</summary>
    sealed class Nothing : IResponse;

    readonly List<(string Name, Action Open)> _screens = [];
    int _place = -1;

    /// <summary>Tells which one shows.</summary>
    public UILabel title = null!;

    /// <summary>A screen that popups can cover; panels take its place.</summary>
    public SceneObject panel = null!;

    /// <summary>How many there are.</summary>
    public int Count => _screens.Count;

    /// <summary>Of the screen that shows; unique.</summary>
    public string Current { get; private set; } = "";

    public string NameOf(int place) => _screens[place].Name;

    public void Next() => Show(_place + 1);

    public void Previous() => Show(_place - 1 + Count);

    public void Show(int place)
    {
        UIPopupManager.instance.CloseAllPopup();
        UIPanelManager.instance.Hide();
        UIWaitResponse.instance?.RemoveAll();

        // There is no server behind this stage: what the last screen asked would go on disturbing the next ones.
        QuorinsKitController.Instance.Reset();
        UIManager.instance.Hide();
        UIManager.instance.Show();
        panel.active = true;
        _place = place % Count;
        var (name, open) = _screens[_place];
        var same = _screens.Take(_place).Count(s => s.Name == name);
        title.text = Current = same == 0 ? name : $"{name} {same + 1}";
        open();
    }

    protected override void Created()
    {
        var samples = typeof(IScreenSamples).Assembly.GetTypes().Where(t => t.IsClass && t.IsAssignableTo(typeof(IScreenSamples)))
            .SelectMany(t => ((IScreenSamples)Activator.CreateInstance(t)!).Samples).ToLookup(s => s.Name, s => s.Data, StringComparer.OrdinalIgnoreCase);
        foreach (var name in NamesIn("prefabs/ui/panel"))
            _screens.Add((name, () =>
            {
                panel.active = false;
                UIPanelManager.instance.Show(name);
            }
            ));
        foreach (var name in NamesIn("prefabs/ui/popups"))
            _screens.AddRange(samples[name].DefaultIfEmpty(new()).Select(data => (name, (Action)(() => UIPopupUtil.ShowPopup(name, data)))));

        _screens.AddRange(
        [
            ("Toast", () => Toast.Create("You do not have enough of it.").Show()),
            ("Toast", () => Toast.Create("Six letters are answered", "mail", Toast.eBgColorType.Blue).Show()),
            ("ToastCommonRewardIcon", () =>
            {
                var toast = ToastCommonRewardIcon.Create(new RewardItem("G", 0, 12000));
                toast.SetText("For three rounds without a knock-down");
                toast.ShowCommonRewardIcon();
            }),
            ("ToastCollection", () => ToastCollection.Create("Common_FACE_Name_1001", "Power of hooks", 3).ShowCollectionInfo()),
            ("ToastPower", () => ToastPower.Create(2155, 2346).ShowPower()),
            ("Calls", () =>
            {
                foreach (var call in new[] { eEffectName.CriticalHit, eEffectName.BlockBreak_PC, eEffectName.BlockBreak_NPC })
                    UIPanelManager.instance.ShowEffect(call, "");
            }),
            ("Wait", () => UIWaitResponse.instance!.Add(new Nothing(), hideUI: false)),
        ]);

        static IEnumerable<string> NamesIn(string folder) => AssetLoader.LoadAll<SceneObject>(folder).Select(t => t.name).Order(StringComparer.OrdinalIgnoreCase);
    }

    protected override void Started()
    {
        UIManager.instance.InitForGame();
        // A script may have chosen already.
        if (Current.Length == 0)
            Next();
    }

    protected override void EachFrame()
    {
        if (Keyboard.Down(Key.Right))
            Next();
        else if (Keyboard.Down(Key.Left))
            Previous();
    }
}

using System.Collections;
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
    int _place = -1, _firstPopup, _lastPopup;

    /// <summary>Tells which one shows.</summary>
    public UILabel title = null!;

    /// <summary>A screen that popups can cover; panels take its place.</summary>
    public SceneObject panel = null!;

    /// <summary>Whether the player is there whom the screens show.</summary>
    public bool hasPlayer { get; private set; }

    /// <summary>How many there are.</summary>
    public int Count => _screens.Count;

    /// <summary>Of the screen that shows; unique.</summary>
    public string Current { get; private set; } = "";

    /// <summary>Whether a window shows, or should.</summary>
    public bool isPopup => _place >= _firstPopup && _place <= _lastPopup;

    public string NameOf(int place) => _screens[place].Name;

    public void Next() => Show(_place + 1);

    public void Previous() => Show(_place - 1 + Count);

    public void Show(int place)
    {
        UIPopupManager.instance.CloseAllPopup();
        UIPanelManager.instance.Hide();
        UIWaitResponse.instance?.RemoveAll();
        if (Pools.Get(UIPanelManager.PoolName) is { } calls)
            foreach (var call in calls.spawned.ToArray())
                calls.Despawn(call);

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
        foreach (var name in NamesIn("prefabs/ui/panel"))
            _screens.Add((name, () =>
            {
                panel.active = false;
                UIPanelManager.instance.Show(name);
            }
            ));
        _firstPopup = _screens.Count;
        _screens.AddRange(Windows());
        _lastPopup = _screens.Count - 1;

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
    }

    /// <summary>Every window that exists, with each of its samples.</summary>
    public static IEnumerable<(string Name, Action Open)> Windows()
    {
        var samples = typeof(IScreenSamples).Assembly.GetTypes().Where(t => t.IsClass && t.IsAssignableTo(typeof(IScreenSamples))).Select(t => (IScreenSamples)Activator.CreateInstance(t)!)
            .SelectMany(t => t.Samples.Select(one => (one.Name, Open: (Action)(() => UIPopupUtil.ShowPopup(one.Name, one.Data)))).Concat(t.Openings))
            .ToLookup(one => one.Name, one => one.Open, StringComparer.OrdinalIgnoreCase);
        return NamesIn("prefabs/ui/popups").SelectMany(name => samples[name].DefaultIfEmpty(() => UIPopupUtil.ShowPopup(name)).Select(open => (name, open)));
    }

    static IEnumerable<string> NamesIn(string folder) => AssetLoader.LoadAll<SceneObject>(folder).Select(t => t.name).Order(StringComparer.OrdinalIgnoreCase);

    protected override void Started()
    {
        UIManager.instance.InitForGame();
        UIManager.instance.topMenu?.SetStyle("None");
        StartRoutine(LogIn());
    }

    /// <summary>The screens show the player of the folder, or a new one. Then the server is left alone: what the last screen asked would go on disturbing the next ones.</summary>
    IEnumerator LogIn()
    {
        var isNew = false;
        var steps = new Action<Action<QuorinsResult>>[]
        {
            done => GameService.Login(PlatformType.GUEST, done),
            GameManager.instance.LoadGameData,
            done =>
            {
                isNew = !AccountDataManager.isCreated;
                if (isNew)
                    CharacterService.RequestCreateCharacter("Wrenfield", "Ready!", "GB", new() { id = CharacterCustomizeTable.Instance.GetItem(CostumeType.FACE)![0].itemId }, 0, done);
                else
                    done(QuorinsResult.CreateSuccess());
            },
            GameManager.instance.LoadGameData,
        };
        foreach (var step in steps)
        {
            var isDone = false;
            step(result =>
            {
                isDone = true;
                if (!result.isSuccess)
                    Log.Error($"The screens have no player. {result}");
            });
            while (!isDone)
                yield return null;
        }
        Configuration.Instance.SetServerUrl("");
        BossBattleManager.instance.ChooseDefault();
        hasPlayer = true;
        // A script may have chosen already.
        if (Current.Length == 0)
            Next();
    }

    protected override void EachFrame()
    {
        if (!hasPlayer)
            return;
        if (Keyboard.Down(Key.Right))
            Next();
        else if (Keyboard.Down(Key.Left))
            Previous();
    }
}

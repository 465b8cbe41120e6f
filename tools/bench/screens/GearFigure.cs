using System.Diagnostics;

namespace Bench;

/// <summary>What 500 pieces in the bag cost, against ten, when the list of all gear opens. The drawing is not counted.</summary>
public sealed class GearFigure : IFigure
{
    const int Few = 10, Many = 500, Times = 9;

    public string Name => "all gear with 500 pieces, ms more than with 10";

    /// <summary>Two frames of a screen.</summary>
    public double Limit => 2 * 1000 / 60.0;

    public double Measure() => GearBag.Play(driver =>
    {
        GearBag.Fill(Few);

        // Code runs slowly at first.
        Open(driver);
        var few = Open(driver);
        GearBag.Fill(Many);
        return Open(driver) - few;
    });

    /// <summary>The frame in which the list appears is by far the longest.</summary>
    static double Open(Driver driver) => Enumerable.Range(0, Times).Select(_ =>
    {
        GameManager.Goto("GearManagementMode");
        var longest = Step(driver, isThere: true);
        driver.Type(Key.Escape);
        Step(driver, isThere: false);
        return longest;
    }).Median();

    static double Step(Driver driver, bool isThere)
    {
        var longest = 0.0;
        driver.WaitUntil(() =>
        {
            var watch = Stopwatch.StartNew();
            driver.Look();
            longest = Math.Max(longest, watch.Elapsed.TotalMilliseconds);
            return driver.Sees("GearManagementPanel") == isThere && GameManager.sceneManager is { isDone: true };
        }, () => "the gear does not open or close");
        return longest;
    }
}

/// <summary>Frames of a screen that come too late while the list of 500 pieces scrolls from one end to the other.</summary>
public sealed class GearScrollFigure : IFigure
{
    const int Pieces = 500, Step = 8, FramesOfAStep = 6, Times = 5;
    const double Frame = 1000 / 60.0;

    public string Name => "dropped frames while 500 pieces of gear scroll";
    public double Limit => 0;

    public double Measure() => GearBag.Play(driver =>
    {
        GearBag.Fill(Pieces);
        GameManager.Goto("GearManagementMode");
        driver.WaitUntil(() => driver.Sees("GearManagementPanel") && GameManager.sceneManager is { isDone: true }, () => "the gear does not open");
        driver.Wait(1);
        var list = SceneObject.Find("GearManagementPanel")!.AllBelow<UIRecyclingScrollView>().First(list => list.sceneObject.isShown);

        // What the machine does beside hits a frame once; a frame that is too slow each time is the game's fault.
        var rounds = Enumerable.Range(0, Times).Select(_ => Scroll(driver, list)).ToList();
        return Enumerable.Range(0, rounds[0].Count).Count(frame => rounds.Min(round => round[frame]) > Frame);
    });

    static List<double> Scroll(Driver driver, UIRecyclingScrollView list)
    {
        var times = new List<double>();
        for (var index = 0; index < Pieces; index += Step)
        {
            list.AutoScroll(index);
            for (var frame = 0; frame < FramesOfAStep; frame++)
            {
                var watch = Stopwatch.StartNew();
                driver.Look();
                times.Add(watch.Elapsed.TotalMilliseconds);
            }
        }
        return times;
    }
}

/// <summary>A lobby whose player has as much gear as one likes.</summary>
static class GearBag
{
    public static double Play(Func<Driver, double> measure) => FreshGame.Play(driver =>
    {
        driver.EnterLobby();
        driver.CloseGreetings();

        // Somebody who has had all lessons: the coach would speak on the first visits.
        OutGameTutorialManager.instance.Init(new());

        // The first visit makes what the later ones find.
        GameManager.Goto("GearManagementMode");
        driver.WaitFor("GearManagementPanel");
        driver.CloseGreetings();
        driver.Type(Key.Escape);
        driver.WaitFor("MainPanel");
        driver.CloseGreetings();
        return measure(driver);
    });

    public static void Fill(int count)
    {
        var designs = GearItemTable.Items.Values.Where(row => row.gearItemType == GearItemType.GLOVE && row.rarity <= (int)Rarity.Legendary).ToList();
        var owned = QuorinsInventory.GetItems(GameItemCategory.GEAR)!.Count;
        for (var n = owned; n < count; n++)
        {
            var row = designs[n * 37 % designs.Count];
            QuorinsInventory.Instance.Add(new GearItem
            {
                sn = 1_000_000 + n, id = row.itemID, level = (byte)(1 + n % 10), MainOption_ID = GearOption.MakeOptionId(GearOptionTable.Instance.GetOptions(row.MainOption_GroupID)![0]),
            });
        }
    }
}

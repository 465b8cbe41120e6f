using System.Diagnostics;
using Engine;

namespace Drive;

public sealed class ClanTests
{
    /// <summary>Words of any script, so that no two lines share their letters.</summary>
    static readonly int[] _scripts = [0x41, 0x410, 0x3b1, 0xac00, 0x4e00, 0x3042, 0x5d0, 0xe01];

    [Test]
    public void TheChatStaysQuick()
    {
        using var game = new DrivenGame();
        var driver = game.Driver;
        driver.EnterLobby();
        driver.CloseGreetings();

        // The panel alone: a new player has no clan yet.
        var panel = ResourceManager.LoadPrefab("prefabs/ui/panel/ClanHubPanel")!.Copy(driver.WaitFor("Camera/Panels").transform).GetBelow<UIClanChattingPanel>(hiddenToo: true)!;
        panel.sceneObject.active = true;
        var first = TimeOf(0);
        for (var hundred = 1; hundred < 99; hundred++)
            TimeOf(hundred);

        // The machine may do something else meanwhile, so the quickest counts.
        Assert.That(Enumerable.Range(99, 5).Min(TimeOf), Is.LessThan(4 * first));

        // A hundred lines come one after another; the panel gets the last hundred each time, and draws them.
        TimeSpan TimeOf(int hundred)
        {
            var watch = Stopwatch.StartNew();
            for (var last = hundred * 100; last < hundred * 100 + 100; last += 20)
            {
                panel.RefreshChatList([.. Enumerable.Range(last, 100).Select(Line)]);
                driver.Step(1);
            }
            return watch.Elapsed;
        }
    }

    static Driver LookForClan(DrivenGame game)
    {
        game.EnterLobby();
        game.Driver.CloseGreetings();
        GameManager.Goto(GameSceneType.ClanCreateMode);
        return game.Driver;
    }

    /// <summary>Profiles share a scene, and the own one at least their panel.</summary>
    [Test]
    public void OneMemberLeadsToTheNext()
    {
        using var game = new DrivenGame();
        var driver = LookForClan(game);
        driver.WaitFor("ClanRow#1");
        driver.Press("FindTab/join");
        var first = LookAt(1);
        driver.Press("_clanObject");
        var second = LookAt(2);
        Assert.That(second, Is.Not.EqualTo(first));

        driver.Press("openButton");
        driver.Press("Sheet/Profile");
        WaitForProfileOf(AccountDataManager.UserData!.Name);
        driver.Type(Key.Escape);
        WaitForProfileOf(second);

        string LookAt(int place)
        {
            var name = driver.TextOf($"ClanMemberRow/nameLabel#{place}");
            driver.Press($"ClanMemberRow#{place}");
            WaitForProfileOf(name);
            return name;
        }

        void WaitForProfileOf(string name) => driver.WaitUntil(() => driver.Sees("ProfilePanel") && driver.TextOf("ProfilePanel/Sheet/_nameLabel") == name, () => $"{name} does not show");
    }

    [Test]
    public void ClansThatWereFoundAreThereAfterALookAtAMember()
    {
        using var game = new DrivenGame();
        var driver = LookForClan(game);
        driver.Press("FindTab/filter");
        driver.Press("search");
        driver.WaitFor("FindTab/found");
        driver.Press("ClanRow#1");
        driver.Press("ClanMemberRow#1");
        driver.WaitFor("ProfilePanel");
        driver.Rest();
        driver.Type(Key.Escape);
        driver.WaitFor("ClanInfoPopup");
        driver.Rest();
        driver.Type(Key.Escape);
        driver.WaitUntilGone("ClanInfoPopup");
        driver.WaitFor("FindTab/found");
    }

    [Test]
    public void TheBackKeyClosesTheChatBeforeItsScreen()
    {
        using var game = new DrivenGame();
        var driver = LookForClan(game);
        driver.Press("Chat");
        driver.WaitFor("noClan");
        driver.Type(Key.Escape);
        driver.WaitUntilGone("noClan");
        driver.Rest();
        Assert.That(GameManager.curSceneName, Is.EqualTo("ClanCreateMode"));
    }

    static ClanChatInfo Line(int number) => new()
    {
        member_idx = 1_000_000 + number, Id = Word(number, 6), Message = string.Join(' ', Enumerable.Range(1, 1 + number % 12).Select(word => Word(number * word, 5))),
        SubmitDateTime = DateTime.UnixEpoch.AddSeconds(number),
    };

    static string Word(int number, int letters) => string.Concat(Enumerable.Range(0, letters).Select(letter => (char)(_scripts[number % _scripts.Length] + (number + letter * 7) % 25)));
}

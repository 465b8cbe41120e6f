using Engine;

namespace Desktop;

/// <summary>A player who presses nothing but Enter. Tells what that took and brought.</summary>
sealed class EnterAlone(Driver driver, int times)
{
    /// <summary>A line for each press that changed something, and one for all of them.</summary>
    public void PressHere()
    {
        ((StoreDesk)Services.store).answer = PaymentAnswer.Cancel;
        var (begin, start) = (Tour.Here, new Belongings());
        for (var i = 1; i <= times && !GameManager.IsFightMode; i++)
        {
            var (here, before) = (Tour.Here, new Belongings());
            driver.Type(Key.Return);
            driver.Wait(0.5f);
            driver.Rest();
            if (new Belongings().Since(before) is { Length: > 0 } change)
                Console.WriteLine($"  Enter {i} on {here}: {change}");
        }
        Console.WriteLine($"{times} x Enter from {begin} to {Tour.Here}: {(new Belongings().Since(start) is { Length: > 0 } all ? all : "nothing")}");
    }

    /// <summary>On each screen that opens to this player, from the lobby on: who comes to a screen out of its turn finds nothing chosen there.</summary>
    public void PressEverywhere()
    {
        foreach (var scene in GameSceneTable.Instance.scenes.Where(scene => scene.menuStyle != "None").Select(scene => scene.name).ToArray())
        {
            try
            {
                GameManager.Goto(scene);
                driver.Wait(1);
                driver.Rest();
                if (GameManager.curSceneName == scene)
                    PressHere();
                if (GameManager.IsFightMode)
                    DriveScript.Decide(driver, "win");
                UIPopupManager.instance.CloseAllPopup();
                GameManager.Goto("Menu");
                driver.Rest();
            }
            catch (DriveFault fault)
            {
                Console.WriteLine($"{scene}: {fault.Message}");
                driver.EnterAgain();
                driver.CloseGreetings();
            }
        }
    }
}

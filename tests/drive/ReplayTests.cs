using Engine;

namespace Drive;

/// <summary>What a match that was really fought leaves of itself.</summary>
public sealed class ReplayTests
{
    /// <summary>For each second: the record rides on the request for the result.</summary>
    const int MostBytes = 2000;

    /// <summary>From the bout over the log to its record, and back to the lobby.</summary>
    [Test]
    public void WhoeverFoughtCanWatchIt()
    {
        using var game = new DrivenGame();
        var driver = game.Driver;
        game.BeginLeagueMatch();
        driver.Wait(3);
        driver.GoBack(to: "Foot/giveUp");
        driver.Press("Foot/giveUp");
        driver.Press("NextButton");
        driver.Press("Go on");
        driver.WaitFor("MainPanel");
        driver.CloseGreetings();
        driver.Press("NextFight/More");
        driver.Press("SelectMatchPanel/Left/Record");
        driver.Press("DefenseRecordPanel/Left/Own");
        driver.Press("_replayButton");
        driver.Press("Replay/start");
        driver.Press("IntroPlayerPanel/_skipButton");
        driver.WaitFor("gameSpeedButton");

        // Whoever puts the window away finds the record where he left it.
        var window = (ScriptedInput)Backend.input;
        foreach (var isAway in new[] { true, false })
        {
            window.isMinimized = isAway;
            driver.Wait(1);
        }
        driver.Press("gameSpeedButton");
        driver.WaitFor("exitResult");
        Assert.That(driver.TextOf("exitResult"), Is.EqualTo("Your boxer has lost"));
        driver.Press("leaveEnd");
        driver.WaitFor("DefenseRecordPanel");
        Assert.That(Clock.scale, Is.EqualTo(1));
        driver.Rest();

        // A stranger's client can write a record of which no boxer can be made.
        NewReplayManager.instance.SetReplayData(new(new() { Character_preset_data = new(), GearItems = [null!] }, new(), ""));
        NewReplayManager.instance.OpenWaitingRoom();
        driver.WaitFor("No replay");
        driver.WaitFor("DefenseRecordPanel");
    }

    /// <summary>He goes back to the lobby as he is, whatever the record was just showing.</summary>
    [Test]
    public void NoRageOutlivesItsRecord()
    {
        using var game = new DrivenGame("hud");
        game.Driver.Step(10);
        var record = new NewReplayPlayer(GameManager.curGameMode!);
        record.Init(null);

        new NewReplayEventOnRageStart(0, isPlayer: true).Play(record);
        Assert.That(Skin(), Is.EqualTo(Constants.instance._RageColorStart));
        record.StopReplay();
        Assert.That(Skin(), Is.EqualTo(Color.white));

        static Color Skin() => PartsAsset.instance.GetPartsMaterials(GameManager.player!.sceneObject).First(look => look.Has("_DiffuseColor")).Get<Color>("_DiffuseColor");
    }

    /// <summary>A frame never comes at the very moment of a blow.</summary>
    [Test]
    public void ItsBlowsAreHeard()
    {
        using var game = new DrivenGame("hud");
        game.Driver.Step(10);
        var heard = new List<string>();
        Sounds.onAsked += (name, _, _) => heard.Add(name);
        var record = new NewReplayPlayer(GameManager.curGameMode!);
        record.Init(null);
        NewReplayTime.Update(0.01f);

        new NewReplayEventPlaySequence(0, isHitterPlayer: true, "Hit_Jab", resume: false).Play(record);
        Assert.That(heard, Does.Contain("Hit_Jab"));
        record.StopReplay();
    }

    [TestCase("BreakTime_Select_Fury", "DescObject/descLabel", "That made somebody angry!")]
    [TestCase("BreakTime_Select_Cure_NPC_LV07", "DescObject/descLabel", "Fresh strength!")]
    public void ItsBreaksTellWhatACornerChose(string scene, string label, string text)
    {
        using var game = new DrivenGame("hud");
        game.Driver.Step(10);
        var record = new NewReplayPlayer(GameManager.curGameMode!);
        record.Init(null);

        new NewReplayEventPlayBreakTimeSequence(0, isHitterPlayer: false, scene).Play(record);
        Assert.That(game.Driver.TextOf(label), Is.EqualTo(text));
        record.StopReplay();
    }

    [Test]
    public void AMatchIsWrittenDownInItsOrder()
    {
        using var game = new DrivenGame("bout");
        game.Driver.Patience = 120;
        game.Driver.WaitUntil(() => GameManager.rounding, () => "No round begins");
        GameManager.SetAutoMode(true);
        game.Driver.Wait(20);
        (GameManager.enemy!.curHP, GameManager.enemy.curDP) = (1, 1);
        game.Driver.WaitUntil(() => !NewReplayManager.instance.isRecording, () => "The match does not end");

        var records = NewReplayManager.instance.replayData!.records!;

        // What comes before the match's clock was set to 0 belongs to its beginning.
        Assert.That(records.Select(r => r.fireTime).SkipWhile(time => time > 0), Is.Ordered.And.Not.Empty);
        var calls = records.Where(r => r.type == (int)NewReplayEventType.ShowRoundEffect).Select(r => r.args[0].Split('_')[0]).ToList();
        Assert.That((calls[0], calls[1], calls[^2], calls[^1]), Is.EqualTo(("Round", "Fight", "Down", "KO")));
        Assert.That(records.Select(r => (NewReplayEventType)r.type), Is.SupersetOf(
            new[] { NewReplayEventType.PlayAnimation, NewReplayEventType.ShowDamageLabel, NewReplayEventType.SyncHPDP, NewReplayEventType.ReplayEnd }));
        Assert.That(JsonMapper.ToJson(records), Has.Length.LessThan(records[^1].fireTime * MostBytes));
    }
}

using Engine;

namespace Drive;

public sealed partial class MatchScreensTests        // MatchScreensTests.Seasons.cs: matches that belong to a season, an event or a story, in seasons.txt
{
    /// <summary>Each begins at its own screen, which tells afterwards what has changed.</summary>
    [Test]
    public void EachSeasonTellsWhatItsMatchesBrought() => Tell("seasons.txt", () =>
    {
        Play("arcade", "ArcadeExhibitionMode", "win", "NextButton");
        Play("side story", "SubStoryMode", "win", "NextButton", "Storytelling/Skip", "_go");
        Play("ladder", "EventDifficultySelectMode", "loss", "NextButton", "EventDifficultySelectPanel/Sheet/Action");
        Play("knockout", "KnockoutMode", "win", "NextButton",
            "KnockoutPanel/Sheet/Action", "_okButton", "KnockoutInfoPanel/Sheet/choose", "submitButton", "Into the ring", "KnockoutInfoPanel/Sheet/Action");
        Play("rival", "RivalGameTargetSelect", "win", "RivalGameMatchResultPanel/Sheet/Action", "_fightButton", "Enter them", "save", "_fightButton", "confirm");
        Play("tag", "BattleLaboratoryList", "win", "TagMatchResultPanel/Sheet/bottom/next", "Continue", "_tagMatchList/two/open", "BattleLaboratoryTagMatchMainPanel/Sheet/Action");
        Play("event", "BattleLaboratoryList", "win", "NextButton", "_eventModeList/first", "FIGHT");
        Play("boss", "BossBattleList", "loss", "_nextButtonObj", "_fight", "BossBattleMainPanel/Sheet/next");
    });

    /// <param name="leave">The button that leads on from the result.</param>
    /// <param name="ways">Buttons from there to the ring.</param>
    void Play(string name, string scene, string end, string leave, params string[] ways)
    {
        Play(name, end, () =>
        {
            GameManager.Goto(scene);
            foreach (var way in ways)
            {
                _driver.Rest();
                _driver.Wait(1);
                Note($"{name}, {way}");
                _driver.Press(way);
            }
        }, leave);
        GameManager.Goto(scene);
        Note($"{name}: afterwards");
        while (_driver.Sees("Storytelling/Skip"))
        {
            _driver.Press("Storytelling/Skip");
            _driver.Wait(1);
        }
        GoHome();
    }
}

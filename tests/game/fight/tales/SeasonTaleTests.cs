using Game.App.Startup;
using Game.Features.Leagues.Promotion;
using Game.Tests.UI.Answers.Together;
using Server;
using Server.Features.Matches.Rival;

namespace Game.Tests.Fight.Tales;

/// <summary>What the leagues show beside their screens, to somebody of the real server. The files in seasons hold it.</summary>
public sealed class SeasonTaleTests
{
    const int Own = 1001, Second = 1002, Third = 1003;

    WholeRing _ring = null!;
    GameServer _home = null!;
    BoutNotes _notes = null!;

    [SetUp]
    public void Open()
    {
        _ring = WholeRing.OfAnyKind(Own);
        _home = new(new(Directory.CreateTempSubdirectory("season-").FullName, Seed: 1), new PlayedTogether.GameClock());
        _ring.server.onRequest = (path, body) => WWWUtil.Deserialize(_home.Answer(path, WWWUtil.Serialize(body.ToJson())));
        GameService.Login(PlatformType.GUEST, result => Assert.That(result.isSuccess));
        _ring.Run(0.5f);
        CharacterService.RequestCreateCharacter("Anna", "Hi", "DE", new() { id = CharacterCustomizeTable.Instance.GetItem(CostumeType.FACE)![0].itemId }, 0, result => Assert.That(result.isSuccess));
        _ring.Run(0.5f);
        _notes = new(_ring, isBrief: true);
    }

    [TearDown]
    public void Close()
    {
        GameModeManager.instance.Leave();
        _ring.Dispose();
        _home.Dispose();
        Directory.Delete(_home.Options.DataFolder, recursive: true);
    }

    /// <summary>She comes again, and is somebody else.</summary>
    void Become(Action<Server.Account> change)
    {
        _home.Change(accounts =>
        {
            var anna = accounts.Find(GameService.memberIdx)!;
            foreach (var boxer in new[] { Second, Third })
                anna.AddBoxer(boxer, anna.Now);
            change(anna);
            return true;
        });
        GameService.LoadGameData(0, null, (_, told) => GameDataReaders.Read(told));
        _ring.Run(0.5f);
    }

    /// <summary>In the middle of a season of the masters.</summary>
    [Test]
    public void EachStageHasItsPeople()
    {
        Clock.SkipTime(TimeSpan.FromDays(15));
        Become(anna => anna.Change<RivalRun>().Grade = RivalLeagueTable.Instance.MasterGrade);
        foreach (var screen in new[]
        {
            "RivalLeagueMemberList", "RivalGameTargetSelect", "RivalGamePlayerReady", "KnockoutMode", "MasterLeagueHub", "MasterLeagueTargetUserSelect", "MasterLeagueCharacterSetting",
            "MasterLeagueTargetDefenseCharacterInfo", "MasterLeagueLastSeasonRank",
        })
        {
            _ring.Go(screen);
            _ring.Run(3);
            _notes.Tell(screen, Standing());
        }
        _notes.Compare("seasons/stages");
    }

    /// <summary>Each of her boxers has one match, and all stand there in the end.</summary>
    [Test]
    public void ASeriesLeadsUp()
    {
        Become(anna =>
        {
            anna.Change<ProfileData>().Score = TierTable.Instance.GetLeagueUpData(5)!.EventScore;
            LeagueUps.Open(anna);
        });
        var series = LeagueUpManager.Instance;
        series.Send_LeagueUpMatchUserData(score => GameManager.Goto("LeagueUpMatchReady", new() { { LeagueUpManager.INTENT_KEY_GET_SCORE, score } }));
        _ring.Until(() => GameManager.curSceneName == "LeagueUpMatchReady" && GameManager.sceneManager!.isDone);
        foreach (var (place, boxer) in new[] { Own, Second, Third }.Index())
            series.Choose(place + 1, boxer);
        _notes.Do("the first match", () => _ring.Enter(GameType.LeagueUpMatchFightMode));
        foreach (var next in new[] { "the second one", "the third one" })
        {
            _notes.Do("the other stays down", () => End(_ring.Enemy));
            _notes.Do(next, () => _ring.Enter(() => _ring.Click("NextButton")));
        }
        _notes.Do("the player stays down", () => End(_ring.Player));
        _notes.Do("what came of it", () =>
        {
            _ring.Click("NextButton");
            _ring.Run(6);
        });
        _notes.Tell("in the ring", Standing());
        _notes.Compare("seasons/series");
    }

    void End(Character beaten)
    {
        _ring.Fell(beaten);
        _ring.Leave();
    }

    /// <summary>From the left to the right, and what each does.</summary>
    static IEnumerable<string> Standing() => SceneObject.FindAll<Character>().Where(boxer => boxer.sceneObject.isShown).OrderBy(boxer => boxer.transform.position.X)
        .Select(boxer => $"{boxer.characterData?.Owner?.Name} with {boxer.characterData?.ID} at {boxer.transform.position.X:0} {boxer.transform.position.Z:0}: {boxer.animationHelper?.current}");
}

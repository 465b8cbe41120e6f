/*
 * Plays through the screens of the leagues and through a whole league-up series, against a server
 * of its own in a temporary folder, and notes which boxers stand on the stage. Open builds ring,
 * server, account and first boxer before a test, in that order, since the login needs the server
 * and the boxer needs the login. Become changes the account on the server and has the client read
 * it again. The tests then move from screen to screen or fight to fight, pass Standing() to
 * _notes, and Compare holds the notes against a stored tale.
 */
using Engine;
using Game.App.Startup;
using Game.Features.Leagues.Promotion;
using Game.Features.Matches.Knockout;
using Game.Features.Matches.Master;
using Game.Features.Matches.Rival;
using Game.Features.Matches.Tag;
using Game.Tests.UI.Answers.Together;
using Server;
using Server.Features.Matches.Rival;

namespace Game.Tests.Fight.Tales;

/// <summary>What the leagues show beside their screens, to somebody of the real server. The files in seasons hold it.</summary>
public sealed class SeasonTaleTests
{
    /// <summary>
    /// The ids of her three boxers. Become adds Second and Third, but not Own.
    /// </summary>
    const int Own = 1001, Second = 1002, Third = 1003;

    /// <summary>Where nobody sees him, the player's own boxer waits below the stage.</summary>
    const int Depth = -50;

    WholeRing _ring = null!;
    GameServer _home = null!;
    BoutNotes _notes = null!;

    [SetUp]
    public void Open()
    {
        _ring = WholeRing.OfAnyKind(Own);
        // The rows are altered in the static table itself and before the login, so whatever reads
        // them later finds -1 in each.
        foreach (var part in ContentsUnlockTable.Items.Values)
            part.AchvId = "-1";
        // A new folder for every test lets no account outlive it, and the seed is the same each
        // time.
        _home = new(new(Directory.CreateTempSubdirectory("season-").FullName, Seed: 1), new PlayedTogether.GameClock());
        _ring.server.Become(_home);
        GameService.Login(PlatformType.GUEST, result => Assert.That(result.isSuccess));
        // The answer comes through a callback, so the ring runs on a little before the next
        // request builds on it.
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
        // The folder goes last, when the server that works in it has been disposed of.
        Directory.Delete(_home.Options.DataFolder, recursive: true);
    }

    /// <summary>She comes again, and is somebody else.</summary>
    void Become(Action<Server.Account> change)
    {
        _home.Change(accounts =>
        {
            // The account is found by the number the login left in GameService, so this works only
            // after Open.
            var anna = accounts.Find(GameService.memberIdx)!;
            foreach (var boxer in new[] { Second, Third })
                anna.AddBoxer(boxer, anna.Now);
            change(anna);
            return true;
        });
        // The change was made on the server alone. The client still knows the old account until it
        // loads and reads the data again.
        GameService.LoadGameData(0, null, (_, told) => GameDataReaders.Read(told));
        _ring.Run(0.5f);
    }

    /// <summary>In the middle of a season of the masters.</summary>
    [Test]
    public void EachStageHasItsPeople()
    {
        Clock.SkipTime(TimeSpan.FromDays(15));
        Become(anna => anna.Change<RivalRun>().Grade = 4);
        Look("RivalLeagueMemberList", "RivalGameTargetSelect", "RivalGamePlayerReady");
        // Two rows are clicked with no frame between them, so the second choice comes while the
        // first is still under way.
        Call("another boxer", () => SceneObject.FindAll<UIRivalGameCharacterListItem>().Slice(0, 2).ForEach(row => row.OnClickSelectCharacter()));
        Look("KnockoutMode");
        // The numbers only count: Init is called twice in a row, again with no frame between.
        Call("the best once more", () => Array.ForEach([1, 2], _ => KnockoutTopRanker.current!.Init()));
        // The masters' screens come after this, as the same account rises from grade 4 to the
        // grade of the masters.
        Become(anna => anna.Change<RivalRun>().Grade = RivalLeagueTable.Instance.MasterGrade);
        MasterLeagueManager.instance.SendMasterLeagueInfo(() => { });
        Look("MasterLeagueHub", "MasterLeagueTargetUserSelect", "MasterLeagueCharacterSetting");
        Call("another boxer", () => SceneObject.FindAll<UIMasterLeagueCharacterSelectListItem>().Slice(1, 2).ForEach(row => row.OnClickCharacter()));
        Look("MasterLeagueTargetDefenseCharacterInfo", "MasterLeagueLastSeasonRank");
        var laboratory = TagMatchManager.instance;
        // Three boxers are entered below, so it takes a season with three places. First throws if
        // none is on.
        var season = laboratory.seasonOnDatas.First(one => TagMatchManager.SizeOf(one) == 3);
        laboratory.CurrentUIInfo.Set(season, null);
        // Index counts from 0: Own gets place 0, Second 1 and Third 2.
        foreach (var (place, boxer) in new[] { Own, Second, Third }.Index())
            laboratory.SetEntryUserCharacter(place, boxer, eTagType.Character_TagMatch3);
        Look("BattleLaboratoryTagMatchMain");
        Call("another team", () => Array.ForEach([Second, Third, Second], boxer => UIGroupMatchActor.Show(new Dictionary<int, int> { [1] = boxer })));

        // Whoever takes another place leaves his own.
        Call("the first one comes last", () =>
        {
            // Place 2 was Third's, and Own comes there from place 0. OnEnter is then called by
            // hand so that the open panel shows the new order.
            laboratory.SetEntryUserCharacter(2, Own, eTagType.Character_TagMatch3);
            UIPanelManager.instance.current!.OnEnter();
        });
        _notes.Compare("seasons/stages");

        void Look(params string[] screens)
        {
            foreach (var screen in screens)
            {
                // Two seconds pass between the change of screen and the look at it, so that boxers
                // who have to be loaded can arrive.
                _ring.Go(screen);
                _ring.Run(2);
                _notes.Tell(screen, Standing());
            }
        }

        // Whoever comes in place of another one stands there alone, also when both were on their way.
        void Call(string whom, Action call)
        {
            call();
            _ring.Run(2);
            _notes.Tell(whom, Standing());
        }
    }

    /// <summary>Each of her boxers has one match, and all stand there in the end.</summary>
    [Test]
    public void ASeriesLeadsUp()
    {
        Become(anna =>
        {
            // The score has to be set before LeagueUps.Open. It is taken from a row with three
            // matches, one for each boxer.
            anna.Change<ProfileData>().Score = TierTable.Instance.LeagueUpMatchInfoList.First(row => row.MatchCnt == 3).EventScore;
            LeagueUps.Open(anna);
        });
        var series = LeagueUpManager.Instance;
        series.Send_LeagueUpMatchUserData(score => GameManager.Goto("LeagueUpMatchReady", new() { { LeagueUpManager.INTENT_KEY_GET_SCORE, score } }));
        _ring.Until(() => GameManager.curSceneName == "LeagueUpMatchReady" && GameManager.sceneManager!.isDone);
        // Matches are counted from 1 here, so place 0 becomes match 1 for Own.
        foreach (var (place, boxer) in new[] { Own, Second, Third }.Index())
            series.Choose(place + 1, boxer);
        // Backwards, so that match 1 is the one selected when the fighting begins.
        foreach (var match in new[] { 3, 2, 1 })
        {
            ((UILeagueUpMatchReadyPanel)UIPanelManager.instance.current!).Select(match);
            _ring.Run(1);
            _notes.Tell($"before match {match}", Standing());
        }
        // Won, lost, won: after the second match it stands one to one, and the third decides.
        foreach (var (match, isWon) in new[] { ("the first match", true), ("the second one", false), ("the third one", true) })
        {
            _notes.Do(match, () => _ring.Enter(() =>
            {
                // Only the first fight is entered by its mode. The others follow from the button
                // on the screen that the fight before has left.
                if (match.Contains("first"))
                    _ring.Enter(GameType.LeagueUpMatchFightMode);
                else
                    _ring.Click("NextButton");
            }));
            _notes.Do(isWon ? "the other stays down" : "the player stays down", () => End(isWon ? _ring.Enemy : _ring.Player));
        }
        _notes.Do("what came of it", () =>
        {
            _ring.Click("NextButton");
            _ring.Run(6);
        });
        _notes.Tell("in the ring", Standing());
        _notes.Compare("seasons/series");
    }

    /// <summary>
    /// Ends the fight at once: the beaten one is felled, and only then is the ring left.
    /// </summary>
    void End(Character beaten)
    {
        _ring.Fell(beaten);
        _ring.Leave();
    }

    /// <summary>From the left to the right, and what each does.</summary>
    static IEnumerable<string> Standing() => SceneObject.FindAll<Character>()
        .Where(boxer => boxer.sceneObject.isShown && boxer.transform.position.Y > Depth).OrderBy(boxer => boxer.transform.position.X)
        .Select(boxer => $"{boxer.characterData?.Owner?.Name} with {boxer.characterData?.ID} at {boxer.transform.position.X:0} {boxer.transform.position.Z:0}: {boxer.animationHelper?.current}");
}

namespace Server.Tests;

/// <summary>Scenarios of which a file says line by line what a player is told, and what is kept of him. See <see cref="AnswerNotes"/>.</summary>
public abstract class AnswerTests : ServerTests
{
    private protected AnswerNotes _notes = null!;

    [OneTimeSetUp, TearDown]
    public virtual void ReadTables() => TestTables.Read();

    [OneTimeTearDown]
    public void ReadThoseOfTheTests() => TestTables.Read();

    /// <summary>Plays it, and compares what was noted with a file in a folder beside the test.</summary>
    /// <param name="isKept">The records that belong to it; see <see cref="AnswerNotes"/>.</param>
    private protected void Play(string name, Predicate<string> isKept, Action scenario, bool onlyNews = false)
    {
        _notes = new(_server, isKept, onlyNews);
        _notes.Begin();
        scenario();
        _notes.Compare($"answers/{name}");
    }

    /// <summary>Whatever an answer tells him, a new start tells the same.</summary>
    private protected void PlayStartingAnew(Action scenario)
    {
        _notes = new(_server, _ => false, asksAgain: true);
        scenario();
    }

    private protected JsonData Ask(string path, params (string, object)[] body) => _notes.Ask(path, body);

    /// <summary>He comes back after so many days.</summary>
    private protected void Pass(int days)
    {
        _server.Now += TimeSpan.FromDays(days);
        _server.Login();
        _server.Send("Game/requestGameData");
        _notes.Note($"after {days} days");
    }
}

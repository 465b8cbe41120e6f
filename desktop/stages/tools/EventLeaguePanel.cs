using Engine;
using Game.Features.Matches.Eventleague;

namespace Desktop;

/// <summary>Sends the requests of the event league, to see what a server answers.</summary>
public sealed class EventLeagueStage : IStage
{
    public string Name => "event-league";
    public bool NeedsServer => true;

    public void Open() => TestStarter.Begin(() =>
    {
        Dummy.Ground();
        new SceneObject("Panel").Add<EventLeaguePanel>();
    });
}

/// <summary>A button for each request. What it sends are the first opponent and difficulty of the ladder, once that is known.</summary>
public sealed class EventLeaguePanel : SceneComponent
{
    (int League, byte Difficulty, int Opponent) _sample = (1000, 1, 1010);
    string _answer = "";

    protected override void DrawOverlay()
    {
        if (ScreenOverlay.Button(new(10, 10, 240, 30), "get event league info"))
            EventLeagueService.GetEventLeague((league, progress) =>
            {
                if (league?.EventLeagueData is { } info && info.DifficultyInfo.Values.FirstOrDefault() is { } first)
                    _sample = (info.EventID, first.EventDifficulty, first.EventLeagueNpc[0].EventNpcID);
                _answer = league == null ? "there is none" : $"league {_sample.League}, {progress.Count} beaten";
            });
        if (ScreenOverlay.Button(new(10, 46, 240, 30), "get event progress"))
            EventLeagueService.GetEventLeagueProgress((result, progress) => _answer = $"{result}: {string.Join(", ", (progress ?? []).Select(beaten => beaten.EventNpcID))}");
        if (ScreenOverlay.Button(new(10, 82, 240, 30), "start game"))
            EventLeagueService.StartGame(_sample.League, _sample.Difficulty, _sample.Opponent, result => _answer = $"{result}");
        if (ScreenOverlay.Button(new(10, 118, 240, 30), "result game"))
            EventLeagueService.GameResult(_sample.League, _sample.Difficulty, _sample.Opponent, (result, match, _) => _answer = $"{result}, {match?.winningBonusReward?.Count ?? 0} rewards");
        ScreenOverlay.Label(new(270, 16, 700, 60), $"{_sample}\n{_answer}");
    }
}

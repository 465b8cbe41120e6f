namespace Game.Replay;

/// <summary>Writes down where the boxers go. What makes them go there is chance, so a replay could not find it out.</summary>
public sealed partial class NewReplayManager
{
    /// <summary>In a second; nobody runs as fast. Who is farther away was put there.</summary>
    const float FastestRun = 60;

    readonly Vector3[] _places = new Vector3[2];
    readonly StringBuilder _way = new();
    NewReplayEventWander? _walk;
    float _lastTime;
    int _steps;

    /// <summary>Both stand in their corners for the decision, when the match's clock is over.</summary>
    public static void RecordCorners()
    {
        if (isWriting && GameManager.player.OrNull() is { } player && GameManager.enemy.OrNull() is { } enemy)
            Record(new NewReplayEventWander(BoxerRecords.Now, RingPlaces.Write(player.transform.position) + RingPlaces.Write(enemy.transform.position), isCorner: true));
    }

    /// <summary>When both boxers have moved.</summary>
    protected override void LateFrame()
    {
        if (!isRecording || GameManager.player.OrNull() is not { } player || GameManager.enemy.OrNull() is not { } enemy || GameTime.totalTime == _lastTime)
            return;

        var reach = Math.Max(0, GameTime.totalTime - _lastTime) * FastestRun;
        var (own, other) = (player.transform.position, enemy.transform.position);
        var isPut = Vector3.Distance(own, _places[0]) > reach || Vector3.Distance(other, _places[1]) > reach;
        (_places[0], _places[1], _lastTime) = (own, other, GameTime.totalTime);
        if (_walk == null || isPut)
        {
            EndWalk();
            (_walk, _steps) = (new(BoxerRecords.Now, "", isCorner: false), 0);
            events.Add(_walk);
        }
        if (GameTime.totalTime < _walk.fireTime + (_steps * RingPlaces.Interval))
            return;

        _steps++;
        _way.Append(RingPlaces.Write(_places[0])).Append(RingPlaces.Write(_places[1]));
    }

    /// <summary>Only here the event gets its text. One that grew with each step made as much garbage as all other events.</summary>
    void EndWalk()
    {
        _walk?.places = _way.ToString();
        _way.Clear();
    }
}

namespace Game.Features.Matches.Master;

/// <summary>Which screen of the league stands before the stage.</summary>
public enum eNodeStates { None = -1, MasterLeagueTargetUserSelect, MasterLeagueTargetUserSelect2, MasterLeagueCharacterSetting, MasterLeagueTargetDefenseCharacterInfo, MasterLeagueLastSeasonRanking }

/// <summary>One part of the stage, with spots for two boxers and a car.</summary>
public sealed class MasterLeagueCommonSceneNodes : StageNode
{
    public eNodeStates state = eNodeStates.None;
    public SceneObject TargetCharacter0 = null!, TargetCharacter1 = null!, TargetVehicle = null!;

    /// <summary>What stands on the gate, as far as the screen leaves it free: in the first round, and in the final.</summary>
    public SceneObject? Background, FinalBackground;
}

/// <summary>The stage behind the screens of the master league. Screens may call its boxers before it is there.</summary>
public sealed class MasterLeagueCommonSceneController : SceneComponent
{
    static (eNodeStates state, BasePlayerData? left, BasePlayerData? right, int boxerId, int chosen) _wish;
    static MasterLeagueCommonSceneController? _current;

    readonly StageBoxer[] _boxers = [new(), new()];
    int _currentSuperrichVehicleID;
    SceneObject? _vehicle;

    public MasterLeagueCommonSceneNodes[] _nodes = [];

    /// <param name="boxerId">Which of his boxers the left one shows; 0 for his main one.</param>
    /// <param name="chosen">Who of both is ready to fight.</param>
    public static void Call(eNodeStates state, BasePlayerData? left, BasePlayerData? right = null, int boxerId = 0, int chosen = -1)
    {
        _wish = (state, left, right, boxerId, chosen);
        _current.OrNull()?.Show();
    }

    protected override void Created()
    {
        _current = this;
        Show();
    }

    protected override void Destroyed()
    {
        foreach (var boxer in _boxers)
            boxer.Remove();
    }

    void Show()
    {
        foreach (var node in _nodes)
            node.sceneObject.active = node.state == _wish.state;
        if (Array.Find(_nodes, node => node.state == _wish.state) is not { } stage)
            return;

        stage.Background?.active = !MasterLeagueManager.instance.IsFinal;
        stage.FinalBackground?.active = MasterLeagueManager.instance.IsFinal;
        Place(0, stage.TargetCharacter0.transform, _wish.left, _wish.boxerId);
        Place(1, stage.TargetCharacter1.transform, _wish.right, 0);
        var hasCar = _wish.state is eNodeStates.MasterLeagueTargetUserSelect or eNodeStates.MasterLeagueLastSeasonRanking;
        RefreshSuperRichVehicle(stage.TargetVehicle.transform, hasCar ? _wish.left?.SuperRichSlotData : null);
    }

    void Place(int place, Transform spot, BasePlayerData? data, int boxerId)
    {
        if (data == null)
            _boxers[place].Hide();
        else
            _boxers[place].Show(spot, data, boxerId, _wish.chosen == place ? "GroupMatchTargetSelect_Active1" : _wish.chosen >= 0 ? $"GroupMatchTargetSelect_Idle0{1 + 2 * place}" : "Lobby");
    }

    /// <summary>Whoever has made it has his car with him.</summary>
    void RefreshSuperRichVehicle(Transform place, SuperRichSlot? slot)
    {
        var vehicle = SuperRichManager.GetShown(slot, eSuperRichType.VEHICLE);
        var id = slot == null ? 0 : vehicle?.Id ?? 0;
        if (id == _currentSuperrichVehicleID && _vehicle.OrNull()?.transform.parent == place)
            return;

        _vehicle.OrNull()?.Destroy();
        (_currentSuperrichVehicleID, _vehicle) = (id, id == 0 || string.IsNullOrEmpty(vehicle?.VehicleModel) ? null
            : AssetLoader.Load<SceneObject>(vehicle.VehicleModel)?.Copy(place, vehicle.VehicleModel));
    }
}

/// <summary>The home of the league: the camera goes from the best defender to the champion, and shows both.</summary>
public sealed class MasterLeagueTopRankersSceneController : StageNode
{
    const string Sequence = "MasterLeague_Hub";

    /// <summary>Seconds for which the camera stays with one of them.</summary>
    const float Step = 6;

    static (BasePlayerData? defender, BasePlayerData? champion) _wish;
    static MasterLeagueTopRankersSceneController? _current;

    readonly StageBoxer _defender = new(), _champion = new();
    SceneObject? _sequence;

    public SceneObject BestDefense = null!, LastSeasonChampion = null!;

    /// <summary>Whom the camera shows: 0 the best defender, 1 the champion, 2 both.</summary>
    public static int Shown { get; private set; }

    public static void Call(BasePlayerData? defender, BasePlayerData? champion)
    {
        _wish = (defender, champion);
        _current.OrNull()?.StartPlay();
    }

    /// <summary>The ride looks for the camera of this place, so the whole place has to stand.</summary>
    protected override void Started()
    {
        _current = this;
        _sequence = ResourceManager.LoadSequenceAssetBundle<SceneObject>(Sequence)?.Copy(transform);
        if (_sequence?.Get<Timeline>() is { } ride)
        {
            // Screens have a camera of the same name.
            foreach (var track in ride.tracks.Where(track => track.affectedObjectPath == "Camera"))
                track.affectedObject = SceneCamera;
            ride.isLooping = true;
            ride.Play();
        }
        StartPlay();
    }

    protected override void EachFrame()
    {
        base.EachFrame();
        Shown = _sequence?.Get<Timeline>() is { } ride ? Math.Clamp((int)(ride.runningTime / Step), 0, 2) : 2;
    }

    protected override void Destroyed()
    {
        _sequence.OrNull()?.Destroy();
        _defender.Remove();
        _champion.Remove();
    }

    void StartPlay()
    {
        if (_wish.defender is { } defender)
            _defender.Show(BestDefense.transform, defender, 0, "TagMatchpose_02");
        if (_wish.champion is { } champion)
            _champion.Show(LastSeasonChampion.transform, champion, 0, "rival_league_leaderboard_pose_02");
    }
}

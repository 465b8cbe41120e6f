namespace Game.Features.Matches.Sidestories;

/// <summary>The place of a chapter, and in it the three whom the player meets there. Whoever is chosen steps forward.</summary>
public sealed class StoryStage : SceneComponent
{
    /// <summary>Units by which he does, and the seconds that it takes.</summary>
    const float Step = 6, StepTime = 0.35f;

    static readonly string[] Poses = ["GroupMatchTargetSelect_Idle01", "Gesture_Performance06", "rival_league_leaderboard_pose_02"];

    readonly Character?[] _people = new Character?[3];

    SceneObject? _place;
    string _placeName = "";
    int _chapter, _chosen = -1;

    /// <summary>Where they stand.</summary>
    public SceneObject[] spots = [];
    public SceneObject eye = null!;

    static (SubStoryStageGroupData chapter, int chosen)? _wanted;

    /// <summary>The panel may be there before its place is.</summary>
    public static void Show(SubStoryStageGroupData chapter, int chosen) => _wanted = (chapter, chosen);

    protected override void EachFrame()
    {
        if (_wanted is not { } wanted)
            return;

        _wanted = null;
        ShowChapter(wanted.chapter, wanted.chosen);
    }

    void ShowChapter(SubStoryStageGroupData chapter, int chosen)
    {
        List<SubStoryStageData> fights = [.. chapter.SubStoryStageID.Select(SubStoryModeTable.Instance.GetSubStoryStageData).OfType<SubStoryStageData>()];
        if (_chapter != chapter.ID)
        {
            _chapter = chapter.ID;
            SetPlace(fights.ElementAtOrDefault(0)?.BackgroundName ?? "");
            for (var i = 0; i < spots.Length; i++)
                Dress(i, fights.ElementAtOrDefault(i)?.OpponentCharacterID ?? 0);
        }

        if (_chosen == chosen)
            return;
        Move(_chosen, 0);
        Move(_chosen = chosen, -Step);
    }

    void SetPlace(string name)
    {
        if (name.Length == 0 || name == _placeName)
            return;

        _place.OrNull()?.Destroy();
        _placeName = name;
        _place = ResourceManager.LoadPrefab($"scenes/{name}")?.Copy(transform, name);

        // The stage is seen through a camera of its own.
        eye.active = true;
        CameraUtil.DeactiveMainCameras(eye.Get<Camera>());
    }

    void Dress(int place, int id)
    {
        _people[place].OrNull()?.sceneObject.Destroy();
        _people[place] = null;
        if (PublicCharacterAIPlayerData.Get(id) is { } person)
            new CharacterCreateBuilder().SetPlayerData(person).SetParent(spots[place].transform).SetScenelingName("Person").Build(made =>
            {
                _people[place] = made;
                made.Idle(Poses[place]);
            });
    }

    void Move(int place, float depth)
    {
        if (spots.ElementAtOrDefault(place) is not { } spot)
            return;

        Tweens.KillAll(spot.transform);
        var way = Tweens.Move(spot.transform, new(spot.transform.localPosition.X, 0, BackOf(place) + depth), StepTime);
        way.ease = KeyCurve.Parse("out quad");
    }

    /// <summary>The one in the middle stands a little nearer.</summary>
    static float BackOf(int place) => place == 1 ? 11 : 13;
}

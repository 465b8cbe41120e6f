namespace Game.Features.Story.Telling;

/// <summary>How far the story of the player is, and all that was said in it, to be heard again.</summary>
public sealed class StoryModeListPanel : UIPanelActivity
{
    int _group = 1;
    List<(string Hall, StoryReplayData Story)> _stories = [];

    public StoryTab[] tabs = [];
    public UIRecyclingScrollView list = null!;
    public UILabel title = null!, heard = null!, beaten = null!, nextName = null!, nextHall = null!;
    public UISprite nextPortrait = null!;
    public UISlider bar = null!;
    public SceneObject next = null!;

    static StorytellingTable Table => StorytellingTable.Instance;

    static ArcadeProgressManager Progress => ArcadeProgressManager.instance;

    public override void OnEnter()
    {
        base.OnEnter();
        SetMainStoryProgress();
        Choose(ArcadeNpcTable.Instance.GetOpponentGroup(Progress.nextOpponent?.NpcID ?? 0)?.Difficult ?? 1);
    }

    public void Choose(int group)
    {
        if (!Table.ReplayGroupDataDictionary.TryGetValue(group, out var tour))
            return;

        _group = group;
        foreach (var tab in tabs)
            tab.Show(tab.number == _group);
        title.SetTextWithId(tour.Name);
        _stories = [.. from id in tour.ReplayChapterIDList
                       let hall = Table.ReplayChapterDataDictionary[id]
                       from story in hall.StoryReplayIDList
                       select (hall.Name, Table.StoryReplayDataDictionary[story])];
        heard.SetTextWithId("Arcade_Beaten", _stories.Count(row => IsOpen(row.Story)), _stories.Count);
        list.Initialization(_stories.Count, (item, index) =>
        {
            if (index < _stories.Count)
                item.GetComponent<StoryRow>()?.Show(_stories[index].Hall, _stories[index].Story, IsOpen(_stories[index].Story));
        });
        list.ResetPosition();
    }

    /// <summary>To the map, where the story goes on.</summary>
    public void OnClickGoOn() => GameManager.Goto(GameSceneType.ArcadeWorldMap);

    /// <summary>Whoever was met has told his story; the end of it follows once he is beaten.</summary>
    static bool IsOpen(StoryReplayData story) => story.Type == eStoryReplayType.Clear ? Progress.IsOpponentClear(story.UnlockValue) : Progress.IsOpponentUnlock(story.UnlockValue);

    void SetMainStoryProgress()
    {
        var opponents = Enumerable.Range(0, ArcadeNpcTable.Instance.opponentCount).Select(ArcadeNpcTable.Instance.GetOpponent).OfType<ArcadeNpcData>().ToList();
        var count = opponents.Count(row => Progress.IsOpponentClear(row.NpcID));
        beaten.SetTextWithId("Stories_Beaten", count, opponents.Count);
        bar.value = opponents.Count == 0 ? 0 : (float)count / opponents.Count;

        var waiting = Progress.nextOpponent;
        next.active = waiting != null;
        if (waiting == null || Npc.instance.GetNpcData(waiting.NpcID) is not { } person)
            return;

        nextPortrait.SetPortrait(person);
        nextName.text = person.Name;
        nextHall.SetTextWithId(ArcadeNpcTable.Instance.GetOpponentGroup(waiting.NpcID)?.GroupNameID ?? "");
    }
}

/// <summary>Chooses a part of the story.</summary>
public sealed class StoryTab : SceneComponent, IScreenTab
{
    public SceneObject chosen = null!, others = null!;
    public int number;

    public bool isOpen => chosen.active;

    public void Show(bool isChosen) => (chosen.active, others.active) = (isChosen, !isChosen);

    public void OnClick() => (UIPanelManager.instance.current as StoryModeListPanel)?.Choose(number);
}

/// <summary>A story that can be heard again, or still waits.</summary>
public sealed class StoryRow : SceneComponent
{
    /// <summary>Whoever has not spoken yet is a shape in the dark.</summary>
    static readonly Color Shape = Color.Hex("0A1210");

    StoryReplayData? _story;

    public UISprite portrait = null!;
    public UILabel who = null!, hall = null!;
    public SceneObject open = null!, closed = null!;

    public void Show(string hallName, StoryReplayData story, bool isOpen)
    {
        _story = isOpen ? story : null;
        (open.active, closed.active) = (isOpen, !isOpen);
        hall.SetTextWithId(hallName);
        if (isOpen)
            who.SetTextWithId(story.Name);
        else
            who.SetTextWithId("Stories_Closed");
        portrait.SetPortrait(Npc.instance.GetNpcData(story.UnlockValue));
        portrait.color = isOpen ? Color.white : Shape;
    }

    public void OnClick()
    {
        if (_story != null)
            UIStorytelling.Play(_story.StorytellingIDList);
    }
}

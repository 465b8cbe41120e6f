namespace Game.Features.Story.Telling;

/// <summary>All that was said in the story, to be heard again: a tab for each tour, and its halls below one another.</summary>
public sealed class UIStoryReplays : SceneComponent
{
    int _currentTabIndex;
    List<int> _chapters = [];

    public UIReplayTabButton[] _tabButtons = [];
    public UIRecyclingScrollView _scrollView = null!;
    public UILabel? heard;

    static StorytellingTable Table => StorytellingTable.Instance;

    public void RefreshTabButtons(int groupId)
    {
        if (groupId == _currentTabIndex || !Table.ReplayGroupDataDictionary.TryGetValue(groupId, out var group))
            return;

        _currentTabIndex = groupId;
        foreach (var tab in _tabButtons)
            tab.SetTabButton(groupId);
        _chapters = group.ReplayChapterIDList;
        var stories = _chapters.SelectMany(id => Table.ReplayChapterDataDictionary[id].StoryReplayIDList).Select(id => Table.StoryReplayDataDictionary[id]).ToList();
        heard.SetTextWithId("Arcade_Beaten", stories.Count(UIStoryReplayListItem.IsUnlocked), stories.Count);
        _scrollView.Initialization(_chapters.Count, (item, index) =>
        {
            if (index < _chapters.Count)
                item.GetComponent<UIStoryModeReplayChapterListItem>()?.Init(Table.ReplayChapterDataDictionary[_chapters[index]]);
        });
        _scrollView.ResetPosition();
    }
}

/// <summary>Chooses a part of the story.</summary>
public sealed class UIReplayTabButton : SceneComponent, IScreenTab
{
    public SceneObject chosen = null!, others = null!;
    public int number;

    public bool isOpen => chosen.active;

    public void SetTabButton(int groupId) => (chosen.active, others.active) = (number == groupId, number != groupId);

    public void OnClickButton() => sceneObject.GetAbove<UIStoryReplays>()?.RefreshTabButtons(number);
}

/// <summary>A hall, and what was said there before and after the fights.</summary>
public sealed class UIStoryModeReplayChapterListItem : SceneComponent
{
    public UILabel _chapterName = null!;
    public UIStoryReplayListItem[] _currentList = [];

    public void Init(ReplayChapterData chapterData)
    {
        _chapterName.SetTextWithId(chapterData.Name);
        for (var i = 0; i < _currentList.Length; i++)
        {
            _currentList[i].sceneObject.active = i < chapterData.StoryReplayIDList.Count;
            if (i < chapterData.StoryReplayIDList.Count)
                _currentList[i].Init(StorytellingTable.Instance.StoryReplayDataDictionary[chapterData.StoryReplayIDList[i]]);
        }
    }
}

/// <summary>A story that can be heard again, or still waits.</summary>
public sealed class UIStoryReplayListItem : SceneComponent
{
    const string STORY_NAME = "StoryReplayPopup_ReplayListItem_Name", STORY_NAME_LOCK = "StoryReplayPopup_ReplayListItem_Name_Lock",
        STORY_SUBNAME = "StoryReplayPopup_ReplayListItem_SubName", STORY_SUBNAME_LOCK = "StoryReplayPopup_ReplayListItem_SubName_Lock",
        STORY_REPLAY_TYPE = "StoryReplayPopup_ReplayListItem_StoryReplay_Type", STORY_REPLAY_TYPE_LOCK = "StoryReplayPopup_ReplayListItem_StoryReplay_Type_Lock",
        STORY_ENTER_TYPE = "StoryReplayPopup_ReplayListItem_StoryReplay_EnterType", STORY_CLEAR_TYPE = "StoryReplayPopup_ReplayListItem_StoryReplay_ClearType";

    /// <summary>Above the popup in which it stands.</summary>
    const int STORYTELLING_PANEL_ADDED_DEPTH = 1000000;

    /// <summary>Whoever has not spoken yet is a shape in the dark.</summary>
    static readonly Color Shape = Color.Hex("0A1210");

    StoryReplayData? _currentReplayData;

    public UISprite portrait = null!;
    public UILabel _stageNumber = null!, _subName = null!, _replayType = null!;
    public SceneObject _replayButton = null!, closed = null!;

    /// <summary>Whoever waits has told his story; the end of it follows once he is beaten.</summary>
    public static bool IsUnlocked(StoryReplayData story) =>
        ArcadeProgressManager.instance.IsOpponentUnlock(story.UnlockValue) && (story.Type == eStoryReplayType.Enter || ArcadeProgressManager.instance.IsOpponentClear(story.UnlockValue));

    public void Init(StoryReplayData replayData)
    {
        var isUnlocked = IsUnlocked(replayData);
        _currentReplayData = isUnlocked ? replayData : null;
        (_replayButton.active, closed.active) = (isUnlocked, !isUnlocked);
        _stageNumber.SetTextWithId(isUnlocked ? STORY_NAME : STORY_NAME_LOCK, StringTable.Instance.GetItem(replayData.Name));
        _subName.SetTextWithId(isUnlocked ? STORY_SUBNAME : STORY_SUBNAME_LOCK, StringTable.Instance.GetItem(replayData.SubName));
        _replayType.SetTextWithId(isUnlocked ? STORY_REPLAY_TYPE : STORY_REPLAY_TYPE_LOCK,
            StringTable.Instance.GetItem(replayData.Type == eStoryReplayType.Enter ? STORY_ENTER_TYPE : STORY_CLEAR_TYPE));
        portrait.SetPortrait(Npc.instance.GetNpcData(replayData.UnlockValue));
        portrait.color = isUnlocked ? Color.white : Shape;
    }

    public void OnClickReplayButton()
    {
        if (_currentReplayData != null)
            UIStorytelling.Play(_currentReplayData.StorytellingIDList, null, STORYTELLING_PANEL_ADDED_DEPTH);
    }
}

/// <summary>The stories over the map.</summary>
public sealed class UIStoryModeReplayPopup : UIPopupActivity
{
    public const string NAME = "StoryModeReplayPopup";

    public static readonly IntentKey<int> REPLAY_GROUP_ID = new();

    public UIStoryReplays replays = null!;

    public override void OnCreate(Intent it) => replays.RefreshTabButtons(it.Get(REPLAY_GROUP_ID));

    public override void OnClose()
    {
    }
}

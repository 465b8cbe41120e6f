namespace Game.Features.Story.Telling;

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
                _currentList[i].Init(StorytellingTable.Instance.GetStoryReplayData(chapterData.StoryReplayIDList[i])!);
        }
    }
}

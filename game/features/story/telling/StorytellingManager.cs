namespace Game.Features.Story;

/// <summary>Tells the stories around the fights of the side stories, each once by itself, and keeps those that wait until the player is back.</summary>
public sealed class StorytellingManager : NormalSingleton<StorytellingManager>
{
    const string STORY_TELLING_KEY_FORMAT = "STORY_TELLING_{0}";

    readonly Queue<int> StorytellingIDQueue = [];

    /// <summary>Was told to this player.</summary>
    public static bool IsExistStorytelling(int storytellingID) => CommonUtil.HasKey(KeyOf(storytellingID));

    public static void SaveStorytellingData(int storytellingID) => CommonUtil.SetInt(KeyOf(storytellingID), storytellingID);

    /// <summary>Waits until <see cref="PlayQueue"/>.</summary>
    public void EnqueueStorytellingID(int storytellingID)
    {
        if (storytellingID > 0)
            StorytellingIDQueue.Enqueue(storytellingID);
    }

    /// <summary>Tells a story that was not told yet. Whoever skips it has seen it, too.</summary>
    public static void PlayStorytelling(int storytellingID, Action? finished = null, int addedPanelDepth = 0)
    {
        if (storytellingID < 1 || IsExistStorytelling(storytellingID))
        {
            finished?.Invoke();
            return;
        }

        SaveStorytellingData(storytellingID);
        UIStorytelling.Play(storytellingID, finished, addedPanelDepth);
    }

    /// <summary>Tells what waits, one after the other.</summary>
    public void PlayQueue(Action? finished = null)
    {
        if (StorytellingIDQueue.TryDequeue(out var next))
            PlayStorytelling(next, () => PlayQueue(finished));
        else
            finished?.Invoke();
    }

    /// <summary>The fight was lost, or another player comes.</summary>
    public void OnReset() => StorytellingIDQueue.Clear();

    static string KeyOf(int id) => string.Format(CultureInfo.InvariantCulture, STORY_TELLING_KEY_FORMAT, id);
}

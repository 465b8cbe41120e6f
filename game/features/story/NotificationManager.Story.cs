namespace Game.UI.Badges;

/// <summary>Badges of the side stories. These marks mean that the player has looked: whatever lacks one is new.</summary>
public sealed partial class NotificationManager
{
    public static class SubStoryMode
    {
        static readonly Badge<int> NEW_SUB_STORY_MODE_OPEN = new(NotificationKeyName.SubStoryModeNewModeUnlock), NEW_CHAPTER_OPEN = new(NotificationKeyName.SubStoryModeNewChapterUnlock);

        /// <summary>The lobby says that stars of a chapter pay something.</summary>
        public static readonly Badge REWARD = new(NotificationKeyName.SubStoryModeReward);

        public static bool IsModeSeen(int modeID) => NEW_SUB_STORY_MODE_OPEN.IsExist(modeID);

        public static bool IsChapterSeen(int stageGroupID) => NEW_CHAPTER_OPEN.IsExist(stageGroupID);

        public static void SetNewMode(int modeID) => NEW_SUB_STORY_MODE_OPEN.Set(modeID, true);

        public static void SetNewChapter(int stageGroupID) => NEW_CHAPTER_OPEN.Set(stageGroupID, true);
    }
}

namespace Game.Platform.Review;

/// <summary>Knows whether the player may still be asked what he thinks of the game: once, and in a good moment.</summary>
public static class ReviewController
{
    const string KEY_NAME = "ReviewPopupEnable";

    public static bool ReviewPopupEnable
    {
        get => LocalStore.GetInt(KEY_NAME, 1) != 0;
        private set => LocalStore.SetInt(KEY_NAME, value ? 1 : 0);
    }

    /// <summary>A full row of boxes makes a good moment; but nobody is asked for a word that he could leave nowhere.</summary>
    public static bool CheckShow() => ReviewPopupEnable && GameCustomTable.Instance.GetAndroidReviewUrl().Length > 0 && TimeBoxService.timeBoxData != null && !TimeBoxService.IsExistEmptySlot();

    public static void OnReviewDone() => ReviewPopupEnable = false;
}

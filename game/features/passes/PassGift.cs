namespace Game.Features.Passes;

/// <summary>A gift of a pass, as a package: it says what it is, and a click takes it once it is ready.</summary>
public sealed class PassGift : SceneComponent
{
    public SceneObject claim = null!, taken = null!, locked = null!, effect = null!;
    public UILabel words = null!;
    public UICommonRewardIcon_ScrollListItem icon = null!;

    /// <summary>A click on the lock leads to what opens it.</summary>
    [Runtime] public Action? Unlock { get; set; }

    /// <param name="packageID">0 hides the place.</param>
    /// <param name="take">A click on a gift that is ready. On others it shows what they are.</param>
    public void Show(int packageID, bool isReady, bool isTaken, bool isLocked, Action take)
    {
        effect.active = false;
        sceneObject.active = RewardTable.Instance.GetPackageItem(packageID) is { Count: > 0 };
        if (RewardTable.Instance.GetPackageItem(packageID) is not [var first, ..])
            return;

        icon.SetPackage(packageID);
        icon.OnClick_SelectEvent = _ =>
        {
            // It may have been taken since.
            if (!claim.active)
                return false;

            take();
            return true;
        };
        words.text = first.GetName();
        (claim.active, taken.active, locked.active) = (isReady, isTaken, isLocked);
    }

    /// <summary>It has just come.</summary>
    public void Celebrate()
    {
        (claim.active, taken.active, effect.active) = (false, true, true);
        Toast();
    }

    /// <summary>Gifts come by letter, unless it says something else.</summary>
    public static void Toast(string? words = null, string icon = "mail")
    {
        var toast = Velmora.UI.Toast.Create(words ?? StringTable.Instance.GetItem(UISeasonPassRewardListItem.SENT_REWARD_TO_MAIL_BOX), icon, Velmora.UI.Toast.eBgColorType.Gray);
        toast.SetAudioName(UISeasonPassRewardListItem.SENT_REWARD_TOAST_SOUND);
        toast.Show();
    }

    public void OnClickLock() => Unlock?.Invoke();

    /// <summary>The place around the picture answers like it.</summary>
    public void OnClick() => icon.OnClickEvent();
}

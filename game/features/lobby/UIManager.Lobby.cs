namespace Velmora.UI;

/// <summary>What stands over all screens from the lobby on.</summary>
public sealed partial class UIManager
{
    /// <summary>Above popups, below the cover of scene changes.</summary>
    const int BannerDepth = 7000;

    [Runtime] public UITopMenu? topMenu { get; private set; }

    /// <summary>The buttons that tell what is worth doing now.</summary>
    UIAlarmSequence? _alramSequence;

    /// <summary>Banners may play in this scene.</summary>
    [Runtime] public bool showNotification { get; private set; }

    /// <summary>What the title does not need.</summary>
    public void InitForGame()
    {
        if (topMenu == null && staticObjects != null)
        {
            topMenu = UITopMenu.Create(staticObjects, "prefabs/ui/common/topmenu");
            topMenu?.Show(false);
            staticObjects.AttatchObject("prefabs/ui/common/assetoverlay");
        }
        toastCRIManager ??= Keep(new ToastCommonRewardIconManager(Root));
        toastCollectionManager ??= Keep(new ToastCollectionRewardManager(Root));
        toastPowerManager ??= Keep(new ToastPowerManager(Root));
        NotificationManager.instance.CreateNotificationUI(Root.Find("Notification") ?? MakeBannerGroup());
    }

    /// <summary>The game data say how many buttons there can be at each place.</summary>
    public void MakeAlarmSequenceButtons(int leftButtonCount, int topRight1ButtonCount, int topRight2ButtonCount)
    {
        CreateAlarmSequence();
        _alramSequence?.CreateButtons(leftButtonCount, topRight1ButtonCount, topRight2ButtonCount);
        _alramSequence?.sceneObject.active = false;
    }

    void CreateAlarmSequence()
    {
        if (_alramSequence.OrNull() == null && staticObjects != null)
            _alramSequence = UIAlarmSequence.Create(staticObjects, "prefabs/ui/common/AlarmSequence");
    }

    public void RefreshAlarmSequence(bool rePosition) => _alramSequence.OrNull()?.Refresh(rePosition);

    public void SetViewTopMenuStarPoint(bool enable) => topMenu.OrNull()?.SetViewLeagueInfo(enable);

    public void ShowHelpPopup() => topMenu.OrNull()?.OnClickHelpButton();

    Transform MakeBannerGroup()
    {
        var group = new SceneObject("Notification", Root) { layer = Root.sceneObject.layer };
        group.Add<RenderPanel>().depth = BannerDepth;
        return group.transform;
    }
}

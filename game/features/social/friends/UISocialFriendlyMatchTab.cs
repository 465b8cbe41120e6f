namespace Game.Features.Social.Friends;

/// <summary>The last matches with friends. Whoever looks at them has seen them.</summary>
public sealed class UISocialFriendlyMatchTab : UITabActivity
{
    public UIRecyclingScrollView _scrollView = null!;
    public SceneObject none = null!;

    /// <summary>What is known shows at once.</summary>
    public override void OnEnterPanel()
    {
        Show();
        FriendlyMatchManager.Instance.SendFriendlyPlayedHistory(() =>
        {
            if (!isGone && sceneObject.isShown)
                Show();
        });
    }

    void Show()
    {
        var log = FriendlyMatchManager.Instance.FriendlyMatchLogList;
        none.active = log.Count == 0;
        _scrollView.Initialization(log.Count, (item, index) =>
        {
            if (log.ElementAtOrDefault(index) is { } match)
                item.GetComponent<UIFriendlyMatchLogListItem>()?.Set(match, sceneObject.GetAbove<UISocialPanel>()!.ShowProfile);
        });
    }

    public override void OnLeavePanel() => FriendlyMatchManager.Instance.UpdateLastCheckTime();
}

namespace Game.Features.Social.Friends;

/// <summary>The last matches with friends. Whoever looks at them has seen them.</summary>
public sealed class UISocialFriendlyMatchTab : UITabActivity
{
    public UIRecyclingScrollView _scrollView = null!;
    public SceneObject none = null!;

    UISocialPanel Owner => sceneObject.GetAbove<UISocialPanel>()!;

    /// <summary>What is known shows at once. That there is nothing only the server can say.</summary>
    public override void OnEnterPanel()
    {
        Show();
        none.active = false;
        Owner.FocusList(_scrollView, eTabState.FriendlyMatch, static member => FriendlyMatchManager.Instance.FriendlyMatchLogList.FindIndex(match => match.FriendInfo.MemberIndex == member));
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
                item.GetComponent<UIFriendlyMatchLogListItem>()?.Set(match, Owner.ShowProfile);
        });
    }

    public override void OnLeavePanel() => FriendlyMatchManager.Instance.UpdateLastCheckTime();
}

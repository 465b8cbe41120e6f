namespace Game.Features.Social.Friends;

/// <summary>A row that shows another player. A touch opens his profile.</summary>
public class PlayerListItem : SceneComponent
{
    Action<long>? _onProfile;

    public UILabelGradient nameLabel = null!;
    public UISprite flag = null!;
    public UIProfileIcon profileIcon = null!;

    /// <summary>Star points, and when he was last there. Not all lists know them.</summary>
    public UILabelHelper? trophyLabel, lastAccess;

    [Runtime] protected long MemberIndex { get; private set; }

    public void OnClickProfileIcon() => _onProfile?.Invoke(MemberIndex);

    protected void Show(long memberIdx, string name, string country, string picture, int frame, int nick, Action<long>? onProfile)
    {
        (MemberIndex, _onProfile, nameLabel.text) = (memberIdx, onProfile, name);
        flag.SetFlagImage(country);
        profileIcon.Set(picture, memberIdx, frame);
        nameLabel.ApplyNickNameStyle(nick);
    }

    protected void SetScore(long score) => trophyLabel?.DoRefresh([score]);

    protected void SetLastGameAccessTime(DateTime time, int units = 1) => lastAccess?.DoRefresh([CommonUtil.GetElapsTime(time).ToString(units)]);
}

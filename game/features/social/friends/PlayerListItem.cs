namespace Game.Features.Social;

/// <summary>A row that shows another player: picture, name, country, star points and when he was last there. A touch opens his profile.</summary>
public class PlayerListItem : SceneComponent
{
    Action<long>? _onProfile;

    public UILabel nameLabel = null!;
    public UILabelHelper trophyLabel = null!;
    public UISprite flag = null!;
    public UIProfileIcon profileIcon = null!;

    /// <summary>Not all lists know it.</summary>
    public UILabelHelper? lastAccess;

    [Runtime] protected long MemberIndex { get; private set; }

    public void OnClickProfileIcon() => _onProfile?.Invoke(MemberIndex);

    protected void Show(long memberIdx, string name, string country, string picture, long score, Action<long>? onProfile)
    {
        (MemberIndex, _onProfile, nameLabel.text) = (memberIdx, onProfile, name);
        trophyLabel.DoRefresh([score]);
        flag.SetFlagImage(country);
        profileIcon.Set(picture, memberIdx);
    }

    protected void SetLastGameAccessTime(DateTime time) => lastAccess?.DoRefresh([CommonUtil.GetElapsTime(time).ToText(1)]);
}

namespace Velmora.UI;

/// <summary>Who the player is: picture, name, level, and the way to the next one.</summary>
public sealed class UIPlayerCard : SceneComponent
{
    public UISprite portrait = null!;
    public UILabelGradient userName = null!;
    public ProgressBar experience = null!;
    public UIProfileIcon profileIcon = null!;

    public void Refresh()
    {
        if (AccountDataManager.UserData is not { } player)
            return;

        portrait.SetPortrait(player);
        userName.text = player.Name;
        userName.ApplyNickNameStyle(player.ProfileNickNameIDX);
        profileIcon.Set(player.Thumnail_URL, player.MemberIDX, player.ProfileFrameIDX);
        UIProfilePanel.SetBoxerLevelInfo(player.Level, player.Experience, experience, null);
    }

    public void OnClick() => UIPanelManager.ShowMyProfilePanel();

    protected override void Enabled()
    {
        ProfilePictureService.actRefreshProfile += OnNewPicture;
        Refresh();
    }

    protected override void Disabled() => ProfilePictureService.actRefreshProfile -= OnNewPicture;

    void OnNewPicture(string picture) => Refresh();
}

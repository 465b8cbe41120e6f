namespace Velmora.UI;

/// <summary>Who the player is: picture, name, level, and the way to the next one.</summary>
public sealed class UIPlayerCard : SceneComponent
{
    public UILabel userName = null!;
    public UILabelHelper level = null!;
    public ProgressBar experience = null!;
    public UIProfileIcon profileIcon = null!;

    public void Refresh()
    {
        if (AccountDataManager.UserData is not { } player)
            return;

        userName.text = player.Name;
        profileIcon.Set(player.Thumnail_URL, player.MemberIDX);
        level.DoRefresh([player.Level]);

        // What a level asks for counts from the level before it.
        var next = LevelTable.Instance[(short)(player.Level + 1)]?.requireExp ?? 0;
        experience.value = next > 0 ? Math.Clamp((float)player.Experience / next, 0, 1) : 1;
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

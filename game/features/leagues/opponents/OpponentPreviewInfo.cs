namespace Game.Features.Leagues.Opponents;

/// <summary>Who stands on a side before a match. A click tells more about him.</summary>
public sealed class OpponentPreviewInfo : SceneComponent
{
    BasePlayerData? _opponentData;

    public UIProfileIcon _profileIcon = null!;

    /// <summary>His boxer's face, as long as he has chosen no picture.</summary>
    public UISprite placeholder = null!;
    public UISprite _userNation = null!;
    public UILabelGradient _userName = null!;
    public UILabel _userScore = null!;

    public void Init(BasePlayerData player)
    {
        _opponentData = player;
        placeholder.SetPortrait(player);
        _profileIcon.Set(player.Thumnail_URL, player.MemberIDX, player.ProfileFrameIDX);
        _userNation.SetFlagImage(player.Country);
        _userName.text = player.Name;
        _userName.ApplyNickNameStyle(player.ProfileNickNameIDX);
        var isLevelOnly = player is AIPlayerData || GameManager.match is { showsStarPoints: false };
        _userScore.SetTextWithId(isLevelOnly ? "Scene_OpponentSearchPanel_Level" : "Scene_OpponentSearchPanel_LevelAndStars", [player.Level, player.LeaderScore]);
    }

    /// <summary>Some matches tell nothing of those who box in them. The player can always look at himself.</summary>
    public void OnProfileClick()
    {
        if (_opponentData is not PlayerAccountData && GameManager.match?.closedProfile is { } reason)
            UIPopupUtil.ShowCommonPopupByStringID($"Popup_CannotShowOthersProfile_{reason}_Title", $"Popup_CannotShowOthersProfile_{reason}_Desc", eCommonPopupType.OK);
        else if (_opponentData is { MemberIDX: > 0 and var member })
            UIPanelManager.ShowProfilePanel(member);
    }
}

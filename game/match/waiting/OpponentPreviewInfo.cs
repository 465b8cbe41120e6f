namespace Game.Match.Waiting;

/// <summary>Who stands on a side before a match. A click tells more about him.</summary>
public sealed class OpponentPreviewInfo : SceneComponent
{
    stOpponentData? _opponentData;

    /// <summary>Of a name with nothing beside it.</summary>
    int _nameLength;

    public UIProfileIcon _profileIcon = null!;

    /// <summary>His boxer's face, as long as he has chosen no picture.</summary>
    public UISprite placeholder = null!;
    public UISprite _userNation = null!;
    public UILabelGradient _userName = null!;
    public UILabel _userScore = null!;

    public void Init(stOpponentData data)
    {
        _opponentData = data;
        placeholder.SetPortrait(data.boxer);
        _profileIcon.Set(data.url, data.memberIdx, data.ProfileFrameIdx);
        _userNation.sceneObject.active = data.country.Length > 0;
        _userNation.SetFlagImage(data.country);
        _userName.text = data.name;
        _userName.ApplyNickNameStyle(data.ProfileNickNameIdx);
        var isLevelOnly = data.owner is AIPlayerData || GameManager.match is { showsStarPoints: false };
        _userScore.SetTextWithId(isLevelOnly ? "Scene_OpponentSearchPanel_Level" : "Scene_OpponentSearchPanel_LevelAndStars", [data.owner.Level, data.trophy]);
    }

    /// <summary>His name ends before what stands beside it.</summary>
    public void LeaveRoom(int units)
    {
        _nameLength = Math.Max(_nameLength, _userName.width);
        _userName.width = _nameLength - units;
    }

    /// <summary>Points of the master league stand where else his stars do.</summary>
    public void SetMasterLeagueValue(int value) => _userScore.SetTextWithId("Scene_OpponentSearchPanel_LevelAndPoints", [_opponentData?.owner.Level ?? 0, value]);

    public void OnProfileClick()
    {
        if (UIPanelManager.instance.isBringing)
            return;

        if (!CheckProfileClick())
            ShowWhyNot($"Popup_CannotShowOthersProfile_{GameManager.match!.closedProfile}");
        else if (_opponentData is { type: OpponentType.Player } && GameManager.match is { closedOwnProfile: { } reason })
            ShowWhyNot($"Popup_CannotShowMyProfile_{reason}");
        else if (_opponentData is { type: not OpponentType.Player } && GameManager.matchType == MatchType.KNOCKOUT)
            UIPanelManager.ShowKnockoutProfilePanel();
        else if (_opponentData is { memberIdx: > 0 and var member })
            UIPanelManager.ShowProfilePanel(member, GameManager.matchType == MatchType.CHALLENGER ? GameType.LeaguePlayerSearch : GameType.Invalid);
    }

    /// <summary>Some matches tell nothing of those who box in them. The player can look at himself, but for a record: there he is as he was then.</summary>
    bool CheckProfileClick() => GameManager.match is not { closedProfile: not null }
        || (_opponentData is { type: OpponentType.Player } && GameManager.curGameMode is not ReplayWaitMode);

    static void ShowWhyNot(string key) => UIPopupUtil.ShowCommonPopupByStringID($"{key}_Title", $"{key}_Desc", eCommonPopupType.OK);
}

namespace Game.Features.Leagues.Seasons;

/// <summary>A place of a ranking that is over. The first three stand out, and so does the player's own.</summary>
public sealed class UILeagueClosePopupListItem : SceneComponent
{
    ZRRankingProfile? _rankData;

    public UIProfileIcon _thumbnail = null!;
    public UISprite _countryImage = null!, _rankIcon = null!;
    public UILabel _userName = null!, _score = null!, _rank = null!;
    public SceneObject _myBackground = null!;

    /// <summary>Challenges him. Only a ranking that still runs offers it.</summary>
    public UICustomButton _rankerMatchButton = null!;

    /// <summary>How he moved since yesterday.</summary>
    public UILabel _change = null!;
    public SceneObject _up = null!, _down = null!;

    /// <summary>Of gold, silver and bronze.</summary>
    public Color[] medals = [];

    public ZRRankingProfile? rankData => _rankData;

    public void InitListItem(ZRRankingProfile profile)
    {
        _rankData = profile;
        _rankerMatchButton.sceneObject.active = false;
        _thumbnail.Set(profile.ThumbnailUrl, profile.MemberIdx);
        _countryImage.SetFlagImage(profile.Country);
        _userName.text = profile.DisplayName;
        _score.text = profile.Score.ToString("n0", CultureInfo.CurrentCulture);
        _myBackground.active = profile.MemberIdx == GameService.memberIdx;

        (_up.active, _down.active) = (profile.Rise > 0, profile.Rise < 0);
        _change.text = profile.Rise == 0 ? "" : $"{Math.Abs(profile.Rise)}";

        _rank.text = $"{profile.Rank}";
        var isMedal = profile.Rank >= 1 && profile.Rank <= medals.Length;
        _rankIcon.sceneObject.active = isMedal;
        if (isMedal)
            _rankIcon.color = medals[profile.Rank - 1];
    }

    /// <summary>Those near the player can be challenged, each once a day.</summary>
    public void OfferMatch(int myRank)
    {
        if (_rankData is not { } ranker || ranker.Rank == myRank || myRank - ranker.Rank > ConstantTable.Instance[ConstantsType.RankerMatchUpRange]
            || ranker.Rank - myRank > ConstantTable.Instance[ConstantsType.RankerMatchDownRange])
            return;

        _rankerMatchButton.sceneObject.active = true;
        _rankerMatchButton.isEnabled = !RevengeMatchManager.instance.isTodayAttacked(ranker.MemberIdx, eModeType.RANKER_MODE);
        _rankerMatchButton.SetDisableToastStringID("Popup_RankerMatch_AlreadyFight_Desc");
    }

    public void OnRankerMatchClick()
    {
        if (_rankData != null)
            RankerMatchFightMode.Challenge(_rankData.MemberIdx);
    }

    /// <summary>More about him.</summary>
    public void OnClick()
    {
        if (_rankData is not { } shown || shown.MemberIdx == GameService.memberIdx)
            return;

        UIPopupManager.instance.CloseAllPopup();
        UIPanelManager.ShowProfilePanel(shown.MemberIdx);
    }
}

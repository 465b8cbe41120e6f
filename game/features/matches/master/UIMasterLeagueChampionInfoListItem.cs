namespace Game.Features.Matches.Master;

/// <summary>Somebody whom the league honours.</summary>
public sealed class UIMasterLeagueChampionInfoListItem : SceneComponent
{
    public UILabelGradient _championName = null!;
    public UIProfileIcon _championProfile = null!;
    public UISprite _nationFlag = null!;

    /// <summary>Its text has a place for the score.</summary>
    public UILabelHelper _masterLeagueScore = null!;
    public UILeagueTopInfo _leagueTopInfo = null!;
    public SceneObject _effectFXObject = null!;

    /// <summary>He is in the light.</summary>
    public void ActivateEffectFX(bool isOn) => _effectFXObject.active = isOn;

    public void SetChampionInfoData(MatchUserProfileHub? profile, int score)
    {
        sceneObject.active = profile != null;
        if (profile == null)
            return;

        _championName.text = profile.UserName ?? "";
        _championName.ApplyNickNameStyle(profile.NickID);
        _championProfile.Set(profile.ProfileImgUrl, profile.MemberIdx, profile.FrameID);
        _nationFlag.SetFlagImage(profile.Country ?? "");
        _masterLeagueScore.DoRefresh([score]);
        _leagueTopInfo.Set(profile.MemberIdx);
    }
}

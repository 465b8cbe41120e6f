namespace Game.Features.Matches.Revenge;

/// <summary>Somebody who came while the player was away, and how it ended.</summary>
public sealed class UINewDefenseRow : SceneComponent
{
    public UIProfileIcon _picture = null!;
    public UILabel _name = null!;
    public SceneObject _won = null!, _lost = null!;

    public void Show(MatchLogItem? match)
    {
        sceneObject.active = match != null;
        if (match == null)
            return;

        _picture.Set(match.Profile_ImgURL, match.TARGET_MEMBER_IDX, match.FrameID);
        _name.text = match.OpponentName();
        (_won.active, _lost.active) = (match.WIN, !match.WIN);
    }
}

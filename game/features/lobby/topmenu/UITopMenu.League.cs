namespace Velmora.UI;

public sealed partial class UITopMenu
{
    /// <summary>The player's star points, and those of the next tier.</summary>
    public UILabelHelper? _score, _maxScore;
    public UISprite? _tierIcon;

    /// <summary>What waits in the next tier.</summary>
    public UISprite? _nextRewardSprite;
    public ProgressBar? _starPoint_Slider;

    /// <summary>Holds all that tells of the league; the lobby shows it.</summary>
    public SceneObject? _starPointObject;

    public void SetLeagueInfo()
    {
        var mine = DivisionLeagueManager.instance.curRanking?.MyData;
        _tierIcon.OrNull()?.sceneObject.active = mine != null;
        _score?.DoRefresh([mine == null ? "-" : $"{mine.SCORE:n0}"]);
        if (mine == null || TierTable.Instance.GetBoxData((int)mine.SCORE, 0) is not { } tier)
            return;

        _tierIcon.SetSprite(tier.TierImage);
        var next = TierTable.Instance.GetTierData(tier.TierKey + 1);
        _nextRewardSprite.OrNull()?.sceneObject.active = next != null;
        _maxScore.OrNull()?.sceneObject.active = next != null;
        _nextRewardSprite.SetSprite(BoxTable.Instance.GetBoxData(next?.GuideBoxLsit.LastOrDefault() ?? 0)?.BoxImage);
        _maxScore?.DoRefresh([$"{next?.TierTrophy:n0}"]);
        _starPoint_Slider?.value = next == null ? 1 : Math.Clamp((float)(mine.SCORE - tier.TierTrophy) / (next.TierTrophy - tier.TierTrophy), 0, 1);
    }

    /// <summary>Without a league there is nothing to show.</summary>
    public void SetViewLeagueInfo(bool enable)
    {
        enable &= DivisionLeagueManager.instance.curRanking?.MyData != null;
        if (enable)
            SetLeagueInfo();
        _starPointObject.OrNull()?.active = enable;
    }

    /// <summary>What waits on the way.</summary>
    public void OnClickLeagueIcon()
    {
        if (ContentsUnlock.IsUnlock("ChallengeMode"))
            GameManager.Goto(GameSceneType.StarPointRoad);
    }
}

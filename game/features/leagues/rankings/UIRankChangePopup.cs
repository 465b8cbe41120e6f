namespace Game.Features.Leagues.Rankings;

/// <summary>Who rose and who fell in the player's group with his last match.</summary>
public sealed class UIRankChangePopup : UIPopupActivity
{
    public const string NAME = "RankChangePopup";

    public UIRecyclingScrollView scrollView = null!;

    public override void OnCreate(Intent it)
    {
        var changes = DivisionLeagueManager.instance.RankChanges;
        scrollView.Initialization(changes.Count, (item, index) => item.GetComponent<UIRankChangeItem>()?.OnCreate(changes[index].Who, changes[index].Before));
    }
}

/// <summary>Somebody who has another place than before.</summary>
public sealed class UIRankChangeItem : SceneComponent
{
    public UIProfileIcon _thumbnail = null!;
    public UISprite _countryImage = null!;
    public UILabelGradient _userName = null!;
    public UILabel _score = null!;
    public SceneObject _myBackground = null!;
    public OpponentPreviewRankingChange _ranking = null!;

    public void OnCreate(ZRRankingProfile rankData, int before)
    {
        _thumbnail.Set(rankData.ThumbnailUrl, rankData.MemberIdx, rankData.FrameID);
        _countryImage.SetFlagImage(rankData.Country);
        _userName.text = rankData.DisplayName;
        _userName.ApplyNickNameStyle(rankData.NickID);
        _score.text = rankData.Score.ToString("n0", CultureInfo.CurrentCulture);
        _myBackground.active = rankData.MemberIdx == GameService.memberIdx;
        _ranking.Set(before, rankData.Rank);
    }
}

/// <summary>A place. The first ones have a look of their own.</summary>
public class OpponentPreviewRanking : SceneComponent
{
    public UIWidgetStyleController styleRanking = null!;
    public UILabelHelper labelRanking = null!;

    public void Set(int ranking)
    {
        labelRanking.DoRefresh([ranking]);
        styleRanking.Select(Math.Clamp(ranking - 1, 0, Math.Max(0, styleRanking.Count - 1)));
    }
}

/// <summary>A place, and by how much it is better or worse than before.</summary>
public sealed class OpponentPreviewRankingChange : OpponentPreviewRanking
{
    public UIWidgetStyleController styleUpDown = null!;
    public UILabelHelper labelRankingDelta = null!;

    /// <summary>A lower number is a better place: whoever has one rose.</summary>
    public void Set(int prev, int cur)
    {
        Set(cur);
        labelRankingDelta.DoRefresh([Math.Abs(cur - prev)]);
        styleUpDown.Select(cur < prev ? "up" : cur > prev ? "down" : styleUpDown.DefaultStyleName);
    }
}

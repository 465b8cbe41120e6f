namespace Game.Features.Matches.Rival;

/// <summary>The grades, one on each page: what its places bring, and where they lead.</summary>
public sealed class UIRivalLeagueGradeInfoPopup : UIPopupActivity
{
    public static readonly IntentKey<int> CURRENT_GRADE = new();

    public const string NAME = "RivalLeagueGradeInfoPopup";

    int _currentIndicatorIndex;

    public UISprite _gradeImage = null!;
    public UILabel _gradeName = null!;
    public UIRivalLeagueGradeInfoRewardListItem[] rewards = [];
    public UIRivalLeagueGradeInfoRatingListItem[] rules = [];

    /// <summary>One dot for each grade.</summary>
    public UISprite[] _indicators = [];
    public Color on, off;

    static List<RivalGradeConstructionData> Grades => RivalLeagueTable.Instance.Grades;

    public override void OnCreate(Intent it) => OnRefreshPage(Math.Max(0, Grades.FindIndex(grade => grade.RivalGradeID == it.Get(CURRENT_GRADE))));

    public override void OnClose()
    {
    }

    public void OnClickNext() => OnRefreshPage((_currentIndicatorIndex + 1) % Grades.Count);

    public void OnClickPrev() => OnRefreshPage((_currentIndicatorIndex + Grades.Count - 1) % Grades.Count);

    void OnRefreshPage(int index)
    {
        _currentIndicatorIndex = index;
        var grade = Grades[index];
        _gradeImage.SetSprite(grade.GradeImg);
        _gradeName.SetTextWithId(grade.GradeName);
        for (var i = 0; i < _indicators.Length; i++)
            _indicators[i].color = i == index ? on : off;

        var (paid, changes) = (RivalLeagueTable.Instance.GetRivalLeagueEndRewardDataList(grade.RivalGradeID), RivalLeagueTable.Instance.GetRivalGradeChangeDataList(grade.RivalGradeID));
        for (var i = 0; i < rewards.Length; i++)
        {
            rewards[i].sceneObject.active = i < paid.Count;
            if (i < paid.Count)
                rewards[i].SetRewardListItem(i == 0 ? 1 : paid[i - 1].RequiredEndRankRange + 1, paid[i]);
        }
        for (var i = 0; i < rules.Length; i++)
        {
            rules[i].sceneObject.active = i < changes.Count;
            if (i < changes.Count)
                rules[i].SetRatingListItem(i == 0 ? 1 : changes[i - 1].RequiredEndRankRange + 1, changes[i]);
        }
    }

    /// <summary>"1st", or "2nd to 3rd".</summary>
    internal static string Places(int first, int last) => first >= last ? RivalLeagueManager.GetRankExpressWay(last)
        : StringTable.Instance.Format("Popup_RivalGrade_Places", RivalLeagueManager.GetRankExpressWay(first), RivalLeagueManager.GetRankExpressWay(last)) ?? "";
}

/// <summary>Some places, and what they bring.</summary>
public sealed class UIRivalLeagueGradeInfoRewardListItem : SceneComponent
{
    public UILabel _rankingInfoLabel = null!;
    public UIArcadeRewardContainer _rewards = null!;

    public void SetRewardListItem(int first, RivalLeagueEndRewardData row)
    {
        _rankingInfoLabel.text = UIRivalLeagueGradeInfoPopup.Places(first, row.RequiredEndRankRange);
        _rewards.Set(row.Set_RewardPackageIDs_Img.SelectMany(id => RewardTable.Instance.GetPackageItem(id) ?? []));
    }
}

/// <summary>Some places, and the grade to which they lead.</summary>
public sealed class UIRivalLeagueGradeInfoRatingListItem : SceneComponent
{
    public UILabel _rankingInfoLabel = null!, _gradeName = null!;
    public UISprite _gradeImage = null!;

    public void SetRatingListItem(int first, RivalGradeChangeData rule)
    {
        _rankingInfoLabel.text = UIRivalLeagueGradeInfoPopup.Places(first, rule.RequiredEndRankRange);
        var next = RivalLeagueTable.Instance.Get(rule.ChangingRivalGrade);
        _gradeImage.SetSprite(next?.GradeImg);
        _gradeName.SetTextWithId(next?.GradeName ?? "");
    }
}

namespace Game.Features.Matches.Rival;

/// <summary>The grade of a new season, and whether it is better than the last one.</summary>
public sealed class UIRivalLeagueSeasonGrade : SceneComponent
{
    const string Texts = "Popup_RivalLeagueClosedAndStart_Process3_";

    public UISprite _leagueGradeIcon = null!;
    public UILabel _labelLeageGrade = null!, _labelDesc = null!;

    /// <summary>Only for those who rose.</summary>
    public SceneObject _riseFX = null!;

    public void Set(int currentGrade, int lastGrade)
    {
        _riseFX.active = currentGrade > lastGrade;
        if (RivalLeagueTable.Instance.Get(currentGrade) is not { } grade)
            return;

        _leagueGradeIcon.SetSprite(grade.GradeImg);
        _labelLeageGrade.SetTextWithId(Texts + (currentGrade < lastGrade ? "RivalGradeNameColor_Down" : "RivalGradeNameColor_Up"), StringTable.Instance.GetItem(grade.GradeName));
        _labelDesc.SetTextWithId(Texts + "RivalGradeChangeGuide_" + (currentGrade > lastGrade ? "Up" : currentGrade == lastGrade ? "Maintain" : "Down"));
    }
}

namespace Game.Features.Matches.Rival;

/// <summary>The grade of a new season, and whether it is better than the last one: the second page of the season's end.</summary>
public sealed class UIRivalLeagueSeasonGradePopup : SceneComponent
{
    const string Texts = "Popup_RivalLeagueClosedAndStart_Process3_";

    /// <summary>The name of the grade in its colour, and what is said of it. Whoever stays has the colour of those who rise.</summary>
    const string GRADE_UP_LEVEL = $"{Texts}RivalGradeNameColor_Up", GRADE_DOWN_LEVEL = $"{Texts}RivalGradeNameColor_Down", GRADE_UP_DESC = $"{Texts}RivalGradeChangeGuide_Up",
        GRADE_MAINTAIN_DESC = $"{Texts}RivalGradeChangeGuide_Maintain", GRADE_DOWN_DESC = $"{Texts}RivalGradeChangeGuide_Down";

    public UISprite _leagueGradeIcon = null!;
    public UILabel _labelLeageGrade = null!, _labelDesc = null!;

    /// <summary>Only for those who rose.</summary>
    public SceneObject _riseFX = null!;

    public void SetUI(int currentGrade, int lastGrade)
    {
        _riseFX.active = currentGrade > lastGrade;
        if (RivalLeagueTable.Instance.GetRivalGradeConstructionData(currentGrade) is not { } grade)
            return;

        _leagueGradeIcon.SetSprite(grade.GradeImg);
        _labelLeageGrade.SetTextWithId(currentGrade < lastGrade ? GRADE_DOWN_LEVEL : GRADE_UP_LEVEL, StringTable.Instance.GetItem(grade.GradeName));
        _labelDesc.SetTextWithId(currentGrade > lastGrade ? GRADE_UP_DESC : currentGrade == lastGrade ? GRADE_MAINTAIN_DESC : GRADE_DOWN_DESC);
    }
}

namespace Game.Features.Matches.Rival;

/// <summary>A grade of the league: how it fights, what its places bring and where they lead.</summary>
public sealed class RivalLeagueGradeDataViewModel(RivalGradeConstructionData data)
{
    readonly string _gradeNameKey = data.GradeName;

    public int RivalGradeID => data.RivalGradeID;
    public string GradeImg => data.GradeImg;
    public string GradeName => StringTable.Instance.GetItem(_gradeNameKey);
    public eRivalLeagueGameType GameType => data.RivalLeagueGameType;
    public int GameTypeSettingID => data.GameTypeSettingID;

    // How its matches are fought; nothing in the master league.
    public int ChanceToPlayMatchInOneCycle { get; private set; }
    public int ChanceToPlaySameUnitInOneCycle { get; private set; }
    public string MatchRingName { get; private set; } = "";

    /// <summary>Whether the others of the group are the opponents, or people of the tables.</summary>
    public string RivalGameTargetType { get; private set; } = "";

    /// <summary>Matches that can be added to a cycle, and the price of each.</summary>
    public int AddChanceToPlayMatchInOneCycle { get; private set; }
    public List<int> AddChanceToPlayMatchInOneCycle_Prices { get; private set; } = [];

    /// <summary>The best places first.</summary>
    public List<RivalLeagueChangeDataViewModel> ChangeDataList { get; } = [];

    public void ApplyGameSettingData(RivalGameSettingData setting)
    {
        (ChanceToPlayMatchInOneCycle, ChanceToPlaySameUnitInOneCycle) = (setting.ChanceToPlayMatchInOneCycle, setting.ChanceToPlaySameUnitInOneCycle);
        (MatchRingName, RivalGameTargetType) = (setting.MatchRing, setting.RivalGameTargetType);
        (AddChanceToPlayMatchInOneCycle, AddChanceToPlayMatchInOneCycle_Prices) = (setting.AddChanceToPlayMatchInOneCycle, setting.AddChanceToPlayMatchInOneCycle_Prices);
    }

    public void AddChangeData(RivalGradeChangeData row) => ChangeDataList.Add(new(row));
}

/// <summary>The grade to which some places lead.</summary>
public sealed class RivalLeagueChangeDataViewModel(RivalGradeChangeData data)
{
    public int ChangingRivalGrade => data.ChangingRivalGrade;

    /// <summary>The last place for which it holds; all of them if it is negative.</summary>
    public int RequiredEndRankRange => data.RequiredEndRankRange;
    public long RequiredEndScoreRange => data.RequiredEndScoreRange;

    /// <summary>The new grade, or -1 for somebody whom the rule doesn't meet.</summary>
    public int CheckChangeGrade(long score, int rank) => data.IsMet(score, rank) ? ChangingRivalGrade : -1;
}

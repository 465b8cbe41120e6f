namespace Rules.Match;

/// <summary>The score that stands for a grade.</summary>
public sealed class MatchResultGradeData
{
    public MatchResultGrade Grade;
    public int Score;
}

public sealed class MatchResultGradeContainer : TableContainer
{
    [Rows("MatchResultGrades", "MatchResultGrade")] public List<MatchResultGradeData> items = [];
}

/// <summary>The scores that the grades of a match ask for, from the lowest to the highest.</summary>
public sealed class MatchResultGradeTable : BaseTable<int, MatchResultGradeData, MatchResultGradeContainer, MatchResultGradeTable>
{
    /// <summary>The score of a grade; 0 without a row.</summary>
    public int GetScore(MatchResultGrade grade) => Items.Values.FirstOrDefault(row => row.Grade == grade)?.Score ?? 0;

    /// <summary>The first grade that a score does not exceed; the highest for a score above all.</summary>
    public int GetGradeIndex(double score) =>
        Items.Values.ToList().FindIndex(row => row.Score >= score) is >= 0 and var index ? index : (int)MatchResultGrade.S;

    protected override bool Build(StringBuilder message, MatchResultGradeContainer container, bool checkValidity) =>
        AddRows(message, container.items, _ => Items.Count);
}

namespace Game.UI.Widgets.Rewards;

/// <summary>The seal of a grade: each has its picture, colour and caption.</summary>
public sealed class UIGrade : SceneComponent
{
    public sealed class GradeStyle
    {
        public string GradeName = "";

        /// <summary>Empty keeps the picture.</summary>
        public string SpriteName = "";
        public Color GradeColor = Color.white;

        /// <summary>Is told the name that is shown.</summary>
        public string LabelStringId = "";
    }

    Dictionary<string, GradeStyle> styleTable = [];

    /// <summary>For grades without a look of their own.</summary>
    public string defaultStyle = "";
    public GradeStyle[] styles = [];
    public UISprite? spriteGrade;

    /// <summary>Takes the colour.</summary>
    public Widget? colorGrade;
    public UILabelHelper? textGrade;

    public void Set(string keyName, string displayName)
    {
        if ((styleTable.GetValueOrDefault(keyName) ?? styleTable.GetValueOrDefault(defaultStyle)) is not { } style)
            return;

        if (style.SpriteName.Length > 0)
            spriteGrade?.spriteName = style.SpriteName;
        colorGrade?.color = style.GradeColor;
        textGrade?.SetTextWithId(style.LabelStringId, [displayName]);
    }

    /// <param name="rewardRank">The grade as rows of rewards name it, an <see cref="eRewardRank"/>; empty for a result without one.</param>
    public void SetRewardRank(string rewardRank)
    {
        var letter = rewardRank.Replace("Result_rank", "", StringComparison.Ordinal);
        sceneObject.active = letter.Length > 0;
        Set(letter, letter);
    }

    protected override void FieldsSet() => styleTable = styles.ToDictionary(style => style.GradeName, StringComparer.OrdinalIgnoreCase);
}

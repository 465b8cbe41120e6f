namespace Game.Features.Training.Sponsors;

/// <summary>How well a sponsor knows somebody, in short.</summary>
public sealed class UISponsorGrade : SceneComponent
{
    const string LEVEL_KEY = "SponsorManage_SponsorInfo_CurrentLevel", MAXLEVEL_KEY = "SponsorManage_SponsorInfo_CurrentLevel_MAX";

    /// <summary>Of a sponsor who doesn't know the player yet.</summary>
    public const string UNKNOWN_KEY = "SponsorManage_SponsorInfo_Unknown";

    public UILabel LabelGrade = null!;

    public void Set(int level, bool isHighest = false) => LabelGrade.SetTextWithId(level < 1 ? UNKNOWN_KEY : isHighest ? MAXLEVEL_KEY : LEVEL_KEY, level);
}

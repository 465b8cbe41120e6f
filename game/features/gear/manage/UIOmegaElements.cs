namespace Game.Features.Gear.Manage;

/// <summary>The picture of a set, and where there is room its name and grade, in the colour of the grade.</summary>
public sealed class UIOmegaElements : SceneComponent
{
    public UISprite _omegaSprite = null!;
    public UILabel? _omegaName, _gradeLabel;

    /// <summary>The first look is that of sets which the player lacks, then come the grades from superior on.</summary>
    public UIWidgetStyleController? _styleController;

    /// <param name="data">None: the player lacks it.</param>
    public void Set(GearOption? data, OmegaLaboratoryData omegaData)
    {
        SetActives(true);
        _omegaSprite.SetSprite(omegaData.OmegaSetImage);
        _omegaName?.SetTextWithId(omegaData.OmegaSetTitle);
        _gradeLabel?.text = UIOmegaDetailView.GradeText(data?.Rarity ?? 0);
        _styleController?.Select(data == null ? 0 : data.Rarity - (int)Rarity.Rare);
    }

    public void Hide() => SetActives(false);

    void SetActives(bool isShow)
    {
        _omegaSprite.sceneObject.active = isShow;
        _omegaName?.sceneObject.active = isShow;
        _gradeLabel?.sceneObject.active = isShow;
    }
}

namespace Game.Features.Training.Sponsors;

/// <summary>What impresses a sponsor, group by group.</summary>
public sealed class UISponsorDetail_Experience : SceneComponent
{
    public UISponsorExperienceItem[] _experienceItemInstances = [];
    public TableLayout _table = null!;

    public void Init(SponsorDataGroup sponsorDataGroup)
    {
        var groups = sponsorDataGroup.ExperienceDatas.CaseGroupCollections;
        for (var i = 0; i < _experienceItemInstances.Length; i++)
            _experienceItemInstances[i].Init(groups.ElementAtOrDefault(i));
        _table.repositionNow = true;
    }
}

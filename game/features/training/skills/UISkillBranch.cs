namespace Game.Features.Training.Skills;

/// <summary>Four skills that lead from one to the next.</summary>
public sealed class UISkillBranch : SceneComponent
{
    public int[] ids = [];
    public UISkillTreeItem[] _skills = [];

    public IEnumerable<UISkillTreeItem> Skills => _skills.Zip(ids, (item, id) =>
    {
        item._skill_id = id;
        return item;
    });
}

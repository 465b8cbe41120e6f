namespace Game.Features.Guides.Intro;

/// <summary>Some gloves turn the mega punch into a shield or a second wind: then the card doesn't promise a blow.</summary>
public sealed class MegaPunchWay : SceneComponent
{
    public UILabelHelper way = null!;

    protected override void Started()
    {
        if (GameManager.player.OrNull() is { skillSystem.megapunchSkill: { } own } && AttackAttributeTable.GetMegaPunchAttribute(own.Skill_ID)?.megaPunchType == MegaPunchType.Buff)
            way.SetTextWithId("Tutorial_Way_MegaPunch_Help");
    }
}

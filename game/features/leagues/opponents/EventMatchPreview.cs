namespace Game.Features.Leagues.Opponents;

/// <summary>Before a match on the ladder of the week: who comes, and what is known of him.</summary>
public sealed class EventMatchPreview : MatchPreview
{
    public UILabel story = null!;
    public OpponentCompare compare = null!;

    public override void Init()
    {
        base.Init();
        story.SetTextWithId(Npc.arcadeNpcData?.StoryId ?? "");
        compare.Show(GameManager.player, GameManager.enemy);
    }
}

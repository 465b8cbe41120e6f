namespace Game.Features.Matches.Eventleague;

/// <summary>Before a match on the ladder of the week: which step it is, who comes, and what the first victory brings.</summary>
public sealed class EventLeaguePreview : MatchPreview
{
    public UILabel _groupName = null!, _opponentInfo = null!;

    /// <summary>How long the ladder still stands.</summary>
    public UIRemainTime _stageName = null!;
    public OpponentCompare _opponentCompare = null!;

    /// <summary>The best that the box of the first victory may hold, with marks on what the player has.</summary>
    public UIArcadeRewardContainer _rewardIcons = null!;
    public SceneObject[] _existItems = [];

    /// <summary>In their place once he is beaten.</summary>
    public SceneObject beaten = null!;

    static EventLeagueManager League => EventLeagueManager.instance;

    public override void Init()
    {
        base.Init();
        _groupName.SetTextWithId("Scene_EventNpcSelect_GroupName", [League.difficultyName, League.eventLeagueName]);
        _stageName.Set(League.selectedEventLeagueInfo?.EventEndDate ?? default);
        _opponentInfo.SetTextWithId(Npc.arcadeNpcData?.StoryId ?? "");
        _opponentCompare.Init();

        beaten.active = League.IsClearNpc(League.selectedNpcId);
        var best = !beaten.active && League.selectedDiffcultyNpcs.Find(npc => npc.EventNpcID == League.selectedNpcId) is { } step
            ? MatchRewardTable.Instance.GetAcquireReward(EventLeaguePrizes.BoxOf(step)) ?? [] : [];
        _rewardIcons.Set(best.Select(gift => gift.ToRewardItem()));
        for (var i = 0; i < _existItems.Length; i++)
            _existItems[i].active = i < best.Count && QuorinsInventory.IsOwnItem(best[i].RewardID);
    }
}

namespace Game.Features.Leagues.Opponents;

/// <summary>Before a match on the ladder of the week: which step it is, who comes, and what the first victory brings.</summary>
public sealed class EventLeaguePreview : MatchPreview
{
    public UILabel _groupName = null!, _opponentInfo = null!;

    /// <summary>How long the ladder still stands.</summary>
    public UIRemainTime _stageName = null!;
    public OpponentCompare _opponentCompare = null!;

    /// <summary>One of the two shows.</summary>
    public UIArcadeRewardContainer _rewardIcons = null!;
    public SceneObject _existItems = null!;

    static EventLeagueManager League => EventLeagueManager.instance;

    public override void Init()
    {
        base.Init();
        _groupName.SetTextWithId("Scene_EventNpcSelect_GroupName", [League.difficultyName, League.eventLeagueName]);
        _stageName.Set(League.selectedEventLeagueInfo?.EventEndDate ?? default);
        _opponentInfo.SetTextWithId(Npc.arcadeNpcData?.StoryId ?? "");
        _opponentCompare.Init();

        var isBeaten = League.IsClearNpc(League.selectedNpcId);
        (_existItems.active, _rewardIcons.sceneObject.active) = (isBeaten, !isBeaten);
        if (League.selectedDiffcultyNpcs.Find(npc => npc.EventNpcID == League.selectedNpcId) is { } step)
            _rewardIcons.Set(RewardTable.Instance.GetPackageItem(EventLeaguePrizes.PackageOf(step)));
    }
}

namespace Game.Features.Matches.Friendly;

/// <summary>How strong a friend is, before the match. Now and then he also boxes for coins.</summary>
public sealed class FriendlyMatchPreview : MatchPreview
{
    public OpponentCompare _opponentCompare = null!;
    public UICustomButton forCoins = null!;

    static MatchUserProfile? Friend => FriendlyMatchManager.Instance.FriendlyMatchUserProfile;

    public override void Init()
    {
        base.Init();
        _opponentCompare.Init();
        _opponentCompare.help = FriendlyMatchManager.Instance.IsWithinClan ? HelpPopupType.ClanExhibition : HelpPopupType.Opponent;
        ShowForCoins();
    }

    /// <summary>His rest may end while the player stands here.</summary>
    void ShowForCoins()
    {
        var friend = QuorinsFriend.Find(Friend?.MemberIdx ?? 0);
        forCoins.sceneObject.active = friend != null;
        forCoins.isEnabled = friend != null && SocialMatchService.CanMatching(friend) && !SocialMatchService.IsUsedUp;
        if (friend == null || forCoins.isEnabled)
            return;

        forCoins.SetDisable(SocialMatchService.IsUsedUp
            ? StringTable.Instance.GetItem("Scene_SocialMatchReady_UsedUp")
            : StringTable.Instance.Format("Scene_SocialMatchReady_Rests", SocialMatchService.GetRemainMatchTime(friend).ToString(1)) ?? "");
        CallLater(nameof(ShowForCoins), 1);
    }

    public void OnClickForCoins()
    {
        if (Friend is { } friend)
            SocialMatchService.PickUser(friend.MemberIdx, () => GameManager.ChangeGameMode(GameType.SocialMatchWaitMode));
    }
}

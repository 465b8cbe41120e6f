namespace Game.Features.Leagues.Seasons;

/// <summary>A place of the last week. A click leads to whoever had it.</summary>
public sealed class UILastWeekLeagueListItem : UILeagueClosePopupListItem
{
    UILastWeekLeaguePopup? _panel;

    public void InitListItem(ZRRankingProfile profile, UILastWeekLeaguePopup popup)
    {
        _panel = popup;
        InitListItem(profile);
    }

    public override void OnUserClick()
    {
        if (rankData is not { MemberIdx: var member })
            return;

        if (member == GameService.memberIdx)
            UIPopupShortcut.ShowCannotShowMyProfile();
        else
            _panel?.OnUserClick(member);
    }
}

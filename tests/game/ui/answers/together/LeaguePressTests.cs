/*
 * Presses through the screens of the rival, master, knockout and event leagues and of the
 * leaderboards. Each test first brings the account or the clock to the point in a season that it
 * needs, then reloads with ComeAnew and opens the panels. Popups that would need a certain course
 * of events are shown directly, with their values handed in.
 */
using Game.Features.Matches.Knockout;
using Game.Features.Matches.Master;
using Game.Features.Matches.Ranker;
using Game.Features.Matches.Rival;
using Server;
using Server.Features.Matches.Rival;

namespace Game.Tests.UI.Answers.Together;

/// <summary>The screens of the leagues, for somebody who is in the midst of a season.</summary>
public sealed class LeaguePressTests : PressedTogether
{
    [ToldIn("presses/rivals")]
    public void OfRivals()
    {
        Change(Anna, account => account.Change<RivalRun>().Grade = 4);
        ComeAnew();
        // The line-up of three is saved before the panels open, and Wait lets the request finish
        // first.
        RivalLeagueManager.Instance.SendRivalMatchCharactersSave([1001, Second, Third], _ => { });
        Wait();
        PressAll("RivalGameTargetSelectPanel", "RivalLeagueMemberListPanel", "RivalGamePlayerReadyPanel");
        // The fall from rank 2 to rank 5 is only handed to the popup; no rival has to pass her for
        // it.
        Explore("others have passed her", () => UIPopupUtil.ShowPopup(UIRivalLeagueRankChangeGuidePopup.NAME, new()
        {
            { UIRivalLeagueRankChangeGuidePopup.PREVIOUS_RANK, 2 }, { UIRivalLeagueRankChangeGuidePopup.CURRENT_RANK, 5 },
        }), depth: 0);
    }

    [ToldIn("presses/masters")]
    public void OfMasters()
    {
        // The grade is written before the fifteen days pass, so she already has it at whatever the
        // season does in that time.
        Change(Anna, account => account.Change<RivalRun>().Grade = RivalLeagueTable.Instance.MasterGrade);
        Pass(hours: 24 * 15);
        ComeAnew();
        PressAll("MasterLeagueHubPanel", "MasterLeagueTargetUserSelectPanel", "MasterLeagueCharacterSettingPanel", "MasterLeagueTargetDefenseCharacterInfoPanel",
            "MasterLeagueLastSeasonRankPanel");
        // Both states are given to the popup as they are, so the clock need not reach either
        // round.
        foreach (var round in new[] { eMasterLeagueState.PRELIMINARY_READY, eMasterLeagueState.FINAL_READY })
            Explore($"{round}", () => UIPopupUtil.ShowPopup(UIMasterLeagueBuffInfoPopup.NAME, new() { { UIMasterLeagueBuffInfoPopup.MASTERLEAGUE_STATE, round } }), depth: 0);
    }

    [ToldIn("presses/cups")]
    public void OfCups()
    {
        Pass(hours: 24);
        ComeAnew();
        // A boxer is chosen before the knockout panels open; the null means that no callback is
        // wanted, so Wait stands in for it.
        KnockoutManager.instance.RequestSelectCharacter(1001, null);
        Wait();
        PressAll("KnockoutPanel", "KnockoutInfoPanel", "BattleLaboratoryListPanel", "BattleLaboratoryTagMatchMainPanel", "BattleLaboratoryRankPanel", "TournamentPanel",
            "EventModeMainTypeAPanel");
    }

    [ToldIn("presses/events")]
    public void OfEvents()
    {
        // Two weeks pass before the reload, so the event screens show what is on at that later
        // time.
        Pass(hours: 24 * 14);
        ComeAnew();
        PressAll("EventModeListPanel", "EventModeMainTypeBPanel", "EventDifficultySelectPanel", "SubStoryPanel");
    }

    /// <summary>The league of the week.</summary>
    [ToldIn("presses/week")]
    public void OfTheWeek()
    {
        // The bars run, and the coach moves his mouth.
        _unread += "|RoadProgressBar|StarPointProgressBar|npc2Object/coach$";
        PressAll("LeaderBoardPanel", "StarPointRoadPanel", "DefenseRecordPanel", "SelectMatchPanel");
        Explore("her group", UIGroupMatchPopup.Show, depth: 1);
        // These pages are chosen by number, 0 to 3, while the tabs below are pressed by name
        // within the panel.
        for (var tab = 0; tab < 4; tab++)
            Explore($"page {tab}", () => UIPopupShortcut.ShowRankInfoPopup(tab), depth: 0);
        foreach (var tab in new[] { "Friends", "RivalTab", "MasterTab", "KnockOutTab" })
            PressBehind("LeaderBoardPanel", depth: 0, tab);
    }
}

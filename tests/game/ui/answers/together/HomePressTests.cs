/*
 * Opens Anna's social, profile, pass and achievement screens and presses what is on them, through
 * the helpers PressAll, PressBehind and Explore. Whatever a screen should show is put into the
 * accounts first, and ComeAnew then reloads her client.
 */
using Game.Features.Player.Profile;
using Game.Tests.UI.Answers.States;
using Server;
using Server.Tests;

namespace Game.Tests.UI.Answers.Together;

/// <summary>What is about her and her friends, and what she has done.</summary>
public sealed class HomePressTests : PressedTogether
{
    /// <summary>
    /// Adds to the pattern that is already there instead of replacing it.
    /// </summary>
    [SetUp]
    public void ReadLess() => _unread += Further;

    /// <summary>One is her friend, and another one asks.</summary>
    [ToldIn("presses/friends")]
    public void OfFriends()
    {
        var (berta, carla) = (Meet("Berta"), Meet("Carla"));
        foreach (var (who, whom) in new[] { (Anna, berta.Member), (berta.Member, Anna) })
            Change(who, account => account.Change<FriendBook>().Befriend(whom));
        // Carla asks through a request of her own, and nobody answers it, so the invitation is
        // still open when Anna's pages are pressed.
        carla.Send("SocialSystem/RequestInviteFriend", ("INVITE_MEMBERIDX", Anna));
        ComeAnew();
        foreach (var page in new[] { "MatchesButton", "FindButton", "InboxButton", "FriendsButton", "InviteButton" })
            PressBehind("SocialPanel", depth: 1, page);
        Explore("her pictures", () => UIPopupUtil.ShowPopup(UIProfileManagementPopup.POPUP_NAME), depth: 0);
    }

    [ToldIn("presses/deeds")]
    public void OfHerDeeds()
    {
        PressAll("GlobalAchievementPanel", "StepSeasonPassPanel", "MissionPassPanel");
        PressBehind("StepSeasonPassPanel", depth: 0, "choose");
        PressBehind("MissionPassPanel", depth: 1, "PassMissionTab");
        // Tab3 is not among the pages pressed here.
        foreach (var page in new[] { "Tab0", "Tab1", "Tab2", "Tab4" })
            PressBehind("AchievementsPanel", depth: 1, page);
        foreach (var trophy in new[] { "Card0", "Card4" })
            PressBehind("TrophyCasePanel", depth: 1, trophy);
    }
}

using Game.Tests.UI.Answers.States;

namespace Game.Tests.UI.Answers.Together;

/// <summary>How friends are found, given something, and left.</summary>
public sealed class FriendStoryTests : PlayedTogether
{
    [ToldIn("together/company", inOrder: true)]
    public void Friends()
    {
        _unread = "Row([3-9]|\\d\\d)|/profileIcon|/icon |/stars/star/|tabPanelActivity/[A-Za-z]*Button/|ProfilePanel/(Sheet|Record|Others|Details)/[^_f]";
        var berta = Meet("Berta");
        Change(berta.Member, account => account.Change<ProfileData>().Score = 70);
        Goto("SocialMode");

        // Whom he befriends on his profile is no stranger any more when she comes back.
        Press("InboxButton");
        Press("FindButton");
        Press("StrangerRow 2");
        Press("friendButton");
        Back();

        // Others can be shown once in a while, also to somebody who goes and comes back.
        Press("_refreshFriendListButton");
        Press("FriendsButton");
        Press("FindButton");
        Pass(hours: 0.1);
        Press("FriendsButton");
        Press("FindButton");

        Write("input", "B");
        foreach (var name in new[] { "Anna", "Nobody", "Berta" })
        {
            Write("input", name);
            Press("searchButton");
        }
        Press("ask");
        berta.Send("SocialSystem/RequestInviteFriend", ("INVITE_MEMBERIDX", Anna));
        Goto("ProfileMode");
        Back();
        Press("FriendsButton");
        Press("FriendRow 2/dollarButton");
        Press("FriendRow 2/dollarButton");
        Press("FriendRow 2/delete");
        Press("_button2");

        Press("InboxButton");
        Press("AskingRow/accept");
        Press("AskingRow/refuse");
        Press("FriendsButton");
        Pass(hours: 24);
        ComeAnew();
        Goto("ProfileMode");
        Goto("SocialMode");
    }
}

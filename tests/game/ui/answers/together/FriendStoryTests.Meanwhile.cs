using Engine;
using Game.Tests.UI.Answers.States;
using Server;

namespace Game.Tests.UI.Answers.Together;

public sealed partial class FriendStoryTests
{
    const string Rows = "Row([3-9]|\\d\\d)|/profileIcon|/icon |/stars/|tabPanelActivity/[A-Za-z]*Button/|^/ProfilePanel/|/lastAccess|/StrangerRow";

    /// <summary>Others were faster than what her screen shows: each refusal says why, and nothing is taken from her.</summary>
    [ToldIn("together/faster")]
    public void OthersWereFaster()
    {
        _unread = Rows;
        var (berta, carla, dora, emma) = (Meet("Berta").Member, Meet("Carla"), Meet("Dora").Member, Meet("Emma").Member);
        foreach (var friend in new[] { berta, dora })
        {
            Befriend(Anna, friend);
            Change(friend, account => account.Change<ProfileData>().Score = 70);
        }
        carla.Send("SocialSystem/RequestInviteFriend", ("INVITE_MEMBERIDX", Anna));
        Goto("SocialMode");

        // Whom she gives something has lost his star points, or she has given enough elsewhere.
        Change(berta, account => account.Change<ProfileData>().Score = 0);
        Press("FriendRow/dollarButton", "_btnOK");
        Change(Anna, account => account.Change<FriendBook>().Today.cur_gift_count = 99);
        Press("FriendRow 2/dollarButton", "_btnOK");

        // Who asked her has found all the friends that she can have.
        ConstantTable.Items[ConstantsType.SocialFriendsLimit] = 3;
        Press("InboxButton");
        foreach (var friend in new[] { berta, dora, emma })
            Befriend(carla.Member, friend);
        Press("AskingRow 3/accept", "_btnOK");

        // She finds somebody, looks at her, and finds her again; then they have become friends elsewhere.
        Press("FindButton");
        Write("input", "Emma");
        Press("searchButton", "searchResult");
        Back();
        Befriend(Anna, emma);
        Press("ask", "_btnOK");

        // Whom she has found becomes her friend on her profile. When she comes back she has found nobody any more.
        ConstantTable.Items[ConstantsType.SocialFriendsLimit] = 9;
        Write("input", "Carla");
        Press("searchButton", "searchResult", "friendButton");
        Back();

        void Befriend(long one, long other)
        {
            foreach (var (who, whom) in new[] { (one, other), (other, one) })
                Change(who, account => account.Change<FriendBook>().Befriend(whom));
        }
    }

    /// <summary>A frame and colours for her name that she has won: she puts them on, and everybody sees her so. Then her new name is taken before she has paid for it.</summary>
    [ToldIn("together/framed")]
    public void HowOthersSeeHer()
    {
        _unread = "^(?!.*(Popup|EditName|profileIcon|nameLabel))|_newMark|_scrollView";
        var (berta, frame, colours) = (Meet("Berta"), ProfileFrameItemTable.Items.Keys.First(), ProfileNicknameItemTable.Items.Values.First(row => row.GradientEnabled).ItemID);
        Change(Anna, account =>
        {
            account.Change<ProfileData>().Cash = 900;
            foreach (var thing in new[] { frame, colours })
                account.Change<Bag>().Add(thing, 1, account.Now);
        });
        ComeAnew();
        Do("looks at herself", () => UIPanelManager.ShowProfilePanel(Anna));
        Press("Sheet/Picture", "01_Tap_Frame", $"{frame}", "_btnChange", "02_Tap_NickName", $"{colours}", "_btnChange");
        Change(Anna, account => _lines.Add($"  wears frame {account.Get<ProfileData>().FrameID} and colours {account.Get<ProfileData>().NickID}"));
        Press("close", "EditName", "check");
        Write("_input", "Anna Two");
        Press("check");
        Change(berta.Member, account => account.Change<ProfileData>().Cash = 100);
        Ask("Berta", berta, "Character/requestChangeUserProfile", [("PRODUCT_ID", 6), ("CHANGE_NAME", "Anna Two")]);
        Press("_submitBtn");
        Change(Anna, account => _lines.Add($"  is called {account.Get<ProfileData>().UserName}, and has {account.Get<ProfileData>().Cash + account.Get<ProfileData>().BonusCash} diamonds"));
        Press("close", "help", "Skills", "Gloves", "Clothes", "close");

        // From her numbers a way leads to a coach. When she comes back they are as they are now.
        Press("Details");
        Do("trains", () =>
        {
            var stats = Top.AllBelow<DropDownList>().First(list => list.sceneObject.isShown);
            stats.value = stats.items[2];
        });
        Back();
        Press("close");
        Do("looks at Berta", () => UIPanelManager.ShowProfilePanel(berta.Member));
        StartAgain();
    }
}

using Game.Features.Matches.Social;
using Game.Tests.UI.Answers.States;
using Server;

namespace Game.Tests.UI.Answers.Together;

/// <summary>How friends are found, given something, and left.</summary>
public sealed partial class FriendStoryTests : PlayedTogether        // FriendStoryTests.Meanwhile.cs: what others did while she looked elsewhere, and how they see her
{
    [ToldIn("together/company")]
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

        // After a look at one further down the list is still there.
        Press("StrangerRow 6");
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
            if (name == "Nobody")
                Press("_refreshFriendListButton");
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
        Press("AskingRow/refuse", "AskingRow", "friendButton");
        Back();
        Press("FriendsButton");

        // Whoever has no star points yet can't be given any, and a full list takes nobody.
        Meet("Carla").Send("SocialSystem/RequestInviteFriend", ("INVITE_MEMBERIDX", Anna));
        berta.Send("SocialSystem/RequestInviteFriend", ("INVITE_MEMBERIDX", Anna));
        Press("InboxButton", "AskingRow/accept", "FriendsButton", "FriendRow 3/dollarButton", "_btnOK");
        ConstantTable.Items[ConstantsType.SocialFriendsLimit] = 3;
        Press("InboxButton", "AskingRow/accept", "_btnOK", "FriendsButton");
        StartAgain();
        Letters("Anna", Anna);
        Letters("Berta", berta.Member);
        Pass(hours: 24);
        ComeAnew();
        Goto("ProfileMode");
        Goto("SocialMode");
        Letters("Anna", Anna);
    }

    /// <summary>Each way leads to its page, whichever she has looked at before.</summary>
    [Test]
    public void Ways()
    {
        string[] pages = ["FindTab", "GameFriendsTab", "FriendlyMatchTab", "InboxTab", "InviteFriendTab"];
        foreach (var page in pages)
        {
            Do($"is led to {page}", () => GameManager.Goto("FriendsMode", DestinationTractionDataManager.MakeSceneIntent("FriendsMode", page)));
            Assert.That(Top.AllBelow<UITabActivity>().Where(one => one.sceneObject.isShown).Select(one => one.sceneObject.name), Is.EqualTo(new[] { page }).IgnoreCase);
        }
    }

    /// <summary>They box for fun, and each finds the matches of both; for coins once in a while.</summary>
    [ToldIn("together/boxing")]
    public void Boxing()
    {
        _unread = "/profileIcon|/icon |/stars/star/|tabPanelActivity/[A-Za-z]*Button/|" + Kit;
        var berta = Meet("Berta");
        foreach (var (who, whom) in new[] { (Anna, berta.Member), (berta.Member, Anna) })
            Change(who, account => account.Change<Server.FriendBook>().Befriend(whom));
        Goto("SocialMode");
        Press("FriendRow/fight");
        Do("begins", () => FriendlyMatchManager.Instance.SendFriendlyMatchGameStart(_ => { }));
        Pass(hours: 0.05);
        Do("wins", () => FriendlyMatchManager.Instance.SendFriendlyMatchGameResult(new() { Winner = eWinnerType.PLAYER, play_second = 50, ko = true }, _ => { }));

        // Who comes while she does something else is new to her once.
        Ask("Berta", berta, ZRServiceAddress.url_RequestFriendlyMatchGameStart, [("SEARCH_MEMBER_IDX", Anna)]);
        Pass(hours: 0.05);
        Ask("Berta", berta, ZRServiceAddress.url_RequestFriendlyMatchGameResult, [("MATCH_ANALYTICS", new FriendlyMatchResultAnalytics { Winner = eWinnerType.PLAYER, play_second = 50, ko = true })]);
        Goto("SocialMode");
        Press("MatchesButton", "FriendsButton", "MatchesButton", "FriendsButton");

        Do("looks for coins", () => SocialMatchService.PickUser(berta.Member, () => { }));
        Do("begins", () => SocialMatchService.RequestGameStart(_ => { }));
        Goto("ProfileMode");
        Goto("SocialMode");
        StartAgain();
    }

    /// <summary>Somebody has brought her along, and there is something for both.</summary>
    [ToldIn("together/brought")]
    public void Brought()
    {
        _unread = "/profileIcon|/icon |tabPanelActivity/[A-Za-z]*Button/";
        var (berta, mission) = (Meet("Berta"), (int)ConstantTable.Instance[ConstantsType.FriendInvite_WelcomeMission_AchivID]);
        Change(Anna, account => account.Change<Server.Invited>().By = berta.Member);
        ComeAnew();
        Do("is led to whom she could bring", () => GameManager.Goto("SocialMode", new() { { UISocialPanel.INTENT_DESTINATIONTRACTION_DATA, "InviteFriendTab" } }));
        Press("welcome", "_btnGetReward", "close");
        Change(Anna, account => account.Change<Server.Achieved>().Rewarded.Add(mission));
        StartAgain();
        Press("welcome", "_btnGetReward", "_btnGetReward", "close");
        StartAgain();
        Letters("Anna", Anna);
        Letters("Berta", berta.Member);
    }

    /// <summary>Friends who have not come for weeks: each of them who has star points can be thought of, one after the other,
    /// and so that is worth more. Then the day's gifts and partings are used up.</summary>
    [ToldIn("together/resting")]
    public void Resting()
    {
        _unread = "/profileIcon|/icon |/stars/star/|tabPanelActivity/[A-Za-z]*Button/";
        var others = new[] { "Berta", "Carla", "Dora", "Emma" }.Select(Meet).ToArray();
        foreach (var (place, other) in others.Index())
        {
            Change(other.Member, account => account.Change<ProfileData>().Score = place < 3 ? 70 + place : 0);
            foreach (var (who, whom) in new[] { (Anna, other.Member), (other.Member, Anna) })
                Change(who, account => account.Change<Server.FriendBook>().Befriend(whom));
        }
        Pass(hours: 24 * 30);
        ComeAnew();
        Goto("SocialMode");
        Press("resting", "stay", "resting", "send", "FriendRow/dollarButton", "send");
        (ConstantTable.Items[ConstantsType.SocialGiftSendLimit], ConstantTable.Items[ConstantsType.SocialBreakUpLimit]) = (1, 1);
        Press("FriendRow 3/dollarButton", "_btnOK", "FriendRow/delete", "_button2", "FriendRow/delete");
        StartAgain();
        Letters("Anna", Anna);
    }

    /// <summary>Her profile, with another name and country, and with the skills of who defends for her; then that of a friend, who gets something.</summary>
    [ToldIn("together/portrait")]
    public void Portrait()
    {
        _unread = "/profileIcon|/stars/|/Style/|Trophies|Row/|/(jab|hook|uppercut|resist)/|/_flagListObjects";
        var berta = Meet("Berta");
        foreach (var (who, whom) in new[] { (Anna, berta.Member), (berta.Member, Anna) })
            Change(who, account => account.Change<Server.FriendBook>().Befriend(whom));
        Change(berta.Member, account => account.Change<ProfileData>().Score = 70);
        Change(Anna, account =>
        {
            (account.Change<ProfileData>().Cash, account.Change<ProfileData>().Score) = (500, 70);
            account.AddBoxer(1002, CommonUtil.UTCNow);
            foreach (var boxer in account.Change<Server.Boxers>().Presets)
                boxer.def = !boxer.Main;
            account.Change<Server.Boxers>().SkillSlots.Last(slot => slot.Character_id == 1002).EquippedSkillId = SkillSlotItem.Empty;
        });
        ComeAnew();
        Do("looks at herself", () => UIPanelManager.ShowProfilePanel(Anna));
        Press("EditName");
        Write("_input", "Anna Two");
        Press("check");
        Write("_input", "Anna Three");
        Write("_input", "Anna Two");
        Press("check", "_submitBtn");
        Enter("inputQuote", "I [hit]");
        Press("_btnOK");
        Enter("inputQuote", "I hit hard");
        Press("EditCountry", "DE", "FR", "_changeBtn", "Details", "SkillsTab", "defends", "close");
        Do("looks at Berta", () => UIPanelManager.ShowProfilePanel(berta.Member));
        Press("Details", "SkillsTab", "close", "giftButton");
    }

    /// <summary>Pictures for each kind of money; for gold that she lacks she gives diamonds.</summary>
    [ToldIn("together/pictures")]
    public void Pictures()
    {
        _unread = "^(?!.*(Popup|profileIcon))|_newMark|_scrollView";
        Change(Anna, account =>
        {
            (account.Change<PlayerWealth>().SCoin, account.Change<ProfileData>().Gold, account.Change<ProfileData>().Cash) = (400, 6000, 900);
            account.Change<ProfileData>().BonusCash = 0;
        });
        ComeAnew();
        Do("looks at herself", () => UIPanelManager.ShowProfilePanel(Anna));
        Press("Sheet/Picture");
        foreach (var picture in new[] { "71021", "71022", "71024", "71026" })
        {
            Press(picture, "_btnPurchase");
            if (picture == "71022")
                Press("action");
            Change(Anna, account => _lines.Add($"  has {account.Get<ProfileData>().Gold} gold, {account.Get<ProfileData>().Cash} diamonds, {account.Get<PlayerWealth>().SCoin} S-coins"));
        }
        Press("71026", "_btnChange");
        StartAgain();

        // A single frame is news, too.
        const string Frame = "Notification/ProfileManagement/FRAME/85001";
        Change(Anna, account => account.Give(new(RewardTypes.REWARD_PROFILE_FRAME, 85001, 1), account.Now));
        StartAgain();
        Assert.That(NotificationManager.instance.ExistNotificationSavedData(Frame));

        // Once she has seen it, it is none any more.
        NotificationManager.instance.ResetNotificationSaveData(Frame);
        StartAgain();
        Assert.That(NotificationManager.instance.ExistNotificationSavedData(Frame), Is.False);

        // There is a list of pictures alone, too. Those that she can buy stand at its end.
        Press("close", "EditPicture");
        Do("looks at its end", () => Find("scView")!.Get<UIRecyclingScrollView>()!.MoveTo(99));
        Press("ProfileSelectRow 6", "btnBuy");
    }

    /// <summary>Who has got what, and how.</summary>
    [ToldIn("together/luck")]
    public void Luck()
    {
        var gear = GearItemTable.Items.Values.First(row => row.rarity == 5);
        foreach (var type in Enum.GetValues<eSystemMessageType>())
            _lines.Add($"{type}: {MessageManager.BuildMessage(new() { Type = type, Name = "Berta", GearItem = new() { id = gear.itemID }, Value = ValueOf(type) })}");

        static int ValueOf(eSystemMessageType type) => type switch
        {
            eSystemMessageType.CRMSHOP_GET_ITEM => CRMProductTable.Items.Keys.First(),
            eSystemMessageType.SPONSORUPGRADE_GET_ITEM => VipTable.Items.Keys.First(),
            _ => BoxTable.Items.Keys.First(),
        };
    }
}

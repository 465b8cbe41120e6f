using Game.Features.Boxes;
using Game.Features.Guides.Defeats;
using Game.Features.Lobby.Alarms;
using Server;

namespace Game.Tests.UI.Answers.Together;

/// <summary>What the lobby leads to.</summary>
public sealed class LobbyStoryTests : PlayedTogether
{
    /// <summary>Before a fight she hears of her boxes: one is ready, none is being opened, or no place is left. Whatever she does with them, she fights then.</summary>
    [ToldIn("together/advice")]
    public void Advice()
    {
        _unread = "^(?!.*(Popup|Slide))|Face|/stars/";
        Have(TimeBoxSlotState.Idle, TimeBoxSlotState.Idle);
        Press("League", "_button1");

        // While there is room a box that is ready matters only to whoever has lost.
        Have(TimeBoxSlotState.Open, TimeBoxSlotState.Progress);
        Press("League");
        foreach (var isWon in new[] { true, false })
        {
            GameManager.isPlayerWin = isWon;
            Do(isWon ? "wins" : "loses", OvercomingDefeatManager.instance.SaveMatchHistory);
            GoHome();
            Press("League");
        }
        Have(TimeBoxSlotState.Open, TimeBoxSlotState.Idle, TimeBoxSlotState.Idle, TimeBoxSlotState.Idle);
        Press("League", "_button1", "take", "take", "take");
        Do("looks on", () => _screens.Step(0.1f, frames: 10));
        Have(TimeBoxSlotState.Progress, TimeBoxSlotState.Idle, TimeBoxSlotState.Idle, TimeBoxSlotState.Idle);
        Press("League", "go");

        // The winner's box is ready, too. And what was in a box may lead elsewhere: then she doesn't fight yet.
        Change(Anna, account => account.Change<PlayerTimeBox>().winningbox_point = UIWinningReward.REWARD_POINT_MAX);
        Have(TimeBoxSlotState.Progress, TimeBoxSlotState.Idle, TimeBoxSlotState.Idle, TimeBoxSlotState.Idle);
        Press("League", "_button1", "take", "take");
        Have(TimeBoxSlotState.Open, TimeBoxSlotState.Idle, TimeBoxSlotState.Idle, TimeBoxSlotState.Idle);
        Press("League", "_button1", "take");
        Do("takes it, and reads something", () =>
        {
            _screens.Click("take");
            UIPopupUtil.ShowCommonPopup("Gym", "Closed on Sunday");
        });
        Press("_btnOK");

        // Whoever fights all the same is not asked again.
        Have(TimeBoxSlotState.Idle, TimeBoxSlotState.Idle, TimeBoxSlotState.Empty, TimeBoxSlotState.Empty);
        Press("League", "_button2");
        GoHome();
        Press("League");

        void Have(params TimeBoxSlotState[] boxes)
        {
            Change(Anna, account =>
            {
                foreach (var (place, state) in boxes.Index())
                    account.Change<PlayerTimeBox>().Put(place + 1, 102, state, state == TimeBoxSlotState.Idle ? default : CommonUtil.UTCNow.AddHours(state == TimeBoxSlotState.Open ? -1 : 1));
            });
            ComeAnew();
            GoHome();
        }
    }

    /// <summary>After a fight the boxes are there for a moment, and stay with whoever touches one.</summary>
    [TestCase(false)]
    [TestCase(true)]
    public void BoxesAfterAFight(bool touchesOne)
    {
        Change(Anna, account =>
        {
            account.Change<PlayerTimeBox>().Put(1, 102, TimeBoxSlotState.Progress, CommonUtil.UTCNow.AddHours(1));
            account.Change<PlayerTimeBox>().Put(2, 102, TimeBoxSlotState.Idle, default);
        });
        ComeAnew();
        GameManager.curSceneName = $"{GameSceneType.GameResult}";
        GoHome();
        Assert.That(Find("Slot1"), Is.Not.Null);
        if (touchesOne)
            Press("Slot1", "close");
        _screens.Step(0.5f, frames: 20);
        Assert.That(Find("Slot1") != null, Is.EqualTo(touchesOne));
    }

    /// <summary>The menu that all places share folds in again wherever it leads. Closed it tells of a box that waits at home, but not to somebody who is there.</summary>
    [Test]
    public void Menu()
    {
        var menu = UITopMenu.Create(_screens.root, "prefabs/ui/common/topmenu")!.commonMenu;
        foreach (var (way, place) in new (Action, string)[] { (menu.OnClickHomeButton, "Menu"), (menu.OnClickMyProfileMode, "ProfileMode_Mine"), (menu.OnDefenseRecord, "DefenseRecordMode") })
        {
            Goto("SocialMode");
            menu.OpenCommoneMenu(open: true, animate: false);
            Do("leaves", way);
            Assert.That((GameManager.curSceneName, menu.isOpened), Is.EqualTo((place, false)));
        }
        menu.OpenCommoneMenu(open: true, animate: false);
        PressBack();
        Assert.That((GameManager.curSceneName, menu.isOpened), Is.EqualTo(("DefenseRecordMode", false)));

        Change(Anna, account => account.Change<PlayerTimeBox>().winningbox_point = 0);
        Lay(TimeBoxSlotState.Empty);
        Assert.That(IsMarked(isElsewhere: true), Is.False);
        Lay(TimeBoxSlotState.Open);
        Assert.That((IsMarked(isElsewhere: true), IsMarked(isElsewhere: false)), Is.EqualTo((true, false)));
        Change(Anna, account => account.Change<PlayerTimeBox>().winningbox_point = UIWinningReward.REWARD_POINT_MAX);
        Lay(TimeBoxSlotState.Empty);
        Assert.That((IsMarked(isElsewhere: true), IsMarked(isElsewhere: false)), Is.EqualTo((true, false)));

        void Lay(TimeBoxSlotState first)
        {
            Change(Anna, account =>
            {
                account.Change<ProfileData>().NextExtraIncomeTime = CommonUtil.UTCNow.AddHours(4);
                for (var place = 1; place <= 4; place++)
                    account.Change<PlayerTimeBox>().Put(place, 102, place == 1 ? first : TimeBoxSlotState.Empty, CommonUtil.UTCNow.AddHours(-1));
            });
            ComeAnew();
        }

        bool IsMarked(bool isElsewhere)
        {
            menu.isHomeButtonEnabled = isElsewhere;
            _screens.Step(1, frames: 3);
            return menu.openMark.active;
        }
    }

    /// <summary>Her first small job begins when she opens the menu for the first time. Whenever one is done she is paid there, and the next begins.</summary>
    [Test]
    public void SmallJobs()
    {
        var menu = UITopMenu.Create(_screens.root, "prefabs/ui/common/topmenu")!.commonMenu;
        for (var job = 0; job < 2; job++)
        {
            menu.Close();
            Do("opens the menu", () => menu.OpenCommoneMenu(open: true, animate: false));
            Assert.That((menu.GoldBonusTime.active, menu.collectJob.active), Is.EqualTo((true, false)));
            Pass(hours: 12);
            _screens.Step(1, frames: 2);
            Assert.That((menu.goldBonus.text, menu.collectJob.active), Is.EqualTo(("", true)));
            var before = Worth();
            Do("takes her pay", menu.OnCollectJob);
            Assert.That(Worth(), Is.GreaterThan(before));
        }

        static long Worth() => TessalyExtension.GetMoney(isCash: false) + TessalyExtension.GetMoney(isCash: true);
    }

    /// <summary>Whatever the corner of the lobby speaks of: a press leads there, and then it is no news any more.</summary>
    [ToldIn("together/corner")]
    public void Corner()
    {
        (_unread, _unasked) = ("/(Ways|Story|League)/|^(?!.*/title$)", ".");
        Change(Anna, account =>
        {
            account.Change<ProfileData>().Level = 31;
            account.Did(Deed.WinMatch, detail: (int)MatchType.CHALLENGER);
            Offers.Make(account, 25100, account.Now.AddDays(3));

            // From yesterday.
            account.Change<Tickets>().Held += 30;
        });
        ComeAnew();
        GoHome();
        NoteAlarms();
        foreach (var row in AlarmSequenceTable.Instance.AlarmSequenceStatus.Where(row => new AlarmSequenceStatusNode(row).IsActiveStatusNode()).ToArray())
        {
            var button = _screens.root.transform.AttatchObject<UIAlarmSequenceButton>("prefabs/ui/uiitems/AlarmButton")!;
            button.SetData([new(new() { SetAlarmSequenceID = row.AlarmSequenceID }, new[] { row }.ToLookup(one => one.AlarmSequenceID))]);
            Do($"presses {row.Type}", button.OnClicExcuteGuideJob);
            GoHome();
            NoteAlarms();
        }
    }
}

using Engine;
using Game.Features.Bosses;
using Game.Features.Clans.Search;
using Game.Features.Events;
using Game.Features.Gear;
using Game.Features.Gear.Care;
using Game.Features.Leagues.Promotion;
using Game.Features.Matches.Master;
using Game.Features.Matches.Rival;
using Game.Features.Matches.Sidestories;

namespace Game.Tests.UI.Answers.States;

/// <summary>What the device keeps of a player, who finds it as he left it when he opens the game again.</summary>
public sealed class MemoryStateTests : ScreenStates
{
    /// <summary>Whatever he chooses, says or sees once changes that alone: neither is it forgotten, nor does it take the place of something else.</summary>
    [Test]
    public void OnceIsEnough()
    {
        foreach (var part in ContentsUnlockTable.Items.Values)
            part.AchvId = "-1";
        var weekEnds = In(20);
        var (bosses, story, piece) = (BossBattleTable.Instance.GetBossBattleListDataDict().Keys.Take(2).ToArray(), SubStoryModeManager.instance, Drawn(1, 30706, 35));
        var menu = UITopMenu.Create(_screens.root, "prefabs/ui/common/topmenu")!;
        var things = new (string What, Func<object> Now, Action Deed)[]
        {
            Question("a piece that grows long", done => UINormalGearCareCheckPopup.Show(piece, () => done())),
            Question("a good piece goes", done => UIPopupShortcut.ShowPremiumGearCheckPopup(GearCheckType.Sell, 2, 1, () => done(), piece)),
            Question("a good option goes", done => UIPopupShortcut.ShowPremiumGearCheckPopup(GearCheckType.OptionChange, piece, 2, () => done())),
            Search("the least star points", popup => popup._minimumInput.Value, popup => Enter(popup._minimumInput.field, "300")),
            Search("the most star points", popup => popup._maximumInput.Value, popup => Enter(popup._maximumInput.field, "9000")),
            Search("only clans that take everybody", popup => popup._toggleButtonOff.value, _ => _screens.Click("_toggleButtonOff")),
            Search("the language of a clan", popup => popup.languageChangePopup.SelectedLanguage,
                popup => popup.languageChangePopup.list.value = UIKorvaneLanguageChangePopup.NameOf(LangId.ko_KR)),
            Search("clans of any language", popup => popup._toggleLeagueCondition.value, _ => _screens.Click("_toggleLeagueCondition")),
            Event(1), Event(2), Help("GearEnterPanel"), Help("EventModeMainTypeAPanel"),
            Story(1), Story(2),
            Boss("the stage of the first boss", 0, () => BossBattleManager.CurrentDifficultyLevel, () => BossBattleManager.instance.ChooseStage(3)),
            Boss("the stage of the second boss", 1, () => BossBattleManager.CurrentDifficultyLevel, () => BossBattleManager.instance.ChooseStage(2)),
            Boss("defeats by the first boss", 0, () => BossBattleManager.LostInARow, () => BossBattleManager.LostInARow++),
            Boss("how he changes", 0, () => BossBattleManager.PhasesSeen(bosses[0]), () => BossBattleManager.SeePhase(bosses[0], 2)),
            Boss("how his weeks ended", 0, () => BossBattleManager.instance.IsConfirmedBossBattleRank, BossBattleManager.instance.SaveBossBattleRankConfirmation),
            ("the league of masters goes on", () => MasterLeagueManager.instance.IsMasterLeagueProgressAlarmOn, MasterLeagueManager.instance.ShowMasterLeagueProgressAlarmPopup),
            ("a series runs", () => !LeagueUpManager.Instance.IsSkipDay(), LeagueUpManager.Instance.SetSkipDate),
            ("a gift waits behind an event", () => EventTractionDataManager.instance.IsDue, EventTractionDataManager.instance.ShowEventTractionPopup),
            ("knockouts have opened", () => NotificationManager.Contents.IsNew("Knockout"), () => NotificationManager.Contents.Set("Knockout")),
            ("clans have opened", () => NotificationManager.Contents.IsNew("Clan"), () => NotificationManager.Contents.Set("Clan")),
            ("rivals wait", () => RivalLeagueManager.Instance.IsContentsShortCutAvailable, RivalLeagueManager.Instance.BackFromMatch),
        };
        BeginAnew();
        var known = Array.ConvertAll(things, thing => $"{thing.Now()}");
        foreach (var (place, (what, _, deed)) in things.Index())
        {
            deed();
            Close();
            BeginAnew();
            var now = Array.ConvertAll(things, thing => $"{thing.Now()}");
            Assert.That(things.Where((_, other) => now[other] != known[other]).Select(thing => thing.What), Is.EqualTo(new[] { what }), $"after {what}");
            known = now;
        }

        void BeginAnew()
        {
            story.CurrentStageGroupID = 0;
            BossBattleManager.instance.OnReset();
            BossBattleManager.instance.SetSeason(new() { last_idx = bosses[0], stay_date = weekEnds });
            BossBattleManager.instance.SetRankingInfo([new() { event_idx = bosses[0] }], []);
            EventManager.instance.Init(new() { { EventManager.ATTEND_INFO, new AttendInfo { cumulative_day = 2 } } });
            EventTractionDataManager.instance.Init(new()
                { { EventTractionDataManager.EVENT_TRACTION_DATA, [new() { Primarykey = 3, DataUseCheck = true, PackageID = 5, EventStartTime = In(-20), EventEndTime = weekEnds }] } });
            MasterLeagueManager.instance.OnReset();
            MasterLeagueManager.instance.Init(new()
            {
                { MasterLeagueManager.INTENT_KEY_MASTERLEAGUE_SCHEDULE_INFO, new() }, { MasterLeagueManager.INTENT_KEY_MASTERLEAGUE_STATE, (int)eMasterLeagueState.PRELIMINARY_READY },
                { MasterLeagueManager.INTENT_KEY_MASTERLEAGUE_GAME_NUMBER, 3 }, { MasterLeagueManager.INTENT_KEY_MASTERLEAGUE_MEMBER_STATE, (int)eMasterLeaguePlayerType.PARTICIPATOR },
            });
        }

        // He ticks that he doesn't want to be asked again.
        (string, Func<object>, Action) Question(string what, Action<Action> ask) => ($"asked when {what}", () =>
        {
            var isDone = false;
            ask(() => isDone = true);
            Close();
            return !isDone;
        }, () =>
        {
            ask(() => { });
            _screens.Step();
            _screens.Click("toggle");
            _screens.popups.CurPopup!.OnOK();
        });

        (string, Func<object>, Action) Search(string what, Func<UIClanRecommendPopup, object> read, Action<UIClanRecommendPopup> choose) => (what, () =>
        {
            var found = read(Open());
            Close();
            return found;
        }, () => choose(Open()));

        UIClanRecommendPopup Open()
        {
            UIPopupUtil.ShowPopup(UIClanRecommendPopup.NAME);
            _screens.Step();
            return (UIClanRecommendPopup)_screens.popups.CurPopup!;
        }

        (string, Func<object>, Action) Help(string screen) => ($"the help of {screen} shines", () =>
        {
            menu.RefreshHelpButton(screen);
            return menu.helpButtonFx!.active;
        }, () =>
        {
            menu.RefreshHelpButton(screen);
            menu.OnClickHelpButton();
        });

        static (string, Func<object>, Action) Event(int season) => ($"event {season} is new", () =>
        {
            NotificationManager.EventMode.Refresh(season, isOn: true, hasReward: false);
            return NotificationManager.EventMode.IsLit(season);
        }, () => NotificationManager.EventMode.SetSeen(season));

        (string, Func<object>, Action) Story(int mode) => ($"how hard story {mode} is", () =>
        {
            story.CurrentSubStoryModeID = mode;
            return story.SelectedDifficulty;
        }, () =>
        {
            story.CurrentSubStoryModeID = mode;
            story.SetDifficulty(eDifficulty.Hard);
        });

        (string, Func<object>, Action) Boss(string what, int boss, Func<object> read, Action deed) => (what, () =>
        {
            BossBattleManager.instance.Choose(bosses[boss]);
            return read();
        }, () =>
        {
            BossBattleManager.instance.Choose(bosses[boss]);
            deed();
        });

        static void Enter(UIInput field, string text)
        {
            field.value = text;
            field.onDeselected.Run();
        }

        void Close()
        {
            _screens.popups.CloseAllPopup();
            _screens.Pass();
        }
    }
}

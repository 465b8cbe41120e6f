/*
 * Takes matches from their waiting rooms through the ring to the result and the way home.
 * WaitingRooms opens a room by its name, _ring plays, clicks and answers as the server, and _notes
 * gathers what was seen until Compare holds it against a named record. A room must have loaded
 * before stamina is set, because the price comes from GameManager.match. The words that name an
 * ending also steer the tests, so rewording one can change what is played. WaitIn, Ways and
 * Promoter serve as steps for other tests, too, and rely on the scene in which the step before
 * them ended.
 */
using Game.Features.Gym.Sparring;
using Game.Features.Matches.Eventleague;
using Game.Features.Matches.Eventmodes;
using Game.Features.Matches.League;
using Game.Features.Matches.Promoter;
using Game.Match.Intro;
using Game.Tests.UI.Answers;

namespace Game.Tests.Fight.Tales;

public sealed partial class ModeTaleTests        // ModeTaleTests.Rooms.cs: matches that wait for the player behind a room of their own
{
    /// <summary>
    /// Sponsor is both the sponsor that Berta's boxer wears and the one in her VipData. Gloves is
    /// the id of her gear with sn 1, which GloveSn in her slot points to. Whoever changes one side
    /// must change the other, or the slot holds nothing that she owns.
    /// </summary>
    const int Sponsor = 50001, Gloves = 30703;

    /// <summary>Buttons of results that lead on.</summary>
    static readonly string[] _ways = ["anotherButton", "_anchorBottomLeft", "NextButton", "Action"];

    /// <summary>Somebody who has all that a room can tell of.</summary>
    static readonly MatchUserProfileHub _berta = new()
    {
        MemberIdx = WaitingRooms.Other, UserName = "Berta", SCORE = 2500, Character_preset_data = new() { Character_id = 1006, Main = true, equip_vipid = Sponsor },
        VipData = new() { Vip_ID = Sponsor, option1_unlock = true }, GearItems = [new() { sn = 1, id = Gloves, level = 12, MainOption_ID = GearOption.MakeOptionId(17, 17) }],
        GearSlot = new() { Character_id = 1006, SlotIdx = (byte)GearSlotType.GLOVE_SLOT1, GloveSn = 1, MainSlot = true },
        Skills = [new() { Skill_ID = 201, AbilityLevel_1 = 3 }], SkillSlots = [new() { Character_id = 1006, SlotIdx = 1, EquippedSkillId = 201 }],
    };

    /// <summary>What holds for a whole kind of match: what it takes and brings, what a boxer may use there, and where it leads.</summary>
    [Test]
    public void Kinds()
    {
        var forms = SparringBuffSelectTable.Instance.GetSPRBuffGroupList();
        // FindModeByType is asked for every value of GameType. OfType drops nulls and whatever is
        // no FightMode, so rooms and menus don't get a note.
        foreach (var match in Enum.GetValues<GameType>().Select(GameManager.FindModeByType).OfType<FightMode>())
        {
            // Flags are paired with words, and the words of those that are true remain, in this
            // order. A match with a count and films reads "there are a count, films". One with
            // none of them ends after "there are".
            var uses = new[]
            {
                (match.hasCount, "a count"), (match.isClanFight, "his clan"), (match.sellsHelp, "help for money"), (match.showsFilms, "films"),
                (match.CanAutoMode(), "a boxer who fights by himself"),
            }.Where(one => one.Item1).Select(one => one.Item2);
            // hasSparring is asked first, so a match without sparring has an empty list, whatever
            // IsApplyMode would say of its forms.
            var counting = forms.FindAll(form => match.hasSparring && SPRBuffManager.IsApplyMode(form, SPRBuffManager.GetBuffMode(match.matchType)));
            _notes.Tell($"{match.ModeId}",
            [
                $"takes {match.cost} energy{(match.breaksShield ? " and his shield" : "")}, brings {match.parts}, pauses: {match.pauses}",
                $"there are {string.Join(", ", uses)}",
                $"forms that count: {string.Join(' ', counting.Select(form => form.SPRBuffID))}",
                $"home: {string.Join(", ", match.home)}{(match.another is { } another ? $", the next one: {another}" : "")}",
            ]);
        }
        _notes.Compare("modes/kinds");
    }

    /// <summary>Whoever is too tired stays in the room. Who is not wins, the next time loses, and then has hit more often when the last bell rings.</summary>
    [TestCase("arcade", GameSceneType.SelectMatchMode)]
    [TestCase("ranker", GameSceneType.LeaderBoardMode)]
    [TestCase("coins", GameSceneType.SocialMode)]
    [TestCase("friend", GameSceneType.SocialMode)]
    [TestCase("revenge", GameSceneType.DefenseRecordMode)]
    [TestCase("eventleague", GameSceneType.SelectMatchMode)]
    [TestCase("league", GameSceneType.SelectMatchMode)]
    [TestCase("series", GameSceneType.SelectMatchMode)]
    [TestCase("stages", GameSceneType.EventModeMainTypeA)]
    [TestCase("ladder", GameSceneType.EventModeMainTypeB)]
    [TestCase("sidestory", GameSceneType.SubStoryMode)]
    public void Room(string room, GameSceneType home)
    {
        Dictionary<string, object> told = new()
            { [_worth.Item1] = _worth.Item2, ["PICKED_NPC_DATA"] = _berta, ["PICKED_DATA"] = _berta, ["CHANGED_DIVISION_SCORE"] = 20, ["REVENGE_PLAYER_DATA"] = _berta };
        _ring.Tell(told);
        // The rooms get the very dictionary that the server was told, so both speak of the same
        // opponents. The button that starts a match is called otherwise in the series.
        var (rooms, start) = (new WaitingRooms(_ring, told), room == "series" ? "_btnFight" : "start");
        Npc.InitArcadeCharacter(ArcadeNpcTable.Items.Keys.Min());
        AccountDataManager.WealthData!.InitPlayerWealth(new() { SCoin = 1000 });
        // Parts of these words choose the path below. "other" is in the first alone, which also
        // explains the room and tries the tired player. "player" is in the second and third, which
        // skip the entrance. "bell" is in the third alone, which goes the full distance instead of
        // ending with a knockout.
        foreach (var end in new[] { "the other stays down", "the player stays down", "the player is ahead at the last bell" })
        {
            Visit(home);
            _notes.Do($"{room}: the room", () =>
            {
                rooms.Enter(room);
                _ring.Until(() => GameManager.sceneManager!.isDone && GameManager.curGameMode is MatchWaitMode);
                _ring.Run(1);
            });
            if (end.Contains("other"))
                _notes.Tell("what explains itself", Explanations());
            // A match that costs nothing has nobody too tired for it: one less than 0 would be -1.
            // With a price of 5 he is given 4 here, and exactly 5 below, so the two tries lie on
            // either side of the limit.
            if (end.Contains("other") && GameManager.match!.cost > 0)
                _notes.Do("he is too tired", () =>
                {
                    AccountDataManager.ConfigData!.CurrentStamina = GameManager.match!.cost - 1;
                    _ring.Click(start);
                    _ring.Run(0.5f);
                });
            // Whatever the refused start has opened must be gone before the button is clicked
            // again.
            UIPopupManager.instance.CloseAllPopup();
            AccountDataManager.ConfigData!.CurrentStamina = GameManager.match!.cost;
            _notes.Do("he is not", () => _ring.Enter(() =>
            {
                _ring.Click(start);
                if (!end.Contains("player"))
                    return;

                // He knows by now how they come in.
                _ring.Until(() => UIPanelManager.instance.current is UIIntroPlayer { canSkip: true }, 120);
                _ring.Click("_skipButton");
            }));
            _notes.Do(end, end.Contains("bell") ? BoxToTheLastBell : () => End(end.Contains("other") ? _ring.Enemy : _ring.Player));
            _notes.Tell("ways on", Ways());
        }
        _notes.Compare($"modes/{room}room");

        // The other one hits first, so the player has something to make up for. He then jabs until
        // HasMoreLeft puts him ahead, but nine times at most, so that the loop ends even if no
        // punch counts.
        void BoxToTheLastBell()
        {
            Strike(_ring.Enemy, CommandID.Jab_L);

            // A shield may take the first ones.
            for (var punches = 0; punches < 9 && !FightMode.HasMoreLeft(_ring.Player, _ring.Enemy); punches++)
                Strike(_ring.Player, CommandID.Jab_L);
            // Instead of boxing all rounds, the match is set to its last one, with the clock 1
            // short of RoundPlayTime. The bell then rings by itself while Leave runs, and the
            // decision is made as in any match that goes the distance.
            GameManager.currentRoundCount = RoundSystem.RoundCount;
            GameTime.ContorlRoundTime(GameTime.RoundPlayTime - 1);
            _ring.Leave();
        }

        // To whoever points at it.
        static IEnumerable<string> Explanations()
        {
            // One tooltip at a time: the words are looked for in all tooltip panels, so one that
            // was still open would mix into the next. The release comes after the yield and
            // happens when the next one is asked for. Whoever stops reading early leaves the last
            // tooltip open.
            foreach (var one in UIPanelManager.instance.current!.sceneObject.AllBelow<UICommonToolTipHelper>().Where(one => one.sceneObject.isShown))
            {
                one.OnPressToolTip();
                // Nothing is read here yet. The Join below does it, and must do so before the
                // tooltip is released.
                var words = SceneObject.FindAll<UITooltipDepthPanel>().SelectMany(panel => Looks.Of(panel.sceneObject).Values).Where(look => look.Contains('\''));
                yield return $"{one.sceneObject.name}: {string.Join(' ', words)}";
                one.OnReleaseToolTip();
            }
        }
    }

    /// <summary>Home, to the next one, or to his gear. Only the first way is gone, for the others lead out of here, too.</summary>
    /// <param name="way">None for the first.</param>
    IEnumerable<string> Ways(string? way = null)
    {
        // This is an iterator: no button is clicked until somebody reads the result, and reading
        // it twice would click twice. The array is filled before the click, as the buttons are
        // gone afterwards. Their order is that of _ways, so with NextButton and Action shown,
        // NextButton is the first way. At least one must be shown if no way is given.
        var buttons = _ways.Where(name => SceneObject.Find(name) is { isShown: true }).ToArray();
        var result = GameManager.curSceneName;
        way ??= buttons[0];
        _ring.Click(way);
        // isDone alone would be true at once, since the result has long been loaded. The other
        // name shows that the scene has changed, so a way must not lead to a scene of the same
        // name.
        _ring.Until(() => GameManager.curSceneName != result && GameManager.sceneManager!.isDone);
        yield return $"{string.Join(", ", buttons)}: {way} leads to {GameManager.curSceneName}";
    }

    /// <summary>A match that is granted too late doesn't begin.</summary>
    [Test]
    public void WhoeverHasLeftTheRoomIsNotCalledBack()
    {
        Npc.InitArcadeCharacter(ArcadeNpcTable.Items.Keys.Min());
        _ring.Go(GameSceneType.ArcadeExhibitionMode);
        AccountDataManager.ConfigData!.CurrentStamina = GameManager.match!.cost;
        _ring.isServerSlow = true;
        _ring.server.onRequest = (_, _) => null;
        _ring.Click("start");
        // Kept before he leaves, for the next scene may send requests of its own, and then the
        // last one would be another.
        var start = _ring.server.last;
        _ring.Go(GameSceneType.SubStoryMode);
        _ring.server.GrantAll();
        // The answer arrives when he is already elsewhere. The seconds after it give a match that
        // wrongly begins the time to show itself.
        start.Answer("""{ "RESULT": 0 }""");
        _ring.Run(3);
        Assert.That((GameManager.curGameMode?.ModeId, GameManager.playing), Is.EqualTo((GameType.SubStoryMode, false)));
    }

    /// <summary>
    /// Leaves him in a loaded room without open windows, against an opponent that doesn't depend on
    /// earlier matches: the arcade one is that with the lowest key. Stamina is left to the caller,
    /// who can read the price from GameManager.match only after this.
    /// </summary>
    void WaitIn(string room)
    {
        Dictionary<string, object> told = new() { ["PICKED_NPC_DATA"] = _berta, ["PICKED_DATA"] = _berta, ["REVENGE_PLAYER_DATA"] = _berta };
        _ring.Tell(told);
        Npc.InitArcadeCharacter(ArcadeNpcTable.Items.Keys.Min());
        EventModeManager.instance.OnReset();
        Visit(GameSceneType.SelectMatchMode);
        new WaitingRooms(_ring, told).Enter(room);
        _ring.Until(() => GameManager.sceneManager!.isDone && GameManager.curGameMode is MatchWaitMode);
        _ring.Run(1);
        UIPopupManager.instance.CloseAllPopup();
    }

    /// <summary>What opens in a room tells of both boxers, and from wherever a button leads the back key brings him to it again.</summary>
    [Test]
    public void EachRoomShowsWhoBoxes()
    {
        var said = new HashSet<string>();
        foreach (var room in new[] { "league", "arcade", "series", "ladder", "knockout" })
        {
            WaitIn(room);
            var home = GameManager.curSceneName;
            var buttons = Buttons().Where(button => button.Split('/')[^1] is not ("start" or "_btnFight")).ToArray();
            // The chain runs button by button, so Buttons() is read anew after each press, and one
            // that has vanished meanwhile is skipped rather than clicked. What leads to the room
            // itself is dropped before it gets into the set. The set outlives the room: the same
            // button with the same effect is told for the first room only.
            _notes.Tell(room, buttons.Where(button => Buttons().Contains(button)).Select(button => $"{button.Split('/')[^1]} {Press(button)}")
                .Where(says => !says.EndsWith($" to {home}", StringComparison.Ordinal) && said.Add(says)).ToArray());
        }
        _notes.Compare("modes/rooms");

        // Paths rather than the buttons themselves, because a room that is entered again may be
        // built of new objects, while a path still finds its button.
        static IEnumerable<string> Buttons() => UIPanelManager.instance.current!.sceneObject.AllBelow<PushButton>().Where(button => button.isEnabled && button.sceneObject.isShown)
            .Select(button => button.sceneObject.path).Distinct();

        string Press(string button)
        {
            _ring.Click(button);
            _ring.Until(() => GameManager.sceneManager!.isDone);
            _ring.Run(0.1f);
            var (window, screen) = (UIPopupManager.instance.CurPopup, GameManager.curSceneName);
            var words = window == null ? [] : Looks.Of(window.sceneObject).Values.Where(look => look.Contains('\''));
            // The words must be joined before the windows are closed below. An open window counts
            // for more than the scene, so a button that does both is told by its window.
            var says = window == null ? $"leads to {screen}" : $"opens {window.sceneObject.name}: {string.Join(' ', words)}";
            UIPopupManager.instance.CloseAllPopup();
            // A button that only opened a window has left him in the room, and Escape might take
            // him out of it. If he was led away, the wait for a MatchWaitMode is what shows that
            // the key brings him back.
            if (GameManager.curGameMode is not MatchWaitMode)
            {
                _ring.Press(Key.Escape);
                _ring.Until(() => GameManager.sceneManager!.isDone && GameManager.curGameMode is MatchWaitMode);
                _ring.Run(1);
            }
            return says;
        }
    }

    /// <summary>A match whose result the server refuses is lost, but nobody stays in the ring for that.</summary>
    [Test]
    public void ARefusedResult()
    {
        foreach (var room in WaitingRooms.All)
        {
            WaitIn(room);
            AccountDataManager.ConfigData!.CurrentStamina = GameManager.match!.cost;
            _ring.Enter(GameManager.GetGameMode<MatchWaitMode>()!.OnFight);
            // Results alone are refused. Other requests succeed, so the window that is waited for
            // below can be put down to the result.
            _ring.server.onRequest = (path, _) => ZRServiceAddress.MatchResults.Contains(path) ? """{ "RESULT": 1, "ERROR": 1 }""" : """{ "RESULT": 0 }""";
            GameManager.ForceForgiveGame();
            _ring.Until(() => UIPopupManager.instance.CurPopup != null, 120);
            var words = UIPopupManager.instance.CurPopup!.sceneObject.AllBelow<UILabel>().Select(label => label.text).Where(text => !string.IsNullOrEmpty(text));
            _notes.Tell(room, [string.Join(" | ", words)]);
            UIPopupManager.instance.CurPopup.OnOK();
            // Right after OK the old scene may still count as done. This second lets the change
            // begin before isDone is asked.
            _ring.Run(1);
            _ring.Until(() => GameManager.sceneManager!.isDone);
            _notes.Tell("  then", [$"he is in {GameManager.curSceneName}"]);
        }
        _notes.Compare("modes/refused");
    }

    /// <summary>Who gets up for a film owes it at the end, won or lost. Who doesn't watch it has given up.</summary>
    [Test]
    public void AFilmGetsHimUp()
    {
        // Reflection reaches the setter even if it isn't public, and nameof turns a renamed
        // property into an error of the build.
        typeof(AdTable).GetProperty(nameof(AdTable.UnlockIndicatorId))!.SetValue(AdTable.Instance, 0);
        AdManager.instance.StartFilms();
        foreach (var (end, isWatched) in new[] { ("he wins, and watches it", true), ("he wins, and closes it", false), ("he loses, and watches it", true) })
        {
            AdManager.instance.OnReset();
            // The server speaks of films in three steps: none as the match begins, one entry for
            // RecoveryAd by the time he clicks for it, and at the end no list at all. The entry
            // needs the id from AdTable, or it would belong to another film.
            _ring.Tell(_worth, ("AD_INFO_LIST", Array.Empty<AdUnit>()));
            Npc.InitArcadeCharacter(ArcadeNpcTable.Items.Keys.Min());
            _ring.Enter(GameType.ArcadeFightMode);
            _ring.Tell(_worth, ("AD_INFO_LIST", new[] { new AdUnit { ID = AdTable.Instance.Get(GameManager.RecoveryAd)!.ID, Value = 1, CooldownTime = In(3) } }));
            _notes.Do("he falls, and gets up for a film", () =>
            {
                (_ring.Player.curHP, _ring.Player.curDP) = (1500, 1);
                // With 1 left in curDP a single jab is enough to fell him. The button for the film
                // is clicked only once he is recovering.
                _ring.Enemy.Command(CommandID.Jab_L);
                _ring.Until(() => _ring.Player.downRecoverySystem!.isRecovering);
                _ring.Run(0.5f);
                _ring.Click("recoveryAdButton");
                _ring.Until(() => GameManager.rounding);
            });
            _ring.Tell(_worth);
            _notes.Do(end, () =>
            {
                _ring.Fell(end.Contains("wins") ? _ring.Enemy : _ring.Player);
                // The film comes up after the last fall. To close it, the first button in its
                // window is sent a click; to watch it, nothing is done, and Leave waits it out.
                _ring.Until(() => SceneObject.Find("FilmWindow") != null, 60);
                if (!isWatched)
                    SceneObject.Find("FilmWindow")!.AllBelow<PushButton>()[0].sceneObject.Send("OnClick");
                _ring.Leave();
            });
        }
        _notes.Compare("modes/film");
    }

    /// <summary>It never throws anybody out of a match: it stops it and asks, where it can be stopped.</summary>
    [Test]
    public void TheBackKey()
    {
        _ring.Tell(_worth);
        Npc.InitArcadeCharacter(ArcadeNpcTable.Items.Keys.Min());
        _ring.Go(GameSceneType.ArcadeExhibitionMode);
        AccountDataManager.ConfigData!.CurrentStamina = GameManager.match!.cost;
        _ring.Click("start");
        _ring.Until(() => GameManager.curGameMode is FightMode && GameManager.sceneManager!.isDone, 120);
        Press("before they come in");
        _ring.Until(() => UIPanelManager.instance.current is UIIntroPlayer { canSkip: true }, 120);
        Press("while they do");
        Assert.That(UIPanelManager.instance.current is UIIntroPlayer { canSkip: true }, Is.False, "he has seen enough");
        _ring.Until(() => GameManager.rounding, 120);
        Press("before the first blow");
        GoOn();
        foreach (var time in new[] { "first", "second", "third", "fourth" })
        {
            Strike(_ring.Player, CommandID.Jab_L);
            Press($"the {time} time");
            GoOn();
        }
        // The presses above have drawn on the pauses. One is granted here, so that what follows
        // doesn't depend on how many were left.
        GameManager.RemainPauseCount = 1;
        _ring.Player.AddRageGuage(1);
        _ring.Press(Key.Space);
        _ring.Run(1);
        Press("while a mega punch plays");
        GoOn();
        // He must be boxing again before the jab, or it would fall into the mega punch.
        _ring.Until(() => GameManager.rounding && !_ring.Player.IsPlayingMegaPunch);
        _ring.Player.curDP = 1;
        _ring.Enemy.Command(CommandID.Jab_L);
        _ring.Until(() => _ring.Player.downRecoverySystem!.isRecovering);
        Press("on the canvas");
        GoOn();
        _ring.Until(() => GameManager.isOver, 60);
        Press("when all is decided");
        _ring.Leave();
        Press("on the result");
        _notes.Compare("modes/backkey");

        // Escape also ends a pause, and that press is noted as well. Where the match wasn't
        // stopped there is no "once more" in the notes, and the wait is over at once.
        void GoOn()
        {
            if (GameManager.paused)
                Press("once more");
            _ring.Until(() => !GameManager.paused);
        }

        void Press(string when)
        {
            // Older toasts would otherwise be noted as if this press had brought them.
            UIManager.instance.ResetToasts();
            _ring.Press(Key.Escape);
            _ring.Run(0.5f);
            var said = SceneObject.FindAll<UIToast>().Where(toast => toast.isPlaying).Select(toast => $"'{toast.labelText.Text}'");
            _notes.Tell(when, [string.Join(", ", [.. said, Window(), GameManager.paused ? "the match stands" : "it goes on",
                GameManager.curSceneName])]);
        }
    }

    /// <summary>How often he may still stop the match.</summary>
    static string Window() => UIPopupManager.instance.CurPopup switch
    {
        UIPausedPopup pause => $"'{pause.labelHelperLimitCount.Text}'",
        { } other => other.sceneObject.name,
        _ => "no window",
    };

    /// <summary>His bill leads straight to the ring. Whoever lacks the sponsor pays, if he can.</summary>
    [Test]
    public void Promoter()
    {
        _ring.Tell(("PICKED_NPC_DATA", _berta), ("PROMOTERMATCH_REWARD", new GameItemReward[] { new(RewardTypes.REWARD_GOLD, 0, 900) }));
        // A match with a fee is needed, so that one less is still a sum he can have: with a fee of
        // 30 he first holds 29 and is refused, then 30 and may box.
        var row = PromoterMatchTable.Items.Values.First(match => match.PassFee_Value > 0);
        PromoterMatchManager.instance.Set(new() { State = MatchState.Complete, MatchId = row.Match_ID, MatchLimitTime = In(2), RematchWaitTime = In(5.01) });
        _ring.Run(0.5f);
        _ring.Go(GameSceneType.SelectMatchMode);
        AccountDataManager.instance.ResetData(JsonData.Parse($$"""{ "CASH": {{row.PassFee_Value - 1}} }""")!);
        _notes.Do("he can't pay", () =>
        {
            Accept();
            _ring.Run(1);
        });
        UIPopupManager.instance.CloseAllPopup();
        AccountDataManager.instance.ResetData(JsonData.Parse($$"""{ "CASH": {{row.PassFee_Value}} }""")!);
        foreach (var end in new[] { "the other stays down", "the player stays down" })
        {
            _notes.Do("his match", () => _ring.Enter(Accept));
            _notes.Do(end, () => End(end.Contains("other") ? _ring.Enemy : _ring.Player));
            _notes.Tell("ways on", Ways());
            // Accept finds its button in this scene, wherever the way on has led. Others who call
            // this test as a prelude also go on from here.
            _ring.Go(GameSceneType.SelectMatchMode);
        }
        _notes.Compare("modes/promoter");

        void Accept()
        {
            _ring.Click("targetButton");
            _ring.Click("wildCard");
        }
    }
}

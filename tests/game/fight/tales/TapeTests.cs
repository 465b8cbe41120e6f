using Game.Features.Matches.Promoter;
using Game.Features.Matches.Replay;
using Game.Tests.Fight.Skills;
using static Rules.Fight.CommandID;

namespace Game.Tests.Fight.Tales;

/// <summary>Who watches a match sees what happened in it.</summary>
public sealed class TapeTests
{
    /// <summary>Seconds between two looks at it.</summary>
    const float Scene = 5;

    [Test]
    public void ATapeShowsTheMatch()
    {
        using var ring = new WholeRing([901], isTaped: true);
        foreach (var (key, blow) in new[] { (Key.A, Hook_R), (Key.E, Jab_L), (Key.Z, Uppercut_L) })
        {
            ring.Press(key);
            ring.Rest();
            ring.Enemy.Command(blow);
            ring.Run(0.1f);
            ring.Rest();
        }
        ring.Player.AddRageGuage(1);
        ring.Press(Key.Space);
        ring.Until(() => !ring.Player.IsPlayingMegaPunch && GameManager.rounding);
        ring.Rest();
        ring.Until(() => GameManager.breakTimeSystem!.Processing, 80);
        ring.Click("health/buttonCash");
        ring.Until(() => GameManager.rounding);
        ring.Player.Groggy();
        ring.Rest();
        ring.Player.curDP = 20;
        ring.Enemy.Command(Hook_L);
        GetUp(ring);
        Win(ring);

        ShowRecordOf(new() { TARGET_MEMBER_IDX = 2, MATCH_SN = 7, MODE_TYPE = eModeType.CHALLENGE_MODE, WIN = true });
        AccountDataManager.ConfigData!.CrackerReportCount = 3;
        var tape = ring.Watch();
        var notes = new BoutNotes(ring);
        for (var scene = 0; !tape.isOver && scene < 40; scene++)
            notes.Do($"after {Scene * scene:0} seconds", () => ring.Run(Scene));
        foreach (var step in new[] { "he thinks that the other has cheated", "he says so" })
            notes.Do(step, () =>
            {
                if (UIPopupManager.instance.CurPopup is { } popup)
                    popup.OnOK();
                else
                    ring.Click("reportEnd");
                ring.Run(1);
            });

        // Whoever saw how he lost may pay it back.
        foreach (var (what, match) in new (string, MatchLogItem)[]
        {
            ("he was attacked and lost", new()), ("the other has a shield", new() { goldProtectDate = CommonUtil.UTCNow.AddHours(1) }),
            ("he had a shield", new() { SuperProtectDate = CommonUtil.UTCNow.AddHours(-1) }), ("he has paid it back", new() { IS_REVENGED = true }), ("he won", new() { WIN = true }),
            ("he attacked", new()),
        })
        {
            match.MATCH_TYPE = what == "he attacked" ? eMatchType.ATTACK_MATCH : eMatchType.DEFEND_MATCH;
            ShowRecordOf(match);
            var panel = (UIRoundPanel)UIPanelManager.instance.current!;
            panel.SwitchReplayUI(true);
            notes.Tell(what, new[] { panel._exitRevenge, panel._exitNext }.Where(button => button.sceneObject.active).Select(button => button.sceneObject.name));
        }
        notes.Do("he sees it again", () =>
        {
            UIPopupManager.instance.CloseAllPopup();
            ring.Click("again");
            GameManager.GetGameMode<NewReplayMode>()!.SkipIntro();
            ring.Run(Scene);
        });
        GameModeManager.instance.Leave();
        notes.Tell("he has gone", [Left()]);
        notes.Compare("tape");
    }

    static void ShowRecordOf(MatchLogItem match) =>
        typeof(NewReplayManager).GetProperty(nameof(NewReplayManager._currentLogItem))!.SetValue(NewReplayManager.instance, match);

    /// <summary>How much it still holds, and for how long.</summary>
    [Test]
    public void ATapeShowsArmour()
    {
        using var ring = new WholeRing([903], isTaped: true);
        ring.Player.AddRageGuage(1);
        ring.Press(Key.Space);
        ring.Until(() => GameManager.rounding && ring.Player.IsPlayingMegaPunch);
        foreach (var blow in new[] { Jab_L, Hook_R })
        {
            ring.Enemy.Command(blow);
            ring.Run(1);
        }
        ring.Until(() => !ring.Player.IsPlayingMegaPunch);
        Win(ring);
        var tape = ring.Watch();
        var notes = new BoutNotes(ring);
        for (var scene = 0; !tape.isOver && scene < 40; scene++)
            notes.Do($"after {scene} seconds", () => ring.Run(1));
        notes.Compare("armourtape");
    }

    /// <summary>Jab by jab, until it is full and works.</summary>
    [Test]
    public void ATapeShowsWhatCharges()
    {
        const int Measured = 30354;
        using var ring = new WholeRing(isTaped: true);

        // Others may share its group.
        SkillTable.Instance.GetBuffItemData(Measured)!.GroupID = Strength;
        List<string> match = [], replay = [];
        var heard = match;
        ring.onSeen += () =>
        {
            if (UIPanelManager.instance.current is not UIRoundPanel panel)
                return;

            var icons = string.Join(' ', panel.playerBuffList.Where(icon => icon.sceneObject.isShown)
                .Select(icon => $"{icon.buffIcon.spriteName} {(icon._chip.active ? icon._buffparamLabel.text : "")}".TrimEnd()));
            if (heard.LastOrDefault() != icons)
                heard.Add(icons);
        };
        ring.Player.Wear(GearOptionType.APPLY_BUFF_ON_JAB_CHARGE, Measured, 5);
        for (var jabs = 0; jabs < 7; jabs++)
        {
            ring.Press(Key.A);
            ring.Rest();
            ring.Run(0.5f);
        }
        ring.Until(() => !ring.Player.skillSystem!.GetActivatedBuffList().Exists(buff => buff is { BuffId: Measured, IsChargeBuff: false }));
        Win(ring);
        heard = replay;
        Assert.That(match, Is.EqualTo(new[] { "", "buff_eye 17%", "buff_eye 34%", "buff_eye 51%", "buff_eye 68%", "buff_eye 85%", "buff_eye", "" }));
        See("the whole record");

        // Other clients may write down only its charges.
        NewReplayManager.instance.replayData!.records!.RemoveAll(e => NewReplayEvent.Parse(e) is NewReplayEventBuffStart { _isChargeBuff: true });
        See("without its beginning");

        void See(string record)
        {
            var tape = ring.Watch();
            replay.Clear();
            ring.Until(() => tape.isOver, 90);
            Assert.That(replay, Is.EqualTo(match), record);
            GameModeManager.instance.Leave();
        }
    }

    /// <summary>What a tape leaves in the ring.</summary>
    static string Left() => $"a match {(GameManager.playing ? "goes on" : "is over")}, time runs {Clock.scale * TimeEx.gameSpeedBoostScale:0.##} times as fast";

    /// <summary>
    /// At each moment of its clock both boxers have what they had then: their gauges, and what lies on them. A fall costs as much. Whoever was attacked sees himself at the left,
    /// and what they have learnt since changes nothing.
    /// </summary>
    [Test]
    public void ATapeIsTrueToTheMatch([Values] bool isAttacked)
    {
        using var ring = new WholeRing([901], isTaped: true);
        List<Moment> match = [], replay = [];
        List<float> fallen = [], fallenOnTape = [];
        List<string> corners = [], cornersOnTape = [];
        var (isMatch, goesOn) = (true, false);
        ring.onSeen += () =>
        {
            if (WordsOfCorner() is { Length: > 0 } words && !(isMatch ? corners : cornersOnTape).Contains(words))
                (isMatch ? corners : cornersOnTape).Add(words);

            // After a scene the panel needs a moment to be right again.
            if (isMatch && goesOn && GameManager.rounding)
                match.Add(Moment.At(GameTime.totalTime, isAttacked));
            goesOn = GameManager.rounding;
            if ((isMatch || !isAttacked ? GameManager.player : GameManager.enemy) is { isDown: true } lying)
                (isMatch ? fallen : fallenOnTape).Add(lying.curHP);
        };
        foreach (var boxer in new[] { ring.Player, ring.Enemy })
            (boxer.curHP, boxer.curDP) = (2000, 1200);
        ring.Hold(Key.Down);
        ring.Run(2);
        ring.Enemy.Command(Hook_L);
        ring.Run(2);
        ring.Release(Key.Down);
        foreach (var (boxer, buff) in new[] { (ring.Player, Strength), (ring.Player, Strength), (ring.Enemy, Bleeding), (ring.Player, Shield) })
        {
            boxer.skillSystem!.AddBuff(SkillTable.Instance.GetBuffItemData(buff), 0);
            ring.Run(0.5f);
        }
        ring.Enemy.groggySystem!.ChangeState(GroggyState.Warning);
        foreach (var blow in new[] { Hook_L, Hook_R })
        {
            ring.Player.Command(blow);
            ring.Rest();
            ring.Enemy.Command(blow);
            ring.Run(0.1f);
            ring.Rest();
        }
        ring.Player.ClinchEnable();
        ring.Press(Key.Up);
        ring.Run(0.5f);
        ring.Rest();
        ring.Enemy.Groggy();
        ring.Rest();
        ring.Player.AddRageGuage(1);
        ring.Run(3);
        ring.Press(Key.Space);
        ring.Until(() => !ring.Player.IsPlayingMegaPunch && GameManager.rounding);
        ring.Rest();
        var sponsor = VipTable.Instance.Groups.Values.First();
        ring.Player.skillSystem!.vipOptionSystem.InitVipOptionAbility(new(sponsor.MakeSponsorOption(sponsor.LevelDatas.MaxLevel)));
        ring.isLucky = true;
        (ring.Player.curHP, ring.Player.curDP) = (0.59f * WholeRing.Health, 20);
        ring.Enemy.Command(Hook_L);
        GetUp(ring);
        Assert.That(ring.Player.skillSystem.vipOptionSystem.active);
        ring.isLucky = false;

        // Whatever may lie on somebody, each with a number of its own. What lasts as long as a rage outlasts the bell, too, and rests in the break.
        ring.Until(() => GameTime.leftRoundTime < 0.5f, 80);
        ring.Player.AddRageGuage(1);
        foreach (var buff in SkillTable.Instance.Buffs.Where(buff => buff.BuffType == BuffType.Buff))
            ring.Player.skillSystem!.AddBuff(buff, 0);
        ring.Until(() => GameManager.breakTimeSystem!.Processing, 80);
        ring.Click("health/buttonCash");
        ring.Until(() => GameManager.rounding);
        ring.Run(1);
        Win(ring);
        isMatch = false;

        var film = NewReplayManager.instance.replayData!;
        film.playerProfile!.StatData = film.enemyProfile!.StatData = new();
        AccountDataManager.instance.Init(new Intent { { AccountDataManager.USER_DATA, new ProfileData { MemberIdx = isAttacked ? Ben : Anna } } });
        NewReplayManager.instance.SetReplayData(film);
        var tape = ring.Watch();
        while (!tape.isOver)
        {
            ring.Run(1 / 60f);
            if (!tape.paused)
                replay.Add(Moment.At(NewReplayTime.totalTime));
        }
        Assert.That(fallenOnTape.Min(), Is.EqualTo(fallen.Min()).Within(20));
        Assert.That(cornersOnTape, Is.EqualTo(corners).And.Not.Empty);
        Assert.That(match.Where(then => !replay.Exists(then.Equals)).Select(then => $"{then}, not {replay.MinBy(now => Math.Abs(now.Time - then.Time))}"), Is.Empty);
    }

    /// <summary>What one of them has chosen in the break, not what the player is asked.</summary>
    static string WordsOfCorner()
    {
        if ((UIPanelManager.instance.FindPanel(RoundSystem.UIPanelName) as UIRoundPanel)?._BreakTimeObject is not { sceneObject.isShown: true, _breakTimeMenu.active: false } corner)
            return "";
        var words = string.Join(' ', corner._BoxerMessageLabels.Append(corner._descLabel).Where(label => label.sceneObject.isShown).Select(label => label.text));
        return words == StringTable.Instance.GetItem("InGameBreak_Guide_CountDown") ? "" : words;
    }

    const int Anna = 1, Ben = 2;

    /// <summary>The first may lie on him several times.</summary>
    const int Strength = 30101, Bleeding = 30002, Shield = 30103;

    /// <summary>What both do, and what the panel shows of them.</summary>
    sealed record Moment(float Time, string Looks, float[] Gauges)
    {
        const float Seconds = 0.12f, Part = 0.02f, Step = 0.75f;

        /// <param name="isOther">From the other corner, which lies across the middle.</param>
        public static Moment At(float time, bool isOther = false)
        {
            var panel = (UIRoundPanel)UIPanelManager.instance.FindPanel(RoundSystem.UIPanelName)!;
            var boxers = Both(GameManager.player!, GameManager.enemy!);
            var icons = Both(panel.playerBuffList, panel.enemyBuffList).SelectMany(list => list).ToArray();
            var bars = Both(panel._PlayerUI, panel._EnemyUI).SelectMany(boxer => new[] { boxer._SliderHP, boxer._SliderDP, boxer._SilderShield, boxer._SliderRage });
            return new(time, string.Join(' ', boxers.Select(boxer => boxer.animationHelper!.current)
                .Concat(icons.Select(icon => $"{icon.buffIcon.spriteName}{(icon._chip.active ? icon._buffparamLabel.text : "")}"))
                .Concat(boxers.Select(boxer => string.Join('+', EffectObject.usings
                    .Where(effect => effect is { isLoop: true, isPlaying: true, sceneObject.isShown: true } && effect.sceneObject.GetAbove<Character>() == boxer)
                    .Select(effect => effect.sceneObject.name.Split('(')[0]).Order())))),
                [.. bars.Concat(icons.Select(icon => icon.sliderRemainStatus)).Select(bar => bar.value),
                    .. boxers.SelectMany(boxer => new[] { boxer.transform.position.X, boxer.transform.position.Z }).Select(metres => metres * Part / (isOther ? -Step : Step))]);

            T[] Both<T>(T own, T other) => isOther ? [other, own] : [own, other];
        }

        /// <summary>As far as anybody can see.</summary>
        public bool Equals(Moment? other) => other != null && Math.Abs(Time - other.Time) < Seconds && Looks == other.Looks
            && Gauges.Zip(other.Gauges).All(one => Math.Abs(one.First - one.Second) < Part);

        public override int GetHashCode() => 0;

        public override string ToString() => $"{Time:0.00} {Looks} {string.Join(' ', Gauges.Select(part => $"{part:0.00}"))}";
    }

    static void GetUp(WholeRing ring)
    {
        ring.Until(() => ring.Player.downRecoverySystem!.isRecovering);
        for (var tap = 0; tap < 80 && !GameManager.rounding; tap++)
        {
            ring.Press(Key.Space);
            ring.Run(0.1f);
        }
    }

    static void Win(WholeRing ring)
    {
        ring.Rest();
        ring.Enemy.curDP = 20;
        ring.Press(Key.C);
        ring.Until(() => ring.Enemy.downRecoverySystem!.isRecovering);
        ring.Enemy.downRecoverySystem!.recoveryTime = 20;
        ring.Until(() => !GameManager.playing);
    }

    /// <summary>Rankers, friends and the promoter's people are seen in another kind of record, which fights the match again.</summary>
    [Test]
    public void ATapeIsFoughtAgain()
    {
        using var ring = WholeRing.OfAnyKind(1001);
        ring.Tell(("PICKED_NPC_DATA", new MatchUserProfileHub { MemberIdx = 12, UserName = "Gino", SCORE = 3000, Character_preset_data = new() { Character_id = 1004, Main = true } }));
        PromoterMatchManager.instance.Set(new() { State = MatchState.Complete, MatchId = PromoterMatchTable.Items.Keys.Min() });
        ring.Run(0.5f);
        ring.Enter(PromoterMatchFightMode.Enter);
        foreach (var (key, blow) in new[] { (Key.A, Hook_R), (Key.E, Jab_L), (Key.Z, Uppercut_L) })
        {
            ring.Press(key);
            ring.Rest();
            ring.Enemy.Command(blow);
            ring.Rest();
        }
        ring.Hold(Key.Down);
        ring.Enemy.Command(Hook_L);
        ring.Run(1.5f);
        ring.Release(Key.Down);
        ring.Rest();
        ring.Enemy.Command(Hook_L);
        ring.Run(0.35f);
        ring.Press(Key.Right);
        ring.Rest();
        ring.Enemy.Groggy();
        ring.Rest();
        foreach (var isGrab in new[] { true, false })
        {
            // The other slips whatever comes, and the second time a mega punch.
            ring.Player.ClinchEnable();
            ring.Player.AddRageGuage(1);
            ring.Press(isGrab ? Key.Up : Key.Space);
            ring.Until(() => ring.Player.hitBeginTime - Clock.time < 0.1f);
            ring.Enemy.Command(Evade_L);
            ring.Until(() => !ring.Player.IsPlayingMegaPunch && GameManager.rounding);
            ring.Rest();
        }
        ring.Player.ClinchEnable();
        ring.Press(Key.Up);
        ring.Run(0.5f);
        ring.Rest();
        ring.Player.AddRageGuage(1);
        ring.Press(Key.Space);
        ring.Until(() => !ring.Player.IsPlayingMegaPunch && GameManager.rounding);
        ring.Rest();
        ring.Until(() => GameManager.currentRoundCount == 2 && GameManager.rounding, 90);
        ring.Fell(ring.Enemy);
        ring.Leave();
        ring.WatchTape();
        var notes = new BoutNotes(ring);
        for (var scene = 0; !ReplayManager.instance.isEndGame && scene < 40; scene++)
            notes.Do($"after {Scene * scene:0} seconds", () => ring.Run(Scene));
        notes.Do("he sees it again", () =>
        {
            ring.Enter(() => ring.Click("again"));
            ring.Run(Scene);
        });
        ring.Press(Key.Escape);
        ring.Run(2);
        notes.Tell("he has gone", [$"{GameManager.curSceneName}, {Left()}"]);
        GameModeManager.instance.Leave();
        notes.Compare("oldtape");
    }
}

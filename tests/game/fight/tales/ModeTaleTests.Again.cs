using Game.Features.Bosses.Fight;
using Game.Features.Guides.Intro;
using Game.Features.Matches.Eventmodes;
using Game.Features.Matches.Knockout;
using Game.Features.Matches.Sidestories;
using Game.Features.Matches.Tag;
using Game.Features.Training.Stages;
using Game.Tests.Net;
using Game.Tests.UI.Answers;
using static Rules.Fight.CommandID;

namespace Game.Tests.Fight.Tales;

public sealed partial class ModeTaleTests        // ModeTaleTests.Again.cs: one fight after another
{
    /// <summary>What leads into the ring without a waiting room.</summary>
    static readonly Dictionary<string, Action<ModeTaleTests>> _others = new()
    {
        ["duel"] = tale => tale.Duel(),
        ["clan battle"] = tale => tale.ClanBattle(),
        ["clan boss"] = tale => tale.ClanBoss(),
        ["rivals"] = tale => tale.Rivals(),
        ["masters"] = tale => tale.Masters(),
        ["promoter"] = tale => tale.Promoter(),
        ["tag"] = tale =>
        {
            tale.OpenLaboratory();
            tale._ring.Enter(TagMatchFightMode.Enter);
            tale.FellOne(tale._ring.Player);
            tale.GiveUp();
        },
        ["tape"] = tale =>
        {
            tale.Promoter();
            tale._ring.WatchTape();
            tale._ring.Run(5);
            tale._ring.Click("leave");
            tale._ring.Run(2);
        },
        ["lesson"] = tale =>
        {
            // In which he is somebody else.
            const int Stage = 2;
            TrainingStageAIData.Instance.ApplyDictionary();
            var row = TrainingStageTable.Items[Stage];
            GameManager.Goto(row.SceneName, new() { { TrainingStageMode.TutorialStage, TrainingStageTable.Instance.GetTrainingStagePhaseDataList(Stage) } });
            tale._ring.Until(() => GameManager.sceneManager is { isDone: true } scenes && scenes.SceneName == row.SceneName);
            var comes = Clock.time + 10;
            tale.Listen(() => Clock.time > comes && !UIStorytelling.isPlaying);
            GameManager.OnBackButton();
            tale._ring.Run(1);
            tale._ring.Click("_button2");
            tale._ring.Run(2);
        },
        ["first bout"] = tale =>
        {
            GameManager.Goto(GameSceneType.TutorialFightMode);
            tale.SkipLessons(GameSceneType.CharacterCreate);
        },
        ["practice"] = tale =>
        {
            tale._ring.Go(GameSceneType.TrainingStageList);
            IntroTutorialManager.instance.Practise("Jab");
            tale.SkipLessons(GameSceneType.TrainingStageList);
        },
    };

    static IEnumerable<string> Others => _others.Keys;

    /// <summary>Whatever he did or suffered in a fight, and in whose gloves: the next one, of its kind or a plain one, is as if there had been none.</summary>
    [Test]
    public void NothingOfAFightIsLeftInTheNextOne([ValueSource(typeof(WaitingRooms), nameof(WaitingRooms.All))] string room)
    {
        // He is in form, but only for a knockout. In the stages, the event lends him boxer and gloves.
        SetForm(KnockoutBuffData.BuffType.PLAYER_ATT, Own);
        var fights = new[] { Fight(isFull: true), Fight(room), Fight(room, isFull: true, hasFriendsGloves: room != "stages"), Fight(isFull: true), Fight(room) };
        AssertSame(fights[3], fights[0]);
        AssertSame(fights[4], fights[1]);
        Assert.That(fights[2], Is.Not.EqualTo(fights[1]));
    }

    /// <summary>A plain match before which there was none: the same for all others.</summary>
    static string[]? _plain;

    /// <summary>A plain match after each of the others.</summary>
    [Test]
    public void NothingOfItIsLeftInAPlainMatch([ValueSource(nameof(Others))] string kind)
    {
        if (_plain == null)
        {
            Spar();
            _plain = Fight(isFull: true);

            // Their tales begin with a player who hasn't boxed yet.
            Close();
            Open();
        }
        _others[kind](this);
        Spar();
        AssertSame(Fight(isFull: true), _plain);
    }

    /// <summary>He has seen enough once the first one has begun.</summary>
    void SkipLessons(GameSceneType next)
    {
        _ring.Until(() => GameManager.rounding, 120);
        ((TutorialFightMode)GameManager.curGameMode!).OnTutorialQuitOK();
        _ring.Until(() => GameManager.sceneManager!.isDone && GameManager.curSceneName == $"{next}", 60);
        _ring.Run(2);
    }

    static void AssertSame(string[] last, string[] first) =>
        Assert.That((last.Except(first), first.Except(last)), Is.EqualTo((Array.Empty<string>(), Array.Empty<string>())), "last, first");

    /// <summary>What the player sees of a match that he wins, what his deeds do, and what the server hears.</summary>
    /// <param name="isFull">Of deeds.</param>
    string[] Fight(string room = "arcade", bool isFull = false, bool hasFriendsGloves = false)
    {
        // Else the first fight alone would teach him to punch.
        CommonUtil.SetInt("Options/KnownPunches", 7);
        ((ScriptedInput)Backend.input).MoveTo(default);
        WaitIn(room);
        if (hasFriendsGloves)
            AccountDataManager.UserData!.Borrow(new() { id = Gloves, level = 30 });
        AccountDataManager.ConfigData!.CurrentStamina = GameManager.match!.cost;
        SubStoryModeManager.instance.SetStageMissionDataContainer(
            [.. SubStoryModeTable.Instance.StageMissionDatas.Values.DistinctBy(star => star.MissionType).Select(star => star.ID)]);
        AskForAllDeeds();

        // Each victory fulfils whatever was asked for besides.
        var beaten = new ArcadeClearProgress { NpcID = (short)(Npc.selected?.Npc_ID ?? 0), mission_clear_level = 1, clear_entertainer = 1 };
        _ring.Tell(_worth, ("CLEAR_NPC", beaten));
        var asked = _ring.server.calls.Count;
        _ring.Enter(GameManager.GetGameMode<MatchWaitMode>()!.OnFight);
        var bell = Looks.Of(UIPanelManager.instance.current!.sceneObject).Select(look => $"bell {look.Key} {look.Value}").Concat(States()).ToArray();
        var deeds = isFull ? _notes.Hear(DoMuch) : [];
        while (GameManager.match is BossBattleFightMode { LeftBossCount: > 1 })
            FellOne(_ring.Enemy);
        End(_ring.Enemy);
        return
        [
            .. from call in _ring.server.calls.Skip(asked)
               from key in call.Body.Keys.Except(ServiceTests.Envelope)
               from leaf in Leaves($"{call.Path} {key}", call.Body[key])
               select leaf,
            .. bell, .. deeds, .. Looks.Of(UIPanelManager.instance.current!.sceneObject).Select(look => $"result {look.Key} {look.Value}"),
        ];

        // How the match and both boxers stand, but for what is known of their last punch and fall.
        IEnumerable<string> States() =>
            (from one in new object[] { typeof(GameManager), typeof(GameTime), typeof(TimeEx), GameManager.player!, GameManager.enemy! }
             from state in (one as Type ?? one.GetType()).GetProperties()
             where state.GetMethod!.IsStatic == one is Type
             where state.PropertyType.IsEnum || state.PropertyType == typeof(bool) || state.PropertyType == typeof(int)
             where state.Name is not (nameof(Character.curSide) or nameof(Character.isMegaPunchDown))
             select $"bell {(one as Character)?.sceneObject.name} {state.Name} {state.GetValue(one)}")
            .Concat(new[] { _ring.Player, _ring.Enemy }.Select(boxer => $"bell {boxer.sceneObject.name} has fallen {boxer.GetDownCount()} times"));

        // But for the film. Nothing is the same as 0.
        static IEnumerable<string> Leaves(string path, JsonData? told) => told switch
        {
            { IsObject: true } => told.Keys.Where(key => !key.Contains("REPLAY")).SelectMany(key => Leaves($"{path}/{key}", told[key])),
            { IsArray: true } => told.Index().SelectMany(one => Leaves($"{path}/{one.Index}", one.Item)),
            _ when $"{told}".StartsWith('{') => Leaves(path, JsonMapper.ToObject($"{told}")),
            _ => $"{told}" is "" or "0" ? [] : [$"{path} {told}"],
        };

        // What events and bosses may ask for, at the stage that he fights.
        static void AskForAllDeeds()
        {
            if (EventModeManager.instance.SELECTED_VIEWMODEL is not { MissionList: var tasks })
                return;

            var stage = tasks[0].SubCondition;
            tasks.Clear();
            foreach (var type in Enum.GetValues<eMissionType>())
                tasks.Add(new(new()
                {
                    EventMode_Mission_ID = 100 + (int)type, EventMode_Mission_Type = type, EventMode_Mission_SubCondition = stage, EventMode_Target_Value = 1,
                    EventModeMissionAuthority = eMissionAuthority.Achieved,
                }));
        }
    }

    /// <summary>Both strike and dodge, are dazed, rage and use their mega punches, and the player falls.</summary>
    void DoMuch()
    {
        foreach (var boxer in new[] { _ring.Player, _ring.Enemy })
        {
            boxer.Command(Hook_L);
            _ring.Run(Math.Max(0, boxer.hitBeginTime - Clock.time - 0.1f));
            boxer.opponent!.Command(Evade_R);
            _ring.Rest();
            foreach (var blow in new[] { Jab_L, Hook_L, Evade_L })
                Strike(boxer, blow);
            boxer.Groggy();
            _ring.Rest();
            foreach (var rage in new[] { 0, 1 })
            {
                boxer.AddRageGuage(rage);
                boxer.Command(MegaPunch);
                _ring.Until(() => !boxer.IsPlayingMegaPunch && GameManager.rounding);
                _ring.Rest();
            }
        }
        if (!GameManager.match!.hasCount)
        {
            FellOne(_ring.Player);
            return;
        }

        _ring.Floor(_ring.Player);
        _ring.Player.ApplyForceDownRecovery(false, false);
        _ring.Until(() => GameManager.rounding);
        _ring.Rest();
    }

    /// <summary>Once to each boxer.</summary>
    [Test]
    public void SponsorsHelpInEachMatch()
    {
        const int Best = 20;
        AccountDataManager.UserData!.GetCharacterData(Own)!.PresetData.equip_vipid = Sponsor;
        AccountDataManager.UserData.InitAllVipInfo(new() { StingBeeLevel = Best });
        List<string> helped = [];
        foreach (var match in new[] { "first", "second" })
        {
            GameManager.searchedPlayerData = new BasePlayerDataBuilder(new MatchUserProfileHub
            {
                MemberIdx = 12, Character_preset_data = new() { Character_id = 1004, Main = true }, EquppiedVIP = new() { VIPID = Sponsor, VIPLevel = Best },
            }).Build();
            _ring.Enter(GameType.LeagueFight);
            foreach (var round in new[] { 1, 2 })
            {
                ToRound(round);
                foreach (var (name, boxer) in new[] { ("the player", _ring.Player), ("the other", _ring.Enemy) })
                {
                    _ring.Rest();
                    _ring.Floor(boxer, boxer.maxHP / 5);
                    boxer.ApplyForceDownRecovery(false, false);
                    if (boxer.CheckVIPOptionActivated(VIPOptionSystem.executeType))
                        helped.Add($"{match} match, round {round}: {name}");
                    _ring.Until(() => GameManager.rounding);
                }
            }
            GiveUp();
        }
        Assert.That(helped, Is.EqualTo(new[]
        {
            "first match, round 1: the player", "first match, round 1: the other",
            "second match, round 1: the player", "second match, round 1: the other",
        }));
    }

    /// <summary>Whoever has felled him for good has won, though the bell rings as he falls. Who must fell him once more has not.</summary>
    [TestCase(1, true)]
    [TestCase(2, false)]
    public void TheBellRingsWhileABossFalls(int phase, bool isWon)
    {
        Challenge(BossBattleTable.Instance.GetBossBattleListDataDict().Keys.First());
        while (((BossBattleFightMode)GameManager.match!).LeftBossCount > phase)
            FellOne(_ring.Enemy);
        _ring.Fell(_ring.Enemy);
        GameManager.RoundEnd();
        _ring.Leave();
        Assert.That(GameManager.isPlayerWin, Is.EqualTo(isWon));
    }

    /// <summary>Only its name binds the slow repeat to the last punch of his last stand. Without it, an earlier one would come again.</summary>
    [Test]
    public void ABossIsSeenToFallOnceMore()
    {
        Challenge(BossBattleTable.Instance.GetBossBattleListDataDict().Keys.First());
        while (((BossBattleFightMode)GameManager.match!).LeftBossCount > 1)
            FellOne(_ring.Enemy);
        _ring.Fell(_ring.Enemy);
        _ring.Until(() => SequenceManager.instance.IsPlaying("Again_Boss_Falls_Short"));
        _ring.Leave();
    }
}

using Game.Features.Bosses.Fight;
using Game.Features.Matches.Eventmodes;
using Game.Features.Matches.Sidestories;
using Game.Tests.Net;
using Game.Tests.UI.Answers;
using static Rules.Fight.CommandID;

namespace Game.Tests.Fight.Tales;

public sealed partial class ModeTaleTests        // ModeTaleTests.Again.cs: one fight after another
{
    /// <summary>Whatever the player has done or suffered in a fight, the next one, of its kind or a plain one, is as if there had been none.</summary>
    [Test]
    public void NothingOfAFightIsLeftInTheNextOne([ValueSource(typeof(WaitingRooms), nameof(WaitingRooms.All))] string room)
    {
        // Else the first fight alone would teach him to punch.
        CommonUtil.SetInt("Options/KnownPunches", 7);
        var stars = SubStoryModeTable.Instance.StageMissionDatas.Values.DistinctBy(star => star.MissionType).Select(star => star.ID).ToList();
        var fights = new[] { ("arcade", true), (room, false), (room, true), ("arcade", true), (room, false) }.Select(fight =>
        {
            var (kind, isFull) = fight;
            WaitIn(kind);
            AccountDataManager.ConfigData!.CurrentStamina = GameManager.match!.cost;
            SubStoryModeManager.instance.SetStageMissionDataContainer(stars);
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
            return _ring.server.calls.Skip(asked)
                .SelectMany(call => call.Body.Keys.Except(ServiceTests.Envelope).SelectMany(key => Leaves($"{call.Path} {key}", call.Body[key])))
                .Concat(bell).Concat(deeds)
                .Concat(Looks.Of(UIPanelManager.instance.current!.sceneObject).Select(look => $"result {look.Key} {look.Value}")).ToArray();
        }).ToArray();
        foreach (var (first, last) in new[] { (0, 3), (1, 4) })
            Assert.That((fights[last].Except(fights[first]), fights[first].Except(fights[last])), Is.EqualTo((Array.Empty<string>(), Array.Empty<string>())), "last, first");
        Assert.That(fights[2], Is.Not.EqualTo(fights[1]));

        // How the match and both boxers stand, but for the side of the last punch.
        static IEnumerable<string> States() =>
            from one in new object[] { typeof(GameManager), typeof(GameTime), typeof(TimeEx), GameManager.player!, GameManager.enemy! }
            from state in (one as Type ?? one.GetType()).GetProperties()
            where (state.PropertyType == typeof(bool) || state.PropertyType.IsEnum) && state.GetMethod!.IsStatic == one is Type && state.Name != nameof(Character.curSide)
            select $"bell {(one as Character)?.sceneObject.name} {state.Name} {state.GetValue(one)}";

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
}

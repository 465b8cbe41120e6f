using System.Numerics;
using Engine;
using Game.App;
using Game.App.Modes;
using Game.App.Startup;
using Game.Features.Characters;
using Game.Fight.Boxer;
using Game.Match;
using Game.Model;
using Rules.Boxers;
using Rules.Fight;
using Rules.Modes;
using Rules.Records.Matches;
using Rules.Records.Player;

namespace Desktop;

/// <summary>Two real boxers whom chance tells what to do: for looking at how they move.</summary>
public sealed class MovesStage : IStage
{
    public string Name => "moves";

    public void Open()
    {
        Clock.targetFrameRate = 60;
        ContainerLoader.ReadAll();
        foreach (var template in new[] { "Ring", "Hall", "Light" })
            Dummy.Load("prefabs/ring/" + template).Copy();

        var camera = new SceneObject("Main Camera") { tag = "MainCamera" }.Add<Camera>();
        (camera.fieldOfView, camera.farClip, camera.backgroundColor) = (36, 400, Color.Hex("0A1210"));
        camera.distantLayers = Layers.Mask("Hall");
        camera.sceneObject.Add<PostLayer>();
        camera.sceneObject.Add<PostVolume>();

        foreach (var (tag, boxer) in new[] { ("Player", 1001), ("Enemy", 1006) })
        {
            var node = Dummy.Load("prefabs/boxer/Fighter").Copy(null, tag);
            node.tag = tag;
        }
        new SceneObject("Moves").Add<Moves>();
        camera.sceneObject.Add<GameCamera>();
    }

    sealed class Bout() : FightMode(GameType.ArcadeFightMode);

    sealed class Moves : SceneComponent
    {
        static readonly CommandID[] _commands =
        [
            CommandID.Jab_L, CommandID.Jab_R, CommandID.Jab_L, CommandID.Hook_L, CommandID.Hook_R, CommandID.Uppercut_L, CommandID.Uppercut_R,
            CommandID.Evade_L, CommandID.Evade_R, CommandID.Evade_B, CommandID.Block, CommandID.Block, CommandID.Idle,
        ];

        readonly float[] _next = [1, 1.3f];

        protected override void Started()
        {
            var mode = sceneObject.Add<Bout>();
            GameModeManager.instance._gameModes = [mode];
            GameManager.instance.Init();
            GameModeManager.instance.Change(mode.ModeId);
            Dress(GameManager.player!, 1001);
            Dress(GameManager.enemy!, 1006);
            GameManager.ResetForMatch();
            GameManager.ResetCharacter();
            GameManager.roundSystem!.PlayerReady();
            GameManager.roundSystem.RoundStart(300);
            GameManager.playing = true;
            GameCamera.instance.Init();
        }

        protected override void EachFrame()
        {
            for (var i = 0; i < _next.Length; i++)
            {
                if (Clock.time < _next[i] || GameManager.boxers[i] is not { } boxer)
                    continue;

                _next[i] = Clock.time + RandomSource.main.Range(0.3f, 1.6f);
                boxer.Command(RandomSource.main.Pick(_commands));
            }
        }

        static StatData Stats(int level)
        {
            var stats = new StatData();
            for (var type = StatType.POWER_JAB; type <= StatType.RECOVERY; type++)
                stats.UpdateStat(type, level, 0);
            return stats;
        }

        static void Dress(Character boxer, int id)
        {
            boxer.onAttackResult = GameManager.ProcAttackResult;
            var player = new BasePlayerDataBuilder(new MatchUserProfile
            {
                Character_preset_data = new() { Character_id = id, Main = true },
                StatData = Stats(10),
                Costumes = CharacterBuildUtility.GetDefaultCostumes(id),
            }).Build()!;
            new CharacterApplyDataBuilder().SetPlayerData(player).Build(boxer);
        }
    }
}

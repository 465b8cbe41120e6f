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
using Rules.Records.Items;
using Rules.Records.Matches;
using Rules.Records.Player;

namespace Desktop;

/// <summary>One bout after the other, without a login: the boxers fight as in the game, and the player may join in at any time.</summary>
public sealed class BoutStage : IStage
{
    public string Name => "bout";

    public void Open()
    {
        StageTables.Load();
        ContainerLoader.ReadAll();
        Scenes.Load("main", LoadMode.Add);
        foreach (var template in new[] { "Ring", "Hall", "Light" })
            Dummy.Load("prefabs/ring/" + template).Copy();
        new SceneObject("Bout").Add<Referee>();
    }

    /// <summary>Brings the two into the ring, again and again.</summary>
    sealed class Referee : SceneComponent
    {
        protected override void Started()
        {
            GameManager.instance.Init();
            var mode = Dummy.Load("prefabs/modes/Bout").Copy(transform).Add<Bout>();
            mode.fsm = mode.sceneObject.Get<StateGraph>();
            GameModeManager.instance._gameModes = [mode];
            GameModeManager.instance.Change(mode.ModeId);
            GameCamera.instance.targetCamera!.sceneObject.active = true;
            mode.Prepare();
        }
    }

    sealed class Bout() : FightMode(GameType.ArcadeFightMode)
    {
        static readonly int[] _boxers = [1001, 1006, 1009, 1005];

        int _number;

        public override bool CanAutoMode() => true;

        protected override void ReBuildCharacters()
        {
            Build(GameManager.player!, _boxers[0]);
            Build(GameManager.enemy!, _boxers[1 + (_number++ % 3)]);
        }

        protected override void RequestGameResult()
        {
            GameManager.QuitGame();
            Prepare();
        }

        static void Build(Character boxer, int id)
        {
            var stats = new StatData();
            for (var type = StatType.POWER_JAB; type <= StatType.RECOVERY; type++)
                stats.UpdateStat(type, 10, 0);
            var skills = DrawSkills();
            var owner = new BasePlayerDataBuilder(new MatchUserProfile
            {
                Skills = skills,
                SkillSlots = [.. skills.Select((skill, n) =>
                    new SkillSlotItem { Character_id = id, SlotIdx = (byte)(n + 1), EquippedSkillId = (short)skill.Skill_ID })],
                Character_preset_data = new() { Character_id = id, Main = true },
                StatData = stats,
                Costumes = CharacterBuildUtility.GetDefaultCostumes(id),
            }).Build()!;
            new CharacterApplyDataBuilder().SetPlayerData(owner).Build(boxer);
            boxer.OnAttachEvent();
            _ = boxer.sceneObject.Get<SparringMind>() ?? boxer.sceneObject.Add<SparringMind>();
        }

        /// <summary>A stance and three more, so that each bout shows other skills.</summary>
        static List<BaseSkillItem> DrawSkills()
        {
            var known = SkillTable.Instance.Skills.Where(skill => skill.isShow).ToLookup(skill => skill.Skill_Type == SkillType.STANCE);
            var drawn = known[false].OrderBy(_ => RandomSource.main.Range(0f, 1f)).Take(3).Prepend(RandomSource.main.Pick(known[true].ToList()));
            return [.. drawn.Select(skill => new BaseSkillItem { Skill_ID = skill.Skill_ID, AbilityLevel_1 = 5, AbilityLevel_2 = 5, AbilityLevel_3 = 5 })];
        }
    }
}

using Engine;
using Game.Features.Bosses;
using Game.Features.Bosses.Fight;

namespace Desktop;

/// <summary>Three boxers against a boss, without a login or a server.</summary>
[Mode(GameType.BossBattleFightMode)]
public sealed class BossBout : BossBattleFightMode
{
    static readonly int[] _boxers = [1001, 1002, 1003];
    static readonly short[] _skills = [601, 101, 901];

    List<BaseCharacterData> _fighters = [];

    /// <summary>Once it is decided. False: it doesn't begin again.</summary>
    public Func<bool> onDecided = static () => true;

    /// <param name="level">Of all stats of the player's boxers.</param>
    public static BossBout Open(int boss, int stage, int level) =>
        Open(boss, stage, _boxers.Select(boxer => Corner.Make(new(boxer, Level: level, Skills: _skills), 1)));

    public static BossBout Open(int boss, int stage, IEnumerable<MatchUserProfile> team) => BoutStage.Begin<BossBout>(mode =>
    {
        BossBattleManager.instance.Choose(boss);
        BossBattleManager.instance.ChooseStage(stage);
        mode._fighters = [.. team.Select(boxer => new BasePlayerDataBuilder(boxer).Build()!.MainCharacterData!)];
    });

    public int PhasesWon => _bossDownCount;

    public int BoxersLost => _playerDownCount;

    /// <summary>What the player's boxers took from him together.</summary>
    public float Dealt { get; private set; }

    public override IEnumerable<BaseCharacterData> Team => _fighters;

    protected override IEnumerable<BossAIPlayerData> SetBossCharacterQueue(List<int> bossCharacterIDs) =>
        BossBattleTable.Instance.GetClanBoss(stage!.ID) is { } clans ? ClanBossBattleFightMode.SetPhases(base.SetBossCharacterQueue(bossCharacterIDs), clans.ID, clans.BossHp, clans.BossHp)
            : base.SetBossCharacterQueue(bossCharacterIDs);

    protected override void RequestGameResult()
    {
        prompts.EndQuickTimeEvent();
        Dealt = CloseRecord().totalAttackDamageDP;
        var goesOn = onDecided();
        GameManager.QuitGame();
        if (!goesOn)
            return;

        GameModeManager.instance.Change(ModeId);
        Prepare();
    }
}

/// <summary>One boss in his hall, against three boxers as strong as he asks for. The key K fells him at once, L the player's boxer, and M lets him strike as only he does.</summary>
public abstract class BossStage(string name, int boss, int level) : IStage
{
    public string Name => name;

    public void Open()
    {
        BoutStage.LoadTables();
        Scenes.Load("main", LoadMode.Add);
        SoundManager.Init("AudioController_InGame", loadAsync: false);
        Scenes.Load(BossBattleTable.Instance.GetBossBattleListDataDict().GetValueOrDefault(boss)?.BackGroundName ?? BossBattleTable.Instance.GetClanBoss(boss)!.BackGroundName, LoadMode.Add);
        new SceneObject("BossFight").Add<Referee>().plan = (boss, level);
        Sounds.PlayMusic("BGM_Match");
        Sounds.PlayAmbience("Crowd");
    }

    sealed class Referee : SceneComponent
    {
        public (int boss, int level) plan;

        protected override void Started() => BossBout.Open(plan.boss, 1, plan.level);

        protected override void EachFrame()
        {
            if (Keyboard.Down(Key.K))
                Fell(GameManager.enemy);
            if (Keyboard.Down(Key.L))
                Fell(GameManager.player);
            if (Keyboard.Down(Key.M) && GameManager.enemy is { BotSkillSystem: { } skills } boss)
                skills.ExecuteActiveSkill((boss.characterData?.Owner as BossAIPlayerData)?.BotSkillDataList.FirstOrDefault());

            static void Fell(Character? boxer)
            {
                if (GameManager.rounding)
                {
                    boxer?.ProcDamage(boxer.maxHP, boxer.maxHP);
                    boxer?.Down();
                    GameManager.OnHitDown();
                }
            }
        }
    }
}

public sealed class QuillStage() : BossStage("quill", 1, 12);

public sealed class ImadeStage() : BossStage("imade", 2, 12);

public sealed class BrandalStage() : BossStage("brandal", 11, 24);

public sealed class PechStage() : BossStage("pech", 12, 24);

using Engine.Tests;
using Game.Tests.UI.Answers;

namespace Game.Tests.Fight;

/// <summary>
/// The smallest world in which one can box: two boxers of level 10, the constants of the game, the six punches and a clock. A round
/// runs; nobody does anything by himself.
/// </summary>
public sealed class TestRing : IDisposable
{
    /// <summary>Frames of a sixty-fourth, which floats count exactly.</summary>
    public const float Frame = 1 / 64f;

    public const float MaxHP = 2250;

    readonly SceneTable _scenes = new();
    readonly TestLoop _loop = new();

    public TestRing(float roundSeconds = 60)
    {
        XmlUtil.ReleaseTables();

        // Nobody begins with a match: its clock is far behind that of the game.
        _loop.Step(64);
        ReadConstants();
        new SceneObject("Attacks").Add<AttackAttributeTable>().table = [.. Punches()];

        (Player, Enemy) = (Boxer("Player"), Boxer("Enemy"));
        var mode = new SceneObject("Mode").Add<TestBout>();
        GameModeManager.instance._gameModes = [mode];
        GameManager.instance.Init();
        GameModeManager.instance.Change(mode.ModeId);
        GameManager.ResetForMatch();
        GameManager.roundSystem!.RoundStart(roundSeconds);
        GameManager.SetAutoMode(false);
        GameManager.playing = true;
    }

    public Character Player { get; }

    public Character Enemy { get; }

    /// <summary>What the rules of the bout refuse.</summary>
    public static HashSet<CommandID> Forbidden { get; } = [];

    /// <summary>Of another kind of match than the arcade's.</summary>
    public static MatchRules? Rules { get; set; }

    /// <summary>What was told so far, in its order.</summary>
    public List<T> Listen<T>() where T : struct, IInGameEvent
    {
        var heard = new List<T>();
        InGameEventBusManager.Instance.AddEventSubscribe<T>(heard.Add);
        return heard;
    }

    public void Run(float seconds) => _loop.Step(Frame, (int)MathF.Round(seconds / Frame));

    /// <summary>Steps until it is so, and answers how long that took. It must come within ten seconds.</summary>
    public float Until(Func<bool> isSo)
    {
        var start = Clock.time;
        while (!isSo())
        {
            Assert.That(Clock.time - start, Is.LessThan(10), "It never came");
            _loop.Step(Frame);
        }
        return Clock.time - start;
    }

    public void Dispose()
    {
        GameManager.playing = false;
        Forbidden.Clear();
        Rules = null;
        _loop.Dispose();
        _scenes.Dispose();
        XmlUtil.ReleaseTables();
    }

    internal static Character Boxer(string tag, int level = 10)
    {
        var boxer = new SceneObject(tag) { tag = tag }.Add<Character>();
        var player = new BasePlayerDataBuilder(new MatchUserProfile
        {
            Character_preset_data = new() { Character_id = tag == "Player" ? 1001 : 1006, Main = true },
            StatData = Stats(level),
        }).Build()!;
        (boxer.characterData, boxer.statSystem) = (player.MainCharacterData, player.StatSystem);
        return boxer;
    }

    /// <summary>His own strength, without what slows down the other.</summary>
    static StatData Stats(int level)
    {
        var stats = new StatData();
        for (var type = StatType.POWER_JAB; type <= StatType.RECOVERY; type++)
            stats.UpdateStat(type, level, 0);
        return stats;
    }

    static IEnumerable<AttackAttribute> Punches()
    {
        foreach (var (side, letter) in new[] { (SideType.Left, "L"), (SideType.Right, "R") })
        {
            yield return Punch(AttackType.Jab, 0.20f, 0.35f, 0.55f, 1, 0.30f);
            yield return Punch(AttackType.Hook, 0.50f, 0.75f, 1.10f, 0.7f, 0.21f);
            yield return Punch(AttackType.Uppercut, 0.70f, 1.00f, 1.45f, 0.7f, 0.21f);

            AttackAttribute Punch(AttackType type, float hit, float hitEnd, float length, float dp, float hp) => new()
            {
                _ID = $"{type}_{letter}", _Type = type, _Side = side, _animName = $"{type}_{letter}", _hitAnimName = $"Hit_{type}",
                _HitBeginTime = hit, _HitEndTime = hitEnd, _Duration = length, _DamageDp = dp, _DamageHp = hp,
            };
        }
    }

    /// <summary>The tuning that players meet, so that no test lives on numbers of its own.</summary>
    static void ReadConstants()
    {
        var folder = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(folder, "Korvane.slnx")))
            folder = Path.GetDirectoryName(folder)!;

        foreach (var line in Directory.EnumerateFiles(Path.Combine(folder, "content/tables/ConstantTable")).SelectMany(File.ReadLines))
        {
            if (line.Split('#')[0].Split(':') is [var name, var number] && Enum.TryParse<ConstantsType>(name, out var type)
                && double.TryParse(number, CultureInfo.InvariantCulture, out var value))
                ConstantTable.Items[type] = value;
        }

        // The rest have defaults.
        ConstantTable.Instance.Fill(new());
        Told.FixStrength();
    }

    /// <summary>A match without a graph: a boxer who got up fights on.</summary>
    [Mode(GameType.ArcadeFightMode)]
    sealed class TestBout : FightMode
    {
        public override MatchType matchType => MatchType.ARCADE;

        public override MatchRules rules => Rules ?? base.rules;

        public override bool Refuses(CommandID command) => Forbidden.Contains(command);

        public override void RoundResumeEvent() => GameManager.roundSystem!.RoundResume();

        protected override void RequestGameResult()
        {
        }
    }
}

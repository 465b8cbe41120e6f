using Game.Features.Bosses;
using Game.Features.Bosses.Fight;

namespace Game.Tests.Features.Bosses;

/// <summary>Who meets the boss of the clan, and how his health lasts through his phases.</summary>
public sealed class ClanBossLineUpTests
{
    TestLoop _loop = null!;

    [SetUp]
    public void Begin()
    {
        _loop = new();
        BossBattleTable.Instance.ClanBossBattleDataList.Clear();
        BossBattleTable.Instance.ClanBossBattleDataList.Add(new() { ID = 11, BossHp = 1000, _phaseHPStringList = "100,200" });
    }

    [TearDown]
    public void End()
    {
        BossBattleTable.Instance.ReleaseAll();
        _loop.Dispose();
    }

    [TestCase(1000, 1000, "100,200,700")]
    [TestCase(2000, 2000, "200,400,1400", TestName = "a stronger clan meets him with more in each phase")]
    [TestCase(250, 1000, "100,150", TestName = "little is left: fewer phases come")]
    [TestCase(60, 1000, "60")]
    [TestCase(0, 1000, "100,200,700", TestName = "beaten, he boxes on for whoever has a try left")]
    public void HisHealthLastsThroughHisPhases(long left, long max, string expected)
    {
        var phases = ClanBossBattleFightMode.SetPhases(Enumerable.Range(0, 3).Select(_ => new BossAIPlayerData { Row = new() }), 11, left, max);
        Assert.That(string.Join(",", phases.Select(phase => phase.HealthCustom)), Is.EqualTo(expected));
    }

    /// <summary>A boxer who stands there changes places, or leaves his own. One is lent at a time: the next takes the place of the first.</summary>
    [TestCase("A B C", "A", 0, false, "B C")]
    [TestCase("A B C", "A", 2, false, "C B A")]
    [TestCase("A B C", "D", 1, false, "A D C")]
    [TestCase("A", "D", 2, false, "A D")]
    [TestCase("A B C", "D", 1, true, "D B C")]
    public void PlacesAreTaken(string before, string chosen, int place, bool isLent, string after)
    {
        var boxers = "ABCD".ToDictionary(name => $"{name}", name => new BaseCharacterData(new BasePlayerData(), new() { Character_id = name }));
        var bosses = BossBattleManager.instance;
        bosses.ClanBossUserCharacterDataList.AddRange(before.Split(' ').Select(name => boxers[name]));
        bosses.SetClanBossUserCharacterData(boxers[chosen], place, isLent);
        Assert.That(string.Join(" ", bosses.ClanBossUserCharacterDataList.Select(boxer => $"{(char)boxer.ID}")), Is.EqualTo(after));
    }
}

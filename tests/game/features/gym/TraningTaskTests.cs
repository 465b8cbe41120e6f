namespace Game.Tests.Features;

/// <summary>What each machine of a training did, from what the server answers at its end.</summary>
public sealed class TraningTaskTests
{
    const int Boxer = 1, Bag = 5;

    [OneTimeSetUp]
    public void Fill() => GymTable.Instance.Fill(new()
    {
        items = [new() { TrainingCharacterID = Boxer, MaxPowerJab = 60 }],
        items2 = [new() { Level = 3, RequireExp = 100 }, new() { Level = 4, RequireExp = 150 }, new() { Level = 5, RequireExp = 200 }],
        items3 = [new() { GoodsKind = Bag, Level = 1, GoodsStats = [StatType.POWER_JAB], GoodsStatsCapacity = [60] }],
    });

    [OneTimeTearDown]
    public void Empty() => GymTable.Instance.Release();

    [Test]
    public void TheSameMachineGoesOnWhereItStopped()
    {
        List<SportingGoods> goods = [new() { goods_id = Bag, goods_level = 1, durability = 50 }];
        var tasks = TraningTask.MakeTaskQueue(new(Boxer, [new(Bag, 0), new(Bag, 0)], Jab(3, 80), Jab(5, 30))
        {
            expList = [50, 150], grtList = [1, 1], beforeListSporting = goods, afterListSporting = goods, IsIntensive = false,
        });

        Assert.That(tasks.Select(task => (task.resultLv, task.resultExp, task.isLvUp)), Is.EqualTo(new[] { (4, 30, true), (5, 30, true) }));
        Assert.That(tasks.Select(task => task.endValues), Is.EqualTo(new[] { new[] { 100f, 150f }, [150f, 200f] }));
    }

    static StatData Jab(int level, int exp) => new(initLevel: 0) { [StatType.POWER_JAB] = new() { STAT_ID = (int)StatType.POWER_JAB, STAT_LEVEL = level, STAT_EXP = exp } };
}

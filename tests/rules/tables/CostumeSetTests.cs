namespace Rules.Tests;

public sealed class CostumeSetTests
{
    readonly CostumeSetData _set = new() { CostumeSetID = 1, CostumeSetRairity = 3, CostumeSetMaxLevel = 3 };

    [SetUp]
    public void Build()
    {
        CostumeSetTable.Instance.Release();
        Assert.That(CostumeSetTable.Instance.Build(new(), new CostumeSetContainer
        {
            CostumeSetLevelExpDataList = [.. Enumerable.Range(1, 3).Select(level => new CostumeSetLevelExpData { CostumeSetRairity = 3, CostumeSetLevel = (byte)level, CostumeSetExp = 100 * level })],
        }, UsingFlags.Client, true));
    }

    [TearDown]
    public void Release() => CostumeSetTable.Instance.Release();

    [TestCase(1, 50, 300, 3, 50)]
    [TestCase(1, 50, 1000, 3, 750, Description = "what no level takes stays")]
    [TestCase(3, 20, 1000, 3, 20, Description = "the highest level takes nothing")]
    public void SetsGrowLevelByLevel(int level, int exp, int more, int newLevel, int newExp)
    {
        CostumeSetTable.Instance.GetNextLevelExp(_set, new() { Level = (byte)level, Exp = exp }, more, out var then, out var left);
        Assert.That((then, left), Is.EqualTo((newLevel, newExp)));
    }
}

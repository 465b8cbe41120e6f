using System.Text;
using Engine;
using Rules.Boxes;

namespace Desktop;

/// <summary>Opens a box a thousand times and writes down what was in it, for whoever tunes its chances.</summary>
public sealed class DrawsStage : IStage
{
    public string Name => "draws";

    public void Open()
    {
        StageTables.Need();
        Dummy.Ground();
        new SceneObject("Features").Add<TestFeatures>();
    }
}

/// <summary>What is drawn, and how often.</summary>
public sealed class TestFeaturesData
{
    /// <summary>The box.</summary>
    public int gachaIDX;
    public int repeatCount = 1000;
}

/// <summary>Draws, counts gloves by their stars, and leaves a report in the player's folder.</summary>
public sealed class TestFeatures : SceneComponent
{
    const string Report = "GachaProbabilityResult.txt";
    const int Rarities = 5, Groups = 7;

    static readonly int[] _times = [100, 1000, 10_000];

    readonly TestFeaturesData testFeaturesData = new();
    readonly List<List<int>> GachaItemIdList = [];
    readonly int[] RarityCounts = new int[Rarities];
    List<int> _boxes = [];
    string _result = "";

    /// <summary>The product with which the box is sold; 0 for none.</summary>
    int Sale => BoxProductTable.Items.Values.OfType<BoxSaleData>().Concat(CostumeBoxProductTable.Items.Values).FirstOrDefault(row => row.boxID == testFeaturesData.gachaIDX)?.productID ?? 0;

    protected override void Started()
    {
        _boxes = [.. BoxTable.Items.Keys.Order()];
        testFeaturesData.gachaIDX = _boxes[0];
    }

    protected override void DrawOverlay()
    {
        var at = _boxes.IndexOf(testFeaturesData.gachaIDX);
        if (ScreenOverlay.Button(new(10, 10, 200, 30), $"Box {testFeaturesData.gachaIDX}"))
            testFeaturesData.gachaIDX = _boxes[(at + 1) % _boxes.Count];
        if (ScreenOverlay.Button(new(10, 46, 200, 30), $"{testFeaturesData.repeatCount} times"))
            testFeaturesData.repeatCount = _times[(Array.IndexOf(_times, testFeaturesData.repeatCount) + 1) % _times.Length];
        if (ScreenOverlay.Button(new(10, 82, 200, 30), "Draw"))
            OnGachaProbabilityTest();
        ScreenOverlay.Label(new(230, 16, 800, 600), _result);
    }

    void OnGachaProbabilityTest()
    {
        GachaItemIdList.Clear();
        Array.Clear(RarityCounts);
        var row = BoxTable.Instance.GetBoxData(testFeaturesData.gachaIDX)!;
        for (var i = 0; i < testFeaturesData.repeatCount; i++)
            GachaItemIdList.Add([.. Enumerable.Range(1, Groups).SelectMany(group =>
            {
                var (least, most) = row.GetCounts(group);
                return most < 1 ? [] : BoxTable.Instance.GetRewardItem(row.GroupID, group, RandomSource.main.Range(least, most + 1), end => RandomSource.main.Range(0, end)) ?? [];
            }).Select(reward => reward.ID)]);
        foreach (var id in GachaItemIdList.SelectMany(ids => ids))
            CalcRarityToItemId(id);
        OnSaveGachaLog();
    }

    void CalcRarityToItemId(int id)
    {
        if (GameItemTable.Instance.GetGear(id) is { rarity: >= 1 and <= Rarities } gear)
            RarityCounts[gear.rarity - 1]++;
    }

    void OnSaveGachaLog()
    {
        var text = new StringBuilder()
            .AppendLine($"서버 가챠 ID : {testFeaturesData.gachaIDX}").AppendLine($"서버 가챠 판매 ID : {Sale}")
            .AppendLine($"총 가챠 아이템 갯수 : {GachaItemIdList.Sum(ids => ids.Count)}").AppendLine();
        foreach (var (round, ids) in GachaItemIdList.Index())
            text.AppendLine($"{round + 1} 회차 아이템 ID 목록 : {string.Join(", ", ids)}");
        text.AppendLine();
        for (var stars = 1; stars <= Rarities; stars++)
            text.AppendLine($"{stars}성 글러브 갯수 : {RarityCounts[stars - 1]}");

        var file = Path.Combine(Device.userFolder, Report);
        File.WriteAllText(file, text.ToString());
        var counts = GachaItemIdList.SelectMany(ids => ids).CountBy(id => id).OrderByDescending(count => count.Value).Take(20);
        var lines = counts.Select(count =>
            $"{count.Key} {StringTable.Instance.GetItem(GameItemTable.Instance.GetItemData(count.Key)?.nameID ?? "")}: {count.Value / (double)testFeaturesData.repeatCount:0.000} a box");
        _result = $"{string.Join('\n', lines)}"
            + $"\n\nGloves by stars: {string.Join(" / ", RarityCounts)}\n{file}";
    }
}

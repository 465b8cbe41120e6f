namespace ContentBuilder.Tests.Tables;

public sealed class TableStepTests
{
    const string Key = "the keeper of all tables";

    static T Read<T>(TestCheckout checkout) where T : class =>
        XmlUtil.DecryptDeserialize<T>(Path.Combine(checkout.Folder, ".built/files/tables", XmlUtil.FileNameOf(typeof(T), "ffs")), Key)!;

    [Test]
    public void EveryNotationGivesItsRows()
    {
        using var checkout = new TestCheckout
        {
            ["content/tables/key.txt"] = Key + "\n",
            ["content/tables/ConstantTable.yaml"] = "RoundCount: 5\nMaxGold: 2500",
            ["content/tables/CountryTable.yaml"] = """
                Countries: |
                  # the first ones
                  Country | Locale

                  KR      | ko
                  US      | ""
                """,
            ["content/tables/LevelTable.yaml"] = """
                - level: 1
                - each: { n: 2..4 }
                  level: = n
                  requireExp: = 100 * (n - 1) ^ 2 + floor(n / 2)
                - |
                  level | maxAp
                  5     | 9
                - each:
                    league: |
                      first | ap
                      10    | 1
                      20    | 2
                    n: 0..1
                  level: = first + n
                  maxAp: = ap
                """,
            ["content/tables/en_USTable/a.yaml"] = "Common_OK: OK",
            ["content/tables/en_USTable/b.yaml"] = """
                Common_Wins: "{0} of {1} # wins"
                Common_Name: "{0:one|many} for {1}"
                """,
            ["content/tables/ko_KRTable/a.yaml"] = "common_ok: 확인\nCommon_Draws: 무승부\nCommon_Name: \"{0}\"",
        };

        var report = checkout.Build(new TableStep(), new TableFolderStep(), new EmptyTableStep());

        Assert.That(report.Faults, Is.EquivalentTo(new[] { "ko_KRTable: there is no text 'Common_Wins'", "en_USTable: there is no text 'Common_Draws', which ko_KR has",
            "ko_KRTable: the text 'Common_Name' has the places '0', in English '0 1'" }));
        Assert.That(Read<ConstantContainer>(checkout).items.Select(row => (row.Type, row.Value)),
            Is.EqualTo(new[] { (ConstantsType.RoundCount, 5.0), (ConstantsType.MaxGold, 2500.0) }));
        Assert.That(Read<CountryContainer>(checkout).items.Select(row => (row.CountryCode, row.LocaleCode)), Is.EqualTo(new[] { ("KR", "ko"), ("US", "") }));
        Assert.That(Read<LevelContainer>(checkout).items.Select(row => (row.level, row.requireExp, row.maxAp)),
            Is.EqualTo(new[] { (1, 0, 0), (2, 101, 0), (3, 401, 0), (4, 902, 0), (5, 0, 9), (10, 0, 1), (11, 0, 1), (20, 0, 2), (21, 0, 2) }));
        Assert.That(Read<en_USContainer>(checkout).Items.Select(row => row.Item), Is.EqualTo(new[] { "OK", "{0} of {1} # wins", "{0:one|many} for {1}" }));
        Assert.That(Read<ko_KRContainer>(checkout).Items.Select(row => row.Item), Is.EqualTo(new[] { "확인", "무승부", "{0}", "{0} of {1} # wins" }), "what nobody has translated is English");
        Assert.That(Read<fr_FRContainer>(checkout).Items, Has.Count.EqualTo(3));
        Assert.That(Read<MailContainer>(checkout).items, Is.Empty, "a table that nobody wrote");
    }

    [TestCase("LevelTable", "- lvel: 1", "LevelTable.yaml:1 LevelData has no column 'lvel'; nearest: level")]
    [TestCase("LevelTable", "- level: 1\n- level: one", "LevelTable.yaml:2 'one' can't be 'level'")]
    [TestCase("LevelTable", "LevelExp: |\n  level | maxAp\n\n  1 | 2 | 3", "LevelTable.yaml:4 3 cells stand below 2 columns")]
    [TestCase("LevelTable", "- each: { n: 1..2 }\n  level: = n + m", "LevelTable.yaml:2 'n + m' can't be computed: what is 'm'?")]
    [TestCase("PushTable", "PushControl: [ { PushType: AdminPush } ]", "PushTable.yaml:1 'AdminPush' can't be 'PushType', which is a NotificationGroupItemType; nearest: Admin_Push")]
    [TestCase("LevlTable", "- level: 1", "there is no table 'LevlTable'; nearest: LevelTable")]
    public void AFaultNamesItsPlace(string table, string yaml, string fault)
    {
        using var checkout = new TestCheckout { ["content/tables/key.txt"] = Key, [$"content/tables/{table}.yaml"] = yaml };

        Assert.That(checkout.Build(new TableStep()).Faults, Has.Some.Contains(fault));
    }
}

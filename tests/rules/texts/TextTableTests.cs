namespace Rules.Tests.Texts;

[NonParallelizable]
public sealed class TextTableTests
{
    TestTables _tables = null!;

    [SetUp]
    public void Start()
    {
        _tables = new();
        StringTable.Language = LangId.en_US;
    }

    [TearDown]
    public void End() => _tables.Dispose();

    [Test]
    public void TextsAreFoundWhateverTheirCase()
    {
        _tables.Build(StringTable.Instance, new StringContainer
        {
            Items = { [LangId.en_US] = [new() { Key = "Common_Jab_Name", Item = @"Left\nor right {0} {1}" }] },
        });

        Assert.That(StringTable.Instance.GetItem("common_jab_name"), Does.StartWith("Left\nor right"));
        Assert.That(StringTable.Instance.Format("Common_Jab_Name", 1), Is.Null, "a value is missing");
        Assert.That((StringTable.Instance.GetItem("None"), StringTable.Instance.GetItem("Common_Jab_Name", LangId.de_DE)), Is.EqualTo(("[ERROR]", "[ERROR]")));
    }

    [TestCase(1, "Fight once on 1 day")]
    [TestCase(2, "Fight twice on 2 days")]
    [TestCase(0, "Fight 0 times on 0 days")]
    [TestCase(1200, "Fight 1,200 times on 1,200 days")]
    [TestCase("3", "Fight 3 times on 3 days")]
    public void OneIsSaidOtherwiseThanMany(object count, string expected)
    {
        _tables.Build(StringTable.Instance, new StringContainer { Items = { [LangId.en_US] = [new() { Key = "Goal", Item = "Fight {0:once|twice|# times} on {0} {0:day|days}" }] } });

        Assert.That(StringTable.Instance.Format("Goal", count), Is.EqualTo(expected));
    }

    [TestCase("a BAD bad word", "a *** *** word")]
    [TestCase("xax", "*a*")]
    [TestCase("fine", "fine")]
    public void BannedWordsAreMasked(string text, string masked)
    {
        _tables.Build(BannedWordTable.Instance, new BannedWordContainer { Items = ["bad", "x", "", "bad"] });

        Assert.That(BannedWordTable.Instance.Count, Is.EqualTo(2));
        Assert.That(BannedWordTable.Instance.Replace(text, '*'), Is.EqualTo(masked));
        Assert.That(BannedWordTable.Instance.ContainsBannedWord(text), Is.EqualTo(text != masked));
    }

    /// <summary>What players write for others: whatever hides is gone before anybody looks for words.</summary>
    [TestCase("Larsen of Marseille", "Larsen of Marseille")]
    [TestCase("An arse, an ARSE!", "An ****, an ****!")]
    [TestCase("[00ff00]You a\u200Brse\uFEFF", "(00ff00)You ****")]
    [TestCase(" \u200B\u3164\u200D ", "")]
    [TestCase("Two\nlines\u0007 👨‍🦱 می‌روم", "Two\nlines 👨‍🦱 می‌روم")]
    [TestCase("\n1\n2\n3\n4\n5\n", "1\n2\n3\n4 5")]
    [TestCase("x\u0301\u0302\u0303\u0304\u0305y\u0301", "x\u0301\u0302\u0303y\u0301")]
    public void WhatPlayersWriteIsCleaned(string text, string clean)
    {
        _tables.Build(BannedWordTable.Instance, new BannedWordContainer { Items = [" arse "] });

        Assert.That(PlayerTexts.Clean(text), Is.EqualTo(clean));
    }

    [Test]
    public void ConstantsHaveDefaults()
    {
        var report = _tables.Build(ConstantTable.Instance, new ConstantContainer
        {
            items = [new() { TypeName = "RoundCount", Value = 5 }, new() { TypeName = "MaxGold", Value = 2500 }, new() { TypeName = "Foo", Value = 1 }],
        });

        Assert.That(report, Is.EqualTo("""
            <color=#ffff00ff>Build Warning: Undefine Type - Foo(ConstantTable.xml)</color>
            Build Success : ConstantTable.xml, 123 items

            """));
        Assert.That((ConstantTable.Instance[ConstantsType.RoundCount], ConstantTable.Instance[ConstantsType.RoundTime]), Is.EqualTo((5.0, 60.0)));
    }

    [Test]
    public void ADoubledConstantLeavesAMatchItsRounds()
    {
        var report = _tables.Build(ConstantTable.Instance, new ConstantContainer { items = [new() { TypeName = "MaxGold" }, new() { TypeName = "MaxGold" }] });

        Assert.That(report, Does.Contain("Type:MaxGold is Duplicate!"));
        Assert.That(ConstantTable.Instance[ConstantsType.RoundCount], Is.EqualTo(3));
    }
}

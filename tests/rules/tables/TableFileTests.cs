using System.Reflection;

namespace Rules.Tests.Tables;

[NonParallelizable]
public sealed class TableFileTests
{
    static readonly CountryContainer _countries = new()
    {
        items = [new() { CountryCode = "KR", LocaleCode = "ko" }, new() { CountryCode = "US", LocaleCode = "en" }],
    };

    /// <summary>Of the texts only those of the player's language are read.</summary>
    static readonly int _all = XmlUtil.GetTableClasses(UsingFlags.Client).Count(type => type.GetCustomAttribute<StringOptionAttribute>() is null or { Language: LangId.en_US });

    [Test]
    public void AWholeSetOfTablesIsReadAndBuilt()
    {
        using var folder = new TableFolder(_countries);

        var report = folder.Load();

        Assert.That(Count(report, "Deserialize Success"), Is.EqualTo(_all));
        Assert.That(XmlUtil.Faults, Is.Empty);
        Assert.That(CountryTable.Instance.GetAllCountries().Select(row => (row.CountryCode, row.LocaleCode)), Is.EqualTo(new[] { ("KR", "ko"), ("US", "en") }));
        Assert.That(CountryTable.Instance["DE"], Is.Null);

        // Reading them again must not double anything.
        folder.Load();
        Assert.That((CountryTable.Instance.Count, XmlUtil.Faults.Count), Is.EqualTo((2, 0)));
    }

    /// <summary>A table that is missing in the list of files is empty, and whatever it promises never comes.</summary>
    [Test]
    public void EveryTableIsRead()
    {
        var all = typeof(TableContainer).Assembly.GetTypes().Where(type => !type.IsAbstract && type.IsSubclassOf(typeof(TableContainer))
            && type.GetCustomAttribute<XmlOptionAttribute>() is { IgnoreSerialize: false } option && (option.UsingAttr & UsingFlags.All) != 0);
        Assert.That(XmlUtil.GetTableClasses(UsingFlags.All), Is.SupersetOf(all));
    }

    [Test]
    public void EveryStepOfTheBuildAnswers()
    {
        using var folder = new TableFolder();
        folder.Load();

        using var steps = XmlUtil.TableBuildAllAsync(new StringBuilder(), checkValidity: false);
        var answers = new List<bool>();
        while (steps.MoveNext())
            answers.Add(steps.Current);

        Assert.That(answers, Is.Not.Empty.And.All.True);
    }

    [TestCase("missing", "CountryTable.ffs: it is missing")]
    [TestCase("cut", "CountryTable.ffs: it is damaged")]
    [TestCase("huge", "CountryTable.ffs: it is damaged: it can't be as long as it says")]
    [TestCase("endless", "CountryTable.ffs: it is damaged: it can't be as long as it says")]
    [TestCase("newer", "CountryTable.ffs: it begins with 'LandTable'")]
    [TestCase("noise", "CountryTable.ffs: it is damaged")]
    public void AFaultyFileIsNamed(string fault, string expected)
    {
        using var folder = new TableFolder(_countries);
        var file = folder.FileOf(typeof(CountryContainer), "ffs");
        var bytes = File.ReadAllBytes(file);
        using var cipher = XmlUtil.CreateEncryptAlgorithm(TableFolder.Key);
        switch (fault)
        {
            case "missing": File.Delete(file); break;
            case "cut": File.WriteAllBytes(file, bytes[..^9]); break;
            case "huge": File.WriteAllBytes(file, [0xff, 0xff, 0xff, 0x7f, .. bytes[4..]]); break;
            case "endless": File.WriteAllBytes(file, XmlUtil.Encrypt(XmlUtil.CompressGZip(new byte[40 << 20]), cipher)); break;
            case "newer": File.WriteAllBytes(file, XmlUtil.Encrypt(XmlUtil.CompressGZip("<LandTable/>"u8.ToArray()), cipher)); break;
            case "noise": File.WriteAllBytes(file, [.. bytes[..20], .. Enumerable.Repeat((byte)7, bytes.Length - 20)]); break;
        }

        var report = folder.Load();

        Assert.That(XmlUtil.Faults, Has.Count.EqualTo(1).And.All.StartsWith(expected));
        Assert.That(Count(report, "Deserialize Success"), Is.EqualTo(_all - 1));
        Assert.That(CountryTable.Instance.Count, Is.Zero);
    }

    [Test]
    public void WithoutTheWholeKeyNothingOpens()
    {
        using var folder = new TableFolder();

        folder.Load("0123456789abcdef0123456");

        Assert.That(XmlUtil.Faults, Has.Count.EqualTo(_all));
    }

    [Test]
    public void AllCoresReadTheSame()
    {
        using var folder = new TableFolder(_countries);

        XmlUtil.ParallelDecryptDeserializeAll(folder.Path, "ffs", UsingFlags.Client, TableFolder.Key, out var message);

        Assert.That(Count($"{message}", "Deserialize Success"), Is.EqualTo(_all));
        Assert.That(((CountryContainer)XmlUtil.GetContainer(typeof(CountryContainer))!).items, Has.Count.EqualTo(2));
    }

    [Test]
    public void PackedFilesHaveTheLengthsThatOthersExpect()
    {
        using var cipher = XmlUtil.CreateEncryptAlgorithm(TableFolder.Key);

        Assert.That(XmlUtil.Encrypt(new byte[95], cipher), Has.Length.EqualTo(100));
        Assert.That(XmlUtil.Encrypt(new byte[96], cipher), Has.Length.EqualTo(108));
        Assert.That(XmlUtil.DecompressGZip(XmlUtil.CompressGZip([])), Is.Empty);
    }

    static int Count(string report, string line) => report.Split(line).Length - 1;
}

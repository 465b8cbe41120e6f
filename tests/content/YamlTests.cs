namespace ContentBuilder.Tests;

public sealed class YamlTests
{
    [Test]
    public void ValuesKeepTheirOrderAndLinesWhenTheyWereBuilt()
    {
        var value = Yaml.Read("""
            # a comment
            Popup:
              size: [560, 496]
              title: { label: Block 28, text: "[b]007", at: }
            Other: yes
            """, "popups.yaml");
        using var stream = new MemoryStream();
        value.Write(new(stream));

        var read = DataValue.Read(new("x", stream.ToArray()));

        Assert.That(read.ToString(), Is.EqualTo("{Popup: {size: [560, 496], title: {label: Block 28, text: [b]007, at: }}, Other: yes}"));
        Assert.That(read["Popup"]!["title"]!["text"]!.Fault("odd").Message, Is.EqualTo("popups.yaml:4 odd"));
        Assert.That(read["Other"]!.place, Is.EqualTo("popups.yaml:5"));
    }

    [TestCase("a: 1\nb: [1, 2\nc: 3", "x.yaml:2")]
    [TestCase("a: 1\nb: 2\na: 3", "x.yaml:3 'a' stands here twice")]
    [TestCase("a: *b", "x.yaml:1 quote texts that begin with & or *")]
    public void MistakesAreNamedWithTheirLine(string text, string fault) =>
        Assert.That(() => Yaml.Read(text, "x.yaml"), Throws.TypeOf<ContentException>().With.Message.StartsWith(fault));
}

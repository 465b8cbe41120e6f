namespace Rules.Tests.Tables;

public sealed class TableXmlTests
{
    public class Thing
    {
        [Column("ID")] public int id;
        public string name = "nobody";
    }

    public sealed class Boxer : Thing
    {
        public AttackType punch;
        public List<AttackType> moves = [];
        public DisableUpgrade bars;
        public bool tall;
        public float reach;
        public DateTime born;
        public List<int> scores = [];
        public Thing? coach;
        [Rows("Friends", "Friend")] public List<Thing> friends = [];
        [Rows(null, "Word")] public List<string> words = [];
        [NotInFile] public int secret = 5;
    }

    public sealed class GymContainer : TableContainer
    {
        public List<Boxer> boxers = [];
    }

    [Test]
    public void AContainerComesBackAsItWas()
    {
        var gym = new GymContainer
        {
            boxers =
            [
                new()
                {
                    id = 3, name = "Ré <\"x\">", punch = AttackType.Hook, bars = DisableUpgrade.DisableLevelup | DisableUpgrade.DisableCombine,
                    tall = true, reach = 1.5f, born = new DateTime(2000, 2, 3, 4, 5, 6), scores = [1, -2], coach = new() { id = 9 },
                    friends = [new() { id = 1 }, new() { id = 2, name = "" }], words = ["a b", "c"],
                },
                new(),
            ],
        };

        var document = TableXml.Write(gym);
        var again = (GymContainer)TableXml.Read(typeof(GymContainer), new MemoryStream(document));

        Assert.That(TableXml.Write(again), Is.EqualTo(document));
        Assert.That(again.boxers[0].bars, Is.EqualTo(gym.boxers[0].bars));
        Assert.That(again.boxers[0].friends[1].name, Is.Empty);
        Assert.That(Encoding.UTF8.GetString(document), Does.Contain("""<Data ID="3" name="Ré &lt;&quot;x&quot;&gt;" punch="Hook" bars="DisableLevelup DisableCombine" """));
    }

    [Test]
    public void WhatNobodyKnowsIsSkipped()
    {
        const string Document = """
            <?xml version="1.0"?><GymTable new="1"><!-- x --><rings><Data><deep/></Data>text</rings>
            <boxers new="2"><Data ID="4" hat="red" scores="20,4,x,7"><hat>red</hat><Word>x</Word></Data><Other ID="5"/><Data/></boxers></GymTable>
            """;

        var gym = (GymContainer)TableXml.Read(typeof(GymContainer), new MemoryStream(Encoding.UTF8.GetBytes(Document)));

        Assert.That(gym.boxers.Select(boxer => (boxer.id, boxer.name)), Is.EqualTo(new[] { (4, "nobody"), (0, "nobody") }));
        Assert.That(gym.boxers[0].words, Is.EqualTo(new[] { "x" }));
        Assert.That(gym.boxers[0].scores, Is.EqualTo(new[] { 20, 4, 7 }), "one odd piece costs itself");
    }

    /// <summary>A table of a newer version of the game: only what this one does not know is missing.</summary>
    [Test]
    public void WhoeverAsksForItGetsTheRowsThatHeKnows()
    {
        const string Document = """
            <GymTable><boxers><Data ID="1"><Friends><Friend ID="7"/></Friends></Data><Data ID="2" punch="Kick"><Friends><Friend ID="8"/></Friends></Data>
            <Data ID="3" moves="Jab,Kick, Hook"/></boxers></GymTable>
            """;

        var skipped = new List<string>();
        var gym = (GymContainer)TableXml.Read(typeof(GymContainer), new MemoryStream(Encoding.UTF8.GetBytes(Document)), skipped.Add);

        Assert.That(gym.boxers.Select(boxer => boxer.id), Is.EqualTo(new[] { 1, 3 }));
        Assert.That(gym.boxers[1].moves, Is.EqualTo(new[] { AttackType.Jab, AttackType.Hook }));
        Assert.That(skipped.Single(), Does.Contain("'Kick' can't be 'punch'"));
    }

    [TestCase("""<GymTable><boxers><Data punch="Kick"/></boxers></GymTable>""", "'Kick' can't be 'punch'")]
    [TestCase("""<GymTable><boxers><Data ID="99999999999"/></boxers></GymTable>""", "can't be 'ID'")]
    [TestCase("""<GymTable><boxers><Data tall="yes"/></boxers></GymTable>""", "'yes' can't be 'tall'")]
    [TestCase("""<GymTable><boxers>""", "it is damaged")]
    [TestCase("""<!DOCTYPE GymTable [<!ENTITY x SYSTEM "file:///etc/passwd">]><GymTable/>""", "it is damaged")]
    public void AMisfitSpoilsTheDocument(string document, string reason) => Assert.That(
        () => TableXml.Read(typeof(GymContainer), new MemoryStream(Encoding.UTF8.GetBytes(document))),
        Throws.InstanceOf<TableException>().With.Message.Contains(reason));
}

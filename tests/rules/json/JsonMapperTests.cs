namespace Rules.Tests.Json;

public sealed class JsonMapperTests
{
    enum Side { Left, Right = 3 }

    class Person
    {
        [JsonAttrib(Name = "NAME")] public string? Name { get; set; }
        [JsonAttrib(Name = "NICK", NullValueIgnore = true)] public string? Nick { get; set; }
        [JsonAttrib(Name = "FLAGS")] public Dictionary<int, bool>? Flags { get; set; }
        [JsonAttrib(Name = "SIDES")] public Dictionary<Side, long>? Sides { get; set; }
        public int Secret { get; set; } = 7;
    }

    sealed class Boxer : Person
    {
        [JsonAttrib(Name = "LEVEL")] public int Level { get; set; }
        [JsonAttrib(Name = "RATE")] public double Rate { get; set; }
        [JsonAttrib(Name = "REACH")] public float Reach { get; set; }
        [JsonAttrib(Name = "BORN")] public DateTime Born { get; set; }
        [JsonAttrib(Name = "REST")] public TimeSpan Rest { get; set; }
        [JsonAttrib(Name = "SIDE")] public Side Side { get; set; }
        [JsonAttrib(Name = "RIVALS")] public List<Person?>? Rivals { get; set; }
        [JsonAttrib(Name = "SCORES")] public short[]? Scores { get; set; }
        [JsonAttrib(Name = "REWARD_AMOUNT")] public int _amount;
    }

    [Test]
    public void ARecordComesBackAsItWas()
    {
        var boxer = new Boxer
        {
            Name = "\"Ré\"\\\t", Level = 5, Rate = 5, Reach = 0.5f, Born = new DateTime(2000, 1, 1), Rest = TimeSpan.FromSeconds(2),
            Side = Side.Right, Flags = new() { [1] = true, [5] = false }, Sides = new() { [Side.Right] = 9 },
            Rivals = [new Person { Name = "x" }, null], Scores = [1, -2], _amount = 3,
        };

        var text = JsonMapper.ToJson(boxer);

        Assert.That(text, Is.EqualTo(
            """
            {"LEVEL":5,"RATE":5.0,"REACH":0.5,"BORN":630822816000000000,"REST":20000000,"SIDE":3,
            "RIVALS":[{"NAME":"x","FLAGS":null,"SIDES":null},null],"SCORES":[1,-2],
            "NAME":"\"R\u00E9\"\\\t","FLAGS":{"1I":true,"5I":false},"SIDES":{"3I":9},"REWARD_AMOUNT":3}
            """.Replace("\n", "")));
        Assert.That(JsonMapper.ToJson(JsonMapper.ToObject<Boxer>(text)), Is.EqualTo(text));
    }

    [TestCase("7", 7)]
    [TestCase("7.5", 8)]
    [TestCase("8.5", 8)]
    [TestCase("\"7\"", 7)]
    [TestCase("true", 1)]
    [TestCase("'7' // so says the coach", 7)]
    public void AWholeNumberTakesWhateverCanBeOne(string text, int expected) =>
        Assert.That(JsonMapper.ToObject<Boxer>($"{{\"LEVEL\":{text}\n}}")!.Level, Is.EqualTo(expected));

    [TestCase("""{"RATE":5}""", "Can't assign value '5'")]
    [TestCase("""{"LEVEL":null}""", "Can't assign null")]
    [TestCase("""{"LEVEL":4294967296}""", "LEVEL")]
    [TestCase("""{"LEVEL":[1]}""", "can't act as an array")]
    [TestCase("""{"NAME":5}""", "Can't assign value '5'")]
    [TestCase("""{"FLAGS":{"7L":true}}""", "7L")]
    [TestCase("""{"FLAGS":{"7I":true,"07I":true}}""", "7I")]
    [TestCase("""{"LEVEL":5""", "proper JSON")]
    [TestCase("""{"LEVEL" 5}""", "Invalid token '5'")]
    [TestCase("""{"LEVEL":5} x""", "Invalid token 'x'")]
    [TestCase("""{"LEVEL":five}""", "Invalid character 'f'")]
    public void AMisfitIsRefused(string text, string reason) =>
        Assert.That(() => JsonMapper.ToObject<Boxer>(text), Throws.TypeOf<JsonException>().With.Message.Contains(reason));

    /// <summary>A server packs twenty million values into 260 KB, and they fill 3 GB.</summary>
    [TestCase("[],", 1_000_000, "too many values")]
    [TestCase("[", 10_000, "too deeply")]
    public void ATextWithoutEndIsLeft(string part, int times, string reason) =>
        Assert.That(() => JsonMapper.ToObject($"[{string.Concat(Enumerable.Repeat(part, times))}"), Throws.TypeOf<JsonException>().With.Message.Contains(reason));

    [Test]
    public void UnknownKeysAreSkippedAndMembersAnswerToBothNames()
    {
        var boxer = JsonMapper.ToObject<Boxer>("""{"new":{"deep":[{"a":[1,"]"]}]},"Secret":1,"_amount":4,"REACH":2}""")!;

        Assert.That((boxer._amount, boxer.Secret, boxer.Reach), Is.EqualTo((4, 7, 2f)));
    }

    /// <summary>Anybody may send such a text, and an exhausted stack ends the whole server.</summary>
    [TestCase(typeof(JsonData))]
    [TestCase(typeof(Boxer))]
    public void NobodyNestsWithoutEnd(Type type) =>
        Assert.That(() => JsonMapper.ToObject("{\"x\":" + new string('[', 1_000_000), type), Throws.TypeOf<JsonException>());

    [Test]
    public void ARatioOfNothingCostsNoRequest() => Assert.That(JsonMapper.ToJson(0.0 / 0.0), Is.EqualTo("0.0"));

    [Test]
    public void ATreeKnowsTheKindsOfItsValues()
    {
        var tree = JsonMapper.ToObject("""[1, 2.5, "x", null, {"a":4294967301}]""")!;

        Assert.That(tree.Select(node => node?.Type), Is.EqualTo(new JsonType?[] { JsonType.Long, JsonType.Double, JsonType.String, null, JsonType.Object }));
        Assert.That((int)tree[4]!["a"], Is.EqualTo(5));
        Assert.That(tree[4]!["b"], Is.Null);
        Assert.That(() => tree["a"], Throws.InvalidOperationException);
        Assert.That(tree.ToJson(), Is.EqualTo("""[1,2.5,"x",null,{"a":4294967301}]"""));
    }

    [Test]
    public void RecordsSurviveInsideATree()
    {
        var tree = new JsonData();
        tree.AddObject("people", new List<Person> { new() { Name = "a" }, new() { Name = "b" } });
        tree.AddObject("sides", new Dictionary<Side, short> { [Side.Right] = 2 });
        tree["level"] = 7;

        tree = JsonMapper.ToObject(tree.ToJson())!;

        Assert.That(tree["people"]![0]!.Type, Is.EqualTo(JsonType.String));
        Assert.That(tree.GetValue<List<Person>>("people")!.Select(person => person.Name), Is.EqualTo(new[] { "a", "b" }));
        Assert.That(tree.GetValue<Dictionary<Side, short>>("sides"), Is.EqualTo(new Dictionary<Side, short> { [Side.Right] = 2 }));
        Assert.That((tree.GetValue<int>("level"), tree.GetValue<short>("level"), tree.GetValue<int>("none")), Is.EqualTo((7, (short)7, 0)));
    }

    [Test]
    public void AnswersAreReadWhateverIsMissing()
    {
        var answer = JsonMapper.ToObject("""{"ONE":{"NAME":"a"},"TWO":[{"NAME":"a"},{"NAME":"b"}],"N":7}""");

        Assert.That(answer.ToObject<Person>("ONE")!.Name, Is.EqualTo("a"));
        Assert.That(answer.ToObject<List<Person>>("TWO"), Has.Count.EqualTo(2));
        Assert.That(answer.ToObject<long>("N"), Is.EqualTo(7));
        Assert.That(answer.ParseArray<Person>("ONE"), Has.Count.EqualTo(1));
        Assert.That(answer.ParseArray<Person>("TWO"), Has.Count.EqualTo(2));
        Assert.That(answer.ParseArray<Person>("THREE"), Is.Null);
        Assert.That(((JsonData?)null).GetValue<int>("N"), Is.Zero);
    }

    [Test]
    public void ARegisteredEnumerationArrivesByName()
    {
        JsonExtension.RegisterEnumValueMapper<Side>();

        Assert.That(JsonMapper.ToObject<List<Side>>("""["Right","Wrong",3]"""), Is.EqualTo(new[] { Side.Right, Side.Left, Side.Right }));
    }
}

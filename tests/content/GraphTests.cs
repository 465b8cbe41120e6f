using Engine.Tests;

namespace ContentBuilder.Tests;

public sealed class GraphTests
{
    const string Graphs = """
        folder: graphs
        Match:
          variables: { round: 0, targetMode: object, animName: "" }
          start: Menu
          always: { ko: KO, gameResult: Result }
          states:
            Menu:   { roundReady: Ready }
            Ready:  { do: [call: OnPlayerReady], continue: Count }
            Count:  { do: [call: "OnRoundCountNotify($round, 2)", wait: 2.5], FINISHED: Notify }
            Notify: { do: [{ set: { round: 2 } }, { if: $round > 1, then: gameResult, else: ko }] }
            KO:     {}
            Result: { do: [{ Mark: first, frames: 2 }, { Mark: second, after: true }, { Mark: third }], FINISHED: Menu }
        Circle:
          start: A
          states:
            A: { do: { send: on }, on: B }
            B: { do: { send: on }, on: A }
        """;

    /// <summary>What the game puts beside its graph.</summary>
    public sealed class Referee : SceneComponent
    {
        [Runtime] public List<string> heard = [];

        void OnPlayerReady()
        {
            heard.Add(sceneObject.Get<StateGraph>()!.stateName);
            sceneObject.SendToGraphs("continue");
            heard.Add(sceneObject.Get<StateGraph>()!.stateName);
        }

        void OnRoundCountNotify(int round, float seconds) => heard.Add($"count {round} {seconds}");
    }

    public sealed class Mark : GraphAction
    {
        [Chief] public GraphValue<string> text;
        public int frames;
        int _left;

        public override void OnEnter()
        {
            owner.Get<Referee>()!.heard.Add(text.value);
            _left = frames;
            if (_left == 0)
                Finish();
        }

        public override void EachFrame()
        {
            if (--_left == 0)
                Finish();
        }

        public override void OnExit() => owner.Get<Referee>()!.heard.Add($"-{text.value}");
    }

    TestCheckout _checkout = null!;
    TestLoop _loop = null!;

    [TearDown]
    public void TidyUp()
    {
        _loop.Dispose();
        _checkout.Dispose();
    }

    (StateGraph graph, List<string> heard) Start(string name)
    {
        _checkout = new() { ["content/graphs/match.yaml"] = Graphs, ["content/globals.yaml"] = "gameManager: object" };
        var report = _checkout.Build();
        _loop = new(new() { contentFolder = report.Folder });
        Assert.That(report.Faults.Concat(ContentCheck.Run()), Is.Empty);

        var owner = new SceneObject("Match");
        var referee = owner.Add<Referee>();
        var graph = owner.Add<StateGraph>();
        graph.plan = AssetLoader.Load<GraphPlan>("Graphs/" + name);
        return (graph, referee.heard);
    }

    [Test]
    public void AnEventActsWithinTheCallAndWaitsForTheActionsOfTheNewState()
    {
        var (graph, heard) = Start("Match");
        graph.SendEvent("roundReady");      // waits for the start
        Assert.That(graph.stateName, Is.Empty);

        _loop.Step();

        Assert.That(graph.stateName, Is.EqualTo("Count"));
        Assert.That(heard, Is.EqualTo(new[] { "Ready", "Ready", "count 0 2" }));
        graph.SendEvent("Ko");              // letter case counts
        graph.SendEvent("roundReady");      // not from here
        Assert.That((graph.stateName, graph.Defines("ko"), graph.Defines("Ko")), Is.EqualTo(("Count", true, false)));
    }

    [Test]
    public void AStateEndsWhenAllItsActionsAreDone()
    {
        var (graph, heard) = Start("Match");
        _loop.Step();
        graph.SendEvent("roundReady");
        heard.Clear();

        _loop.Step(0.5f, 4);
        Assert.That(graph.stateName, Is.EqualTo("Count"));
        _loop.Step(0.5f);

        Assert.That(graph.stateName, Is.EqualTo("Result"));
        Assert.That(graph.variables.TryGet("round", out int round) && round == 2);
        Assert.That(heard, Is.EqualTo(new[] { "first" }));
        _loop.Step(0.1f, 3);
        Assert.That(heard, Is.EqualTo(new[] { "first", "second", "third", "-first", "-second", "-third" }));
        Assert.That(graph.stateName, Is.EqualTo("Menu"));
    }

    [Test]
    public void AGraphThatIsOffHearsNothingAndStartsAnewWithItsVariables()
    {
        var (graph, _) = Start("Match");
        _loop.Step();
        graph.SendEvent("ko");
        Assert.That(graph.stateName, Is.EqualTo("KO"));
        Assert.That((graph.variables.Set("round", 3), graph.variables.Set("round", 3f), graph.variables.Set("rounds", 3)), Is.EqualTo((true, false, false)));

        graph.enabled = false;
        graph.SendEvent("gameResult");
        Assert.That(graph.stateName, Is.Empty);
        graph.enabled = true;

        Assert.That(graph.stateName, Is.EqualTo("Menu"));
        Assert.That(graph.variables.TryGet("round", out int round) && round == 3);
        Assert.That(StateGraph.globals.Set<SceneObject?>("gameManager", graph.sceneObject));
    }

    [Test]
    public void AGraphThatRunsInCirclesIsSwitchedOff()
    {
        var (graph, _) = Start("Circle");

        _loop.Step();

        Assert.That(graph.enabled, Is.False);
        Assert.That(Log.TakeErrors(), Is.EqualTo(new[] { "The graph Circle of '/Match' runs in circles: A, B, A, B, A, B, A, B, A, B" }));
    }

    [TestCase("continue: Count", "continue: Cont", "match.yaml:8 Match: there is no state Cont; nearest: Count")]
    [TestCase("$round > 1", "$rond > 1", "match.yaml:10 there is no variable $rond; nearest: round")]
    [TestCase("wait: 2.5", "wat: 2.5", "match.yaml:9 there is no GraphAction 'wat'; nearest: wait")]
    public void TheCheckNamesMistakes(string right, string wrong, string fault)
    {
        _checkout = new() { ["content/graphs/match.yaml"] = Graphs.Replace(right, wrong) };
        _loop = new(new() { contentFolder = _checkout.Build().Folder });

        Assert.That(ContentCheck.Run(), Is.EqualTo(new[] { fault }));
    }
}

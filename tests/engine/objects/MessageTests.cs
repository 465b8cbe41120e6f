namespace Engine.Tests;

public sealed class MessageTests
{
    class Listener : SceneComponent
    {
        [Runtime] public string heard = "";
        void Ring(int times) => heard += $"base{times} ";
        void Plain() => heard += "plain ";
        protected virtual void OnClick() => heard += "never ";
    }

    sealed class Child : Listener
    {
        void Ring(string text) => heard += $"{text} ";
        protected override void OnClick() => heard += "click ";
        void Fail() => throw new InvalidOperationException("failed");
    }

    [Test]
    public void AMessageFindsTheMethodThatTakesItsArgument()
    {
        using var loop = new TestLoop();
        var child = new SceneObject("Bell").Add<Child>();

        Assert.That(child.Send("Ring", 2) + child.Send("Ring", "text") + child.Send("Plain", 3f) + child.Send("OnClick"), Is.EqualTo(4));
        Assert.That(child.heard, Is.EqualTo("base2 text plain click "));
        Assert.That(child.Send("Ring") + child.Send("Destroy") + child.Send("StopRoutines"), Is.Zero, "the engine's own calls are closed");

        child.Send("Fail");
        Assert.That(Log.TakeErrors(), Has.Length.EqualTo(1).And.All.Contains("failed"));
    }

    [Test]
    public void ARequiredMessageWithoutAListenerIsAnError()
    {
        using var loop = new TestLoop();
        var node = new SceneObject("Node");

        Assert.That(node.Send("Nope"), Is.Zero);
        Assert.That(Log.TakeErrors(), Is.Empty);
        Assert.That(node.Send("Nope", required: true), Is.Zero);
        Assert.That(Log.TakeErrors(), Has.Length.EqualTo(1));
    }

    [Test]
    public void HiddenObjectsHearNothing()
    {
        using var loop = new TestLoop();
        var root = new SceneObject("Root").Add<Listener>();
        var hidden = new SceneObject("Hidden", root.transform) { active = false }.Add<Listener>();
        var disabled = new SceneObject("Disabled", root.transform).Add<Listener>();
        disabled.enabled = false;

        Assert.That(root.Broadcast("Plain"), Is.EqualTo(2));
        Assert.That((root.heard, hidden.heard, disabled.heard), Is.EqualTo(("plain ", "", "plain ")));
        Assert.That(disabled.Deliver<Listener>(l => l.heard = "typed") + hidden.Deliver<Listener>(l => l.heard = "typed"), Is.EqualTo(1));
    }

    [Test]
    public void AnEventListCallsEveryHandlerOnce()
    {
        using var loop = new TestLoop();
        var (list, said) = (new EventList(), "");
        void First() => said += "1";
        void Second() => said += "2";
        void Once()
        {
            said += "once ";
            list.Remove(Once);
            list.Add(Second);
        }
        list.Add(First);
        list.Add(First);
        list.AddFirst(Once);
        list.Add(() => throw new InvalidOperationException());

        list.Run();
        list.Run();

        Assert.That((said, list.count, list.Remove(Once)), Is.EqualTo(("once 112", 3, false)));
        Assert.That(Log.TakeErrors(), Has.Length.EqualTo(1));
    }
}

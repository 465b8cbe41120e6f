namespace Engine.Tests;

/// <summary>Which hooks run when an object comes, hides and goes.</summary>
public sealed class LifeTests
{
    [SetUp]
    public void CleanPage() => Diary.pages.Clear();

    [Test]
    public void ACopyIsStartedAfterItsMakerIsDoneWithIt()
    {
        using var loop = new TestLoop();
        var template = SceneObject.NewTemplate("Popup");
        template.Add<Diary>();
        var actor = Actor.New();
        void Open() => template.Copy().Get<Diary>()!.Write("Fill");

        MainThread.Post(Open);
        loop.Step();
        Assert.That(Diary.Take(), Is.EqualTo("FieldsSet Created Enabled Fill Started EachFrame LateFrame"));

        SceneObject.Find("Popup")!.Destroy();
        loop.Step();
        Diary.Take();
        actor.eachFrame = () => { Open(); actor.eachFrame = null; };
        loop.Step();
        Assert.That(Diary.Take(), Is.EqualTo("FieldsSet Created Enabled Fill Started LateFrame"));

        SceneObject.Find("Popup")!.Destroy();
        loop.Step();
        Diary.Take();
        actor.lateFrame = () => { Open(); actor.lateFrame = null; };
        loop.Step();
        Assert.That(Diary.Take(), Is.EqualTo("FieldsSet Created Enabled Fill Started"), "nothing is drawn before it was started");
    }

    [Test]
    public void ADestroyedObjectIsGoneWithinTheCall()
    {
        using var loop = new TestLoop();
        var parent = new SceneObject("Parent").transform;
        var child = new SceneObject("Child", parent);
        var diary = child.Add<Diary>();
        _ = (new SceneObject("Second", parent), new SceneObject("Third", parent));
        loop.Step();
        Diary.Take();

        child.Destroy();

        Assert.That(child == null && diary == null && child.OrNull() is null);
        Assert.That(parent.childCount, Is.EqualTo(2));
        Assert.That(Diary.Take(), Is.EqualTo("Disabled"));
        loop.Step();
        Assert.That(Diary.Take(), Is.EqualTo("Destroyed"));

        // Whoever still holds it can call everything, and nothing happens.
        child!.active = true;
        child.transform.SetParent(parent, keepWorld: true);
        Assert.That(child.Copy() == null && child.Get<Diary>() == null && !child.Add<Diary>().enabled && diary!.StartRoutine(Endless()) == null);
        Assert.That((parent.childCount, Diary.Take()), Is.EqualTo((2, "")));
    }

    [Test]
    public void WhatADisabledHookMovesAwaySurvives()
    {
        using var loop = new TestLoop();
        var dying = Actor.New("Dying");
        var spark = new SceneObject("Spark", dying.transform);
        dying.disabled = () => spark.transform.SetParent(null, keepWorld: false);

        dying.sceneObject.Destroy();

        Assert.That(dying == null && spark != null && spark.isShown);
    }

    [Test]
    public void HooksFollowTheSwitchesOfObjectAndComponent()
    {
        using var loop = new TestLoop();
        var parent = new SceneObject("Parent") { active = false };
        var diary = new SceneObject("Child", parent.transform).Add<Diary>();
        diary.enabled = false;
        loop.Step();
        Assert.That(Diary.Take(), Is.Empty);

        parent.active = true;
        Assert.That(Diary.Take(), Is.EqualTo("Created"));
        diary.enabled = true;
        loop.Step();
        Assert.That(Diary.Take(), Is.EqualTo("Enabled Started EachFrame LateFrame"));
        parent.active = false;
        parent.active = true;
        loop.Step();
        Assert.That(Diary.Take(), Is.EqualTo("Disabled Enabled EachFrame LateFrame"));
    }

    [Test]
    public void HooksRunInOrderAndABrokenOneIsNamedOnce()
    {
        using var loop = new TestLoop();
        var said = "";
        var (first, second) = (Actor.New(), Actor.New());
        new SceneObject().Add<Early>().call = () => said += "early ";
        (first.eachFrame, second.eachFrame) = (() => throw new InvalidOperationException(), () => said += "second ");
        first.sceneObject.active = false;
        first.sceneObject.active = true;

        loop.Step(frames: 2);

        Assert.That(said, Is.EqualTo("early second early second "));
        Assert.That(Log.TakeErrors(), Has.Length.EqualTo(1).And.All.Contains("Actor.EachFrame"));
    }

    [FrameOrder(-1)]
    sealed class Early : SceneComponent
    {
        public Action? call;
        protected override void EachFrame() => call?.Invoke();
    }

    static System.Collections.IEnumerator Endless()
    {
        while (true)
            yield return null;
    }
}

namespace Game.Tests.UI;

public sealed class TalkTests
{
    [Test]
    public void ATextIsSaidLetterByLetterAndAnewWhenItChanges()
    {
        using var screens = new TestScreens();
        var label = new SceneObject("Words", screens.root).Add<UILabel>();
        (label.width, label.height, label.text) = (400, 40, "[b]Hands[/b] up!");
        var talk = label.sceneObject.Add<AutoTalking>();
        talk._talkingSec = 0.1f;
        Clock.scale = 0;

        screens.Step(0.05f);
        screens.Step(0.35f);
        Assert.That((talk.isPlaying, label.shownLetters), Is.EqualTo((true, 3)), "tags are no letters, and a pause of the game doesn't stop him");
        screens.Step(1);
        Assert.That((talk.isPlaying, label.shownLetters), Is.EqualTo((false, int.MaxValue)));

        label.text = "Again!";
        screens.Step(0.05f);
        Assert.That(talk.isPlaying);
        talk.Skip();
        screens.Step(0.05f);
        Assert.That((talk.isPlaying, label.shownLetters), Is.EqualTo((false, int.MaxValue)));
    }

    /// <summary>A press turns the page. Where a story hears the presses, it does that, and leaves when there is no more.</summary>
    [TestCase(false)]
    [TestCase(true)]
    public void WhatHasNoRoomIsSaidPageByPage(bool isStory)
    {
        using var screens = new TestScreens();
        var label = new SceneObject("Words", screens.root).Add<UILabel>();
        label.width = 130;
        label.height = 40;
        label.fontSize = 16;
        label.overflowMethod = Overflow.ClampContent;
        const string Whole = "Keep your hands up, move your head, and never stand where he left you.";
        label.text = Whole;
        var talk = label.sceneObject.Add<AutoTalking>();

        talk._onWaitNextSpeech = isStory ? () => { } : null;
        var (said, isOver) = ("", false);
        while (!isOver)
        {
            screens.Step(0.05f);
            screens.Step(5);
            Assert.That(label.Fits(label.text!));
            said += $"{label.text} ";
            isOver = !talk.hasNext;
            var hand = (ScriptedInput)Backend.input;
            hand.Press(Key.MouseLeft);
            screens.Step();
            hand.Release(Key.MouseLeft);
            screens.Step();
            if (isStory)
                isOver = !(talk.hasNext && talk.Skip());
        }
        Assert.That(said.Trim(), Is.EqualTo(Whole));
    }

    /// <summary>Each as long as it says, also when it comes before the one before is over.</summary>
    [Test]
    public void ACaptionStandsUntilItsOwnTimeIsOver()
    {
        using var screens = new TestScreens();
        var texts = StringTable.AddTable(LangId.en_US);
        foreach (var caption in new[] { "Bell", "Rope", "Towel" })
            texts[caption] = caption;
        screens.panels.Show("CutscenePanel");
        var scenes = (UICutscenePanel)screens.panels.current!;
        var read = new List<string>();
        foreach (var (caption, seconds) in new[] { ("Bell,2", 1), ("Rope,2", 1.5f), ("", 1), ("Towel,1", 0.5f), ("", 1) })
        {
            if (caption.Length > 0)
                scenes.ShowCaption(caption);
            screens.Step(seconds);
            read.Add(scenes.Dialog.container.active ? scenes.Dialog.labelMessage.text! : "");
        }
        Assert.That(read, Is.EqualTo(new[] { "Bell", "Rope", "", "Towel", "" }));
    }
}

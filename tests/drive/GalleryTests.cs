using Engine;

namespace Drive;

/// <summary>A walk through the stage that shows all widgets.</summary>
public sealed class GalleryTests
{
    static readonly string[] _pages = ["Buttons", "Choices", "Pictures", "Lists", "Texts", "Parts", "Game"];

    [TestCase(1280, 720)]
    [TestCase(1920, 1080)]
    [TestCase(800, 600)]
    public void NoTextIsCutOffOrCovered(int width, int height)
    {
        using var game = new DrivenGame("gallery", width, height);
        foreach (var page in _pages)
        {
            game.Driver.Press($"Tabs/{page}");
            game.Driver.Step(3);
            Assert.That(TextFaults.Of(game.Driver), Is.Empty, page);
        }
    }

    [Test]
    public void WhatOneDoesIsSeen()
    {
        using var game = new DrivenGame("gallery");
        var driver = game.Driver;
        driver.Press("Tabs/Choices");

        driver.Press("Sheet/Name");
        driver.Type("Jonas");
        driver.Press("Sheet/Heavy");
        driver.Press("Dark/Closed");
        driver.Press("Uppercut");
        driver.Drag("Sheet/Volume", -100, 0);

        Assert.That((driver.TextOf("Sheet/Name"), driver.TextOf("Dark/Closed")), Is.EqualTo(("Jonas", "Uppercut")));
        Assert.That(driver.WaitFor("Sheet/Light").Get<UIToggle>()!.value, Is.False);
        Assert.That(driver.WaitFor("Sheet/Volume").Get<UISlider>()!.value, Is.EqualTo(0.1875f).Within(0.01f));

        driver.Press("Tabs/Lists");
        driver.Press("Boxer 30");
        Assert.That(driver.WaitFor("Rows/Bar").Get<ScrollBar>()!.value, Is.GreaterThan(0.4f), "it scrolled there");
    }

    [TestCase("press Tabs/Choice", "'Tabs/Choice' does not appear; there is Choices")]
    [TestCase("press ready", "'ready' can be /Gallery/Panel/Pages/ButtonsPage/Page/Sheet/Ready or /Gallery/Panel/Pages/ButtonsPage/Page/Dark/Ready; say more of its path")]
    [TestCase("press Texts/caption", "'Texts/caption' does not appear")]
    [TestCase("type Jonas", "Nothing on the screen takes a text; press an input field first")]
    [TestCase("pres Texts", "'pres Texts' is no order")]
    public void AnOrderThatFailsSaysWhy(string order, string fault)
    {
        using var game = new DrivenGame("gallery");
        game.Driver.Patience = 0.5f;
        game.Driver.Step();
        Assert.That(() => DriveScript.Follow(game.Driver, order), Throws.TypeOf<DriveFault>().With.Message.StartsWith(fault));
    }
}

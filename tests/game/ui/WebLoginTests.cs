using Engine;
using Velmora.SocialPlatforms;

namespace Game.Tests.UI;

/// <summary>What a sign-in page tells the game.</summary>
public sealed class WebLoginTests
{
    [TestCase("korvane", "action", "0", "token", null, Description = "signed in")]
    [TestCase("korvane", "action", "17", "token", "17")]
    [TestCase("korvane", "action", "0", "other", "", Description = "a success without a token is none")]
    [TestCase("korvane", "login", "0", "token", "")]
    [TestCase("http", "action", "0", "token", "")]
    public void OnlyAWholeAnswerSignsIn(string scheme, string path, string error, string last, string? expected) =>
        Assert.That(UIWebViewLoginPopup.CheckError(new(scheme, path, new Dictionary<string, string> { ["error"] = error, ["id"] = "a", [last] = "b" })), Is.EqualTo(expected));

    /// <summary>Only with the account of his own does the game go on. Whoever gives up, or whom the page doesn't know, reads so.</summary>
    [TestCase("korvane://action?error=0&id=anna&token=t7", "in as anna with t7", "")]
    [TestCase("korvane://action?error=17&id=&token=", "", "(17)")]
    [TestCase("", "", "")]
    public void WhoeverSignsInOnAPageIsKnownByIt(string address, string expected, string reason)
    {
        using var screens = new TestScreens();
        var (page, heard) = (new Web_Apple(), "");
        page.Authenticate((isIn, _) => heard += isIn ? $"in as {page.GetPlatformInfo().PlatformId} with {page.GetPlatformInfo().PlatformToken}" : "not in");
        var window = (UIWebViewLoginPopup)screens.popups.CurPopup!;

        if (address.Length > 0)
            window.webview.webview.Load(address);
        else
            window.OnClick_Cancel();
        screens.Step();

        Assert.That((heard, screens.popups.CurPopup?.sceneObject.name ?? ""), Is.EqualTo((expected, expected.Length > 0 ? "" : "SystemCommonPopup")));
        Assert.That(screens.popups.CurPopup?.intentData.Get(UIPopupActivity.TITLE) ?? "", Does.EndWith(reason));
    }
}

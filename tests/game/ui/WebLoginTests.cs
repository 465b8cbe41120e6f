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
}

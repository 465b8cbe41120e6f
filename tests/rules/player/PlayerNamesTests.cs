namespace Rules.Tests.Player;

public sealed class PlayerNamesTests
{
    /// <summary>Whoever is found by his name, or asked for by it, has one that counts like this.</summary>
    [TestCase("B", ExpectedResult = false)]
    [TestCase("Bo", ExpectedResult = true)]
    [TestCase("Seventeen letters", ExpectedResult = false)]
    [TestCase("สิบหกตัวอักษรที่ยาว", ExpectedResult = true, Description = "fewer letters than signs")]
    public bool ANameIsAsLongAsItsLetters(string text) => PlayerNames.Fits(text);

    /// <summary>Accents that reach into other lines, and joiners that join nothing, make no name; and a text loses them.</summary>
    [TestCase("Zoe\u0301\u0302\u0303", true, "Zoe\u0301\u0302\u0303")]
    [TestCase("Zoe\u0301\u0302\u0303\u0301", false, "Zoe\u0301\u0302\u0303")]
    [TestCase("\u0646\u200C\u0647", true, "\u0646\u200C\u0647")]
    [TestCase("\u0646\u0647\u200C", false, "\u0646\u0647")]
    [TestCase("Zo\u200De", false, "Zoe")]
    public void WhatCannotBeSeenIsNoName(string text, bool isName, string clean) => Assert.That((PlayerNames.IsFine(text), PlayerTexts.Clean(text)), Is.EqualTo((isName, clean)));
}

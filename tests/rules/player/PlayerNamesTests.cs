namespace Rules.Tests.Player;

public sealed class PlayerNamesTests
{
    /// <summary>Whoever is found by his name, or asked for by it, has one that counts like this.</summary>
    [TestCase("B", ExpectedResult = false)]
    [TestCase("Bo", ExpectedResult = true)]
    [TestCase("Seventeen letters", ExpectedResult = false)]
    [TestCase("สิบหกตัวอักษรที่ยาว", ExpectedResult = true, Description = "fewer letters than signs")]
    public bool ANameIsAsLongAsItsLetters(string text) => PlayerNames.Fits(text);
}

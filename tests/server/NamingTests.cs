namespace Server.Tests;

/// <summary>Whatever a client sends, the server decides what players are called and where they come from.</summary>
public sealed class NamingTests
{
    [TestCase("Bo", "DE", 0)]
    [TestCase("성난 곰", "ZZ", 0)]
    [TestCase("B", "DE", 15001)]
    [TestCase("Seventeen letters", "DE", 15001)]
    [TestCase(" Bo", "DE", 15001)]
    [TestCase("[ff0000]Bo", "DE", 15001)]
    [TestCase("Old Twerp", "DE", 15002)]
    [TestCase("anna", "DE", 15003)]
    [TestCase("Аnnа", "DE", 15003, Description = "with Russian letters")]
    [TestCase("ㅤㅤ", "DE", 15001, Description = "fillers")]
    [TestCase("👍👍", "DE", 15001)]
    [TestCase("Bo Z̷̷̷̷̷̷", "DE", 15001)]
    [TestCase("สิบหกตัวอักษรที่ยาว", "ZZ", 0, Description = "fewer letters than signs")]
    [TestCase("می‌روم", "ZZ", 0, Description = "a joiner inside of a word")]
    [TestCase("Bo‍", "DE", 15001)]
    [TestCase("St. Jean-Luc O'B", "DE", 0)]
    [TestCase("Bo <3", "DE", 15001)]
    [TestCase("Bo", "XX", 1)]
    public void AFirstBoxerNeedsAFittingNameAndARealCountry(string name, string country, int expected)
    {
        using var server = new TestServer();
        server.Begin("Anna");
        server.Login(new() { PlatformId = "another" });

        var answer = server.Send("Character/RequestCreateCharacter", ("NAME", name), ("COUNTRY", country), ("FACE", new InventoryItem { id = TestTables.Face }));

        Assert.That((int)answer["RESULT"], Is.EqualTo(expected));
    }

    [TestCase("Anna", 15005)]
    [TestCase("anna", 0, Description = "only written otherwise")]
    public void NobodyPaysForHisOwnName(string name, int expected)
    {
        using var server = new TestServer();
        server.Begin("Anna");

        Assert.That((int)server.Send(ZRServiceAddress.url_requestValidateNickname, ("USER_NAME", name))["RESULT"], Is.EqualTo(expected));
    }

    [Test]
    public void APictureFromElsewhereIsRefused()
    {
        using var server = new TestServer();
        server.Begin();

        Assert.That((int)server.Send("Game/UpdateProfileUrl", ("PROFILE_IMG_URL", "http://somewhere/else.png"))["RESULT"], Is.Not.Zero);
    }
}

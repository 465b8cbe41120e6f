using System.Net;
using Game.Tests.UI;

namespace Game.Tests.Data;

public sealed class StringTableUpdaterTests
{
    [Test]
    public void TextsOfTranslatorsStandInPlaceOfTheGamesUntilTheyAreSwitchedOff()
    {
        using var screens = new TestScreens();
        using var sheet = new Sheet();
        StringTable.AddTable(StringTable.Language)["Greeting"] = "Hello";
        WebCall.Use(sheet);
        StringTableUpdater.webServiceUrl = "https://sheets/table?ssid=7";
        var updater = StringTableUpdater.instance;

        Fetch("""[{ "Key": "Greeting", "Text": "Good\\nevening" }, { "Key": "Greeting", "Text": "Late" }, null, { "Key": "Half" }]""");
        Assert.That(sheet.Asked, Is.EqualTo($"https://sheets/table?ssid=7&sheet={StringTable.Language}&action=GetData"));
        Assert.That(StringTable.Instance.GetItem("Greeting"), Is.EqualTo("Good\nevening"));

        Fetch("\"Incorrect Password.\"");
        Assert.That((updater.currentStatus, StringTable.Instance.GetItem("Greeting")), Is.EqualTo(("Connection error: Incorrect Password.", "Good\nevening")));

        updater.SetEditing(false);
        Assert.That(StringTable.Instance.GetItem("Greeting"), Is.EqualTo("Hello"));

        void Fetch(string answer)
        {
            sheet.Answer = answer;
            updater.Connect();
            Assert.That(() => WebCall.running, Is.Zero.After(5000, 1));
            screens.Step(0.1f);
            screens.Step(0.1f);
        }
    }

    sealed class Sheet : HttpMessageHandler
    {
        public string Answer = "[]", Asked = "";

        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken end)
        {
            Asked = $"{request.RequestUri}";
            return Task.FromResult(new HttpResponseMessage(HttpStatusCode.OK) { Content = new StringContent(Answer) });
        }
    }
}

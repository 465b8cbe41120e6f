using System.Net;
using Game.Features.Social.Mailing;
using Game.Tests.UI.Answers.States;

namespace Game.Tests.UI.Answers.Together;

/// <summary>News by e-mail: a service of its own keeps the address, and the first one brings something.</summary>
public sealed class NewsStoryTests : PlayedTogether
{
    [ToldIn("together/news")]
    public void News()
    {
        _unread = "Page/(?!receiveEmail)";
        UIManager.instance.InitForGame();
        using var room = new MailRoom(_server, address => Change(Anna, account => account.Change<Server.MailAddress>().Address = address));
        WebCall.Use(room);
        MailingService.Init(new(JsonData.Parse("""{ "EMAIL_SAVE": true, "EMAIL_SALT": "salt", "EMAIL_HASHCOUNT": 2, "EMAIL_URL": "https://mail" }""")));
        Wait();
        Do("opens the settings", () => UIPopupUtil.ShowPopup("KorvaneOptionPopup"));
        Press("NotificationTab");
        Try("subscribe");
        Write("RegisterMailPopup/Frame/input", "anna");
        Try("send");
        Write("RegisterMailPopup/Frame/input", "anna@gym.com");
        foreach (var refusal in new[] { MailingCalls.ErrorCode.INVALID_EMAIL, MailingCalls.ErrorCode.INVALID_TOKEN, MailingCalls.ErrorCode.EXCEED_LIMIT })
        {
            room.Refusal = refusal;
            Try("send", "_btnOK");
        }
        room.Refusal = 0;
        Try("subscribe");
        Write("RegisterMailPopup/Frame/input", "anna@gym.com");
        Try("send", "_btnOK");
        Do("comes another time, and was paid already", () => MailingService.GetStatus(null));
        Try("unsubscribe", "_btnOK", "_btnOK", "subscribe");

        void Try(params string[] buttons)
        {
            foreach (var button in buttons)
            {
                Press(button);
                _lines.AddRange(room.Heard.Select(call => $"  the service hears {call}"));
                room.Heard.Clear();
            }
        }
    }

    /// <summary>Knows whoever signs as he was told.</summary>
    sealed class MailRoom(HttpMessageHandler others, Action<string> keep) : HttpMessageHandler
    {
        readonly HttpMessageInvoker _others = new(others, disposeHandler: false);
        string _address = "";

        public List<string> Heard { get; } = [];

        public MailingCalls.ErrorCode Refusal { get; set; }

        protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken end)
        {
            if (request.RequestUri!.Host != "mail")
                return await _others.SendAsync(request, end);
            var form = request.Content == null ? [] : (await request.Content.ReadAsStringAsync(end)).Split('&').Select(part => Uri.UnescapeDataString(part.Split('=')[1])).ToArray();
            var (player, time) = (form.Length > 0 ? form : request.RequestUri.Segments[^1].Split('-'), request.Headers.GetValues("timestamp").Single());
            var operation = request.Method == HttpMethod.Get ? MailingCalls.Status : request.Method == HttpMethod.Post ? MailingCalls.Register : MailingCalls.Unregister;
            var isSigned = request.Headers.GetValues("token").Single() == MailingCalls.Sign("salt", 2, [.. player, time, operation]);
            Heard.Add($"{operation} {string.Join(' ', player)}{(isSigned ? "" : ", and does not believe it")}");
            var code = Refusal;
            if (code == 0 && operation == MailingCalls.Status && _address.Length == 0)
                code = MailingCalls.ErrorCode.NOT_REGISTERED;
            if (code == 0 && operation != MailingCalls.Status)
                keep(_address = form.LastOrDefault() ?? "");
            return new(HttpStatusCode.OK) { Content = new StringContent($$"""{ "returnValue": {{(int)code}}, "usn": {{player[1]}} }""") };
        }
    }
}

namespace Game.Features.Social.Mailing;

/// <summary>Carries the calls to the service for news by e-mail. Several may be on their way.</summary>
public sealed class ApiEmailController : MonoSingleton<ApiEmailController>
{
    public delegate void OnResponse(Result result);

    public override bool destroyOnLoad => false;

    /// <summary>What the service says to any call. An answer without a code is a failure.</summary>
    public sealed class Result
    {
        /// <summary>One of <see cref="MailingCalls.ErrorCode"/>.</summary>
        [JsonAttrib] public int returnValue { get; set; } = int.MinValue;

        /// <summary>The player of whom the service speaks.</summary>
        [JsonAttrib] public long usn { get; set; }

        public bool isSuccess => returnValue == 0;
    }

    /// <param name="timeoutSeconds">0 waits as long as it takes.</param>
    /// <param name="quiet">The player did not ask for it: he neither waits nor hears of a lost connection.</param>
    public void Send(HttpRequestMessage request, OnResponse? onResponse, int timeoutSeconds = 0, bool quiet = false) =>
        StartRoutine(Exchange(new(request, timeoutSeconds), onResponse, quiet));

    public override void OnReset() => StopRoutines();

    static IEnumerator Exchange(WebCall call, OnResponse? onResponse, bool quiet)
    {
        var waiting = quiet ? null : new WaitResponseItem();
        using (call)
        {
            try
            {
                while (!call.isDone)
                    yield return null;
            }
            finally
            {
                waiting?.Dispose();
            }

            if (!call.isConnectionError)
                onResponse?.Invoke(Read(call.text));
            else if (!quiet)
                QuorinsKitController.Instance.ShowRetryPopup(() => { });
        }
    }

    static Result Read(string text)
    {
        try
        {
            return JsonMapper.ToObject<Result>(text) ?? new();
        }
        catch (Exception e) when (e is JsonException or InvalidCastException or FormatException)
        {
            return new();
        }
    }
}

namespace Game.Features.Social.Mailing;

/// <summary>News by e-mail: whether the player gets them, and how he leaves his address or takes it back. A service of its own keeps it.</summary>
public static class MailingService
{
    static readonly IntentKey<bool> EMAIL_SAVE = new();
    static readonly IntentKey<string> EMAIL_SALT = new(), EMAIL_URL = new();
    static readonly IntentKey<int> EMAIL_HASHCOUNT = new();

    /// <summary>Brings what the player gets for his address, once.</summary>
    const int achvId = 900001;

    const int StatusTimeOut = 10, RegisterTimeOut = 20;

    static string hashSalt = "", baseUrl = "";
    static int hashCount;

    /// <summary>The service is there.</summary>
    public static bool isEnabled { get; private set; }

    /// <summary>It has an address of this player, as far as was heard last.</summary>
    public static bool isRegistered { get; private set; }

    public static bool receivedReward => AchievementManager.available && AchievementManager.instance.IsRewarded(achvId);

    static string ssn => Configuration.Instance.zyvConfig.Ssn;
    static string usn => GameService.memberIdx.ToString(CultureInfo.InvariantCulture);

    /// <summary>Without a salt nobody could sign a call, so nobody is offered one. What the service knows is asked at once.</summary>
    public static void Init(Intent it)
    {
        (hashSalt, hashCount, baseUrl) = (it.Get(EMAIL_SALT) ?? "", it.Get(EMAIL_HASHCOUNT), $"{it.Get(EMAIL_URL)}{MailingCalls.Path}");
        isEnabled = it.Get(EMAIL_SAVE) && hashSalt.Length > 0 && hashCount > 0 && !baseUrl.StartsWith('/');
        isRegistered = false;
        GetStatus(null, quiet: true);
    }

    /// <summary>Whoever is registered and has no reward yet gets it before the answer is told.</summary>
    public static void GetStatus(ApiEmailController.OnResponse? onResponse, bool quiet = false)
    {
        if (!isEnabled)
            return;

        var asked = usn;
        ApiEmailController.instance.Send(Sign(HttpMethod.Get, $"{baseUrl}/{ssn}-{asked}", MailingCalls.Status, ssn, asked), result =>
        {
            if (result.isSuccess)
                isRegistered = $"{result.usn}" == asked;
            else if (result.returnValue == (int)MailingCalls.ErrorCode.NOT_REGISTERED)
                isRegistered = false;

            if (isRegistered && AchievementManager.available && !receivedReward)
                AchievementManager.instance.RequestForceComplete(achvId, (_, _, rewards) =>
                {
                    if (!quiet && rewards is { Count: > 0 })
                        ToastCommonRewardIcon.Create(rewards).ShowCommonRewardIcon();
                    onResponse?.Invoke(result);
                });
            else
                onResponse?.Invoke(result);
        }, StatusTimeOut, quiet);
    }

    /// <summary>Whether it worked, the next <see cref="GetStatus"/> tells.</summary>
    public static void Register(string address, ApiEmailController.OnResponse? onResponse)
    {
        var request = Sign(HttpMethod.Post, baseUrl, MailingCalls.Register, ssn, usn, address);
        request.Content = new FormUrlEncodedContent(new Dictionary<string, string> { ["ssn"] = ssn, ["usn"] = usn, ["emailAddr"] = address });
        ApiEmailController.instance.Send(request, onResponse, RegisterTimeOut);
    }

    public static void Unregister(ApiEmailController.OnResponse? onResponse) =>
        ApiEmailController.instance.Send(Sign(HttpMethod.Delete, $"{baseUrl}/{ssn}-{usn}", MailingCalls.Unregister, ssn, usn), result =>
        {
            isRegistered &= !result.isSuccess;
            onResponse?.Invoke(result);
        });

    static HttpRequestMessage Sign(HttpMethod method, string address, string operation, params ReadOnlySpan<string> fields)
    {
        var timestamp = ((long)(CommonUtil.UTCNow - DateTime.UnixEpoch).TotalMilliseconds).ToString(CultureInfo.InvariantCulture);
        var request = new HttpRequestMessage(method, address);
        request.Headers.Add("token", MailingCalls.Sign(hashSalt, hashCount, [.. fields, timestamp, operation]));
        request.Headers.Add("timestamp", timestamp);
        request.Headers.Add("language", $"{StringTable.Language}");
        return request;
    }
}

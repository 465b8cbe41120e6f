namespace QuorinsKit;

/// <summary>Fixed values of the platform layer.</summary>
public static class Consts
{
    public enum OS
    {
        ANDROID = 0,
        IOS = 1,
        INVALID = 2,
    }

    /// <summary>Which of the maker's service platforms is asked.</summary>
    public enum ZyvEnvironment
    {
        Test = 0,
        Live = 1,
    }

    /// <summary>What went wrong on this side of the wire.</summary>
    public enum ClientErrorResultCode
    {
        ResultParseError = 10000,
        GameResultSerializingError = 10000,
        TimeoutError = 10001,
        ImpossibleQuorinsState = 10003,
        FacebookError = 10005,
        InAppPurchaseError = 10006,
        Incomplete = 10007,
        InAppPurchaseCancel = 10008,
        WebViewTimeOut = 10009,
        QuorinsResourcesUnknown = 10010,
        QuorinsResourcesNetwork = 10011,
        QuorinsResourcesStorage = 10012,
        QuorinsResourcesServerError = 10013,
        OutOfMemory = 10014,
        GZipError = 10015,
        DeserializingError = 10016,
        GameNoticeUnknown = 10020,
        WebViewError = 10021,
        GoogleIabConnectingError = 10030,
        GoogleIabConnectingError_GP7 = 10031,
        GoogleIabConnectingError_GPM1002 = 10032,
        IosIabConnectingError = 10040,
        IosIabNoPurchaseId = 10041,
        NOT_FOUND_READABLE_MAIL = 10050,
        WWWError = 10060,
        UpdateSessionError = 10061,
        KaKaoTimeOut = 10070,
        AuthError = 20000,
        InvalidGameToken = 20001,
        InvalidSocialPlatform = 20002,
        SocialPlatformAuthFail = 20003,
        InvalidLinkResult = 20004,
    }
}
